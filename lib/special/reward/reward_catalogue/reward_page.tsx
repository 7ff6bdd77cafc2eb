import { PagerPage } from '#core/base/pager_page.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { RewardTrans } from '../reward_trans.ts';
import { RewardAllPage } from './reward_all_page.tsx';
import { type RewardProps, RewardProvider } from './reward_provider.ts';

interface RewardPageProps {
  title?: string;
  allowBack?: boolean;
}

const props: RewardProps = { catalogue: <RewardAllPage /> };

/** The customer's way to rewards: what there is, and what they have. */
export function RewardPage({ title = RewardTrans.$reward, allowBack = false }: RewardPageProps) {
  const provider = useProvider((view) => new RewardProvider(view), props);
  return <PagerPage provider={provider} appBar={{ text: title, backArrow: allowBack }} />;
}
