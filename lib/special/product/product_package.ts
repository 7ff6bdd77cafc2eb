import { Bus, BusData } from '#core/bus.ts';
import { contextOf } from '#core/context.ts';
import { ProductContext } from './product_context.ts';

export class ProductListData extends BusData<{ reload(): void }> {}

/** The shop, its cart and the checkout. */
export const ProductPKG = {
  bus: new Bus([ProductListData]),
  of: contextOf(ProductContext),
};
