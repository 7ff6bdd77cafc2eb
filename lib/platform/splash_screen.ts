import { Capacitor } from '@capacitor/core';
import { SplashScreen } from '@capacitor/splash-screen';

/** The picture that shows while the app starts, on a phone its own and in a browser the page's. It stays until told to go. */
export const splashScreen = {
  async hide(): Promise<void> {
    document.getElementById('splash')?.remove();
    if (Capacitor.isNativePlatform()) await SplashScreen.hide().catch(() => {});
  },
};
