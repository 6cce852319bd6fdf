import type { ConsentInfo } from './AdConsent';

/** An advert that is watched for a reward. Each step rejects when it can't be done. */
export interface RewardedAd {
  load(): Promise<unknown>;
  isLoaded(): Promise<unknown>;
  /** Ends when it was watched. */
  show(): Promise<unknown>;
}

type Call = 'prepareRewardVideoAd' | 'prepareRewardInterstitialAd' | 'prepareInterstitial';
type ShowCall = 'showRewardVideoAd' | 'showRewardInterstitialAd' | 'showInterstitial';

/** What the game asks of the phone's adverts. */
export type AdMobPlugin = Record<Call | ShowCall, (advert: { adId: string }) => Promise<unknown>> & {
  requestConsentInfo(): Promise<ConsentInfo>;
  showConsentForm(): Promise<ConsentInfo>;
  showPrivacyOptionsForm(): Promise<unknown>;
  resetConsentInfo(): Promise<unknown>;
  initialize(options: { testingDevices: string[]; initializeForTesting: boolean }): Promise<unknown>;
  addListener(event: string, listener: (info?: { message?: string }) => void): unknown;
};

/** How the plug-in speaks of each kind. */
const KINDS = {
  rewarded: { load: 'prepareRewardVideoAd', show: 'showRewardVideoAd', events: 'onRewardedVideoAd' },
  'rewarded interstitial': {
    load: 'prepareRewardInterstitialAd',
    show: 'showRewardInterstitialAd',
    events: 'onRewardedInterstitialAd',
  },
  interstitial: { load: 'prepareInterstitial', show: 'showInterstitial', events: 'interstitialAd' },
} as const;

export type AdKind = keyof typeof KINDS;

/** The network takes no older film. */
const FRESH = 3_600_000;

/** A film over the whole screen. It is loaded first, and shown once. */
export class FullScreenAd implements RewardedAd {
  private isEnabled = true;
  private loadedAt = Number.NEGATIVE_INFINITY;
  private isWatched = false;
  private end: (failure?: string) => void = () => {};
  private readonly calls: (typeof KINDS)[AdKind];

  constructor(
    private readonly plugin: AdMobPlugin,
    kind: AdKind,
    private readonly adId: string,
    private readonly onPlaying: (isPlaying: boolean) => void,
  ) {
    console.log('[Admob] -', `Initializing ${kind} ad`);
    this.calls = KINDS[kind];
    const { events } = this.calls;
    plugin.addListener(`${events}Reward`, () => {
      this.isWatched = true;
    });
    plugin.addListener(`${events}Dismissed`, () => this.end(this.isWatched ? undefined : 'It was closed too early.'));
    plugin.addListener(`${events}FailedToShow`, info => this.end(`It can't be shown: ${info?.message}`));
  }

  enable() {
    this.isEnabled = true;
  }

  disable() {
    this.isEnabled = false;
  }

  async load() {
    if (!this.isEnabled) throw new Error('Adverts are switched off.');
    await this.plugin[this.calls.load]({ adId: this.adId });
    this.loadedAt = Date.now();
  }

  async isLoaded() {
    if (!this.isEnabled || Date.now() - this.loadedAt > FRESH) throw new Error('No advert is loaded.');
  }

  /** The plug-in's own answer comes too early, and never for a film that is closed before its end. */
  async show() {
    await this.isLoaded();
    this.loadedAt = Number.NEGATIVE_INFINITY;
    this.isWatched = this.calls.events === 'interstitialAd'; // which pays nothing
    this.onPlaying(true);
    await new Promise<void>((resolve, reject) => {
      this.end = failure => (failure ? reject(new Error(failure)) : resolve());
      this.plugin[this.calls.show]({ adId: this.adId }).catch(reject);
    }).finally(() => this.onPlaying(false));
  }
}
