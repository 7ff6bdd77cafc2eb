import type { RowProps } from '#core/base/load_more_view.tsx';
import { router } from '#core/navigator.ts';
import type { Order } from '../../base/model/order.ts';
import { BaseTrans } from '../../base/package/base_trans.ts';
import { EntryCard } from '../../base/view/entry_card.tsx';
import { SmallButton } from '../../base/view/small_button.tsx';

const folder = 'lib/special/reward/asset/image';

export function OrderCard({ item: order }: RowProps<Order>) {
  const { id, name, status, createdAt, address, isOnTheWay, orderShippingType, isToPay, totalPrice = 0 } = order;
  const open = () => router.pushNamed('review', { order_id: id });
  return (
    <EntryCard
      date={createdAt}
      icon={`${folder}/${isOnTheWay && !orderShippingType ? 'ic_shipping' : 'ic_shop'}.svg`}
      title={`${BaseTrans.$orderBuy}: ${name}`}
      address={address}
      status={status}
      isEnded={order.isEnded || !status}
      end={isToPay && totalPrice > 0 && <SmallButton text={BaseTrans.$pay} onTap={open} />}
      onTap={open}
    />
  );
}
