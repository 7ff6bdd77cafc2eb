/*
 * Serves the wallet balance and the rewards: listing, reading one and redeeming it for points. The
 * reward routes search the world's catalogue, a clone of the imported rewards, and redeeming
 * changes the counts in it, hands the reward to the customer and takes the points.
 */
import { Hono } from 'hono';
import { grant } from './accounts.ts';
import { type Reward, rewards } from './content/rewards.ts';
import { brandService } from './guard.ts';
import { credit } from './purchases.ts';
import { pageOf } from './requests.ts';
import { type Env, refuse, type World } from './world.ts';

/** What can still be redeemed. */
export const catalogue = (_world: World) => structuredClone(rewards);

const sorting: Record<string, (reward: Reward) => string | number> = {
  published_at: ({ created_at }) => created_at,
  purchased_points: ({ reward_campaign }) => reward_campaign.redeem_points,
  title: ({ title }) => title,
};

/**
 * Numbers are subtracted; anything else is compared as text in Vietnamese order.
 */
const compare = (a: string | number, b: string | number) =>
  typeof a === 'number' && typeof b === 'number' ? a - b : String(a).localeCompare(String(b), 'vi');

export const customerServices = new Hono<Env>()
  .get('/topup/balance', brandService, (c) => c.json(c.var.customer?.wallet ?? { balance: 0, user_id: 0 }))

  /** All rewards to redeem, or those that the customer holds. */
  .get('/rewards/mobile/rewards', brandService, (c) => {
    const { owner, is_featured, reward_category_id, channel, sort, sort_direction } = c.req.query();
    const channels = channel?.split(',');
    // Without a customer this is an empty list, not an error.
    const held = c.var.customer?.rewards.filter(({ reward_campaign }) => reward_campaign.remaining_count > 0) ?? [];
    // `filter` makes a new array, so the sort below leaves the catalogue's own order alone. Only
    // 'true' narrows by `is_featured`; 'false' lets everything through.
    const found = (owner === 'true' ? held : c.var.world.part(catalogue)).filter(
      (reward) =>
        (is_featured !== 'true' || reward.is_featured) &&
        (!reward_category_id || reward.reward_category.id === Number(reward_category_id)) &&
        (!channels || channels.includes(reward.discount.discount_meta.channel)),
    );
    // Undefined for a missing or unknown sort key, and the rewards then keep their order.
    const value = sorting[sort ?? ''];
    const direction = sort_direction === 'desc' ? -1 : 1;
    if (value) found.sort((a, b) => compare(value(a), value(b)) * direction);
    // `total` counts all matches, not just those on the page.
    return c.json({ data: { data: pageOf(c, found), total: found.length } });
  })
  .get('/rewards/mobile/campaigns/:id', brandService, (c) => {
    const reward = c.var.world.part(catalogue).find((one) => String(one.reward_campaign.id) === c.req.param('id'));
    return reward ? c.json({ data: reward }) : refuse(c, 404, 'Không tìm thấy ưu đãi');
  })
  .post('/rewards/mobile/campaigns/:id/redeem', brandService, (c) => {
    const { customer, world } = c.var;
    const reward = world.part(catalogue).find((one) => String(one.reward_campaign.id) === c.req.param('id'));
    // A missing customer gets the same 404 as an unknown reward.
    if (!reward || !customer) return refuse(c, 404, 'Không tìm thấy ưu đãi');
    const { redeem_points, remaining_count } = reward.reward_campaign;
    if (remaining_count < 1) return refuse(c, 422, 'Ưu đãi đã được đổi hết');
    // Having exactly the required points is enough.
    if (customer.points.data < redeem_points) return refuse(c, 422, 'Bạn chưa đủ điểm để đổi ưu đãi này');
    // All checks come before the first change, so a refusal leaves everything as it was. Nothing
    // is awaited in between, so no other request can take the last reward meanwhile.
    reward.reward_campaign.remaining_count--;
    reward.reward_campaign.redeemed_count++;
    grant(customer, reward);
    const why = { type: 'used_reward_code', category: 'used_reward_code', description: `Đổi ưu đãi: ${reward.title}` };
    // The negative amount makes this a deduction.
    credit(world, customer, -redeem_points, why);
    return c.json({ message: 'Đổi ưu đãi thành công' });
  });
