import { onTestFinished } from 'vitest';
import { type LatLng, position, type StreetAddress } from '#platform/position.ts';

const street: StreetAddress = {
  subThoroughfare: '31',
  thoroughfare: 'Nhà Thờ',
  subLocality: 'Phường Hàng Trống',
  locality: '',
  subAdministrativeArea: 'Quận Hoàn Kiếm',
  administrativeArea: 'Hà Nội',
};

/** Puts the test's phone at a place, until the test ends. A promise tells it late. */
export function phoneStandsAt(place: LatLng | Promise<LatLng>, address = street) {
  const { current, addressAt } = position;
  Object.assign(position, { current: async () => place, addressAt: async () => address });
  onTestFinished(() => void Object.assign(position, { current, addressAt }));
}
