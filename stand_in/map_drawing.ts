import { escaped } from '../tools/escaped.ts';
import type { Area, City, Point, Rank } from './content/map/city.ts';
import { borders, highways, land, rivers, towns } from './content/map/country.ts';
import { danang } from './content/map/danang.ts';
import { hanoi } from './content/map/hanoi.ts';
import { saigon } from './content/map/saigon.ts';

export const cities: City[] = [saigon, hanoi, danang];

export const tileSize = 256;
const colours = {
  sea: '#aed3e3',
  land: '#f6f3ec',
  built: '#efebe2',
  park: '#cfe5c3',
  airport: '#e4e1ea',
  border: '#b9aec2',
  lane: '#fbfaf6',
  name: '#5d6470',
  district: '#7c8290',
  waterName: '#4c87a3',
  parkName: '#4f7f4a',
  landmark: '#8a5a44',
};

/** A place in pixels of the whole world's map at one zoom. */
export type Pixel = readonly [x: number, y: number];

const world = (zoom: number) => tileSize * 2 ** zoom;

export function pixel([latitude, longitude]: Point, zoom: number): Pixel {
  const north = Math.asinh(Math.tan((latitude * Math.PI) / 180)) / Math.PI;
  return [((longitude + 180) / 360) * world(zoom), ((1 - north) / 2) * world(zoom)];
}

const pixelsPerMetre = (zoom: number, latitude: number) =>
  world(zoom) / (40_075_017 * Math.cos((latitude * Math.PI) / 180));

/** What one tile shows, with a margin for broad lines. */
interface Frame {
  zoom: number;
  left: number;
  top: number;
}

const margin = 48;

function meets({ left, top }: Frame, pixels: readonly Pixel[]) {
  const xs = pixels.map(([x]) => x - left);
  const ys = pixels.map(([, y]) => y - top);
  const edge = tileSize + margin;
  return Math.min(...xs) < edge && Math.max(...xs) > -margin && Math.min(...ys) < edge && Math.max(...ys) > -margin;
}

const round = (value: number) => Math.round(value * 10) / 10;

/** A path through the points that bends softly at each of them. */
function curve(pixels: readonly Pixel[], { left, top }: Frame, closed = false) {
  const count = pixels.length;
  const at = (index: number) => pixels[closed ? (index + count) % count : Math.min(Math.max(index, 0), count - 1)]!;
  const reach = (index: number) => {
    const [[ax, ay], [x, y], [bx, by]] = [at(index - 1), at(index), at(index + 1)];
    const shorter = Math.min(Math.hypot(x - ax, y - ay), Math.hypot(bx - x, by - y));
    const length = Math.hypot(bx - ax, by - ay) || 1;
    return [((bx - ax) / length) * shorter * 0.35, ((by - ay) / length) * shorter * 0.35] as const;
  };
  const write = (x: number, y: number) => `${round(x - left)} ${round(y - top)}`;
  let path = `M${write(...at(0))}`;
  for (let index = 1; index < (closed ? count + 1 : count); index++) {
    const [[x1, y1], [x2, y2]] = [at(index - 1), at(index)];
    const [[dx1, dy1], [dx2, dy2]] = [reach(index - 1), reach(index)];
    path += `C${write(x1 + dx1, y1 + dy1)} ${write(x2 - dx2, y2 - dy2)} ${write(x2, y2)}`;
  }
  return path;
}

/** The part of a wide shape that a tile can show: shores are long. */
function clipped(pixels: readonly Pixel[], { left, top }: Frame) {
  const sides = [
    [0, left - margin, 1],
    [0, left + tileSize + margin, -1],
    [1, top - margin, 1],
    [1, top + tileSize + margin, -1],
  ] as const;
  let shape = [...pixels];
  for (const [axis, edge, sign] of sides) {
    const depth = (point: Pixel) => (point[axis] - edge) * sign;
    shape = shape.flatMap((point, index) => {
      const before = shape.at(index - 1)!;
      const [from, to] = [depth(before), depth(point)];
      const share = from / (from - to);
      const crossing: Pixel = [before[0] + (point[0] - before[0]) * share, before[1] + (point[1] - before[1]) * share];
      return [...(from < 0 !== to < 0 ? [crossing] : []), ...(to >= 0 ? [point] : [])];
    });
  }
  return shape;
}

