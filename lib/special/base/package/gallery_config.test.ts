import { beforeEach, expect, test } from 'vitest';
import { PackageManager } from '#core/package_manager.ts';
import { preferences } from '#platform/preferences.ts';
import { GalleryConfig } from './gallery_config.ts';

beforeEach(() => GalleryConfig.clear());

const restore = async (stored: unknown) => {
  await preferences.set('GALLERY', typeof stored === 'string' ? stored : JSON.stringify(stored));
  await GalleryConfig.fromPrf();
};

test('the gallery opens with the brand that was chosen last', async () => {
  const spa = { code: 'kestrin-spa', name: 'Spa', api: { base_api: 'https://spa.example/' } };
  await restore({ brands: [{ code: 'cafe' }, spa], brand: 'kestrin-spa', color: 4294198070, gallery_token: 'held' });
  expect(GalleryConfig).toMatchObject({ selectedBrand: 1, color: '#f44336', galleryToken: 'held' });
  expect(GalleryConfig.brand?.api.baseAPI).toBe('https://spa.example/');
  expect(GalleryConfig.brands[0]?.api.baseAPI).toBe('');

  PackageManager.appScope.iosVersion = '';
  expect(GalleryConfig.brand?.getAPI().baseAPI).toBe('https://spa-data.example/');
  expect(GalleryConfig.brand?.getAPI().baseAPI).toBe('https://spa-data.example/');
});

test.each(['{"brand', '[]', 'null'])('a stored choice of %s changes nothing', async (stored) => {
  await restore(stored);
  expect([GalleryConfig.selectedBrand, GalleryConfig.brands.length]).toEqual([0, 5]);
});

test('a brand that the gallery no longer has is none', async () => {
  await restore({ brand: 'gone', color: 'red' });
  expect([GalleryConfig.brand, GalleryConfig.brands.length, GalleryConfig.getRouteName()]).toEqual([
    undefined,
    5,
    'dash_board',
  ]);
});
