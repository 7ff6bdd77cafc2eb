import { mapOf, stringOf } from '#core/base/data_mix.ts';
import { type PageTable, page } from '#core/package.ts';
import type { PaymentPayload } from './payment/payment_page/payment_provider.ts';

/** The screens of rewards, points, orders and their payment. */
export const rewardPages: PageTable = () => ({
  accumulate_points: page(async () => (await import('./accumulate/accumulate_page.tsx')).AccumulatePage),
  accumulate_offline: page(
    async () => (await import('./accumulate/offline/accumulate_offline_page.tsx')).AccumulateOfflinePage,
    (args) => {
      const { location_id, qr_code } = mapOf(args);
      return { locationId: stringOf(location_id), qrCode: stringOf(qr_code) };
    },
  ),
  payment: page(
    async () => (await import('./payment/payment_page/payment_page.tsx')).PaymentPage,
    (args) => ({ payload: (mapOf(args).payload as PaymentPayload | undefined) ?? { orderId: 0, totalPrice: 0 } }),
  ),
});
