import { mapOf, stringOf } from '#core/base/data_mix.ts';
import { type PageTable, page } from '#core/package.ts';
import type { PaymentItem } from '../reward/payment/payment_item.ts';

/** The argument of a gateway's page is the payment's address. */
const payment = (args: unknown) => ({ url: stringOf(args) });

/** The screens of the shop and the checkout. */
export const productPages: PageTable = () => ({
  vn_pay: page(async () => (await import('./vn_pay/vn_pay_page.tsx')).VnPayPage, payment),
  pay_pal: page(async () => (await import('./pay_pal/pay_pal_page.tsx')).PayPalPage, payment),
  ale_pay: page(async () => (await import('./ale_pay/ale_pay_page.tsx')).AlePayPage, payment),
  product_payment: page(
    async () => (await import('./product_payment/product_payment_page.tsx')).ProductPaymentPage,
    (args) => ({ paymentMethod: mapOf(args).payment_method as PaymentItem | undefined }),
  ),
});
