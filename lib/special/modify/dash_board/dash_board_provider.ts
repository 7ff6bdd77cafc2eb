import { page } from '#core/package.ts';
import {
  DashboardExtendProvider,
  type DashboardTabItem,
} from '../../base/extend/dashboard/dashboard_extend_provider.ts';
import { BasePKG, HomeExtendData } from '../../base/package/base_package.ts';
import { BaseTrans } from '../../base/package/base_trans.ts';
import { WalletJournal } from '../../reward/payment/wallet_journal.ts';
import { HomePage } from '../home_page.tsx';

/** This edition's tabs. The first one comes with the dashboard, which opens with it. */
export class DashBoardProvider extends DashboardExtendProvider {
  override initPages(): readonly DashboardTabItem[] {
    return [
      { title: BaseTrans.$tabHome, page: page(async () => HomePage) },
      {
        title: BaseTrans.$tabOffers,
        page: page(async () => (await import('../../reward/reward_catalogue/reward_page.tsx')).RewardPage),
      },
      { title: '', page: () => null },
      {
        title: BaseTrans.$tabStores,
        page: page(async () => (await import('../../location/store_locator/location_page.tsx')).LocationPage),
      },
      { title: BaseTrans.$tabProfile, page: page(async () => (await import('../profile_page.tsx')).ProfilePage) },
    ];
  }
  override async onReady() {
    await super.onReady();
    await this.#notePayments();
  }

  override async didPopNext() {
    await super.didPopNext();
    await this.#notePayments();
  }

  /** The wallet may have paid while an order couldn't be told, such as when the app was closed. */
  async #notePayments() {
    const { orderIds } = WalletJournal;
    if (orderIds.length === 0) return;
    const { PaymentMix } = await import('../../reward/payment/payment_mix.ts');
    const payment = new PaymentMix(this);
    await Promise.all(orderIds.map((id) => payment.settle(id)));
    if (WalletJournal.orderIds.length < orderIds.length) BasePKG.bus.fire(new HomeExtendData('reload'));
  }
}
