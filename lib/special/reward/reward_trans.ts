import { translation } from '#core/base_translation.ts';
import type vi from './asset/language/vi.json';

/** The texts of the reward and points screens. */
export const RewardTrans = translation<keyof typeof vi>('reward')(
  'point',
  'make_sure_buy_reward',
  'valid_until',
  'due_date',
  'day',
  'hours',
  'receive_at',
  'name',
  'rank_up',
  'max_level',
  'count_products',
  'count_stars',
  'maximum_image',
  'remove_image',
  'payment_order',
  'minimum_amount',
  'payment_app_unavailable',
  'amount_changed',
  'rest_to_pay',
);
