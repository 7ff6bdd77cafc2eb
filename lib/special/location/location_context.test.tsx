import { expect, test } from 'vitest';
import { preferences } from '#platform/preferences.ts';
import { signIn } from '../../../testing/app.tsx';
import { world } from '../../../testing/setup.ts';
import { LocationContext } from './location_context.ts';

test('the company behind the map learns the brand’s key and nothing of the customer', async () => {
  await signIn();
  await preferences.set('GOOGLE_API_KEY', 'demo-places-key');
  const server = new LocationContext();
  const [places, here] = await Promise.all([
    server.getPlaces('Nhà Thờ'),
    server.getPlacesAt({ latitude: 21.0288, longitude: 105.8497 }),
  ]);
  expect(places.body?.results[0]?.geometry?.location?.lat).toBeCloseTo(21, 0);
  expect(here.body?.address).toMatchObject({
    thoroughfare: expect.stringMatching(/./),
    subLocality: expect.stringMatching(/^Phường/),
    administrativeArea: 'Hà Nội',
  });
  const calls = await world.calls('GET places/');
  const secrets = calls.flatMap(({ headers }) => Object.keys(headers).filter((name) => /^x-|authorization/.test(name)));
  expect([calls.length, ...secrets]).toEqual([2]);
});
