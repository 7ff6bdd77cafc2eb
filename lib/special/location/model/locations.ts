import { isMap, listOf } from '#core/base/data_mix.ts';
import { type Field, int, many, maybe, model, one, real, text } from '#core/base/model.ts';
import { date } from '../../base/model/date.ts';
import { ReservationLocation } from './reservation_location.ts';

/** A store of the brand. */
export class Location extends model({
  id: maybe(int('id')),
  name: text('name'),
  phone: text('phone'),
  fullAddress: text('full_address'),
  address: text('address'),
  ward: text('ward'),
  district: text('district'),
  province: text('province'),
  country: text('country'),
  openTime: text('open_time'),
  imageUrl: text('image_url'),
  imageAlt: text('image_alt'),
  mapLatitude: maybe(real('map_latitude')),
  mapLongitude: maybe(real('map_longitude')),
  /** Dong spent for one point. */
  rewardRatesValue: int('reward_rates_value'),
  reservationLocation: maybe(one('reservation_location', () => ReservationLocation)),
  activatedAt: date('activated_at'),
  createdAt: date('created_at'),
  updatedAt: date('updated_at'),
  /** Kilometres, where the app works them out itself. */
  rangeBetweenLocation: maybe(real('range_between_location')),
  /** Kilometres from the customer, as the server tells them. */
  distance: real('distance'),
}) {}

/** A store without a place on the map isn't open to customers. */
const placed = (entry: unknown) => isMap(entry) && entry.map_latitude != null && entry.map_longitude != null;

const placedStores = (key: string): Field<Location[]> => {
  const stores = many(key, () => Location);
  return { ...stores, parse: (raw) => stores.parse(listOf(raw).filter(placed)) };
};

export class Locations extends model({ data: placedStores('data') }) {}
