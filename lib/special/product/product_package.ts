import { Bus, BusData } from '#core/bus.ts';
import { contextOf } from '#core/context.ts';
import type { Location } from '../location/model/locations.ts';
import { ProductContext } from './product_context.ts';

export class CouponCodeData extends BusData<{ update_location(store: Location): void }> {}
export class ProductListData extends BusData<{ reload(): void }> {}

/** The shop, its cart and the checkout. */
export const ProductPKG = {
  bus: new Bus([CouponCodeData, ProductListData]),
  of: contextOf(ProductContext),
};
