import { type ReactNode, use, useLayoutEffect, useRef } from 'react';
import { asset } from '../asset.ts';
import { host } from '../host.ts';
import { router } from '../navigator.ts';
import { useRoute } from '../navigator_view.tsx';
import { upperCaseFullFirst } from '../text_case.ts';
import styles from './app_bar.module.css';
import { InMain } from './in_main.ts';

export interface AppBarData {
  text?: string;
  /** Takes the place of `text`. */
  title?: ReactNode;
  backArrow?: boolean;
  /** Stands where the arrow would be. */
  leading?: ReactNode;
  onBack?: () => unknown;
  actions?: ReactNode;
  backgroundColor?: string;
  /** Colour of the text and the arrow. */
  color?: string;
  evelation?: number;
}

export function AppBar({ text, title, backArrow, leading, onBack, actions, ...look }: AppBarData) {
  const heading = useRef<HTMLDivElement>(null);
  const route = useRoute();
  const isTab = use(InMain);
  const elevation = look.evelation ?? host.flags.elevationAppbar;
  const shadow = elevation > 0 ? `0 1px ${7.5 * elevation}px rgb(0 0 0 / 12%)` : undefined;

  // A tab's page doesn't speak for the whole screen.
  useLayoutEffect(() => {
    if (route && !isTab) route.titleNotifier.value = heading.current?.textContent ?? '';
  });

  return (
    <header className={styles.bar} style={{ background: look.backgroundColor, color: look.color, boxShadow: shadow }}>
      <div className={styles.leading}>{backArrow ? <BackArrow onBack={onBack} /> : leading}</div>
      <div ref={heading} className={styles.title}>
        {title ?? (text && <h1>{upperCaseFullFirst(text)}</h1>)}
      </div>
      <div className={styles.actions}>{actions}</div>
    </header>
  );
}

function BackArrow({ onBack }: Pick<AppBarData, 'onBack'>) {
  const route = useRoute();
  const back = () => (onBack ? onBack() : route?.isTop && router.back());
  return (
    <button type="button" className={styles.back} aria-label={host.text('back')} onClick={back}>
      <svg viewBox="0 0 24 24" width="24" height="24" aria-hidden="true">
        <path d="M20 11H7.8l5.6-5.6L12 4l-8 8 8 8 1.4-1.4L7.8 13H20z" fill="currentColor" />
      </svg>
    </button>
  );
}

/** Takes the place of a page's own bar while there is no connection. */
export function OfflineBar() {
  return (
    <AppBar
      backgroundColor="#d32f2f"
      leading={
        <img
          className={styles.offline}
          src={asset('lib/core/asset/image/ic_netword.png')}
          alt=""
          width="10"
          height="10"
        />
      }
      title={
        <p className={styles.message} role="status">
          {host.text('netword_message')}
        </p>
      }
    />
  );
}
