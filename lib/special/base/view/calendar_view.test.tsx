import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { BaseView } from '#core/base/view.ts';
import { showPage } from '../../../../testing/screen.tsx';
import { CalendarView } from './calendar_view.tsx';

const day = (date: string) => page.getByRole('button', { name: new RegExp(`, ${date}, 2027$`) });
const month = page.getByRole('combobox', { name: 'Tháng' });
const weeks = () => page.getByRole('row').elements().length - 1;

const open = async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 7, 12, 9) });
  await showPage(<p>Đặt lịch</p>);
  return CalendarView.show(new BaseView(), { currentDate: new Date(2027, 7, 12, 9), minDate: new Date(2027, 7, 3) });
};

afterEach(() => {
  vi.useRealTimers();
});

test('a day is chosen across months, by finger and by keys', async () => {
  const picked = open();
  await expect.element(day('12 tháng 8')).toHaveAttribute('aria-pressed', 'true');
  await expect.element(day('3 tháng 8')).toBeDisabled();
  await expect.element(day('4 tháng 8')).toBeEnabled();

  await day('2 tháng 9').click();
  await expect.element(month).toHaveDisplayValue('Tháng 9');
  await expect.element(day('2 tháng 9')).toHaveFocus();
  await userEvent.keyboard('{ArrowDown}{ArrowRight}{Enter}');
  await expect.element(day('10 tháng 9')).toHaveAttribute('aria-pressed', 'true');
  await expect.element(day('2 tháng 9')).toHaveAttribute('aria-pressed', 'false');

  await month.selectOptions('Tháng 2');
  expect([weeks(), page.getByRole('button', { pressed: true }).elements()]).toEqual([4, []]);
  await month.selectOptions('Tháng 12');
  expect(weeks()).toBe(5);
  await expect.element(page.getByRole('button', { name: /1 tháng 1, 2028$/ })).toBeDisabled();

  await page.getByRole('button', { name: 'Xác nhận' }).click();
  expect(await picked).toEqual(new Date(2027, 8, 10));
});

test('a customer who thinks better of it chooses nothing', async () => {
  const picked = open();
  await day('20 tháng 8').click();
  await page.getByRole('button', { name: 'Hủy' }).click();
  expect(await picked).toBeUndefined();
});
