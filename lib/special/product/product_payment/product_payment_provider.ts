import { BaseScope } from '../../base/package/base_scope.ts';
import type { PaymentItem } from '../../reward/payment/payment_item.ts';
import { PaymentMethodsProvider } from '../../reward/payment/payment_methods/payment_methods_provider.ts';
import { ProductCarts } from '../product_carts.ts';

export interface ProductPaymentProps {
  /** The method to begin with. */
  paymentMethod?: PaymentItem;
  onSelected?: (item: PaymentItem) => unknown;
}

export class ProductPaymentProvider extends PaymentMethodsProvider<ProductPaymentProps> {
  protected get preset() {
    return this.view.props.paymentMethod;
  }

  /** Where the brand's stores take payments of their own. */
  protected override get locationId() {
    return BaseScope.setOrderLocation ? ProductCarts.locationStore?.id : undefined;
  }

  protected onSelected(item: PaymentItem) {
    return this.view.props.onSelected?.(item);
  }
}
