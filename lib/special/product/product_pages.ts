import type { PageTable } from '#core/package.ts';

/** The screens of the shop and the checkout. */
export const productPages: PageTable = () => ({});
