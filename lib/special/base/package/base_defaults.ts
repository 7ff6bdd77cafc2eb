import type { BottomMenuIcon, HomeIcon } from '../model/home_icon.ts';

/** What an edition can settle before the brand's record comes: the start values of its flags. */
export const BaseDefaults = {
  enableTopUp: false,
  enableLogin: ['-google:ios:review', '-facebook:ios:review', '-apple:ios:review'] as readonly string[],
  enableGameProfile: [] as readonly string[],
  headerIcons: [] as readonly HomeIcon[],
  gridIcons: [] as readonly HomeIcon[],
  footerIcons: [] as readonly BottomMenuIcon[],
  /** What every customer's profile must hold. */
  paramsRequired: { phone: false, email: false, birthday: false },
  /** Customers can link accounts of other networks in their profile. */
  linkedAccounts: false,
};
