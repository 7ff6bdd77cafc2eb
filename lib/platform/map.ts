import type { LatLng } from './position.ts';

export interface Camera {
  target: LatLng;
  zoom: number;
}

export interface MapMarker {
  key: number;
  position: LatLng;
  /** Is written over the marker while it is selected. */
  text: string;
}

/** A picture that points to a place with the middle of its lower edge, and the square it fits in at the usual zoom. */
export interface MarkerPicture {
  url: string;
  size: number;
}

export interface MapOptions {
  camera: Camera;
  /** The map can be dragged and pinched. */
  gestures: boolean;
  /** Arrows and plus and minus move it too. */
  keyboard: boolean;
  /** What counts is the middle of the map, so that zooming keeps it. */
  isAimed: boolean;
  /** Pixels at the map's foot that something else covers. */
  covered: number;
  markerPicture: MarkerPicture;
  /** A dot marks the customer when there is none. */
  myPicture: MarkerPicture | undefined;
  /** Runs while the map moves. `byHand`: not by the app. */
  onMove(camera: Camera, byHand: boolean): void;
  onStop(camera: Camera, byHand: boolean): void;
  onTapMarker(key: number): void;
  /** None of the squares in sight could be loaded, or some can be seen again. */
  onBlank(isBlank: boolean): void;
}

export interface MapController {
  readonly camera: Camera;
  /** Loads what the camera sees. Before, it can be led to its first place for nothing. */
  start(): void;
  move(camera: Partial<Camera>, animate?: boolean): void;
  /** Shows all the places at once, no closer than the usual zoom. */
  showAll(places: readonly LatLng[]): void;
  /** Moves no further than it takes to see a place with what is written over it. */
  reveal(place: LatLng): void;
  zoomBy(steps: number): void;
  /** Whether a place lies in the part of the map that nothing covers. */
  sees(place: LatLng): boolean;
  setMarkers(markers: readonly MapMarker[], selected: number | undefined): void;
  setMyPlace(place: LatLng | undefined): void;
  /** Asks for the missing squares again. */
  reload(): void;
  close(): void;
}

export const usualZoom = 16.7;
/** Shows the whole country. */
export const countryZoom = 6;
