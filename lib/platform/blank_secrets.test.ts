import { expect, test } from 'vitest';
import { blankSecrets, blankSecretsIn } from './blank_secrets.ts';

test.each([
  ['/v1/me?access_token=abc123&page=2', '/v1/me?access_token=***&page=2'],
  ['at https://pay.example:8443/me?token=abc123', 'at https://pay.example:8443/me?token=***'],
  ['https://x.example/back#access_token=abc123', 'https://x.example/back#access_token=***'],
  ['/geocode/json?latlng=10.7,106.7&key=AIza123', '/geocode/json?latlng=10.7,106.7&key=***'],
  ['Authorization: Bearer eyJhbGciOi.J9', 'Authorization: *** ***'],
  ['{"phone":"0901234567","password":"a \\"b\\" c","otp":123456}', '{"phone":"0901234567","password":"***","otp":***}'],
  [
    'body "{\\"signature\\":\\"9f8e\\",\\"country_code\\":\\"+84\\"}"',
    'body "{\\"signature\\":\\"***\\",\\"country_code\\":\\"+84\\"}"',
  ],
  ['TypeError at route.tsx:12:7, status: 500', 'TypeError at route.tsx:12:7, status: 500'],
])('%s', (text, blanked) => {
  expect(blankSecrets(text)).toBe(blanked);
});

test('records are blanked by the names of their entries', () => {
  const record = { user: { pin: '1234', name: 'Lan' }, X_Client_Secret: 'k', spin: 'left', tokens: ['a'] };
  expect(blankSecretsIn(record)).toEqual({
    user: { pin: '***', name: 'Lan' },
    X_Client_Secret: '***',
    spin: 'left',
    tokens: ['***'],
  });
});
