import { translation } from '#core/base_translation.ts';
import type vi from './asset/language/vi.json';

/** The texts of the stores and addresses. */
export const LocationTrans = translation<keyof typeof vi>('location')(
  'select',
  'please_select',
  'distance',
  'location_of',
);
