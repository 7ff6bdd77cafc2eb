import type { MiddlewareHandler } from 'hono';
import { editionSettings } from '../tools/edition/edition.ts';

/** As texts of all kinds can hold it. */
const name = editionSettings().title.replace(/["\\<>]/g, '');
const host = name.toLowerCase().replaceAll('đ', 'd').normalize('NFD').replace(/\W/g, '') || 'brand';

/** What the demo's brand says of itself, as this one says it. */
export const inBrandsName = (text: string) => text.replace(/\bNORVIK\b/g, () => name);

/** A brand that has no servers yet is played by the demo's, which call it by its own name. */
export const brandName: MiddlewareHandler = async (c, next) => {
  await next();
  if (name === 'NORVIK' || !/json|html/.test(c.res.headers.get('Content-Type') ?? '')) return;
  const { status, headers } = c.res;
  const text = await c.res.text();
  c.res = undefined;
  c.res = new Response(inBrandsName(text).replaceAll('norvik.example', `${host}.example`), {
    status,
    headers,
  });
};
