import type { BaseView } from '#core/base/view.ts';
import { router } from '#core/navigator.ts';
import { useRoute } from '#core/navigator_view.tsx';
import { DialogBox, openDialog } from '../../base/dialog/dialog_box.tsx';
import { BaseButton } from '../../base/package/base_button.ts';
import { BaseTrans } from '../../base/package/base_trans.ts';
import { SquareButton } from '../../base/view/square_button.tsx';
import { TintedIcon } from '../../base/view/tinted_icon.tsx';
import type { Reward } from '../model/reward.ts';
import { RewardTrans } from '../reward_trans.ts';
import { RewardCodeView } from '../view/reward_code_view.tsx';
import styles from './reward_scan_dialog.module.css';

/** Stands between the customer and an owned reward's code. */
export const RewardScanDialog = {
  /** The brand's code comes first. */
  showAction: (view: BaseView, reward: Reward) =>
    openDialog(view, <BrandScan reward={reward} />, { label: RewardTrans.$yourRewardCode }),

  /** Shows the code that was given out. */
  showConfirm: (view: BaseView, code: string) =>
    openDialog(view, <Code code={code} />, { label: RewardTrans.$yourRewardCode }),
};

function BrandScan({ reward: { rewardCampaign, rewardBrand } }: { reward: Reward }) {
  const route = useRoute();
  const scan = () => {
    route?.close();
    void router.pushNamed('scan_qr_branch', { reward_campain_id: rewardCampaign.id, reward_brand_id: rewardBrand.id });
  };
  return (
    <DialogBox
      title={RewardTrans.$yourRewardCode}
      message={RewardTrans.$scanBrandMes}
      actions={
        <>
          <SquareButton
            text={RewardTrans.$crossCheckingReward}
            theme={BaseButton.primaryDialogButton()}
            padding="12px"
            margin="0"
            onTap={scan}
          />
          <CloseButton />
        </>
      }
    />
  );
}

const Code = ({ code }: { code: string }) => (
  <DialogBox title={RewardTrans.$yourRewardCode} message={RewardTrans.$qrCodeRewardMes} actions={<CloseButton />}>
    <RewardCodeView code={code} />
  </DialogBox>
);

function CloseButton() {
  const route = useRoute();
  return (
    <button type="button" className={styles.close} aria-label={BaseTrans.$close} onClick={() => route?.close()}>
      <TintedIcon asset="lib/special/reward/asset/image/close.svg" size={16} />
    </button>
  );
}
