import type { BaseView } from '#core/base/view.ts';
import { Connection } from '#core/device.ts';
import { MessageDialog } from '../dialog/message_dialog.tsx';
import { BaseTrans } from '../package/base_trans.ts';

/** Tells a customer without a connection so: better than sending what may or may not arrive. */
export async function isOffline(view: BaseView) {
  if (Connection.connected) return false;
  await MessageDialog.show(view, BaseTrans.$networdMessage);
  return true;
}
