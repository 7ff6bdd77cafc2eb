import { randomUUID } from 'node:crypto';
import { type Context, Hono } from 'hono';
import { now } from './content/day.ts';
import { orders } from './content/orders.ts';
import { brandService } from './guard.ts';
import { type Env, refuse, type World } from './world.ts';

/** A movement of a wallet. Types 0 and 1 put money in, 10 pays an order, 11 gives it back. */
export interface Movement {
  id: string;
  title: string;
  number: string;
  amount: number;
  time: string;
  type: 0 | 1 | 10 | 11;
  type_label: string;
  app_id: string;
  app_user_id: number;
  app_order_id: number;
  app_order_completed: boolean;
  /** 4 is done. */
  orderStatus: number;
}

const spending = (customer: number, order: number, amount: number, time: string, done: boolean): Movement => ({
  id: randomUUID(),
  title: `Thanh toán đơn NV${order}`,
  number: `TT${order}`,
  amount,
  time,
  type: 10,
  type_label: 'Thanh toán bằng ví',
  app_id: 'norvik',
  app_user_id: customer,
  app_order_id: order,
  app_order_completed: done,
  orderStatus: 4,
});

/** What went in and out of all wallets, the newest first. */
export const wallets = (_world: World): Movement[] =>
  orders
    .filter(({ payment_method, paid_at }) => payment_method === 'topup' && paid_at)
    .map(({ customer_id, id, total_price, paid_at }) => spending(customer_id, id, total_price, paid_at!, true))
    .sort((a, b) => b.time.localeCompare(a.time));

/** Takes the money and sends the app on to an address that tells how it went. */
function pay(
  c: Context<Env & { Variables: { customer: { wallet: { balance: number }; profile: { id: number } } | undefined } }>,
) {
  const { customer, world } = c.var;
  const amount = Number(c.req.query('amount'));
  if (!customer || !(amount > 0)) return refuse(c, 422, 'Số tiền chưa đúng');
  const answer = (how: string) => c.redirect(`/stand_in/${world.name}/internal/topup/pay/${how}`);
  if (customer.wallet.balance < amount) return answer('fail');
  customer.wallet.balance -= amount;
  const movement = spending(customer.profile.id, Number(c.req.query('orderId') ?? 0), amount, now(), false);
  world.part(wallets).unshift(movement);
  return answer(`success?id=${movement.id}`);
}

export const walletCalls = new Hono<Env>()
  .use(brandService)
  .get('/balance', (c) => c.json(c.var.customer?.wallet ?? { balance: 0, user_id: 0 }))
  .get('/pay', pay)
  .post('/pay', pay)
  .get('/pay/:outcome', (c) => c.json({ message: c.req.url }))
  .get('/api/transactions/list', (c) => {
    const own = c.var.world.part(wallets).filter(({ app_user_id }) => app_user_id === c.var.customer?.profile.id);
    return c.json({ data: { datas: own } });
  });
