import { BasePage } from '#core/base/base_page.tsx';
import { useNotifier } from '#core/base/consumer.tsx';
import { LoadMoreView, type RowProps } from '#core/base/load_more_view.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { router } from '#core/navigator.ts';
import type { Reward } from '../model/reward.ts';
import type { RewardCategory } from '../model/reward_category.ts';
import { RewardScope } from '../reward_scope.ts';
import { RewardTrans } from '../reward_trans.ts';
import { RewardCard } from '../view/reward_card.tsx';
import { Selector, SelectorBar, SortSelector } from '../view/selector.tsx';
import styles from './reward_category_page.module.css';
import { RewardCategoryViewProvider, sorts } from './reward_category_provider.ts';

/** All rewards of a kind, sorted as the customer likes. */
export function RewardCategoryPage({ category }: { category: RewardCategory }) {
  const list = useProvider((view) => new RewardCategoryViewProvider(view), { category });
  return (
    <BasePage appBar={{ text: RewardTrans.$reward, backArrow: true }}>
      <LoadMoreView provider={list} buildHeader={<Header provider={list} />} buildItemList={Row} padding="0 0 12px" />
    </BasePage>
  );
}

function Header({ provider }: { provider: RewardCategoryViewProvider }) {
  return (
    <SelectorBar>
      <Selector
        view={provider.view}
        title={RewardTrans.$rewardCategory}
        of={provider.categoryNotifier}
        options={useNotifier(provider.categoriesNotifier)}
        row={({ title, imageUrl }) => ({ text: title, icon: imageUrl, tint: false })}
        onSelected={(category) => provider.setCaterogy(category)}
      />
      <SortSelector provider={provider} sorts={sorts} />
    </SelectorBar>
  );
}

function Row({ item: reward }: RowProps<Reward>) {
  const open = () => router.pushNamed('reward_detail', { id: reward.campaignId, reward });
  return <RewardCard reward={reward} fit={RewardScope.blogImageFit} className={styles.card} onTap={open} />;
}
