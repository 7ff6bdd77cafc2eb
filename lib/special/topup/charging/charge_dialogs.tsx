import type { BaseView } from '#core/base/view.ts';
import { upperCaseFullFirst } from '#core/text_case.ts';
import { ConfirmDialog } from '../../base/dialog/confirm_dialog.tsx';
import { SuccessDialog } from '../../base/dialog/success_dialog.tsx';
import { BaseText } from '../../base/package/base_text.ts';
import { numberToCurrency } from '../../base/util/utils.ts';
import { LabelRows } from '../../base/view/label_rows.tsx';
import type { PaymentItem } from '../../reward/payment/payment_item.ts';
import { TransferDetails } from '../../reward/payment/payment_methods/transfer_details.tsx';
import { TopupTrans } from '../topup_trans.ts';
import styles from './charge_dialogs.module.css';
import type { Charge } from './charge_request.ts';

/** Asks once more before money moves, and says for what. */
export const askCharge = (view: BaseView, { item, method, friend }: Charge) =>
  ConfirmDialog.show(view, TopupTrans.$messageChargeMoney, {
    title: upperCaseFullFirst(TopupTrans.$confirm),
    msgWidget: (
      <>
        <p className={`${BaseText.messageDialog} ${styles.question}`}>{TopupTrans.$messageChargeMoney}</p>
        <LabelRows
          rows={[
            [TopupTrans.$amountMoney, numberToCurrency(item.amount)],
            item.getAmount !== item.amount && [TopupTrans.$getAmount, numberToCurrency(item.getAmount)],
            [TopupTrans.$payBy, method.name],
            friend !== undefined && [TopupTrans.$receiver, [friend.name, friend.phone].filter(Boolean).join(', ')],
          ]}
        />
      </>
    ),
  });

interface Transfer {
  method: PaymentItem;
  price: number;
  /** By what the brand recognises the money. */
  order: string;
  copy: (accountNumber: string) => Promise<boolean>;
}

/** The brand waits for money that the app doesn't send: says how much, where to and what to write. */
export const tellTransfer = (view: BaseView, { method, price, order, copy }: Transfer) =>
  SuccessDialog.show(view, {
    title: TopupTrans.$success,
    infoView: (
      <div className={styles.transfer}>
        <p className={`${BaseText.messageDialog} ${styles.question}`}>
          {method.banks.length > 0 ? TopupTrans.$messageTransfer : TopupTrans.$messageCreateTopupSuccess}
        </p>
        <LabelRows
          rows={[
            [TopupTrans.$amountMoney, numberToCurrency(price)],
            [TopupTrans.$orderId, order],
          ]}
        />
        <TransferDetails item={method} copy={copy} />
      </div>
    ),
  });
