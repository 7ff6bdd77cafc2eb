import { Capacitor } from '@capacitor/core';
import { afterEach, expect, test, vi } from 'vitest';
import { Config } from '#global/config.ts';
import { openDirections } from './directions.ts';
import { launcher } from './launcher.ts';

afterEach(() => void vi.restoreAllMocks());

const web = `${Config.directionsUrl}/maps/`;
const app = 'comgooglemaps://';

test.each([
  ['android', [web], `${web}dir/?api=1&origin=10.7,106.6&destination=12+L%C3%AA+L%E1%BB%A3i&`, undefined],
  ['ios', [app], `${app}?saddr=10.7,106.6&daddr=12+L%C3%AA+L%E1%BB%A3i&directionsmode=driving`, undefined],
  ['ios', [web], `${web}?saddr=10.7,106.6&daddr=12+L%C3%AA+L%E1%BB%A3i&directionsmode=driving`, undefined],
  ['web', [], web, expect.stringContaining(web)],
])('the way is shown by what the phone has: %s %s', async (platform, openable, link, refused) => {
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue(platform);
  const open = vi
    .spyOn(launcher, 'open')
    .mockImplementation(async (url) => openable.some((one) => url.startsWith(one)));
  expect(await openDirections('10.7,106.6', '12+Lê+Lợi')).toEqual(refused);
  expect(open.mock.lastCall?.[0]).toContain(link);
});

test('an address can not change what the link asks for', async () => {
  const open = vi.spyOn(launcher, 'open').mockResolvedValue(true);
  await openDirections('', '1 A&travelmode=x#y');
  expect(open.mock.lastCall?.[0]).toContain('destination=1%20A%26travelmode%3Dx%23y&travelmode=driving');
});
