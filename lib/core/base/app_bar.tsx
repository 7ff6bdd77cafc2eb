import { type ReactNode, type Ref, use, useLayoutEffect, useRef } from 'react';
// Without a connection nobody could load it.
import networkIcon from '../asset/image/ic_netword.png?inline';
import { host } from '../host.ts';
import { router } from '../navigator.ts';
import { useRoute } from '../navigator_view.tsx';
import { upperCaseFullFirst } from '../text_case.ts';
import styles from './app_bar.module.css';
import { PageAround } from './page_around.ts';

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

export function AppBar({ text, title, backArrow, leading, onBack, ...bar }: AppBarData) {
  const heading = useRef<HTMLDivElement>(null);
  const route = useRoute();
  const isNamed = use(PageAround) === 'named';

  useLayoutEffect(() => {
    const words = heading.current?.textContent;
    if (route && !isNamed && words) route.titleNotifier.value = words;
  });

  return (
    <Bar {...bar} heading={heading} leading={backArrow ? <BackArrow onBack={onBack} /> : leading}>
      {title ?? (text && <h1>{upperCaseFullFirst(text)}</h1>)}
    </Bar>
  );
}

interface BarProps extends Pick<AppBarData, 'leading' | 'actions' | 'backgroundColor' | 'color' | 'evelation'> {
  heading?: Ref<HTMLDivElement>;
  className?: string;
  children: ReactNode;
}

function Bar({ heading, className = '', leading, actions, children, ...look }: BarProps) {
  const elevation = look.evelation ?? host.flags.elevationAppbar;
  const shadow = elevation > 0 ? `0 1px ${7.5 * elevation}px rgb(0 0 0 / 12%)` : undefined;
  return (
    <header
      className={`${styles.bar} ${className}`}
      style={{ background: look.backgroundColor, color: look.color, boxShadow: shadow }}
    >
      <div className={styles.leading}>{leading}</div>
      <div ref={heading} className={styles.title}>
        {children}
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

/** Takes the place of a page's own bar while there is no connection. The way back stays. */
export function OfflineBar({ backArrow, onBack }: AppBarData) {
  const sign = <img className={styles.offline} src={networkIcon} alt="" width="10" height="10" />;
  return (
    <Bar
      className={styles.wide}
      backgroundColor="#d32f2f"
      color="#fff"
      leading={
        <>
          {backArrow && <BackArrow onBack={onBack} />}
          {sign}
        </>
      }
    >
      <p className={styles.message} role="status">
        {host.text('netword_message')}
      </p>
    </Bar>
  );
}
