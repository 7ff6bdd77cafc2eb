import { int, many, model, one, real, text } from '#core/base/model.ts';

export type TopUpTransactionType = 'Topup' | 'UseTopup' | 'RefundTopupUsed';

const types = new Map<number, TopUpTransactionType>([
  [0, 'Topup'],
  [1, 'Topup'],
  [10, 'UseTopup'],
  [11, 'RefundTopupUsed'],
]);

/** One movement of the wallet. */
export class DataHistoryTopUp extends model({
  id: text('id'),
  amount: real('amount'),
  type: int('type'),
  /** The order that was paid or given back; 0 for none. */
  appOrderId: int('app_order_id'),
  /** 4: done, 5: cancelled. */
  orderStatus: int('orderStatus'),
}) {
  get transactionType() {
    return types.get(this.type);
  }
}

class Movements extends model({ datas: many('datas', () => DataHistoryTopUp) }) {}

export class HistoryTopUp extends model({ data: one('data', () => Movements) }) {
  /** What the wallet has paid of an order that stands, refunds taken off, and each payment of it. */
  ofOrder(orderId: number) {
    const moves = this.data.datas.filter(({ appOrderId, orderStatus }) => appOrderId === orderId && orderStatus !== 5);
    const of = (type: TopUpTransactionType) => moves.filter(({ transactionType }) => transactionType === type);
    const sum = (type: TopUpTransactionType) => of(type).reduce((total, { amount }) => total + amount, 0);
    return { spent: sum('UseTopup') - sum('RefundTopupUsed'), payments: of('UseTopup') };
  }
}
