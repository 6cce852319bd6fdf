import { ErrorStorage } from './ErrorStorage';
import type { RestApi } from './RestApi';

/** Tells the server what went wrong, the same only once in half an hour. */
export class ErrorEndpoint {
  constructor(
    private readonly client: RestApi,
    private readonly storage = new ErrorStorage(),
  ) {}

  async create(text: string, extra = '', device_uid?: string | null) {
    this.storage.deleteOld();
    if (this.storage.checkSent(text)) return 'Error already sent to database!';
    const data = { device_uid: device_uid || this.client.device_id, description: `${text} - ${extra}` };
    try {
      await this.client.call({ url: '/error/create/', method: 'post', data });
    } catch {
      throw 'Error has not been sent to database!';
    }
    this.storage.add(text);
    return 'Error has been sent to database!';
  }
}
