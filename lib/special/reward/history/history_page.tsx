import { BasePage } from '#core/base/base_page.tsx';
import { LoadMoreView } from '#core/base/load_more_view.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { RewardTrans } from '../reward_trans.ts';
import { Selector, SelectorBar, SortSelector } from '../view/selector.tsx';
import { HistoryRow } from './history_row.tsx';
import { type HistoryProps, HistoryViewProvider, sorts } from './history_view_provider.ts';

/** How the customer's points came and went; with `oderOnly` what was bought. */
export function HistoryPage({ title, ...props }: HistoryProps & { title?: string | undefined }) {
  const list = useProvider((view) => new HistoryViewProvider(view), props);
  return (
    <BasePage appBar={{ text: title ?? RewardTrans.$accumulationHistory, backArrow: true }}>
      <LoadMoreView
        provider={list}
        buildHeader={!props.oderOnly && <Header provider={list} />}
        buildItemList={HistoryRow}
        emptyDataMessage={props.oderOnly ? RewardTrans.$noOrders : undefined}
        padding={props.oderOnly ? '8px 0 12px' : '0 0 12px'}
      />
    </BasePage>
  );
}

function Header({ provider }: { provider: HistoryViewProvider }) {
  return (
    <SelectorBar>
      <Selector
        view={provider.view}
        title={RewardTrans.$listOfPoints}
        of={provider.categoryNotifier}
        options={provider.categories}
        row={({ text, icon }) => ({ text: text(), icon })}
        onSelected={(category) => provider.setHistoryCategory(category)}
      />
      <SortSelector provider={provider} sorts={sorts} />
    </SelectorBar>
  );
}
