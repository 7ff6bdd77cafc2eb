import { PackageManager } from '#core/package_manager.ts';

/** The screen that a message, a banner or a pop-up opens. */
interface RemoteHandle {
  /** The first of them that this edition has. */
  routes: readonly string[];
  arguments?: unknown;
  /** The notice that told of it; opening the screen marks it as read. */
  announcementRef?: string;
}

interface Target {
  detail: string;
  /** Opens without an id, and where the edition has no detail page. */
  list: string;
  arguments(id: string): unknown;
}

const target = (detail: string, list: string, args: (id: string) => unknown): Target => ({
  detail,
  list,
  arguments: args,
});
const whole = (id: string) => (/^[-+]?\d+$/.test(id) ? Number(id) : undefined);

const announcement = target('announcement_detail', 'announcement', (id) => id);
const productAdmin = target('product_admin_detail', 'product_admin_detail', (id) => id);

/** What customers open, by the subject types of the brands' servers. */
const targets: Readonly<Record<number, Target>> = {
  1: announcement,
  2: target('blog_detail', 'blog', (id) => ({ id })),
  3: target('reward_detail', 'reward', (id) => (id ? { id } : { allow_back: true })),
  4: target('warranty_report', 'warranty', whole),
  6: target('gym_detail', 'gym', whole),
  7: target('product', 'product', (id) => ({ id: id || undefined })),
  8: target('wine_take', 'wine', (id) => ({ id: whole(id) })),
  9: target('review', 'history', (id) => ({ reviewID: id })),
  10: target('quote_detail', 'quote', (id) => ({ id })),
  11: target('booking_detail', 'spa_booking', (id) => ({ id: whole(id) })),
  15: target('lucky_number', 'lucky_number', () => undefined),
  16: target('topup_detail', 'history_topup', (id) => ({ transaction_id: id })),
  17: target('product', 'product', (id) => ({ product_type_id: whole(id) })),
};
const announcementLists = [0, 5];

const open = ({ detail, list, arguments: args }: Target, id: string, announcementRef: string): RemoteHandle => ({
  routes: [id ? detail : list, list, 'announcement'],
  arguments: args(id),
  announcementRef,
});

/** The screen for a subject type. Types that the app doesn't know lead to the notice itself, or to the list of notices. */
export function remoteHandle(type: number, id: string, announcementRef: string): RemoteHandle {
  if (PackageManager.configVersion === 'Master')
    return open(type === 8 ? productAdmin : announcement, announcementRef, announcementRef);
  const known = targets[type];
  if (known && (id || known !== announcement)) return open(known, id, announcementRef);
  if (announcementRef && !announcementLists.includes(type)) return open(announcement, announcementRef, announcementRef);
  return { routes: ['announcement'] };
}
