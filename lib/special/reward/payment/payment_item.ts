import { paymentApps } from '#platform/payment_apps.ts';
import type { Order } from '../../base/model/order.ts';
import { RewardTrans } from '../reward_trans.ts';
import type { Banks, Datum } from './payment_gateway.ts';

/** One way to pay, as customers choose it. */
export interface PaymentItem {
  /** "cod", "payoo" or what the server calls it; compare it by `keyOf`. */
  readonly id: string;
  readonly name: string;
  /** A server's address or an asset of the app. */
  readonly icon: string;
  /** Explains how it works. */
  readonly content: string;
  /** The brand has it switched on. */
  readonly activated: boolean;
  readonly partnerCode?: string;
  readonly banks: readonly Banks[];
}

const builtIn = { content: '', activated: true, banks: [] };

export const PaymentItem = {
  /** Cash on delivery. */
  basic: (): PaymentItem => ({
    ...builtIn,
    id: 'cod',
    name: RewardTrans.$cod,
    icon: 'lib/special/product/asset/image/payment_1.svg',
  }),

  payoo: (): PaymentItem => ({
    ...builtIn,
    id: 'payoo',
    name: RewardTrans.$paymentViaPayoo,
    icon: 'lib/special/product/asset/image/payoo.png',
  }),

  fromData: ({ data, id, name, icon, content, activated }: Datum): PaymentItem => ({
    id,
    name,
    icon,
    content,
    activated,
    partnerCode: data?.partnerCode,
    banks: data?.banks ?? [],
  }),
};

/** Servers write a method's id in small letters or in capitals. */
export const keyOf = (item: Pick<PaymentItem, 'id'> | undefined) => item?.id.toLowerCase() ?? '';

/** The one that an order names. */
export const itemOf = (items: readonly PaymentItem[], { paymentMethod: id }: Pick<Order, 'paymentMethod'>) =>
  items.find((item) => keyOf(item) === keyOf({ id }));

/** Another app takes the money, out of this one's sight. */
export const isPaidInOtherApp = (item: PaymentItem) => ['payoo', 'momo'].includes(keyOf(item));

/** Says that the app which would take the money isn't there. No order is placed for it, or moved to it. */
export const missingApp = (item: PaymentItem) =>
  isPaidInOtherApp(item) && !paymentApps.isAvailable() ? RewardTrans.$paymentAppUnavailable([item.name]) : undefined;

/** The customer pays by hand and is told how. */
export const hasInstructions = ({ banks, content }: PaymentItem) => banks.length > 0 || content !== '';
