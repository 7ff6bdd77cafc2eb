import { BounceTap } from '../../../base/view/square_button.tsx';
import { TintedIcon } from '../../../base/view/tinted_icon.tsx';
import { RewardTrans } from '../../reward_trans.ts';
import styles from './copy_button.module.css';

/** Copies an account's number. */
export const CopyButton = ({ onTap }: { onTap: () => unknown }) => (
  <BounceTap className={styles.copy} label={RewardTrans.$copyNumber} onTap={onTap}>
    <TintedIcon asset="lib/special/product/asset/image/ic_copy.svg" size={18} color="var(--primary)" />
  </BounceTap>
);
