const env: Partial<Record<string, string>> = import.meta.env ?? {}; // outside Vite there are none

const text = (name: string) => env[`VITE_${name}`]?.trim() ?? '';
const list = (name: string) =>
  text(name)
    .split(/[\s,]+/)
    .filter(Boolean);
const flag = (name: string) => text(name) === 'true';

/** What depends on the deployment; `.env.example` says what each one means. */
export const settings = {
  apiUrl: text('API_URL') || '/api/',
  secretKey: text('SECRET_KEY'),
  downloadKey: text('DOWNLOAD_KEY'),

  deviceIdShift: Number(text('DEVICE_ID_SHIFT')) || 1,
  storePackage: text('STORE_PACKAGE'),
  appStoreId: text('APP_STORE_ID'),
  webPage: text('WEB_PAGE'),
  feedbackUrl: text('FEEDBACK_URL'),
  helpUrl: text('HELP_URL'),
  privacyPolicyUrl: text('PRIVACY_POLICY_URL'),
  facebook: { appId: text('FACEBOOK_APP_ID'), clientToken: text('FACEBOOK_CLIENT_TOKEN') },

  admobAndroid: {
    INTERSTITIAL: text('ADMOB_ANDROID_INTERSTITIAL'),
    REWARDED: text('ADMOB_ANDROID_REWARDED'),
    REWARDED_INTERSTITIAL: text('ADMOB_ANDROID_REWARDED_INTERSTITIAL'),
  },
  admobIos: {
    INTERSTITIAL: text('ADMOB_IOS_INTERSTITIAL'),
    REWARDED: text('ADMOB_IOS_REWARDED'),
    REWARDED_INTERSTITIAL: text('ADMOB_IOS_REWARDED_INTERSTITIAL'),
  },
  adTestDevices: list('AD_TEST_DEVICES'),

  testAds: flag('TEST_ADS'),
  testServer: flag('TEST_SERVER'),
  testDeviceId: text('TEST_DEVICE_ID'),

  developerDevices: list('DEVELOPER_DEVICES'),
  debugDevices: list('DEBUG_DEVICES'),
  darkStartDevices: list('DARK_START_DEVICES'),
};
