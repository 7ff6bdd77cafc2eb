import { router } from '#core/navigator.ts';
import type { Reward } from '../model/reward.ts';
import { RewardInfoPainter } from './reward_info_painter.tsx';
import styles from './reward_mine_item.module.css';

interface RewardMineItemProps {
  reward: Reward;
  onUse: () => unknown;
  isOffer?: boolean;
}

/** An owned reward in a list: its button uses it, the rest of the card opens it. */
export function RewardMineItem({ reward, onUse, isOffer }: RewardMineItemProps) {
  const open = () => router.pushNamed('my_reward_detail', { id: reward.campaignId, reward });
  return (
    <div className={styles.item}>
      <RewardInfoPainter type="MINE" reward={reward} onUse={onUse} isOffer={isOffer} onTap={open} />
    </div>
  );
}
