import { expect, test } from 'vitest';
import { internationalNumber, phoneFault, readPhoneNumber } from './phone_number.ts';

test.each([
  ['0901234567', '0901234567', '+84901234567'],
  [' 090.123.4567 ', '0901234567', '+84901234567'],
  ['901 234 567', '0901234567', '+84901234567'],
  ['+84 901-234-567', '0901234567', '+84901234567'],
  ['(+84) 0901234567', '0901234567', '+84901234567'],
  ['84901234567', '0901234567', '+84901234567'],
  ['0084 901234567', '0901234567', '+84901234567'],
  ['\u202a0901\u00a0234\u00a0567\u202c', '0901234567', '+84901234567'],
  ['849012345', '0849012345', '+84849012345'],
  ['028 3823 4567', '02838234567', '+842838234567'],
  ['(415) 555-0123', '4155550123', '+14155550123', '+1'],
  ['+1 415 555 0123', '4155550123', '+14155550123', '+1'],
  ['030 123456', '030123456', '+49030123456', '+49'],
])('%j is %s', (typed, phone, international, countryCode = '+84') => {
  expect(readPhoneNumber(typed, countryCode)).toEqual({ phone });
  expect(internationalNumber(phone, countryCode)).toBe(international);
});

test.each([
  ['', 'input_phone'],
  [' . ', 'input_phone'],
  ['090123456', 'tooShortPhoneNumber'],
  ['8490123456', 'enter_phone_request_message'],
  ['09012345678', 'enter_phone_request_message'],
  ['09O1234567', 'invalidFormatPhoneNumber'],
  ['+1 415 555 0123', 'invalidFormatPhoneNumber'],
  ['00901234567', 'invalidFormatPhoneNumber'],
  ['12', 'tooShortPhoneNumber', '+1'],
  ['1234567890123456', 'enter_phone_request_message', '+1'],
])('%j is refused: %s', (typed, fault, countryCode = '+84') => {
  expect(readPhoneNumber(typed, countryCode)).toEqual({ fault });
});

test.each([
  ['0901 234 567', undefined],
  ['+84 901 234 567', undefined],
  ['+1 (415) 555-0123', undefined],
  ['0049 30 123456', undefined],
  ['+49', 'tooShortPhoneNumber'],
  ['090123456', 'tooShortPhoneNumber'],
  ['0084 90123456', 'tooShortPhoneNumber'],
  ['09012345678', 'enter_phone_request_message'],
])('what is wrong with %j, to reach somebody by: %s', (typed, fault) => {
  expect(phoneFault(typed)).toBe(fault);
});
