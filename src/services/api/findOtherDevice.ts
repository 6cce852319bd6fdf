import { isMessage } from './ApiErrorCode';
import type { DeviceRecord } from './DeviceEndpoint';
import type { RestApi } from './RestApi';
import type { SyncDevice } from './SyncStatus';

export const parseRecord = (record: DeviceRecord): SyncDevice => ({
  ...record,
  game_state: JSON.parse(record.game_state),
});

/** On which the signed-in player was last seen. Whoever has no other is linked to this one. */
export async function findOtherDevice(api: RestApi): Promise<SyncDevice | undefined> {
  api.whyNotJoined = undefined;
  try {
    const other = await askForOtherDevice(api);
    if (other) return other;
    await api.user.update();
    api.sync = false; // whoever shared this device's progress until now is somebody else
    return undefined;
  } catch (reason) {
    api.whyNotJoined = api.facebook_id ? 'joinsLater' : 'disconnected'; // who isn't believed is signed out by now
    throw reason;
  }
}

/** Nobody is only who the server says isn't there: after a lost answer the old progress may still turn up. */
async function askForOtherDevice(api: RestApi): Promise<SyncDevice | undefined> {
  console.log(api.TAG, 'Fetching other users with the same facebook id:', api.facebook_id);
  try {
    const { data } = await api.device.getByFacebookId();
    return Array.isArray(data) ? undefined : parseRecord(data);
  } catch (reason) {
    if (isMessage(reason, 'Devices not found')) return undefined;
    throw reason;
  }
}
