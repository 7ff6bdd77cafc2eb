import { expect, test } from 'vitest';
import { Translations } from '#core/translations.ts';
import * as Utils from './utils.ts';

test.each([
  [Utils.numberToCurrency(150000), '150.000₫'],
  [Utils.numberToCurrency(1000, 'đ'), '1.000đ'],
  [Utils.numberToDecimal(1499999.6), '1.500.000'],
  ...[
    [999, '999'],
    [1500, '1.5 K'],
    [2000000, '2 M'],
    [999999, '1000 K'],
    [1e9, '1 B'],
  ].map(([amount, text]) => [Utils.numericFormat(amount as number), text]),
  ...Object.entries({
    999: '999',
    '1.500': '1.5k',
    '150.000': '150k',
    '1.000.000': '1m',
    '1.500.000': '1.5m',
    '1.234.000': '1.234m',
    '15.000.000': '15m',
    '10.500.000': '10.5m',
    '1.500.000.000': '1.5b',
    '15.000.000.000': '15b',
  }).map(([price, short]) => [Utils.getPriceByVietNamFormat(price), short]),
])('amounts are written as customers read them: %s', (written, expected) => {
  expect(written).toBe(expected);
});

test('in English points are written the English way, and dong as on every price tag', () => {
  Translations.select('en');
  expect([Utils.numberToDecimal(1240), Utils.numberToCurrency(150000)]).toEqual(['1,240', '150.000₫']);
  Translations.select('vi');
});

test.each([
  ['14-08-1996', 'dd-MM-yyyy', '14/08/1996 00:00'],
  ['2024-02-29 07:05', 'yyyy-MM-dd HH:mm', '29/02/2024 07:05'],
  ['2027-01-01T09:30:00', undefined, '01/01/2027 09:30'],
  ['2027-01-01 09:30', undefined, '01/01/2027 09:30'],
  ['2027-01-01T02:30:00.000000Z', undefined, Utils.dateToString(new Date('2027-01-01T02:30:00Z'), 'dd/MM/yyyy HH:mm')],
  ['2027-01-01 09:30:00 +0700', undefined, Utils.dateToString(new Date('2027-01-01T02:30:00Z'), 'dd/MM/yyyy HH:mm')],
  ['2027-02-31', undefined, ''],
  ['30-02-2024', 'dd-MM-yyyy', ''],
  ['1996-08-14', 'dd-MM-yyyy', ''],
  ['soon', undefined, ''],
  ['', undefined, ''],
])('%s by %s is %s', (text, from, expected) => {
  expect(Utils.stringDateToStringDate(text, { from, to: 'dd/MM/yyyy HH:mm' })).toBe(expected);
});

test.each([
  ['0901234567', true],
  ['+84 0901234567', true],
  ['0201234567', false],
  ['', false],
])('%s is a mobile number: %s', (text, valid) => {
  expect(Utils.validatePhone(text)).toBe(valid);
});

test('colours come from hex texts, the brand’s own in place of a bad one', () => {
  expect(['#1A2B3C', '#12', undefined].map(Utils.hexToColor)).toEqual(['#1A2B3C', 'var(--primary)', 'var(--primary)']);
  expect(['#fff', '##A1B2C3', 'A1B2C3', '#A1B2C3FF'].map(Utils.isHexColor)).toEqual([true, true, false, false]);
});
