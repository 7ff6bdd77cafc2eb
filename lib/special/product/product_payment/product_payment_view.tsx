import { type Ref, useImperativeHandle } from 'react';
import { useProvider } from '#core/base/use_provider.ts';
import { BounceTap } from '../../base/view/square_button.tsx';
import { TintedIcon } from '../../base/view/tinted_icon.tsx';
import { PaymentMethodsView } from '../../reward/payment/payment_methods/payment_methods_view.tsx';
import { TransferDetails } from '../../reward/payment/payment_methods/transfer_details.tsx';
import { ProductTrans } from '../product_trans.ts';
import { type ProductPaymentProps, ProductPaymentProvider } from './product_payment_provider.ts';
import styles from './product_payment_view.module.css';

interface ProductPaymentViewProps extends ProductPaymentProps {
  /** For who wants the methods loaded again: `paymentKey.current?.fetchPayment()`. */
  viewKey?: Ref<ProductPaymentProvider>;
}

/** The ways to pay a new order, as a part of the checkout. */
export function ProductPaymentView({ viewKey, ...props }: ProductPaymentViewProps) {
  const provider = useProvider((view) => new ProductPaymentProvider(view), props);
  useImperativeHandle(viewKey, () => provider, [provider]);
  return (
    <PaymentMethodsView
      provider={provider}
      title={ProductTrans.$paymentMenthod}
      buildDetails={(item) => (
        <TransferDetails item={item} buildAction={(number) => <CopyButton onTap={() => provider.copy(number)} />} />
      )}
    />
  );
}

const CopyButton = ({ onTap }: { onTap: () => unknown }) => (
  <BounceTap className={styles.copy} label={ProductTrans.$copy} onTap={onTap}>
    <TintedIcon asset="lib/special/product/asset/image/ic_copy.svg" size={18} color="var(--primary)" />
  </BounceTap>
);
