import { translation } from '#core/base_translation.ts';
import type vi from './asset/language/vi.json';

/** The texts of the articles. */
export const BlogTrans = translation<keyof typeof vi>('blog')('featured_title', 'latest_title', 'connection', 'detail');
