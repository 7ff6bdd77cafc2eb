import { router } from '#core/navigator.ts';
import type { DataHistoryTopUp } from '../../model/history_topup.ts';
import { HistoryTopUpItemProvider } from '../../top_up_history/history_top_up_provider.ts';
import type { TopupHomeProvider } from '../top_up_home_provider.ts';

/** The same list beside the balance, which comes anew with it. */
export class TopupHistoryViewProvider extends HistoryTopUpItemProvider<{ home: TopupHomeProvider }> {
  /** What has changed the balance stands in the list, such as a gift card that was used in the other tab. */
  override onInit() {
    this.watch(this.view.props.home.balance.notifier, () => this.onFetch({ hideLoading: true }));
  }

  override onRefreshByAPI() {
    void this.view.props.home.balance.load();
    return super.onRefreshByAPI();
  }

  /** What the wallet has paid or got back is told by its order. */
  override goToDetailPage(movement: DataHistoryTopUp) {
    const { id, transactionType, appOrderId } = movement;
    const isTopup = transactionType === 'Topup';
    if (!isTopup && appOrderId > 0) return router.pushNamed('review', { order_id: appOrderId });
    return router.pushNamed('topup_detail', { data_history_topup: movement, transaction_id: id, is_new_page: isTopup });
  }
}
