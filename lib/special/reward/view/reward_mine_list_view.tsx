import { createContext, type ReactNode, use, useMemo } from 'react';
import type { LoadMoreProvider } from '#core/base/load_more_provider.ts';
import { LoadMoreView, type RowProps } from '#core/base/load_more_view.tsx';
import type { Reward } from '../model/reward.ts';
import { RewardMineItem } from './reward_mine_item.tsx';

interface RewardMineListViewProps {
  provider: LoadMoreProvider<Reward> & { onTapButton: (reward: Reward) => unknown };
  /** Everybody's rewards, not only the customer's own. */
  isOffer?: boolean;
  buildHeader?: ReactNode;
  buildNothingView?: ReactNode;
  padding?: string;
}

const Use = createContext({ onUse: (_reward: Reward): unknown => undefined, isOffer: false });

/** A paged list of rewards that can be used right there. */
export function RewardMineListView({ provider, isOffer = false, ...list }: RewardMineListViewProps) {
  const use = useMemo(() => ({ onUse: provider.onTapButton, isOffer }), [provider, isOffer]);
  return (
    <Use value={use}>
      <LoadMoreView provider={provider} buildItemList={Row} {...list} />
    </Use>
  );
}

function Row({ item }: RowProps<Reward>) {
  const { onUse, isOffer } = use(Use);
  return <RewardMineItem reward={item} onUse={() => onUse(item)} isOffer={isOffer} />;
}
