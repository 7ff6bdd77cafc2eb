import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { look, takenUpright, twoColours } from '../../../../testing/photo.ts';
import { button, showPage } from '../../../../testing/screen.tsx';
import { cropImage } from './take_picture_mix.ts';

test('the part that the customer moves into the frame comes out upright', async () => {
  await showPage(<p>Hóa đơn</p>);
  const part = cropImage(await takenUpright(await twoColours(400, 200)));
  await button('1:1').click();
  const frame = page.getByTestId('container');
  await userEvent.dragAndDrop(frame, frame, { sourcePosition: { x: 150, y: 500 }, targetPosition: { x: 150, y: 20 } });
  await button('Lưu').click();
  expect(await look((await part)!)).toEqual({ size: '200x200', colours: 'blue to blue' });
});

test('the frame takes any shape and comes nearer without two fingers', async () => {
  await showPage(<p>Hóa đơn</p>);
  const part = cropImage(await twoColours(400, 200));
  await expect.element(button('Kéo để đổi khung')).toBeVisible();
  (button('Kéo để đổi khung').element() as HTMLElement).focus();
  await userEvent.keyboard('{ArrowLeft>30/}');
  await page.getByRole('slider', { name: 'Phóng to' }).fill('2');
  await button('Lưu').click();
  expect(await look((await part)!)).toMatchObject({ size: '30x100' });
});

test('leaving the frame, or a file that is no picture, gives nothing', async () => {
  await showPage(<p>Hóa đơn</p>);
  const left = cropImage(await twoColours(400, 200));
  await button('Quay lại').click();
  expect(await left).toBeUndefined();
  const nothing = cropImage(new File(['text'], 'photo.jpg'));
  await expect.element(page.getByText('Không mở được ảnh này. Bạn chọn ảnh khác nhé!')).toBeVisible();
  await button('OK').click();
  expect(await nothing).toBeUndefined();
});
