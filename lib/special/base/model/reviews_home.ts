import { any, flag, int, many, maybe, model, one, real, text, texts } from '#core/base/model.ts';
import { date } from './date.ts';
import { Order } from './order.ts';

export class Invoice extends model({
  id: any('id'),
  name: text('name'),
  price: int('price'),
  quality: int('quality'),
  totalPrice: int('total_price'),
  size: text('size'),
}) {}

export class Bill extends model({
  type: text('type'),
  netPrice: maybe(int('net_price')),
  taxPrice: maybe(int('tax_price')),
  shippingPrice: maybe(int('shipping_price')),
  promotionPrice: maybe(int('promotion_price')),
  discountValue: maybe(int('discount_value')),
  totalPrice: maybe(int('total_price')),
  note: text('note'),
  invoices: many('invoices', () => Invoice),
}) {}

export class Review extends model({
  id: maybe(int('id')),
  value: maybe(int('value')),
  note: text('note'),
  status: text('status'),
  privateNote: any('private_note'),
  customerId: maybe(int('customer_id')),
  ratedValueTitle: text('rated_value_title'),
  criteria: texts('criteria'),
  createdAt: date('created_at'),
  updatedAt: date('updated_at'),
}) {}

/** The store of the purchase. */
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

/** A purchase that the customer may still rate. */
export class ReviewsHome extends model({
  id: maybe(int('id')),
  points: maybe(int('points')),
  price: maybe(int('price')),
  description: text('description'),
  titleReview: text('title_review'),
  myReview: maybe(one('my_review', () => Review)),
  location: maybe(one('location', () => Location)),
  data: maybe(one('data', () => Bill)),
  allowsReviews: flag('allows_reviews'),
  createdAt: date('created_at'),
  updatedAt: date('updated_at'),
  order: maybe(one('order', () => Order)),
}) {}

export class ReviewsHomes extends model({ data: many('data', () => ReviewsHome) }) {}
