import { expect, onTestFinished, test } from 'vitest';
import { page } from 'vitest/browser';
import { router } from '#core/navigator.ts';
import { signIn } from '../../../../testing/app.tsx';
import { arrive, button, settled, showPages } from '../../../../testing/screen.tsx';
import { world } from '../../../../testing/setup.ts';
import { BasePKG, CustomerData } from '../../base/package/base_package.ts';
import { BaseScope } from '../../base/package/base_scope.ts';
import { rewardPages } from '../reward_pages.ts';
import { RewardScope } from '../reward_scope.ts';

const histories = 'GET api/v1/reward-histories';
const orders = 'GET api/v1/orders';
const rows = page.getByRole('article');
const row = (...texts: string[]) => texts.reduce((found, hasText) => found.filter({ hasText }), rows);

/** Opens one of the histories; what an order's page was asked for is told. */
async function open(name: 'history' | 'order_history' | 'prescription', args?: object) {
  await signIn();
  const opened: unknown[] = [];
  const review = (args: unknown) => {
    opened.push(args);
    return <p>Chi tiết</p>;
  };
  await showPages({ dash_board: <p>Trang chủ</p>, ...rewardPages(), review, rating_product: review });
  void router.pushUnchecked(name, args);
  await arrive(name);
  return opened;
}

const asked = async (call: string) =>
  (await world.calls(call)).map(({ query: { description, status, sort_by, page } }) =>
    [description ?? status, sort_by, page].filter((part) => part !== undefined).join(' '),
  );

test('points are listed by kind and order, page by page, and a failed page comes at the next scroll', async () => {
  await open('history');
  await expect.element(row('Đơn hàng NV10488', 'Theo dõi')).toBeVisible();
  await expect.element(row('Phạm Gia Hân đã tham gia', '+50')).toBeVisible();
  await world.misbehave(histories, 500, 1);
  rows.last().element().scrollIntoView();
  await expect.poll(() => asked(histories)).toEqual(['created_at 1', 'created_at 2']);
  await expect.element(button('Thử lại')).toBeVisible();
  rows.first().element().scrollIntoView();
  rows.last().element().scrollIntoView();
  await expect.element(rows.nth(12)).toBeInTheDocument();

  await button(/^Loại điểm/).click();
  await button('Dùng ưu đãi').click();
  await expect.element(rows).toHaveLength(1);
  await settled();
  await button(/^Sắp xếp/).click();
  await button('Điểm nhiều nhất').click();
  await expect
    .poll(async () => (await asked(histories)).slice(-2))
    .toEqual(['used_reward_code created_at 1', 'used_reward_code points 1']);
});

test('an entry that doesn’t say how many points it brought shows none', async () => {
  const entry = (id: number, points?: number) => ({ id, description: `Lần ${id}`, points });
  await world.misbehave(histories, { body: { data: [entry(1), entry(2, 0)] } });
  await open('history');
  await expect.element(row('Lần 2').getByText('0', { exact: true })).toBeVisible();
  await expect.element(row('Lần 1').getByText('0', { exact: true })).not.toBeInTheDocument();
});

test('invited friends come first where the invitation page leads here', async () => {
  await open('history', { history_filter: 'Invition' });
  await expect.element(button(/^Loại điểm.*Mời bạn bè/)).toBeVisible();
  await expect.poll(() => asked(histories)).toEqual(['referred_to_customer created_at 1']);
});

test('orders stand under their state, lead on, and come anew in every tab, also where more are on their way', async () => {
  const opened = await open('order_history');
  await expect.element(row('#NV10482', 'Đang giao hàng')).toBeVisible();
  await world.misbehave(orders, 'late', 1);
  rows.last().element().scrollIntoView();
  await expect.poll(() => asked(orders)).toEqual([' 1', ' 2']);
  await page.getByRole('tab', { name: 'Chờ thanh toán' }).click();
  await page.getByRole('tabpanel', { name: 'Chờ thanh toán' }).getByRole('button', { name: 'Thanh toán' }).click();
  await arrive('review');
  expect(opened).toEqual([{ order_id: 10488 }]);
  await world.forget();
  await router.back();
  await expect.poll(() => asked(orders)).toEqual(expect.arrayContaining([' 1', 'wait_for_pay 1']));
  await expect.element(page.getByRole('heading', { name: 'Chờ Thanh Toán' })).toBeVisible();
  await world.misbehave(orders, { body: { data: [{ id: 2, name: 'NV2' }] } });
  BasePKG.bus.fire(new CustomerData('changed'));
  await expect.element(row('#NV2').first()).toBeVisible();
});

test('a cancelled order brings no points, and doesn’t hide the orders that wait for money', async () => {
  const cancelled = { id: 1, name: 'NV1', status_id: 'cancelled', status: 'Đã hủy', earned_points: 21 };
  await world.misbehave(orders, { body: { data: [cancelled] } }, 2);
  await open('order_history');
  await expect.element(row('#NV1', 'Đã hủy')).toBeVisible();
  await expect.element(page.getByText('+21')).not.toBeInTheDocument();
  await world.misbehave(orders, { body: { data: [{ id: 2, name: 'NV2' }] } }, 1);
  await page.getByRole('tab', { name: 'Chờ thanh toán' }).click();
  await expect.element(row('#NV2')).toBeVisible();
  expect(await asked(orders)).toEqual([' 1', 'wait_for_pay 1', 'wait_for_pay 2']);
});

test('brands whose customers rate products show them', async () => {
  BaseScope.set({ rating_type: 'product' });
  onTestFinished(() => BaseScope.set(undefined));
  const opened = await open('order_history');
  await expect.element(row('#NV10482', 'Đã thanh toán')).toBeVisible();
  await row('#NV10391').getByRole('button', { name: 'Đánh giá' }).click();
  await arrive('rating_product');
  expect(opened).toEqual([{ order_id: 10391 }]);
});

test('a brand may show purchases as points instead', async () => {
  RewardScope.set({ order_history_type: 'normal' });
  onTestFinished(() => RewardScope.set(undefined));
  await open('order_history', { oder_only: true, title: 'Lịch sử mua hàng' });
  await expect.element(row('Đơn hàng NV10488')).toBeVisible();
  await expect.element(button(/^Loại điểm/)).not.toBeInTheDocument();
  expect(await asked(histories)).toEqual(['order created_at 1']);
});
