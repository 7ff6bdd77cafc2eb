import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { CountDownTimerView } from './count_down_timer_view.tsx';

const timer = page.getByRole('timer');
const onExpired = vi.fn();

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'], now: new Date(2027, 0, 5, 18, 54, 50, 400) });
  onExpired.mockClear();
});

afterEach(() => {
  vi.useRealTimers();
});

test('the time runs down to zero and ends once, however often its owner draws it or takes it away', async () => {
  const view = await render(<CountDownTimerView expiredTime="20:00:00" onExpired={onExpired} />);
  expect(timer.element().textContent).toBe('01 : 05 : 09');
  await view.rerender(<CountDownTimerView expiredTime="18:54:52" onExpired={onExpired} />);
  vi.advanceTimersByTime(600);
  await expect.element(timer).toHaveTextContent('00 : 00 : 01');
  vi.advanceTimersByTime(1000);
  await expect.element(timer).toHaveTextContent('00 : 00 : 00');
  expect(onExpired).not.toHaveBeenCalled();
  vi.advanceTimersByTime(5000);
  expect(onExpired).toHaveBeenCalledOnce();
  await view.unmount();
  expect(onExpired).toHaveBeenCalledOnce();
});

test.each(['', 'soon', '08:00:00'])('"%s" is over at the next second', async (expiredTime) => {
  await render(<CountDownTimerView expiredTime={expiredTime} onExpired={onExpired} />);
  expect(timer.element().textContent).toBe('00 : 00 : 00');
  expect(onExpired).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1000);
  expect(onExpired).toHaveBeenCalledOnce();
});

test('a view that goes before the end tells its owner too', async () => {
  const view = await render(<CountDownTimerView expiredTime="20:00:00" onExpired={onExpired} />);
  await view.unmount();
  expect(onExpired).toHaveBeenCalledOnce();
});
