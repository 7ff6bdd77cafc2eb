import { doubleOf, mapOf } from '#core/base/data_mix.ts';
import { HeldNotifier } from '../../base/mix/held_notifier.ts';

/** So long a gateway's news may be on the way to the brand's server, in milliseconds. */
const longestNews = 15 * 60_000;

/** Most who leave a gateway's page haven't paid there, so they are asked for a short time only. */
const longestDoubt = 90_000;

/** Until when a payment for an order may still arrive. */
const held = () => new HeldNotifier('CLAIMED_PAYMENTS', mapOf, { outlivesSession: true });

/** A clock that was set back doesn't make it longer. */
const isAwaited = (until: unknown) => doubleOf(until) > Date.now() && doubleOf(until) <= Date.now() + longestNews;

const awaited = () => Object.entries(held().value).filter(([, until]) => isAwaited(until));

/** Orders whose payment may still be on its way to them: nobody pays twice without being asked. */
export const claimedPayments = {
  has: (orderId: number) => awaited().some(([id]) => id === String(orderId)),

  add(orderId: number, { isDoubtful = false } = {}) {
    const others = Object.fromEntries(awaited());
    const until = Date.now() + (isDoubtful ? longestDoubt : longestNews);
    held().keep({ ...others, [orderId]: Math.max(until, doubleOf(others[orderId])) });
  },
};
