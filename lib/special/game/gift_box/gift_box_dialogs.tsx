import { asset } from '#core/asset.ts';
import type { BaseView } from '#core/base/view.ts';
import { BaseTrans } from '../../base/package/base_trans.ts';
import { GameDialog } from '../view/game_dialog.tsx';

interface MissTurn {
  title?: string;
  message: string | undefined;
  /** The customer may have had enough. */
  isShowBackHomeButton?: boolean;
}

/** A turn that brought nothing, or no turn left. Gives "home" when the customer wants to go there. */
export const MissTurnDialog = {
  show: (view: BaseView | undefined, { title, message, isShowBackHomeButton = true }: MissTurn) =>
    GameDialog.show(view, {
      card: 'noGift',
      top: <img src={asset('lib/special/base/asset/image/miss_turn_icon.png')} width="140" height="130" alt="" />,
      title: title ?? BaseTrans.$outTurnGift,
      message,
      button: isShowBackHomeButton ? BaseTrans.$goHome.toUpperCase() : undefined,
      answer: 'home',
    }),
};

export const ReceivingGiftsDialog = {
  show: (view: BaseView | undefined, name: string, message = BaseTrans.$addGiftToReward) =>
    GameDialog.show(view, {
      card: 'gift',
      caption: `${BaseTrans.$yourRewardIs}:`,
      title: name,
      message,
      button: BaseTrans.$continueFindGift,
      isWon: true,
    }),
};
