import type { ReactNode } from 'react';
import { render } from 'vitest-browser-react';
import { router } from '#core/navigator.ts';
import { NavigatorView } from '#core/navigator_view.tsx';
import { prepare } from '../lib/start.tsx';

/** Shows the pages of a test by route name, the first one to begin with, with all that a page finds in the app. */
export async function showPages(pages: Record<string, ReactNode | ((args: unknown) => ReactNode)>) {
  await prepare();
  router.onGenerateRoute = (name, args) => {
    const page = pages[name];
    return typeof page === 'function' ? page(args) : page;
  };
  void router.restart(Object.keys(pages)[0]!);
  return render(<NavigatorView />);
}

export const showPage = (page: ReactNode) => showPages({ page });

/** Lets everything that is on its way happen. */
export const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));
