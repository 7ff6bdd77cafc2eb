import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { router } from '#core/navigator.ts';
import type { RouteArgs } from '#core/routes.ts';
import type { LatLng } from '#platform/position.ts';
import { phoneStandsAt } from '../../../../testing/position.ts';
import { arrive, button, showPages } from '../../../../testing/screen.tsx';
import { world } from '../../../../testing/setup.ts';
import { ProductPayload } from '../../base/model/product_payload.ts';
import { BaseScope } from '../../base/package/base_scope.ts';
import { locationPages } from '../location_pages.ts';
import { LocationScope } from '../location_scope.ts';

const hanoi = { latitude: 21.0288, longitude: 105.8497 };
const stores = 'GET api/v1/locations';
const marked = page.getByRole('button', { pressed: true });

beforeEach(() => {
  LocationScope.set({ filter_location: true });
  BaseScope.set(undefined);
});

const store = (id: number, name: string, distance: number) => ({
  id,
  name,
  distance,
  full_address: `${id} Lê Lợi`,
  map_latitude: 10.7,
  map_longitude: 106.7,
});

async function openPicker(args: RouteArgs<'location_search'>[0] = {}) {
  await showPages({
    home: <p>Trang chủ</p>,
    ...locationPages(),
    product: (payload) => <p>{JSON.stringify(payload)}</p>,
  });
  const picked = router.pushNamed('location_search', args);
  await arrive('location_search');
  return { picked };
}

test('a marked store keeps its mark when the nearest come first, and is handed back', async () => {
  const place = Promise.withResolvers<LatLng>();
  phoneStandsAt(place.promise);
  const [far, near] = [store(1, 'Quán xa', 9.5), store(2, 'Quán gần', 2)];
  await world.misbehave(stores, { body: { data: [far, near, { id: 3, name: 'Không có trên bản đồ' }] } }, 1);
  const { picked } = await openPicker({ title: 'Nhận tại cửa hàng', selected_id: 1 });
  await expect.element(marked).toHaveAccessibleName('Quán xa 1 Lê Lợi');
  await expect.element(page.getByText('Không có trên bản đồ')).not.toBeInTheDocument();
  await expect.element(page.getByRole('heading', { name: 'Gần bạn nhất' })).not.toBeInTheDocument();

  await world.misbehave(stores, { body: { data: [near, far] } });
  place.resolve(hanoi);
  await expect.poll(() => page.getByRole('listitem').first().element().textContent).toContain('Quán gần');
  await expect.element(marked).toHaveAccessibleName(/^Quán xa 1 Lê Lợi Khoảng cách: 9,5\skm$/);
  await expect.element(page.getByRole('heading', { name: 'Gần bạn nhất' })).toBeVisible();
  const [first, second] = await world.calls(stores);
  expect(first?.query).toMatchObject({ q: '', map_latitude: '0', map_longitude: '0', selected_id: '1' });
  expect(second?.query).toMatchObject({ map_latitude: '21.0288', map_longitude: '105.8497' });

  await button('Chọn Chi Nhánh').click();
  expect(await picked).toMatchObject({ id: 1, name: 'Quán xa' });
});

test('the nearest store is marked as soon as the phone knows where it is', async () => {
  const place = Promise.withResolvers<LatLng>();
  phoneStandsAt(place.promise);
  await openPicker();
  await expect.element(button(/Thảo Điền/).first()).toBeVisible();
  await expect.element(marked).not.toBeInTheDocument();
  place.resolve(hanoi);
  await expect.element(marked).toHaveAccessibleName(/Nhà Thờ/);
});

test('stores are narrowed by province and district', async () => {
  phoneStandsAt(hanoi);
  await world.misbehave('GET api/v1/location-provinces', 500, 1);
  await openPicker();
  await button('Quận/Huyện').click();
  await expect.element(page.getByText('Bạn vui lòng chọn Tỉnh/Thành phố trước')).toBeVisible();
  await button('OK').click();

  await button('Tỉnh/Thành phố').click();
  await button('Đà Nẵng').click();
  await expect.element(marked).toHaveAccessibleName(/Đà Nẵng/);
  await world.misbehave('GET api/v1/location-districts', 500, 1);
  await button('Quận/Huyện').click();
  await button('OK').click();
  await button('Quận/Huyện').click();
  await button('Quận Hải Châu').click();
  await button('Đà Nẵng').click();
  await button('Hà Nội').click();
  await expect.element(button('Quận/Huyện')).toBeVisible();
  await expect.element(marked).toHaveAccessibleName(/Hà Nội/);
  const asked = (await world.calls(stores)).map(({ query }) => [query.province, query.district]);
  expect(asked).toEqual([
    [undefined, undefined],
    ['Đà Nẵng', undefined],
    ['Đà Nẵng', 'Quận Hải Châu'],
    ['Hà Nội', undefined],
  ]);
});

test('the store that was nearest is no choice for a new search, and the arrow hands the typed text back', async () => {
  phoneStandsAt(hanoi);
  const { picked } = await openPicker({ search_key: 'Tây Hồ ' });
  await expect.element(marked).toHaveAccessibleName(/Tây Hồ/);
  expect((await world.calls(stores))[0]?.query.q).toBe('Tây Hồ');
  await world.misbehave(stores, 'late', 1);
  await page.getByRole('searchbox').fill('không có ở đâu');
  await expect.element(marked).not.toBeInTheDocument();
  await button('Chọn Chi Nhánh').click();
  await expect.element(page.getByText('Bạn vui lòng chọn một chi nhánh')).toBeVisible();
  await button('OK').click();
  await button('Quay lại').click();
  expect(await picked).toBe('không có ở đâu');
});

test('a brand that orders by store goes on to its shop with the chosen one', async () => {
  phoneStandsAt(hanoi);
  BaseScope.set({ set_order_location: true });
  const payload = new ProductPayload({ reward_brand_id: 2 });
  await openPicker({ brand_id: 2, target_route: 'product', product_payload: payload });
  await expect.element(marked).toBeVisible();
  await button('Chọn Chi Nhánh').click();
  await arrive('product');
  expect(payload.location).toMatchObject({ province: 'Hà Nội' });
  expect((await world.calls(stores))[0]?.query).toMatchObject({ reward_brand_id: '2' });
});
