import { expect, test, vi } from 'vitest';
import { launchURL } from './utils.ts';

/** A phone as newer Androids are: it opens what it has an app for, and denies knowing any. */
const phone = vi.hoisted(() => ({ opened: [] as string[], hasNoStore: false }));

vi.mock('@capacitor/core', async (original) => {
  const core = await original<typeof import('@capacitor/core')>();
  return { ...core, Capacitor: { ...core.Capacitor, isNativePlatform: () => true } };
});
vi.mock('@capacitor/app-launcher', () => ({
  AppLauncher: {
    canOpenUrl: async () => ({ value: false }),
    openUrl: async ({ url }: { url: string }) => {
      const completed = !url.startsWith('missing:') && !(phone.hasNoStore && url.startsWith('market:'));
      if (completed) phone.opened.push(url);
      return { completed };
    },
  },
}));

test('a phone opens numbers, the store and messengers, and tells what it has no app for', async () => {
  vi.stubGlobal('location', new URL('https://localhost/'));
  const links = ['tel:19000101', 'mailto:a@norvik.example', 'market://details?id=norvik', 'zalo://qr'];
  for (const link of links) await launchURL(link);
  expect(phone.opened).toEqual(links);
  await expect(launchURL('missing:app')).rejects.toThrow('Could not launch missing:app');
});

test('an update is found also where there is no store app', async () => {
  phone.hasNoStore = true;
  await launchURL('market://details?id=norvik');
  expect(phone.opened.at(-1)).toBe('https://play.google.com/store/apps/details?id=norvik');
});
