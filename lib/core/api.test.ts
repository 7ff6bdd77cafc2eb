import { expect, test } from 'vitest';
import { Config } from '#global/config.ts';
import { API } from './api.ts';

test.each([
  ['https://vip.example/api/', true],
  ['/api/', true],
  ['https://[', false],
  ['//', false],
  ['{"a', false],
  ['', false],
])('the address %j counts: %s', (address, counts) => {
  expect(new API({ base_api: address }).baseAPI).toBe(counts ? address : Config.baseAPI);
});
