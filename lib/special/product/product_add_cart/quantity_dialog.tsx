import { useEffect, useRef, useState } from 'react';
import { BaseNotifier } from '#core/base/notifier.ts';
import type { BaseView } from '#core/base/view.ts';
import { useRoute } from '#core/navigator_view.tsx';
import { DialogBox, openDialog } from '../../base/dialog/dialog_box.tsx';
import { BaseButton } from '../../base/package/base_button.ts';
import { SquareButton } from '../../base/view/square_button.tsx';
import { TextField } from '../../base/view/text_field.tsx';
import { ProductTrans } from '../product_trans.ts';

/** Lets the customer type how many; gives nothing when the number stays as it was. */
export const QuantityDialog = {
  show: (view: BaseView, count: number) =>
    openDialog<number>(view, <Quantity count={count} />, { label: ProductTrans.$quantity(['']) }),
};

function Quantity({ count }: { count: number }) {
  const route = useRoute();
  const [typed] = useState(() => new BaseNotifier(String(count)));
  const field = useRef<HTMLInputElement>(null);
  useEffect(() => field.current?.select(), []);
  const agree = () => route?.close(/^\s*-?\d+\s*$/.test(typed.value) ? Number(typed.value) : undefined);
  return (
    <DialogBox
      actions={
        <SquareButton
          text={ProductTrans.$agree}
          theme={BaseButton.primaryButton({ fontWeight: 400 })}
          padding="12px"
          margin="0"
          onTap={agree}
        />
      }
    >
      <TextField
        ref={field}
        value={typed}
        label={ProductTrans.$quantity([''])}
        inputMode="numeric"
        maxLength={3}
        textAlign="center"
        fontSize={24}
        contentPadding="8px 0"
        onSubmit={agree}
      />
    </DialogBox>
  );
}
