import { use } from 'react';
import { host } from '../host.ts';
import { reloadApp } from '../reload_app.ts';
import { BasePage } from './base_page.tsx';
import { PageAround } from './page_around.ts';
import { BaseProvider } from './provider.ts';
import { StateView } from './state_view.tsx';
import { useProvider } from './use_provider.ts';

interface FailedPageProps {
  /** Loads the page anew; there is nothing to load for one that can't be drawn. */
  again?: () => unknown;
}

/** Stands where a page's code didn't come, or can't be drawn. */
export function FailedPage({ again }: FailedPageProps) {
  const provider = useProvider((view) => new BaseProvider(view));
  const isPart = use(PageAround) !== undefined;
  const retry = () =>
    provider.loading(async () => {
      if (await isOutdated()) return reloadApp();
      await fetchMissingStyles();
      await again?.();
    });
  return (
    <BasePage provider={provider} name={host.text('has_error')} appBar={isPart ? undefined : { backArrow: true }}>
      <StateView state="failed" onTap={again && retry} />
    </BasePage>
  );
}

/** After a new release the server may no longer have the code of the one that is open here. */
async function isOutdated() {
  const script = document.querySelector('script[type="module"]')?.getAttribute('src') ?? '';
  try {
    const answer = await fetch(location.href, { cache: 'no-store', signal: AbortSignal.timeout(5000) });
    const page = await answer.text();
    return page.includes('id="app"') && !page.includes(script);
  } catch {
    return false;
  }
}

/** The bundler asks for each style sheet once, also when a lost connection has kept it away. */
function fetchMissingStyles() {
  const missing = [...document.querySelectorAll<HTMLLinkElement>('link[rel="stylesheet"]')].filter(
    ({ sheet }) => !sheet,
  );
  const fetched = missing.map((old) => {
    const { promise, resolve } = Promise.withResolvers<unknown>();
    const link = old.cloneNode() as HTMLLinkElement;
    link.onload = link.onerror = resolve;
    old.replaceWith(link);
    return promise;
  });
  return Promise.all(fetched);
}
