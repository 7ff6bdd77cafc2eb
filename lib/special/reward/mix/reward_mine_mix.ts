import type { BaseProvider, LoadingHandler } from '#core/base/provider.ts';
import { router } from '#core/navigator.ts';
import { PackageManager } from '#core/package_manager.ts';
import { ConfirmDialog } from '../../base/dialog/confirm_dialog.tsx';
import { MessageDialog } from '../../base/dialog/message_dialog.tsx';
import { loginAuthentic } from '../../base/mix/account_gates.ts';
import { BaseTrans } from '../../base/package/base_trans.ts';
import { upperCaseFullFirst } from '../../base/util/utils.ts';
import { RewardScanDialog } from '../dialog/reward_scan_dialog.tsx';
import type { Reward } from '../model/reward.ts';
import { RewardHistory } from '../model/reward_history.ts';
import { RewardMineHistoryData, RewardPKG } from '../reward_package.ts';
import { RewardScope } from '../reward_scope.ts';
import { RewardTrans } from '../reward_trans.ts';
import { heldCodes } from './held_rewards.ts';
import { isOffline, isUnclear } from './outcome.ts';

interface RewardUse {
  /** Shows that a code is on its way; the screen's own spinner when there is none. */
  loading?: LoadingHandler;
  /** A code was given out, or may have been. */
  onUsed?: () => unknown;
}

/** Spends the reward in the brand's shop, gets its code for later, or uses it at the counter now. */
type Way = 'online' | 'code' | 'store';

const isUsableOnline = (reward: Reward) => !reward.isApplyCounter && PackageManager.existRoute('product');

const onlineLabel = () =>
  ({ hotel: RewardTrans.$bookingRoom, vehicle: RewardTrans.$bookingCar })[RewardScope.rewardOnlineTyle.type ?? ''] ??
  RewardTrans.$orderBuy;

/** What a screen's use buttons do. No code is given out twice for one wish. */
export class RewardMineMix {
  readonly #provider: BaseProvider;
  readonly #use: RewardUse;

  constructor(provider: BaseProvider, use: RewardUse = {}) {
    this.#provider = provider;
    this.#use = use;
  }

  get #view() {
    return this.#provider.view;
  }

  get #server() {
    return RewardPKG.of(this.#view);
  }

  /** Who signs in first comes back to the reward's page. */
  onTapUse = (reward: Reward) =>
    this.#provider.once(() =>
      loginAuthentic<unknown>(this.#view, (view) =>
        view === this.#view ? this.#start(reward) : router.pushNamed('reward_detail', { id: reward.campaignId }),
      ),
    );

  async #start(reward: Reward) {
    if (reward.isPrivate) return RewardScanDialog.showAction(this.#view, reward);
    if (await isOffline(this.#view)) return;
    const before = this.#usedCodes();
    const way = await this.#askHow(reward);
    if (!way) return;
    const markAsUsed = { online: undefined, code: reward.isMultiple, store: true }[way];
    const code = await this.#getCode(reward, markAsUsed, before);
    if (!code || !this.#provider.mounted) return;
    if (way === 'online') {
      const args = { reward_title: reward.title, reward_code: code };
      return void router.pushNamed(RewardScope.rewardOnlineTyle.type ?? '', args);
    }
    await RewardScanDialog.showConfirm(this.#view, code);
  }

  async #askHow(reward: Reward): Promise<Way | undefined> {
    const question = { title: upperCaseFullFirst(RewardTrans.$confirm), showCloseButton: true };
    const ask = (answers: object = {}) =>
      ConfirmDialog.show(this.#view, RewardTrans.$makeSureUseReward, { ...question, ...answers });
    if (!isUsableOnline(reward)) return (await ask()) && 'store';
    let way: Way | undefined;
    await ask({
      positiveMsg: onlineLabel(),
      negativeMsg: RewardTrans.$getRewardCode,
      onPositive: () => {
        way = 'online';
      },
      onNegative: () => {
        way = 'code';
      },
    });
    return way;
  }

  /** The code, or undefined when there is none and the customer was told why. */
  async #getCode(
    reward: Reward,
    markAsUsed: boolean | undefined,
    before: Promise<readonly RewardHistory[] | undefined>,
  ) {
    const answer = await this.#loading(() => this.#server.issueReward(reward.campaignId, { markAsUsed }));
    const code = answer?.body?.data;
    if (code?.name) {
      if (markAsUsed) this.#hold(reward, code);
      if (markAsUsed !== undefined) this.#reload();
      return code.name;
    }
    if (answer && !answer.body && !isUnclear(answer)) return void (await this.#provider.handleError(answer));

    const [known, used] = (await this.#loading(() => Promise.all([before, this.#usedCodes()]))) ?? [];
    this.#reload();
    const isNew = (entry: RewardHistory) => !known?.some(({ id }) => id === entry.id);
    const found = known && used?.find((entry) => isNew(entry) && entry.reward.campaignId === reward.campaignId);
    if (found) return found.discountCode.name;
    await MessageDialog.showErrors(this.#view, known && used ? BaseTrans.$hasError : RewardTrans.$useRewardUnknown);
    return undefined;
  }

  /** The newest codes that count as used. Only the server itself can tell. */
  async #usedCodes() {
    const { body } = await this.#server.getListOfUsedRewards(1, { noCache: true });
    return body?.data;
  }

  /** The code stays on the phone from now on, whatever the connection does. */
  #hold(reward: Reward, code: { id: number; name: string }) {
    const entry = { id: code.id, discount_code: code, reward, used_at: new Date().toISOString() };
    const held = heldCodes();
    held.keep([new RewardHistory(JSON.parse(JSON.stringify(entry))), ...held.value]);
  }

  #reload() {
    this.#use.onUsed?.();
    RewardPKG.bus.fire(new RewardMineHistoryData('reload'));
  }

  #loading<T>(action: () => Promise<T>) {
    return this.#provider.loading(action, { handler: this.#use.loading });
  }
}
