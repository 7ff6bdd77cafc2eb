import { expect, test } from 'vitest';
import { resultOf } from './result_link.ts';

const paid = (transactionId: string) => ({ success: true, transactionId });

test.each([
  ['https://wallet.example/topup/pay/success?id=7&x=1', paid('7')],
  ['https://widget.example/topup/pay/success?x=1&id=7', paid('7')],
  ['https://wallet.example/topup/pay/successid=7', paid('7')],
  ['https://wallet.example/topup/pay/success?transaction_id=a-7', paid('a-7')],
  ['https://widget.example/topup/pay/success', 'ok'],
  ['https://wallet.example/topup/pay/fail?id=7', 'fail'],
  ['', 'fail'],
])('%s', (link, result) => {
  expect(resultOf(link)).toEqual(result);
});
