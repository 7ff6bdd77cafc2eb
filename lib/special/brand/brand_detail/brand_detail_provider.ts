import { LoadMoreProvider } from '#core/base/load_more_provider.ts';
import type { BrandLocations } from '../../base/model/brand_locations.ts';
import { openLink } from '../../base/util/utils.ts';
import { brandsOf } from '../brand_context.ts';
import type { Brand } from '../model/brand_model.ts';

export interface BrandDetailProps {
  brand: Brand;
}

/** A brand's stores. */
export class BrandDetailViewProvider extends LoadMoreProvider<BrandLocations, BrandDetailProps> {
  override async onFetchByAPI(page: number) {
    const { id } = this.view.props.brand;
    if (id === undefined) return [];
    const { body } = await brandsOf(this.view).getLocation({ reward_brand_id: id, page });
    return body?.data;
  }

  callHotLine(phone: string) {
    return openLink(`tel:${phone}`);
  }
}
