import { BaseProvider } from '#core/base/provider.ts';
import { HeldNotifier } from '../../base/extend/held_notifier.ts';
import { ProfileMix } from '../../base/mix/profile_mix.ts';
import { Rewards } from '../model/reward.ts';
import { RewardPKG } from '../reward_package.ts';

export class AccumulatePointsProvider extends BaseProvider {
  /** The rewards that the customer holds; those of the last time until the server answers, undefined when there are none. */
  readonly mineRewardNotifier = new HeldNotifier('MY_REWARD', (held) =>
    held === undefined ? undefined : new Rewards({ data: { data: held } }).data,
  );

  override get allowNetwork() {
    return false;
  }

  override onReady() {
    return this.getMineReward();
  }

  async getMineReward() {
    if (!ProfileMix.customerId) return;
    const { body } = await RewardPKG.of(this.view).getRewards({ owner: true });
    if (body && this.mounted) this.mineRewardNotifier.keep(body.data);
  }

  onRefresh() {
    return Promise.all([ProfileMix.mixProfile(this.view), this.getMineReward()]);
  }
}
