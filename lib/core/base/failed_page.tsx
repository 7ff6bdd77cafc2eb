import { use } from 'react';
import { isLostConnection } from '../error_capture.ts';
import { host } from '../host.ts';
import { BasePage } from './base_page.tsx';
import { PageAround } from './page_around.ts';
import { BaseProvider } from './provider.ts';
import { StateView } from './state_view.tsx';
import { useProvider } from './use_provider.ts';

interface FailedPageProps {
  error?: unknown;
  /** Loads the page anew; there is nothing to load for one that can't be drawn. */
  again?: () => unknown;
}

/** Stands where a page's code didn't come, or can't be drawn. */
export function FailedPage({ error, again }: FailedPageProps) {
  const provider = useProvider((view) => new BaseProvider(view));
  const isPart = use(PageAround) !== undefined;
  const offline = isLostConnection(error) && {
    text: host.text('netword_message'),
    icon: 'lib/core/asset/image/state_offline.svg',
  };
  const retry = () =>
    provider.loading(async () => {
      await fetchMissingStyles();
      await again?.();
    });
  return (
    <BasePage provider={provider} name={host.text('has_error')} appBar={isPart ? undefined : { backArrow: true }}>
      <StateView state="failed" {...offline} onTap={again && retry} />
    </BasePage>
  );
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
