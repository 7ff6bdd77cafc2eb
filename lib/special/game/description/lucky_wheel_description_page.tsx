import { BasePage } from '#core/base/base_page.tsx';
import { StateView } from '#core/base/state_view.tsx';
import { HtmlView } from '../../base/view/html_view.tsx';
import styles from './lucky_wheel_description_page.module.css';

/** How a game is played, or what there is to win. */
export function LuckyWheelDescriptionPage({ title, description }: { title: string; description: string }) {
  return (
    <BasePage appBar={{ text: title, backArrow: true }}>
      <div className={styles.text}>{description ? <HtmlView data={description} /> : <StateView state="nothing" />}</div>
    </BasePage>
  );
}
