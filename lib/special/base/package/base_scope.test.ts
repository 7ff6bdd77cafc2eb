import { afterEach, expect, test, vi } from 'vitest';
import { deviceInfo } from '#platform/device_info.ts';
import { BaseScope } from './base_scope.ts';

afterEach(() => void vi.restoreAllMocks());

test.each([
  ['web', 'google', true],
  ['web', 'google:web', false],
  ['web', '-google:ios', true],
  ['ios', 'google:ios', true],
  ['ios', 'google:android', false],
] as const)('on %s the entry "%s" of a brand gives %s', (os, entry, isOn) => {
  vi.spyOn(deviceInfo, 'os', 'get').mockReturnValue(os);
  BaseScope.set({ enable_login: [entry] });
  expect(BaseScope.isGoogleLoginEnable).toBe(isOn);
});
