import { translation } from '#core/base_translation.ts';
import type vi from './asset/language/vi.json';

/** The texts of the shop. */
export const ProductTrans = translation<keyof typeof vi>('product')(
  'quantity',
  'max_quantity',
  'available_products',
  'apply_coupon',
  'choose_anything',
  'pls_choose',
  'received_at',
  'time_receive',
  'billions',
  'price_changed',
  'shipping_changed',
  'order_already_placed',
);
