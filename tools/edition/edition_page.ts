import type { Plugin } from 'vite';
import { escaped } from '../escaped.ts';
import { editionSettings } from './edition.ts';

/** Hands the edition's settings to the app, and its name and colour to the browser's own bars before that. */
export const editionPage = (): Plugin => ({
  name: 'edition-page',
  config: () => ({ define: { __EDITION__: JSON.stringify({ ...editionSettings(), phones: undefined }) } }),
  transformIndexHtml() {
    const { title, color } = editionSettings();
    return [
      { tag: 'title', children: escaped(title), injectTo: 'head' },
      { tag: 'meta', attrs: { name: 'theme-color', content: color }, injectTo: 'head' },
    ];
  },
});
