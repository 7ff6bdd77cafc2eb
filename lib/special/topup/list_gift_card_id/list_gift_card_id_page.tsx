import { BasePage } from '#core/base/base_page.tsx';
import { LoadMoreView, type RowProps } from '#core/base/load_more_view.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { GiftCardInfoView } from '../gift_card/gift_card_info_view.tsx';
import type { GiftCard, GiftCardDetail } from '../model/gift_card.ts';
import styles from './list_gift_card_id_page.module.css';
import { GiftCardListProvider, ListGiftCardIdProvider } from './list_gift_card_id_provider.ts';

/** The customer's cards of one package, with who gave them. */
export function ListGiftCardIdPage({ giftCard }: { giftCard: GiftCard }) {
  const page = useProvider((view) => new ListGiftCardIdProvider(view));
  const list = useProvider((view) => new GiftCardListProvider(view), { page, card: giftCard });
  return (
    <BasePage provider={page} appBar={{ text: giftCard.name, backArrow: true }}>
      <LoadMoreView provider={list} buildItemList={CardRow} padding="6px 0" />
    </BasePage>
  );
}

function CardRow({ item, provider }: RowProps<GiftCardDetail, GiftCardListProvider>) {
  const { name, getAmount } = item.packageOr(provider.view.props.card);
  return (
    <div className={styles.row}>
      <GiftCardInfoView
        name={name}
        amount={getAmount}
        giver={item.fullNameFrom}
        count={1}
        onUse={() => provider.onUseGiftCard(item)}
        onTap={() => provider.goToGiftCardDetail(item)}
      />
    </div>
  );
}
