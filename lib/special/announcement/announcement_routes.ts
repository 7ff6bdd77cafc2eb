import { pagesLater } from '#core/package.ts';
import type { Notice } from './model/notice.ts';

declare module '#core/routes.ts' {
  interface Routes {
    announcement(): void;
    /** A notice by its id, or as its opener has it in hand. */
    announcement_detail(notice: string | Notice): void;
  }
}

/** What opens the notices. */
export const announcementRoutes = pagesLater(
  ['announcement', 'announcement_detail'],
  async () => (await import('./announcement_pages.ts')).announcementPages,
);
