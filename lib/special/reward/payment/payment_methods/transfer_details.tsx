import { BaseText } from '../../../base/package/base_text.ts';
import { RewardTrans } from '../../reward_trans.ts';
import type { Banks } from '../payment_gateway.ts';
import type { PaymentItem } from '../payment_item.ts';
import { CopyButton } from './copy_button.tsx';
import styles from './transfer_details.module.css';

interface TransferDetailsProps {
  item: PaymentItem;
  /** Tells whether it could. */
  copy: (accountNumber: string) => Promise<boolean>;
}

/** The accounts that take a transfer, and what to write in it. */
export function TransferDetails({ item: { banks, content }, copy }: TransferDetailsProps) {
  if (banks.length === 0 && !content) return null;
  return (
    <div className={styles.details}>
      {banks.length > 0 && <h3 className={BaseText.smallBold}>{RewardTrans.$transferInformation}</h3>}
      {banks.map((bank) => (
        <BankCard key={bank.accountNumber} bank={bank} copy={copy} />
      ))}
      {content && (
        <>
          {banks.length > 0 && <h3 className={BaseText.smallBold}>{RewardTrans.$content}</h3>}
          <em className={BaseText.smallNormal}>{content}</em>
        </>
      )}
    </div>
  );
}

function BankCard({ bank, copy }: Pick<TransferDetailsProps, 'copy'> & { bank: Banks }) {
  const lines = [
    [RewardTrans.$agency, bank.bankBranch],
    [RewardTrans.$accountHolder, bank.accountName],
    [RewardTrans.$bankNumber, bank.accountNumber],
  ];
  return (
    <div className={`${BaseText.smallNormal} ${styles.card}`}>
      <strong className={BaseText.smallBold}>{bank.bankName}</strong>
      {lines.map(([label, value]) => (
        <span key={label}>
          {label}: <b>{value}</b>
        </span>
      ))}
      <div className={styles.action}>
        <CopyButton onTap={() => copy(bank.accountNumber)} />
      </div>
    </div>
  );
}
