import type { Plugin } from 'vite';
import type { Edition } from '../../lib/global/config.ts';

/** The edition's name and colour for the browser's own bars, there before the app is. */
export function editionPage({ title, color }: Edition): Plugin {
  return {
    name: 'edition-page',
    transformIndexHtml: () => [
      { tag: 'title', children: title, injectTo: 'head' },
      { tag: 'meta', attrs: { name: 'theme-color', content: color }, injectTo: 'head' },
    ],
  };
}
