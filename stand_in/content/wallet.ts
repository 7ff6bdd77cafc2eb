import { khoa, linh, type Profile, tram } from './customers.ts';
import { day } from './day.ts';

export interface TopupPackage {
  id: string;
  name: string;
  prePayAmount: number;
  getAmount: number;
}

const topupPackage = (id: string, name: string, prePayAmount: number, getAmount = prePayAmount): TopupPackage => ({
  id,
  name,
  prePayAmount,
  getAmount,
});

/** Credit with something on top. */
export const packages = [
  topupPackage('NAP100', 'Sáng nhẹ', 100_000),
  topupPackage('NAP200', 'Cà phê tuần', 200_000, 210_000),
  topupPackage('NAP500', 'Hẹn bạn bè', 500_000, 550_000),
  topupPackage('NAP1000', 'Cả tháng', 1_000_000, 1_150_000),
  topupPackage('NAP2000', 'Cả nhà', 2_000_000, 2_400_000),
];

export interface GiftCard {
  id: string;
  /** The payment that bought it. */
  transactionId: string;
  to: Profile;
  from: Profile;
  topup: TopupPackage;
  created_at: string;
}

const giftCard = (number: number, from: Profile, topup: TopupPackage, created_at: string): GiftCard => ({
  id: `the-${number}`,
  transactionId: `qua-${number}`,
  to: linh.profile,
  from,
  topup,
  created_at,
});

/** Given and still to be used. */
export const gift_cards = [
  giftCard(1, khoa.profile, packages[0]!, day(-9, '08:20')),
  giftCard(2, tram.profile, packages[0]!, day(-3, '19:45')),
  giftCard(3, khoa.profile, packages[1]!, day(-1, '21:05')),
];
