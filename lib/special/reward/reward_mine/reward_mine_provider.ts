import type { ReactNode } from 'react';
import { PagerProvider } from '#core/base/pager_provider.ts';
import { BusProvider } from '#core/base/provider.ts';
import { ProfileMix } from '../../base/mix/profile_mix.ts';
import { heldCodes } from '../mix/held_rewards.ts';
import { RewardMineData, RewardPKG } from '../reward_package.ts';
import { RewardTrans } from '../reward_trans.ts';
import { counted } from '../view/counted.ts';

export interface RewardMineProps {
  newRewards: ReactNode;
  usedRewards: ReactNode;
}

/** Two tabs that tell how much is in them, also before the second one is opened. */
export class RewardMineProvider extends PagerProvider<RewardMineProps> {
  override initBus() {
    return BusProvider.fromPackage(RewardPKG, RewardMineData, {
      countNew: (count = 0) => this.setFirstTitle(counted(RewardTrans.$new, count)),
      countUsed: (count) => this.setSecondTitle(counted(RewardTrans.$used, count)),
      countDefaultSecondtab: () => this.#countUsed(),
    });
  }

  override onInit() {
    const { newRewards, usedRewards } = this.view.props;
    this.setFirst(RewardTrans.$new, { page: newRewards });
    this.setSecond(RewardTrans.$used, { page: usedRewards });
    return super.onInit();
  }

  override async setDefaultSecondTitle() {
    const used = ProfileMix.customerId ? await RewardPKG.of(this.view).getListOfUsedRewards() : undefined;
    if (used?.body) heldCodes().keep(used.body.data);
    return counted(RewardTrans.$used, used?.body?.meta?.total ?? used?.body?.data.length ?? 0);
  }

  async #countUsed() {
    const title = await this.newest('used', () => this.setDefaultSecondTitle());
    if (title && this.mounted) this.setSecondTitle(title);
  }
}
