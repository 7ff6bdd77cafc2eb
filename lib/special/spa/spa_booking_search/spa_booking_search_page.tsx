import { type FoundRowProps, SearchPage } from '#core/base/search_page.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { SearchBoxView } from '../../base/view/search_box_view.tsx';
import { BookingCard } from '../child/booking_card.tsx';
import type { SpaBooking } from '../model/spa_booking.ts';
import { SpaTrans } from '../spa_trans.ts';
import { type SpaBookingSearchProps, SpaBookingSearchProvider } from './spa_booking_search_provider.ts';

/** Finds one of the customer's bookings. */
export function SpaBookingSearchPage(props: SpaBookingSearchProps) {
  const provider = useProvider((view) => new SpaBookingSearchProvider(view), props);
  return (
    <SearchPage
      provider={provider}
      appBar={{ text: SpaTrans.$searchBooking, backArrow: true }}
      buildHeader={<SearchBoxView search={provider} hint={SpaTrans.$bookingHintsearch} />}
      buildItemList={FoundBooking}
      initMessage={SpaTrans.$bookingInitMessage}
      cardColor="transparent"
    />
  );
}

const FoundBooking = ({ item }: FoundRowProps<SpaBooking>) => <BookingCard booking={item} />;
