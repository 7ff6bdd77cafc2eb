import { LoadMoreView, type RowProps } from '#core/base/load_more_view.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { router } from '#core/navigator.ts';
import type { RewardHistory } from '../model/reward_history.ts';
import { RewardTrans } from '../reward_trans.ts';
import { RewardRow } from '../view/reward_row.tsx';
import { RewardUsedProvider } from './reward_used_provider.ts';

/** The codes that were used, each with its own page. */
export function RewardUsedPage() {
  const provider = useProvider((view) => new RewardUsedProvider(view));
  return (
    <LoadMoreView
      provider={provider}
      buildItemList={UsedCode}
      emptyDataMessage={RewardTrans.$noUsedReward}
      padding="8px 0 12px"
    />
  );
}

function UsedCode({ item: entry }: RowProps<RewardHistory>) {
  const { reward, strCodeUpdatedDate } = entry;
  const open = () =>
    router.pushNamed('my_reward_detail', { id: reward.campaignId, type: 'History', used_reward: entry });
  return <RewardRow type="HISTORY" reward={reward} usedAt={strCodeUpdatedDate} onTap={open} />;
}
