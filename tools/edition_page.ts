import type { Plugin } from 'vite';
import { ColorStyle } from '../lib/special/base/package/color_style.ts';
import { ModifyColor } from '../lib/special/modify/modify_color.ts';

/** The edition's name and colour for the browser's own bars, there before the app is. */
export function editionPage({ title }: { title: string }): Plugin {
  const { accent } = { ...ColorStyle, ...ModifyColor };
  return {
    name: 'edition-page',
    transformIndexHtml: () => [
      { tag: 'title', children: title, injectTo: 'head' },
      { tag: 'meta', attrs: { name: 'theme-color', content: accent }, injectTo: 'head' },
    ],
  };
}
