import { RewardTrans } from '../reward_trans.ts';

/** VNPay's codes for what went wrong, and 259, the app's own for a payment that the brand's server doesn't know. */
const known = ['01', '04', '05', '07', '08', '09', '10', '11', '12', '13', '51', '65', '99', '259'] as const;

export class VnPayCode {
  readonly code: string;

  constructor(code: string) {
    this.code = code;
  }

  /** Tells the customer why the payment failed. */
  getMessage() {
    const code = known.find((one) => one === this.code);
    return code ? RewardTrans.get(`vnpay_${code}`) : RewardTrans.$paymentFailed;
  }
}
