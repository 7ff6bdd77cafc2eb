import { BaseProvider } from '#core/base/provider.ts';
import { router } from '#core/navigator.ts';
import { SuccessDialog } from '../../base/dialog/success_dialog.tsx';
import { RewardTrans } from '../reward_trans.ts';

export interface ConfirmedCode {
  code: string;
}

export class QRConfirmProvider extends BaseProvider<ConfirmedCode> {
  override onWillPop() {
    return false;
  }

  /** Back to where the reward was chosen. */
  onFinishPressed = () =>
    this.once(async () => {
      await SuccessDialog.show(this.view, { title: RewardTrans.$usedSuccess });
      if (this.mounted) router.popUntil(router.has('reward_mine') ? 'reward_mine' : 'dash_board');
    });
}
