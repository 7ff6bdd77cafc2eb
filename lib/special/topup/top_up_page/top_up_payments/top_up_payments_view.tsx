import { type Ref, useImperativeHandle } from 'react';
import { useProvider } from '#core/base/use_provider.ts';
import { PaymentMethodsView } from '../../../reward/payment/payment_methods/payment_methods_view.tsx';
import type { ChargeWish } from '../../charging/charge_wish.ts';
import { TopupTrans } from '../../topup_trans.ts';
import { TopUpPaymentsProvider } from './top_up_payments_provider.ts';

interface TopUpPaymentsViewProps {
  viewKey: Ref<TopUpPaymentsProvider>;
  wish: ChargeWish;
}

/** The ways to pay for what goes into the wallet. */
export function TopUpPaymentsView({ viewKey, wish }: TopUpPaymentsViewProps) {
  const provider = useProvider((view) => new TopUpPaymentsProvider(view), { wish });
  useImperativeHandle(viewKey, () => provider, [provider]);
  return <PaymentMethodsView provider={provider} title={TopupTrans.$paymentMenthod} />;
}
