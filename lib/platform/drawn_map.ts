import 'leaflet/dist/leaflet.css';
import { divIcon, icon, type LatLngTuple, Map as Leaflet, latLngBounds, type Marker, marker, tileLayer } from 'leaflet';
import { Config } from '#global/config.ts';
import styles from './drawn_map.module.css';
import {
  type Camera,
  type MapController,
  type MapMarker,
  type MapOptions,
  type MarkerPicture,
  usualZoom,
} from './map.ts';
import { gather } from './marker_groups.ts';
import { prefersReducedMotion } from './motion.ts';
import { type LatLng, latLng } from './position.ts';

const deepestZoom = 19;
/** Markers closer than this are drawn as one with their number. */
const reach = 44;
const seconds = 0.35;

const pair = ({ latitude, longitude }: LatLng): LatLngTuple => [latitude, longitude];

interface Spot {
  x: number;
  y: number;
  marker: MapMarker;
}

/** The map of Leaflet, which nothing else in the app knows. */
export class DrawnMap implements MapController {
  readonly #options: MapOptions;
  readonly #map: Leaflet;
  readonly #tiles;
  readonly #resized: ResizeObserver;
  #markers: readonly MapMarker[] = [];
  #selected: number | undefined;
  /** What stands on the map, by its content. */
  #pins = new Map<string, Marker>();
  #me: Marker | undefined;
  /** Who moved the map last. */
  #byHand = false;

