import { PackageManager } from '#core/package_manager.ts';

const here = () => globalThis.location?.href;

/**
 * The path below the brand's server, with its query, when a gateway has sent the customer back there; undefined for any
 * other address. Only the payment's own return counts where the payment names it, since the path is called with the
 * customer's token.
 */
export function returnPath(address: URL, paymentUrl: string): string | undefined {
  const base = new URL(PackageManager.appScope.api.baseAPI, here());
  const folder = base.pathname.replace(/\/*$/, '/');
  const isBrands = ({ origin, pathname }: URL) => origin === base.origin && pathname.startsWith(folder);
  const named = [...new URL(paymentUrl, here()).searchParams.values()]
    .map((value) => URL.parse(value))
    .filter((url): url is URL => url !== null && isBrands(url));
  const isOwn = named.length === 0 || named.some(({ pathname }) => pathname === address.pathname);
  const path = address.pathname.slice(folder.length) + address.search;
  const isPlain = !/^\/*[\w+.-]+:/.test(path);
  return isBrands(address) && isOwn && isPlain ? path : undefined;
}
