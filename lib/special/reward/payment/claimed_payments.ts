import { doubleOf, mapOf } from '#core/base/data_mix.ts';
import { HeldNotifier } from '../../base/mix/held_notifier.ts';

/** So long a gateway's news may be on the way to the brand's server, in milliseconds. */
const longestNews = 15 * 60_000;

/** When a gateway has taken money for an order, or may have. */
const held = () => new HeldNotifier('CLAIMED_PAYMENTS', mapOf, { outlivesSession: true });

const isFresh = (at: unknown) => Math.abs(Date.now() - doubleOf(at)) < longestNews;

const fresh = () => Object.entries(held().value).filter(([, at]) => isFresh(at));

/** Orders whose payment may still be on its way to them: nobody pays twice without being asked. */
export const claimedPayments = {
  has: (orderId: number) => fresh().some(([id]) => id === String(orderId)),

  add(orderId: number) {
    held().keep({ ...Object.fromEntries(fresh()), [orderId]: Date.now() });
  },
};
