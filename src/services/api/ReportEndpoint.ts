import type { RestApi } from './RestApi';

/** Notes for the developers that are no errors. */
export class ReportEndpoint {
  constructor(private readonly client: RestApi) {}

  create(description: string, device_uid = this.client.device_id) {
    return this.client.call({ url: '/report/create/', method: 'post', data: { device_uid, description } });
  }
}
