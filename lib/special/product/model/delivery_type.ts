import { ProductTrans } from '../product_trans.ts';

type EnumTypeDelivery = 'DELIVERY' | 'PICK_UP';

/** How the customer gets an order. */
export class DeliveryType {
  readonly type: EnumTypeDelivery;
  readonly icon: string;

  private constructor(type: EnumTypeDelivery, icon: string) {
    this.type = type;
    this.icon = `lib/special/product/asset/image/${icon}.svg`;
  }

  static readonly #delivery = new DeliveryType('DELIVERY', 'ic_delivery');
  static readonly #pickUp = new DeliveryType('PICK_UP', 'ic_received_atstore');

  static delivery() {
    return DeliveryType.#delivery;
  }

  static pickUp() {
    return DeliveryType.#pickUp;
  }

  get title() {
    return this.type === 'DELIVERY' ? ProductTrans.$delivery : ProductTrans.$pickUp;
  }
}
