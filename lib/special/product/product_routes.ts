import { pagesLater } from '#core/package.ts';
import type { ProductPayload } from '../base/model/product_payload.ts';
import type { Location } from '../location/model/locations.ts';
import type { Coupon } from '../reward/mix/issued_codes.ts';
import type { OrderPriceCalculator } from '../reward/model/order_price_calculator.ts';
import type { Reward } from '../reward/model/reward.ts';
import type { PaymentItem } from '../reward/payment/payment_item.ts';
import type { TypedOrder } from './model/typed_order.ts';

/** A product's id, what the shop shows and takes along, or what an earlier page of the shop has handed on. */
type ShopArgs = number | string | Partial<ProductPayload> | { product_payload: ProductPayload };

interface TakenCoupon extends Coupon {
  coupon_code: string;
  coupon_title: string;
  /** What the order costs with it. */
  order_price_calculator: OrderPriceCalculator;
}

declare module '#core/routes.ts' {
  interface Routes {
    product(args?: ShopArgs): void;
    product_search(args?: ShopArgs): void;
    product_coupon(args?: {
      /** The order to price; without one a code is only fetched. */
      ordersJson?: readonly unknown[];
      shipping_price?: number;
      only_get_code?: boolean;
      title?: string;
    }): TakenCoupon;
    product_coupon_detail(args: { coupon: Reward; reward_code_data: string }): void;
    /** Begins with what was typed before. */
    product_order(typed?: TypedOrder): void;
    location_store(): Location;
    /** The gateways' pages take the payment's address. This one gives the gateway's own code. */
    vn_pay(url: string): string;
    pay_pal(url: string): 'success' | 'failed';
    ale_pay(url: string): 'success' | 'failed';
    product_payment(args?: { payment_method?: PaymentItem }): void;
  }
}

/** What opens the screens of the shop and the checkout. */
export const productRoutes = pagesLater(
  [
    'product',
    'product_search',
    'product_coupon',
    'product_coupon_detail',
    'product_order',
    'location_store',
    'vn_pay',
    'pay_pal',
    'ale_pay',
    'product_payment',
  ],
  async () => (await import('./product_pages.ts')).productPages,
);
