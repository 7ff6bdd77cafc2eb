import { Hono } from 'hono';
import { pages, preferences } from './content/pages.ts';
import { type Env, refuse } from './world.ts';

/** What the brand tells everybody: its settings and its pages. */
export const information = new Hono<Env>()
  .get('/v1/preferences', (c) => c.json({ data: preferences }))
  .get('/v1/pages/:id', (c) => {
    const page = pages.find(({ id }) => String(id) === c.req.param('id'));
    return page ? c.json(page) : refuse(c, 404, 'Không tìm thấy trang');
  });
