import type { GameConstants } from '../core/GameConstants';

type AdUnits = GameConstants['admob_units_android'];

export interface AdmobOptions {
  banner: { position: string; color: string; offset: number; top: number; bottom: number };
  appOpen: { orientation: number };
}

/** An advert that is watched for a reward. Each step rejects when it can't be done. */
export interface RewardedAd {
  load(): Promise<unknown>;
  isLoaded(): Promise<unknown>;
  /** Ends when it was watched. */
  show(): Promise<unknown>;
}

const unavailable = () => Promise.reject(new Error('The advert plug-in is missing.'));

/** Adverts. Their plug-in is not installed, so it never starts, and whoever asks for an advert is refused. */
export class Admob {
  readonly isReady: boolean = false;
  readonly rewarded: RewardedAd = { load: unavailable, isLoaded: unavailable, show: unavailable };

  constructor(
    readonly units: AdUnits,
    readonly testAds: boolean,
    readonly platform: string,
    readonly testDevices: string[],
  ) {}

  start(_options: AdmobOptions): Promise<void> {
    return Promise.reject('The advert plug-in is missing.');
  }
}
