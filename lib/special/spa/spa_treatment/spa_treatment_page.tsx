import type { ReactNode } from 'react';
import { ViewLayers } from '#core/base/base_page.tsx';
import { PagerPage } from '#core/base/pager_page.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { BottomButtonView } from '../../base/view/square_button.tsx';
import { EndedBanner } from '../child/ended_banner.tsx';
import { SpaTrans } from '../spa_trans.ts';
import styles from './spa_treatment_page.module.css';
import {
  type SpaTreatmentProps,
  SpaTreatmentProvider,
  SpaTreatmentTabProvider,
  type SpaTreatmentTabs,
} from './spa_treatment_provider.ts';
import { SpaVisits } from './spa_visits.tsx';
import { TreatmentInfo } from './treatment_info.tsx';

/** One package: what it is, and the visits that came of it. */
export function SpaTreatmentPage(props: SpaTreatmentProps) {
  const tabs: SpaTreatmentTabs = {
    ...props,
    info: <Tab {...props}>{() => <TreatmentInfo bought={props.spa} isOver={props.type === 'History'} />}</Tab>,
    visits: (
      <Tab {...props}>
        {({ onBookingTap }) => <SpaVisits bought={props.spa} type={props.type} onBook={onBookingTap} />}
      </Tab>
    ),
  };
  const provider = useProvider((view) => new SpaTreatmentProvider(view), tabs);
  return <PagerPage provider={provider} appBar={{ text: SpaTrans.$myTreatment, backArrow: true }} />;
}

interface TabProps extends SpaTreatmentProps {
  children: (provider: SpaTreatmentTabProvider) => ReactNode;
}

function Tab({ children, ...props }: TabProps) {
  const provider = useProvider((view) => new SpaTreatmentTabProvider(view), props);
  const { spa, type } = props;
  return (
    <ViewLayers provider={provider}>
      <div className={styles.tab}>
        {type === 'History' && (
          <EndedBanner date={spa.isExpired ? spa.expiredAt : spa.completedAt} isExpired={spa.isExpired} />
        )}
        <div className={styles.content}>{children(provider)}</div>
        {type === 'Current' && spa.isBookable && (
          <BottomButtonView text={SpaTrans.$schedule} onTap={provider.onBookingTap} />
        )}
      </div>
    </ViewLayers>
  );
}
