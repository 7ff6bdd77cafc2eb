import { priceTextWith } from '../base/util/price_text.ts';
import { ProductTrans } from './product_trans.ts';

/** A price as the shop writes it everywhere. */
export const priceText = priceTextWith(ProductTrans);
