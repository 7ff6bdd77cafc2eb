import { divIcon, icon, type LatLngTuple, type Map as Leaflet, type Marker, marker } from 'leaflet';
import { type MapMarker, type MapOptions, type MarkerPicture, usualZoom } from './map.ts';
import styles from './marker_layer.module.css';
import type { LatLng } from './position.ts';

/** Markers closer than this are drawn as one with their number. */
const reach = 44;

export const pair = ({ latitude, longitude }: LatLng): LatLngTuple => [latitude, longitude];

interface Crowd {
  /** Where its first marker lies, in pixels of the whole world. */
  x: number;
  y: number;
  markers: MapMarker[];
}

/** More than the world's map has at any zoom. */
const cellsInColumn = 2 ** 24;
const neighbours = [-1, 0, 1].flatMap((right) => [-1, 0, 1].map((down) => right * cellsInColumn + down));

function nearest(cells: ReadonlyMap<number, readonly Crowd[]>, cell: number, { x, y }: Crowd) {
  for (const step of neighbours)
    for (const crowd of cells.get(cell + step) ?? []) if (Math.hypot(crowd.x - x, crowd.y - y) < reach) return crowd;
  return undefined;
}

type Looks = Pick<MapOptions, 'markerPicture' | 'myPicture' | 'onTapMarker'> & {
  onTapCrowd(places: readonly LatLng[]): void;
};

/** What stands on the map: the stores and the customer. */
export class MarkerLayer {
  readonly #map: Leaflet;
  readonly #looks: Looks;
  #markers: readonly MapMarker[] = [];
  #selected: number | undefined;
  #crowds: readonly Crowd[] = [];
  #crowdsZoom: number | undefined;
  /** What is drawn, by what it stands for. */
  #pins = new Map<string, Marker>();
  #me: Marker | undefined;

  constructor(map: Leaflet, looks: Looks) {
    this.#map = map;
    this.#looks = looks;
  }

  setMarkers(markers: readonly MapMarker[], selected: number | undefined) {
    if (markers !== this.#markers) this.#clear();
    this.#markers = markers;
    this.#selected = selected;
    this.#crowdsZoom = undefined;
    this.draw();
  }

  setMyPlace(place: LatLng | undefined) {
    this.#me?.remove();
    this.#me = place && marker(pair(place), { alt: '', interactive: false, keyboard: false, zIndexOffset: -1000 });
    this.#me?.setIcon(this.#myIcon()).addTo(this.#map);
  }

  /** Only what lies in sight is drawn, so that a thousand stores cost no more than a few. */
  draw() {
    const zoom = this.#map.getZoom();
    if (zoom !== this.#crowdsZoom) {
      this.#crowds = this.#gather(zoom);
      this.#crowdsZoom = zoom;
      this.#me?.setIcon(this.#myIcon());
    }
    const sight = this.#map.getBounds().pad(0.25);
    const old = this.#pins;
    this.#pins = new Map();
    for (const { markers } of this.#crowds) {
      const [first] = markers;
      if (!first || !sight.contains(pair(first.position))) continue;
      const key = `${zoom} ${first.key} ${markers.length} ${first.key === this.#selected}`;
      this.#pins.set(key, old.get(key) ?? this.#pin(first, markers).addTo(this.#map));
    }
    for (const [key, pin] of old) if (!this.#pins.has(key)) pin.remove();
  }

  #clear() {
    for (const pin of this.#pins.values()) pin.remove();
    this.#pins.clear();
  }

  /** Markers that would lie on each other, round the first of them. The selected one stands alone. */
  #gather(zoom: number) {
    const crowds: Crowd[] = [];
    const cells = new Map<number, Crowd[]>();
    for (const one of this.#markers) {
      const { x, y } = this.#map.project(pair(one.position), zoom);
      const fresh = { x, y, markers: [one] };
      const isAlone = zoom > usualZoom || one.key === this.#selected;
      const cell = Math.floor(x / reach) * cellsInColumn + Math.floor(y / reach);
      const crowd = isAlone ? undefined : nearest(cells, cell, fresh);
      if (crowd) crowd.markers.push(one);
      else crowds.push(fresh);
      if (!crowd && !isAlone) cells.set(cell, [...(cells.get(cell) ?? []), fresh]);
    }
    return crowds;
  }

  #pin(first: MapMarker, markers: readonly MapMarker[]) {
    return markers.length > 1 ? this.#crowd(markers.map(({ position }) => position)) : this.#single(first);
  }

  #single({ key, position, text }: MapMarker) {
    const isSelected = key === this.#selected;
    const picture = this.#picture(this.#looks.markerPicture, isSelected ? 1.25 : 1);
    const zIndexOffset = isSelected ? 1000 : 0;
    const pin = marker(pair(position), { icon: picture, alt: text, keyboard: false, zIndexOffset });
    if (isSelected && text)
      pin.bindTooltip(label(text), { permanent: true, opacity: 1, direction: 'top', className: styles.label });
    return pin.on('click', () => this.#looks.onTapMarker(key));
  }

  #crowd(places: readonly LatLng[]) {
    const html = label(String(places.length));
    const number = divIcon({ html, iconSize: [40, 40], className: styles.crowd });
    const pin = marker(pair(places[0]!), { icon: number, keyboard: false });
    return pin.on('click', () => this.#looks.onTapCrowd(places));
  }

  #myIcon() {
    const { myPicture } = this.#looks;
    return myPicture ? this.#picture(myPicture) : divIcon({ iconSize: [18, 18], className: styles.dot });
  }

  /** Pictures shrink a little with the streets around them. */
  #picture({ url, size }: MarkerPicture, share = 1) {
    const side = Math.round(size * share * Math.max(0.75, this.#map.getZoom() / usualZoom));
    return icon({
      iconUrl: url,
      iconSize: [side, side],
      iconAnchor: [side / 2, side],
      tooltipAnchor: [0, -side],
      className: styles.marker,
    });
  }
}

/** Servers' texts are never read as HTML. */
function label(text: string) {
  const element = document.createElement('span');
  element.textContent = text;
  return element;
}
