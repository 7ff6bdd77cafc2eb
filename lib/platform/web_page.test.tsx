import { afterEach, expect, test, vi } from 'vitest';
import { world } from '../../testing/setup.ts';
import { webPage } from './web_page.ts';

const box = document.body.appendChild(document.createElement('div'));
const page = (network = 'google') => `/stand_in/${world.name}/sign_in/${network}`;
const frame = () => box.querySelector('iframe')?.contentWindow;

/** A page that ends once it leads to Apple. */
function visit(url: string, { headers }: { headers?: Record<string, string> } = {}) {
  const leaving = new AbortController();
  const resultOf = ({ pathname }: URL) => (pathname.endsWith('apple') ? 'back' : undefined);
  const ended = webPage.open({
    url,
    title: 'Trang',
    box,
    signal: leaving.signal,
    resultOf,
    ...(headers && { headers }),
  });
  return { ended, leaving };
}

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test.each([
  ['plainly', undefined],
  ['with headers', { 'X-Client-Id': 'brand' }],
])('a page of the own origin shows in the app, asked for %s', async (_, headers) => {
  const { ended } = visit(page(), headers && { headers });
  await expect.poll(() => frame()?.document.body?.textContent).toContain('Chọn tài khoản Google');
  expect((await world.calls('GET sign_in/google')).at(-1)?.headers).toMatchObject(
    headers ? { 'x-client-id': 'brand' } : {},
  );
  frame()!.location.href = page('facebook');
  await expect.poll(() => frame()?.document.body?.textContent).toContain('Chọn tài khoản Facebook');
  frame()!.location.href = page('apple');
  expect(await ended).toEqual({ result: 'back' });
  expect(frame()).toBeUndefined();
});

test('leaving the screen ends the visit', async () => {
  const { ended, leaving } = visit(page('apple'));
  await expect.poll(() => frame()?.document.readyState).toBe('complete');
  leaving.abort();
  expect(await ended).toEqual({ end: 'left' });
  expect(frame()).toBeUndefined();
});

test('a page that doesn’t come is given up', async () => {
  await world.misbehave('GET sign_in/google', 'silence');
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const { ended } = visit(page());
  vi.advanceTimersByTime(20_000);
  expect(await ended).toEqual({ end: 'unavailable' });
});

test('pages of others open in a window, if the browser lets them', async () => {
  const opened = vi.spyOn(window, 'open').mockReturnValueOnce(null);
  expect(await visit('https://pay.example').ended).toEqual({ end: 'blocked' });
  expect(await visit('https://pay.example', { headers: {} }).ended).toEqual({ end: 'unavailable' });
  const view = { closed: false, close: () => {}, location: {} };
  opened.mockReturnValueOnce(view as Window);
  vi.spyOn(document, 'hasFocus').mockReturnValue(true);
  const { ended } = visit('https://pay.example');
  view.closed = true;
  expect(await ended).toEqual({ end: 'left' });
});
