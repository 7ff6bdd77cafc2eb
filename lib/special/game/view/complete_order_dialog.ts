import type { BaseView } from '#core/base/view.ts';
import { router } from '#core/navigator.ts';
import { PackageManager } from '#core/package_manager.ts';
import { ConfirmDialog } from '../../base/dialog/confirm_dialog.tsx';
import { BaseTrans } from '../../base/package/base_trans.ts';

const leave = () => router.popUntil('dash_board');

function buy() {
  leave();
  if (PackageManager.existRoute('product')) void router.pushNamed('product');
}

/** Who must order before playing leaves the game, for the shop or for home. */
export const CompleteOrderDialog = {
  show: (view: BaseView | undefined, message: string) =>
    ConfirmDialog.show(view, message, {
      status: 'error',
      barrierDismissible: false,
      back: true,
      negativeMsg: BaseTrans.$exit,
      positiveMsg: BaseTrans.$buyNow,
      onNegative: leave,
      onPositive: buy,
    }),
};
