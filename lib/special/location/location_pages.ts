import type { PageTable } from '#core/package.ts';

/** The screens of stores and addresses. */
export const locationPages: PageTable = () => ({});
