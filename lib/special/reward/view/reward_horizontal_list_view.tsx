import { memo } from 'react';
import { CardStrip, StripHeading } from '../../base/view/card_strip.tsx';
import type { Reward } from '../model/reward.ts';
import { RewardCard } from './reward_card.tsx';
import styles from './reward_horizontal_list_view.module.css';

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
      <StripHeading title={title} />
      <CardStrip>
        {items.map((reward) => (
          <RewardCard
            key={reward.id}
            reward={reward}
            discount={percentOff(reward)}
            className={styles.card}
            onTap={() => onTap(reward)}
          />
        ))}
      </CardStrip>
    </section>
  );
});

const percentOff = ({ discount: { discountMeta } }: Reward) =>
  discountMeta.type === 'PERCENT' ? discountMeta.value : 0;
