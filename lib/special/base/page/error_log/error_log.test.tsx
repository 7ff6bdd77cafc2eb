import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { BaseView } from '#core/base/view.ts';
import { router } from '#core/navigator.ts';
import { preferences } from '#platform/preferences.ts';
import { signIn } from '../../../../../testing/app.tsx';
import { arrive, button, showPages } from '../../../../../testing/screen.tsx';
import { world } from '../../../../../testing/setup.ts';
import { brandsOf } from '../../../brand/brand_context.ts';
import { basePages } from '../../package/base_pages.ts';

const card = (text: string | RegExp) => page.getByRole('listitem').filter({ hasText: text });
const remove = (text: string | RegExp) => card(text).getByRole('button', { name: 'Xóa' }).click();

test('failed calls are listed, read in full and deleted one by one, also those that older versions have written', async () => {
  await signIn();
  const old = '{"path":"/api/v1/old","message":"Quá 5 phút - thử lại"}';
  await preferences.set('ERRORS', ['{"message":"broken', old].join(' - '));
  await world.misbehave('GET api/v1/reward-brands', 500, 1);
  await brandsOf(new BaseView()).getRewardBrand({ title: 'trà - bánh' });
  await showPages({ home: <p>Trang chủ</p>, ...basePages() });
  void router.pushNamed('error_list');
  await arrive('error_list');
  await expect.element(card('- message: Quá 5 phút - thử lại')).toBeVisible();

  await button(/reward-brands/).click();
  await arrive('error');
  await expect.element(page.getByRole('term').filter({ hasText: 'STATUS MESSAGE' })).toBeVisible();
  await expect.element(page.getByText('title: trà - bánh')).toBeVisible();
  await router.back();

  await remove('Quá 5 phút');
  await expect.element(card('Quá 5 phút')).not.toBeInTheDocument();
  expect(page.getByRole('listitem').elements()).toHaveLength(2);
  await remove(/reward-brands/);
  await remove('broken');
  await expect.element(page.getByText('Chưa có nội dung')).toBeVisible();
  expect(preferences.getString('ERRORS')).toBeUndefined();
});
