import { doubleOf, intOf, mapOf } from '#core/base/data_mix.ts';
import { type PageTable, page } from '#core/package.ts';

/** Screens that are still to be built. Whatever opens one of them shows the blank page until then. */
const comingPages = ['top_up', 'top_up_pager', 'history_topup', 'topup_detail', 'gift_card_detail', 'gift_card_by_id'];

/** The screens of the wallet. */
export const topupPages: PageTable = () => ({
  ...Object.fromEntries(comingPages.map((name) => [name, () => undefined])),
  topup_payment: page(
    async () => (await import('./topup_payment/topup_payment_page.tsx')).TopUpPaymentPage,
    (args) => {
      const { topup_premayment, order_id } = mapOf(args);
      return { topupPremayment: doubleOf(topup_premayment), orderId: intOf(order_id) || undefined };
    },
  ),
});
