import { LoadMoreProvider } from '#core/base/load_more_provider.ts';
import { BaseProvider, BusProvider } from '#core/base/provider.ts';
import type { Order } from '../../base/model/order.ts';
import { BasePKG, CustomerData } from '../../base/package/base_package.ts';
import { homeOf } from '../../base/package/home_context.ts';

export class OrderUnpaidViewProvider extends LoadMoreProvider<Order> {
  override readonly forCustomers = true;

  override async onFetchByAPI(page: number) {
    const { body } = await homeOf(this.view).getOrderUnCompleted({ page, limit: 10 });
    return body?.data;
  }
}

export class OrderUnpaidProvider extends BaseProvider<{ orders: OrderUnpaidViewProvider }> {
  override initBus() {
    return BusProvider.fromPackage(BasePKG, CustomerData, { changed: () => this.#follow() });
  }

  /** Orders have gone their way while the phone lay in a pocket. */
  override resume() {
    super.resume();
    this.#follow();
  }

  /** The order that was opened may have been paid or cancelled there. */
  override didPopNext() {
    return this.view.props.orders.onFetch({ hideLoading: true });
  }

  #follow() {
    if (this.view.route?.isTop) void this.didPopNext();
  }
}
