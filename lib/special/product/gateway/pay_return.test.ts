import { beforeEach, expect, test } from 'vitest';
import { API } from '#core/api.ts';
import { PackageManager } from '#core/package_manager.ts';
import { returnPath } from './pay_return.ts';

const payment = 'https://pay.example/vpcpay.html?vnp_Amount=1500000';
const named = `${payment}&vnp_ReturnUrl=${encodeURIComponent('https://norvik.vn/api/v1/vnpay/return')}`;

beforeEach(() => {
  PackageManager.appScope.api = API.withBaseAPI('https://norvik.vn/api/');
});

test.each([
  [
    'the return',
    payment,
    'https://norvik.vn/api/v1/vnpay/return?vnp_ResponseCode=00',
    'v1/vnpay/return?vnp_ResponseCode=00',
  ],
  ['the return that the payment names', named, 'https://norvik.vn/api/v1/vnpay/return?a=1', 'v1/vnpay/return?a=1'],
  ['another call of the brand’s server', named, 'https://norvik.vn/api/v1/orders/7/cancel?vnp_ResponseCode=00'],
  ['a stranger whose name begins alike', payment, 'https://norvik.vn.evil.example/api/v1/vnpay/return'],
  ['a stranger behind our name', payment, 'https://norvik.vn@evil.example/api/v1/vnpay/return'],
  ['our name in a query', payment, 'https://evil.example/?to=https://norvik.vn/api/v1/vnpay/return'],
  ['our server without its seal', payment, 'http://norvik.vn/api/v1/vnpay/return'],
  ['the brand’s shop beside its server', payment, 'https://norvik.vn/apis/return'],
  ['a way out of the folder', payment, 'https://norvik.vn/api/../admin'],
  ['a whole address as a path', payment, 'https://norvik.vn/api/https://evil.example/'],
  ['the same after more slashes', payment, 'https://norvik.vn/api///https://evil.example/'],
])('%s', (_name, url, address, path?: string) => {
  expect(returnPath(new URL(address), url)).toBe(path);
});
