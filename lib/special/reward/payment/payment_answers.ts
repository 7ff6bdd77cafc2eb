import { flag, int, maybe, model, one, real, text } from '#core/base/model.ts';

class PayData extends model({ redirectPaymentGateway: flag('redirect_payment_gateway'), url: text('url') }) {}

/** Where an order is paid online. */
export class VnPayCheckResponse extends model({ data: maybe(one('data', () => PayData)) }) {}

/** What the server says about a payment that the gateway has sent back. */
export class PayResult extends model({ status: text('status') }) {}

/** How far an order is paid. */
export class OrderPayment extends model({
  id: maybe(int('id')),
  totalPrice: real('total_price'),
  prepaid: real('prepaid'),
  paidAt: text('paid_at'),
  paymentStatusId: text('payment_status_id'),
}) {
  get isPaid() {
    return this.paymentStatusId === 'paid' || this.paidAt !== '';
  }
}
