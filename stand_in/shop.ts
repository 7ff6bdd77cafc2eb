import { Hono } from 'hono';
import { goods, isFor } from './cart_prices.ts';
import { collections, type Product, product_types } from './content/products.ts';
import type { Reward } from './content/rewards.ts';
import { stores } from './content/stores.ts';
import { inEnglish, speaker } from './english.ts';
import { visitor } from './guard.ts';
import { listed, needs, rowOf, speaksOf } from './requests.ts';
import { heldCode } from './rewards.ts';
import { type Env, refuse } from './world.ts';

type Say = (text: string) => string;

const orders: Record<string, (a: Product, b: Product, say: Say) => number> = {
  price: (a, b) => a.price - b.price,
  title: (a, b, say) => say(a.title).localeCompare(say(b.title), 'vi'),
  created_at: (a, b) => a.created_at.localeCompare(b.created_at),
  best_seller: (a, b) => Number(a.is_featured) - Number(b.is_featured),
};

/** What the query asks for, in its order. */
function goodsFor(products: Product[], query: Record<string, string>, say: Say, voucher?: Reward) {
  const { q, type, collection_id, reward_brand_id, location_id, exclude_id, range_price, product_template } = query;
  const inCollection = collections.find(({ id }) => String(id) === collection_id)?.products;
  const brands = stores.find(({ id }) => String(id) === location_id)?.reward_brand_ids;
  const [least = 0, most = Number.POSITIVE_INFINITY] = range_price?.split(',').map(Number) ?? [];
  const found = products.filter(
    (item) =>
      speaksOf(q, item.title, say(item.title), item.summary, say(item.summary)) &&
      (!type || item.type === type || inEnglish(item.type) === type) &&
      (!collection_id || inCollection?.some(({ id }) => id === item.id)) &&
      (!reward_brand_id || String(item.reward_brand.id) === reward_brand_id) &&
      (!voucher || isFor(voucher, item)) &&
      (!brands || brands.includes(item.reward_brand.id)) &&
      (!product_template || item.product_template === product_template) &&
      (query.is_featured !== 'true' || item.is_featured) &&
      (query.is_flash_sale !== 'true' || item.is_flash_sale) &&
      String(item.id) !== exclude_id &&
      item.price >= least &&
      item.price <= most,
  );
  const sortBy = query.sort_by_price ? 'price' : query.sort_by_best_seller ? 'best_seller' : query.sort_by;
  const order = orders[sortBy ?? ''];
  const sortType = query.sort_by_price || query.sort_by_best_seller || query.sort_type;
  if (order) return found.toSorted((a, b) => (sortType === 'desc' ? order(b, a, say) : order(a, b, say)));
  const isNamed = ({ title }: Product) => Number(speaksOf(q, title, say(title)));
  return found.toSorted((a, b) => isNamed(b) - isNamed(a));
}

const viewed = ['/v1/analytics-viewed-product', '/v1/analytics-added-to-cart-product'];

/** The shop: what is sold, and how it is ordered. */
export const shop = new Hono<Env>()
  .get('/v1/products', (c) => {
    const customer = visitor(c);
    const voucher = customer && heldCode(c.var.world, customer, c.req.query('reward_code') ?? '')?.reward;
    const found = goodsFor(c.var.world.part(goods), c.req.query(), speaker(c).say, voucher);
    return listed(c, found);
  })
  .get('/v1/products/:id', (c) => {
    const product = rowOf(c, c.var.world.part(goods));
    return product ? c.json({ data: product }) : refuse(c, 404, 'Sản phẩm này không còn bán nữa');
  })
  .get('/v1/collections', (c) => c.json({ data: collections.map(({ products, ...about }) => about) }))
  .get('/v1/product-types', (c) => c.json({ data: product_types }))
  .get('/v1/product-trending-tags', (c) =>
    c.json({ data: ['Cà phê sữa đá', 'Trà đào', 'Cold brew', 'Tiramisu', 'Áo thun', 'Hộp quà'] }),
  )
  .get('/v1/suggested-products', (c) =>
    c.json({ data: c.var.world.part(goods).filter(({ is_featured }) => is_featured) }),
  )
  .on('POST', viewed, needs('os', 'version', 'product_id'), (c) => c.json({ message: 'OK' }));
