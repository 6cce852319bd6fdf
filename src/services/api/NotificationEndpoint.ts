import type { RestApi } from './RestApi';

/** What the server has to say to all games, or to those of some versions. */
export interface ServerNotice {
  type: string;
  message: string;
  /** The version code that is meant. */
  location: number | string;
}

export class NotificationEndpoint {
  constructor(private readonly client: RestApi) {}

  getAll() {
    return this.client.call<ServerNotice[]>({ url: '/notification/read/all', method: 'get' });
  }
}
