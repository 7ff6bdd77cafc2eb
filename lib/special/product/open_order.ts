import type { BaseView } from '#core/base/view.ts';
import { router } from '#core/navigator.ts';
import { asCustomer } from '../base/mix/account_gates.ts';
import { ProductCarts } from './product_carts.ts';

/** The cart becomes an order. Who signs in first finds the shop closed, so the terms come along. */
export function openOrder(view: BaseView) {
  const terms = ProductCarts.termsNotifier.value;
  return asCustomer(view, () => {
    ProductCarts.change(terms);
    void router.pushNamed('product_order');
  });
}
