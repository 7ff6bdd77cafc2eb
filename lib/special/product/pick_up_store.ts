import { router } from '#core/navigator.ts';
import { LocationTrans } from '../location/location_trans.ts';
import { Location } from '../location/model/locations.ts';
import { ProductCarts } from './product_carts.ts';
import { ProductTrans } from './product_trans.ts';

/** Where the customer wants to fetch the order. Of several brands, only the one that sells the goods hands them out. */
export async function choosePickUpStore() {
  const store = await router.pushNamed('location_search', {
    title: ProductTrans.$chooseAnything([LocationTrans.$agency]),
    selected_id: ProductCarts.locationStore?.id,
    brand_id: ProductCarts.brandId,
  });
  return store instanceof Location ? store : undefined;
}
