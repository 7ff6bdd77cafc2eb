import type { LatLng } from '#platform/position.ts';
import type { Location } from '../model/locations.ts';

const earthRadius = 6378.137;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** Kilometres as the crow flies; undefined for a store without a place on the map. */
export function rangeBetween(here: LatLng, { mapLatitude, mapLongitude }: Location) {
  if (mapLatitude === undefined || mapLongitude === undefined) return undefined;
  const across = Math.sin(radians(here.longitude - mapLongitude) / 2) ** 2;
  const along = Math.sin(radians(here.latitude - mapLatitude) / 2) ** 2;
  const chord = along + Math.cos(radians(here.latitude)) * Math.cos(radians(mapLatitude)) * across;
  return 2 * earthRadius * Math.atan2(Math.sqrt(chord), Math.sqrt(1 - chord));
}
