import { Capacitor } from '@capacitor/core';
import { Haptics } from '@capacitor/haptics';

export const vibration = {
  /** Some browsers and tablets have nothing to shake: then nothing happens. */
  async vibrate(milliseconds = 400): Promise<void> {
    if (Capacitor.isNativePlatform()) await Haptics.vibrate({ duration: milliseconds }).catch(() => {});
    else navigator.vibrate?.(milliseconds);
  },
};
