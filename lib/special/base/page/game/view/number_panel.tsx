import { asset } from '#core/asset.ts';
import { useNotifier } from '#core/base/consumer.tsx';
import type { BaseNotifier } from '#core/base/notifier.ts';
import { DigitRoll, type Digits } from './digit_roll.tsx';
import styles from './number_panel.module.css';

const image = (name: string) => asset(`lib/special/base/asset/image/${name}`);

/** The machine with its ten digits. */
export function NumberPanel({ numbers }: { numbers: BaseNotifier<Digits> }) {
  const digits = useNotifier(numbers);
  return (
    <div className={styles.panel}>
      <img src={image('table_dial.png')} alt="" />
      <div className={styles.digits}>
        <DigitRoll digits={digits} />
      </div>
    </div>
  );
}

/** The whole machine: its name, the dial and the digits. */
export function DialArtwork({ numbers }: { numbers: BaseNotifier<Digits> }) {
  return (
    <div className={styles.artwork}>
      <img className={styles.dial} src={image('ic_dial_casino.png')} alt="" />
      <img className={styles.logo} src={image('dial_logo.png')} alt="" />
      <NumberPanel numbers={numbers} />
    </div>
  );
}
