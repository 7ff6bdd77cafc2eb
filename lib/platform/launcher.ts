import { AppLauncher } from '@capacitor/app-launcher';
import { Capacitor } from '@capacitor/core';

const isWeb = (url: string) => /^https?:/i.test(url);

/** A browser doesn't tell which apps are installed, so only what every system answers counts. */
const isKnownToBrowsers = (url: string) => isWeb(url) || /^(tel|mailto|sms):/i.test(url);

/** Opens an address outside the app. Whoever calls has checked that it is a safe one. */
export const launcher = {
  async canOpen(url: string): Promise<boolean> {
    if (!Capacitor.isNativePlatform()) return isKnownToBrowsers(url);
    try {
      return (await AppLauncher.canOpenUrl({ url })).value;
    } catch {
      return false;
    }
  },

  async open(url: string): Promise<boolean> {
    try {
      if (Capacitor.isNativePlatform()) return (await AppLauncher.openUrl({ url })).completed;
      if (!isKnownToBrowsers(url)) return false;
      if (!isWeb(url)) {
        location.assign(url);
        return true;
      }
      // "noopener" would hide whether the browser refused the window.
      const opened = window.open(url, '_blank');
      if (opened) opened.opener = null;
      return opened !== null;
    } catch {
      return false;
    }
  },
};
