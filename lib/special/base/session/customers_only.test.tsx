import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { router } from '#core/navigator.ts';
import { PackageManager } from '#core/package_manager.ts';
import { signIn } from '../../../../testing/app.tsx';
import { arrive, button, read, showPages } from '../../../../testing/screen.tsx';
import { world } from '../../../../testing/setup.ts';
import { productPages } from '../../product/product_pages.ts';
import { rewardPages } from '../../reward/reward_pages.ts';

const notForStaff = 'Tính năng này dành riêng cho khách hàng';

beforeEach(async () => {
  PackageManager.configVersion = 'Admin';
  await signIn('staff');
  await showPages({ dash_board: <h1>Trang chủ</h1>, ...productPages(), ...rewardPages() });
  await world.forget();
});

test('staff read that rewards, checkout, bills and cards are for customers, and nothing is sent', async () => {
  void router.pushNamed('reward_detail', { id: '401' });
  await button('Đổi Ưu Đãi').click();
  await read(notForStaff);
  await router.back();

  for (const name of ['product_order', 'accumulate_offline', 'accumulate_points', 'membership']) {
    void router.pushUnchecked(name, { location_id: '12', qr_code: 'abc' });
    await read(notForStaff);
    await arrive('dash_board');
  }
  expect(await world.calls('POST')).toEqual([]);
});

test.each(['reward_mine', 'order_history', 'product_coupon'] as const)(
  '%s isn’t called empty for staff',
  async (name) => {
    void router.pushUnchecked(name);
    await expect.element(page.getByText(notForStaff)).toBeVisible();
  },
);
