import { createContext, type ReactNode, use } from 'react';
import type { LoadMoreProvider } from '#core/base/load_more_provider.ts';
import { LoadMoreView, type RowProps } from '#core/base/load_more_view.tsx';
import type { Reward } from '../model/reward.ts';
import { RewardMineItem } from './reward_mine_item.tsx';

interface RewardMineListViewProps {
  provider: LoadMoreProvider<Reward> & { onTapButton: (reward: Reward) => unknown };
  buildHeader?: ReactNode;
  padding?: string;
}

const OnUse = createContext<(reward: Reward) => unknown>(() => {});

/** A paged list of rewards that can be used right there. */
export function RewardMineListView({ provider, ...list }: RewardMineListViewProps) {
  return (
    <OnUse value={provider.onTapButton}>
      <LoadMoreView provider={provider} buildItemList={Row} backgroundList="transparent" {...list} />
    </OnUse>
  );
}

function Row({ item }: RowProps<Reward>) {
  const onUse = use(OnUse);
  return <RewardMineItem reward={item} onUse={() => onUse(item)} />;
}
