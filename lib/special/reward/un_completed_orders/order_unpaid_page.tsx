import { BasePage } from '#core/base/base_page.tsx';
import { LoadMoreView } from '#core/base/load_more_view.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { BaseTrans } from '../../base/package/base_trans.ts';
import { RewardTrans } from '../reward_trans.ts';
import { OrderCard } from './order_card.tsx';
import { OrderUnpaidProvider, OrderUnpaidViewProvider } from './order_unpaid_provider.ts';

/** The customer's orders that are still on their way, with what is left to pay. */
export function OrderUnpaidPage() {
  const orders = useProvider((view) => new OrderUnpaidViewProvider(view));
  const provider = useProvider((view) => new OrderUnpaidProvider(view), { orders });
  return (
    <BasePage provider={provider} appBar={{ text: BaseTrans.$orderUncompleted, backArrow: true }}>
      <LoadMoreView
        provider={orders}
        buildItemList={OrderCard}
        emptyDataMessage={RewardTrans.$noOrders}
        padding="8px 0 12px"
      />
    </BasePage>
  );
}
