import { router } from '#core/navigator.ts';
import { heldBookings } from '../child/held_lists.ts';
import { SpaListProvider } from '../child/spa_list_provider.ts';
import { SpaPagerProvider } from '../child/spa_pager_provider.ts';
import type { SpaBooking } from '../model/spa_booking.ts';
import { currentStates, pastStates } from '../spa_context.ts';
import { SpaBookingData, SpaPKG } from '../spa_package.ts';
import { SpaTrans } from '../spa_trans.ts';

export class SpaBookingProvider extends SpaPagerProvider {
  protected override readonly Count = SpaBookingData;
  protected override readonly titles = [() => SpaTrans.$present, () => SpaTrans.$bookingHistory] as const;

  protected override askHistory() {
    return SpaPKG.of(this.view).getReservations({ page: 1, state: pastStates });
  }

  search = () => router.pushNamed('spa_booking_search', this.pageNotifier.value);
}

export class SpaBookingListProvider extends SpaListProvider<SpaBooking> {
  protected override readonly Count = SpaBookingData;
  readonly #held = heldBookings(this.view.props.type);

  override held() {
    return this.#held;
  }

  protected override ask(page: number) {
    return SpaPKG.of(this.view).getReservations({
      page,
      state: this.view.props.type === 'Current' ? currentStates : pastStates,
    });
  }
}
