import type { RowProps } from '#core/base/load_more_view.tsx';
import type { History } from '../../base/model/history.ts';
import { EntryCard } from '../../base/view/entry_card.tsx';
import { SmallButton } from '../../base/view/small_button.tsx';
import { StoreLine } from '../../base/view/store_line.tsx';
import { RewardTrans } from '../reward_trans.ts';
import type { HistoryViewProvider } from './history_view_provider.ts';
import { Points, signedPoints } from './points.tsx';

const folder = 'lib/special/reward/asset/image';

const icons = new Map([
  ['spent_from_affiliate_customer', 'ic_ spent_from_referred_customer'],
  ['referred_to_customer', 'referral_code'],
  ['completed_profile', 'ic_update_profile'],
  ['order_created', 'ic_order_history'],
  ['fast_repair_service', 'fast_repair_service'],
  ['booking', 'ic_booking'],
  ['spa_receipt', 'ic_booking'],
  ['auto_receipt', 'ic_booking'],
]);

export function HistoryRow({ item: entry, provider }: RowProps<History, HistoryViewProvider>) {
  const { data: bill, order, points, price = 0, location } = entry;
  const open = provider.canOpen(entry) ? () => provider.selecedItems(entry) : undefined;
  const follows = bill !== undefined && order?.isOnTheWay === true;
  const isCounted = points !== undefined;
  return (
    <EntryCard
      header={location && <StoreLine location={location} />}
      date={entry.createdAt}
      amount={follows && isCounted && price > 0 ? signedPoints(points) : undefined}
      icon={`${folder}/${icons.get(entry.type) ?? 'ic_reward'}.svg`}
      title={entry.description}
      address={order?.orderShippingAddress?.fullAddress}
      status={(bill && order?.status) || RewardTrans.$implementation}
      isEnded={!order || order.isEnded}
      end={follows ? <SmallButton text={RewardTrans.$follow} onTap={open} /> : isCounted && <Points points={points} />}
      onTap={open}
    />
  );
}
