import { BaseProvider } from '#core/base/provider.ts';
import { router } from '#core/navigator.ts';
import type { Reward } from '../../reward/model/reward.ts';

export interface ProductCouponDetailProps {
  coupon: Reward;
  code: string;
}

export class ProductCouponDetailProvider extends BaseProvider<ProductCouponDetailProps> {
  /** Back from the shop leads to the page that lies under this one. */
  applyCoupon = () => {
    const { route, props } = this.view;
    if (!route?.isTop) return;
    void router.replaceNamed(route, 'product', { reward_code: props.code, reward_title: props.coupon.title });
  };
}
