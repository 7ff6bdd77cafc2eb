import { BaseProvider } from '#core/base/provider.ts';
import { BaseTrans } from '../../base/package/base_trans.ts';
import { GameDialog } from '../view/game_dialog.tsx';
import { type Slice, sliceAt } from '../view/slices.ts';
import { watched } from '../view/watched.ts';
import { WheelMotion } from '../view/wheel_motion.ts';

const entranceTime = 1000;
const [odd, even] = ['#ffbd66', '#ffe255'];

/** A party game: nothing is sent, won or counted. */
export class BeerWheelProvider extends BaseProvider {
  readonly motion = new WheelMotion();

  readonly luckyItems: readonly Slice[] = [
    {
      name: BaseTrans.$assign,
      color: '#d92f2f',
      textColor: '#fff',
      icon: 'lib/special/base/asset/image/star_ic.svg',
    },
    { name: BaseTrans.$drinkLess, color: odd },
    { name: BaseTrans.$oneMore, color: even },
    { name: BaseTrans.$haftCup, color: odd },
    { name: BaseTrans.$lostTurn, color: even },
    { name: BaseTrans.$drinkTwoCup, color: odd },
    { name: BaseTrans.$supernaculum, color: even, textColor: '#c00000' },
  ];

  /** Nobody taps before the wheel has come in. */
  override onReady() {
    GameDialog.prepare('won');
    return this.once(() => watched(entranceTime));
  }

  playWheel = () =>
    this.once(async () => {
      const count = this.luckyItems.length;
      const stop = Math.random();
      await this.motion.stop(stop, count);
      if (!this.mounted) return;
      void GameDialog.show(this.view, {
        card: 'won',
        caption: BaseTrans.$turnedInto,
        title: this.luckyItems[sliceAt(stop, count)]!.name,
        button: BaseTrans.$playContinue.toUpperCase(),
      });
    });
}
