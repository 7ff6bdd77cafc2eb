import { BasePage } from '#core/base/base_page.tsx';
import { Consumer, useNotifier } from '#core/base/consumer.tsx';
import { DotsSpinner } from '#core/base/loading_layer.tsx';
import { StateView } from '#core/base/state_view.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { LocationTrans } from '../location_trans.ts';
import { AddressBar } from '../map/address_bar.tsx';
import { AskPermission } from '../map/ask_permission.tsx';
import { MapView } from '../map/map_view.tsx';
import { LocationHorizontalList } from './location_horizontal_list.tsx';
import styles from './location_page.module.css';
import { type LocationPageProps, LocationProvider } from './location_provider.ts';

/** The card list with the room below it. */
const covered = 204;

interface PartProps {
  provider: LocationProvider;
}

/** The brand's stores on the map and as cards over its foot, each leading the other. */
export function LocationPage(props: LocationPageProps) {
  const provider = useProvider((view) => new LocationProvider(view), props);
  return (
    <BasePage provider={provider} appBar={{ text: LocationTrans.$agencies, backArrow: props.allowBack }}>
      <div className={styles.column}>
        <AddressBar
          addressNotifier={provider.addressNotifier}
          onTap={() => provider.onSearchLocation()}
          onClear={provider.reset}
        />
        <div className={styles.map}>
          <MapView
            location={provider.location}
            label={LocationTrans.$map}
            covered={covered}
            onTapMarker={(id) => provider.onTapMarker(id)}
            onStop={(camera, byHand) => provider.onMapStopped(camera, byHand)}
            onMyLocation={() => provider.onMyLocation()}
          >
            <AskPermission permission={provider.location.permission} onTap={() => provider.onMyLocation()} />
            <Searching provider={provider} />
          </MapView>
          <div className={styles.cards}>
            <Stores provider={provider} />
          </div>
        </div>
      </div>
    </BasePage>
  );
}

function Searching({ provider }: PartProps) {
  return (
    <Consumer of={provider.searchingNotifier}>
      {(searching) =>
        searching && (
          <div className={styles.searching}>
            <DotsSpinner />
          </div>
        )
      }
    </Consumer>
  );
}

function Stores({ provider }: PartProps) {
  const stores = useNotifier(provider.location.locations);
  const searching = useNotifier(provider.searchingNotifier);
  const failed = useNotifier(provider.failedNotifier);
  if (stores.length > 0) return <LocationHorizontalList provider={provider} locations={stores} />;
  if (searching) return null;
  return (
    <div className={styles.notice}>
      {failed ? (
        <StateView state="failed" isPlain onTap={() => provider.search()} />
      ) : (
        <StateView
          state="nothing"
          isPlain
          text={LocationTrans.$noStoreFound}
          label={LocationTrans.$showAllStores}
          onTap={provider.addressNotifier.value ? provider.reset : undefined}
        />
      )}
    </div>
  );
}
