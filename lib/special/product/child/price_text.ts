import { numberToCurrency } from '../../base/util/utils.ts';
import { ProductTrans } from '../product_trans.ts';

interface PriceOptions {
  /** What can't be bought has no price: the customer asks the shop. */
  canBuy?: boolean;
  /** For small places: 1.500.000.000 is written 1.5 Tỷ */
  short?: boolean;
}

/** A price as the shop writes it everywhere. */
export function priceText(price: number | undefined, { canBuy = true, short = false }: PriceOptions = {}) {
  if (!canBuy || price === undefined) return ProductTrans.$contact;
  if (price === 0) return ProductTrans.$free;
  if (short && price >= 1e9) return ProductTrans.$billions([(price / 1e9).toFixed(1)]);
  return numberToCurrency(price, ' ₫');
}
