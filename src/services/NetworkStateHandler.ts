/** Told about every loss and return of the connection. */
export class NetworkStateHandler {
  online() {
    console.log('connection success from NetworkManager');
  }

  offline() {
    console.log('lost connection from NetworkManager');
  }
}
