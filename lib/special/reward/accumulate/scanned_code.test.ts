import { expect, test } from 'vitest';
import { Config } from '#global/config.ts';
import { readScannedCode } from './scanned_code.ts';

const page = 'https://points.norvik.vn/bill/7?table=2';

test.each([
  ['a page that gives points', page, { kind: 'page', url: page }],
  ['such a page that also reads like a store', `${page}&service8&12`, { kind: 'page', url: `${page}&service8&12` }],
  ['a page of a stranger whose name begins alike', 'https://points.norvik.vn.evil.example/bill/7', { kind: 'reward' }],
  ['a stranger behind our name', 'https://points.norvik.vn@evil.example/', { kind: 'reward' }],
  ['our server without its seal', 'http://points.norvik.vn/bill/7', { kind: 'reward' }],
  ['a program', 'javascript:alert(1)', { kind: 'reward' }],
  ['a cash register', 'CUKCUK|3|7', { kind: 'cashRegister' }],
  ['its name in small letters', 'cukcuk|3|7', { kind: 'reward' }],
  ['a store', 'NORVIK&service8&12', { kind: 'store', locationId: '12' }],
  ['a store that is another call', 'x&service8&../orders/12/cancel', { kind: 'reward' }],
  ['a store without a number', 'x&service8', { kind: 'reward' }],
  ['another service', 'x&Service8&12', { kind: 'reward' }],
  ['nothing', '', { kind: 'reward' }],
])('%s', (_name, code, meaning) => {
  Object.assign(Config, { accumulationServers: ['https://points.norvik.vn'] });
  expect(readScannedCode(code, { storeBills: true })).toEqual(meaning);
});

test('where no bills are typed in, a store has no meaning of its own', () => {
  expect(readScannedCode('NORVIK&service8&12')).toEqual({ kind: 'reward' });
});
