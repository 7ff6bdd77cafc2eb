import { Hono } from 'hono';
import { giveBack } from './accounts.ts';
import type { Customer } from './content/customers.ts';
import { now } from './content/day.ts';
import { levels } from './content/levels.ts';
import { event, type History, histories, type ItemReview, type Order, orders } from './content/orders.ts';
import { improvements, rating_titles, ratingTitle, review_items, review_settings } from './content/reviews.ts';
import { type CustomerCall, customerOnly } from './guard.ts';
import { fieldsOf, filesOf, invalid, listed, needs, rowOf } from './requests.ts';
import { keep } from './uploads.ts';
import { refund } from './wallet.ts';
import { type Env, refuse, type World } from './world.ts';

/** What customers have ordered and how their points came and went; an order in both is the same record. */
export const purchases = (_world: World) => structuredClone({ orders, histories });

/** Adds points, or takes them when below 0. Spending never costs the level. */
export function count({ points }: Customer, amount: number) {
  points.data += amount;
  if (amount < 0) points.usage -= amount;
  else points.points += amount;
  points.level_id = levels.filter(({ required_point }) => required_point <= points.points).length;
}

/** The same, told in the points history. */
export function credit(
  world: World,
  customer: Customer,
  amount: number,
  why: Pick<History, 'type' | 'category' | 'description'>,
) {
  count(customer, amount);
  const { histories } = world.part(purchases);
  histories.push(event(40_000 + histories.length, customer.profile.id, { ...why, points: amount, created_at: now() }));
}

/** What the points history tells of an order. */
export const entryOf = (world: World, order: Order) =>
  world.part(purchases).histories.find((entry) => entry.order === order);

export function cancel(order: Order, cancel_reason: string) {
  const cancelled_at = now();
  Object.assign(order, { status_id: 'cancelled', status: 'Đã hủy', cancelled_at, cancel_reason, earned_points: 0 });
}

const newestFirst = (a: { created_at: string }, b: { created_at: string }) => b.created_at.localeCompare(a.created_at);

const own = <Row extends { customer_id: number; created_at: string }>(c: CustomerCall, rows: Row[]) =>
  rows.filter(({ customer_id }) => customer_id === c.var.customer.profile.id).sort(newestFirst);
export const ordersOf = (c: CustomerCall) => own(c, c.var.world.part(purchases).orders);
const historiesOf = (c: CustomerCall) => own(c, c.var.world.part(purchases).histories);

/** What the customer has bought, line by line. */
const linesOf = (c: CustomerCall) =>
  ordersOf(c)
    .filter(({ status_id }) => status_id === 'completed')
    .flatMap(({ order_items }) => order_items);

const stars = (value: unknown) => (/^[1-5]$/.test(String(value)) ? Number(value) : undefined);
const noStars = { value: 'Bạn chưa chọn số sao' };

const statesOf = ({ status_id, payment_status_id }: Order): string[] => [status_id, payment_status_id];

const orderCalls = new Hono<Env>()
  .get('/v1/orders', customerOnly, (c) => {
    const { cancelled, completed, status } = c.req.query();
    const fits = (order: Order) =>
      (!cancelled || (order.status_id === 'cancelled') === (cancelled === 'true')) &&
      (!completed || (order.status_id === 'completed') === (completed === 'true')) &&
      (!status || statesOf(order).includes(status));
    const found = ordersOf(c).filter(fits);
    return listed(c, found);
  })
  .get('/v1/orders/:id', customerOnly, (c) => {
    const order = rowOf(c, ordersOf(c));
    return order ? c.json(order) : refuse(c, 404, 'Không tìm thấy đơn hàng');
  })
  /** Asked for with GET, and yet it cancels. */
  .get('/v1/orders/:id/cancel', customerOnly, (c) => {
    const order = rowOf(c, ordersOf(c));
    if (!order) return refuse(c, 404, 'Không tìm thấy đơn hàng');
    if (order.status_id !== 'wait_for_confirm')
      return refuse(c, 422, 'Đơn đã được xác nhận nên không thể hủy, bạn gọi hotline giúp nhé');
    cancel(order, 'Khách hủy trên ứng dụng');
    const entry = entryOf(c.var.world, order);
    if (entry) entry.points = 0;
    refund(c.var.world, c.var.customer, order.id);
    const voucher = c.var.customer.used_rewards.find((used) => used.order?.id === order.id);
    if (voucher) giveBack(c.var.customer, voucher);
    return c.body(null);
  });

