import { useNotifier } from './consumer.tsx';
import styles from './loading_layer.module.css';
import type { BaseNotifier } from './notifier.ts';

/** The spinner over a screen; it takes every touch. */
export function LoadingLayer({ of }: { of: BaseNotifier<boolean> }) {
  return useNotifier(of) && <LoadingSpin />;
}

export function LoadingSpin() {
  return (
    <div className={styles.layer} role="progressbar" aria-busy>
      <CircleSpinner size={52} />
    </div>
  );
}

/** Dots that chase each other round a circle. */
export function CircleSpinner({ size }: { size: number }) {
  return (
    <div className={styles.circle} style={{ width: size, height: size }}>
      {Array.from({ length: 12 }, (_, dot) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the dots never move
        <i key={dot} style={{ rotate: `${dot * 30}deg`, animationDelay: `${dot * 100 - 1200}ms` }} />
      ))}
    </div>
  );
}

/** Three dots that bounce in turn. */
export function DotsSpinner() {
  return (
    <div className={styles.dots} role="progressbar" aria-busy>
      <i />
      <i />
      <i />
    </div>
  );
}
