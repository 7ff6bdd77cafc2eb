import { prefersReducedMotion } from '#platform/motion.ts';
import { pictureCache } from '#platform/picture_cache.ts';
import { openLink } from '../util/utils.ts';
import { cleanHtml, idPrefix } from './clean_html.ts';

/** Fills the box, and minds the text's links and pictures until the signal. */
export function showHtml(box: HTMLElement | null, html: string, signal: AbortSignal) {
  if (!box || signal.aborted) return;
  const text = cleanHtml(html);
  rankHeadings(text);
  box.replaceChildren(text);
  box.addEventListener('click', (event) => follow(event, box), { signal });
  box.addEventListener('load', ({ target }) => isImage(target) && keep(target), { signal, capture: true });
  box.addEventListener('error', ({ target }) => isImage(target) && showKept(target), { signal, capture: true });
}

/** Writers choose headings by their look. For who listens they begin under the page's title and leave out no step. */
function rankHeadings(text: Node | string) {
  if (!(text instanceof DocumentFragment)) return;
  let last = 1;
  for (const heading of text.querySelectorAll('h1, h2, h3, h4, h5, h6')) {
    const level = Number(heading.localName[1]);
    last = Math.min(Math.max(level, 2), last + 1);
    if (last !== level) heading.setAttribute('aria-level', String(last));
  }
}

const isImage = (target: EventTarget | null) => target instanceof HTMLImageElement;

function follow(event: Event, box: HTMLElement) {
  const link = (event.target as Element).closest('a, area');
  if (!link) return;
  event.preventDefault();
  const target = link.getAttribute('href') ?? link.getAttribute('xlink:href') ?? '';
  if (target.startsWith('#')) scrollTo(box, target.slice(1));
  else if (target) void openLink(target);
}

function scrollTo(box: HTMLElement, anchor: string) {
  const names = [anchor, decoded(anchor)].map((name) => CSS.escape(idPrefix + name));
  const place = box.querySelector(names.map((name) => `#${name}, [name=${name}]`).join());
  place?.scrollIntoView({ behavior: prefersReducedMotion() ? 'auto' : 'smooth' });
}

function decoded(anchor: string) {
  try {
    return decodeURIComponent(anchor);
  } catch {
    return anchor;
  }
}

function keep({ src }: HTMLImageElement) {
  if (src.startsWith('blob:')) URL.revokeObjectURL(src);
  else pictureCache.keep(src);
}

/** Without a network a picture comes from the kept ones; a failed one leaves no gap. */
async function showKept(image: HTMLImageElement) {
  image.hidden = true;
  const kept = await pictureCache.find(image.src);
  if (!kept) return;
  image.src = kept;
  image.hidden = false;
}
