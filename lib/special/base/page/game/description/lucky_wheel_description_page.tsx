import { BasePage } from '#core/base/base_page.tsx';
import { BaseProvider } from '#core/base/provider.ts';
import { StateView } from '#core/base/state_view.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { HtmlView } from '../../../view/html_view.tsx';
import styles from './lucky_wheel_description_page.module.css';

/** How a game is played, or what there is to win. */
export function LuckyWheelDescriptionPage({ title, description }: { title: string; description: string }) {
  const provider = useProvider((view) => new BaseProvider(view));
  return (
    <BasePage provider={provider} appBar={{ text: title, backArrow: true }}>
      <div className={styles.text}>{description ? <HtmlView data={description} /> : <StateView state="nothing" />}</div>
    </BasePage>
  );
}
