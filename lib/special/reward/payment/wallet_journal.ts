import { doubleOf, mapOf, parseJson, stringOf } from '#core/base/data_mix.ts';
import { preferences } from '#platform/preferences.ts';

const storageKey = 'WALLET_PAYMENTS';

/** A payment that has left the wallet, or may have, and that its order doesn't know yet. */
export interface WalletPayment {
  amount: number;
  /** When it was asked for, in milliseconds. */
  at?: number;
  /** Missing until the wallet has said that it paid. */
  transactionId?: string;
}

const read = () => mapOf(parseJson(preferences.getString(storageKey)));

// Windows of one browser pay from the same wallet.
preferences.watch(storageKey, () => {});

/**
 * Remembers such payments by their order, also when the app is closed in between, so that nobody pays twice for what
 * only wasn't noted.
 */
export const WalletJournal = {
  get orderIds() {
    return Object.keys(read()).map(Number);
  },

  find(orderId: number): WalletPayment | undefined {
    const { amount, at, transactionId } = mapOf(read()[orderId]);
    if (doubleOf(amount) <= 0) return undefined;
    const held = { amount: doubleOf(amount), at: doubleOf(at) };
    return transactionId ? { ...held, transactionId: stringOf(transactionId) } : held;
  },

  write(orderId: number, payment: WalletPayment) {
    return preferences.set(storageKey, JSON.stringify({ ...read(), [orderId]: payment }));
  },

  async remove(orderId: number) {
    if (this.find(orderId)) await preferences.set(storageKey, JSON.stringify({ ...read(), [orderId]: undefined }));
  },
};
