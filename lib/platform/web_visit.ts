/** What came of a visit: what `resultOf` made of an address, or how it ended without one. */
export type Visit<T> = { result: T; end?: undefined } | { result?: undefined; end: 'left' | 'blocked' | 'unavailable' };

export interface WebPageOptions<T> {
  url: string;
  title: string;
  /** Go with the first load only. */
  headers?: Record<string, string>;
  /** What the page takes the app for. Browsers always tell their own name. */
  userAgent?: string;
  /** The page may open other apps, as payments do with a bank's. */
  opensApps?: boolean;
  /** Where the page shows in a browser; phones bring their own. */
  box: HTMLElement;
  /** Closes it. */
  signal: AbortSignal;
  /** There is something to see, where the app can tell. */
  onLoaded?: () => unknown;
  /** Asked once for each new address, never for the first one; anything but undefined ends the visit. */
  resultOf(address: URL): T | undefined;
}

/** Asks `resultOf` about each address that it hasn't seen yet. */
export function addressReader<T>({ url, resultOf }: Pick<WebPageOptions<T>, 'url' | 'resultOf'>) {
  const seen = new Set([new URL(url, globalThis.location?.href).href]);
  return (text: string) => {
    const address = URL.parse(text);
    if (!address?.protocol.startsWith('http') || seen.has(address.href)) return undefined;
    seen.add(address.href);
    return resultOf(address);
  };
}
