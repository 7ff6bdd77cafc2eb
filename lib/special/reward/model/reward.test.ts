import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import texts from '../asset/language/vi.json' with { type: 'json' };
import { RewardTrans } from '../reward_trans.ts';
import { Reward, Rewards } from './reward.ts';

const now = new Date('2026-03-02T09:00:00');
const [minute, hour, day] = [60_000, 3_600_000, 86_400_000];
const endingIn = (time: number) =>
  new Reward({ reward_campaign: { id: 5, expired_at: new Date(now.getTime() + time).toISOString() } });

beforeEach(() => void vi.useFakeTimers({ now }));
RewardTrans.table.setDictionary('vi', texts);
afterEach(() => void vi.useRealTimers());

test.each([
  ['ended just now', -1, 'Đã hết hạn'],
  ['ends within the hour', 59 * minute, 'Sắp hết hạn'],
  ['a minute more is no new hour', 5 * hour + minute, 'Còn 5 giờ'],
  ['the last day', 24 * hour - minute, 'Còn 24 giờ'],
  ['exactly a day', day, 'Còn 1 ngày'],
  ['two hours more are a new day', 3 * day + 2 * hour, 'Còn 4 ngày'],
  ['far off', 11 * day, 'Hạn dùng 13/03/2026'],
])('how long a reward still counts: %s', (_name, time, text) => {
  expect(endingIn(time).strEndInTime).toBe(text);
});

test('a reward kept on the phone comes back as it was, private ones included', () => {
  const json = {
    id: 7,
    visibility: 'Private',
    reward_brand: { id: 3, is_partner: true },
    discount: { discount_meta: { channel: 'multiple' } },
    reward_campaign: { id: 407, expired_at: '2026-03-09 23:59:00', used_count: 2 },
  };
  const reward = new Reward(JSON.parse(JSON.stringify(new Reward(json))));
  expect(reward).toMatchObject({ isPrivate: true, isPartner: true, isMultiple: true, campaignId: '407', endInDays: 7 });
  expect(reward.rewardCampaign).toMatchObject({ usedCount: 2, expiredAt: new Date('2026-03-09T23:59:00') });
});

test('an answer without rewards is an empty page', () => {
  expect([new Rewards({ data: [] }).data, new Rewards({}).total, new Reward({}).campaignId]).toEqual([[], 0, '']);
});
