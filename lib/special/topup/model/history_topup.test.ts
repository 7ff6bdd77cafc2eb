import { expect, test } from 'vitest';
import { HistoryTopUp } from './history_topup.ts';

test.each([50_000, -50_000])('what the wallet has paid for an order is found, written as %i', (amount) => {
  const payment = { id: 'a', type: 10, app_order_id: 7, amount };
  const refund = { id: 'b', type: 11, app_order_id: 7, amount: 20_000 };
  const wallet = new HistoryTopUp({ data: { datas: [refund, payment] } });
  const { spent, payments } = wallet.ofOrder(7);
  expect([spent, ...payments.map((one) => one.getPrice())]).toEqual([30_000, '-50.000 đ']);
});
