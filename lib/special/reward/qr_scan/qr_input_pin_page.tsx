import { BasePage } from '#core/base/base_page.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { BottomButtonView } from '../../base/view/square_button.tsx';
import { TextField } from '../../base/view/text_field.tsx';
import { RewardTrans } from '../reward_trans.ts';
import styles from './qr_form.module.css';
import { type BrandCode, QRInputPinProvider } from './qr_input_pin_provider.ts';

/** The brand's staff confirm with their PIN that the customer stands before them. */
export function QRInputPINPage(props: BrandCode) {
  const provider = useProvider((view) => new QRInputPinProvider(view), props);
  return (
    <BasePage
      provider={provider}
      appBar={{ title: <h1>{RewardTrans.$storePin}</h1>, backArrow: true }}
      bottomNavigationBar={<BottomButtonView text={RewardTrans.$confirm} onTap={provider.onConfirm} />}
    >
      <div className={styles.form}>
        <TextField
          label={RewardTrans.$storePin}
          value={provider.pin}
          inputMode="numeric"
          enterKeyHint="done"
          onSubmit={provider.onConfirm}
        />
      </div>
    </BasePage>
  );
}
