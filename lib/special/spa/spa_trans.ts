import { translation } from '#core/base_translation.ts';
import type vi from './asset/language/vi.json';

/** The texts of the spa. */
export const SpaTrans = translation<keyof typeof vi>('spa')(
  'hours',
  'minute',
  'expiry_date_with_date',
  'booking_already_there',
  'visit_number',
);
