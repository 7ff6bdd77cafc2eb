/** How a payment into the wallet ended. */
export interface ResponseTopupPayment {
  success: boolean;
  transactionId?: string;
}
