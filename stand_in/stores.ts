import { Hono } from 'hono';
import { type Area, districts, provinces, vietnam, wards } from './content/areas.ts';
import { type Store, stores } from './content/stores.ts';
import { metres } from './map_places.ts';
import { invalid, listed, rowOf, speaksOf } from './requests.ts';
import { type Env, refuse } from './world.ts';

/** Kilometres, with one place after the point. */
const distance = ({ map_latitude, map_longitude }: Store, latitude: number, longitude: number) =>
  Math.round(metres([latitude, longitude], [map_latitude, map_longitude]) / 100) / 10;

/** The areas with stores; this list has texts for numbers. */
const withStores = (areas: Area[], key: 'province' | 'district', parentKey: string) =>
  areas
    .filter(({ name }) => stores.some((store) => store[key] === name))
    .map(({ id, name, parent }) => ({ id: String(id), name, type: key, [parentKey]: String(parent) }));

const areasOf = (areas: Area[], key: string, parent: string | undefined) =>
  areas.filter((area) => String(area.parent) === parent).map(({ parent, ...area }) => ({ ...area, [key]: parent }));

/** Where the brand's stores are, and the areas of an address. */
export const storeCalls = new Hono<Env>()
  .get('/v1/locations', (c) => {
    const { q, reward_brand_id, province, district, selected_id, ...from } = c.req.query();
    const [latitude, longitude] = [Number(from.map_latitude ?? 0), Number(from.map_longitude ?? 0)];
    const isPlaced = latitude !== 0 || longitude !== 0;
    const found = stores
      .filter(
        (store) =>
          speaksOf(q, store.name, store.full_address) &&
          (!reward_brand_id || store.reward_brand_ids.includes(Number(reward_brand_id))) &&
          (!province || store.province === province) &&
          (!district || store.district === district),
      )
      .map((store) => ({ ...store, distance: isPlaced ? distance(store, latitude, longitude) : null }));
    const isChosen = ({ id }: Store) => Number(String(id) === selected_id);
    found.sort((a, b) => isChosen(b) - isChosen(a) || (a.distance ?? 0) - (b.distance ?? 0));
    return listed(c, found);
  })
  .get('/v1/locations/:id', (c) => {
    const store = rowOf(c, stores);
    return store ? c.json(store) : refuse(c, 404, 'Không tìm thấy cửa hàng');
  })
  .get('/v1/location-provinces', (c) => c.json({ data: withStores(provinces, 'province', 'country_id') }))
  .get('/v1/location-districts', (c) => {
    const province = provinces.find(({ name }) => name === c.req.query('province'));
    if (!province) return invalid(c, { province: 'Bạn hãy chọn tỉnh/thành phố' });
    const inside = districts.filter(({ parent }) => parent === province.id);
    return c.json({ data: withStores(inside, 'district', 'province_id') });
  })
  .get('/v1/provinces', (c) =>
    c.json({ data: areasOf(provinces, 'country_id', c.req.query('country_id') ?? `${vietnam}`) }),
  )
  .get('/v1/districts', (c) => c.json({ data: areasOf(districts, 'province_id', c.req.query('province_id')) }))
  .get('/v1/wards', (c) => c.json({ data: areasOf(wards, 'district_id', c.req.query('district_id')) }));
