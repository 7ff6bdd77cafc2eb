import type { ReactNode } from 'react';
import { PagerProvider } from '#core/base/pager_provider.ts';
import { BaseProvider } from '#core/base/provider.ts';
import { counted } from '../../base/util/counted.ts';
import type { SpaItemType } from '../child/held_lists.ts';
import type { SpaPackage } from '../model/spa_package.ts';
import { SpaTrans } from '../spa_trans.ts';
import { bookNextVisit } from './next_visit.ts';

export interface SpaTreatmentProps {
  spa: SpaPackage;
  /** Nothing where the page was opened without its package. */
  type: SpaItemType | undefined;
}

export interface SpaTreatmentTabs extends SpaTreatmentProps {
  info: ReactNode;
  visits: ReactNode;
}

export class SpaTreatmentProvider extends PagerProvider<SpaTreatmentTabs> {
  override onInit() {
    const { info, visits } = this.view.props;
    this.setFirst(() => SpaTrans.$spaTreatmentInfo, { page: info });
    this.setSecond(this.setDefaultSecondTitle(), { page: visits });
  }

  override setDefaultSecondTitle() {
    return () => counted(SpaTrans.$visits, this.view.props.spa.visits.length);
  }
}

export class SpaTreatmentTabProvider extends BaseProvider<SpaTreatmentProps> {
  onBookingTap = () => this.once(() => bookNextVisit(this, this.view.props.spa));
}
