import type { ConnectionInfo } from './NetworkMonitor';

/** Told about every loss and return of the connection. */
export class NetworkStateHandler {
  online(info: ConnectionInfo) {
    console.log('connection success from NetworkManager:', info);
  }

  offline(info: ConnectionInfo) {
    console.log('lost connection from NetworkManager:', info);
  }
}
