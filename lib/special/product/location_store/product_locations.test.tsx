import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { type Opened, router } from '#core/navigator.ts';
import type { LatLng } from '#platform/position.ts';
import { signIn } from '../../../../testing/app.tsx';
import { phoneStandsAt } from '../../../../testing/position.ts';
import { button, pause, showPages } from '../../../../testing/screen.tsx';
import { world } from '../../../../testing/setup.ts';
import type { Location } from '../../location/model/locations.ts';
import { ProductCarts } from '../product_carts.ts';
import { productPages } from '../product_pages.ts';

const here = { latitude: 10, longitude: 106 };
const store = (id: number, name: string, north: number, full_address = `${id} Lê Lợi`) => ({
  id,
  name,
  full_address,
  map_latitude: here.latitude + north,
  map_longitude: here.longitude,
});
const marked = page.getByRole('button', { pressed: true });

let picked: Opened<Location>;

beforeEach(async () => {
  await signIn();
  const data = [store(1, 'Quán xa', 1), store(2, 'Quán gần', 0.01), store(3, 'Quán mới', 0.5, '')];
  await world.misbehave('GET api/v1/locations', { body: { data } });
  await showPages({ home: <h1>Trang chủ</h1>, ...productPages() });
});

test('the nearest store is offered once the phone knows where it is, and the order is picked up there', async () => {
  const place = Promise.withResolvers<LatLng>();
  phoneStandsAt(place.promise);
  picked = router.pushNamed('location_store');
  await expect.element(marked).toHaveAccessibleName(/Quán xa/);
  place.resolve(here);
  await expect.element(marked).toHaveAccessibleName(/Quán gần.*1,1\skm/);
  await expect.element(button(/Quán xa.*111,3\skm/)).toBeVisible();
  await button('Chọn Chi Nhánh').click();
  expect(await picked).toMatchObject({ id: 2 });
  expect([ProductCarts.deliveryType.type, ProductCarts.locationStore?.id]).toEqual(['PICK_UP', 2]);
});

test('the answer to an older search takes no part in the choice', async () => {
  phoneStandsAt(new Promise(() => {}));
  const stores = 'GET api/v1/locations';
  picked = router.pushNamed('location_store');
  await expect.element(marked).toBeVisible();
  await world.forget({ call: stores, answer: 'late', times: 1 });
  await page.getByRole('searchbox').fill('Quận 1');
  await expect.poll(() => world.count(stores)).toBe(1);
  await expect.element(marked).not.toBeInTheDocument();
  await world.misbehave(stores, { body: { data: [store(4, 'Quán bốn', 0), store(5, 'Quán năm', 0)] } });
  await page.getByRole('searchbox').fill('Quán');
  await button(/Quán năm/).click();
  await world.goOn();
  await pause(200);
  await button('Chọn Chi Nhánh').click();
  expect(await picked).toMatchObject({ id: 5 });
});

test('a choice outlasts the news of the place, and needs an address', async () => {
  const place = Promise.withResolvers<LatLng>();
  phoneStandsAt(place.promise);
  picked = router.pushNamed('location_store');
  await button(/Quán mới/).click();
  place.resolve(here);
  await button('Chọn Chi Nhánh').click();
  await expect.element(page.getByText('chưa có địa chỉ', { exact: false })).toBeVisible();
  await expect.element(marked).toHaveAccessibleName(/Quán mới/);
});
