import { Bus, BusData } from '#core/bus.ts';
import { contextOf } from '#core/context.ts';
import { Package, type PageBuilder, page } from '#core/package.ts';
import { Config } from '#global/config.ts';
import { BaseContext } from './base_context.ts';

export class QRScanData extends BusData {}
export class DashboardData extends BusData {}
export class HomeData extends BusData {}
export class HomeExtendData extends BusData {}
export class SliderDialogData extends BusData {}
export class SectionHomeData extends BusData {}
export class LuckyNumberData extends BusData {}
export class LuckyNumberHistoryData extends BusData {}

/** The screens and events that all features share. */
class BasePackage extends Package {
  readonly of = contextOf(BaseContext);

  constructor() {
    super(
      new Bus([
        QRScanData,
        DashboardData,
        HomeData,
        HomeExtendData,
        SliderDialogData,
        SectionHomeData,
        LuckyNumberData,
        LuckyNumberHistoryData,
      ]),
    );
  }

  getPages(): Record<string, PageBuilder> {
    return {
      landing: page(
        async () => (await import('../page/blank/blank_page.tsx')).BlankPage,
        () => ({ title: Config.title }),
      ),
    };
  }
}

export const BasePKG = new BasePackage();
