import { pagesLater } from '#core/package.ts';
import type { SpaItemType } from './child/held_lists.ts';
import type { SpaBooking } from './model/spa_booking.ts';
import type { SpaBookingConfirm, SpaBookingInfo, SpaBookingOrderer, SpaBookingTime } from './model/spa_booking_data.ts';
import type { SpaPackage } from './model/spa_package.ts';
import type { SpaReceipt } from './model/spa_receipt.ts';
import type { SpaTreatment } from './model/spa_treatment.ts';

declare module '#core/routes.ts' {
  interface Routes {
    spa(args?: { title?: string }): void;
    spa_detail(args: {
      spa: SpaReceipt;
      type: SpaItemType | undefined;
      /** Which visit of its package it is, from 1 on. */
      time: number;
      /** When the whole package was used up. */
      completed_at: Date | undefined;
    }): void;
    /** With `true` it begins with the bookings that are over. */
    spa_booking(openHistory?: boolean): void;
    /** With a package it is a visit of that one which is booked. */
    spa_booking_location(bought?: SpaPackage): void;
    spa_booking_info(args: { data: SpaBookingInfo } | { reservation_location_id: number }): void;
    spa_booking_time(data: SpaBookingTime): void;
    spa_booking_orderer(data: SpaBookingOrderer): void;
    spa_booking_confirm(data: SpaBookingConfirm): void;
    spa_booking_detail(booking: SpaBooking): void;
    /** 1 searches the bookings that are over. */
    spa_booking_search(tab?: number): void;
    spa_treatment(args: { spa: SpaPackage; type: SpaItemType }): void;
    spa_treatment_search(): SpaTreatment;
  }
}

/** What opens the screens of the spas. */
export const spaRoutes = pagesLater(
  [
    'spa',
    'spa_detail',
    'spa_booking',
    'spa_booking_location',
    'spa_booking_time',
    'spa_booking_info',
    'spa_booking_orderer',
    'spa_booking_confirm',
    'spa_booking_detail',
    'spa_booking_search',
    'spa_treatment',
    'spa_treatment_search',
  ],
  async () => (await import('./spa_pages.ts')).spaPages,
);
