import type { ReactNode } from 'react';
// Without a connection nobody could load it.
import offlineIcon from '../asset/image/state_offline.svg?inline';
import { asset } from '../asset.ts';
import { Connection } from '../device.ts';
import { host } from '../host.ts';
import { useNotifier } from './consumer.tsx';
import styles from './state_view.module.css';

interface StateViewProps {
  /** `failed` says by itself when there is no connection. */
  state: 'nothing' | 'failed' | 'search';
  /** Takes the place of the usual sentence. */
  text?: ReactNode;
  /** An icon of the app that fits the place better. */
  icon?: string;
  /** Only the words, where the place has enough to look at. */
  isPlain?: boolean;
  /** What the button does: loads again, unless `label` says something else. */
  onTap?: () => unknown;
  label?: string;
}

/** Stands where a screen has nothing to show: a picture, a sentence, and a button when something can be done about it. */
export function StateView({ state, text, icon, isPlain, onTap, label = host.text('try_again') }: StateViewProps) {
  const connected = useNotifier(Connection.notifier);
  const shown = state === 'failed' && !connected ? 'offline' : state;
  const sentences = {
    nothing: 'no_content',
    failed: 'has_error',
    search: 'pls_input_address_search',
    offline: 'netword_message',
  } as const;
  const picture = shown === 'offline' ? offlineIcon : asset(icon ?? `lib/core/asset/image/state_${shown}.svg`);
  const mask = `url("${picture}") center / contain no-repeat`;
  return (
    <div className={`${styles.state} ${isPlain ? styles.plain : ''}`} role={state === 'failed' ? 'alert' : undefined}>
      {!isPlain && (
        <span className={styles.picture} aria-hidden>
          <span style={{ mask, WebkitMask: mask }} />
        </span>
      )}
      <p>{text ?? host.text(sentences[shown])}</p>
      {onTap && (
        <button type="button" onClick={onTap}>
          {label}
        </button>
      )}
    </div>
  );
}
