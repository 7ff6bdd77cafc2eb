import { BasePage } from '#core/base/base_page.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { RewardTrans } from '../reward_trans.ts';
import { RewardMineListView } from '../view/reward_mine_list_view.tsx';
import { RewardPrivilegeViewProvider } from './reward_privilege_provider.ts';

/** Rewards that members use without redeeming them first. */
export function RewardPrivilegePage() {
  const list = useProvider((view) => new RewardPrivilegeViewProvider(view));
  return (
    <BasePage appBar={{ text: RewardTrans.$privilegeReward, backArrow: true }}>
      <RewardMineListView provider={list} isOffer padding="8px 0 12px" />
    </BasePage>
  );
}
