import { randomUUID } from 'node:crypto';
import { type Context, Hono } from 'hono';
import type { Customer, Profile } from './content/customers.ts';
import { now } from './content/day.ts';
import { orders } from './content/orders.ts';
import { earlier_movements } from './content/wallet.ts';
import { brandService } from './guard.ts';
import { type Env, refuse, type World } from './world.ts';

/** A movement of a wallet. Types 0 and 1 put money in, 10 takes it out, 11 gives it back. */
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
  /** 0 for none. */
  app_order_id: number;
  app_order_completed: boolean;
  /** 0 waits, 4 is done, 5 is cancelled. */
  orderStatus: 0 | 4 | 5;
}

export const movement = (
  { id: app_user_id }: Pick<Profile, 'id'>,
  about: Pick<Movement, 'type' | 'type_label' | 'amount'> & Partial<Movement>,
): Movement => ({
  id: randomUUID(),
  title: about.type_label,
  number: `GD${String(Date.parse(about.time ?? now())).slice(3, 10)}`,
  time: now(),
  app_id: 'norvik',
  app_user_id,
  app_order_id: 0,
  app_order_completed: false,
  orderStatus: 4,
  ...about,
});

const spending = (customer: number, order: number, amount: number, more: Partial<Movement> = {}) =>
  movement(
    { id: customer },
    {
      type: 10,
      type_label: 'Thanh toán bằng ví',
      title: `Thanh toán đơn NV${order}`,
      number: `TT${order}`,
      amount,
      app_order_id: order,
      ...more,
    },
  );

/** What went in and out of all wallets, the newest first. */
export const wallets = (_world: World): Movement[] =>
  orders
    .filter(({ payment_method, paid_at }) => payment_method === 'topup' && paid_at)
    .map(({ customer_id, id, total_price, paid_at }) =>
      spending(customer_id, id, total_price, { time: paid_at!, app_order_completed: true }),
    )
    .concat(earlier_movements.map(({ by, ...about }) => movement(by, about)))
    .sort((a, b) => b.time.localeCompare(a.time));

/** Gives back what a wallet has paid for an order. */
export function refund(world: World, { profile, wallet }: Customer, order: number) {
  const entries = world.part(wallets);
  const spent = entries.filter(({ type, app_order_id }) => type === 10 && app_order_id === order);
  const amount = spent.reduce((sum, entry) => sum + entry.amount, 0);
  if (amount === 0) return;
  wallet.balance += amount;
  const about = { type: 11, type_label: 'Hoàn tiền vào ví', title: `Hoàn tiền đơn NV${order}` } as const;
  entries.unshift(movement(profile, { ...about, amount, app_order_id: order, app_order_completed: true }));
}

export type WalletCall = Context<Env & { Variables: { customer: Customer | undefined } }>;

/** The service tells some of its refusals inside a 200. */
export const fault = (c: Context, message: string) => c.json({ error: { message, traceKeys: [randomUUID()] } });

/** Takes the money and sends the app on to an address that tells how it went. */
function pay(c: WalletCall) {
  const { customer, world } = c.var;
  const amount = Number(c.req.query('amount'));
  if (!customer || !(amount > 0)) return refuse(c, 422, 'Số tiền chưa đúng');
  const answer = (how: string) => c.redirect(`/stand_in/${world.name}/internal/topup/pay/${how}`);
  if (customer.wallet.balance < amount) return answer('fail');
  customer.wallet.balance -= amount;
  const spent = spending(customer.profile.id, Number(c.req.query('orderId') ?? 0), amount);
  world.part(wallets).unshift(spent);
  return answer(`success?id=${spent.id}`);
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
  })
  .get('/api/transactions', (c) => {
    const one = c.var.world.part(wallets).find(({ id }) => id === c.req.query('transactionId'));
    if (one?.app_user_id !== c.var.customer?.profile.id) return refuse(c, 404, 'Không tìm thấy giao dịch');
    return c.json({ data: one });
  });
