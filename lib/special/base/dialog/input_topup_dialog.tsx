import type { BaseView } from '#core/base/view.ts';
import { BaseTrans } from '../package/base_trans.ts';
import { openDialog } from './dialog_box.tsx';
import { InputBox } from './input_box.tsx';

interface Amount {
  inputPrice: string;
  /** Gets the text as it was typed, and closes the dialog when it can be used: `dialog.route?.close()`. */
  onTap: (text: string) => unknown;
}

/** Asks how much to pay from the wallet. */
export const InputTopupDialog = {
  show(view: BaseView | undefined, { inputPrice, onTap }: Amount) {
    const label = BaseTrans.$paymentAmount;
    return openDialog<never>(view, <InputBox label={label} start={inputPrice} onSubmit={onTap} />, { label });
  },
};
