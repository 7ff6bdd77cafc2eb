import { isMap } from '#core/base/data_mix.ts';
import { any, int, many, maybe, model, one, text } from '#core/base/model.ts';
import { date } from '../../base/model/date.ts';
import { dateToString } from '../../base/util/utils.ts';
import { Reward } from './reward.ts';

class DiscountCode extends model({
  id: int('id'),
  /** The code itself. */
  name: text('name'),
  usageCount: maybe(int('usage_count')),
  limitationUsageCount: maybe(int('limitation_usage_count')),
  qrcodeUrl: text('qrcode_url'),
  barcodeUrl: text('barcode_url'),
  createdAt: text('created_at'),
  updatedAt: text('updated_at'),
}) {}

class Customer extends model({
  id: int('id'),
  name: text('name'),
  phone: text('phone'),
  createdAt: text('created_at'),
  updatedAt: text('updated_at'),
}) {}

/** A code that counts as used. */
export class RewardHistory extends model({
  id: int('id'),
  discountCode: one('discount_code', () => DiscountCode),
  customer: maybe(one('customer', () => Customer)),
  order: any('order'),
  reward: one('reward', () => Reward),
  usedAt: date('used_at'),
  createdAt: text('created_at'),
  updatedAt: text('updated_at'),
}) {
  get strCodeUpdatedDate() {
    return dateToString(this.usedAt, 'HH:mm:ss - dd/MM/yyyy');
  }

  /** An order was paid with it. The server writes [] for no order. */
  get hasOrder() {
    return isMap(this.order) && Object.keys(this.order).length > 0;
  }
}

class Links extends model({ first: text('first'), last: text('last'), prev: any('prev'), next: any('next') }) {}

class Meta extends model({
  currentPage: maybe(int('current_page')),
  from: maybe(int('from')),
  lastPage: maybe(int('last_page')),
  links: many('links', () => Links),
  path: text('path'),
  perPage: maybe(int('per_page')),
  to: maybe(int('to')),
  total: maybe(int('total')),
}) {}

export class RewardHistorys extends model({
  data: many('data', () => RewardHistory),
  links: maybe(one('links', () => Links)),
  meta: maybe(one('meta', () => Meta)),
}) {}
