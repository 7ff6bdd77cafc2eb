import { BaseProvider } from '#core/base/provider.ts';
import type { ProductPayload } from '../../base/model/product_payload.ts';
import { numberToCurrency } from '../../base/util/utils.ts';
import { openOrder } from '../open_order.ts';
import { ProductCarts } from '../product_carts.ts';

/** The shop around its goods: what is in the cart, and the way to the order. */
export class ProductProvider extends BaseProvider<{ payload: ProductPayload }> {
  /** The page within has a bar to say it. */
  override get allowNetwork() {
    return false;
  }

  get isHotelService() {
    return this.view.props.payload.is_hotel_service;
  }

  /** How many lines, and what they cost. For a stay only the goods that come on top of it count, each piece. */
  get summary() {
    if (!this.isHotelService) {
      const { countSelected, isWaiting, itemsSelected, strTotalPrice } = ProductCarts;
      const known = itemsSelected.length > 0 ? `${strTotalPrice} + …` : '…';
      return { totalItemCount: countSelected, strTotalPrice: isWaiting ? known : strTotalPrice };
    }
    const extras = ProductCarts.itemsSelected.filter(({ value }) => !value.isRoomTemplate);
    const total = extras.reduce((sum, { count, priceByVariant }) => sum + count * (priceByVariant ?? 0), 0);
    return {
      totalItemCount: extras.reduce((sum, { count }) => sum + count, 0),
      strTotalPrice: numberToCurrency(total),
    };
  }

  onTapProductCart = () => {
    const { payload } = this.view.props;
    if (this.isHotelService) return this.view.route?.close();
    ProductCarts.change({ brandId: payload.reward_brand_id });
    return openOrder(this.view);
  };
}
