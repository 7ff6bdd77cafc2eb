import { LoadMoreProvider } from '#core/base/load_more_provider.ts';
import { heldPrivileges } from '../mix/held_rewards.ts';
import { myRewards } from '../mix/my_rewards.ts';
import { RewardMineMix } from '../mix/reward_mine_mix.ts';
import type { Reward } from '../model/reward.ts';
import { RewardPKG } from '../reward_package.ts';

export class RewardPrivilegeViewProvider extends LoadMoreProvider<Reward> {
  readonly #held = heldPrivileges();
  readonly #mine = new RewardMineMix(this);

  onTapButton = this.#mine.onTapUse;

  override onInit() {
    this.watch(myRewards().changesNotifier, () => this.onFetch({ hideLoading: true }));
  }

  override held() {
    return this.#held;
  }

  override async onFetchByAPI(pageIndex: number) {
    const { body } = await RewardPKG.of(this.view).getRewards({ pageIndex });
    return body?.data;
  }
}
