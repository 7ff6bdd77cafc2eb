import { BasePage } from '#core/base/base_page.tsx';
import { useNotifier } from '#core/base/consumer.tsx';
import { PullToRefresh } from '#core/base/pull_to_refresh.tsx';
import { StateView } from '#core/base/state_view.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { BaseButton } from '../../package/base_button.ts';
import { BaseText } from '../../package/base_text.ts';
import { BaseTrans } from '../../package/base_trans.ts';
import { HtmlView } from '../../view/html_view.tsx';
import { SquareButton } from '../../view/square_button.tsx';
import { TintedIcon } from '../../view/tinted_icon.tsx';
import styles from './live_stream_page.module.css';
import { LiveStreamProvider } from './live_stream_provider.ts';

/** A film that the brand shows, such as one that is being taken right now. */
export function LiveStreamPage({ id }: { id: string }) {
  const provider = useProvider((view) => new LiveStreamProvider(view), { id });
  const missing = useNotifier(provider.missingNotifier);
  return (
    <BasePage provider={provider} appBar={{ text: 'Live Stream', backArrow: true }}>
      <PullToRefresh onRefresh={provider.load}>
        {missing === 'failed' && <StateView state="failed" onTap={provider.load} />}
        {missing === 'nothing' && <StateView state="nothing" text={BaseTrans.$noVideo} />}
        <Film provider={provider} />
      </PullToRefresh>
    </BasePage>
  );
}

function Film({ provider }: { provider: LiveStreamProvider }) {
  const page = useNotifier(provider.pageNotifier);
  if (!page) return null;
  if (!page.bodyHtml) return <StateView state="nothing" text={BaseTrans.$badVideo} />;
  return (
    <div className={styles.column}>
      <div className={provider.address ? styles.film : styles.words}>
        <HtmlView data={page.bodyHtml} />
      </div>
      {page.title && <h2 className={`${BaseText.largeLowerMedium} ${styles.title}`}>{page.title}</h2>}
      {provider.address && (
        <div className={styles.outside}>
          <SquareButton
            text={BaseTrans.$watchOnYoutube}
            theme={BaseButton.youtubeButton()}
            icon={<TintedIcon asset="lib/special/base/asset/image/video.svg" size={24} color="#fff" />}
            onTap={provider.watchOutside}
            safeArea
          />
        </div>
      )}
    </div>
  );
}
