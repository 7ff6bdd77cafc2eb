import { pagesLater } from '#core/package.ts';

/** What opens the screens of the wallet. */
export const topupRoutes = pagesLater(
  ['topup_payment', 'top_up', 'top_up_pager', 'history_topup', 'topup_detail', 'gift_card_detail', 'gift_card_by_id'],
  async () => (await import('./topup_pages.ts')).topupPages,
);
