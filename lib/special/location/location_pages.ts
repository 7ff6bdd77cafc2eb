import { boolOf, intOf, mapOf, stringOf } from '#core/base/data_mix.ts';
import { type PageTable, page } from '#core/package.ts';
import { Location } from './model/locations.ts';

/** The screens of stores and addresses. */
export const locationPages: PageTable = () => ({
  location: page(
    async () => (await import('./store_locator/location_page.tsx')).LocationPage,
    (args) => {
      const { allow_back, reward_brand_id, is_hotel } = mapOf(args);
      return {
        allowBack: boolOf(allow_back),
        rewardBrandId: intOf(reward_brand_id) || undefined,
        isHotel: boolOf(is_hotel),
      };
    },
  ),
  location_detail: page(
    async () => (await import('./store_detail/location_detail_page.tsx')).LocationDetailPage,
    (args) => {
      const { location, origin, destination } = mapOf(args);
      return {
        location: location instanceof Location ? location : new Location(location),
        origin: stringOf(origin),
        destination: stringOf(destination),
      };
    },
  ),
});
