import type { BaseView } from '#core/base/view.ts';
import { router } from '#core/navigator.ts';
import { type LatLng, latLng } from '#platform/position.ts';
import { ProfileMix } from '../../mix/profile_mix.ts';
import { AddressArea } from '../../model/address_area.ts';
import type { Profile } from '../../model/profile.ts';
import { BasePKG } from '../../package/base_package.ts';

/** An address that the customer has just chosen: by its areas, or as a point on the map. */
export interface PickedAddress {
  fullAddress: string;
  area?: AddressArea;
  point?: LatLng;
}

const idOf = (text: string) => (/^\d+$/.test(text) ? Number(text) : undefined);

const heldArea = ({ countryId, provinceId, districtId, wardId, ...profile }: Profile) =>
  new AddressArea({
    countryId: idOf(countryId),
    country: profile.country || undefined,
    provinceId: idOf(provinceId),
    province: profile.province || undefined,
    districtId: idOf(districtId),
    district: profile.district || undefined,
    wardId: idOf(wardId),
    ward: profile.ward || undefined,
    address: profile.address || undefined,
  });

/** What the customer reads in the form. */
export const addressText = (picked: PickedAddress | undefined) =>
  picked?.fullAddress ?? (ProfileMix.profile.fullAddress || heldArea(ProfileMix.profile).fullAddress);

/** The picked address under the server's names. */
export function addressFields({ fullAddress, area, point }: PickedAddress) {
  return {
    country_id: area?.countryId,
    country: area?.country,
    province_id: area?.provinceId,
    province: area?.province,
    district_id: area?.districtId,
    district: area?.district,
    ward_id: area?.wardId,
    ward: area?.ward,
    address: area?.address,
    full_address: fullAddress,
    lat: point?.latitude,
    lng: point?.longitude,
  };
}

/** Shops that charge by distance need the address as a point. */
export const isShippingByDistance = async (view: BaseView) =>
  (await BasePKG.of(view).getShippingCharges()) === 'kilometer';

/** Gives the new address, undefined when the customer leaves without one. */
export async function pickOnMap(last: PickedAddress | undefined) {
  const { mapLatitude, mapLongitude } = ProfileMix.profile;
  let picked: PickedAddress | undefined;
  const page = router.pushNamed('address_map', {
    data: last?.point ?? latLng(mapLatitude, mapLongitude),
    address: addressText(last),
    on_confirm: (point: LatLng, fullAddress: string) => {
      picked = { point, fullAddress };
      page.route.close();
    },
  });
  await page;
  return picked;
}

/** The same, from one area to the next. */
export async function pickArea(last: PickedAddress | undefined) {
  let picked: PickedAddress | undefined;
  const page = router.pushNamed('address_area', {
    data: last?.area ?? heldArea(ProfileMix.profile),
    on_confirm: (area: AddressArea) => {
      picked = { area, fullAddress: area.fullAddress };
      page.route.close();
    },
  });
  await page;
  return picked;
}
