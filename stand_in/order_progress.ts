import type { MiddlewareHandler } from 'hono';
import { accounts } from './accounts.ts';
import { settleCharges } from './charges.ts';
import { inVietnam, later, now } from './content/day.ts';
import { type Order, statusText } from './content/orders.ts';
import { takePayment } from './gateways.ts';
import { count, entryOf, purchases } from './purchases.ts';
import type { Env, World } from './world.ts';

type Step = [minutes: number, next: Order['status_id'], date: 'confirmed_at' | 'processed_at' | 'closed_at'];

/** How long an order stays as it is, and what it becomes then. */
const steps: Partial<Record<Order['status_id'], Step>> = {
  wait_for_confirm: [1, 'wait_for_process', 'confirmed_at'],
  wait_for_process: [1, 'shipping', 'processed_at'],
  shipping: [2, 'completed', 'closed_at'],
};

/** What is fetched is ready this many minutes before its time, and handed over then, however early it was ordered. */
const leads: Partial<Record<Order['status_id'], number>> = { wait_for_process: 10, shipping: 0 };

/** When the order's next step is done. */
function nextAt({ status_id, updated_at, order_shipping_type }: Order, minutes: number) {
  const soonest = later(updated_at, minutes);
  const lead = leads[status_id];
  if (!order_shipping_type || lead === undefined) return soonest;
  const due = later(inVietnam(order_shipping_type.pick_up_at), -lead);
  return [soonest, due].sort().at(-1)!;
}

/** The store sees to these before the money has come. */
const paidLater = ['cod', 'transfer'];

/** Takes an order as far as it has come by now. */
function moveOn(world: World, order: Order) {
  const step = steps[order.status_id];
  // What the wallet leaves open is collected with the goods.
  const isSeenTo = order.paid_at || order.prepaid > 0 || paidLater.includes(order.payment_method);
  if (!step || !isSeenTo) return;
  const [minutes, next, date] = step;
  const at = nextAt(order, minutes);
  if (at > now()) return;
  const place = Object.values(steps).indexOf(step) + 1;
  order.status_timeline[place]!.date = at;
  Object.assign(order, { status_id: next, status: statusText(next, order.order_shipping_type !== null), [date]: at });
  order.est_delivery_time = next === 'shipping' && order.order_shipping_address ? '15 - 25 phút' : '';
  if (!order.paid_at && (next === 'completed' || order.payment_method === 'transfer'))
    takePayment(order, order.total_price - order.prepaid);
  order.updated_at = at;
  if (next === 'completed') reward(world, order);
  moveOn(world, order);
}

/** What has arrived brings its points, and can be rated. */
function reward(world: World, order: Order) {
  const customer = world.part(accounts).customers.find(({ profile }) => profile.id === order.customer_id);
  if (customer) count(customer, order.earned_points);
  const entry = entryOf(world, order);
  if (entry) entry.allows_reviews = true;
}

/** Orders go their way by themselves, those that customers have placed or paid since this brand's day began. */
export const ordersMoveOn: MiddlewareHandler<Env> = async (c, next) => {
  const { world } = c.var;
  settleCharges(world);
  const goods = world.part(purchases).orders.filter(({ source }) => source !== 'topup_plan');
  for (const order of goods) if (order.updated_at >= world.opened) moveOn(world, order);
  await next();
};
