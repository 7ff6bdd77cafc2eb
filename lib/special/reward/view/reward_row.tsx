import { RewardInfoPainter, type RewardInfoPainterProps } from './reward_info_painter.tsx';
import styles from './reward_row.module.css';

/** A reward's ticket in a list. */
export const RewardRow = (ticket: RewardInfoPainterProps) => (
  <div className={styles.row}>
    <RewardInfoPainter {...ticket} />
  </div>
);
