import { BasePage } from '#core/base/base_page.tsx';
import { useNotifier } from '#core/base/consumer.tsx';
import { DotsSpinner } from '#core/base/loading_layer.tsx';
import { StateView } from '#core/base/state_view.tsx';
import { BaseTrans } from '../package/base_trans.ts';
import type { WebPageProvider } from './web_page_provider.ts';
import styles from './web_page_view.module.css';

/** A whole screen for a page of another company. */
export function WebPageView<P, T>({ provider, title }: { provider: WebPageProvider<P, T>; title: string }) {
  const state = useNotifier(provider.stateNotifier);
  return (
    <BasePage provider={provider} appBar={{ text: title, backArrow: true }}>
      <div ref={provider.boxKey} className={styles.box}>
        {state === 'loading' && <DotsSpinner />}
        {state === 'blocked' && (
          <StateView
            state="nothing"
            icon="lib/special/base/asset/image/open_page.svg"
            text={BaseTrans.$openPageMessage}
            label={BaseTrans.$openPage}
            onTap={provider.open}
          />
        )}
        {state === 'unavailable' && <StateView state="failed" text={BaseTrans.$pageUnavailable} />}
      </div>
    </BasePage>
  );
}
