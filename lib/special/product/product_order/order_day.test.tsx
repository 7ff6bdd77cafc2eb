import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { router } from '#core/navigator.ts';
import { loseSession, openAppAs, openDashboard } from '../../../../testing/app.tsx';
import { answer, arrive, button, read } from '../../../../testing/screen.tsx';
import { world } from '../../../../testing/setup.ts';
import { RewardPKG } from '../../reward/reward_package.ts';
import { ProductCart } from '../model/product_cart.ts';
import { ProductCarts } from '../product_carts.ts';
import { ProductPKG } from '../product_package.ts';

const openOrders = (count: number) => page.getByText(`Bạn có ${count} đơn hàng chưa hoàn tất`);

beforeEach(async () => {
  ProductCarts.removeAll();
  await world.misbehave('GET integration/loyalty-app/distributed/home-popups', { body: {} });
  await openDashboard();
});

async function openCheckout(id = 201) {
  const { body: product } = await ProductPKG.of().getProduct(id);
  ProductCarts.add(new ProductCart(product!.data!));
  void router.pushNamed('product_order');
  await arrive('product_order');
}

test('the home page knows of an order that was placed, and of one that has arrived', async () => {
  await expect.element(openOrders(3)).toBeVisible();
  await openCheckout();
  await button('Đặt Hàng').click();
  await button('Có').click();
  await read('Cảm ơn bạn đã đặt hàng!');
  await arrive('dash_board');
  await expect.element(openOrders(4)).toBeVisible();

  void router.pushNamed('review', { order_id: 10488 });
  await expect.element(page.getByText('#NV10488')).toBeVisible();
  const { body: entries } = await RewardPKG.of().getListUsedPointHistory({ orderId: 10488 });
  const entry = entries!.data[0]!.toJson();
  const order = { ...(entry.order as object), status: 'Đã hoàn thành' };
  await world.misbehave('GET api/v1/reward-histories', { body: { data: [{ ...entry, order }] } });
  await world.misbehave('GET api/v1/orders', { body: { data: [] } });
  (button('Tải lại').last().element() as HTMLElement).click();
  await expect.element(page.getByText('Đã hoàn thành')).toBeVisible();
  await router.back();
  await expect.element(openOrders(4)).not.toBeInTheDocument();
});

test('a reward that pays for an order is used at once, and comes back when the order is cancelled', async () => {
  const usedRewards = (count: number) => expect.element(page.getByRole('tab', { name: `Đã Dùng (${count})` }));
  void router.pushNamed('reward_mine');
  await usedRewards(4).toBeVisible();
  const { body: mine } = await RewardPKG.of().getRewards({ pageIndex: 1, owner: true });
  const delivery = mine!.data.find(({ title }) => title.startsWith('Miễn phí giao hàng'))!;
  const { body: issued } = await RewardPKG.of().issueReward(delivery.campaignId, {});
  ProductCarts.saveVoucher(issued!.data!.name, delivery.title);
  await openCheckout(211);
  await button('Đặt Hàng').click();
  await button('Có').click();
  await read('Cảm ơn bạn đã đặt hàng!');
  await arrive('dash_board');
  void router.pushNamed('reward_mine');
  await usedRewards(5).toBeVisible();

  void router.pushNamed('review', { order_id: 10489 });
  await button('Hủy Đơn Hàng').click();
  await answer('Có');
  await read('Đã hủy đơn hàng của bạn');
  void router.pushNamed('reward_mine');
  await usedRewards(4).toBeVisible();
});

test('who is signed out while ordering comes back to the order as it was', async () => {
  await openCheckout();
  const note = page.getByLabelText(/^Nhập lời nhắn/);
  await note.fill('Ít đá');
  await page.getByText('THAY ĐỔI', { exact: true }).first().click();
  await page.getByPlaceholder('Nhập địa chỉ cụ thể').fill('99 Nguyễn Du');
  await button('Chọn').last().click();
  await arrive('product_order');
  await button(/VNPay/).click();
  await world.misbehave('POST api/v2/orders', 401, 1);
  await button('Đặt Hàng').click();
  await button('Có').click();
  await read('Hệ thống đang bận');
  await arrive('login');
  await openAppAs();
  await expect.element(note).toHaveValue('Ít đá');
  await expect.element(button(/^Cà phê sữa đá/).first()).toBeVisible();
  await expect.element(page.getByText(/^99 Nguyễn Du, Phường/)).toBeVisible();
  await expect.element(button(/VNPay/)).toHaveAttribute('aria-pressed', 'true');
});

test('who is signed out while paying comes back to the order that was placed', async () => {
  await openCheckout();
  await button(/VNPay/).click();
  await button('Đặt Hàng').click();
  await button('Có').click();
  await arrive('vn_pay');
  await loseSession();
  await arrive('login');
  await openAppAs();
  await arrive('review');
  await expect.element(page.getByText('#NV10489')).toBeVisible();
});

test('an order that arrived while the phone lay in a pocket has brought its points', async () => {
  await expect.element(openOrders(3)).toBeVisible();
  await world.misbehave('GET api/v1/orders', { body: { data: [] } });
  await world.misbehave('GET api/v1/reward-points', { body: { data: 905, points: 1285, level_id: 2 } });
  document.dispatchEvent(new Event('visibilitychange'));
  await expect.element(button(/Bạc\s*905\s*điểm/)).toBeVisible();
  await expect.element(openOrders(3)).not.toBeInTheDocument();
});
