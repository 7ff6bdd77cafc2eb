import { BaseTrans } from '../package/base_trans.ts';
import { numberToCurrency } from './utils.ts';

interface PriceWords {
  readonly $contact: string;
  readonly $free: string;
}

/** Writes prices with a feature's own words. What can't be bought has no price: the customer asks the shop. */
export const priceTextWith =
  (words: PriceWords) =>
  (price: number | undefined, { canBuy = true } = {}) => {
    if (!canBuy || price === undefined) return words.$contact;
    return price === 0 ? words.$free : numberToCurrency(price, ' ₫');
  };

export const priceText = priceTextWith(BaseTrans);
