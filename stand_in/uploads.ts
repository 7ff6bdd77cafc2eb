import { Hono } from 'hono';
import type { Env, World } from './world.ts';

const uploads = (_world: World): File[] => [];

/** Keeps a picture that a customer sent; gives its address. */
export function keep(world: World, file: File) {
  const number = world.part(uploads).push(file);
  return `/stand_in/${world.name}/uploads/${number}`;
}

export const uploadedPictures = new Hono<Env>().get('/:number', async (c) => {
  const file = c.var.world.part(uploads)[Number(c.req.param('number')) - 1];
  if (!file) return c.notFound();
  return c.body(await file.arrayBuffer(), 200, { 'Content-Type': file.type });
});
