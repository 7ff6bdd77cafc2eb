import { router } from '#core/navigator.ts';
import type { ProductPayload } from '../../base/model/product_payload.ts';
import { BaseTrans } from '../../base/package/base_trans.ts';
import { BrandListProvider } from '../brand_list_provider.ts';
import { openForBrand } from '../brand_target.ts';
import type { Brand } from '../model/brand_model.ts';

export interface SelectBrandProps {
  /** A store of the brand is wanted, to hand back. */
  isHotel: boolean;
  /** Opened with the chosen brand and its store. */
  targetRouteName: string;
  /** What the shop is going to open with. Its opener sees the chosen brand in it. */
  payload: ProductPayload;
}

export class SelectBrandItemProvider extends BrandListProvider<SelectBrandProps> {
  override onItemSelected(brand: Brand) {
    const { isHotel, targetRouteName: target } = this.view.props;
    if (isHotel) return this.#handBack(brand);
    if (!target) return openForBrand(target, brand);
    return target.includes('booking') ? router.pushUnchecked(target, brand.id) : this.#chooseStore(brand);
  }

  async #handBack({ id }: Brand) {
    const location = await router.pushNamed('location', { allow_back: true, is_hotel: true, reward_brand_id: id });
    if (location) this.view.route?.close({ brand_id: id, location });
  }

  async #chooseStore({ id }: Brand) {
    const { payload, targetRouteName: target } = this.view.props;
    payload.reward_brand_id = id;
    const store = await router.pushNamed('location_search', {
      title: BaseTrans.$storeAddress,
      search_key: '',
      brand_id: id,
      product_payload: payload,
      target_route: target === 'product' ? target : undefined,
    });
    // The store comes back where its page doesn't go on by itself.
    if (typeof store !== 'object') return;
    payload.location = store;
    void router.pushUnchecked(target, { product_payload: payload, reward_brand_id: id, allow_back: true });
  }
}
