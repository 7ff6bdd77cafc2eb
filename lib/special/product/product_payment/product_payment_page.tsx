import { BasePage } from '#core/base/base_page.tsx';
import { BaseProvider } from '#core/base/provider.ts';
import { useProvider } from '#core/base/use_provider.ts';
import { ProductTrans } from '../product_trans.ts';
import type { ProductPaymentProps } from './product_payment_provider.ts';
import { ProductPaymentView } from './product_payment_view.tsx';

/** The ways to pay as a screen of their own. */
export function ProductPaymentPage(props: ProductPaymentProps) {
  const provider = useProvider((view) => new BaseProvider(view));
  return (
    <BasePage provider={provider} appBar={{ text: ProductTrans.$paymentMenthod, backArrow: true }}>
      <ProductPaymentView {...props} />
    </BasePage>
  );
}
