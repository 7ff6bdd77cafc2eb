import type { Body, CallOptions } from '#core/http.ts';
import { path } from '#core/path.ts';
import { HistoryDetail, HistoryResponse } from '../base/model/history.ts';
import {
  AttachmentDataReponse,
  ListProductReviewsDetail,
  ListProductReviewsRepo,
} from '../base/model/list_product_review.ts';
import { MessageResponse } from '../base/model/message_response.ts';
import { Orders } from '../base/model/order.ts';
import { OrderPriceCalculator } from './model/order_price_calculator.ts';
import { Contentimproved, OrderRateRespnose, ReviewItemRepo, ReviewSetting, Starrating } from './model/review.ts';
import { PaymentContext } from './payment/payment_context.ts';

type Id = number | string | undefined;

interface PointHistoryFilter {
  pageIndex?: number;
  /** The kind of entries, such as "order" or "booking". */
  description?: string;
  orderId?: Id;
  sortBy?: string;
  sortType?: string;
}

/** Points history, orders, prices and reviews. */
export class OrderContext extends PaymentContext {
  getListUsedPointHistory(
    { pageIndex = 1, description, orderId, sortBy, sortType }: PointHistoryFilter = {},
    options: Pick<CallOptions, 'noCache'> = {},
  ) {
    const params = {
      page: Math.max(pageIndex, 0),
      published_status: 'published',
      description,
      order_id: orderId,
      sort_type: sortType,
      sort_by: sortBy,
    };
    return this.http.get(HistoryResponse, 'v1/reward-histories', { ...options, params });
  }

  getUsedPointHistoryDetail(id: Id, options: Pick<CallOptions, 'noCache'> = {}) {
    return this.http.get(HistoryDetail, path`v1/reward-histories/${id}`, options);
  }

  /** The status is a code of the order or of its payment; an empty one asks for all orders. */
  getOrderHistoryV2({ pageIndex = 1, status }: { pageIndex?: number; status?: string } = {}) {
    return this.http.get(Orders, 'v1/orders', { params: { page: pageIndex, status } });
  }

  /** The server takes this GET for the wish to cancel. Another server's page on the way isn't its word. */
  putCancelOrder(orderId: Id) {
    return this.http.get(MessageResponse, path`v1/orders/${orderId}/cancel`, { acts: true });
  }

  orderPriceCalculator(cart: { couponCode?: string; orderLines: unknown; shippingPrice?: number }) {
    const { couponCode, orderLines, shippingPrice } = cart;
    const body = { discount_code: couponCode, order_lines: orderLines, shipping_price: shippingPrice };
    return this.http.post(OrderPriceCalculator, 'v1/order-prices-calculator', { body });
  }

  getReviewSetting() {
    return this.http.get(ReviewSetting, 'v1/review-settings');
  }

  getReviewItem() {
    return this.http.get(ReviewItemRepo, 'v1/review-items');
  }

  getStarRating() {
    return this.http.get(Starrating, 'v1/reviews/rated-value-title');
  }

  getContentImproved() {
    return this.http.get(Contentimproved, 'v1/reviews/content-improve');
  }

  /** Rates a purchase or visit, named by its entry in the points history. */
  postReview({ id, ...review }: { id: Id; value: number; note?: string; criteria?: readonly string[] }) {
    return this.postReviewRating({ customer_point_history_id: id, ...review });
  }

  /** The same with a body of the brand's own, such as stars for each thing asked. */
  postReviewRating(body: Body) {
    return this.http.post(MessageResponse, 'v1/reviews', { body });
  }

  rateOrderItem(rating: { orderId: Id; orderItemId: Id; value: number; note?: string }) {
    const { orderId, orderItemId, value, note = '' } = rating;
    const address = path`v1/orders/${orderId}/order-items/${orderItemId}/rate`;
    return this.http.post(OrderRateRespnose, address, { body: { note, value } });
  }

  uploadAttachImageReview({ id, reviewImages }: { id: Id; reviewImages: readonly Blob[] }) {
    const body = { images: reviewImages };
    return this.http.postFiles(AttachmentDataReponse, path`v1/reviews/${id}/attachments`, { body });
  }

  /** The lines of one order. */
  getListProductReviews({ page, orderID, notReview }: { page?: number; orderID?: Id; notReview?: boolean } = {}) {
    const params = { page, order_id: orderID, not_review: notReview, limit: 10 };
    return this.http.get(ListProductReviewsRepo, 'v1/order-items', { params });
  }

  getProductReviewsItem(reviewItemID: Id, options: Pick<CallOptions, 'noCache'> = {}) {
    return this.http.get(ListProductReviewsDetail, path`v1/order-items/${reviewItemID}`, options);
  }
}
