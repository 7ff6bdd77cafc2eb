import { listen } from './listening.ts';
import { addressReader, type Visit, type WebPageOptions } from './web_visit.ts';

const rights = 'allow-scripts allow-forms allow-same-origin';

/** A page that hasn't come by then won't. */
const loadTimeLimit = 20_000;

interface Opened {
  view: Window;
  /** Windows of others don't tell. */
  loaded?: Promise<unknown>;
  close(): void;
}

/** Pages of the app's own origin show in a frame, all others in a window, whose address stays hidden there. */
export async function visitInBrowser<T>(options: WebPageOptions<T>): Promise<Visit<T>> {
  const { url, headers, signal } = options;
  const isOwn = new URL(url, location.href).origin === location.origin;
  if (headers && !isOwn) return { end: 'unavailable' };
  if (signal.aborted) return { end: 'left' };
  const page = isOwn ? showFrame(options) : openWindow(url);
  if (!page) return { end: 'blocked' };
  try {
    if (headers) await writeFirstPage(page.view, url, { headers, signal });
    return await watch(page, options);
  } catch {
    return { end: signal.aborted ? 'left' : 'unavailable' };
  } finally {
    page.close();
  }
}

function showFrame<T>({ url, title, headers, box }: WebPageOptions<T>): Opened {
  const frame = document.createElement('iframe');
  frame.title = title;
  frame.setAttribute('sandbox', rights);
  Object.assign(frame.style, { position: 'absolute', inset: 0, width: '100%', height: '100%', border: 0 });
  if (!headers) frame.src = url;
  const loaded = new Promise((resolve) => {
    // Each frame begins with an empty page.
    frame.onload = () => frame.contentDocument?.URL !== 'about:blank' && resolve(true);
  });
  box.append(frame);
  return { view: frame.contentWindow!, loaded, close: () => frame.remove() };
}

function openWindow(url: string): Opened | undefined {
  // "noopener" would hide whether the browser refused the window.
  const view = window.open(url, '_blank');
  if (!view) return undefined;
  view.opener = null;
  return { view, close: () => view.close() };
}

/** A frame sends no headers of the app's, so the app asks for its first page. */
async function writeFirstPage(view: Window, url: string, request: RequestInit) {
  const answer = await fetch(url, request);
  const text = await answer.text();
  const page = view.document;
  page.open();
  view.history.replaceState(null, '', answer.url);
  page.write(text);
  page.close();
}

function watch<T>({ view, loaded }: Opened, options: WebPageOptions<T>): Promise<Visit<T>> {
  const resultOf = addressReader(options);
  return new Promise((resolve) => {
    const end = (visit: Visit<T>) => {
      clearInterval(looking);
      clearTimeout(late);
      stop();
      resolve(visit);
    };
    const looking = setInterval(() => {
      const result = resultOf(addressOf(view));
      if (result !== undefined) end({ result });
      // Some pages cut the tie to their opener and seem closed at once; the customer is back when the app has the focus.
      else if (view.closed && document.hasFocus()) end({ end: 'left' });
    }, 100);
    const late = loaded && setTimeout(() => end({ end: 'unavailable' }), loadTimeLimit);
    void loaded?.then(() => {
      clearTimeout(late);
      options.onLoaded?.();
    });
    const stop = listen(options.signal, 'abort', () => end({ end: 'left' }));
  });
}

/** Nothing while a page of another origin shows. */
function addressOf(view: Window) {
  try {
    return view.location.href;
  } catch {
    return '';
  }
}
