import type { RestApi } from './RestApi';

/** Notes for the developers that are no errors. */
export class ReportEndpoint {
  constructor(private readonly client: RestApi) {}

  create(description: string, device_uid?: string | null) {
    const data = { device_uid: device_uid || this.client.device_id, description };
    return this.client.call({ url: '/report/create/', method: 'post', data });
  }
}
