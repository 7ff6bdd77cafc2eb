import { expect, test } from 'vitest';
import { upperCaseFullFirst } from './text_case.ts';

test('words get their capitals, Vietnamese ones too', () => {
  expect(upperCaseFullFirst('ưu đãi  CỦA bạn')).toBe('Ưu Đãi  Của Bạn');
});
