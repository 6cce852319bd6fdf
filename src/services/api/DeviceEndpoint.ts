import type { GlobalSave } from '../../core/save/defaultSave';
import type { RestApi } from './RestApi';
import type { SyncDevice } from './SyncStatus';

/** What the server knows about a device; 1 sets a flag. */
export interface DeviceRecord {
  device_uid: string;
  user_id: number;
  /** Digits; a number would lose the last ones. */
  facebook_id: string | null;
  /** The save as JSON text. */
  game_state: string;
  chapter: number;
  level: number;
  /** As the record was created. */
  progress: number;
  /** As of the last upload. */
  percent: number;
  sync: number;
  force_state: number;
  /** What the device itself had, if another one has saved their shared progress since; JSON text. */
  own_state: string | null;
  updated_at: number;
}

type Id = string | null;
type UserId = number | null;

/** This device's record on the server. Whoever names no other device or user means the game's own. */
export class DeviceEndpoint {
  constructor(private readonly client: RestApi) {}

  exists(device_uid?: Id) {
    const id = device_uid || this.client.device_id;
    this.client.token = this.client.generateFakeToken(id);
    return this.client.call<DeviceRecord>({ url: `/device/read/${id}`, method: 'get' });
  }

  create(game_state: GlobalSave, chapter = 1, level = 1, progress = 0, device_uid?: Id, user_id?: UserId) {
    const { platform } = this.client;
    const data = { ...this.idsOf(device_uid, user_id), platform, game_state, chapter, level, progress };
    return this.client.call({ url: '/device/create/', method: 'post', data });
  }

  update(
    game_state: GlobalSave,
    chapter: number,
    level: number,
    percent: number,
    device_uid?: Id,
    user_id?: UserId,
    sync: 0 | 1 | null = null,
  ) {
    const based_on = game_state.settled.at;
    const data = { ...this.idsOf(device_uid, user_id), game_state, chapter, level, percent, sync, based_on };
    return this.client.call({ url: '/device/update/', method: 'put', data });
  }

  delete(device_uid?: Id, user_id?: UserId) {
    return this.client.call({ url: '/device/delete/', method: 'delete', data: this.idsOf(device_uid, user_id) });
  }

  /** The first device's state wins. */
  synchronize(from: SyncDevice, to: SyncDevice) {
    const data = { device_from: pickJoining(from), device_to: pickJoining(to) };
    return this.client.callSignedIn({ url: '/device/synchronize/', method: 'put', data });
  }

  getByFacebookId(facebook_id?: Id) {
    const url = `/device/read/fb/${facebook_id || this.client.facebook_id}`;
    return this.client.callSignedIn<DeviceRecord | []>({ url, method: 'get' });
  }

  updateForce(device_uid?: Id) {
    const data = { device_uid: device_uid || this.client.device_id };
    return this.client.call({ url: '/device/update_force', method: 'put', data });
  }

  updateSynchronized(game_state: GlobalSave, chapter: number, level: number, percent: number) {
    const data = { user_id: this.client.user_id, game_state, chapter, level, percent, based_on: game_state.settled.at };
    return this.client.call({ url: '/device/update_synchronized/', method: 'put', data });
  }

  private idsOf(device_uid?: Id, user_id?: UserId) {
    return { device_uid: device_uid || this.client.device_id, user_id: user_id || this.client.user_id };
  }
}

const pickJoining = (device: SyncDevice) => {
  const { user_id, facebook_id, device_uid, game_state, chapter, level, percent, updated_at } = device;
  return { user_id, facebook_id, device_uid, game_state, chapter, level, percent, updated_at };
};
