import { LoadMoreView, type RowProps } from '#core/base/load_more_view.tsx';
import { PagerPage } from '#core/base/pager_page.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import type { SpaItemType } from '../child/held_lists.ts';
import type { SpaPagerProps } from '../child/spa_pager_provider.ts';
import type { SpaPackage } from '../model/spa_package.ts';
import { SpaTrans } from '../spa_trans.ts';
import { SpaHomeListProvider, SpaHomeProvider } from './spa_home_provider.ts';
import { SpaPackageCard } from './spa_package_card.tsx';

const lists: SpaPagerProps = { current: <SpaPackageList type="Current" />, history: <SpaPackageList type="History" /> };

/** The packages of treatments that the customer has bought. */
export function SpaHomePage({ title }: { title: string | undefined }) {
  const provider = useProvider((view) => new SpaHomeProvider(view), lists);
  return <PagerPage provider={provider} appBar={{ text: title ?? SpaTrans.$myTreatment, backArrow: true }} />;
}

function SpaPackageList({ type }: { type: SpaItemType }) {
  const provider = useProvider((view) => new SpaHomeListProvider(view), { type });
  return (
    <LoadMoreView
      provider={provider}
      buildItemList={SpaPackageRow}
      emptyDataMessage={SpaTrans.$noTreatments}
      padding="8px 0 12px"
    />
  );
}

const SpaPackageRow = ({ item, provider }: RowProps<SpaPackage, SpaHomeListProvider>) => (
  <SpaPackageCard bought={item} type={provider.view.props.type} />
);
