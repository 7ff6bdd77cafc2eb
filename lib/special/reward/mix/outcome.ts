import type { BaseView } from '#core/base/view.ts';
import { Connection } from '#core/device.ts';
import type { Answer } from '#core/http.ts';
import { MessageDialog } from '../../base/dialog/message_dialog.tsx';
import { BaseTrans } from '../../base/package/base_trans.ts';

/** Nobody knows whether the server has done what it was asked. */
export const isUnclear = (answer: Answer<unknown> | undefined) =>
  !answer || answer.status === 0 || answer.status === 408 || answer.status >= 500;

/** The server has looked at it and says no: nothing has happened. */
export const isRefused = ({ status }: Answer<unknown>) => status >= 400 && status < 500 && status !== 408;

/** Tells a customer without a connection so: better than sending what may or may not arrive. */
export async function isOffline(view: BaseView) {
  if (Connection.connected) return false;
  await MessageDialog.show(view, BaseTrans.$networdMessage);
  return true;
}
