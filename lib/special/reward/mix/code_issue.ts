import type { BaseProvider, LoadingHandler } from '#core/base/provider.ts';
import type { Answer } from '#core/http.ts';
import { MessageDialog } from '../../base/dialog/message_dialog.tsx';
import { ProfileMix } from '../../base/mix/profile_mix.ts';
import { BaseTrans } from '../../base/package/base_trans.ts';
import type { Reward } from '../model/reward.ts';
import { RewardHistory } from '../model/reward_history.ts';
import type { IssuedCode } from '../model/reward_issue.ts';
import { RewardMineHistoryData, RewardPKG } from '../reward_package.ts';
import { RewardTrans } from '../reward_trans.ts';
import { heldCodes } from './held_rewards.ts';
import { isUnclear } from './outcome.ts';
import { Sending } from './sending.ts';

export interface CodeUse {
  /** Shows that a code is on its way; the screen's own spinner when there is none. */
  loading?: LoadingHandler;
  /** A code was given out, or may have been. */
  onUsed?: () => unknown;
}

interface Wish {
  /** The newest codes that counted as used when it began. */
  before: Promise<readonly RewardHistory[] | undefined>;
  sending: Sending<string>;
}

/** Wishes of which nobody knows yet how they ended, by customer and campaign. They outlive the page that began them. */
const unsettled = new Map<string, Wish>();

/** One wish for a reward's code. It is given out once, also when the server's answer gets lost. */
export class CodeIssue {
  readonly #provider: BaseProvider;
  readonly #campaignId: string;
  readonly #use: CodeUse;
  readonly #key: string;
  readonly #wish: Wish;

  constructor(provider: BaseProvider, campaignId: string, use: CodeUse = {}) {
    this.#provider = provider;
    this.#campaignId = campaignId;
    this.#use = use;
    this.#key = `${ProfileMix.customerId} ${campaignId}`;
    this.#wish = unsettled.get(this.#key) ?? {
      before: this.#usedCodes(),
      sending: new Sending(() => this.#findCode()),
    };
  }

  get #server() {
    return RewardPKG.of(this.#provider.view);
  }

  /** The code, or undefined when there is none and the customer was told why. */
  async getCode({ markAsUsed, reward }: { markAsUsed?: boolean; reward?: Reward } = {}) {
    const { loading: handler } = this.#use;
    const issue = () => this.#server.issueReward(this.#campaignId, { markAsUsed });
    const { answer, found } = (await this.#provider.loading(() => this.#send(issue), { handler })) ?? {};
    const code = answer?.body?.data;
    if (markAsUsed && code?.name) this.#hold(code, reward ?? code.reward);
    const isRefused = answer !== undefined && !answer.body && !isUnclear(answer);
    if (markAsUsed !== undefined && !isRefused) this.#reload();
    const name = found || code?.name;
    if (name) return name;
    await (isRefused ? this.#provider.handleError(answer) : this.#tellFailure());
    return undefined;
  }

  async #send<A>(issue: () => Promise<Answer<A>>) {
    const { sending } = this.#wish;
    const outcome = await sending.send(issue);
    // Without a look at the codes before, no later one can tell.
    if (sending.isUnsettled && (await this.#wish.before)) unsettled.set(this.#key, this.#wish);
    else unsettled.delete(this.#key);
    return outcome;
  }

  #tellFailure() {
    const reason = this.#wish.sending.isUnsettled ? RewardTrans.$useRewardUnknown : BaseTrans.$hasError;
    return MessageDialog.showErrors(this.#provider.view, reason);
  }

  /** Looks whether a code has come to those that count as used. */
  async #findCode() {
    const [before, used] = await Promise.all([this.#wish.before, this.#usedCodes()]);
    if (!before || !used) return undefined;
    const isNew = (entry: RewardHistory) => !before.some(({ id }) => id === entry.id);
    const found = used.find((entry) => isNew(entry) && entry.reward.campaignId === this.#campaignId);
    return found?.discountCode.name ?? null;
  }

  /** The newest codes that count as used. Only the server itself can tell. */
  async #usedCodes() {
    const { body } = await this.#server.getListOfUsedRewards(1, { noCache: true });
    return body?.data;
  }

  /** The code stays on the phone from now on, whatever the connection does. */
  #hold(code: IssuedCode, reward: Reward | undefined) {
    const used_at = new Date().toISOString();
    const entry = { id: code.id, discount_code: code.toJson(), reward: reward?.toJson(), used_at };
    const held = heldCodes();
    held.keep([new RewardHistory(entry), ...held.value]);
  }

  #reload() {
    this.#use.onUsed?.();
    RewardPKG.bus.fire(new RewardMineHistoryData('reload'));
  }
}
