import { afterEach, expect, test, vi } from 'vitest';
import { appleSignIn } from './apple_sign_in.ts';
import { facebookSignIn } from './facebook_sign_in.ts';
import { googleSignIn } from './google_sign_in.ts';

afterEach(() => vi.restoreAllMocks());

/** Taps in the network's window as soon as it shows the text. */
function tapInWindow(text: string) {
  const open = window.open.bind(window);
  vi.spyOn(window, 'open').mockImplementation((...where) => {
    const opened = open(...where)!;
    const trying = setInterval(() => {
      const buttons = [...opened.document.querySelectorAll('button')];
      const button = buttons.find((one) => one.textContent?.includes(text));
      if (!button) return;
      clearInterval(trying);
      button.click();
    }, 20);
    return opened;
  });
}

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
