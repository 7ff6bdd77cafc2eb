import type { BaseView } from '#core/base/view.ts';
import { useRoute } from '#core/navigator_view.tsx';
import { DialogButton } from '../../base/dialog/dialog_box.tsx';
import { SuccessDialog } from '../../base/dialog/success_dialog.tsx';
import { SpaTrans } from '../spa_trans.ts';

/** Tells that the spa has the booking. The way on leads home. */
export const showBooked = (view: BaseView) =>
  SuccessDialog.show(view, { title: SpaTrans.$spaBookingSuccessAnnouncement, action: <GoHome /> });

function GoHome() {
  const route = useRoute();
  return <DialogButton text={SpaTrans.$goHome} onTap={() => route?.close()} />;
}
