import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { router } from '#core/navigator.ts';
import { PackageManager } from '#core/package_manager.ts';
import { signIn } from '../../../../../testing/app.tsx';
import { showPages } from '../../../../../testing/screen.tsx';
import { world } from '../../../../../testing/setup.ts';

const bill = (path: string) => `${location.origin}/stand_in/${world.name}/bills/${path}`;
const frame = () => document.querySelector('iframe')?.contentDocument;

/** Opens the page over another one, and gives what it closes with. */
async function open(name: 'accumulate_customer' | 'accumulate_staff', args: { url: string; locationId?: string }) {
  await signIn();
  await showPages({ below: <p>Trang dưới</p> });
  router.onGenerateRoute = (route, given) => PackageManager.getByRouteSettings(route, given);
  return router.pushNamed(name, args);
}

test('a bill’s page knows the customer and closes with what came of it, once', async () => {
  const opened = open('accumulate_customer', { url: bill('HD1/320000') });
  await expect.poll(() => frame()?.querySelector('button')).toBeTruthy();
  frame()!.querySelector('button')!.click();
  expect(await opened).toBe('success');
  const [call] = await world.calls('GET bills/HD1');
  expect(call?.headers).toMatchObject({ 'x-client-user-id': '1002', 'x-client-id': location.host });
  expect(call?.headers).not.toHaveProperty('x-client-location-id');
});

test('staff tell their store', async () => {
  void open('accumulate_staff', { url: bill('HD2/50000'), locationId: '12' });
  await expect.poll(async () => (await world.calls('GET bills/HD2'))[0]?.headers['x-client-location-id']).toBe('12');
});

test('a stranger’s page never opens, nor learns who the customer is', async () => {
  void open('accumulate_customer', { url: 'https://points.evil.example/success' });
  await expect.element(page.getByText('Trang này chưa mở được trên thiết bị của bạn')).toBeVisible();
  expect(frame()).toBeUndefined();
});
