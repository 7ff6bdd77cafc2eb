import { Hono } from 'hono';
import {
  type Announcement,
  announcement,
  announcements,
  personal_announcements,
  plain,
} from './content/announcements.ts';
import { linh } from './content/customers.ts';
import { now } from './content/day.ts';
import { brandService, signedIn, visitor } from './guard.ts';
import { pageOf, rowOf } from './requests.ts';
import { type Env, refuse, type World } from './world.ts';

type Inbox = Announcement[];
const inboxes = (_world: World) => new Map<number, Inbox>();
const staffInbox = 0;

function inboxOf(world: World, customer: { profile: { id: number } } | undefined) {
  const all = world.part(inboxes);
  const id = customer?.profile.id ?? staffInbox;
  const inbox =
    all.get(id) ??
    structuredClone(announcements).filter((one) => id === linh.profile.id || !personal_announcements.includes(one.id));
  all.set(id, inbox);
  return inbox;
}

/** Tells a customer something that has just come about. */
export function notify(world: World, customer: { profile: { id: number } }, title: string, body: string) {
  const inbox = inboxOf(world, customer);
  const id = Math.max(...inbox.map((one) => Number(one.id))) + 1;
  inbox.unshift(announcement(id, now(), title, body));
}

const unread = (inbox: Inbox) => inbox.filter(({ isRead }) => !isRead).length;
const read = (announcement: Announcement) => Object.assign(announcement, { isRead: true });

/** A customer's messages, as the service of all brands tells them. */
export const eventCalls = new Hono<Env>()
  .use(brandService)
  .get('/notification', (c) => {
    const inbox = inboxOf(c.var.world, c.var.customer);
    return c.json({ data: { datas: pageOf(c, inbox), totalRecord: inbox.length, totalUnread: unread(inbox) } });
  })
  .use(async (c, next) => {
    const { userId, appId } = c.req.query();
    const own = !c.var.customer || userId === String(c.var.customer.profile.id);
    return own && appId ? next() : refuse(c, 403, 'Tài khoản không khớp');
  })
  .get('/getbyid', (c) => {
    const announcement = inboxOf(c.var.world, c.var.customer).find(({ id }) => id === c.req.query('id'));
    return announcement ? c.json({ data: read(announcement) }) : refuse(c, 404, 'Không tìm thấy thông báo');
  })
  .put('/updateread', (c) => {
    for (const announcement of inboxOf(c.var.world, c.var.customer)) read(announcement);
    return c.json({ message: 'Đã đọc tất cả' });
  });

/** The same messages from the brand's own server. */
export const announcementCalls = new Hono<Env>()
  .on('GET', ['/v1/announcements', '/v1/my/announcements'], signedIn, (c) => {
    const inbox = inboxOf(c.var.world, visitor(c));
    return c.json({ data: pageOf(c, inbox).map(plain), total: inbox.length, unread: unread(inbox) });
  })
  .on('GET', ['/v1/announcements/:id', '/v1/my/announcements/:id'], signedIn, (c) => {
    const announcement = rowOf(c, inboxOf(c.var.world, visitor(c)));
    return announcement ? c.json(plain(read(announcement))) : refuse(c, 404, 'Không tìm thấy thông báo');
  });
