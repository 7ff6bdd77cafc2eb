import { expect, onTestFinished, test } from 'vitest';
import { page } from 'vitest/browser';
import { Moor } from '#core/moor.ts';
import { router } from '#core/navigator.ts';
import { loseSession, signIn, signInAndGoOn } from '../../../../testing/app.tsx';
import { arrive, button, pause, read, showPages } from '../../../../testing/screen.tsx';
import { world } from '../../../../testing/setup.ts';
import { BaseScope } from '../../base/package/base_scope.ts';
import { rewardPages } from '../reward_pages.ts';

const sending = 'POST api/v1/reviews';
const send = button('Gửi Đánh Giá');

async function open() {
  await signIn();
  await showPages({ dash_board: <p>Trang chủ</p>, ...rewardPages() });
  const closed = router.pushNamed('review_detail', { id: 30_391 });
  await arrive('review_detail');
  return { closed };
}

test('a brand asks thing by thing; a rating whose answer was lost counts, and once', async () => {
  const things = [
    { id: 7, name: 'Đồ uống' },
    { id: 9, name: 'Phục vụ' },
  ];
  await world.misbehave('GET api/v1/review-items', { body: { data: things } });
  await world.misbehave('GET api/v1/reviews/rated-value-title', 500);
  const { closed } = await open();
  const stars = (name: string) => page.getByRole('group', { name });
  await stars('Đồ uống').getByRole('radio', { name: '5/5 sao' }).click();
  await send.click();
  await read('Bạn vui lòng đánh giá tất cả các mục');
  await stars('Phục vụ').getByRole('radio', { name: '2/5 sao' }).click();
  await page.getByRole('textbox').fill(' Chờ hơi lâu ');
  await world.misbehave(sending, 'lost');
  await send.click();
  await read('Cảm ơn bạn đã đánh giá!');
  expect(await closed).toBe('ok');
  const data = [
    { review_item_id: 7, value: 5 },
    { review_item_id: 9, value: 2 },
  ];
  expect((await world.calls(sending)).map(({ body }) => body)).toEqual([
    { data, note: 'Chờ hơi lâu', customer_point_history_id: 30_391 },
  ]);
});

test('what the phone held before a rating doesn’t tell whether it has arrived', async () => {
  const entry = 'v1/reward-histories/30391';
  BaseScope.set({ enable_moor: true });
  onTestFinished(() => BaseScope.set(undefined));
  await open();
  Moor.save(`${entry}_{}_{}`, '{"data":{"id":30391}}');
  await page.getByRole('radio', { name: '3/5 sao' }).click();
  for (const call of [sending, `GET api/${entry}`]) await world.misbehave(call, 'lost');
  for (const _try of [1, 2]) {
    await send.click();
    await read('Có lỗi xảy ra');
  }
  expect(await world.count(sending)).toBe(1);
});

test('what the server refuses or never got stays on the page, to be sent again', async () => {
  const { closed } = await open();
  await page.getByRole('radio', { name: '3/5 sao' }).click();
  await page.getByRole('textbox').fill('Ổn');
  for (const answer of [{ status: 422, body: { message: 'Hệ thống đang bận' } }, 500] as const) {
    await world.misbehave(sending, answer, 1);
    await send.click();
    await read('Hệ thống đang bận');
  }
  await send.click();
  await read('Cảm ơn bạn đã đánh giá!');
  expect(await closed).toEqual({ value: 3, note: 'Ổn', criteria: [] });
});

test('who is signed out once the rating is sent doesn’t find it unsent', async () => {
  await open();
  await page.getByRole('radio', { name: '3/5 sao' }).click();
  await send.click();
  await expect.element(page.getByText('Cảm ơn bạn đã đánh giá!')).toBeVisible();
  await loseSession();
  await signInAndGoOn();
  await pause(300);
  expect(router.topPage?.name).toBe('dash_board');
});
