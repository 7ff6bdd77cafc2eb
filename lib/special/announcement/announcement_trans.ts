import { translation } from '#core/base_translation.ts';
import type vi from './asset/language/vi.json';

/** The texts of the announcements. */
export const AnnouncementTrans = translation<keyof typeof vi>('announcement')();
