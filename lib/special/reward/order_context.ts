import { PaymentContext } from './payment/payment_context.ts';

/** Points history, orders, prices and reviews. */
export class OrderContext extends PaymentContext {}
