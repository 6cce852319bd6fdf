import type { GameConstants } from '../core/GameConstants';

type AdUnits = GameConstants['admob_units_android'];

export interface AdmobOptions {
  banner: { position: string; color: string; offset: number; top: number; bottom: number };
  appOpen: { orientation: number };
}

/** Adverts. Their plug-in is not installed, so it never starts and no ad object exists. */
export class Admob {
  readonly isReady = false;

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
