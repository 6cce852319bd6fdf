import type { AdMobPlugin } from './FullScreenAd';

/** What the network knows of this player and of the law where they live. */
export interface ConsentInfo {
  canRequestAds: boolean;
  isConsentFormAvailable?: boolean;
  /** "REQUIRED" where players may take back their answer. */
  privacyOptionsRequirementStatus: string;
}

/** The player's say in adverts: whom the law protects is asked by the network's own form, and may think again. */
export class AdConsent {
  private info?: ConsentInfo;

  constructor(
    private readonly plugin: AdMobPlugin,
    private readonly mayAsk: () => boolean,
  ) {}

  /** Whether adverts may be loaded. Rejects when the network can't say so. */
  async isGiven(): Promise<boolean> {
    this.info = await this.plugin.requestConsentInfo();
    const { canRequestAds, isConsentFormAvailable } = this.info;
    if (!canRequestAds && isConsentFormAvailable && this.mayAsk()) this.info = await this.plugin.showConsentForm();
    return this.info.canRequestAds;
  }

  canChange(): boolean {
    return this.info?.privacyOptionsRequirementStatus === 'REQUIRED';
  }

  /** Ends when the player has closed the form. */
  change(): Promise<unknown> {
    return this.plugin.showPrivacyOptionsForm();
  }

  /** Whoever begins anew is asked anew. */
  reset() {
    this.plugin.resetConsentInfo().catch(error => console.warn('The answer about adverts stays:', error));
  }
}
