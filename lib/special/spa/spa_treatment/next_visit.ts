import { max, min } from 'date-fns';
import type { BaseProvider } from '#core/base/provider.ts';
import { router } from '#core/navigator.ts';
import { SpaBookingInfo, SpaBookingTime } from '../model/spa_booking_data.ts';
import type { SpaPackage } from '../model/spa_package.ts';
import { daysAfter, spaToday } from '../spa_clock.ts';
import { SpaPKG } from '../spa_package.ts';

/** Books the next visit of a package: where the last one was, or wherever the customer likes. */
export const bookNextVisit = (provider: BaseProvider, bought: SpaPackage) =>
  provider.loading(async () => {
    const answer = await SpaPKG.of(provider.view).getAllLocations();
    if (!provider.mounted) return;
    if (!answer.body) return void provider.handleError(answer);
    const last = bought.lastReceipt?.reservation?.reservationLocationId;
    const place = answer.body.data.find(({ id }) => id === last);
    if (!place) return void router.pushNamed('spa_booking_location', bought);
    return void router.pushNamed('spa_booking_time', new SpaBookingTime(new SpaBookingInfo(place), bought));
  });

/** When the body has rested from the last visit: some days later, while the package lasts, and no earlier than today. */
export function nextVisitDay({ visits, spaTreatment, expiredAt }: SpaPackage) {
  const today = spaToday();
  const { reservation } = visits.at(-1) ?? {};
  const last = reservation?.estCheckinAt ?? reservation?.reservedAt;
  if (!last) return today;
  const rested = daysAfter(last, spaTreatment?.timeSeparatorHour ?? 0);
  return max([today, min([rested, expiredAt ?? rested])]);
}
