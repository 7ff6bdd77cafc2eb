import { wait } from '#core/within.ts';
import { prefersReducedMotion } from '#platform/motion.ts';

/** Lets something move for so many milliseconds. For who wants less of that, nothing does. */
export const watched = (time: number) => wait(prefersReducedMotion() ? 0 : time);
