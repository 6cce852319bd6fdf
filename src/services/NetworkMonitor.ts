import type { DeviceType } from '../device/DeviceType';
import type { NetworkStateHandler } from './NetworkStateHandler';

/** Knows whether the device is online; a desktop always counts as such. */
export class NetworkMonitor {
  constructor(
    handler: NetworkStateHandler,
    private readonly deviceType: Pick<DeviceType, 'isDesktop'>,
  ) {
    addEventListener('online', () => handler.online());
    addEventListener('offline', () => handler.offline());
  }

  isOnline() {
    return this.deviceType.isDesktop() || navigator.onLine;
  }
}
