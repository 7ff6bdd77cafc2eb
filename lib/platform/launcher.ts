import { AppLauncher } from '@capacitor/app-launcher';
import { Capacitor } from '@capacitor/core';

/** Links that would run a program inside the app or read the device. */
const unsafe = /^(javascript|data|vbscript|blob|file|content|intent|about|filesystem):/i;

const isWeb = (url: URL) => /^https?:$/.test(url.protocol);

/** A browser doesn't tell which apps are installed, so only what every system answers counts. */
const isKnownToBrowsers = (url: URL) => isWeb(url) || /^(tel|mailto|sms):$/.test(url.protocol);

function openInBrowser(url: URL) {
  if (!isKnownToBrowsers(url)) return false;
  if (!isWeb(url)) {
    location.assign(url);
    return true;
  }
  // "noopener" would hide whether the browser refused the window.
  const opened = window.open(url, '_blank');
  if (opened) opened.opener = null;
  return opened !== null;
}

async function attempt(action: () => Promise<boolean>) {
  try {
    return await action();
  } catch {
    return false;
  }
}

/**
 * Opens an address outside the app, and tells what came of it. Phones aren't asked before: they deny knowing most apps.
 */
export const launcher = {
  open(url: string): Promise<boolean> {
    return attempt(async () => {
      if (unsafe.test(url)) return false;
      if (Capacitor.isNativePlatform()) return (await AppLauncher.openUrl({ url })).completed;
      return openInBrowser(new URL(url, location.href));
    });
  },
};
