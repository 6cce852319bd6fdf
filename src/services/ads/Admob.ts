import { findPlugin } from '../../device/findPlugin';
import { AdConsent } from './AdConsent';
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
  readonly consent?: AdConsent;
  rewarded: RewardedAd = NO_AD;
  interstitial?: FullScreenAd;
  rewardedInterstitial?: FullScreenAd;
  /** Told when a film begins, and when it's over. */
  onPlaying = (_isPlaying: boolean) => {};
  private readonly adverts: FullScreenAd[] = [];
  private starting?: Promise<void>;

  /** `mayAsk` tells whether a question may come up right now. */
  constructor(
    units: Record<string, string>,
    testMode = false,
    platform = 'android',
    private readonly testDevices: readonly string[] = [],
    mayAsk = () => true,
    private readonly plugin = findPlugin<AdMobPlugin>('AdMob'),
  ) {
    this.adUnitManager = new AdmobAdUnitManager(units);
    if (!testMode) this.units = this.adUnitManager.getRealIds();
    else if (platform === 'ios') this.units = this.adUnitManager.getIOSTestingIds();
    else this.units = this.adUnitManager.getAndroidTestingIds();
    if (this.plugin) this.consent = new AdConsent(this.plugin, mayAsk);
  }

  /** Whether there could ever be adverts. */
  exists(): boolean {
    return this.plugin !== undefined && Boolean(this.units.REWARDED);
  }

  /** Rejects as long as no film may be offered, as without a connection or an answer: it can be tried again. */
  start(): Promise<void> {
    this.starting ??= this.wake().catch(reason => {
      this.starting = undefined;
      throw reason;
    });
    return this.starting;
  }

  /** First the plug-in itself, without which iPhones have no place for the question. */
  private async wake() {
    const { plugin, consent, units, testDevices } = this;
    if (!plugin || !units.REWARDED) throw new Error('The advert plug-in or its unit id is missing.');
    await plugin.initialize({ testingDevices: [...testDevices], initializeForTesting: testDevices.length > 0 });
    if (!(await consent!.isGiven())) throw new Error('The player has yet to be asked about adverts.');
    this.rewarded = this.create('rewarded', units.REWARDED)!;
    this.interstitial = this.create('interstitial', units.INTERSTITIAL);
    this.rewardedInterstitial = this.create('rewarded interstitial', units.REWARDED_INTERSTITIAL);
    this.isReady = true;
    console.log(this.TAG, 'Admob is ready to be used.');
  }

  private create(kind: AdKind, id?: string) {
    if (!id) return undefined;
    const advert = new FullScreenAd(this.plugin!, kind, id, isPlaying => this.onPlaying(isPlaying));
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
