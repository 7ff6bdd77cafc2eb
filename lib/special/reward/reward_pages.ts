import type { PageTable } from '#core/package.ts';

/** The screens of rewards, points, orders and their payment. */
export const rewardPages: PageTable = () => ({});
