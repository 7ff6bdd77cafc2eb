import { type Ref, useImperativeHandle } from 'react';
import { useProvider } from '#core/base/use_provider.ts';
import { PaymentMethodsView } from '../../reward/payment/payment_methods/payment_methods_view.tsx';
import { ProductTrans } from '../product_trans.ts';
import { type ProductPaymentProps, ProductPaymentProvider } from './product_payment_provider.ts';

interface ProductPaymentViewProps extends ProductPaymentProps {
  /** For who wants the methods loaded again: `paymentKey.current?.fetchPayment()`. */
  viewKey?: Ref<ProductPaymentProvider>;
}

/** The ways to pay a new order, as a part of the checkout. */
export function ProductPaymentView({ viewKey, ...props }: ProductPaymentViewProps) {
  const provider = useProvider((view) => new ProductPaymentProvider(view), props);
  useImperativeHandle(viewKey, () => provider, [provider]);
  return <PaymentMethodsView provider={provider} title={ProductTrans.$paymentMenthod} />;
}
