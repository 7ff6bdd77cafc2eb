import { Hono } from 'hono';
import { streamSSE } from 'hono/streaming';
import type { Env, World } from './world.ts';

type Phone = (message: string) => unknown;
const phones = (_world: World) => new Set<Phone>();

/**
 * Plays the service that brings messages to phones. A developer sends one to every open app of a world; "tapped" is what
 * comes of a tap on it in the phone's own list:
 *
 * curl localhost:5173/stand_in/demo/sign_in/push -d '{"title":"Ưu đãi mới","data":{"subject_type":"3","subject_id":"402"}}'
 */
export const push = new Hono<Env>()
  .get('/', (c) =>
    streamSSE(c, async (stream) => {
      const open = c.var.world.part(phones);
      const phone: Phone = (data) => stream.writeSSE({ data });
      open.add(phone);
      await new Promise<void>((gone) => stream.onAbort(gone));
      open.delete(phone);
    }),
  )
  .post('/', async (c) => {
    const { title = '', body = '', data = {}, tapped = false } = await c.req.json();
    const open = c.var.world.part(phones);
    for (const phone of open) phone(JSON.stringify({ title, body, data, tapped }));
    return c.json({ phones: open.size });
  });
