import { Hono } from 'hono';
import { type Reward, rewards } from './content/rewards.ts';
import { brandService } from './guard.ts';
import { pageOf } from './requests.ts';
import type { Env } from './world.ts';

const sorting: Record<string, (reward: Reward) => string | number> = {
  published_at: ({ created_at }) => created_at,
  purchased_points: ({ reward_campaign }) => reward_campaign.redeem_points,
  title: ({ title }) => title,
};

const compare = (a: string | number, b: string | number) =>
  typeof a === 'number' && typeof b === 'number' ? a - b : String(a).localeCompare(String(b), 'vi');

export const customerServices = new Hono<Env>()
  .get('/topup/balance', brandService, (c) => c.json(c.var.customer?.wallet ?? { balance: 0, user_id: 0 }))

  /** All rewards to redeem, or those that the customer holds. */
  .get('/rewards/mobile/rewards', brandService, (c) => {
    const { owner, is_featured, reward_category_id, channel, sort, sort_direction } = c.req.query();
    const channels = channel?.split(',');
    const held = c.var.customer?.rewards.filter(({ reward_campaign }) => reward_campaign.remaining_count > 0) ?? [];
    const found = (owner === 'true' ? held : rewards).filter(
      (reward) =>
        (is_featured !== 'true' || reward.is_featured) &&
        (!reward_category_id || reward.reward_category.id === Number(reward_category_id)) &&
        (!channels || channels.includes(reward.discount.discount_meta.channel)),
    );
    const value = sorting[sort ?? ''];
    const direction = sort_direction === 'desc' ? -1 : 1;
    if (value) found.sort((a, b) => compare(value(a), value(b)) * direction);
    return c.json({ data: { data: pageOf(c, found), total: found.length } });
  });
