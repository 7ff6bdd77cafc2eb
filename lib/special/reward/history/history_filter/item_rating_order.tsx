import type { RowProps } from '#core/base/load_more_view.tsx';
import type { Order } from '../../../base/model/order.ts';
import { BaseTrans } from '../../../base/package/base_trans.ts';
import { numberToCurrency } from '../../../base/util/utils.ts';
import { EntryCard } from '../../../base/view/entry_card.tsx';
import { SmallButton } from '../../../base/view/small_button.tsx';
import { waitsForMoney } from '../../review/order_rules.ts';
import { RewardTrans } from '../../reward_trans.ts';
import { Points } from '../points.tsx';
import type { HistoryFilterViewProvider } from './history_filter_provider.ts';

/** An order with what is left to do, or the points that it has brought. */
export function ItemRatingOrder({ item: order, provider }: RowProps<Order, HistoryFilterViewProvider>) {
  const { name, status, createdAt, totalPrice, earnedPoints } = order;
  const open = () => provider.selectedItems(order);
  return (
    <EntryCard
      date={createdAt}
      amount={totalPrice === undefined ? undefined : numberToCurrency(totalPrice, ' ₫')}
      icon="lib/special/reward/asset/image/ic_order_history.svg"
      title={`${BaseTrans.$orderBuy}: #${name}`}
      address={order.address}
      status={status}
      isEnded={order.isEnded}
      end={
        order.isOnTheWay ? (
          <SmallButton text={waitsForMoney(order) ? RewardTrans.$pay : RewardTrans.$follow} onTap={open} />
        ) : (
          !order.isCancelled && <Points points={earnedPoints} />
        )
      }
      onTap={open}
    />
  );
}
