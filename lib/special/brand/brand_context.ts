import { Context, contextOf } from '#core/context.ts';
import type { Query } from '#core/http.ts';
import { BrandLocationsRepo } from '../base/model/brand_locations.ts';
import { Brands } from './model/brand_model.ts';

/** The brands of an app that serves several. */
class BrandContext extends Context {
  getRewardBrand({ pageIndex, title }: { pageIndex?: number; title?: string }) {
    return this.http.get(Brands, 'v1/reward-brands', { params: { page: pageIndex, title } });
  }

  /** The stores of a brand. */
  getLocation(params: Query) {
    return this.http.get(BrandLocationsRepo, 'v1/locations', { params });
  }
}

/** Its calls and records come with the pages of brands. */
export const brandsOf = contextOf(BrandContext);
