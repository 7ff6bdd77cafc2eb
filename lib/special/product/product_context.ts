import { Context } from '#core/context.ts';

/** The shop's goods, and placing an order. */
export class ProductContext extends Context {}
