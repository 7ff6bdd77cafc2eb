import type { ReactNode } from 'react';
import { afterAll, beforeAll, expect } from 'vitest';
import { commands, page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { router } from '#core/navigator.ts';
import { NavigatorView } from '#core/navigator_view.tsx';
import type { PageBuilder } from '#core/package.ts';
import type { RouteName } from '#core/routes.ts';
import { prepare } from '../lib/start.tsx';

/** Shows the pages of a test by route name, the first one to begin with, with all that a page finds in the app. */
export async function showPages(pages: Record<string, ReactNode | PageBuilder>) {
  await prepare();
  router.onGenerateRoute = (name, args) => {
    const shown = pages[name];
    return typeof shown === 'function' ? shown(args) : shown;
  };
  void router.restart(Object.keys(pages)[0] as RouteName);
  return render(<NavigatorView />);
}

export const showPage = (shown: ReactNode) => showPages({ page: shown });

/** Waits until the page has come in. */
export const arrive = (name: string) => expect.poll(() => router.topPage).toMatchObject({ name, phase: 'settled' });

/** Waits until nothing slides any more. */
export const settled = () =>
  expect.poll(() => router.shownNotifier.value.every(({ phase }) => phase === 'settled')).toBe(true);

export const button = (name: string | RegExp) => page.getByRole('button', { name });

export const dialog = page.getByRole('dialog');

export const answer = (name: string) => dialog.getByRole('button', { name, exact: true }).last().click();

/** The customer reads the dialog that says this, and each detail in it, and closes it. */
export async function read(message: string | RegExp, ...details: (string | RegExp)[]) {
  const shown = dialog.filter({ hasText: message });
  await expect.element(shown).toBeVisible();
  for (const detail of details) await expect.element(shown.getByText(detail, { exact: true })).toBeVisible();
  // Some of what is read can be copied.
  await shown
    .getByRole('button', { name: /^(?!Sao chép)/ })
    .first()
    .click();
  await settled();
}

/** Lets everything that is on its way happen. */
export const pause = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

/** For tests of what moves. All others ask for less motion, as they would only wait for its end. */
export function withMotion() {
  beforeAll(() => commands.wish({ reducedMotion: 'no-preference' }));
  afterAll(() => commands.wish({ reducedMotion: 'reduce' }));
}
