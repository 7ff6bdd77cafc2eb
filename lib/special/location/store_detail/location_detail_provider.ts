import { BaseProvider } from '#core/base/provider.ts';
import { openDirections } from '#platform/directions.ts';
import { usualZoom } from '#platform/map.ts';
import { MessageDialog } from '../../base/dialog/message_dialog.tsx';
import { openLink } from '../../base/util/utils.ts';
import { LocationTrans } from '../location_trans.ts';
import { LocationMix, placeOf } from '../mix/location_mix.ts';
import type { Location } from '../model/locations.ts';
import { directionsPoint } from './directions_point.ts';

export interface LocationDetailProps {
  location: Location;
  /** The ends of the way there. */
  origin?: string;
  destination?: string;
}

export class LocationDetailProvider extends BaseProvider<LocationDetailProps> {
  readonly location = new LocationMix(this);

  override onInit() {
    const store = this.view.props.location;
    const target = placeOf(store);
    this.location.locations.value = [store];
    if (target) this.location.steer((map) => map.move({ target, zoom: usualZoom }, false));
  }

  call() {
    return openLink(`tel:${this.view.props.location.phone}`);
  }

  async navigationMap() {
    const { location, origin = '', destination } = this.view.props;
    const store = directionsPoint(location.mapLatitude, location.mapLongitude, location.fullAddress);
    const refused = await openDirections(origin, destination || store);
    if (refused) await MessageDialog.showErrors(this.view, LocationTrans.$noDirections);
  }
}
