import type { RestApi } from './RestApi';

/** The owner of one or more devices on the server. */
export class UserEndpoint {
  constructor(private readonly client: RestApi) {}

  create(device_uid?: string | null, facebook_id?: string | null) {
    const data = { device_uid: device_uid || this.client.device_id, facebook_id: facebook_id || null };
    return this.client.call<{ id: number }>({ url: '/user/create/', method: 'post', data });
  }

  delete(id?: number | null) {
    return this.client.call({ url: '/user/delete/', method: 'delete', data: { id: id || this.client.user_id } });
  }

  update(facebook_id?: string | null, id?: number | null) {
    const data = { id: id || this.client.user_id, facebook_id: facebook_id || this.client.facebook_id };
    return this.client.callSignedIn({ url: '/user/update/', method: 'put', data });
  }
}
