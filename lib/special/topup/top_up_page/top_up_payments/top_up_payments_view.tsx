import { type Ref, useImperativeHandle } from 'react';
import { useProvider } from '#core/base/use_provider.ts';
import { CopyButton } from '../../../reward/payment/payment_methods/copy_button.tsx';
import { PaymentMethodsView } from '../../../reward/payment/payment_methods/payment_methods_view.tsx';
import { TransferDetails } from '../../../reward/payment/payment_methods/transfer_details.tsx';
import { TopupTrans } from '../../topup_trans.ts';
import { TopUpPaymentsProvider } from './top_up_payments_provider.ts';

/** The ways to pay for what goes into the wallet. */
export function TopUpPaymentsView({ viewKey }: { viewKey: Ref<TopUpPaymentsProvider> }) {
  const provider = useProvider((view) => new TopUpPaymentsProvider(view));
  useImperativeHandle(viewKey, () => provider, [provider]);
  return (
    <PaymentMethodsView
      provider={provider}
      title={TopupTrans.$paymentMenthod}
      buildDetails={(item) => (
        <TransferDetails item={item} buildAction={(number) => <CopyButton onTap={() => provider.copy(number)} />} />
      )}
    />
  );
}
