import { Bus, BusData } from '#core/bus.ts';
import { contextOf } from '#core/context.ts';
import { BaseContext } from './base_context.ts';

/** What an icon, a menu item or another screen asks for. */
export interface DashboardAction {
  /** A page, or "#" and a tab's number; the page gets the payload. */
  navigate?: string;
  payload?: unknown;
  /** "contact" or "show_barcode", where there is nothing to navigate to. */
  action?: string;
  /** A tab of the dashboard. */
  index?: number;
  /** Asks a guest to sign in first, or for a verified phone number. */
  authenLogin?: boolean;
  authenPhone?: boolean;
}

export class DashboardData extends BusData<{
  navigate(tab: number): void;
  reward(): void;
  profile(): void;
  showBarcode(): void;
  getBottomBar(tell: (size: { width: number; height: number }) => void): void;
  showLoading(): void;
  hideLoading(): void;
  hideSnack(): void;
  dashboard_action(action: DashboardAction): void;
}> {}
/** For an edition's own block on the home page, which articles show too: the store that one of them is about. */
export class HomeData extends BusData<{ referenceCallback(locationId: number | undefined): void }> {}
export class HomeExtendData extends BusData<{ reload(): void; loadBagdes(): void }> {}
export class SectionHomeData extends BusData<{ reload(): void }> {}
/** Orders, points or rewards may have changed elsewhere: at a store, in a game, by another account. Who shows them follows. */
export class CustomerData extends BusData<{ changed(): void }> {}
export class LuckyNumberData extends BusData<{ reload(): void }> {}
export class LuckyNumberHistoryData extends BusData<{ reload(): void }> {}

/** The events that all features share, and the calls that all screens do. */
export const BasePKG = {
  bus: new Bus([
    DashboardData,
    HomeData,
    HomeExtendData,
    SectionHomeData,
    CustomerData,
    LuckyNumberData,
    LuckyNumberHistoryData,
  ]),
  of: contextOf(BaseContext),
};
