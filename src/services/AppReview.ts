import type { DeviceType } from '../device/DeviceType';
import { findPlugin } from '../device/findPlugin';
import { storeAddress } from './prompts/storeAddress';

/** Asks the player for a review inside the app, or else on the game's page in the store. */
export class AppReview {
  readonly TAG = '[AppReview] -';
  private panel_open = false;

  constructor(
    readonly package_name: string,
    private readonly deviceType: Pick<DeviceType, 'isAndroid' | 'isIOS'>,
    private readonly plugin = findPlugin<{ requestReview(): Promise<unknown> }>('InAppReview'),
  ) {}

  /** Then the app only seems to be left. */
  isOpen() {
    return this.panel_open;
  }

  exists() {
    return this.plugin !== undefined;
  }

  async requestReview() {
    if (!this.plugin) throw undefined;
    this.panel_open = true;
    try {
      await this.plugin.requestReview();
      console.log(this.TAG, 'Dialog oppened.');
    } catch {
      await this.openStore();
    } finally {
      this.panel_open = false;
    }
  }

  /** The phone opens it in the store's own app. */
  async openStore(package_name = this.package_name) {
    if (!this.plugin) throw undefined;
    location.assign(storeAddress(this.deviceType, package_name));
    console.log(this.TAG, 'Store opened.');
  }
}