  constructor(box: HTMLElement, options: MapOptions) {
    this.#options = options;
    const { camera, gestures } = options;
    const touch = { dragging: gestures, touchZoom: gestures, doubleClickZoom: gestures, boxZoom: false };
    const calm = prefersReducedMotion();
    this.#map = new Leaflet(box, {
      ...touch,
      scrollWheelZoom: gestures,
      keyboard: gestures,
      zoomControl: false,
      attributionControl: false,
      minZoom: 4,
      maxZoom: deepestZoom,
      zoomAnimation: !calm,
      fadeAnimation: !calm,
      markerZoomAnimation: !calm,
      worldCopyJump: true,
    });
    this.#tiles = tileLayer(Config.mapTilesUrl, { maxZoom: deepestZoom }).addTo(this.#map);
    this.#watchTiles();
    this.#watchMoves(box);
    this.#map.setView(pair(camera.target), camera.zoom);
    this.#resized = new ResizeObserver(() => {
      this.#byHand = false;
      this.#map.invalidateSize({ animate: false });
    });
    this.#resized.observe(box);
  }

  get camera(): Camera {
    const { lat, lng } = this.#map.unproject(this.#middle(this.#map.getCenter(), -1));
    return { target: latLng(lat, lng), zoom: this.#map.getZoom() };
  }

  move({ target = this.camera.target, zoom = this.#map.getZoom() }: Partial<Camera>, animate = true) {
    this.#byHand = false;
    const depth = Math.round(Math.min(zoom, deepestZoom));
    const centre = this.#map.unproject(this.#middle(pair(target), 1, depth), depth);
    this.#map.setView(centre, depth, { animate: animate && !prefersReducedMotion(), duration: seconds });
  }

  showAll(places: readonly LatLng[]) {
    if (places.length === 0) return;
    this.#byHand = false;
    this.#map.fitBounds(latLngBounds(places.map(pair)), {
      paddingTopLeft: [40, 70],
      paddingBottomRight: [40, 24 + this.#options.covered],
      maxZoom: Math.round(usualZoom),
      animate: !prefersReducedMotion(),
      duration: seconds,
    });
  }

  reveal(place: LatLng) {
    this.#byHand = false;
    this.#map.panInside(pair(place), {
      paddingTopLeft: [120, 150],
      paddingBottomRight: [120, 24 + this.#options.covered],
      animate: !prefersReducedMotion(),
    });
  }

  zoomBy(steps: number) {
    this.move({ zoom: this.#map.getZoom() + steps });
  }

  sees(place: LatLng) {
    const { x, y } = this.#map.latLngToContainerPoint(pair(place));
    const size = this.#map.getSize();
    return x >= 0 && x <= size.x && y >= 0 && y <= size.y - this.#options.covered;
  }

  setMarkers(markers: readonly MapMarker[], selected: number | undefined) {
    if (markers !== this.#markers) {
      for (const pin of this.#pins.values()) pin.remove();
      this.#pins.clear();
    }
    this.#markers = markers;
    this.#selected = selected;
    this.#drawMarkers();
  }

  setMyPlace(place: LatLng | undefined) {
    this.#me?.remove();
    this.#me = place && marker(pair(place), { interactive: false, keyboard: false, zIndexOffset: -1000 });
    this.#me?.setIcon(this.#myIcon()).addTo(this.#map);
  }

  reload() {
    this.#tiles.redraw();
  }

  close() {
    this.#resized.disconnect();
    this.#map.remove();
  }

  /** What covers the map's foot moves the middle of what is seen up (1), or back (-1). */
  #middle(centre: Parameters<Leaflet['project']>[0], direction: 1 | -1, zoom = this.#map.getZoom()) {
    return this.#map.project(centre, zoom).add([0, (direction * this.#options.covered) / 2]);
  }

  #watchTiles() {
    let shown = 0;
    let missing = 0;
    this.#tiles
      .on('loading', () => {
        shown = missing = 0;
      })
      .on('tileload', () => {
        if (shown++ === 0) this.#options.onBlank(false);
      })
      .on('tileerror', () => missing++)
      .on('load', () => this.#options.onBlank(missing > 0 && shown === 0));
  }

  #watchMoves(box: HTMLElement) {
    const { onMove, onStop } = this.#options;
    for (const type of ['pointerdown', 'wheel', 'keydown'])
      box.addEventListener(type, () => (this.#byHand = true), { capture: true, passive: true });
    this.#map
      .on('move', () => onMove(this.camera, this.#byHand))
      .on('moveend', () => {
        this.#drawMarkers();
        onStop(this.camera, this.#byHand);
      })
      .on('zoomend', () => this.#me?.setIcon(this.#myIcon()));
  }

  #myIcon() {
    const { myPicture } = this.#options;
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

  /** Only what lies in sight is drawn, so that a thousand stores cost no more than a few. */
  #drawMarkers() {
    const sight = this.#map.getBounds().pad(0.25);
    const spots = this.#markers
      .filter(({ position }) => sight.contains(pair(position)))
      .map((one): Spot => {
        const { x, y } = this.#map.project(pair(one.position));
        return { x, y, marker: one };
      });
    const chosen = spots.filter((spot) => spot.marker.key === this.#selected);
    const others = spots.filter((spot) => spot.marker.key !== this.#selected);
    const groups = this.#map.getZoom() < usualZoom ? gather(others, reach) : others.map((spot) => [spot]);

    const old = this.#pins;
    this.#pins = new Map();
    for (const group of [...groups, ...chosen.map((spot) => [spot])]) {
      const key = `${this.#map.getZoom()} ${group.map((spot) => spot.marker.key)} ${group[0]!.marker.key === this.#selected}`;
      this.#pins.set(key, old.get(key) ?? this.#pin(group.map((spot) => spot.marker)).addTo(this.#map));
    }
    for (const [key, pin] of old) if (!this.#pins.has(key)) pin.remove();
  }

  #pin(group: readonly MapMarker[]) {
    const [first] = group;
    return group.length > 1 ? this.#crowd(group) : this.#single(first!);
  }

  #single({ key, position, text }: MapMarker) {
    const isSelected = key === this.#selected;
    const picture = this.#picture(this.#options.markerPicture, isSelected ? 1.25 : 1);
    const pin = marker(pair(position), {
      icon: picture,
      alt: text,
      keyboard: false,
      zIndexOffset: isSelected ? 1000 : 0,
    });
    if (isSelected && text)
      pin.bindTooltip(label(text), {
        permanent: true,
        direction: 'top',
        className: styles.label,
      });
    return pin.on('click', () => this.#options.onTapMarker(key));
  }

  #crowd(group: readonly MapMarker[]) {
    const places = group.map(({ position }) => position);
    const html = label(String(group.length));
    const crowd = marker(pair(places[0]!), {
      icon: divIcon({ html, iconSize: [40, 40], className: styles.crowd }),
      keyboard: false,
    });
    return crowd.on('click', () => this.showAll(places));
  }
}

/** Servers' texts are never read as HTML. */
function label(text: string) {
  const element = document.createElement('span');
  element.textContent = text;
  return element;
}
