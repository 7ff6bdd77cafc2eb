import { BaseProvider } from '#core/base/provider.ts';
import { router } from '#core/navigator.ts';
import { ScannedCodes } from '../../base/page/qr_scan/scanned_codes.ts';
import { type BrandReward, brandRewardArgs } from './brand_reward.ts';

export class ScanQRBranchProvider extends BaseProvider<BrandReward> {
  readonly #codes = new ScannedCodes();

  /** Who comes back from the PIN hasn't used the reward yet. */
  gotoInputPIN(qrCode: string) {
    return this.#codes.take(qrCode, async () => {
      await router.pushNamed('qr_input_pin', { ...brandRewardArgs(this.view.props), qrCode });
      return false;
    });
  }

  enterCode = () => router.pushNamed('qr_enter', brandRewardArgs(this.view.props));
}
