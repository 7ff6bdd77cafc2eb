import { type ComponentType, createElement, type ReactNode } from 'react';
import type { Bus } from './bus.ts';
import type { RouteName } from './routes.ts';

/** Makes a route's page from whatever arguments came with the name; nothing leaves the route to the next table. */
export type PageBuilder = (args: unknown) => ReactNode | Promise<ReactNode>;

/**
 * A feature's pages by route name. It stands in a file of its own that only the start imports, since pages use their
 * feature's package.
 */
export type PageTable = () => { readonly [N in RouteName]?: PageBuilder };

/** A page whose code is loaded when it is first opened; `props` reads the route's arguments. */
export const page =
  <P extends object>(load: () => Promise<ComponentType<P>>, props?: (args: unknown) => P): PageBuilder =>
  async (args) =>
    createElement(await load(), props?.(args) as P);

/** A table that comes when one of its pages is first opened; until then the app knows its names alone. */
export const pagesLater =
  (names: readonly RouteName[], load: () => Promise<PageTable>): PageTable =>
  () =>
    Object.fromEntries(names.map((name) => [name, async (args) => (await load())()[name]?.(args)]));

/** What the screens of one feature share, besides `of(view)` for its server calls. */
export interface Package {
  readonly bus: Bus;
}
