import { createContext, use } from 'react';
import { useNotifier } from '#core/base/consumer.tsx';
import type { RowProps } from '#core/base/load_more_view.tsx';
import { SearchPage } from '#core/base/search_page.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { BaseText } from '../../base/package/base_text.ts';
import { RadioButton } from '../../base/view/radio_button.tsx';
import { SearchBoxView } from '../../base/view/search_box_view.tsx';
import { BottomButtonView } from '../../base/view/square_button.tsx';
import { TintedIcon } from '../../base/view/tinted_icon.tsx';
import { LocationTrans } from '../../location/location_trans.ts';
import type { Location } from '../../location/model/locations.ts';
import { ProductTrans } from '../product_trans.ts';
import styles from './product_locations_page.module.css';
import { ProductLocationsProvider } from './product_locations_provider.ts';

const Stores = createContext<ProductLocationsProvider | undefined>(undefined);

const Divider = () => <div className={styles.divider} />;

/** Where an order is picked up; gives the store. */
export function ProductLocationsPage() {
  const provider = useProvider((view) => new ProductLocationsProvider(view));
  return (
    <Stores value={provider}>
      <SearchPage
        provider={provider}
        appBar={{ text: ProductTrans.$deliveryAddress, backArrow: true }}
        buildHeader={
          <SearchBoxView
            value={provider.textController}
            hint={`${ProductTrans.$search}...`}
            onChange={provider.onSearch}
            onClear={provider.clear}
          />
        }
        buildItemList={StoreRow}
        buildSeparator={Divider}
        buildFooter={
          <BottomButtonView text={`${ProductTrans.$choose} ${LocationTrans.$agency}`} onTap={provider.onConfirm} />
        }
      />
    </Stores>
  );
}

function StoreRow({ item: store }: RowProps<Location>) {
  const provider = use(Stores)!;
  const isSelected = useNotifier(provider.selectedLocation) === store;
  const range = store.rangeBetweenLocation;
  return (
    <button
      type="button"
      className={styles.store}
      aria-pressed={isSelected}
      onClick={() => provider.onSelectedLocation(store)}
    >
      <RadioButton selected={isSelected} />
      <span className={styles.text}>
        <span className={styles.head}>
          <span className={isSelected ? BaseText.smallUpperBold : BaseText.smallUpperNormal}>{store.name}</span>
          {range !== undefined && (
            <span className={BaseText.description}>
              {ProductTrans.$range}: {range.toFixed(1)} km
            </span>
          )}
        </span>
        <span className={isSelected ? BaseText.smallMedium : BaseText.smallNormal}>{store.fullAddress}</span>
      </span>
      <TintedIcon asset="lib/special/product/asset/image/ic_marker.svg" size={20} color="var(--primary)" />
    </button>
  );
}
