import { ProfileMix } from '../../base/mix/profile_mix.ts';
import type { Reward } from '../model/reward.ts';

export interface Coupon {
  code: string;
  title: string;
}

interface Issue {
  customerId: string;
  reward: Reward;
  coupon: Coupon;
}

/** Codes that were given out and that no order has used yet. Who chooses their reward again gets the same code. */
class IssuedCodes {
  #issues: readonly Issue[] = [];

  /** Their rewards, which the server may no longer count among the customer's own. */
  get rewards() {
    return this.#own.map(({ reward }) => reward);
  }

  find({ campaignId }: Reward) {
    return this.#own.find(({ reward }) => reward.campaignId === campaignId)?.coupon;
  }

  keep(reward: Reward, coupon: Coupon) {
    this.#issues = [{ customerId: ProfileMix.customerId, reward, coupon }, ...this.#issues];
    return coupon;
  }

  /** It has been used. */
  forget(code: string | undefined) {
    this.#issues = this.#issues.filter(({ coupon }) => coupon.code !== code);
  }

  get #own() {
    return this.#issues.filter(({ customerId }) => customerId === ProfileMix.customerId);
  }
}

export const issuedCodes = new IssuedCodes();
