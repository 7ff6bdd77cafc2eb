import { useState } from 'react';
import { wait } from '#core/within.ts';
import { BounceTap } from '../../../base/view/square_button.tsx';
import { TintedIcon } from '../../../base/view/tinted_icon.tsx';
import { RewardTrans } from '../../reward_trans.ts';
import styles from './copy_button.module.css';

/** As long as the button says that it has worked, also where a dialog hides the page's own word. */
const markTime = 1000;

/** Copies an account's number. `onTap` tells whether it could. */
export function CopyButton({ onTap }: { onTap: () => Promise<boolean> }) {
  const [isCopied, setIsCopied] = useState(false);
  const copy = async () => {
    setIsCopied(await onTap());
    await wait(markTime);
    setIsCopied(false);
  };
  return (
    <BounceTap
      className={styles.copy}
      label={isCopied ? RewardTrans.$copyAccountNumber : RewardTrans.$copyNumber}
      onTap={copy}
    >
      <TintedIcon
        asset={`lib/special/product/asset/image/${isCopied ? 'payment_check' : 'ic_copy'}.svg`}
        size={18}
        color="var(--primary)"
      />
    </BounceTap>
  );
}
