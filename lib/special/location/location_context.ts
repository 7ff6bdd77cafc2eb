import { Context } from '#core/context.ts';

/** Stores, and the areas and places of an address. */
export class LocationContext extends Context {}
