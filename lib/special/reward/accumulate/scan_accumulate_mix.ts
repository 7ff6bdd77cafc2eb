import type { BaseProvider } from '#core/base/provider.ts';
import { router } from '#core/navigator.ts';
import { MessageDialog } from '../../base/dialog/message_dialog.tsx';
import { loginAuthentic, phoneAuthentic } from '../../base/mix/account_gates.ts';
import { isOffline } from '../../base/mix/offline.ts';
import { ProfileMix } from '../../base/mix/profile_mix.ts';
import { takenCodes } from '../mix/taken_codes.ts';
import { RewardPKG } from '../reward_package.ts';
import { RewardTrans } from '../reward_trans.ts';
import { readScannedCode } from './scanned_code.ts';

interface ScanOptions {
  /** Stores' codes open the form for a bill; elsewhere they count as rewards' codes. */
  storeBills?: boolean;
  /** The customer has read that a scanned code brought a reward. */
  onRewardAdded: () => unknown;
}

/** The camera tells codes again and again. Each counts once, until it has been out of sight for this long. */
const outOfSight = 2000;

const outcome = (isDone: boolean) =>
  isDone ? RewardTrans.$accumulationSuccessfully : RewardTrans.$accumulationNotSuccessfully;

/** Customers verify a phone number before they collect points. */
export const verifyPhone = (view: BaseProvider['view']) =>
  loginAuthentic(view, (here) => phoneAuthentic(here, undefined, { canSkip: false }));

/** Does what a scanned code is good for, one code at a time. */
export class ScanAccumulateMix {
  readonly #provider: BaseProvider;
  readonly #options: ScanOptions;
  #busy = false;
  /** When each code was last in sight. */
  readonly #seen = new Map<string, number>();

  constructor(provider: BaseProvider, options: ScanOptions) {
    this.#provider = provider;
    this.#options = options;
  }

  get #view() {
    return this.#provider.view;
  }

  get #server() {
    return RewardPKG.of(this.#view);
  }

  onQRScanAccumulate = async (code: string) => {
    const isNew = this.#comesIntoSight(code);
    if (this.#busy || !isNew) return;
    this.#busy = true;
    try {
      await (ProfileMix.profile.isVerifiedPhone ? this.#accumulate(code) : verifyPhone(this.#view));
    } finally {
      this.#busy = false;
      // The camera may have rested meanwhile.
      for (const seen of this.#seen.keys()) this.#seen.set(seen, performance.now());
    }
  };

  #comesIntoSight(code: string) {
    const now = performance.now();
    const last = this.#seen.get(code);
    this.#seen.set(code, now);
    return last === undefined || now - last >= outOfSight;
  }

  async #accumulate(code: string): Promise<unknown> {
    const meaning = readScannedCode(code, this.#options);
    if (await isOffline(this.#view)) return;
    if (meaning.kind === 'page') return this.#accumulateWebview(meaning.url);
    if (meaning.kind === 'cashRegister') return this.#accumulateWithCUKCUK(code);
    if (meaning.kind === 'store')
      return router.pushNamed('accumulate_offline', { location_id: meaning.locationId, qr_code: code });
    return this.#accumulateRedeem(code);
  }

  async #accumulateWebview(url: string) {
    const result = await router.pushNamed('accumulate_customer', { url });
    if (!this.#provider.mounted) return;
    const isDone = result === 'success';
    if (isDone) void ProfileMix.mixProfile(this.#view);
    await MessageDialog.show(this.#view, outcome(isDone), RewardTrans.$acumulation);
    if (!this.#provider.mounted) return;
    router.popUntil('dash_board');
    if (isDone) void router.pushNamed('history');
  }

  async #accumulateWithCUKCUK(code: string) {
    const answer = await this.#provider.loading(() => this.#server.scanAccumulatePoint(code));
    if (!answer) return;
    void ProfileMix.mixProfile(this.#view);
    if (answer?.state === 'unclear')
      return void (await MessageDialog.show(this.#view, RewardTrans.$accumulationUnknown));
    if (!answer.body) return this.#provider.handleError(answer);
    const { data, success } = answer.body;
    await MessageDialog.show(this.#view, data || outcome(success));
  }

  async #accumulateRedeem(code: string) {
    if ((await takenCodes.take(this.#provider, code)) === undefined) return;
    await MessageDialog.show(this.#view, RewardTrans.$addRewardSuccess);
    if (this.#provider.mounted) this.#options.onRewardAdded();
  }
}
