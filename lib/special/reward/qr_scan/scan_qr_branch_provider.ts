import { BaseProvider } from '#core/base/provider.ts';
import { router } from '#core/navigator.ts';
import { type BrandReward, brandRewardArgs } from './brand_reward.ts';

/** The scanner rests while another page lies over it, so the first code in sight is the one that counts. */
export class ScanQRBranchProvider extends BaseProvider<BrandReward> {
  gotoInputPIN(qrCode: string) {
    return this.once(() => router.pushNamed('qr_input_pin', { ...brandRewardArgs(this.view.props), qrCode }));
  }

  enterCode = () => router.pushNamed('qr_enter', brandRewardArgs(this.view.props));
}
