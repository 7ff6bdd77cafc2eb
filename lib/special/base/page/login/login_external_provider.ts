import { BaseProvider } from '#core/base/provider.ts';
import { Device } from '#core/device.ts';
import { host } from '#core/host.ts';
import { router } from '#core/navigator.ts';
import { PackageManager } from '#core/package_manager.ts';
import { preferences } from '#platform/preferences.ts';
import { secureStore } from '#platform/secure_store.ts';
import { MessageDialog } from '../../dialog/message_dialog.tsx';
import { logOut } from '../../mix/log_out.ts';
import { ProfileMix } from '../../mix/profile_mix.ts';
import { BasePKG } from '../../package/base_package.ts';
import { BaseScope } from '../../package/base_scope.ts';
import { BaseTrans } from '../../package/base_trans.ts';
import { GalleryConfig } from '../../package/gallery_config.ts';

/** A server's answer to a sign-in, or the session that the phone kept. */
export interface LoginResult {
  accessToken: string;
  appScope?: string;
  /** Restored at the start of the app. */
  savedLogin?: boolean;
}

/** Nobody waits long for a question that can be left out. */
const referralTimeLimit = 3000;

/** What every screen that can sign a customer in builds on: it turns a token into a session and opens the next screen. */
export class LoginExternalProvider<P = unknown> extends BaseProvider<P> {
  /**
   * Takes the token, then the profile, then opens what comes next. Nobody gets in without a profile: from the server for a
   * fresh sign-in, from the phone for a restored one.
   */
  async onLoginResultHandler({ accessToken, appScope = '', savedLogin = false }: LoginResult) {
    if (this.#hasLeft) return;
    if (!accessToken) {
      if (savedLogin) this.#openLogin();
      else await MessageDialog.showErrors(this.view, BaseTrans.$tokenDoesNotExist);
      return;
    }
    PackageManager.setToken(accessToken, { savePrf: !savedLogin });
    if (appScope) void preferences.set('SCOPE', appScope);
    const entered = savedLogin ? await this.#restoreProfile() : await this.#loadProfile();
    if (!entered) return;
    if (this.#hasLeft) {
      if (!savedLogin) await this.#forgetToken();
      return;
    }
    void host.startPush(this.view);
    if (await this.#completeProfile()) await this.#openNext(savedLogin);
  }

  /** Whether the server has seen this phone with the number: then it gives a token without a code. */
  async deviceVerify(countryCode: string, phoneNumber: string) {
    const trimmed = phoneNumber.trim();
    const phone = countryCode === '+84' && !trimmed.startsWith('0') ? `0${trimmed}` : trimmed;
    const device = { deviceId: Device.deviceId, deviceName: Device.deviceName, phone };
    await PackageManager.verifyAPI({ account: phone });
    const answer = await BasePKG.of(this.view).deviceVerify(device);
    const known = !GalleryConfig.enableGallery || (await this.#galleryDeviceVerify(device));
    return known ? answer.body?.accessToken : undefined;
  }

  async #galleryDeviceVerify(device: { deviceId: string; deviceName: string; phone: string }) {
    const accepted = await Promise.all(
      GalleryConfig.brands.map(async (brand) => {
        const answer = await BasePKG.of(this.view).deviceVerify(device, brand.getAPI());
        if (answer.body?.accessToken) brand.token = answer.body.accessToken;
        return Boolean(answer.body?.accessToken);
      }),
    );
    return accepted.every(Boolean);
  }

  async #loadProfile({ retry = true } = {}): Promise<boolean> {
    ProfileMix.clearSession();
    const status = await ProfileMix.mixProfile(this.view, { keepSession: true });
    if (status === 200) return true;
    const token = status === 401 && retry ? await this.#authorizeAgain() : undefined;
    if (token) {
      PackageManager.setToken(token);
      return this.#loadProfile({ retry: false });
    }
    await this.#forgetToken();
    await MessageDialog.showErrors(this.view, BaseTrans.$hasError);
    return false;
  }

  /** Who goes back while the servers are asked has changed their mind about signing in. */
  get #hasLeft() {
    return this.view.route?.isOpen === false;
  }

  async #forgetToken() {
    PackageManager.clearToken();
    ProfileMix.clearSession();
    await secureStore.remove('TOKEN');
  }

  /** A refused token can be had anew by a phone that the server knows. */
  async #authorizeAgain() {
    const [phone, countryCode] = ['PHONE_NUMBER', 'COUNTRY_CODE'].map((key) => preferences.getString(key));
    return phone && countryCode ? this.deviceVerify(countryCode, phone) : undefined;
  }

  /** The last run's profile shows at once; the home tab refreshes it. Without one the server has to answer. */
  async #restoreProfile() {
    if (ProfileMix.getLocalProfile()) return true;
    const status = await ProfileMix.mixProfile(this.view, { keepSession: true });
    if (status === 200) return true;
    PackageManager.clearToken();
    if (status === 401) await secureStore.remove('TOKEN');
    this.#openLogin();
    return false;
  }

  /** Asks for name and birthday where they are missing; leaving that page signs out. */
  async #completeProfile() {
    const { firstName, lastName, birthday } = ProfileMix.profile;
    if ((firstName && lastName && birthday) || PackageManager.onlyInReviewVersion()) return true;
    const result = await router.pushNamed<string>('verify_name');
    if (result?.toLowerCase() === 'ok') {
      await ProfileMix.mixProfile(this.view);
      return true;
    }
    await logOut(this.view);
    return false;
  }

  async #openNext(savedLogin: boolean) {
    const skip = GalleryConfig.enableGallery || BaseScope.skipReferral || (await this.#disableReferral(savedLogin));
    void router.pushNamed(skip ? 'dash_board' : 'referral_login');
  }

  /** Customers are asked once who invited them, if the brand rewards it. No answer means no question. */
  async #disableReferral(savedLogin: boolean) {
    if (!savedLogin) await BasePKG.of(this.view).getPref();
    if (preferences.getBool('SKIP_REFERRAL') || !preferences.getBool('AFFILIATE_FEATURE')) return true;
    if (PackageManager.isLoginWithAccount) return true;
    const late = new Promise<undefined>((resolve) => setTimeout(resolve, referralTimeLimit));
    const answer = await Promise.race([BasePKG.of(this.view).checkInvitationCodeUsed({ keepSession: true }), late]);
    const referred = answer?.body?.referred ?? true;
    if (answer?.body && referred) void preferences.set('SKIP_REFERRAL', true);
    return referred;
  }

  #openLogin() {
    void router.replaceNamed('login', undefined, this.view.route);
  }
}
