import { translation } from '#core/base_translation.ts';
import type vi from '../asset/language/vi.json';

/** The texts that all screens share. */
export const BaseTrans = translation<keyof typeof vi>('base')(
  'turn_left_killer',
  'wheel_turn',
  'turn_left_gift',
  'come_back_get_play_turn',
  'game_close',
  'luckyphone_won',
  'receive_gift',
  'invitation_title',
  'reward_of',
  'accumulate_via_phone',
  'not_able_verify_phone_on',
  'have_order_uncompleted',
  'connected_social_account_succ',
  'unconnected_social_account_succ',
  'version',
  'hi_let_us_know_your_dob',
  'rank_up',
  'max_level',
  'from_points',
  'point',
  'short_points',
  'valid_until',
  'call_number',
);
