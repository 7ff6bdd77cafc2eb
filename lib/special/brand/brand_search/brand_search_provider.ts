import type { SearchPayload } from '#core/base/search_notifier.ts';
import { SearchProvider } from '#core/base/search_provider.ts';
import { brandsOf } from '../brand_context.ts';
import { type BrandTarget, openForBrand } from '../brand_target.ts';
import type { Brand } from '../model/brand_model.ts';

export class BrandSearchProvider extends SearchProvider<Brand, BrandTarget> {
  /** All brands show until something is typed. */
  override onReady() {
    super.onReady();
    this.focusField();
  }

  override async onSearchByAPI({ key }: SearchPayload) {
    const { body } = await brandsOf(this.view).getRewardBrand({ title: key });
    return body?.known;
  }

  onItemSelected(brand: Brand) {
    return openForBrand(this.view.props.target, brand);
  }
}
