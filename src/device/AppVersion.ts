import { App } from '@capacitor/app';

/** The version of this build, for wherever no installed app can be asked. */
export const BUILD = { version: '1.1.16', build: '137' };

/** Reads the app's version; it always has an answer. */
export class AppVersion {
  readonly TAG = '[AppVersion] -';

  constructor(private readonly isDesktop: boolean) {}

  async getVersionNumber() {
    return (await this.read()).version;
  }

  async getVersionCode() {
    return (await this.read()).build;
  }

  private read() {
    return this.isDesktop ? BUILD : App.getInfo().catch(() => BUILD);
  }
}