const straight = (pixels: readonly Pixel[], { left, top }: Frame) =>
  `M${pixels.map(([x, y]) => `${round(x - left)} ${round(y - top)}`).join('L')}Z`;

function shore(border: readonly Point[], frame: Frame) {
  const shape = clipped(
    border.map((place) => pixel(place, frame.zoom)),
    frame,
  );
  return shape.length > 2 ? straight(shape, frame) : '';
}

function shapes(areas: readonly Area[], frame: Frame, colour: string, draw = curve) {
  const paths = areas
    .map(({ border }) => border.map((place) => pixel(place, frame.zoom)))
    .filter((pixels) => meets(frame, pixels))
    .map((pixels) => draw(pixels, frame, true));
  if (paths.length === 0) return '';
  return `<path d="${paths.join('')}" fill="${colour}" stroke="${colour}" stroke-width="3" stroke-linejoin="round"/>`;
}

/** Town parks have corners, a mountain has none. */
const parkShape: typeof curve = (pixels, frame) =>
  pixels.length > 8 ? curve(pixels, frame, true) : straight(pixels, frame);

function line(pixels: readonly Pixel[], frame: Frame, look: string) {
  return meets(frame, pixels) ? `<path d="${curve(pixels, frame)}" ${look}/>` : '';
}

// --- side streets ----------------------------------------------------------------------------------------------------

const chance = (a: number, b: number) => {
  const value = Math.sin(a * 127.1 + b * 311.7) * 43_758.5453;
  return value - Math.floor(value);
};

function isInside([y, x]: Point, border: readonly Point[]) {
  let inside = false;
  for (const [index, [y1, x1]] of border.entries()) {
    const [y2, x2] = border.at(index - 1)!;
    if (y1 > y !== y2 > y && x < ((x2 - x1) * (y - y1)) / (y2 - y1) + x1) inside = !inside;
  }
  return inside;
}

const block = 0.0013;

/** Lanes aren't told one by one: blocks of about 140 metres, each a little different, stand for them. */
function lanes({ built, streeted, turn }: City, frame: Frame) {
  const [sin, cos] = [Math.sin(turn), Math.cos(turn)];
  const corner = (column: number, row: number): Point => {
    const x = (column + (chance(column, row) - 0.5) * 0.3) * block;
    const y = (row + (chance(row, column + 7) - 0.5) * 0.3) * block;
    return [y * cos + x * sin, x * cos - y * sin];
  };
  const size = world(frame.zoom);
  const placeAt = (x: number, y: number): Point => [
    (Math.atan(Math.sinh(Math.PI * (1 - (2 * y) / size))) * 180) / Math.PI,
    (x / size) * 360 - 180,
  ];
  const ends = [0, tileSize].flatMap((x) => [0, tileSize].map((y) => placeAt(frame.left + x, frame.top + y)));
  const columns = ends.map(([y, x]) => (x * cos + y * sin) / block);
  const rows = ends.map(([y, x]) => (y * cos - x * sin) / block);
  let path = '';
  for (let column = Math.floor(Math.min(...columns)) - 1; column <= Math.max(...columns) + 1; column++)
    for (let row = Math.floor(Math.min(...rows)) - 1; row <= Math.max(...rows) + 1; row++) {
      const from = corner(column, row);
      if (!isInside(from, built) || isInside(from, streeted)) continue;
      for (const [right, up] of [
        [1, 0],
        [0, 1],
      ] as const) {
        if (chance(column * 3 + right, row * 5 + up) < 0.2) continue;
        const [[x1, y1], [x2, y2]] = [pixel(from, frame.zoom), pixel(corner(column + right, row + up), frame.zoom)];
        path += `M${round(x1 - frame.left)} ${round(y1 - frame.top)}L${round(x2 - frame.left)} ${round(y2 - frame.top)}`;
      }
    }
  return path && `<path d="${path}" fill="none" stroke="${colours.lane}" stroke-width="${laneWidth(frame.zoom)}"/>`;
}

const laneWidth = (zoom: number) => [1, 1.6, 3, 5, 8][zoom - 14] ?? 10;

// --- streets ---------------------------------------------------------------------------------------------------------

