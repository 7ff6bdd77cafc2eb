import { parsed } from '../../base/util/parsed_html.ts';

const blocks = 'p, div, br, li, tr, td, th, h1, h2, h3, h4, h5, h6, blockquote, pre';

/** As much as any row can show. */
const longest = 2000;

/** The beginning of a server's rich text without its marks. */
export function plainWords(html: string) {
  const { content } = parsed(html.slice(0, longest));
  for (const hidden of content.querySelectorAll('style, script')) hidden.remove();
  for (const block of content.querySelectorAll(blocks)) block.after(' ');
  return (content.textContent ?? '').replace(/\s+/g, ' ').trim();
}
