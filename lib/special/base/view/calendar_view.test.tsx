import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { BaseView } from '#core/base/view.ts';
import { showPage } from '../../../../testing/screen.tsx';
import { CalendarView } from './calendar_view.tsx';

const day = (date: string) => page.getByRole('button', { name: new RegExp(`, ${date}, 2027$`) });
const month = page.getByRole('combobox', { name: 'Tháng' });
const weeks = () => page.getByRole('row').elements().length - 1;

const open = async (currentDate = new Date(2027, 7, 12, 9), minDate = new Date(2027, 7, 3)) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 7, 12, 9) });
  await showPage(<p>Đặt lịch</p>);
  return CalendarView.show(new BaseView(), { currentDate, minDate });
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

  await month.selectOptions('Tháng 12');
  expect([weeks(), page.getByRole('button', { pressed: true }).elements()]).toEqual([5, []]);
  await expect.element(page.getByRole('button', { name: /1 tháng 1, 2028$/ })).toBeDisabled();

  await page.getByRole('button', { name: 'Xác nhận' }).click();
  expect(await picked).toEqual(new Date(2027, 8, 10));
});

test('at the year’s end a day in January stays chosen, and months that are over can’t be', async () => {
  const picked = open(new Date(2028, 0, 5), new Date(2027, 11, 30));
  await expect.element(month).toHaveDisplayValue('Tháng 12');
  await expect.element(page.getByRole('option', { name: 'Tháng 1', exact: true })).toBeDisabled();
  await page.getByRole('button', { name: 'Xác nhận' }).click();
  expect(await picked).toEqual(new Date(2028, 0, 5));
});

test('a customer who thinks better of it chooses nothing', async () => {
  const picked = open(new Date(2027, 1, 12), new Date(2027, 1, 3));
  await expect.element(day('28 tháng 2')).toBeVisible();
  expect(weeks()).toBe(4);
  await day('20 tháng 2').click();
  await page.getByRole('button', { name: 'Hủy' }).click();
  expect(await picked).toBeUndefined();
});
