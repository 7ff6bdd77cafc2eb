import { BaseProvider } from '#core/base/provider.ts';
import { Key } from '#core/base/view.ts';
import { router } from '#core/navigator.ts';
import { prefersReducedMotion } from '#platform/motion.ts';
import type { Location } from '../model/locations.ts';
import { directionsPoint } from '../store_detail/directions_point.ts';
import type { LocationProvider } from './location_provider.ts';

export interface LocationHorizontalProps {
  provider: LocationProvider;
  locations: readonly Location[];
}

const edge = 12;
const restAfter = 140;

export class LocationHorizontalProvider extends BaseProvider<LocationHorizontalProps> {
  readonly stripKey = new Key<HTMLDivElement>();
  #timer: ReturnType<typeof setTimeout> | undefined;
  /** Whether the strip follows a finger or the map. */
  #byHand = false;
  /** The list that the strip began with, of which the later cards may follow. */
  #stores: readonly Location[] = [];

  override onInit() {
    this.watch(this.view.props.provider.location.selected, () => this.#showSelected());
  }

  override dispose() {
    clearTimeout(this.#timer);
    super.dispose();
  }

  onSelectedLocation(location: Location) {
    const { view } = this.view.props.provider;
    if (view.props.isHotel) view.route?.close(location);
    else this.navigateToLocationDetail(location);
  }

  navigateToLocationDetail(location: Location) {
    const here = this.view.props.provider.location.myLocation.value;
    void router.pushNamed('location_detail', {
      location,
      origin: directionsPoint(here?.latitude, here?.longitude, ''),
      destination: directionsPoint(location.mapLatitude, location.mapLongitude, location.fullAddress),
    });
  }

  /** Another list begins with its first card, or with the chosen store where that one has stayed. */
  onNewStores() {
    const stores = this.view.props.provider.location.locations.value;
    if (this.stripKey.current && stores !== this.#stores) this.stripKey.current.scrollLeft = 0;
    this.#stores = stores;
    this.#showSelected('auto');
  }

  onTouch = () => {
    this.#byHand = true;
  };

  /** The card that gets the focus stays in sight. */
  onKey = ({ key }: { key: string }) => {
    this.#byHand = key !== 'Tab';
  };

  onScroll = () => {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => this.#rest(), restAfter);
  };

  /** Grows with the customer's letters. */
  get #cardWidth() {
    return this.stripKey.current?.querySelector<HTMLElement>('[role="listitem"]')?.offsetWidth || 1;
  }

  /** The card that the strip has come to: the first at its beginning, the last at its end. */
  get #reached() {
    const { scrollLeft = 0, scrollWidth = 1, clientWidth = 1 } = this.stripKey.current ?? {};
    const share = scrollLeft / Math.max(1, scrollWidth - clientWidth);
    const index = Math.floor((scrollLeft + share * clientWidth - edge) / this.#cardWidth);
    return Math.min(Math.max(index, 0), this.view.props.locations.length - 1);
  }

  #rest() {
    const { locations, provider } = this.view.props;
    const [index, card] = [this.#reached, this.#cardWidth];
    if (!this.#byHand || !locations[index]) return;
    provider.onCardReached(locations[index]);
    this.#scrollTo((left, width) => Math.min(index * card, Math.max(left, (index + 1) * card + 2 * edge - width)));
  }

  #showSelected(behavior?: ScrollBehavior) {
    const { locations, provider } = this.view.props;
    const index = locations.findIndex(({ id }) => id === provider.location.selected.value);
    if (index < 0 || index === this.#reached) return;
    this.#scrollTo((_, width) => edge + (index + 0.5) * this.#cardWidth - width / 2, behavior);
  }

  #scrollTo(leftFrom: (left: number, width: number) => number, behavior: ScrollBehavior = 'smooth') {
    const strip = this.stripKey.current;
    if (!strip) return;
    this.#byHand = false;
    const left = leftFrom(strip.scrollLeft, strip.clientWidth);
    strip.scrollTo({ left, behavior: prefersReducedMotion() ? 'auto' : behavior });
  }
}
