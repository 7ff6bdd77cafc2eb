import { useProvider } from '#core/base/use_provider.ts';
import { FormInputReward } from '../../base/view/form_input_reward.tsx';
import { RewardMineListView } from '../view/reward_mine_list_view.tsx';
import { RewardNewViewProvider } from './reward_new_provider.ts';

/** Rewards to use, and a field for the codes of more. */
export function RewardNewView() {
  const provider = useProvider((view) => new RewardNewViewProvider(view));
  const { view, codeController, gotoScanCode, verifyCode } = provider;
  const codeForm = <FormInputReward view={view} {...{ codeController, verifyCode }} screenNavigate={gotoScanCode} />;
  return <RewardMineListView provider={provider} buildHeader={codeForm} padding="0 0 12px" />;
}
