import { any, flag, int, many, maybe, model, one, text } from '#core/base/model.ts';
import { stringDateToStringDate } from '../util/utils.ts';
import { date } from './date.ts';

/** A notice as the brand's server keeps it. */
export class Announcement extends model({
  id: int('id'),
  title: text('title'),
  content: text('content'),
  contentHtml: text('content_html'),
  customerId: text('customer_id'),
  userId: any('user_id'),
  subjectId: text('subject_id'),
  subjectType: text('subject_type'),
  type: any('type'),
  /** Empty until the customer has read it. */
  readAt: text('read_at'),
  createdAt: text('created_at'),
  updatedAt: text('updated_at'),
  locale: any('locale'),
  localeOrigin: any('locale_origin'),
  visibleToUser: flag('visible_to_user'),
}) {
  get strUpdateAt() {
    return stringDateToStringDate(this.updatedAt);
  }
}

export class Announcements extends model({
  data: many('data', () => Announcement),
  total: int('total'),
  unread: int('unread'),
}) {}

export class Content extends model({
  title: text('title'),
  body: text('body'),
  sound: text('sound'),
  clickAction: text('clickAction'),
  subject: maybe(int('subject')),
  subjectType: maybe(int('subjectType')),
  subjectId: maybe(int('subjectId')),
}) {}

/** A notice as the service of all brands keeps it. */
export class Datas extends model({
  id: text('id'),
  clientId: text('clientId'),
  content: maybe(one('content', () => Content)),
  templateTitle: text('templateTitle'),
  templateBody: text('templateBody'),
  subject: maybe(int('subject')),
  subjectId: maybe(int('subjectId')),
  customerId: maybe(int('customerId')),
  refChannel: maybe(int('refChannel')),
  accountId: maybe(int('accountId')),
  status: maybe(int('status')),
  isRead: flag('isRead'),
  transactionId: text('transactionId'),
  createdAt: date('createdAt'),
  updatedAt: date('updatedAt'),
}) {}

export class AnnouncementV2 extends model({
  datas: many('datas', () => Datas),
  totalRecord: maybe(int('totalRecord')),
  totalUnread: int('totalUnread'),
}) {}

export class AnnouncementsV2 extends model({ data: maybe(one('data', () => AnnouncementV2)) }) {}
export class AnnouncementDetail extends model({ data: maybe(one('data', () => Datas)) }) {}

/** How many notices are unread; the two servers word it differently. */
export class UnreadAnnouncements extends model({
  unread: maybe(int('unread')),
  data: one('data', () => AnnouncementV2),
}) {
  get count() {
    return this.unread ?? this.data.totalUnread;
  }
}
