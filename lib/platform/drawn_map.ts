import 'leaflet/dist/leaflet.css';
import { type FitBoundsOptions, Map as Leaflet, latLngBounds, type PanInsideOptions, tileLayer } from 'leaflet';
import { Config } from '#global/config.ts';
import styles from './drawn_map.module.css';
import { type Camera, type MapController, type MapMarker, type MapOptions, usualZoom } from './map.ts';
import { MarkerLayer, pair } from './marker_layer.ts';
import { prefersReducedMotion } from './motion.ts';
import { type LatLng, latLng } from './position.ts';

const deepestZoom = 19;
const seconds = 0.35;

/** The map of Leaflet, which nothing else in the app knows. */
export class DrawnMap implements MapController {
  readonly #options: MapOptions;
  readonly #map: Leaflet;
  readonly #ground = document.createElement('div');
  readonly #tiles;
  readonly #markers: MarkerLayer;
  readonly #resized: ResizeObserver;
  /** Who moved the map last. */
  #byHand = false;
  #isZooming = false;
  #next: (() => void) | undefined;

  constructor(box: HTMLElement, options: MapOptions) {
    this.#options = options;
    const { camera, gestures, keyboard, isAimed } = options;
    const zoom = gestures && (isAimed ? 'center' : true);
    const calm = prefersReducedMotion();
    this.#ground.className = styles.ground!;
    box.append(this.#ground);
    this.#map = new Leaflet(this.#ground, {
      dragging: gestures,
      touchZoom: zoom,
      doubleClickZoom: zoom,
      scrollWheelZoom: zoom,
      boxZoom: false,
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
    this.#markers = new MarkerLayer(this.#map, { ...options, onTapCrowd: (places) => this.showAll(places) });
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
      paddingTopLeft: [40, Math.min(100, this.#map.getSize().y / 4)],
      paddingBottomRight: [40, 24 + this.#covered],
      maxZoom: Math.round(usualZoom),
      animate: !prefersReducedMotion(),
      duration: seconds,
    };
    this.#lead(() => this.#map.fitBounds(latLngBounds(places.map(pair)), options));
  }

  reveal(place: LatLng) {
    const options: PanInsideOptions = {
      paddingTopLeft: [120, 150],
      paddingBottomRight: [120, 24 + this.#covered],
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
    return x >= 0 && x <= size.x && y >= 0 && y <= size.y - this.#covered;
  }

  setMarkers(markers: readonly MapMarker[], selected: number | undefined) {
    this.#markers.setMarkers(markers, selected);
  }

  setMyPlace(place: LatLng | undefined) {
    this.#markers.setMyPlace(place);
  }

  reload() {
    this.#tiles.redraw();
  }

  close() {
    this.#resized.disconnect();
    this.#map.off('move moveend');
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

  /** On a phone that lies, half of the low map stays free. One that is out of sight has no height. */
  get #covered() {
    const { covered } = this.#options;
    return Math.min(covered, this.#map.getSize().y / 2 || covered);
  }

  /** What covers the map's foot moves the middle of what is seen up (1), or back (-1). */
  #middle(centre: Parameters<Leaflet['project']>[0], direction: 1 | -1, zoom = this.#map.getZoom()) {
    return this.#map.project(centre, zoom).add([0, (direction * this.#covered) / 2]);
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
        this.#markers.draw();
        onStop(this.camera, this.#byHand);
        const next = this.#next;
        this.#next = undefined;
        next?.();
      });
  }
}
