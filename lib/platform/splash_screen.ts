import { Capacitor } from '@capacitor/core';
import { SplashScreen } from '@capacitor/splash-screen';

/** The picture that a phone shows while the app starts. It stays until it is told to go. */
export const splashScreen = {
  async hide(): Promise<void> {
    if (Capacitor.isNativePlatform()) await SplashScreen.hide().catch(() => {});
  },
};
