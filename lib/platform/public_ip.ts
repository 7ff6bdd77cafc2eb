import { Config } from '#global/config.ts';

const address = /\d{1,3}(\.\d{1,3}){3}|[\da-f]{0,4}(:[\da-f]{0,4}){2,7}/i;

/** The address that the internet sees. Nobody waits long for it. */
export const publicIp = {
  async find(): Promise<string | undefined> {
    if (!Config.publicIpUrl) return undefined;
    try {
      const answer = await fetch(Config.publicIpUrl, { signal: AbortSignal.timeout(3000) });
      return answer.ok ? address.exec(await answer.text())?.[0] : undefined;
    } catch {
      return undefined;
    }
  },
};
