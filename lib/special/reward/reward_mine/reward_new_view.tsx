import { StateView } from '#core/base/state_view.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { router } from '#core/navigator.ts';
import { FormInputReward } from '../../base/view/form_input_reward.tsx';
import { RewardTrans } from '../reward_trans.ts';
import { RewardMineListView } from '../view/reward_mine_list_view.tsx';
import { type CodeWish, RewardNewViewProvider } from './reward_new_provider.ts';

/** Rewards to use, and a field for the codes of more. */
export function RewardNewView(wish: CodeWish) {
  const provider = useProvider((view) => new RewardNewViewProvider(view), wish);
  const { view, codeController, gotoScanCode, verifyCode } = provider;
  return (
    <RewardMineListView
      provider={provider}
      buildHeader={
        <FormInputReward
          view={view}
          codeController={codeController}
          verifyCode={verifyCode}
          screenNavigate={gotoScanCode}
        />
      }
      buildNothingView={<NoRewards />}
      padding="0 0 12px"
    />
  );
}

const NoRewards = () => (
  <StateView
    state="nothing"
    text={RewardTrans.$noRewardYet}
    label={RewardTrans.$seeRewards}
    onTap={() => router.pushNamed('reward', { allow_back: true })}
  />
);
