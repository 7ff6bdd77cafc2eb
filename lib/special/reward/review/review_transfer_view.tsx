import { useNotifier } from '#core/base/consumer.tsx';
import { clipboard } from '#platform/clipboard.ts';
import type { Order } from '../../base/model/order.ts';
import { FormView } from '../../base/view/form_view.tsx';
import { itemOf } from '../payment/payment_item.ts';
import { TransferDetails } from '../payment/payment_methods/transfer_details.tsx';
import type { ReviewProvider } from './review_provider.ts';

/** All that the customer's transfer needs, as long as the order waits for it. */
export function ReviewTransferView({ provider, order }: { provider: ReviewProvider; order: Order }) {
  const method = itemOf(useNotifier(provider.listPaymentNotifier), order);
  if (!method?.banks.length || !order.due || order.isPaid || order.isCancelled) return null;
  return (
    <FormView margin="0" padding="16px 20px 0">
      <TransferDetails item={method} order={{ code: order.name, price: order.due }} copy={clipboard.write} />
    </FormView>
  );
}
