import { PagerPage } from '#core/base/pager_page.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { RewardTrans } from '../reward_trans.ts';
import { type RewardMineProps, RewardMineProvider } from './reward_mine_provider.ts';
import { RewardNewView } from './reward_new_view.tsx';
import { RewardUsedPage } from './reward_used_page.tsx';

const props: RewardMineProps = { newRewards: <RewardNewView />, usedRewards: <RewardUsedPage /> };

/** What the customer has: rewards to use, and the codes of those that were. */
export function RewardMinePage() {
  const provider = useProvider((view) => new RewardMineProvider(view), props);
  return <PagerPage provider={provider} appBar={{ text: RewardTrans.$myReward, backArrow: true }} />;
}
