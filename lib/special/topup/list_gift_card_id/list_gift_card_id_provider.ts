import { LoadMoreProvider } from '#core/base/load_more_provider.ts';
import { BaseProvider } from '#core/base/provider.ts';
import { router } from '#core/navigator.ts';
import { type Spent, spendGiftCard } from '../gift_card/gift_card_spending.ts';
import type { GiftCard, GiftCardDetail } from '../model/gift_card.ts';
import { TopupPKG } from '../topup_package.ts';
import type { NewBalance } from '../wallet_balance.ts';

/** The page closes with what the cards that were used here have made of the balance. */
export class ListGiftCardIdProvider extends BaseProvider {
  balance: NewBalance | undefined;

  override onWillPop() {
    this.view.route?.close(this.balance);
    return false;
  }
}

interface GiftCardListProps {
  page: ListGiftCardIdProvider;
  /** The package whose cards are shown. */
  card: GiftCard;
}

export class GiftCardListProvider extends LoadMoreProvider<GiftCardDetail, GiftCardListProps> {
  override readonly forCustomers = true;

  override async onFetchByAPI(page: number) {
    if (page > 1) return [];
    const { body } = await TopupPKG.of(this.view).getListGiftCardGroupId(this.view.props.card.id);
    return body && (body.data ?? []);
  }

  goToGiftCardDetail = (card: GiftCardDetail) =>
    this.once(async () => {
      const args = { gift_card: this.view.props.card, gift_card_group: card };
      // Its use may have been refused there.
      this.#take(card, (await router.pushNamed('gift_card_detail', args)) ?? 'failed');
    });

  onUseGiftCard = (card: GiftCardDetail) =>
    this.once(async () => {
      const { page, card: anyCard } = this.view.props;
      const { id: packageId, getAmount: amount } = card.packageOr(anyCard);
      this.#take(card, await spendGiftCard(page, { packageId, transactionId: card.transactionId, amount }));
    });

  /** The last card takes the page with it. */
  #take(card: GiftCardDetail, spent: Spent) {
    if (spent === undefined) return;
    if (spent === 'failed') return void this.onRefresh();
    const { page } = this.view.props;
    page.balance = spent;
    this.onRemoveItem(({ id }) => id === card.id);
    if (this.items.length === 0) page.view.route?.close(spent);
    // It may have been another one that has come in.
    else void this.onRefresh();
  }
}
