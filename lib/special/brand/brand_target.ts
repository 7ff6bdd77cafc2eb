import { router } from '#core/navigator.ts';
import type { Brand } from './model/brand_model.ts';

export interface BrandTarget {
  /** What the brand is chosen for: the name of a page, as servers know it. */
  target: string;
}

/** Goes on with the chosen brand. Chosen for nothing in particular, it shows itself. */
export function openForBrand(target: string, brand: Brand) {
  if (target === 'location') return router.pushNamed(target, { allow_back: true, reward_brand_id: brand.id });
  if (target === 'product') return router.pushNamed(target, { reward_brand_id: brand.id });
  return target && target !== 'brand_detail' ? router.pushUnchecked(target) : router.pushNamed('brand_detail', brand);
}
