import { asset } from '#core/asset.ts';
import type { BaseView } from '#core/base/view.ts';
import { BaseTrans } from '../../base/package/base_trans.ts';
import { GameDialog } from '../view/game_dialog.tsx';

const sad = {
  card: 'lost',
  top: <img src={asset('lib/special/base/asset/image/ic_sad_lucky_wheel.svg')} width="96" height="96" alt="" />,
} as const;

export const DialogNotiLuckyWheel = {
  /** Gives "home" when the customer has had enough. */
  outTurn: (view: BaseView | undefined, message: string | undefined) =>
    GameDialog.show(view, {
      ...sad,
      title: BaseTrans.$outTurn.toUpperCase(),
      message,
      button: BaseTrans.$goHome.toUpperCase(),
      answer: 'home',
    }),

  noReward: (view: BaseView | undefined, name: string) =>
    GameDialog.show(view, {
      ...sad,
      title: name,
      message: BaseTrans.$missReward,
      button: BaseTrans.$playContinue.toUpperCase(),
    }),

  reward: (view: BaseView | undefined, name: string) =>
    GameDialog.show(view, {
      card: 'won',
      caption: BaseTrans.$yourRewardIs,
      title: name,
      message: BaseTrans.$wheelReward,
      button: BaseTrans.$playContinue.toUpperCase(),
      isWon: true,
    }),
};
