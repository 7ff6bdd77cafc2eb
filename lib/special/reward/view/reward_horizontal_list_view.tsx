import { memo } from 'react';
import { BaseText } from '../../base/package/base_text.ts';
import type { Reward } from '../model/reward.ts';
import styles from './reward_horizontal_list_view.module.css';
import { RewardPicture } from './reward_picture.tsx';

interface RewardHorizontalListViewProps {
  title: string;
  items: readonly Reward[];
  onTap: (reward: Reward) => unknown;
}

/** A titled strip of rewards; none without rewards. */
export const RewardHorizontalListView = memo(function RewardHorizontalListView({
  title,
  items,
  onTap,
}: RewardHorizontalListViewProps) {
  if (items.length === 0) return null;
  return (
    <section className={styles.section} aria-label={title}>
      <h2 className={`${BaseText.largeUpperMedium} ${styles.title}`}>{title}</h2>
      <div className={styles.strip}>
        {items.map((reward) => (
          <button key={reward.id} type="button" className={styles.card} onClick={() => onTap(reward)}>
            <RewardPicture reward={reward}>
              <DiscountBadge reward={reward} />
            </RewardPicture>
            <span className={`${BaseText.normalLowerMedium} ${styles.name}`}>{reward.title}</span>
          </button>
        ))}
      </div>
    </section>
  );
});

function DiscountBadge({ reward }: { reward: Reward }) {
  const { type, value } = reward.discount.discountMeta;
  if (type !== 'PERCENT' || value === 0) return null;
  return <b className={`${BaseText.normalLowerBold} ${styles.badge}`}>{value}%</b>;
}
