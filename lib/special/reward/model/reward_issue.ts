import { any, flag, int, maybe, model, one, text } from '#core/base/model.ts';
import { Reward } from './reward.ts';

class DiscountMeta extends model({
  id: int('id'),
  type: text('type'),
  value: int('value'),
  applyFor: text('apply_for'),
  applyWithPromotion: flag('apply_with_promotion'),
  codeType: text('code_type'),
  usageCount: maybe(int('usage_count')),
  channel: text('channel'),
  codeLimitationUsage: maybe(int('code_limitation_usage')),
  autoGenerationCode: any('auto_generation_code'),
}) {}

class Discount extends model({
  id: int('id'),
  name: text('name'),
  type: text('type'),
  isActive: flag('is_active'),
  discountMeta: maybe(one('discount_meta', () => DiscountMeta)),
  limitationUsageCount: maybe(int('limitation_usage_count')),
  startedAt: text('started_at'),
  expiredAt: text('expired_at'),
  createdAt: text('created_at'),
  updatedAt: text('updated_at'),
}) {}

class DiscountCodeMeta extends model({
  id: int('id'),
  usedAt: text('used_at'),
  createdAt: text('created_at'),
  updatedAt: text('updated_at'),
}) {}

/** A code that was given out for an owned reward. */
export class IssuedCode extends model({
  id: int('id'),
  /** The code itself. */
  name: text('name'),
  reward: maybe(one('reward', () => Reward)),
  discount: maybe(one('discount', () => Discount)),
  discountCodeMeta: maybe(one('discount_code_meta', () => DiscountCodeMeta)),
  usageCount: maybe(int('usage_count')),
  limitationUsageCount: maybe(int('limitation_usage_count')),
  qrcodeUrl: text('qrcode_url'),
  barcodeUrl: text('barcode_url'),
  createdAt: text('created_at'),
  updatedAt: text('updated_at'),
}) {}

class Issue extends model({ data: maybe(one('data', () => IssuedCode)) }) {}

export class RewardIssue extends model({ issue: one('data', () => Issue) }) {
  get data() {
    return this.issue.data;
  }
}
