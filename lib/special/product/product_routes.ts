import { pagesLater } from '#core/package.ts';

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
