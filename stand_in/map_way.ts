import { escaped } from '../tools/escaped.ts';
import type { Point } from './content/map/city.ts';
import { type Pixel, pixel, tileSize } from './map_drawing.ts';
import { findPlaces, metres, placeAt } from './map_places.ts';

const [width, height] = [390, 560];
const inCity = 1.35;

interface End {
  text: string;
  at?: Point;
}

/** An end of the way is told by its coordinates or by its address. */
function endOf(text: string): End {
  const [latitude = Number.NaN, longitude = Number.NaN] = text.split(',').map(Number);
  if (latitude && longitude) {
    const at: Point = [latitude, longitude];
    return { text: placeAt(at)?.formatted_address ?? text, at };
  }
  const { lat, lng } = findPlaces(text)[0]?.geometry.location ?? {};
  return { text, at: lat !== undefined && lng !== undefined ? [lat, lng] : undefined };
}

/** The closest zoom that shows both ends. */
function zoomFor(from: Point, to: Point) {
  for (let zoom = 16; zoom > 5; zoom--) {
    const [[x1, y1], [x2, y2]] = [pixel(from, zoom), pixel(to, zoom)];
    if (Math.abs(x1 - x2) < width - 80 && Math.abs(y1 - y2) < height - 120) return zoom;
  }
  return 5;
}

function drawMap(from: Point, to: Point, tiles: string) {
  const zoom = zoomFor(from, to);
  const [[x1, y1], [x2, y2]] = [pixel(from, zoom), pixel(to, zoom)];
  const [left, top] = [(x1 + x2 - width) / 2, (y1 + y2 - height) / 2];
  const images: string[] = [];
  for (let column = Math.floor(left / tileSize); column * tileSize < left + width; column++)
    for (let row = Math.floor(top / tileSize); row * tileSize < top + height; row++) {
      const place = `x="${column * tileSize - left}" y="${row * tileSize - top}"`;
      images.push(
        `<image href="${tiles}/${zoom}/${column}/${row}" ${place} width="${tileSize}" height="${tileSize}"/>`,
      );
    }
  const end = ([x, y]: Pixel, colour: string) =>
    `<circle cx="${x - left}" cy="${y - top}" r="9" fill="${colour}" stroke="#fff" stroke-width="3"/>`;
  const way = `M${x1 - left} ${y1 - top}Q${x2 - left} ${y1 - top} ${x2 - left} ${y2 - top}`;
  return `<svg viewBox="0 0 ${width} ${height}">${images.join('')}
    <path d="${way}" fill="none" stroke="#2d74da" stroke-width="6" stroke-linecap="round"/>
    ${end([x1, y1], '#2d74da')}${end([x2, y2], '#da8d17')}</svg>`;
}

const words = {
  vi: { way: 'Chỉ đường', from: 'Từ', to: 'Đến', here: 'Vị trí của bạn' },
  en: { way: 'Directions', from: 'From', to: 'To', here: 'Your location' },
};

/** A page with the way from one place to another. */
export function drawWay(origin: string, destination: string, tiles: string, language: keyof typeof words) {
  const { way, ...ends } = words[language];
  const [from, to] = [endOf(origin), endOf(destination)];
  const distance = from.at && to.at && (metres(from.at, to.at) * inCity) / 1000;
  const map = to.at ? drawMap(from.at ?? to.at, to.at, tiles) : '';
  const length = distance && new Intl.NumberFormat(language, { maximumFractionDigits: 1 }).format(distance);
  return `<!doctype html><html lang="${language}"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
    <title>${way}</title>
    <style>body{margin:0 auto;max-width:480px;font:16px/1.4 Roboto,Arial,sans-serif}svg{display:block;width:100%}p{margin:12px 16px}</style>
    <h1 style="margin:16px;font-size:20px">${way}${length ? `: ${length} km` : ''}</h1>
    <p>${ends.from}: ${escaped(from.text) || ends.here}</p><p>${ends.to}: ${escaped(to.text)}</p>${map}`;
}
