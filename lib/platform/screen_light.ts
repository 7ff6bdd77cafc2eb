import { Capacitor } from '@capacitor/core';
import { ScreenBrightness } from '@capacitor-community/screen-brightness';
import { lifecycle } from './lifecycle.ts';

export const screenLight = {
  /**
   * Makes the screen as bright as it gets, so that a till can read a code from it. The answer gives the customer's own
   * brightness back, and so does leaving the app: on iOS it is the whole phone's. Browsers can't change it.
   */
  brighten(): () => void {
    if (!Capacitor.isNativePlatform()) return () => {};
    let own: number | undefined;
    let last = Promise.resolve();
    const next = (step: () => Promise<void>) => {
      last = last.then(step).catch(() => {});
    };
    const light = async () => {
      own ??= (await ScreenBrightness.getBrightness()).brightness;
      await ScreenBrightness.setBrightness({ brightness: 1 });
    };
    const restore = async () => {
      if (own !== undefined) await ScreenBrightness.setBrightness({ brightness: own });
      own = undefined;
    };
    const stop = lifecycle.watch((state) => next(state === 'resumed' ? light : restore));
    next(light);
    return () => {
      stop();
      next(restore);
    };
  },
};
