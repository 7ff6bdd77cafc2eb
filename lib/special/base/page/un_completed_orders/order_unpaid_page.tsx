import { BasePage } from '#core/base/base_page.tsx';
import { LoadMoreView } from '#core/base/load_more_view.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { BaseTrans } from '../../package/base_trans.ts';
import { OrderCard } from './order_card.tsx';
import styles from './order_unpaid_page.module.css';
import { OrderUnpaidProvider, OrderUnpaidViewProvider } from './order_unpaid_provider.ts';

const Gap = () => <div className={styles.gap} />;

/** The customer's orders that are still on their way, with what is left to pay. */
export function OrderUnpaidPage() {
  const orders = useProvider((view) => new OrderUnpaidViewProvider(view));
  const provider = useProvider((view) => new OrderUnpaidProvider(view), { orders });
  return (
    <BasePage provider={provider} appBar={{ text: BaseTrans.$orderUncompleted, backArrow: true }}>
      <LoadMoreView
        provider={orders}
        buildItemList={OrderCard}
        buildSperator={Gap}
        padding="12px 0"
        backgroundList="transparent"
      />
    </BasePage>
  );
}
