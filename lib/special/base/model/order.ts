import { any, int, list, many, maybe, model, one, real, text } from '#core/base/model.ts';
import { date } from './date.ts';

export class OrderShippingAddress extends model({
  id: maybe(int('id')),
  name: text('name'),
  phone: text('phone'),
  fullAddress: text('full_address'),
  address: text('address'),
  ward: text('ward'),
  district: text('district'),
  province: text('province'),
  country: text('country'),
  mapLatitude: real('map_latitude'),
  mapLongitude: real('map_longitude'),
  postalCode: text('postal_code'),
}) {}

/** One line of an order. */
export class OrderItems extends model({
  id: maybe(int('id')),
  orderId: maybe(int('order_id')),
  variantId: maybe(int('variant_id')),
  productId: maybe(int('product_id')),
  toppingItemId: any('topping_item_id'),
  parentId: any('parent_id'),
  /** The toppings. */
  children: list('children'),
  title: text('title'),
  imagePath: text('image_path'),
  quantity: maybe(int('quantity')),
  grams: maybe(int('grams')),
  originalPrice: maybe(int('original_price')),
  discountValue: maybe(int('discount_value')),
  price: maybe(int('price')),
  option1: text('option1'),
  option2: text('option2'),
  option3: text('option3'),
}) {}

export class StatusTimeline extends model({ title: text('title'), date: text('date') }) {}

export class Order extends model({
  id: maybe(int('id')),
  /** The number that the customer knows the order by. */
  name: text('name'),
  note: text('note'),
  promotionCode: text('promotion_code'),
  promotionNote: text('promotion_note'),
  promotionPrice: maybe(int('promotion_price')),
  shippingNote: text('shipping_note'),
  shippingPrice: maybe(int('shipping_price')),
  shippingId: text('shipping_id'),
  discountValue: maybe(int('discount_value')),
  discountPercent: maybe(int('discount_percent')),
  discountNote: text('discount_note'),
  subtotalPrice: maybe(int('subtotal_price')),
  totalPrice: maybe(int('total_price')),
  earnedPoints: maybe(int('earned_points')),
  rated: any('rated'),
  paymentMethod: text('payment_method'),
  paymentMethodName: text('payment_method_name'),
  /** Empty until the order is paid. */
  paidAt: text('paid_at'),
  confirmedAt: text('confirmed_at'),
  processedAt: text('processed_at'),
  closedAt: text('closed_at'),
  cancelledAt: text('cancelled_at'),
  cancelReason: text('cancel_reason'),
  customerId: maybe(int('customer_id')),
  orderShippingAddress: maybe(one('order_shipping_address', () => OrderShippingAddress)),
  orderBillingAddress: maybe(one('order_billing_address', () => OrderShippingAddress)),
  status: text('status'),
  paymentStatus: text('payment_status'),
  estDeliveryTime: text('est_delivery_time'),
  orderItems: many('order_items', () => OrderItems),
  statusTimeline: many('status_timeline', () => StatusTimeline),
  voucherName: text('voucher_name'),
  createdAt: date('created_at'),
  updatedAt: text('updated_at'),
}) {}

/** The customer's orders, as the shared screens show them. */
export class OrderRepo extends model({ data: many('data', () => Order) }) {}
