import type { ReactNode } from 'react';
import { PagerProvider } from '#core/base/pager_provider.ts';
import { counted } from '../../base/util/counted.ts';
import { myRewards } from '../mix/my_rewards.ts';
import { RewardTrans } from '../reward_trans.ts';

export interface RewardMineProps {
  newRewards: ReactNode;
  usedRewards: ReactNode;
}

/** Two tabs that tell how much is in them, also before the second one is opened. */
export class RewardMineProvider extends PagerProvider<RewardMineProps> {
  readonly #mine = myRewards();

  override onInit() {
    const { newRewards, usedRewards } = this.view.props;
    const { countNotifier, usedCountNotifier, changesNotifier } = this.#mine;
    this.setFirst(this.#newTitle, { page: newRewards });
    this.setSecond(this.#usedTitle, { page: usedRewards });
    this.watch(countNotifier, () => this.setFirstTitle(this.#newTitle));
    this.watch(usedCountNotifier, () => this.setSecondTitle(this.#usedTitle));
    this.watch(changesNotifier, () => this.#mine.getUsedPage(this.view));
    return super.onInit();
  }

  override async setDefaultSecondTitle() {
    await this.#mine.getUsedPage(this.view);
    return this.#usedTitle;
  }

  readonly #newTitle = () => counted(RewardTrans.$new, this.#mine.countNotifier.value);

  readonly #usedTitle = () => counted(RewardTrans.$used, this.#mine.usedCountNotifier.value);
}
