import { type ConnectionType, Network } from '@capacitor/network';
import type { DeviceType } from '../device/DeviceType';
import type { NetworkStateHandler } from './NetworkStateHandler';

const STATES: Record<ConnectionType, string> = {
  unknown: 'Unknown connection',
  wifi: 'WiFi connection',
  cellular: 'Cell generic connection',
  none: 'No network connection',
};

/** How the device is connected, as far as it tells. */
export interface ConnectionInfo {
  network_type: ConnectionType;
  active_state: string;
  /** Only with a change. */
  status?: { online: boolean; offline: boolean };
}

/** Knows whether the device is online; a desktop always counts as such. */
export class NetworkMonitor {
  constructor(
    readonly manager: NetworkStateHandler,
    private readonly deviceType: Pick<DeviceType, 'isDesktop'>,
  ) {
    addEventListener('online', () => void this.online());
    addEventListener('offline', () => void this.offline());
    void this.checkConnection().then(info => console.log('[Network] -', info.active_state));
  }

  /** The browser's word is taken for it: many tell no kind of connection. */
  isOnline() {
    return this.deviceType.isDesktop() || navigator.onLine;
  }

  async online() {
    this.manager.online({ ...(await this.checkConnection()), status: { online: true, offline: false } });
  }

  async offline() {
    this.manager.offline({ ...(await this.checkConnection()), status: { online: false, offline: true } });
  }

  async checkConnection(): Promise<ConnectionInfo> {
    const { connectionType: network_type } = await Network.getStatus().catch(() => ({
      connectionType: 'unknown' as const,
    }));
    return { network_type, active_state: STATES[network_type] };
  }
}
