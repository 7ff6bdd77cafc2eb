import type { CSSProperties } from 'react';
import styles from './confetti.module.css';

const colors = ['#ffd34d', '#ffffff', '#ff8f7a', '#7fd6ff', '#8fe3a2'];
const between = (low: number, high: number) => low + Math.random() * (high - low);

const pieces = () =>
  Array.from({ length: 40 }, (_, index): CSSProperties => {
    const [away, up] = [between(-48, 48), between(12, 52)];
    return {
      background: colors[index % colors.length],
      '--burst': `translate(${away * 0.7}vw, ${-up}vh) rotate(${between(-200, 200)}deg)`,
      '--fall': `translate(${away}vw, ${between(60, 130)}vh) rotate(${between(-900, 900)}deg)`,
    } as CSSProperties;
  });

/** Papers that fly up from the middle and sail down, once. */
export function Confetti() {
  return (
    <div className={styles.confetti} aria-hidden="true">
      {pieces().map((style, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the papers never change
        <i key={index} style={style} />
      ))}
    </div>
  );
}
