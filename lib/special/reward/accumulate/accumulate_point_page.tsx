import { BasePage } from '#core/base/base_page.tsx';
import { PullToRefresh } from '#core/base/pull_to_refresh.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { RewardTrans } from '../reward_trans.ts';
import { AccumulatePointsCard } from './accumulate_points_card.tsx';
import { AccumulatePointsProvider } from './accumulate_points_provider.ts';
import { MineRewardsSection } from './mine_rewards_section.tsx';

/** What a customer shows at the till: the member's bar code, and the rewards that can be used with it. */
export function AccumulatePointPage() {
  const provider = useProvider((view) => new AccumulatePointsProvider(view));
  return (
    <BasePage provider={provider} appBar={{ text: RewardTrans.$accumulatePoints, backArrow: true }}>
      <PullToRefresh onRefresh={() => provider.onRefresh()}>
        <AccumulatePointsCard view={provider.view} />
        <MineRewardsSection provider={provider} />
      </PullToRefresh>
    </BasePage>
  );
}
