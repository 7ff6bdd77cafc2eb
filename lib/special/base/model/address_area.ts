import type { Profile } from './profile.ts';

const idOf = (text: string) => (/^\d+$/.test(text) ? Number(text) : undefined);

/** The parts of an address, as the customer picks them one by one. */
export class AddressArea {
  countryId?: number;
  country?: string;
  provinceId?: number;
  province?: string;
  districtId?: number;
  district?: string;
  wardId?: number;
  ward?: string;
  /** House number and street. */
  address?: string;

  constructor(parts: Partial<Omit<AddressArea, 'fullAddress'>> = {}) {
    Object.assign(this, parts);
  }

  /** The customer's own address, as far as the server has its parts. */
  static ofProfile({ countryId, provinceId, districtId, wardId, ...profile }: Profile) {
    return new AddressArea({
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
  }

  /** Empty until there are a province and a street. Not every province has districts, nor every district wards. */
  get fullAddress() {
    const { provinceId, address, ward, district, province, country } = this;
    if (provinceId === undefined || address === undefined) return '';
    return [address, ward, district, province, country].filter(Boolean).join(', ');
  }
}
