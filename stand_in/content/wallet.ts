/*
 * Defines the credit packages for topping up a wallet, the gift cards made from them and the
 * wallet movements that came before. Gift cards point at the package objects by index, so
 * reordering the packages changes what the cards are worth.
 */
import { khoa, linh, type Profile, tram } from './customers.ts';
import { day } from './day.ts';

export interface TopupPackage {
  id: string;
  name: string;
  prePayAmount: number;
  getAmount: number;
}

/**
 * Without a `getAmount` the credit equals the payment, as in NAP100; NAP500 takes 500,000 and
 * gives 550,000.
 */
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

/**
 * The receiver is fixed to `linh`; only the giver varies. Number 1 yields the ids the-1 and qua-1.
 */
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

const credit = { type: 0, type_label: 'Nạp tiền' } as const;
const fromCard = { type: 1, type_label: 'Nạp từ thẻ quà tặng' } as const;
/**
 * Movements carry positive amounts even when money is spent, so the direction has to come from the
 * type. For `linh`: 1,150,000 + 210,000 + 100,000 - 112,000 = 1,348,000.
 */
const atCounter = { type: 10, type_label: 'Thanh toán tại quầy' } as const;

/** What happened before, besides the orders. It adds up to what is in the wallets. */
export const earlier_movements = [
  { by: linh.profile, ...credit, amount: 1_150_000, time: day(-35, '08:12') },
  { by: linh.profile, ...atCounter, amount: 112_000, time: day(-20, '17:36') },
  { by: linh.profile, ...fromCard, amount: 210_000, time: day(-16, '21:05') },
  { by: linh.profile, ...credit, amount: 100_000, time: day(-5, '07:58') },
  { by: khoa.profile, ...credit, amount: 2_400_000, time: day(-40, '19:30') },
  { by: khoa.profile, ...atCounter, amount: 364_000, time: day(-12, '12:14') },
  { by: khoa.profile, ...credit, amount: 2_400_000, time: day(-6, '08:40') },
];
