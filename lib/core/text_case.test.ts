import { expect, test } from 'vitest';
import { upperCaseFirst, upperCaseFullFirst } from './text_case.ts';

test('words get their capitals, Vietnamese ones too', () => {
  expect(upperCaseFullFirst('ưu đãi  CỦA bạn')).toBe('Ưu Đãi  Của Bạn');
  expect(upperCaseFirst('ƯU đãi của Bạn')).toBe('Ưu đãi của bạn');
});

test('names keep their spelling', () => {
  expect(upperCaseFullFirst('mời bạn bè đến NORVIK')).toBe('Mời Bạn Bè Đến NORVIK');
  expect(upperCaseFirst('NORVIK chào Bạn, quét mã QR nhé')).toBe('NORVIK chào bạn, quét mã QR nhé');
  expect(['OK', 'SHOPPING VOUCHER'].map(upperCaseFullFirst)).toEqual(['OK', 'Shopping Voucher']);
});
