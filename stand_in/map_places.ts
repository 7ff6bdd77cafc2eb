import type { Area, City, Point } from './content/map/city.ts';
import { type Store, stores } from './content/stores.ts';
import { cities } from './map_drawing.ts';
import { speaksOf } from './requests.ts';

/** An address as the map knows it. */
interface Address {
  number?: string;
  street: string;
  ward: string;
  district: string;
  province: string;
}

interface Found {
  name: string;
  at: Point;
  address: Address;
}

const metresPerDegree = 111_000;
const house = 9;

export function metres([latitude, longitude]: Point, [toLatitude, toLongitude]: Point) {
  const east = (toLongitude - longitude) * Math.cos((latitude * Math.PI) / 180);
  return Math.hypot(toLatitude - latitude, east) * metresPerDegree;
}

const nearest = <T>(list: readonly T[], away: (one: T) => number) =>
  list.reduce((best, one) => (away(one) < away(best) ? one : best));

const cityAt = (at: Point) => cities.find((city) => metres(at, city.at) < 45_000);

const wardAt = (city: City, at: Point) => nearest(city.wards, (ward) => metres(at, ward.at));

/** The point of a street that is the closest, and how far along it lies. */
function closest(path: readonly Point[], at: Point) {
  let along = 0;
  let best = { away: Number.POSITIVE_INFINITY, along: 0 };
  for (let index = 1; index < path.length; index++) {
    const [from, to] = [path[index - 1]!, path[index]!];
    const [dy, dx] = [to[0] - from[0], to[1] - from[1]];
    const share = ((at[0] - from[0]) * dy + (at[1] - from[1]) * dx) / (dy * dy + dx * dx);
    const inside = Math.min(1, Math.max(0, share));
    const length = metres(from, to);
    const away = metres(at, [from[0] + dy * inside, from[1] + dx * inside]);
    if (away < best.away) best = { away, along: along + inside * length };
    along += length;
  }
  return best;
}

/** The place of a house: numbers count from the street's beginning. */
function pointAlong(path: readonly Point[], distance: number): Point {
  let left = distance;
  for (let index = 1; index < path.length; index++) {
    const [from, to] = [path[index - 1]!, path[index]!];
    const length = metres(from, to);
    if (left <= length)
      return [from[0] + ((to[0] - from[0]) * left) / length, from[1] + ((to[1] - from[1]) * left) / length];
    left -= length;
  }
  return path.at(-1)!;
}

function addressOf(city: City, at: Point): Address {
  const street = nearest(city.streets, ({ path }) => closest(path, at).away);
  const { name: ward, district } = wardAt(city, at);
  const number = String(Math.max(1, Math.round(closest(street.path, at).along / house)));
  return { number, street: street.name, ward, district, province: city.province };
}

const addressOfStore = ({ address, ward, district, province }: Store): Address => {
  const [, number, street = address] = /^(\S*\d\S*) (.+)$/.exec(address) ?? [];
  return { number, street, ward, district, province };
};

const written = ({ number, street, ward, district, province }: Address) =>
  [[number, street].filter(Boolean).join(' '), ward, district, province].join(', ');

const part = (long_name: string | undefined, ...types: string[]) => ({ long_name, short_name: long_name, types });

const answer = ({ name, at: [lat, lng], address }: Found) => ({
  name,
  formatted_address: written(address),
  geometry: { location: { lat, lng } },
  place_id: `${lat},${lng}`,
  types: ['street_address'],
  address_components: [
    part(address.number, 'street_number'),
    part(address.street, 'route'),
    part(address.ward, 'administrative_area_level_3', 'political'),
    part(address.district, 'administrative_area_level_2', 'political'),
    part(address.province, 'administrative_area_level_1', 'political'),
  ].filter(({ long_name }) => long_name),
});

const placeOf = (store: Store): Point => [store.map_latitude, store.map_longitude];

/** What the service often names first at a point: its square on the map, in which no street is told. */
export const squareOf = ({ address_components, ...place }: ReturnType<typeof answer>) => ({
  ...place,
  types: ['plus_code'],
  address_components: address_components.filter(({ types }) => types.includes('political')),
});

/** The address at a point: a store's own at its door, the house by the nearest street elsewhere. */
export function placeAt(at: Point) {
  const city = cityAt(at);
  if (!city) return undefined;
  const store = stores.find((one) => metres(at, placeOf(one)) < 25);
  const address = store ? addressOfStore(store) : addressOf(city, at);
  return answer({ name: written(address).split(',')[0]!, at, address });
}

const named = ({ name, border, at = border[0] }: Area) => (name && at ? [{ name, at }] : []);

const known = (): Found[] => [
  ...stores.map((store) => ({ name: store.name, at: placeOf(store), address: addressOfStore(store) })),
  ...cities.flatMap((city) =>
    [...city.landmarks, ...[...city.lakes, ...city.parks].flatMap(named)].map(({ name, at }) => ({
      name,
      at,
      address: { ...addressOf(city, at), number: undefined },
    })),
  ),
];

/** The house on each street of the name; without a number the street's middle. */
function houses(text: string): Found[] {
  const [, number, name = text] = /^(\d+)\S* +(.+)$/.exec(text) ?? [];
  return cities.flatMap((city) =>
    city.streets
      .filter((street) => speaksOf(name, street.name))
      .map((street) => {
        const length = street.path.slice(1).reduce((sum, to, index) => sum + metres(street.path[index]!, to), 0);
        const at = pointAlong(street.path, number ? Math.min(length, Number(number) * house) : length / 2);
        const { name: ward, district } = wardAt(city, at);
        const address = { number, street: street.name, ward, district, province: city.province };
        return { name: [number, street.name].filter(Boolean).join(' '), at, address };
      }),
  );
}

/** "12 Nguyễn Huệ, Quận 1": the first part names the place, district and province have to be in its address. */
export function findPlaces(text: string) {
  const [first = '', ...areas] = text
    .replace(/^(\d+), */, '$1 ')
    .split(',')
    .map((one) => one.trim());
  if (!first) return [];
  const named = known().filter(({ name, address }) => speaksOf(first, name, written(address)));
  return [...named, ...houses(first)]
    .filter(({ address }) => areas.every((one) => one.startsWith('Phường') || speaksOf(one, written(address))))
    .slice(0, 20)
    .map(answer);
}
