import { any, int, maybe, model, real, text } from '#core/base/model.ts';
import { date } from './date.ts';

/** The store of a purchase, a visit or a pick-up. */
export class Location extends model({
  id: maybe(int('id')),
  name: text('name'),
  phone: text('phone'),
  fullAddress: text('full_address'),
  address: text('address'),
  ward: any('ward'),
  district: text('district'),
  province: text('province'),
  country: text('country'),
  openTime: text('open_time'),
  imageUrl: text('image_url'),
  imageAlt: any('image_alt'),
  mapLatitude: maybe(real('map_latitude')),
  mapLongitude: maybe(real('map_longitude')),
  rewardRatesValue: maybe(real('reward_rates_value')),
  activatedAt: date('activated_at'),
  createdAt: date('created_at'),
  updatedAt: date('updated_at'),
}) {}
