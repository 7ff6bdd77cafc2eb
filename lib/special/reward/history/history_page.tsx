import { BasePage } from '#core/base/base_page.tsx';
import { useNotifier } from '#core/base/consumer.tsx';
import { LoadMoreView } from '#core/base/load_more_view.tsx';
import { BaseProvider } from '#core/base/provider.ts';
import { useProvider } from '#core/base/use_provider.ts';
import { upperCaseFirst } from '#core/text_case.ts';
import { RewardTrans } from '../reward_trans.ts';
import { choose, Selector, SelectorBar } from '../view/selector.tsx';
import { HistoryList, HistoryRow } from './history_row.tsx';
import { type HistoryProps, HistoryViewProvider, sorts } from './history_view_provider.ts';

/** How the customer's points came and went; with `oderOnly` what was bought. */
export function HistoryPage({ title, ...props }: HistoryProps & { title?: string | undefined }) {
  const provider = useProvider((view) => new BaseProvider(view));
  const list = useProvider((view) => new HistoryViewProvider(view), props);
  return (
    <BasePage provider={provider} appBar={{ text: title ?? RewardTrans.$accumulationHistory, backArrow: true }}>
      <HistoryList value={list}>
        <LoadMoreView
          provider={list}
          buildHeader={!props.oderOnly && <Header provider={list} />}
          buildItemList={HistoryRow}
          padding={props.oderOnly ? '8px 0 12px' : '0 0 12px'}
          backgroundList="transparent"
        />
      </HistoryList>
    </BasePage>
  );
}

function Header({ provider }: { provider: HistoryViewProvider }) {
  const category = useNotifier(provider.categoryNotifier);
  const sort = useNotifier(provider.sortNotifier);
  return (
    <SelectorBar>
      <Selector label={RewardTrans.$listOfPoints} value={category.text()} onTap={() => showFilter(provider)} />
      <Selector label={RewardTrans.$sort} value={sort.text()} onTap={() => showSort(provider)} />
    </SelectorBar>
  );
}

function showFilter(provider: HistoryViewProvider) {
  const { categories, categoryNotifier, view } = provider;
  const items = categories.map((category) => ({
    text: category.text(),
    icon: category.icon,
    onTap: () => provider.setHistoryCategory(category),
  }));
  choose(view, RewardTrans.$listOfPoints, items, categories.indexOf(categoryNotifier.value));
}

function showSort(provider: HistoryViewProvider) {
  const items = sorts.map((sort) => ({ text: sort.text(), onTap: () => provider.setSort(sort) }));
  choose(provider.view, upperCaseFirst(RewardTrans.$sort), items, sorts.indexOf(provider.sortNotifier.value));
}
