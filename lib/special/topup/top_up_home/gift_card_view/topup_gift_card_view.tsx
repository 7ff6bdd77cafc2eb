import { type Ref, useImperativeHandle } from 'react';
import { useNotifier } from '#core/base/consumer.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { showWhole } from '../../../base/view/card_strip.tsx';
import { ExpandedSection } from '../../../base/view/expanded_section.tsx';
import { GiftCardInfoView } from '../../gift_card/gift_card_info_view.tsx';
import type { TopupHomeProvider } from '../top_up_home_provider.ts';
import { TopupGiftCardProvider } from './topup_gift_card_provider.ts';
import styles from './topup_gift_card_view.module.css';

interface TopupGiftCardViewProps {
  viewKey: Ref<TopupGiftCardProvider>;
  home: TopupHomeProvider;
}

/** The customer's gift cards side by side, and nothing when there are none. */
export function TopupGiftCardView({ viewKey, home }: TopupGiftCardViewProps) {
  const provider = useProvider((view) => new TopupGiftCardProvider(view), { home });
  useImperativeHandle(viewKey, () => provider, [provider]);
  const cards = useNotifier(provider.cardsNotifier);
  return (
    <div className={provider.cardsNotifier.isKnown ? '' : styles.firstVisit}>
      <ExpandedSection expand={cards.length > 0} atOnce={provider.cardsNotifier.isKnown}>
        <ul className={styles.strip} onFocus={showWhole}>
          {cards.map((card) => (
            <li key={card.id}>
              <GiftCardInfoView
                name={card.name}
                amount={card.getAmount}
                count={card.total}
                onUse={() => provider.onUseGiftCard(card)}
                onTap={() => provider.goToGiftCardDetail(card)}
              />
            </li>
          ))}
        </ul>
      </ExpandedSection>
    </div>
  );
}
