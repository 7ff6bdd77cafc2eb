import { Bus, BusData } from '#core/bus.ts';
import { contextOf } from '#core/context.ts';
import { BasePKG, CustomerData } from '../base/package/base_package.ts';
import { RewardContext } from './reward_context.ts';

export class RewardData extends BusData<{ reload(): void }> {}
export class RewardHistoryData extends BusData<{ reload(): void }> {}
export class AccumulateData extends BusData<{ loading(isLoading: boolean): void }> {}
export class HistoryFilterViewData extends BusData<{ refresh(): void }> {}

/** Rewards, points and the history of both. */
export const RewardPKG = {
  bus: new Bus([RewardData, RewardHistoryData, AccumulateData, HistoryFilterViewData]),
  of: contextOf(RewardContext),
};

BasePKG.bus.listen(CustomerData, { changed: () => RewardPKG.bus.fire(new RewardHistoryData('reload')) });
