import { type CSSProperties, useEffect, useState } from 'react';
import { useNotifier } from './consumer.tsx';
import styles from './loading_layer.module.css';
import type { BaseNotifier } from './notifier.ts';

/** One load often follows another: the spinner would blink between them if it went at once. */
const goingTime = 100;

/** The spinner over a screen; it takes every touch. A `clear` one doesn't dim what lies under it. */
export function LoadingLayer({ of, clear }: { of: BaseNotifier<boolean>; clear?: boolean }) {
  const busy = useNotifier(of);
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    if (busy) return setShown(true);
    const timer = setTimeout(() => setShown(false), goingTime);
    return () => clearTimeout(timer);
  }, [busy]);
  return (busy || isShown) && <LoadingSpin clear={clear} going={!busy} />;
}

export function LoadingSpin({ clear = false, going = false }: { clear?: boolean; going?: boolean }) {
  return (
    <div
      className={`${styles.layer} ${clear ? styles.clear : ''} ${going ? styles.going : ''}`}
      role="progressbar"
      aria-busy
    >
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
        <i key={dot} style={{ transform: `rotate(${dot * 30}deg)`, '--size': dot / 11 } as CSSProperties} />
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
