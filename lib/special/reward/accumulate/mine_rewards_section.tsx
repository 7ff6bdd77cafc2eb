import { useDeferredValue } from 'react';
import { useNotifier } from '#core/base/consumer.tsx';
import { DotsSpinner } from '#core/base/loading_layer.tsx';
import { router } from '#core/navigator.ts';
import { StripHeading } from '../../base/view/card_strip.tsx';
import { RewardTrans } from '../reward_trans.ts';
import { RewardMineItem } from '../view/reward_mine_item.tsx';
import type { AccumulatePointsProvider } from './accumulate_points_provider.ts';
import styles from './mine_rewards_section.module.css';

const shown = 5;

/** The first of the rewards that the customer can use at the till, too. */
export function MineRewardsSection({ provider }: { provider: AccumulatePointsProvider }) {
  /** The bar code above is drawn first. */
  const rewards = useDeferredValue(useNotifier(provider.mineRewardNotifier), []);
  const waiting = useNotifier(provider.waitingNotifier);
  if (waiting)
    return (
      <div className={styles.waiting}>
        <DotsSpinner />
      </div>
    );
  if (rewards.length === 0) return null;
  return (
    <section className={styles.section}>
      <StripHeading
        title={RewardTrans.$myReward}
        onMore={rewards.length > shown ? () => router.pushNamed('reward_mine') : undefined}
      />
      {rewards.slice(0, shown).map((reward) => (
        <RewardMineItem key={reward.id} reward={reward} onUse={() => provider.onTapButton(reward)} />
      ))}
    </section>
  );
}
