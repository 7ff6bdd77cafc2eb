import { useLayoutEffect, useRef, useState } from 'react';
import { asset } from '#core/asset.ts';
import { Said } from '#core/base/said.tsx';
import { prefersReducedMotion } from '#platform/motion.ts';
import styles from './digit_roll.module.css';

export interface Digits {
  /** A shorter one begins again until it fills the cells. */
  text: string;
  /** When they began to roll towards the text; they stand still when there is none. */
  since?: number;
}

const cells = Array.from({ length: 10 }, (_, index) => index);

/** From one cell's stop to the next one's. */
const turn = 600;

/** Until the last cell stands still. With less motion they all stand at once. */
export const rollTime = () => (prefersReducedMotion() ? 0 : cells.length * turn);

/** Ten digits that stop one after the other, from left to right. */
export function DigitRoll({ digits: { text, since } }: { digits: Digits }) {
  return (
    <div className={styles.row}>
      <Said>{since === undefined && text}</Said>
      {cells.map((index) => (
        <span key={index} className={styles.cell} style={drum} aria-hidden>
          {since === undefined ? (
            <span className={styles.digit} style={{ animationDelay: `${index * 40}ms` }}>
              {charAt(text, index)}
            </span>
          ) : (
            <Strip key={since} end={charAt(text, index)} {...{ index, since }} />
          )}
        </span>
      ))}
    </div>
  );
}

const drum = { backgroundImage: `url("${asset('lib/special/base/asset/image/empty_number_cell.png')}")` };

const charAt = (text: string, index: number) => text[index % text.length];

const randomDigits = () => Array.from({ length: 10 }, () => Math.floor(Math.random() * 10));

interface StripProps {
  index: number;
  since: number;
  /** Where it stops. */
  end: string | undefined;
}

/** Only the strip moves, and the browser moves it by itself: nothing is drawn anew while the digits roll. */
function Strip({ index, since, end }: StripProps) {
  const strip = useRef<HTMLSpanElement>(null);
  const [digits] = useState(randomDigits);
  const shown = [...digits, digits[0], end, digits[1]];
  const at = (place: number) => ({ transform: `translateY(${(-100 * place) / shown.length}%)` });

  useLayoutEffect(() => {
    const element = strip.current!;
    const turns = index + 1;
    const round = (count: number): Keyframe[] => [
      { ...at(0), offset: count / turns },
      { ...at(10), offset: (count + 1) / turns },
    ];
    const stop: Keyframe[] = [
      { ...at(0), offset: index / turns, easing: 'cubic-bezier(0.3, 0.4, 0.5, 1)' },
      { ...at(11.25), offset: (index + 0.8) / turns, easing: 'ease-in-out' },
      at(11),
    ];
    // One motion from start to end: two of them on one strip would run in the page's script.
    const rounds = Array.from({ length: index }, (_, count) => round(count)).flat();
    const motion = element.animate([...rounds, ...stop], turns * turn);
    motion.currentTime = Date.now() - since;
  });

  return (
    <span ref={strip} className={styles.strip} style={at(11)}>
      {shown.map((digit, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the digits stay in their places
        <span key={place}>{digit}</span>
      ))}
    </span>
  );
}
