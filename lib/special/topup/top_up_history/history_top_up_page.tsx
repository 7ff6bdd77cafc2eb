import { BasePage } from '#core/base/base_page.tsx';
import { LoadMoreView, type RowProps } from '#core/base/load_more_view.tsx';
import { BaseProvider } from '#core/base/provider.ts';
import { useProvider } from '#core/base/use_provider.ts';
import { EntryCard } from '../../base/view/entry_card.tsx';
import type { DataHistoryTopUp } from '../model/history_topup.ts';
import { TopupTrans } from '../topup_trans.ts';
import { HistoryTopUpItemProvider } from './history_top_up_provider.ts';

/** All that went in and out of the wallet. */
export function HistoryTopUpPage() {
  const provider = useProvider((view) => new BaseProvider(view));
  const list = useProvider((view) => new HistoryTopUpItemProvider(view));
  return (
    <BasePage provider={provider} appBar={{ text: TopupTrans.$historyTitle, backArrow: true }}>
      <LoadMoreView provider={list} buildItemList={MovementCard} padding="8px 0 12px" backgroundList="transparent" />
    </BasePage>
  );
}

const MovementCard = ({ item, provider }: RowProps<DataHistoryTopUp, HistoryTopUpItemProvider>) => (
  <EntryCard
    date={item.time}
    amount={item.getPrice()}
    icon="lib/special/topup/asset/image/history_topup_icon.svg"
    title={`${item.typeLabel}: ${item.number}`}
    status={item.getStatusHistoryTopup()}
    isEnded={!item.isWaiting}
    end={null}
    onTap={() => provider.goToDetailPage(item)}
  />
);
