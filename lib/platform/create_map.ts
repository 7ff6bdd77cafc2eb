import type { MapController, MapOptions } from './map.ts';

const load = () => import('./drawn_map.ts');

// It is half of what a page with a map needs, and comes beside the page's own code.
load().catch(() => {});

/** Draws a map into the box. */
export async function createMap(box: HTMLElement, options: MapOptions): Promise<MapController> {
  const { DrawnMap } = await load();
  return new DrawnMap(box, options);
}
