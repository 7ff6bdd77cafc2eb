import type { BaseProvider, LoadingHandler } from '#core/base/provider.ts';
import { MessageDialog } from '../../base/dialog/message_dialog.tsx';
import { BaseTrans } from '../../base/package/base_trans.ts';
import type { Reward } from '../model/reward.ts';
import { RewardHistory } from '../model/reward_history.ts';
import type { IssuedCode } from '../model/reward_issue.ts';
import { RewardMineHistoryData, RewardPKG } from '../reward_package.ts';
import { RewardTrans } from '../reward_trans.ts';
import { heldCodes } from './held_rewards.ts';
import { isUnclear } from './outcome.ts';

export interface CodeUse {
  /** Shows that a code is on its way; the screen's own spinner when there is none. */
  loading?: LoadingHandler;
  /** A code was given out, or may have been. */
  onUsed?: () => unknown;
}

/** One wish for a reward's code. It is given out once, also when the server's answer gets lost. */
export class CodeIssue {
  readonly #provider: BaseProvider;
  readonly #use: CodeUse;
  readonly #before: Promise<readonly RewardHistory[] | undefined>;
  /** The code may have been given out, and nobody could find out yet. */
  #isUnsettled = false;

  constructor(provider: BaseProvider, use: CodeUse = {}) {
    this.#provider = provider;
    this.#use = use;
    this.#before = this.#usedCodes();
  }

  get #server() {
    return RewardPKG.of(this.#provider.view);
  }

  /** The code, or undefined when there is none and the customer was told why. */
  async getCode(campaignId: string, { markAsUsed, reward }: { markAsUsed?: boolean; reward?: Reward } = {}) {
    if (this.#isUnsettled) return this.#findCode(campaignId);
    const answer = await this.#loading(() => this.#server.issueReward(campaignId, { markAsUsed }));
    const code = answer?.body?.data;
    if (code?.name) {
      if (markAsUsed) this.#hold(code, reward ?? code.reward);
      if (markAsUsed !== undefined) this.#reload();
      return code.name;
    }
    if (answer && !answer.body && !isUnclear(answer)) return void (await this.#provider.handleError(answer));
    return this.#findCode(campaignId);
  }

  /** Looks whether a code has come to those that count as used. */
  async #findCode(campaignId: string) {
    const [known, used] = (await this.#loading(() => Promise.all([this.#before, this.#usedCodes()]))) ?? [];
    this.#isUnsettled = !known || !used;
    this.#reload();
    const isNew = (entry: RewardHistory) => !known?.some(({ id }) => id === entry.id);
    const found = known && used?.find((entry) => isNew(entry) && entry.reward.campaignId === campaignId);
    if (found) return found.discountCode.name;
    const { $useRewardUnknown } = RewardTrans;
    await MessageDialog.showErrors(this.#provider.view, this.#isUnsettled ? $useRewardUnknown : BaseTrans.$hasError);
    return undefined;
  }

  /** The newest codes that count as used. Only the server itself can tell. */
  async #usedCodes() {
    const { body } = await this.#server.getListOfUsedRewards(1, { noCache: true });
    return body?.data;
  }

  /** The code stays on the phone from now on, whatever the connection does. */
  #hold(code: IssuedCode, reward: Reward | undefined) {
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
