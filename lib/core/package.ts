import { type ComponentType, createElement, type ReactNode } from 'react';
import { Bus } from './bus.ts';

/** Makes a route's page from whatever arguments came with the name; nothing leaves the route to the next package. */
export type PageBuilder = (args: unknown) => ReactNode | Promise<ReactNode>;

/** A page whose code is loaded when it is first opened; `props` reads the route's arguments. */
export const page =
  <P extends object>(load: () => Promise<ComponentType<P>>, props?: (args: unknown) => P): PageBuilder =>
  async (args) =>
    createElement(await load(), props?.(args) as P);

/** One feature: its event bus and its pages by route name. */
export abstract class Package {
  readonly bus: Bus;

  constructor(bus = new Bus([])) {
    this.bus = bus;
  }

  abstract getPages(): Record<string, PageBuilder>;

  existRoute(name: string) {
    return Object.hasOwn(this.getPages(), name);
  }
}
