import { router } from '#core/navigator.ts';
import type { Reward } from '../model/reward.ts';
import { RewardRow } from './reward_row.tsx';

interface RewardMineItemProps {
  reward: Reward;
  onUse: () => unknown;
  isOffer?: boolean;
}

/** An owned reward in a list: its button uses it, the rest of the card opens it. */
export function RewardMineItem({ reward, onUse, isOffer }: RewardMineItemProps) {
  const open = () => router.pushNamed('my_reward_detail', { id: reward.campaignId, reward });
  return <RewardRow type="MINE" reward={reward} onUse={onUse} isOffer={isOffer} onTap={open} />;
}
