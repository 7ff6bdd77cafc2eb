/** What came of a visit: what `resultOf` made of an address, or how it ended without one. */
export type Visit<T> = { result: T; end?: undefined } | { result?: undefined; end: 'left' | 'blocked' | 'unavailable' };

export interface WebPageOptions<T> {
  url: string;
  title: string;
  /** Go with the first load only. */
  headers?: Record<string, string>;
  /** Where the page shows in a browser; phones bring their own. */
  box: HTMLElement;
  /** Closes it. */
  signal: AbortSignal;
  /** Asked once for each new address, never for the first one; anything but undefined ends the visit. */
  resultOf(address: URL): T | undefined;
}

/** A page of another company inside the app, which watches where it leads. */
export const webPage = {
  async open<T>(_options: WebPageOptions<T>): Promise<Visit<T>> {
    return { end: 'unavailable' };
  },
};
