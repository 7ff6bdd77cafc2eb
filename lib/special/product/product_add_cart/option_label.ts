import { isHexColor } from '../../base/util/utils.ts';
import type { Product } from '../model/product.ts';

/** Names a colour for a screen reader; an option in words speaks for itself. */
export function optionLabel({ variantGroups }: Product, group: number, option: number) {
  const { name = '', variantGroupOptions = [] } = variantGroups[group] ?? {};
  return isHexColor(variantGroupOptions[option]?.titleAvailable) ? `${name} ${option + 1}` : undefined;
}
