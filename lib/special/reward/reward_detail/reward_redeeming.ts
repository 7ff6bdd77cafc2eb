import type { BaseView } from '#core/base/view.ts';
import type { Answer } from '#core/http.ts';
import { within } from '#core/within.ts';
import { ProfileMix } from '../../base/mix/profile_mix.ts';
import type { MessageResponse } from '../../base/model/message_response.ts';
import { BasePKG } from '../../base/package/base_package.ts';
import { isUnclear } from '../mix/outcome.ts';
import { RewardPKG } from '../reward_package.ts';

/** Nobody waits longer for the look at the points before paying. */
const patience = 3000;

interface Payment {
  /** What the customer could spend before. */
  pointsBefore: number | undefined;
  /** Undefined once it has ended. */
  underWay?: Promise<Answer<MessageResponse>>;
}

/** Payments that run or whose answer got lost, by customer and campaign. They outlive the page that began them. */
const payments = new Map<string, Payment>();

/** Pays for a reward with points, and finds out whether they have gone when the answer got lost. */
export class RewardRedeeming {
  readonly #view: BaseView;
  readonly #campaignId: string;
  readonly #key: string;

  constructor(view: BaseView, campaignId: string) {
    this.#view = view;
    this.#campaignId = campaignId;
    this.#key = `${ProfileMix.customerId} ${campaignId}`;
  }

  get underWay() {
    return payments.get(this.#key)?.underWay;
  }

  get isUnsettled() {
    return payments.has(this.#key);
  }

  /** What the customer can spend now. Only the server itself can tell. */
  async points() {
    const { body } = await BasePKG.of(this.#view).getPoint({ noCache: true });
    return body?.data;
  }

  async pay(points: Promise<number | undefined>) {
    const pointsBefore = await within(patience, points);
    const underWay = RewardPKG.of(this.#view).redeemReward(this.#campaignId);
    payments.set(this.#key, { pointsBefore, underWay });
    const answer = await underWay;
    if (isUnclear(answer)) payments.set(this.#key, { pointsBefore });
    else payments.delete(this.#key);
    return answer;
  }

  /** Whether the last payment was made; undefined while nobody knows. */
  async settle() {
    const before = payments.get(this.#key)?.pointsBefore;
    const now = await this.points();
    if (now === undefined) return undefined;
    payments.delete(this.#key);
    return before === undefined ? undefined : now < before;
  }
}
