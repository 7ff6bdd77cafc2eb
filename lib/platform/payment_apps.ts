import { Capacitor, registerPlugin } from '@capacitor/core';

/**
 * A brand that takes Payoo or MoMo adds this plug-in to its phones. It answers once the customer is back: paid when it
 * resolves, not paid when it rejects.
 */
interface PaymentPlugin {
  generateOrder(order: object): Promise<unknown>;
  generateOrderMoMo(order: object): Promise<unknown>;
}

const name = 'KestrinLoyaltyPayment';
const plugin = registerPlugin<PaymentPlugin>(name);

export type AppPayment = { end: 'paid' } | { end: 'unavailable' } | { end: 'failed'; message: string };

const handOver =
  (call: keyof PaymentPlugin) =>
  async (order: object): Promise<AppPayment> => {
    if (!Capacitor.isPluginAvailable(name)) return { end: 'unavailable' };
    try {
      await plugin[call](order);
      return { end: 'paid' };
    } catch (error) {
      return { end: 'failed', message: error instanceof Error ? error.message : '' };
    }
  };

/** Hands an order over to another company's app on the phone. */
export const paymentApps = {
  /** A browser has none, nor have the phones of other brands. */
  isAvailable: () => Capacitor.isPluginAvailable(name),
  payoo: handOver('generateOrder'),
  momo: handOver('generateOrderMoMo'),
};
