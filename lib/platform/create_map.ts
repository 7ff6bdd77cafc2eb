import type { MapController, MapOptions } from './map.ts';

/** Draws a map into the box. The code for it comes when the first map is shown. */
export async function createMap(box: HTMLElement, options: MapOptions): Promise<MapController> {
  const { DrawnMap } = await import('./drawn_map.ts');
  return new DrawnMap(box, options);
}
