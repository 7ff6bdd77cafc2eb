import { LoadMoreProvider } from '#core/base/load_more_provider.ts';
import { BusProvider } from '#core/base/provider.ts';
import { ProfileMix } from '../../base/mix/profile_mix.ts';
import { heldCodes } from '../mix/held_rewards.ts';
import type { RewardHistory } from '../model/reward_history.ts';
import { RewardMineData, RewardMineHistoryData, RewardPKG } from '../reward_package.ts';

export class RewardUsedProvider extends LoadMoreProvider<RewardHistory> {
  readonly #held = heldCodes();
  /** How many codes were used, where the server counts them. */
  #count: number | undefined;

  override initBus() {
    const reload = () => this.onFetch({ hideLoading: true });
    return BusProvider.fromPackage(RewardPKG, RewardMineHistoryData, { reload });
  }

  override held() {
    return this.#held;
  }

  override async onFetchByAPI(page: number) {
    if (!ProfileMix.customerId) return [];
    const { body } = await RewardPKG.of(this.view).getListOfUsedRewards(page);
    if (!body) return undefined;
    this.#count = body.meta?.total;
    return body.data;
  }

  override onListChanged(codes: readonly RewardHistory[]) {
    RewardPKG.bus.fire(new RewardMineData('countUsed', this.#count ?? codes.length));
  }
}
