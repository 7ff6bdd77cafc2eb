import { BasePage } from '#core/base/base_page.tsx';
import { useNotifier } from '#core/base/consumer.tsx';
import { StateView } from '#core/base/state_view.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { HtmlView } from '../../view/html_view.tsx';
import styles from './help_page.module.css';
import { HelpProvider } from './help_provider.ts';

/** One of the pages that the brand writes itself, such as its help or its terms. */
export function HelpPage({ id }: { id: string }) {
  const provider = useProvider((view) => new HelpProvider(view), { id });
  const help = useNotifier(provider.helpNotifier);
  const missing = useNotifier(provider.missingNotifier);
  return (
    <BasePage provider={provider} appBar={{ text: help?.title ?? '', backArrow: true }}>
      {missing && <StateView state={missing} onTap={missing === 'failed' ? provider.load : undefined} />}
      {help?.bodyHtml && (
        <div className={styles.text}>
          <HtmlView data={help.bodyHtml} />
        </div>
      )}
    </BasePage>
  );
}
