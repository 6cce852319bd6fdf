import type { BaseScene } from '../../core/BaseScene';
import { type ApiError, isApiError } from '../api/ApiErrorCode';
import type { RestApi } from '../api/RestApi';
import type { SyncDevice } from '../api/SyncStatus';
import { chooseProgress } from '../prompts/chooseProgress';

const TAG = '[Facebook Button] -';

/**
 * The player has just signed in: if another device of theirs is known, they choose whose garden both go on with.
 * Gives back the choice; nothing when there was none.
 */
export async function joinFacebookDevices(scene: BaseScene) {
  const { api, facebook, playerData, versionCode } = scene.game;
  api!.facebook_id = facebook.id;
  const server_data = await findOtherDevice(api!);
  if (!server_data || !scene.isAlive) return undefined;
  const { user_id, device_id: device_uid, facebook_id } = api!;
  const global = playerData.getGlobal();
  const { current_chapter: chapter, current_level: level } = global;
  const local_data = { user_id, device_uid, facebook_id, game_state: global, chapter, level, percent: 0 };

  const choice = await chooseProgress(scene, server_data, local_data, false);
  const [chosen, other] = choice === 'server_data' ? [server_data, local_data] : [local_data, server_data];
  await api!.synchronize(chosen, other).catch(reason => console.log(TAG, 'Failed sync', reason));
  chosen.game_state.versionCode ??= versionCode;
  if (choice === 'server_data') playerData.replaceGlobal(chosen.game_state);
  return choice;
}

/** Nobody is only who the server says isn't there: then this device is the player's first. Else the next start asks again. */
async function findOtherDevice(api: RestApi): Promise<SyncDevice | undefined> {
  try {
    const { data } = await api.device.getByFacebookId();
    if (!Array.isArray(data)) return { ...data, game_state: JSON.parse(data.game_state) };
  } catch (error) {
    console.log(TAG, 'Get devices by facebook id error:', error);
    if (!isApiError(error) || error.data?.message !== 'Devices not found') return undefined;
  }
  await api.user.update().catch((error: ApiError) => console.log(TAG, 'Failed updating user with facebook id', error));
  return undefined;
}
