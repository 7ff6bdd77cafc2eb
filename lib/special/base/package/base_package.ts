import { Bus, BusData } from '#core/bus.ts';
import { contextOf } from '#core/context.ts';
import { BaseContext } from './base_context.ts';

export class QRScanData extends BusData {}
export class DashboardData extends BusData {}
export class HomeData extends BusData {}
export class HomeExtendData extends BusData {}
export class SliderDialogData extends BusData {}
export class SectionHomeData extends BusData {}
export class LuckyNumberData extends BusData {}
export class LuckyNumberHistoryData extends BusData {}

/** The events that all features share, and the calls that all screens do. */
export const BasePKG = {
  bus: new Bus([
    QRScanData,
    DashboardData,
    HomeData,
    HomeExtendData,
    SliderDialogData,
    SectionHomeData,
    LuckyNumberData,
    LuckyNumberHistoryData,
  ]),
  of: contextOf(BaseContext),
};
