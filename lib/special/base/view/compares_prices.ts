import { useNotifier } from '#core/base/consumer.tsx';
import { BrandSettings } from '../package/brand_settings.ts';

/** Whether products show what they cost before, also once the brand says so later. */
export function useComparesPrices() {
  useNotifier(BrandSettings.keptNotifier);
  return BrandSettings.comparesPrices;
}
