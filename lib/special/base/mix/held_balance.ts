import { doubleOf } from '#core/base/data_mix.ts';
import { numberToCurrency } from '../util/utils.ts';
import { HeldNotifier } from './held_notifier.ts';

/** What is in the customer's wallet: the server's last word, or undefined before the first. */
export const heldBalance = () =>
  new HeldNotifier('BALANCE', (held) => (held === undefined ? undefined : doubleOf(held)));

/** What nobody knows is never written as 0. */
export const balanceText = (balance: number | undefined, symbol: string) =>
  balance === undefined ? `–${symbol}` : numberToCurrency(Math.trunc(balance), symbol);
