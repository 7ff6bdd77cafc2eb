import { Bus } from '#core/bus.ts';
import { contextOf } from '#core/context.ts';
import { LocationContext } from './location_context.ts';

/** Stores and addresses. */
export const LocationPKG = { bus: new Bus([]), of: contextOf(LocationContext) };
