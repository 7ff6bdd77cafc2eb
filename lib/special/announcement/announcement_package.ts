import { Bus } from '#core/bus.ts';
import { contextOf } from '#core/context.ts';
import { AnnouncementContext } from './announcement_context.ts';

/** What the brand tells its customers one by one. */
export const AnnouncementPKG = { bus: new Bus([]), of: contextOf(AnnouncementContext) };
