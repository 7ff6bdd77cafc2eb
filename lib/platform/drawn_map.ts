import 'leaflet/dist/leaflet.css';
import {
  divIcon,
  type FitBoundsOptions,
  icon,
  type LatLngTuple,
  Map as Leaflet,
  latLngBounds,
  type Marker,
  marker,
  type PanInsideOptions,
  tileLayer,
} from 'leaflet';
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
  readonly #ground = document.createElement('div');
  readonly #tiles;
  readonly #resized: ResizeObserver;
  #markers: readonly MapMarker[] = [];
  #selected: number | undefined;
  /** What stands on the map, by its content. */
  #pins = new Map<string, Marker>();
  #me: Marker | undefined;
  /** Who moved the map last. */
  #byHand = false;
  #isZooming = false;
  #next: (() => void) | undefined;

  constructor(box: HTMLElement, options: MapOptions) {
    this.#options = options;
    const { camera, gestures, keyboard } = options;
    const touch = { dragging: gestures, touchZoom: gestures, doubleClickZoom: gestures, boxZoom: false };
    const calm = prefersReducedMotion();
    this.#ground.className = styles.ground!;
    box.append(this.#ground);
    this.#map = new Leaflet(this.#ground, {
      ...touch,
      scrollWheelZoom: gestures,
      keyboard,
      zoomControl: false,
      attributionControl: false,
      minZoom: 4,
      maxZoom: deepestZoom,
      zoomAnimation: !calm,
      fadeAnimation: !calm,
      markerZoomAnimation: !calm,
      worldCopyJump: true,
    });
    this.#tiles = tileLayer(Config.mapTilesUrl, { maxZoom: deepestZoom });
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

  start() {
    this.#tiles.addTo(this.#map);
  }

  move(camera: Partial<Camera>, animate = true) {
    this.#lead(() => {
      const { target, zoom } = { ...this.camera, ...camera };
      const depth = Math.round(Math.min(zoom, deepestZoom));
      const centre = this.#map.unproject(this.#middle(pair(target), 1, depth), depth);
      this.#map.setView(centre, depth, { animate: animate && !prefersReducedMotion(), duration: seconds });
    });
  }

  showAll(places: readonly LatLng[]) {
    if (places.length === 0) return;
    const options: FitBoundsOptions = {
      paddingTopLeft: [40, 70],
      paddingBottomRight: [40, 24 + this.#options.covered],
      maxZoom: Math.round(usualZoom),
      animate: !prefersReducedMotion(),
      duration: seconds,
    };
    this.#lead(() => this.#map.fitBounds(latLngBounds(places.map(pair)), options));
  }

  reveal(place: LatLng) {
    const options: PanInsideOptions = {
      paddingTopLeft: [120, 150],
      paddingBottomRight: [120, 24 + this.#options.covered],
      animate: !prefersReducedMotion(),
    };
    this.#lead(() => this.#map.panInside(pair(place), options));
  }

  zoomBy(steps: number) {
    this.#lead(() => this.move({ zoom: this.#map.getZoom() + steps }));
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
    this.#me = place && marker(pair(place), { alt: '', interactive: false, keyboard: false, zIndexOffset: -1000 });
    this.#me?.setIcon(this.#myIcon()).addTo(this.#map);
  }

  reload() {
    this.#tiles.redraw();
  }

  close() {
    this.#resized.disconnect();
    this.#map.off('move moveend zoomend');
    this.#ground.remove();
    // Leaflet can't be taken down while it zooms.
    setTimeout(() => this.#map.remove(), 500);
  }

  /** Leaflet forgets a move that comes while it zooms, so that one waits. */
  #lead(move: () => void) {
    this.#byHand = false;
    if (this.#isZooming) this.#next = move;
    else move();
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
      .on('zoomanim', () => {
        this.#isZooming = true;
      })
      .on('move', () => onMove(this.camera, this.#byHand))
      .on('moveend', () => {
        this.#isZooming = false;
        this.#drawMarkers();
        onStop(this.camera, this.#byHand);
        const next = this.#next;
        this.#next = undefined;
        next?.();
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
