import { use } from 'react';
import type { RowProps } from '#core/base/load_more_view.tsx';
import type { Order } from '../../../base/model/order.ts';
import { BaseTrans } from '../../../base/package/base_trans.ts';
import { numberToCurrency } from '../../../base/util/utils.ts';
import { EntryCard } from '../../../base/view/entry_card.tsx';
import { SmallButton } from '../../../base/view/small_button.tsx';
import { RewardTrans } from '../../reward_trans.ts';
import { Points } from '../points.tsx';
import { OrderList } from './order_list.ts';

/** Where the order goes, or waits for the customer. */
const addressOf = ({ orderShippingAddress, orderShippingType }: Order) =>
  orderShippingAddress?.fullAddress.trim() || orderShippingType?.location?.fullAddress;

/** An order with what is left to do, or the points that it has brought. */
export function ItemRatingOrder({ item: order }: RowProps<Order>) {
  const list = use(OrderList);
  const { name, status, createdAt, totalPrice, earnedPoints } = order;
  const open = () => list?.selectedItems(order);
  const action = list?.isWaitForPay ? RewardTrans.$pay : RewardTrans.$follow;
  return (
    <EntryCard
      date={createdAt}
      amount={totalPrice === undefined ? undefined : numberToCurrency(totalPrice, ' ₫')}
      icon="lib/special/reward/asset/image/ic_order_history.svg"
      title={`${BaseTrans.$orderBuy}: #${name}`}
      address={addressOf(order)}
      status={status}
      isEnded={order.isEnded}
      end={order.isOnTheWay ? <SmallButton text={action} onTap={open} /> : <Points points={earnedPoints} />}
      onTap={open}
    />
  );
}
