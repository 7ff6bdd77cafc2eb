import { pagesLater } from '#core/package.ts';
import type { TopUpResult } from './topup_payment/result_link.ts';

declare module '#core/routes.ts' {
  interface Routes {
    /** Pays from the wallet: an order, or just an amount in dong. */
    topup_payment(args: { topup_premayment: number; order_id?: number }): TopUpResult;
  }

  /** Pages that are still to be built. */
  interface Routes {
    top_up(): void;
    top_up_pager(): void;
    history_topup(): void;
    topup_detail(): void;
    gift_card_detail(): void;
    gift_card_by_id(): void;
  }
}

/** What opens the screens of the wallet. */
export const topupRoutes = pagesLater(
  ['topup_payment', 'top_up', 'top_up_pager', 'history_topup', 'topup_detail', 'gift_card_detail', 'gift_card_by_id'],
  async () => (await import('./topup_pages.ts')).topupPages,
);
