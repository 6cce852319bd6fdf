import { findPlugin } from '../../device/findPlugin';
import { AdmobAdUnitManager, type AdUnits } from './AdmobAdUnitManager';
import { type AdKind, type AdMobPlugin, FullScreenAd, type RewardedAd } from './FullScreenAd';

const missing = () => Promise.reject(new Error('There are no adverts here.'));
const NO_AD: RewardedAd = { load: missing, isLoaded: missing, show: missing };

/**
 * Adverts, which only an app for phones has: in a browser the plug-in would pretend to show one, and coins would be paid
 * for nothing. Whoever asks for one there is refused.
 */
export class Admob {
  readonly TAG = '[Admob] -';
  isReady = false;
  readonly adUnitManager: AdmobAdUnitManager;
  readonly units: AdUnits;
  rewarded: RewardedAd = NO_AD;
  interstitial?: FullScreenAd;
  rewardedInterstitial?: FullScreenAd;
  private readonly adverts: FullScreenAd[] = [];

  constructor(
    units: Record<string, string>,
    testMode = false,
    platform = 'android',
    private readonly testDevices: readonly string[] = [],
    private readonly plugin = findPlugin<AdMobPlugin>('AdMob'),
  ) {
    this.adUnitManager = new AdmobAdUnitManager(units);
    if (!testMode) this.units = this.adUnitManager.getRealIds();
    else if (platform === 'ios') this.units = this.adUnitManager.getIOSTestingIds();
    else this.units = this.adUnitManager.getAndroidTestingIds();
  }

  /** Rejects where no film could ever be offered. */
  async start() {
    const { plugin, units, testDevices } = this;
    if (!plugin || !units.REWARDED) throw new Error('The advert plug-in or its unit id is missing.');
    await plugin.initialize({ testingDevices: [...testDevices], initializeForTesting: testDevices.length > 0 });
    this.rewarded = this.create('rewarded', units.REWARDED)!;
    this.interstitial = this.create('interstitial', units.INTERSTITIAL);
    this.rewardedInterstitial = this.create('rewarded interstitial', units.REWARDED_INTERSTITIAL);
    this.isReady = true;
    console.log(this.TAG, 'Admob is ready to be used.');
  }

  private create(kind: AdKind, id?: string) {
    if (!id) return undefined;
    const advert = new FullScreenAd(this.plugin!, kind, id);
    this.adverts.push(advert);
    return advert;
  }

  enable() {
    for (const advert of this.adverts) advert.enable();
  }

  disable() {
    for (const advert of this.adverts) advert.disable();
  }
}
