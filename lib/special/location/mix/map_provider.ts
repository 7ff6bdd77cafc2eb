import { BaseProvider } from '#core/base/provider.ts';
import { LocationMix } from './location_mix.ts';

/** A page with a map. Whoever comes back from the phone's settings may have allowed the place there. */
export abstract class MapProvider<Props> extends BaseProvider<Props> {
  readonly location = new LocationMix(this);

  override resume() {
    super.resume();
    return this.location.permission.onResume();
  }

  override paused() {
    this.location.permission.onPaused();
  }
}
