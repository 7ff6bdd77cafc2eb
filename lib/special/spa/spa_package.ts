import { Bus, BusData } from '#core/bus.ts';
import { contextOf } from '#core/context.ts';
import { SpaContext } from './spa_context.ts';

/** How much the two lists of a page hold. */
interface Counts {
  countCurrent(count: number): void;
  countHistory(count: number): void;
}

/** Of the customer's packages. */
export class SpaData extends BusData<Counts> {}
/** Of the customer's bookings. */
export class SpaBookingData extends BusData<Counts> {}

/** Treatments at the brand's spas. */
export const SpaPKG = { bus: new Bus([SpaData, SpaBookingData]), of: contextOf(SpaContext) };
