import { Bus, BusData } from '#core/bus.ts';
import { contextOf } from '#core/context.ts';
import { ProductContext } from './product_context.ts';

export class CouponCodeData extends BusData {}
export class ProductListData extends BusData {}

/** The shop, its cart and the checkout. */
export const ProductPKG = {
  bus: new Bus([CouponCodeData, ProductListData]),
  of: contextOf(ProductContext),
};
