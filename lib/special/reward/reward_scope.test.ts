import { afterEach, expect, test } from 'vitest';
import { RewardScope } from './reward_scope.ts';

afterEach(() => RewardScope.set(undefined));

const usual = {
  categoryLineFlex: 4,
  orderHistoryType: 'Filter',
  accumulateType: 'Normal',
  blogImageFit: 'contain',
  locationTitle: '',
  notCancelStatus: ['Confirmed', 'Processing'],
  enableTopupPrepaid: false,
};

test.each([
  ['says nothing', {}, {}],
  [
    'says everything',
    {
      category_line_flex: '2.5',
      order_history_type: 'normal',
      accumulate_type: 'scan_qr',
      blog_image_fit: 2,
      location_title: 'Quán',
      not_cancel_status: ['paid', 'shipping'],
      enable_topup_prepaid: true,
    },
    {
      categoryLineFlex: 2.5,
      orderHistoryType: 'Normal',
      accumulateType: 'ScanQr',
      blogImageFit: 'cover',
      locationTitle: 'Quán',
      notCancelStatus: ['Paid', 'None'],
      enableTopupPrepaid: true,
    },
  ],
  [
    'says what nobody understands',
    { category_line_flex: 'abc', order_history_type: 1, blog_image_fit: 7, not_cancel_status: 'paid' },
    { notCancelStatus: [] },
  ],
])('a brand’s record that %s', (_name, record, wishes) => {
  RewardScope.set({ category_line_flex: 9, accumulate_type: 'scan_qr' });
  RewardScope.set(record);
  expect(RewardScope).toMatchObject({ ...usual, ...wishes });
});
