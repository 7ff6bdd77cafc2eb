import { Context } from '#core/context.ts';
import type { Answer } from '#core/http.ts';
import { PackageManager } from '#core/package_manager.ts';
import { ProfileMix } from '../base/mix/profile_mix.ts';
import { HistoryTopUp } from './model/history_topup.ts';
import { PayAnswer } from './model/pay_answer.ts';

/** The service writes money with a fraction: 150 is 150.0 */
const written = (amount: number) => (Number.isInteger(amount) ? amount.toFixed(1) : String(amount));

/** The calls of the wallet. */
export class TopupContext extends Context {
  /** Pays an order from the wallet, though it is asked for with GET. */
  orderTopupPrepaid({ orderId, paymentAmount }: { orderId: number; paymentAmount: number }) {
    const params = { amount: written(paymentAmount), orderId };
    return this.http.get(PayAnswer, 'topup/pay', { ...this.internal, params, noCache: true });
  }

  /** Takes an amount out of the wallet for no order in particular. */
  topupPayment({ paymentAmount }: { paymentAmount: number }) {
    return this.http.post(PayAnswer, `topup/pay?amount=${written(paymentAmount)}`, this.internal);
  }

  /** What went in and out of the wallet. */
  getHistoryTopup() {
    const params = { appId: PackageManager.getDomain(), userId: ProfileMix.customerId };
    return this.http.get(HistoryTopUp, 'topup/api/transactions/list', { ...this.internal, params, noCache: true });
  }
}

/** Where a payment has ended: the address that the service sent the app on to, or named in its answer. */
export const resultLink = ({ redirectUrl, body }: Answer<PayAnswer>) => redirectUrl || body?.message || '';
