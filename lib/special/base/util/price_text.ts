import { BaseTrans } from '../package/base_trans.ts';
import { numberToCurrency } from './utils.ts';

/** A price as the shop writes it everywhere. What can't be bought has none: the customer asks the shop. */
export function priceText(price: number | undefined, { canBuy = true } = {}) {
  if (!canBuy || price === undefined) return BaseTrans.$contact;
  return price === 0 ? BaseTrans.$free : numberToCurrency(price, ' ₫');
}
