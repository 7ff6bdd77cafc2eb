import { Bus, BusData } from '#core/bus.ts';
import { contextOf } from '#core/context.ts';
import { RewardContext } from './reward_context.ts';

export class RewardNewData extends BusData {}
export class RewardData extends BusData {}
export class RewardMineData extends BusData {}
export class RewardMineHistoryData extends BusData {}
export class RewardHistoryData extends BusData {}
export class AccumulateData extends BusData {}
export class HistoryFilterViewData extends BusData {}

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
