import { BaseText } from '../../base/package/base_text.ts';
import { dateToString } from '../../base/util/utils.ts';
import { SpaTrans } from '../spa_trans.ts';
import styles from './ended_banner.module.css';

/** Says since when a package is over. */
export const EndedBanner = ({ date }: { date: Date | undefined }) => (
  <p className={styles.banner}>
    <span className={BaseText.smallNormal}>{SpaTrans.$spaTreatmentUsedAt}</span>
    <b className={BaseText.smallBold}>{dateToString(date)}</b>
  </p>
);
