import plist from 'plist';

/** What the app sends to the brand's servers, and for what, in Apple's words. */
const sent = {
  AppFunctionality: [
    ...['Name', 'PhoneNumber', 'EmailAddress', 'PhysicalAddress', 'PreciseLocation'],
    // Orders, photos of customers and products, reviews, then birthday and sex.
    ...['PurchaseHistory', 'PhotosorVideos', 'OtherUserContent', 'OtherDataTypes'],
    ...['UserID', 'DeviceID', 'CrashData'],
  ],
  // Which products a customer looks at and puts into the cart.
  Analytics: ['ProductInteraction'],
};

const collected = Object.entries(sent).flatMap(([purpose, types]) =>
  types.map((type) => ({
    NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${type}`,
    NSPrivacyCollectedDataTypeLinked: type !== 'CrashData',
    NSPrivacyCollectedDataTypeTracking: false,
    NSPrivacyCollectedDataTypePurposes: [`NSPrivacyCollectedDataTypePurpose${purpose}`],
  })),
);

/** The file in which iPhones' apps say what they do with their customers' data. */
export const privacyFile = `${plist.build({
  NSPrivacyTracking: false,
  NSPrivacyTrackingDomains: [],
  NSPrivacyCollectedDataTypes: collected,
  NSPrivacyAccessedAPITypes: [
    {
      NSPrivacyAccessedAPIType: 'NSPrivacyAccessedAPICategoryUserDefaults',
      // Settings that only the app itself reads.
      NSPrivacyAccessedAPITypeReasons: ['CA92.1'],
    },
  ],
})}\n`;
