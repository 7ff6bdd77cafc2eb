import type { BaseProvider, LoadingHandler } from '#core/base/provider.ts';
import { SentOnce } from '#core/sent_once.ts';
import { MessageDialog } from '../../base/dialog/message_dialog.tsx';
import type { Reward } from '../model/reward.ts';
import { RewardHistory } from '../model/reward_history.ts';
import type { IssuedCode } from '../model/reward_issue.ts';
import { RewardMineHistoryData, RewardPKG } from '../reward_package.ts';
import { RewardTrans } from '../reward_trans.ts';
import { heldCodes } from './held_rewards.ts';

export interface CodeUse {
  /** Shows that a code is on its way; the screen's own spinner when there is none. */
  loading?: LoadingHandler;
  /** A code was given out, or may have been. */
  onUsed?: () => unknown;
}

/** One wish for a reward's code. It is given out once, also when the server's answer gets lost. */
export class CodeIssue {
  readonly #provider: BaseProvider;
  readonly #campaignId: string;
  readonly #use: CodeUse;
  readonly #issuing: SentOnce<RewardHistory>;

  constructor(provider: BaseProvider, campaignId: string, use: CodeUse = {}) {
    this.#provider = provider;
    this.#campaignId = campaignId;
    this.#use = use;
    this.#issuing = new SentOnce({
      name: `code ${campaignId}`,
      look: async () => (await this.#server.getListOfUsedRewards(1, { noCache: true })).body?.data,
      stamp: ({ id, usedAt }) => ({ id, madeAt: usedAt }),
      fits: ({ reward }) => reward.campaignId === campaignId,
    });
  }

  get #server() {
    return RewardPKG.of(this.#provider.view);
  }

  /** The code, or undefined when there is none and the customer was told why. */
  async getCode({ markAsUsed, reward }: { markAsUsed?: boolean; reward?: Reward } = {}) {
    const issue = () => this.#server.issueReward(this.#campaignId, { markAsUsed });
    const send = () => this.#issuing.send(issue, undefined, ({ data }) => Boolean(data?.name));
    const sent = await this.#provider.loading(send, { handler: this.#use.loading });
    if (!sent) return undefined;
    if (markAsUsed !== undefined && sent.state !== 'failed') this.#reload();
    if (sent.state !== 'done') {
      const isUnclear = sent.state === 'unclear';
      const { view } = this.#provider;
      await (isUnclear
        ? MessageDialog.showErrors(view, RewardTrans.$useRewardUnknown)
        : this.#provider.handleError(sent.answer));
      return undefined;
    }
    const code = sent.body?.data;
    if (markAsUsed && code) this.#hold(code, reward ?? code.reward);
    return sent.found?.discountCode.name ?? code?.name;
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
