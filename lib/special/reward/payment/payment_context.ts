import { Context } from '#core/context.ts';

/** How orders are paid: the calls that rewards, checkout and wallet share. */
export class PaymentContext extends Context {}