const firstZoom: Record<Rank, number> = { 1: 10, 2: 12, 3: 14 };
const widths: Record<Rank, readonly number[]> = {
  1: [1.4, 2, 2.8, 4, 5.5, 8, 11, 15, 21],
  2: [0, 0, 1.6, 2.6, 4, 6, 9, 12, 17],
  3: [0, 0, 0, 0, 2.2, 4, 6.5, 9, 13],
};

const widthOf = (rank: Rank, zoom: number) => widths[rank][zoom - 10] ?? widths[rank].at(-1)! * 1.4;

function streets(city: City, frame: Frame) {
  const shown = city.streets
    .filter(({ rank }) => frame.zoom >= firstZoom[rank])
    .map(({ rank, path }) => ({ rank, pixels: path.map((place) => pixel(place, frame.zoom)) }))
    .filter(({ pixels }) => meets(frame, pixels))
    .toSorted((a, b) => b.rank - a.rank)
    .map(({ rank, pixels }) => ({ rank, path: curve(pixels, frame), width: widthOf(rank, frame.zoom) }));
  const edges = shown.map(({ rank, path, width }) => {
    const colour = rank === 1 ? '#e3c483' : '#d9d3c6';
    return `<path d="${path}" stroke="${colour}" stroke-width="${width + (frame.zoom < 14 ? 1 : 1.6)}"/>`;
  });
  const surfaces = shown.map(({ rank, path, width }) => {
    const colour = rank === 1 ? '#fde9b8' : '#fff';
    return `<path d="${path}" stroke="${colour}" stroke-width="${width}"/>`;
  });
  return `<g fill="none" stroke-linecap="round" stroke-linejoin="round">${edges.join('')}${surfaces.join('')}</g>`;
}

// --- names -----------------------------------------------------------------------------------------------------------

interface Name {
  text: string;
  at: Pixel;
  size: number;
  colour: string;
  /** In degrees, along its street. */
  turn?: number;
  style?: string;
  dot?: boolean;
}

const cell = 10;

/** The names of a zoom, the more important ones first: a name that would touch another isn't written. */
class Names {
  readonly list: Name[] = [];
  readonly #taken = new Set<string>();

