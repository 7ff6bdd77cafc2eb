import { OrderContext } from './order_context.ts';

/** Rewards, their codes and the shops' QR services. */
export class RewardContext extends OrderContext {}
