import type { Order } from '../../base/model/order.ts';

/** Who gets the order: at home, at the store, or else who pays for it. */
export function receiverOf({
  orderShippingAddress: home,
  orderShippingType: store,
  orderBillingAddress: payer,
}: Order) {
  const first = (key: 'name' | 'phone') => home?.[key] || (store ?? payer)?.[key] || '';
  return {
    name: first('name'),
    phone: first('phone'),
    address: home?.fullAddress || store?.location?.fullAddress || '',
  };
}
