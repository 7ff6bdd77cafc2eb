import { pagesLater } from '#core/package.ts';

/** What opens the screens of rewards, points, orders and their payment. */
export const rewardRoutes = pagesLater(
  [
    'reward',
    'reward_category',
    'reward_detail',
    'my_reward_detail',
    'reward_mine',
    'reward_privilege',
    'accumulate_points',
    'accumulate_offline',
    'history',
    'order_history',
    'prescription',
    'membership',
    'scan_qr_branch',
    'qr_enter',
    'qr_input_pin',
    'qr_confirm',
    'review',
    'review_detail',
    'rating_product',
    'image_attachment',
    'payment',
  ],
  async () => (await import('./reward_pages.ts')).rewardPages,
);
