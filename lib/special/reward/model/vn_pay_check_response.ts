import { flag, maybe, model, one, text } from '#core/base/model.ts';

/** Where an order is paid. */
export class PayLink extends model({
  redirectPaymentGateway: maybe(flag('redirect_payment_gateway')),
  url: maybe(text('url')),
}) {}

export class VnPayCheckResponse extends model({ data: maybe(one('data', () => PayLink)) }) {}
