import { collections, type Product, products, type Variant } from './content/products.ts';
import type { Reward } from './content/rewards.ts';
import type { World } from './world.ts';

const minute = 60_000;

/** The goods of this world. While customers look at them, a sale ends and something sells out. */
export function goods(_world: World) {
  const shelf = structuredClone(products);
  const change = (id: number, how: (variant: Variant) => Partial<Variant>) => () => {
    const product = shelf.find((one) => one.id === id)!;
    for (const variant of product.variants) Object.assign(variant, how(variant));
    const { price, compare_at_price, percent } = product.variants[0]!;
    Object.assign(product, { price, compare_at_price, percent });
  };
  const fullPrice = ({ compare_at_price, price }: Variant) => ({
    price: compare_at_price || price,
    compare_at_price: 0,
    percent: 0,
  });
  setTimeout(change(205, fullPrice), 10 * minute).unref();
  setTimeout(
    change(209, () => ({ inventory_quantity: 0, in_stock: false })),
    20 * minute,
  ).unref();
  return shelf;
}

/** The brand's collections, with the goods as they stand now. */
export const collectionsOf = (world: World) =>
  collections.map((collection) => {
    const ids = collection.products.map(({ id }) => id);
    return { ...collection, products: world.part(goods).filter(({ id }) => ids.includes(id)) };
  });

const dong = new Intl.NumberFormat('vi-VN');

export interface CartLine {
  product_variant_id: number;
  quantity: number;
  /** As the customer has seen it. */
  price?: number;
  topping: { topping_item_id: number; quantity: number }[];
}

const count = (value: unknown) => (Number.isInteger(value) && (value as number) > 0 ? (value as number) : undefined);

/** The lines as the app sent them, or undefined when they can't be read. */
export function linesOf(sent: unknown): CartLine[] | undefined {
  if (!Array.isArray(sent) || sent.length === 0) return undefined;
  const lines = sent.map((line): CartLine | undefined => {
    const [product_variant_id, quantity] = [count(line?.product_variant_id), count(line?.quantity)];
    const topping = Array.isArray(line?.topping) ? line.topping : [];
    return product_variant_id && quantity
      ? { product_variant_id, quantity, topping, price: count(line.price) }
      : undefined;
  });
  return lines.every((line) => line !== undefined) ? lines : undefined;
}

/** What one line costs, or why it can't be bought. */
function lineOf(world: World, { product_variant_id, quantity, topping, price }: CartLine) {
  const product = world.part(goods).find(({ variants }) => variants.some(({ id }) => id === product_variant_id));
  const variant = product?.variants.find(({ id }) => id === product_variant_id);
  if (!product || !variant) return 'Có món không còn bán nữa, bạn xem lại giỏ hàng nhé';
  if (!variant.allows_to_buy || !variant.in_stock) return `${product.title} đã hết hàng`;
  if (variant.inventory_management && quantity > variant.inventory_quantity)
    return `${product.title} chỉ còn ${variant.inventory_quantity}`;
  if (price !== undefined && price !== variant.price) return `Giá của ${product.title} vừa thay đổi`;
  const items = product.topping.flatMap((group) => group.items);
  const extras = topping.map(({ topping_item_id, quantity }) => {
    const price = items.find(({ id }) => id === topping_item_id)?.price;
    return price === undefined ? undefined : { topping_item_id, quantity, price, total: price * quantity };
  });
  if (extras.includes(undefined)) return `${product.title} không còn topping bạn chọn`;
  const extra = extras.reduce((sum, one) => sum + (one?.total ?? 0), 0);
  const subtotal = quantity * (variant.price + extra);
  return {
    product_variant_id,
    quantity,
    price: variant.price,
    subtotal,
    topping: extras,
    product,
  };
}

/** What the voucher is good for. */
export function isFor({ discount, reward_brand }: Reward, { id, reward_brand: brand }: Product) {
  const { product_id } = discount.discount_meta.apply_for_data;
  return product_id ? product_id.includes(id) : brand.id === reward_brand.id;
}

/** What the voucher takes off the goods that it is for and off their way, or why it doesn't. */
function discountOf({ discount }: Reward, subtotal: number, fitting: number, shipping: number) {
  const { type, value, channel, apply_for_data } = discount.discount_meta;
  const least = apply_for_data.minimum_price_request_apply;
  if (!['MULTIPLE', 'LOYALTY', 'FREESHIP'].includes(channel)) return 'Mã này chỉ dùng tại cửa hàng';
  if (subtotal < least) return `Mã này dành cho đơn từ ${dong.format(least)} ₫`;
  if (fitting === 0) return 'Mã này không áp dụng cho các món trong giỏ';
  if (channel === 'FREESHIP') return { goods: 0, shipping: Math.min(value, shipping) };
  return {
    goods: type === 'PERCENT' ? Math.min((fitting * value) / 100, 40_000) : Math.min(value, fitting),
    shipping: 0,
  };
}

interface Cart {
  lines: CartLine[];
  voucher: Reward | undefined;
  shipping: number;
}

/** What a cart comes to, or why it can't be ordered like this. */
export function priceOf(world: World, { lines, voucher, shipping }: Cart) {
  const priced = lines.map((line) => lineOf(world, line));
  const refusal = priced.find((line) => typeof line === 'string');
  if (refusal) return refusal;
  const bought = priced.filter((line) => typeof line !== 'string');
  const subtotal = bought.reduce((sum, line) => sum + line.subtotal, 0);
  const shareOf = ({ product, subtotal }: (typeof bought)[number]) =>
    voucher && isFor(voucher, product) ? subtotal : 0;
  const fitting = bought.reduce((sum, line) => sum + shareOf(line), 0);
  const discount = voucher ? discountOf(voucher, subtotal, fitting, shipping) : { goods: 0, shipping: 0 };
  if (typeof discount === 'string') return discount;
  const order_lines = bought.map((one) => {
    const { product, ...line } = one;
    const discount_price = Math.round((discount.goods * shareOf(one)) / (fitting || 1));
    return { ...line, discount_price, total: line.subtotal - discount_price };
  });
  return {
    order_lines,
    subtotal,
    discount_price: discount.goods,
    shipping_original_price: shipping,
    shipping_discount_price: discount.shipping,
    shipping_price: shipping - discount.shipping,
    total: subtotal - discount.goods + shipping - discount.shipping,
  };
}
