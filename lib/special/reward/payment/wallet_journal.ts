import { doubleOf, mapOf, parseJson, stringOf } from '#core/base/data_mix.ts';
import type { BaseView } from '#core/base/view.ts';
import { preferences } from '#platform/preferences.ts';
import { TopupPKG } from '../../topup/topup_package.ts';
import { RewardPKG } from '../reward_package.ts';

const storageKey = 'WALLET_PAYMENTS';

/** A payment that has left the wallet, or may have, and that its order doesn't know yet. */
export interface WalletPayment {
  amount: number;
  /** Missing until the wallet has said that it paid. */
  transactionId?: string;
}

const read = () => mapOf(parseJson(preferences.getString(storageKey)));

/**
 * Remembers such payments by their order, also when the app is closed in between, so that nobody pays twice for what
 * only wasn't noted.
 */
export const WalletJournal = {
  find(orderId: number): WalletPayment | undefined {
    const { amount, transactionId } = mapOf(read()[orderId]);
    if (doubleOf(amount) <= 0) return undefined;
    return { amount: doubleOf(amount), ...(transactionId ? { transactionId: stringOf(transactionId) } : {}) };
  },

  write(orderId: number, payment: WalletPayment) {
    return preferences.set(storageKey, JSON.stringify({ ...read(), [orderId]: payment }));
  },

  remove(orderId: number) {
    return preferences.set(storageKey, JSON.stringify({ ...read(), [orderId]: undefined }));
  },
};

/**
 * What came of a payment whose answer may have been lost: the payment, "none" when the wallet made none, or "unknown" when
 * nobody can tell at the moment. The wallet's own list and the order say it.
 */
export async function findWalletPayment(view: BaseView, orderId: number): Promise<WalletPayment | 'none' | 'unknown'> {
  const held = WalletJournal.find(orderId);
  if (!held) return 'none';
  if (held.transactionId) return held;
  const [wallet, order] = await Promise.all([
    TopupPKG.of(view).getTransactions(),
    RewardPKG.of(view).getOrderPayment(orderId),
  ]);
  if (!wallet.body || !order.body?.id) return 'unknown';
  const { spent, payments } = wallet.body.ofOrder(orderId);
  const payment = payments.find(({ amount }) => amount === held.amount);
  if (!payment || spent - order.body.prepaid < held.amount) {
    await WalletJournal.remove(orderId);
    return 'none';
  }
  const found = { amount: held.amount, transactionId: payment.id };
  await WalletJournal.write(orderId, found);
  return found;
}
