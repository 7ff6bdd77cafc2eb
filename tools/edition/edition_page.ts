import type { Plugin } from 'vite';
import { escaped } from '../escaped.ts';
import { editionSettings } from './edition.ts';

/** Brands that are tried on one machine share a browser's storage: a session of one would go to the other's servers. */
const forgetOthers = (storeId: string) => `
  try {
    if ((localStorage.brand ?? '${storeId}') !== '${storeId}') localStorage.clear();
    localStorage.brand = '${storeId}';
  } catch {}
`;

function build() {
  const { phones, ...edition } = editionSettings();
  return { ...edition, phonesHaveFacebook: phones?.facebook !== undefined };
}

/** Hands the edition's settings to the app, and its name and colour to the browser's own bars before that. */
export const editionPage = (): Plugin => ({
  name: 'edition-page',
  config: () => ({ define: { __EDITION__: JSON.stringify(build()) } }),
  transformIndexHtml() {
    const { title, color, storeId } = editionSettings();
    return [
      { tag: 'script', children: forgetOthers(storeId), injectTo: 'head-prepend' },
      { tag: 'title', children: escaped(title), injectTo: 'head' },
      { tag: 'meta', attrs: { name: 'theme-color', content: color }, injectTo: 'head' },
    ];
  },
});
