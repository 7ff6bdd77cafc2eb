import { any, int, many, maybe, model, one, real, text } from '#core/base/model.ts';
import { date } from './date.ts';

export class Customer extends model({
  id: maybe(int('id')),
  refId: any('ref_id'),
  uid: text('uid'),
  firstName: text('first_name'),
  lastName: text('last_name'),
  name: text('name'),
  email: text('email'),
  countryCode: text('country_code'),
  phone: text('phone'),
  facebookId: any('facebook_id'),
  appleId: any('apple_id'),
  googleId: any('google_id'),
  sex: text('sex'),
  birthday: date('birthday'),
  verifiedPhoneAt: date('verified_phone_at'),
  avatarUrl: text('avatar_url'),
  type: text('type'),
  typeName: text('type_name'),
  company: any('company'),
  fullAddress: text('full_address'),
  address: text('address'),
  ward: any('ward'),
  district: text('district'),
  province: text('province'),
  country: text('country'),
  mapLatitude: maybe(real('map_latitude')),
  mapLongitude: maybe(real('map_longitude')),
  totalPoints: text('total_points'),
  formattedTotalPoints: text('formatted_total_points'),
  points: maybe(int('points')),
  formattedPoints: text('formatted_points'),
  usagePoints: maybe(int('usage_points')),
  formattedUsagePoints: text('formatted_usage_points'),
  level: text('level'),
  levelId: maybe(int('level_id')),
  createdAt: date('created_at'),
  updatedAt: date('updated_at'),
}) {}

export class MiniGameReward extends model({
  id: maybe(int('id')),
  name: text('name'),
  startedAt: text('started_at'),
  /** The last day to use the prize. */
  endedAt: date('ended_at'),
  createdAt: text('created_at'),
  updatedAt: text('updated_at'),
}) {}

/** A prize that the customer has won. */
export class LuckyWheelHistory extends model({
  id: maybe(int('id')),
  customerId: maybe(int('customer_id')),
  /** Where the prize stands among the customer's rewards. */
  campaignId: maybe(int('campaign_id')),
  customer: maybe(one('customer', () => Customer)),
  miniGameRewardId: maybe(int('mini_game_reward_id')),
  miniGameReward: maybe(one('mini_game_reward', () => MiniGameReward)),
  miniGameId: maybe(int('mini_game_id')),
  type: any('type'),
  usedAt: date('used_at'),
  createdAt: date('created_at'),
  updatedAt: date('updated_at'),
}) {}

/** The prizes won at the wheel or from the gift boxes. */
export class LuckyWheelHistorys extends model({ data: many('data', () => LuckyWheelHistory) }) {}
