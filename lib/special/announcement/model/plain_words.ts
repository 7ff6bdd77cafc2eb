const blocks = 'p, div, br, li, tr, td, th, h1, h2, h3, h4, h5, h6, blockquote, pre';

/** As much as any row can show. */
const longest = 2000;

/** The beginning of a server's rich text without its marks. */
export function plainWords(html: string) {
  const { body } = new DOMParser().parseFromString(html.slice(0, longest), 'text/html');
  for (const hidden of body.querySelectorAll('style, script')) hidden.remove();
  for (const block of body.querySelectorAll(blocks)) block.after(' ');
  return (body.textContent ?? '').replace(/\s+/g, ' ').trim();
}
