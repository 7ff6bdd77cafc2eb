import { translation } from '#core/base_translation.ts';
import type vi from './asset/language/vi.json';

/** The texts of the wallet. */
export const TopupTrans = translation<keyof typeof vi>('topup')(
  'package',
  'message_select_topup_package',
  'price_changed',
  'gift_sent',
  'credit_added',
);
