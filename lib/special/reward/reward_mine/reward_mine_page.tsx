import { PagerPage } from '#core/base/pager_page.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { RewardTrans } from '../reward_trans.ts';
import { type RewardMineProps, RewardMineProvider } from './reward_mine_provider.ts';
import type { CodeWish } from './reward_new_provider.ts';
import { RewardNewView } from './reward_new_view.tsx';
import { RewardUsedPage } from './reward_used_page.tsx';

/** What the customer has: rewards to use, and the codes of those that were. */
export function RewardMinePage(wish: CodeWish) {
  const pages: RewardMineProps = { newRewards: <RewardNewView {...wish} />, usedRewards: <RewardUsedPage /> };
  const provider = useProvider((view) => new RewardMineProvider(view), pages);
  return <PagerPage provider={provider} appBar={{ text: RewardTrans.$myReward, backArrow: true }} />;
}
