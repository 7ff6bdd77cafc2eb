import { boolOf, mapOf, stringOf } from '#core/base/data_mix.ts';
import { type PageTable, page } from '#core/package.ts';
import { PackageManager } from '#core/package_manager.ts';
import { brandRoutes } from '../page/brand/brand_routes.ts';
import type { CameraScreenType } from '../page/camera/camera_provider.ts';
import { gameRoutes } from '../page/game/game_routes.ts';
import type { ImageReviewsProps } from '../page/image_reviews/image_reviews_provider.ts';
import { supportRoutes } from '../page/support_center/support_routes.ts';

const callback = <A extends unknown[]>(value: unknown) =>
  typeof value === 'function' ? (value as (...args: A) => unknown) : undefined;

const codePage = (phone: unknown, countryCode: unknown, verifyId: unknown, title: unknown) => ({
  phone: stringOf(phone),
  countryCode: stringOf(countryCode),
  verifyId: stringOf(verifyId),
  title: stringOf(title),
});

const loginAdmin = page(async () => (await import('../page/login_admin/login_admin_page.tsx')).LoginAdminScreen);

const referral = (from: 'login' | 'profile') =>
  page(
    async () => (await import('../page/referral/referral_page.tsx')).ReferralPage,
    () => ({ from }),
  );

const accumulation = (role: 'Customer' | 'Staff') =>
  page(
    async () => (await import('../page/accumulate_web_view/accumulate_web_view.tsx')).AccumulateWebView,
    (args) => {
      const { url, locationId } = mapOf(args);
      return { role, url: stringOf(url), locationId: stringOf(locationId) };
    },
  );

const cameraScreen = (type: CameraScreenType) =>
  page(
    async () => (await import('../page/camera/camera_screen.tsx')).CameraScreen,
    (args) => {
      const { access_gallery, title_appbar } = mapOf(args);
      return { type, accessGallery: boolOf(access_gallery), title: stringOf(title_appbar) };
    },
  );

const imageReviews = page(
  async () => (await import('../page/image_reviews/image_reviews.tsx')).ImageReviews,
  (args) => args as ImageReviewsProps,
);

const pages: ReturnType<PageTable> = {
  landing: page(async () => (await import('../page/landing/landing_page.tsx')).LandingPage),
  login: page(async () => (await import('../page/login/login_page.tsx')).LoginPage),
  login_admin: loginAdmin,
  referral_login: referral('login'),
  referral_profile: referral('profile'),
  login_phone: page(async () => (await import('../page/phone_authentic/phone_authentic_page.tsx')).PhoneAuthenticPage),
  phone_authentic: page(
    async () => (await import('../page/phone_authentic/phone_authentic_page.tsx')).PhoneAuthenticPage,
    (args) => {
      const { onSuccess, onBack, phoneNumber, can_skip } = mapOf(args);
      return {
        onSuccess: callback<[uid: string, phone: string, countryCode: string]>(onSuccess),
        onBack: callback(onBack),
        phoneNumber: stringOf(phoneNumber),
        canSkip: boolOf(can_skip, true),
      };
    },
  ),
  phone_otp_verify: page(
    async () => (await import('../page/phone_otp_verify/phone_otp_verify_page.tsx')).PhoneOTPVerifyPage,
    (args) => {
      const { phone_number, country_code, verify_id, title } = mapOf(args);
      return codePage(phone_number, country_code, verify_id, title);
    },
  ),
  phone_firebase_verify: page(
    async () => (await import('../page/phone_firebase_verify/phone_firebase_verify_page.tsx')).PhoneFirebaseVerifyPage,
    (args) => {
      const { phoneNumber, country_code, verifyId, title } = mapOf(args);
      return codePage(phoneNumber, country_code, verifyId, title);
    },
  ),
  accumulate_customer: accumulation('Customer'),
  accumulate_staff: accumulation('Staff'),
  camera_screen_takeimage: cameraScreen('TakeImage'),
  camera_screen_capturebill: cameraScreen('Capturebill'),
  // Without a picture there is nothing to look at.
  gallery_capture: (args) => (mapOf(args).imagePath instanceof File ? imageReviews(args) : undefined),
  profile_edit: page(
    async () => (await import('../page/profile_edit/profile_edit_page.tsx')).ProfileEditPage,
    (args) => ({ requiredStep: boolOf(args) }),
  ),
  setting_page: page(async () => (await import('../page/setting/setting_page.tsx')).SettingPage),
  invitation: page(async () => (await import('../page/invitation/invitation_page.tsx')).InvitationPage),
  error_list: page(async () => (await import('../page/error_log/error_list_page.tsx')).ErrorListPage),
  error: page(
    async () => (await import('../page/error_log/error_page.tsx')).ErrorPage,
    (args) => ({ error: mapOf(args).error }),
  ),
  verify_name: page(async () => (await import('../page/verify_name/verify_name_page.tsx')).VerifyNamePage),
  membership_new: page(async () => (await import('../page/membership/membership_page.tsx')).MembershipPage),
  order_unpaid: page(async () => (await import('../page/un_completed_orders/order_unpaid_page.tsx')).OrderUnpaidPage),
};

/** The screens that all features share. */
export const basePages: PageTable = () => ({
  ...brandRoutes(),
  ...gameRoutes(),
  ...supportRoutes(),
  ...pages,
  ...(PackageManager.configVersion === 'Admin' && { login: loginAdmin }),
});
