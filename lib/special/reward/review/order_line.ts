import type { History, Invoice } from '../../base/model/history.ts';
import type { OrderItem } from '../../base/model/order.ts';

/** One thing that was bought, as customers read it. */
export interface OrderLine {
  name: string;
  image: string;
  variant: string;
  /** "Pearl (2x), Jelly (1x)" */
  toppings: string;
  quantity: number;
  price: number;
  /** Without the line's discount, where there is one. */
  fullPrice?: number | undefined;
}

function fromOrderItem(item: OrderItem): OrderLine {
  const { quantity = 0, discountValue = 0, price = 0, total, subtotal, children } = item;
  const alone = children.reduce((sum, topping) => sum + (topping.price ?? 0), price);
  const [full, paid] = total < 0 ? [alone, alone - Math.max(0, discountValue)] : [subtotal, total];
  return {
    name: item.title,
    image: item.imagePath,
    variant: item.variantTextFormat,
    toppings: children.map((topping) => `${topping.title} (${topping.quantity ?? 0}x)`).join(', '),
    quantity,
    price: paid,
    // The server can leave the full price out.
    fullPrice: discountValue > 0 && full >= 0 ? full : undefined,
  };
}

const fromInvoice = ({ name, quality, totalPrice }: Invoice): OrderLine => ({
  name,
  image: '',
  variant: '',
  toppings: '',
  quantity: quality,
  price: totalPrice,
});

/** The lines of an order, or of a bill that was written without one. */
export const linesOf = ({ order, data: bill }: History) =>
  order ? order.orderItems.map(fromOrderItem) : (bill?.invoices ?? []).map(fromInvoice);
