import { BasePage } from '#core/base/base_page.tsx';
import { ProductTrans } from '../product_trans.ts';
import type { ProductPaymentProps } from './product_payment_provider.ts';
import { ProductPaymentView } from './product_payment_view.tsx';

/** The ways to pay as a screen of their own. */
export function ProductPaymentPage(props: ProductPaymentProps) {
  return (
    <BasePage appBar={{ text: ProductTrans.$paymentMenthod, backArrow: true }}>
      <ProductPaymentView {...props} />
    </BasePage>
  );
}
