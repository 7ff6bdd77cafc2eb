import { Bus } from '#core/bus.ts';
import { contextOf } from '#core/context.ts';
import { TopupContext } from './topup_context.ts';

/** The customer's wallet, and its gift cards. */
export const TopupPKG = { bus: new Bus([]), of: contextOf(TopupContext) };
