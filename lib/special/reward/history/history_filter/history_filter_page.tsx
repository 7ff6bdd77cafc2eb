import { BasePage } from '#core/base/base_page.tsx';
import { useNotifier } from '#core/base/consumer.tsx';
import { LoadMoreView } from '#core/base/load_more_view.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { TabPages } from '../../../base/view/tab_pages.tsx';
import { RewardTrans } from '../../reward_trans.ts';
import { categories, HistoryFilterProvider, HistoryFilterViewProvider } from './history_filter_provider.ts';
import { ItemRatingOrder } from './item_rating_order.tsx';
import { ItemRatingProduct } from './item_rating_product.tsx';

/** The customer's orders, one tab for each state. */
export function HistoryFilterPage() {
  const provider = useProvider((view) => new HistoryFilterProvider(view));
  const index = useNotifier(provider.pageIndexNotifier);
  const titles = categories.map(({ text }) => text());
  const title = index === 0 ? RewardTrans.$purchaseHistory : titles[index];
  return (
    <BasePage provider={provider} appBar={{ text: title, backArrow: true }}>
      <TabPages
        titles={titles}
        indexNotifier={provider.pageIndexNotifier}
        buildPage={(place) => <HistoryFilterView status={categories[place]!.status} />}
      />
    </BasePage>
  );
}

function HistoryFilterView({ status }: { status: string }) {
  const provider = useProvider((view) => new HistoryFilterViewProvider(view), { status });
  return (
    <LoadMoreView
      provider={provider}
      buildItemList={provider.itemRatingProduct ? ItemRatingProduct : ItemRatingOrder}
      emptyDataMessage={RewardTrans.$noOrders}
      padding="8px 0 12px"
    />
  );
}
