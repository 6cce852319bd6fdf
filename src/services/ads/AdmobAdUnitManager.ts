export const AdFormat = {
  APP_OPEN: 0,
  BANNER: 1,
  INTERSTITIAL: 2,
  INTERSTITIAL_VIDEO: 3,
  REWARDED: 4,
  REWARDED_INTERSTITIAL: 5,
  NATIVE_ADVANCED: 6,
  NATIVE_ADVANCED_VIDEO: 7,
} as const;

export type AdUnits = Partial<Record<keyof typeof AdFormat, string>>;

/** The account under which the network publishes its test adverts. */
const TEST_ACCOUNT = 'ca-app-pub-3940256099942544';

const ANDROID_TESTS = {
  APP_OPEN: `${TEST_ACCOUNT}/9257395921`,
  BANNER: `${TEST_ACCOUNT}/6300978111`,
  INTERSTITIAL: `${TEST_ACCOUNT}/1033173712`,
  INTERSTITIAL_VIDEO: `${TEST_ACCOUNT}/8691691433`,
  REWARDED: `${TEST_ACCOUNT}/5224354917`,
  REWARDED_INTERSTITIAL: `${TEST_ACCOUNT}/5354046379`,
  NATIVE_ADVANCED: `${TEST_ACCOUNT}/2247696110`,
  NATIVE_ADVANCED_VIDEO: `${TEST_ACCOUNT}/1044960115`,
};

const IOS_TESTS = {
  APP_OPEN: `${TEST_ACCOUNT}/5575463023`,
  BANNER: `${TEST_ACCOUNT}/2934735716`,
  INTERSTITIAL: `${TEST_ACCOUNT}/4411468910`,
  INTERSTITIAL_VIDEO: `${TEST_ACCOUNT}/5135589807`,
  REWARDED: `${TEST_ACCOUNT}/1712485313`,
  REWARDED_INTERSTITIAL: `${TEST_ACCOUNT}/6978759866`,
  NATIVE_ADVANCED: `${TEST_ACCOUNT}/3986624511`,
  NATIVE_ADVANCED_VIDEO: `${TEST_ACCOUNT}/2521693316`,
};

/** The ids by which adverts are asked for: the account's own, or the network's for tests. */
export class AdmobAdUnitManager {
  readonly TAG = '[Admob Ad Unit Manager] -';
  readonly config: AdUnits = {};

  constructor(units: Record<string, string> = {}) {
    for (const [format, id] of Object.entries(units)) this.addUnitId(format, id);
  }

  /** What is no format, or has no id, is left out. */
  addUnitId(format: string, id?: string) {
    if (!id || !Object.hasOwn(AdFormat, format)) return;
    this.config[format as keyof AdUnits] = id;
    console.log(this.TAG, `Adding ${format} unit id with value ${id}.`);
  }

  getRealIds(): AdUnits {
    console.log(this.TAG, 'Fetching real unit ids.');
    return this.config;
  }

  getAndroidTestingIds(): AdUnits {
    console.log(this.TAG, 'Fetching Android testing unit ids.');
    return ANDROID_TESTS;
  }

  getIOSTestingIds(): AdUnits {
    console.log(this.TAG, 'Fetching IOS testing unit ids.');
    return IOS_TESTS;
  }
}
