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
