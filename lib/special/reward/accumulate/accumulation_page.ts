import { Config } from '#global/config.ts';

/** The address that a text is, when one of the brand's accumulation servers answers there; undefined for all else. */
export function accumulationPage(text: string): URL | undefined {
  const url = URL.parse(text.trim());
  const isOurs = Config.accumulationServers.some((server) => {
    const ours = URL.parse(server, globalThis.location?.origin);
    return ours?.protocol === url?.protocol && ours?.host === url?.host;
  });
  return url && isOurs ? url : undefined;
}
