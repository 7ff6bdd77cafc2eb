import { Hono } from 'hono';
import { type Store, stores } from './content/stores.ts';
import type { Env } from './world.ts';

const part = (long_name: string | undefined, ...types: string[]) => ({ long_name, short_name: long_name, types });

/** The map company's answers: what stands at a point is the address of the nearest store. */
export const mapService = new Hono<Env>().get('/geocode/json', (c) => {
  const [latitude = Number.NaN, longitude = Number.NaN] = (c.req.query('latlng') ?? '').split(',').map(Number);
  const away = (store: Store) => Math.hypot(store.map_latitude - latitude, store.map_longitude - longitude);
  const nearest = stores.toSorted((a, b) => away(a) - away(b))[0];
  if (!nearest || Number.isNaN(away(nearest))) return c.json({ status: 'INVALID_REQUEST', results: [] });
  const [, number, street] = /^(\S*\d\S*) (.+)$/.exec(nearest.address) ?? [];
  const address_components = [
    part(number, 'street_number'),
    part(street ?? nearest.address, 'route'),
    part(nearest.ward, 'sublocality', 'political'),
    part(nearest.district, 'administrative_area_level_2', 'political'),
    part(nearest.province, 'administrative_area_level_1', 'political'),
  ].filter(({ long_name }) => long_name);
  return c.json({ status: 'OK', results: [{ formatted_address: nearest.full_address, address_components }] });
});
