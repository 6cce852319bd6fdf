import type { RestApi } from './RestApi';

/** The owner of one or more devices on the server. */
export class UserEndpoint {
  constructor(private readonly client: RestApi) {}

  create(device_uid = this.client.device_id, facebook_id: string | null = null) {
    return this.client.call<{ id: number }>({
      url: '/user/create/',
      method: 'post',
      data: { device_uid, facebook_id: facebook_id || null },
    });
  }

  delete(id = this.client.user_id) {
    return this.client.call({ url: '/user/delete/', method: 'delete', data: { id } });
  }

  update(facebook_id = this.client.facebook_id, id = this.client.user_id) {
    return this.client.call({ url: '/user/update/', method: 'put', data: { id, facebook_id } });
  }
}
