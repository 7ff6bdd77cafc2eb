import { Hono } from 'hono';
import { collectionsOf } from './cart_prices.ts';
import { banners, popups } from './content/campaigns.ts';
import { pages, preferences } from './content/pages.ts';
import { reward_brands } from './content/rewards.ts';
import { brandService } from './guard.ts';
import { listed, rowOf, speaksOf } from './requests.ts';
import { type Env, refuse } from './world.ts';

/** What the brand tells everybody: its settings, pages, brands and best goods. */
export const information = new Hono<Env>()
  .get('/v1/preferences', (c) => c.json({ data: preferences }))
  .get('/v1/pages/:id', (c) => {
    const page = rowOf(c, pages);
    return page ? c.json(page) : refuse(c, 404, 'Không tìm thấy trang');
  })
  .get('/v1/featured-products-by-collections', (c) => c.json({ data: collectionsOf(c.var.world) }))
  .get('/v1/reward-brands', (c) => {
    const found = reward_brands.filter(({ title }) => speaksOf(c.req.query('title'), title));
    return listed(c, found);
  });

/** The pictures that the home screen shows in its strip and in front of itself. */
export const campaignCalls = new Hono<Env>()
  .use(brandService)
  .get('/home-banners', (c) => c.json({ data: banners }))
  .get('/home-popups', (c) => c.json({ data: popups }));
