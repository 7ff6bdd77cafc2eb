import type { BaseView } from '#core/base/view.ts';
import { MessageDialog } from '../../base/dialog/message_dialog.tsx';

/** Says why there is nothing to play, and closes the page. */
export async function leave(view: BaseView, why: unknown) {
  await MessageDialog.showErrors(view, why);
  view.route?.close();
}
