import { LoadMoreProvider } from '#core/base/load_more_provider.ts';
import { brandsOf } from './brand_context.ts';
import type { Brand, BrandGroup } from './model/brand_model.ts';

/** The programme's brands, two in a row. */
export abstract class BrandListProvider<P> extends LoadMoreProvider<BrandGroup, P> {
  override async onFetchByAPI(page: number) {
    const { body } = await brandsOf(this.view).getRewardBrand({ pageIndex: page });
    return body?.groups;
  }

  /** The customer has chosen the brand. */
  abstract onItemSelected(brand: Brand): unknown;
}
