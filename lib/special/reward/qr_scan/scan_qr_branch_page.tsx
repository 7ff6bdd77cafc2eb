import { BasePage } from '#core/base/base_page.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { QrFlutterPage } from '../../base/page/qr_scan/qr_flutter_page.tsx';
import { BottomButtonView } from '../../base/view/square_button.tsx';
import { RewardTrans } from '../reward_trans.ts';
import type { BrandReward } from './brand_reward.ts';
import { ScanQRBranchProvider } from './scan_qr_branch_provider.ts';

/** Scans the code at the brand's counter, or lets the customer type it. */
export function ScanQRBranchPage(props: BrandReward) {
  const provider = useProvider((view) => new ScanQRBranchProvider(view), props);
  return (
    <BasePage
      provider={provider}
      bottomNavigationBar={<BottomButtonView text={RewardTrans.$inputQrcode} onTap={provider.enterCode} />}
    >
      <QrFlutterPage onScan={({ text }) => provider.gotoInputPIN(text)} />
    </BasePage>
  );
}
