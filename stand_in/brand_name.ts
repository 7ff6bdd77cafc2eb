import type { MiddlewareHandler } from 'hono';
import { editionSettings } from '../tools/edition/edition.ts';

/** As texts of all kinds can hold it. */
const name = editionSettings().title.replace(/["\\<>]/g, '');
const host = name.toLowerCase().replaceAll('đ', 'd').normalize('NFD').replace(/\W/g, '') || 'brand';

/** A brand that has no servers yet is played by the demo's, which call it by its own name. */
export const brandName: MiddlewareHandler = async (c, next) => {
  await next();
  if (name === 'NORVIK' || !/json|html/.test(c.res.headers.get('Content-Type') ?? '')) return;
  const { status, headers } = c.res;
  const text = await c.res.text();
  c.res = undefined;
  c.res = new Response(text.replace(/\bNORVIK\b/g, name).replaceAll('norvik.example', `${host}.example`), {
    status,
    headers,
  });
};