const historyCalls = new Hono<Env>()
  .get('/v1/reward-histories', customerOnly, (c) => {
    const { rated, order_id, description, sort_by, sort_type } = c.req.query();
    const fits = (entry: History) =>
      (rated !== 'false' || (entry.allows_reviews && !entry.my_review)) &&
      (!order_id || String(entry.order?.id) === order_id) &&
      (!description || entry.category === description);
    const found = historiesOf(c).filter(fits);
    if (sort_by === 'points') found.sort((a, b) => b.points - a.points);
    return listed(c, sort_type === 'asc' ? found.reverse() : found);
  })
  .get('/v1/reward-histories/:id', customerOnly, (c) => {
    const entry = rowOf(c, historiesOf(c));
    return entry ? c.json({ data: entry }) : refuse(c, 404, 'Không tìm thấy giao dịch');
  });

const reviewCalls = new Hono<Env>()
  .get('/v1/review-settings', (c) => c.json(review_settings))
  .get('/v1/review-items', (c) => c.json({ data: review_items }))
  .get('/v1/reviews/rated-value-title', (c) => c.json({ data: rating_titles }))
  .get('/v1/reviews/content-improve', (c) => c.json({ data: improvements }))

  /** Rates a purchase as a whole. */
  .post('/v1/reviews', customerOnly, needs('customer_point_history_id'), async (c) => {
    const fields = await fieldsOf(c);
    const entry = historiesOf(c).find(({ id }) => id === Number(fields.customer_point_history_id));
    if (!entry) return refuse(c, 404, 'Không tìm thấy giao dịch');
    if (!entry.allows_reviews || entry.my_review) return refuse(c, 422, 'Giao dịch này không còn nhận đánh giá');
    const answers: unknown = fields.data;
    const given = Array.isArray(answers) ? answers.map((one) => stars(one?.value)) : [stars(fields.value)];
    const values = given.filter((value) => value !== undefined);
    if (values.length === 0 || values.length < given.length) return invalid(c, noStars);
    const value = Math.round(values.reduce((sum, one) => sum + one, 0) / values.length);
    const criteria: unknown = fields.criteria;
    entry.my_review = {
      id: entry.id,
      value,
      note: String(fields.note ?? ''),
      rated_value_title: ratingTitle(value),
      criteria: Array.isArray(criteria) ? criteria.map(String) : [],
    };
    return c.body(null);
  })

  .get('/v1/order-items', customerOnly, (c) => {
    const { not_review, order_id } = c.req.query();
    const found = linesOf(c).filter(
      (line) => (not_review !== 'true' || !line.review) && (!order_id || String(line.order_id) === order_id),
    );
    return listed(c, found);
  })
  .get('/v1/order-items/:id', customerOnly, (c) => {
    const line = rowOf(c, linesOf(c));
    return line ? c.json({ data: line }) : refuse(c, 404, 'Không tìm thấy sản phẩm');
  })
  .post('/v1/orders/:order/order-items/:id/rate', customerOnly, async (c) => {
    const line = rowOf(c, linesOf(c));
    if (!line) return refuse(c, 404, 'Không tìm thấy sản phẩm');
    const { value, note } = await fieldsOf(c);
    const rating = stars(value);
    if (!rating) return invalid(c, noStars);
    const review: ItemReview = { id: line.id + 1, value: rating, note: String(note ?? ''), attachments: [] };
    line.review = review;
    return c.json({ message: 'Cảm ơn bạn đã đánh giá!', data: review });
  })
  .post('/v1/reviews/:id/attachments', customerOnly, async (c) => {
    const reviews = linesOf(c).flatMap(({ review }) => review ?? []);
    const review = rowOf(c, reviews);
    if (!review) return refuse(c, 404, 'Không tìm thấy đánh giá');
    const images = await filesOf(c, 'images');
    if (images.length === 0 || images.some(({ type }) => !type.startsWith('image/')))
      return invalid(c, { images: 'Bạn chưa chọn ảnh' });
    const start = review.attachments.length + 1;
    const added = images.map((file, index) => ({
      id: review.id * 10 + start + index,
      type: 'image',
      value: keep(c.var.world, file),
    }));
    review.attachments.push(...added);
    return c.json({ message: 'Đã thêm ảnh', data: added });
  });

export const purchaseCalls = new Hono<Env>().route('/', orderCalls).route('/', historyCalls).route('/', reviewCalls);
