import { router } from '#core/navigator.ts';
import { EntryCard } from '../../base/view/entry_card.tsx';
import { StoreLine } from '../../base/view/store_line.tsx';
import type { SpaBooking } from '../model/spa_booking.ts';
import { SpaTrans } from '../spa_trans.ts';

/** A booking as a row of a list. */
export const BookingCard = ({ booking }: { booking: SpaBooking }) => (
  <EntryCard
    header={
      <StoreLine location={booking.reservationLocation?.location} name={booking.reservationLocation?.name ?? ''} />
    }
    date={booking.reservedAt}
    amount={booking.code}
    icon="lib/special/spa/asset/image/service.svg"
    title={booking.treatmentName || SpaTrans.$spaBookingReceipt}
    status={booking.strState}
    statusColor={booking.colorState}
    isEnded={booking.isEnded}
    onTap={() => router.pushNamed('spa_booking_detail', booking)}
  />
);
