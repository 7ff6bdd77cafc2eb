import type { BaseView } from '#core/base/view.ts';
import { ProfileMix } from '../../base/mix/profile_mix.ts';
import { BasePKG } from '../../base/package/base_package.ts';

/** What customers could spend before they paid for a reward and heard nothing back, by customer and campaign. */
const unsettled = new Map<string, number | undefined>();

/** Tells whether points that were to be spent on a reward have gone, when the server's answer got lost. */
export class RewardRedeeming {
  readonly #view: BaseView;
  readonly #key: string;

  constructor(view: BaseView, campaignId: string) {
    this.#view = view;
    this.#key = `${ProfileMix.customerId} ${campaignId}`;
  }

  get isUnsettled() {
    return unsettled.has(this.#key);
  }

  /** What the customer can spend now. Only the server itself can tell. */
  async points() {
    const { body } = await BasePKG.of(this.#view).getPoint({ noCache: true });
    return body?.data;
  }

  lost(pointsBefore: number | undefined) {
    unsettled.set(this.#key, pointsBefore);
  }

  /** Whether the reward was paid for; undefined while nobody knows. */
  async settle() {
    const before = unsettled.get(this.#key);
    const now = await this.points();
    if (now === undefined) return undefined;
    unsettled.delete(this.#key);
    return before === undefined ? undefined : now < before;
  }
}
