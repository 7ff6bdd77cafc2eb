import { Bus, BusData } from '#core/bus.ts';
import { contextOf } from '#core/context.ts';
import { RewardContext } from './reward_context.ts';

export class RewardNewData extends BusData<{ reload(): void }> {}
export class RewardData extends BusData<{
  countRewardMine(count?: number): void;
  updateCount(): void;
  reload(): void;
}> {}
export class RewardMineData extends BusData<{
  countNew(count?: number): void;
  countUsed(count: number): void;
  countDefaultSecondtab(): void;
}> {}
export class RewardMineHistoryData extends BusData<{ reload(): void }> {}
export class RewardHistoryData extends BusData<{ reload(): void }> {}
export class AccumulateData extends BusData<{ loading(isLoading: boolean): void }> {}
export class HistoryFilterViewData extends BusData<{ refresh(): void }> {}

/** Rewards, points and the history of both. */
export const RewardPKG = {
  bus: new Bus([
    RewardNewData,
    RewardData,
    RewardMineData,
    RewardMineHistoryData,
    RewardHistoryData,
    AccumulateData,
    HistoryFilterViewData,
  ]),
  of: contextOf(RewardContext),
};
