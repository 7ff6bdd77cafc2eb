import type { BaseView } from '#core/base/view.ts';
import { openDialog } from '../../base/dialog/dialog_box.tsx';
import { InputBox } from '../../base/dialog/input_box.tsx';
import { ProductTrans } from '../product_trans.ts';

/** Lets the customer type how many; gives nothing when the number stays as it was. */
export const QuantityDialog = {
  show(view: BaseView, count: number) {
    const label = ProductTrans.$quantity(['']);
    const close = (typed: string) => dialog.route?.close(/^\s*-?\d+\s*$/.test(typed) ? Number(typed) : undefined);
    const dialog = openDialog<number>(
      view,
      <InputBox label={label} start={String(count)} maxLength={3} onSubmit={close} />,
      { label },
    );
    return dialog;
  },
};
