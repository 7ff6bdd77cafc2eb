import { flag, int, maybe, model, one, real, text, texts } from '#core/base/model.ts';
import { date } from '../../base/model/date.ts';

/** The store as its booking settings repeat it. */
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
  rewardRatesValue: int('reward_rates_value'),
  activatedAt: date('activated_at'),
  createdAt: date('created_at'),
  updatedAt: date('updated_at'),
}) {}

/** How a store takes bookings. */
export class ReservationLocation extends model({
  id: maybe(int('id')),
  name: text('name'),
  state: text('state'),
  closedAt: text('closed_at'),
  openedAt: text('opened_at'),
  waitingTime: text('waiting_time'),
  timeSeparator: int('time_separator'),
  duration: int('duration'),
  bookingTimes: texts('booking_times'),
  reservationTimes: texts('reservation_times'),
  reservationWaitingTimes: texts('reservation_waiting_times'),
  rangeDuration: texts('range_duration'),
  canExceedTheNumberOfSlots: flag('can_exceed_the_number_of_slots'),
  timelineLink: text('timeline_link'),
  location: maybe(one('location', () => Location)),
  createdAt: date('created_at'),
  updatedAt: date('updated_at'),
}) {}
