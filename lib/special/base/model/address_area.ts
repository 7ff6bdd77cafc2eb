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

  /** Empty until every part is picked. */
  get fullAddress() {
    const { provinceId, districtId, wardId, address, ward, district, province, country } = this;
    if ([provinceId, districtId, wardId, address].some((part) => part === undefined)) return '';
    return [address, ward, district, province, country].filter(Boolean).join(', ');
  }
}