  add(name: Name) {
    const { at, size, turn = 0 } = name;
    const half = widthOfText(name) / 2;
    const [cos, sin] = [Math.cos((turn * Math.PI) / 180), Math.sin((turn * Math.PI) / 180)];
    const cells = new Set<string>();
    for (let along = -half - 6; along <= half + 6; along += cell / 2)
      for (let across = -size * 0.7; across <= size * 0.7; across += cell / 2) {
        const [x, y] = [at[0] + along * cos - across * sin, at[1] + along * sin + across * cos];
        cells.add(`${Math.floor(x / cell)} ${Math.floor(y / cell)}`);
      }
    if ([...cells].some((one) => this.#taken.has(one))) return;
    for (const one of cells) this.#taken.add(one);
    this.list.push(name);
  }
}

const widthOfText = ({ text, size, style }: Name) =>
  text.length * size * (style?.includes('letter-spacing') ? 0.72 : 0.54);

/** "Quận Bình Thạnh" is known as "Bình Thạnh", but "Quận 1" by its number. */
const short = (name: string) => name.replace(/^(Quận|Thành phố|Phường) (?=\D)/, '');

function middle(border: readonly Point[], zoom: number): Pixel {
  const pixels = border.map((place) => pixel(place, zoom));
  const [xs, ys] = [pixels.map(([x]) => x), pixels.map(([, y]) => y)];
  return [(Math.min(...xs) + Math.max(...xs)) / 2, (Math.min(...ys) + Math.max(...ys)) / 2];
}

function areaNames(names: Names, areas: readonly Area[], zoom: number, colour: string) {
  for (const { name, border, at } of areas) {
    const width = Math.hypot(
      ...(minus(pixel(border[0]!, zoom), pixel(border[border.length >> 1]!, zoom)) as [number, number]),
    );
    if (name && width > 42)
      names.add({
        text: name,
        at: at ? pixel(at, zoom) : middle(border, zoom),
        size: 11,
        colour,
        style: 'font-style="italic"',
      });
  }
}

const minus = ([x1, y1]: Pixel, [x2, y2]: Pixel): Pixel => [x1 - x2, y1 - y2];

/** Writes a name along its line, again and again on a long one, where it is straight enough. */
function lineNames(
  names: Names,
  text: string,
  path: readonly Point[],
  zoom: number,
  look: { size: number; colour: string },
) {
  const pixels = path.map((place) => pixel(place, zoom));
  const ends = [0];
  for (let index = 1; index < pixels.length; index++)
    ends.push(ends.at(-1)! + Math.hypot(...(minus(pixels[index]!, pixels[index - 1]!) as [number, number])));
  const length = ends.at(-1)!;
  const at = (distance: number): Pixel => {
    const index = Math.max(
      1,
      ends.findIndex((end) => end >= distance),
    );
    const [from, to] = [pixels[index - 1]!, pixels[index]!];
    const share = (distance - ends[index - 1]!) / (ends[index]! - ends[index - 1]! || 1);
    return [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
  };
  const width = widthOfText({ text, at: [0, 0], ...look });
  const times = Math.max(1, Math.round(length / 420));
  for (let time = 0; time < times; time++) {
    const centre = (length * (time + 0.5)) / times;
    if (centre < width / 2 || centre + width / 2 > length) continue;
    const [from, to] = [at(centre - width / 2), at(centre + width / 2)];
    const [dx, dy] = minus(to, from);
    if (Math.hypot(dx, dy) < width * 0.985) continue;
    const turn = (Math.atan2(dy, dx) * 180) / Math.PI;
    const upright = turn > 90 ? turn - 180 : turn < -90 ? turn + 180 : turn;
    names.add({ text, at: [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2], turn: upright, ...look });
  }
}

function cityNames(names: Names, city: City, zoom: number) {
  for (const { name, at } of city.districts)
    if (zoom >= 12 && zoom <= 15)
      names.add({
        text: short(name).toUpperCase(),
        at: pixel(at, zoom),
        size: zoom < 14 ? 10 : 12,
        colour: colours.district,
        style: 'font-weight="600" letter-spacing="1"',
      });
  areaNames(names, city.airports, zoom, colours.district);
  areaNames(names, city.lakes, zoom, colours.waterName);
  areaNames(names, city.parks, zoom, colours.parkName);
  for (const rank of [1, 2, 3] as const)
    for (const { name, path, rank: own } of city.streets)
      if (own === rank && zoom >= [13, 15, 16][rank - 1]!)
        lineNames(names, name, path, zoom, { size: rank === 1 || zoom > 16 ? 11 : 10, colour: colours.name });
  for (const { name, path } of city.rivers)
    if (name && zoom >= 12) lineNames(names, name, path, zoom, { size: 11, colour: colours.waterName });
  if (zoom >= 15)
    for (const { name, at } of city.landmarks)
      names.add({ text: name, at: pixel(at, zoom), size: 11, colour: colours.landmark, dot: true });
  if (zoom >= 16)
    for (const { name, at } of city.wards)
      names.add({ text: name, at: pixel(at, zoom), size: 11, colour: colours.district, style: 'font-weight="600"' });
}

const sheets = new Map<number, readonly Name[]>();

function namesAt(zoom: number) {
  const done = sheets.get(zoom);
  if (done) return done;
  const names = new Names();
  const town = (name: string, at: Point, size: number, dot: boolean) =>
    names.add({ text: name, at: pixel(at, zoom), size, colour: '#3d434d', style: 'font-weight="600"', dot });
  if (zoom <= 11) for (const { province, at } of cities) town(province, at, 13, zoom < 10);
  if (zoom >= 6 && zoom <= 12) for (const { name, at } of towns) town(name, at, 11, true);
  if (zoom <= 9)
    names.add({
      text: 'Biển Đông',
      at: pixel([14.2, 111.2], zoom),
      size: 13,
      colour: colours.waterName,
      style: 'font-style="italic"',
    });
  for (const city of cities) cityNames(names, city, zoom);
  sheets.set(zoom, names.list);
  return names.list;
}

function write(name: Name, { left, top }: Frame) {
  const { text, size, colour, turn = 0, style = '', dot } = name;
  const [x, y] = [round(name.at[0] - left), round(name.at[1] - top)];
  const reach = widthOfText(name) / 2 + 20;
  if (x < -reach || x > tileSize + reach || y < -reach || y > tileSize + reach) return '';
  const place = turn ? `transform="translate(${x} ${y}) rotate(${round(turn)})"` : `x="${x}" y="${y + (dot ? -9 : 0)}"`;
  const mark = dot ? `<circle cx="${x}" cy="${y}" r="2.6" fill="#fff" stroke="${colour}" stroke-width="1.4"/>` : '';
  return `${mark}<text ${place} font-size="${size}" fill="${colour}" ${style}>${escaped(text)}</text>`;
}

// --- tile ------------------------------------------------------------------------------------------------------------

const lines = (paths: readonly Point[][], frame: Frame, look: string) =>
  paths
    .map((path) => path.map((place) => pixel(place, frame.zoom)))
    .map((pixels) => line(pixels, frame, `fill="none" stroke-linejoin="round" ${look}`))
    .join('');

const pathsOf = (list: readonly { path: Point[] }[]) => list.map(({ path }) => path);

function country(frame: Frame) {
  const { zoom } = frame;
  const ground = land.map((border) => shore(border, frame)).join('');
  const dashes = `stroke="${colours.border}" stroke-width="1.2" stroke-dasharray="5 3"`;
  const width = round(Math.max(1, 700 * pixelsPerMetre(zoom, 16)));
  return [
    `<path d="${ground}" fill="${colours.land}"/>`,
    zoom < 12 ? lines(borders, frame, dashes) : '',
    lines(pathsOf(rivers), frame, `stroke="${colours.sea}" stroke-width="${width}"`),
  ].join('');
}

function countryRoads(frame: Frame) {
  if (frame.zoom < 6) return '';
  const width = widths[1][Math.max(0, frame.zoom - 10)] ?? 8;
  const edges = lines(pathsOf(highways), frame, `stroke="#e3c483" stroke-width="${width + 1}"`);
  return edges + lines(pathsOf(highways), frame, `stroke="#fde9b8" stroke-width="${width}"`);
}

function ground(city: City, frame: Frame) {
  const { zoom } = frame;
  const scale = pixelsPerMetre(zoom, city.at[0]);
  const water = city.rivers.map(({ width, path }) =>
    line(
      path.map((place) => pixel(place, zoom)),
      frame,
      `fill="none" stroke="${colours.sea}" stroke-linejoin="round" stroke-linecap="round" stroke-width="${round(Math.max(zoom < 12 && width < 100 ? 0 : 1, width * scale))}"`,
    ),
  );
  const patch = (city.land ?? []).map(({ border }) => `<path d="${shore(border, frame)}" fill="${colours.land}"/>`);
  return [
    ...patch,
    shapes([{ border: city.built }], frame, colours.built),
    zoom >= 14 ? lanes(city, frame) : '',
    shapes(city.sea ?? [], frame, colours.sea),
    shapes(city.airports, frame, colours.airport, straight),
    shapes(city.parks, frame, colours.park, parkShape),
    shapes(city.lakes, frame, colours.sea),
    ...water,
    streets(city, frame),
  ].join('');
}

/** One square of the map as a drawing. */
export function drawTile(zoom: number, column: number, row: number) {
  const frame: Frame = { zoom, left: column * tileSize, top: row * tileSize };
  const near =
    zoom < 9
      ? []
      : cities.filter(({ at }) => {
          const [x, y] = pixel(at, zoom);
          const reach = 45_000 * pixelsPerMetre(zoom, at[0]) + tileSize;
          return Math.abs(x - frame.left) < reach && Math.abs(y - frame.top) < reach;
        });
  const names = namesAt(zoom).map((name) => write(name, frame));
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" width="${tileSize}" height="${tileSize}">`,
    `<rect width="100%" height="100%" fill="${colours.sea}"/>`,
    country(frame),
    // From near, a city's own streets lead the traffic through it.
    zoom > 11 ? countryRoads(frame) : '',
    ...near.map((city) => ground(city, frame)),
    zoom > 11 ? '' : countryRoads(frame),
    '<g font-family="Roboto, Helvetica, Arial, sans-serif" text-anchor="middle" dominant-baseline="central" paint-order="stroke" stroke="#fff" stroke-opacity="0.85" stroke-width="3" stroke-linejoin="round">',
    ...names,
    '</g></svg>',
  ].join('');
}
