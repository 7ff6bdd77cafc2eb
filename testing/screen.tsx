import type { ReactNode } from 'react';
import { expect } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { router } from '#core/navigator.ts';
import { NavigatorView } from '#core/navigator_view.tsx';
import { prepare } from '../lib/start.tsx';

/** Shows the pages of a test by route name, the first one to begin with, with all that a page finds in the app. */
export async function showPages(pages: Record<string, ReactNode | ((args: unknown) => ReactNode)>) {
  await prepare();
  router.onGenerateRoute = (name, args) => {
    const shown = pages[name];
    return typeof shown === 'function' ? shown(args) : shown;
  };
  void router.restart(Object.keys(pages)[0]!);
  return render(<NavigatorView />);
}

export const showPage = (shown: ReactNode) => showPages({ page: shown });

/** Waits until the page has come in. */
export const arrive = (name: string) => expect.poll(() => router.topPage).toMatchObject({ name, phase: 'settled' });

/** Waits until nothing slides any more. */
export const settled = () =>
  expect.poll(() => router.shownNotifier.value.every(({ phase }) => phase === 'settled')).toBe(true);

export const button = (name: string | RegExp) => page.getByRole('button', { name });

/** The customer reads the dialog with this text and closes it by its only button. */
export async function read(text: string | RegExp) {
  const dialog = page.getByRole('dialog').filter({ hasText: text });
  await expect.element(dialog).toBeVisible();
  await dialog.getByRole('button').click();
  await settled();
}

/** Lets everything that is on its way happen. */
export const pause = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));
