import { Capacitor } from '@capacitor/core';
import { ScreenBrightness } from '@capacitor-community/screen-brightness';
import { lifecycle } from './lifecycle.ts';

/** Everything on the screen that a till has to read. */
const codes = new Set<object>();
/** The customer's own brightness, while the screen has another one. */
let own: number | undefined;
let last = Promise.resolve();

async function adapt() {
  if (codes.size > 0) {
    own ??= (await ScreenBrightness.getBrightness()).brightness;
    await ScreenBrightness.setBrightness({ brightness: 1 });
  } else if (own !== undefined) {
    await ScreenBrightness.setBrightness({ brightness: own });
    own = undefined;
  }
}

export const screenLight = {
  /**
   * Makes the screen as bright as it gets, so that a till can read a code from it. The answer gives the customer's own
   * brightness back, and so does leaving the app: on iOS it is the whole phone's. Browsers can't change it.
   */
  brighten(): () => void {
    if (!Capacitor.isNativePlatform()) return () => {};
    const code = {};
    const show = (isShown: boolean) => {
      if (isShown) codes.add(code);
      else codes.delete(code);
      last = last.then(adapt).catch(() => {});
    };
    const stop = lifecycle.watch((state) => show(state === 'resumed'));
    show(true);
    return () => {
      stop();
      show(false);
    };
  },
};
