import { BasePage } from '#core/base/base_page.tsx';
import { useNotifier } from '#core/base/consumer.tsx';
import { RecordView } from '#core/base/record_view.tsx';
import { StateView } from '#core/base/state_view.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { HtmlView } from '../../base/view/html_view.tsx';
import styles from './help_page.module.css';
import { HelpProvider } from './help_provider.ts';

/** One of the pages that the brand writes itself, such as its help or its terms. */
export function HelpPage({ id }: { id: string }) {
  const provider = useProvider((view) => new HelpProvider(view), { id });
  const title = useNotifier(provider.recordNotifier)?.title ?? '';
  return (
    <BasePage provider={provider} appBar={{ text: title, backArrow: true }}>
      <RecordView provider={provider}>
        {({ bodyHtml }) =>
          bodyHtml ? (
            <div className={styles.text}>
              <HtmlView data={bodyHtml} />
            </div>
          ) : (
            <StateView state="nothing" />
          )
        }
      </RecordView>
    </BasePage>
  );
}
