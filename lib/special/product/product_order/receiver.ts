import { BaseNotifier } from '#core/notifier.ts';
import { ProfileMix } from '../../base/session/profile_mix.ts';
import type { TypedOrder } from '../model/typed_order.ts';
import type { Delivery } from './delivery.ts';
import { LocationOrder } from './location_order.ts';

const customer = () => ({
  name: ProfileMix.name,
  phone: (ProfileMix.profile.isVerifiedPhone && ProfileMix.phone) || '',
});

/** Who gets the order: the customer, or whoever got the last one at somebody else's address. */
export class Receiver {
  readonly name: BaseNotifier<string>;
  readonly phone: BaseNotifier<string>;
  readonly #delivery: Delivery;
  /** What was filled in, and goes with its address. What is typed stays. */
  readonly #filled: { name?: string; phone?: string };

  constructor(delivery: Delivery, typed?: TypedOrder) {
    const { name, phone } = typed ?? customer();
    this.name = new BaseNotifier(name);
    this.phone = new BaseNotifier(phone);
    this.#delivery = delivery;
    this.#filled = typed ? {} : { name, phone };
  }

  /** For each change of the address, the way to get the order, or what is typed. */
  follow = () => {
    const { isPickUp, locationNotifier } = this.#delivery;
    if (!locationNotifier.value) return;
    const own = customer();
    for (const key of ['name', 'phone'] as const) {
      const field = this[key];
      if (field.value === this.#filled[key]) {
        const known = (!isPickUp && LocationOrder[key]) || own[key];
        this.#filled[key] = known;
        field.value = known;
      } else {
        this.#filled[key] = undefined;
        const typed = field.value.trim();
        if (!isPickUp) LocationOrder.keepReceiver({ [key]: typed === own[key] ? '' : typed });
      }
    }
  };
}
