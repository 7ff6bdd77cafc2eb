import { pagesLater } from '#core/package.ts';

/** What opens the screens of stores and addresses. */
export const locationRoutes = pagesLater(
  [
    'location',
    'location_detail',
    'location_search',
    'address_area',
    'address_selection',
    'address_search',
    'address_map',
  ],
  async () => (await import('./location_pages.ts')).locationPages,
);
