import { type Context, Hono } from 'hono';
import type { Customer } from './content/customers.ts';
import { products } from './content/products.ts';
import type { Reward } from './content/rewards.ts';
import { customerOnly } from './guard.ts';
import { invalid } from './requests.ts';
import { heldCode } from './rewards.ts';
import type { Env, World } from './world.ts';

interface Line {
  product_variant_id?: unknown;
  quantity?: unknown;
  topping?: { topping_item_id?: unknown; quantity?: unknown }[];
}

const money = new Intl.NumberFormat('vi-VN');
const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0);
const whole = (value: unknown) => (Number.isInteger(value) && Number(value) > 0 ? Number(value) : 0);

/** What a line costs today, or why it can't be ordered. */
function priced({ product_variant_id, quantity, topping = [] }: Line) {
  const product = products.find(({ variants }) => variants.some(({ id }) => id === product_variant_id));
  const variant = product?.variants.find(({ id }) => id === product_variant_id);
  const count = whole(quantity);
  if (!product || !variant || count === 0) return 'Có sản phẩm không còn bán nữa';
  if (!variant.allows_to_buy || !variant.in_stock) return `${product.title} đã hết hàng`;
  const extras = topping.flatMap((wish) => {
    const item = product.topping.flatMap(({ items }) => items).find(({ id }) => id === wish.topping_item_id);
    const pieces = whole(wish.quantity);
    return item ? [{ topping_item_id: item.id, quantity: pieces, price: item.price, total: item.price * pieces }] : [];
  });
  const subtotal = count * (variant.price + sum(extras.map(({ total }) => total)));
  return {
    product_variant_id: variant.id,
    quantity: count,
    price: variant.price,
    discount_price: 0,
    subtotal,
    total: subtotal,
    topping: extras,
  };
}

/** What a reward takes off the goods and off their delivery, or why it doesn't. */
function reduction({ discount }: Reward, subtotal: number, shipping: number) {
  const { type, value, channel, apply_for_data } = discount.discount_meta;
  const least = apply_for_data.minimum_price_request_apply;
  if (!['LOYALTY', 'MULTIPLE', 'FREESHIP'].includes(channel)) return 'Mã này chỉ dùng tại cửa hàng';
  if (subtotal < least) return `Mã này dành cho đơn từ ${money.format(least)} ₫`;
  if (channel === 'FREESHIP') return { goods: 0, delivery: Math.min(value, shipping) };
  const goods = { PERCENT: Math.round((subtotal * value) / 100), PRICE: value, GIFT: 0 }[type];
  return { goods: Math.min(goods, subtotal), delivery: 0 };
}

interface Wish {
  order_lines?: unknown;
  discount_code?: unknown;
  shipping_price?: unknown;
}

/** An order's prices with its code, or a sentence that says what is wrong with it. */
export function orderPrices(world: World, customer: Customer, wish: Wish) {
  const lines = Array.isArray(wish.order_lines) ? wish.order_lines.map(priced) : [];
  const wrong = lines.find((line) => typeof line === 'string');
  if (wrong) return wrong;
  if (lines.length === 0) return 'Giỏ hàng đang trống';
  const order_lines = lines.filter((line) => typeof line !== 'string');
  const subtotal = sum(order_lines.map((line) => line.subtotal));
  const shipping = whole(wish.shipping_price);
  const name = String(wish.discount_code ?? '');
  const code = name ? heldCode(world, customer, name) : undefined;
  if (name && !code) return 'Mã ưu đãi không đúng hoặc đã được dùng';
  const off = code ? reduction(code.reward, subtotal, shipping) : { goods: 0, delivery: 0 };
  if (typeof off === 'string') return off;
  return {
    order_lines,
    subtotal,
    discount_price: off.goods,
    shipping_original_price: shipping,
    shipping_discount_price: off.delivery,
    shipping_price: shipping - off.delivery,
    total: subtotal - off.goods + shipping - off.delivery,
  };
}

export const priceCalls = new Hono<Env>().post('/v1/order-prices-calculator', customerOnly, async (c) => {
  const wish = await bodyOf(c);
  const prices = orderPrices(c.var.world, c.var.customer, wish);
  return typeof prices === 'string' ? invalid(c, { discount_code: prices }) : c.json({ message: '', data: prices });
});

async function bodyOf(c: Context): Promise<Wish> {
  const body: unknown = await c.req.json().catch(() => undefined);
  return typeof body === 'object' && body !== null ? body : {};
}
