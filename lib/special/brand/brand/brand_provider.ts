import { BrandListProvider } from '../brand_list_provider.ts';
import { type BrandTarget, openForBrand } from '../brand_target.ts';
import type { Brand } from '../model/brand_model.ts';

export class BrandViewProvider extends BrandListProvider<BrandTarget> {
  override onItemSelected(brand: Brand) {
    return openForBrand(this.view.props.target, brand);
  }
}
