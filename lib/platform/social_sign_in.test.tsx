import { afterEach, expect, test, vi } from 'vitest';
import { tapInWindow } from '../../testing/network_window.ts';
import { appleSignIn } from './apple_sign_in.ts';
import { facebookSignIn } from './facebook_sign_in.ts';
import { googleSignIn } from './google_sign_in.ts';

afterEach(() => vi.restoreAllMocks());

test('each network tells who was chosen', async () => {
  tapInWindow('Nguyễn Minh Anh');
  const google = await googleSignIn.signIn();
  expect(google.account).toMatchObject({ name: 'Minh Anh Nguyễn', email: 'minhanh.nguyen@gmail.com' });
  vi.restoreAllMocks();

  tapInWindow('Hoàng Gia Hân');
  const apple = await appleSignIn.signIn();
  expect(apple.account).toMatchObject({ givenName: 'Gia Hân', familyName: 'Hoàng' });
  vi.restoreAllMocks();

  tapInWindow('Đặng Bích Ngọc');
  expect((await facebookSignIn.signIn()).account?.accessToken).toBeTruthy();
  expect(facebookSignIn.isSignedIn()).toBe(true);
});

test('closing the window cancels, a second try meanwhile is refused, strangers are not heard', async () => {
  tapInWindow('Hủy');
  const first = googleSignIn.signIn();
  window.postMessage({ idToken: 'a.e30.b', name: 'Stranger' }, '*');
  expect(await facebookSignIn.signIn()).toEqual({ failure: 'in_progress' });
  expect(await first).toEqual({ failure: 'cancelled' });
});
