import { useEffect, useRef, useState } from 'react';
import { BaseNotifier } from '#core/base/notifier.ts';
import type { BaseView } from '#core/base/view.ts';
import { BaseButton } from '../package/base_button.ts';
import { BaseTrans } from '../package/base_trans.ts';
import { SquareButton } from '../view/square_button.tsx';
import { TextField } from '../view/text_field.tsx';
import { DialogBox, openDialog } from './dialog_box.tsx';

interface Amount {
  inputPrice: string;
  /** Gets the text as it was typed, and closes the dialog when it can be used: `dialog.route?.close()`. */
  onTap: (text: string) => unknown;
}

/** Asks how much to pay from the wallet. */
export const InputTopupDialog = {
  show: (view: BaseView | undefined, amount: Amount) =>
    openDialog<never>(view, <AmountView {...amount} />, { label: BaseTrans.$paymentAmount }),
};

function AmountView({ inputPrice, onTap }: Amount) {
  const [amount] = useState(() => new BaseNotifier(inputPrice));
  const field = useRef<HTMLInputElement>(null);
  useEffect(() => field.current?.focus(), []);
  return (
    <DialogBox
      actions={
        <SquareButton
          text={BaseTrans.$agree}
          theme={BaseButton.primaryButton({ fontWeight: 400 })}
          padding="12px"
          margin="0"
          onTap={() => onTap(amount.value)}
        />
      }
    >
      <TextField
        ref={field}
        value={amount}
        label={BaseTrans.$paymentAmount}
        inputMode="numeric"
        textAlign="center"
        fontSize={24}
        contentPadding="8px 0"
        onSubmit={onTap}
      />
    </DialogBox>
  );
}
