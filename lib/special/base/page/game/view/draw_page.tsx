import type { ReactNode } from 'react';
import { asset } from '#core/asset.ts';
import { BasePage } from '#core/base/base_page.tsx';
import type { BaseProvider } from '#core/base/provider.ts';
import { BaseTrans } from '../../../package/base_trans.ts';
import { TintedIcon } from '../../../view/tinted_icon.tsx';
import styles from './draw_page.module.css';

interface DrawPageProps {
  provider: BaseProvider;
  title: string;
  /** Opens the rules. */
  onQuestion?: () => unknown;
  bottomNavigationBar?: ReactNode;
  children: ReactNode;
}

/** The night sky over the games that draw numbers. */
export function DrawPage({ title, onQuestion, ...page }: DrawPageProps) {
  const question = onQuestion && (
    <button type="button" className={styles.question} aria-label={BaseTrans.$rulePlay} onClick={onQuestion}>
      <TintedIcon asset="lib/special/base/asset/image/dial_question.svg" />
    </button>
  );
  const bar = { text: title, backArrow: true, actions: question, backgroundColor: 'none', color: '#fff', evelation: 0 };
  const sky = asset('lib/special/base/asset/image/dial_background.png');
  return <BasePage {...page} appBar={bar} background={<img className={styles.sky} src={sky} alt="" />} />;
}
