import type { ReactNode } from 'react';
import { asset } from '#core/asset.ts';
import type { BaseView } from '#core/base/view.ts';
import { useRoute } from '#core/navigator_view.tsx';
import { openDialog } from '../../../dialog/dialog_box.tsx';
import { BaseText } from '../../../package/base_text.ts';
import { BaseTrans } from '../../../package/base_trans.ts';
import { AutoSizeText } from '../../../view/auto_size_text.tsx';
import { BounceTap } from '../../../view/square_button.tsx';
import styles from './game_dialog.module.css';

export interface GameResult {
  /** The card's picture; texts stand on its lower half. */
  card: string;
  /** Stands on the upper half, unless the card shows something there itself. */
  top?: ReactNode;
  /** Small, over the title. */
  caption?: string;
  /** What was won, or what is the matter. */
  title: string;
  message?: string;
  button?: string;
  /** What the dialog answers when the button closes it. */
  answer?: string;
}

/** What a game has to tell. Its button, its cross and the back action close it; a tap beside it doesn't. */
export const GameDialog = {
  show: (view: BaseView | undefined, result: GameResult) =>
    openDialog<string>(view, <GameCard {...result} />, { outside: false, label: result.caption ?? result.title }),
};

function GameCard({ card, top, caption, title, message, button, answer }: GameResult) {
  const route = useRoute();
  return (
    <div className={styles.card} style={{ backgroundImage: `url("${asset(card)}")` }}>
      <div className={styles.top}>{top}</div>
      <div id={route?.textId} className={styles.text}>
        {caption && <p className={BaseText.normalBold}>{caption.toUpperCase()}</p>}
        <h2 className={styles.title}>
          <AutoSizeText className={BaseText.captionBlack} maxLines={3}>
            {title}
          </AutoSizeText>
        </h2>
        {message && <p className={BaseText.smallUpperBold}>{message}</p>}
      </div>
      {button && (
        <BounceTap className={styles.button} onTap={() => route?.close(answer)}>
          <span className={BaseText.normalBold}>{button}</span>
        </BounceTap>
      )}
      <BounceTap className={styles.close} label={BaseTrans.$close} onTap={() => route?.close()}>
        <img src={asset('lib/special/base/asset/image/ic_dismiss_dialog_lucky_wheel.svg')} alt="" />
      </BounceTap>
    </div>
  );
}
