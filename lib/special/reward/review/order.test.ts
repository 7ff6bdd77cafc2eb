import { expect, test } from 'vitest';
import { History } from '../../base/model/history.ts';
import { Order } from '../../base/model/order.ts';
import { RewardScope } from '../reward_scope.ts';
import { RewardTrans } from '../reward_trans.ts';
import { linesOf } from './order_line.ts';
import { isShowCancel, isShowRePay } from './order_rules.ts';
import { getIndexStatusOrder } from './order_steps.ts';
import { receiverOf } from './receiver.ts';

const at = '2026-03-02T09:00:00';

test.each([
  ['nobody has seen it yet', {}, 'pay, cancel'],
  ['confirmed', { confirmed_at: at }, 'pay'],
  ['on its way', { processed_at: at }, 'pay'],
  ['paid', { paid_at: at }, ''],
  ['cancelled', { cancelled_at: at }, ''],
  ['ended', { closed_at: at }, 'pay'],
  ['its cash came with the goods', { closed_at: at, payment_method: 'COD' }, ''],
  ['the same, without a time', { status_id: 'completed', payment_method: 'cod' }, ''],
  ['the wallet has paid a part', { prepaid: 50_000 }, 'cancel'],
  ['credit for the wallet', { source: 'topup_plan' }, 'cancel'],
])('what can be done about an order: %s', (_name, order, actions) => {
  const entry = new History({ price: 150_000, order });
  expect([isShowRePay(entry) && 'pay', isShowCancel(entry) && 'cancel'].filter(Boolean).join(', ')).toBe(actions);
});

test('a brand says how long its customers can cancel; a visit has nothing to pay or cancel', () => {
  const confirmed = new History({ order: { confirmed_at: at } });
  RewardScope.set({ not_cancel_status: ['paid'] });
  expect(isShowCancel(confirmed)).toBe(true);
  RewardScope.set({});
  expect([isShowCancel(confirmed), isShowCancel(new History()), isShowRePay(new History())]).toEqual(
    Array(3).fill(false),
  );
});

test.each([
  ['DDUU', '', 'step step step step', 1],
  ['DDD', '', 'step step step', 2],
  ['DUDU', '', 'step step step step', 0],
  ['UU', '', 'step step', -1],
  ['', '', '', -1],
  ['DUU', at, 'step cancelled step step', 1],
  ['UU', at, 'cancelled step step', 0],
  ['', at, 'cancelled', 0],
])('how far an order has come: %s %s', (dates, cancelled_at, titles, current) => {
  const status_timeline = [...dates].map((step) => ({ title: 'step', date: step === 'D' ? at : null }));
  const found = getIndexStatusOrder(new Order({ status_timeline, cancelled_at }));
  const shown = found.steps.map(({ title }) => (title === RewardTrans.$cancelled ? 'cancelled' : title));
  expect([shown.join(' '), found.current]).toEqual([titles, current]);
});

const toppings = [
  { title: 'Pearl', quantity: 2, price: 5000 },
  { title: 'Jelly', quantity: 1, price: 7000 },
];

test.each([
  ['its total counts', { total: 90_000, subtotal: 100_000, discount_value: 10_000 }, 90_000, 100_000],
  ['without a total', { price: 30_000, children: toppings, discount_value: 2000 }, 40_000, 42_000],
  ['without a discount', { price: 30_000, children: toppings }, 42_000, undefined],
  ['without a full price', { total: 90_000, discount_value: 10_000 }, 90_000, undefined],
])('the price of a line: %s', (_name, item, price, fullPrice) => {
  expect(linesOf(new History({ order: { order_items: [item] } }))).toMatchObject([{ price, fullPrice }]);
});

test('a line tells its toppings; a bill without an order has lines too', () => {
  const [line] = linesOf(new History({ order: { order_items: [{ children: toppings }] } }));
  expect(line?.toppings).toBe('Pearl (2x), Jelly (1x)');
  const bill = { invoices: [{ name: 'Latte', quality: 2, total_price: 90_000 }] };
  expect(linesOf(new History({ data: bill }))).toMatchObject([{ name: 'Latte', quantity: 2, price: 90_000 }]);
});

test.each([
  [{ order_shipping_address: { name: 'Linh' }, order_shipping_type: { name: 'Khoa' } }, 'Linh'],
  [{ order_shipping_address: { name: '' }, order_shipping_type: { name: 'Khoa' } }, 'Khoa'],
  [{ order_shipping_type: {}, order_billing_address: { name: 'Trâm' } }, ''],
  [{ order_shipping_address: {}, order_billing_address: { name: 'Trâm' } }, 'Trâm'],
])('who gets the order: %j', (order, name) => {
  expect(receiverOf(new Order(order)).name).toBe(name);
});
