import type { BaseScene } from '../../core/BaseScene';
import { unlessGone } from '../../engine/unlessGone';
import { noticeWait } from '../../ui/popups/noticeWait';
import { PopUpBadNews } from '../../ui/popups/PopUpBadNews';
import { untilGone } from '../../ui/popups/popupEnds';
import { findOtherDevice } from '../api/findOtherDevice';
import type { RestApi } from '../api/RestApi';
import type { SyncDevice } from '../api/SyncStatus';
import { settle } from '../api/sharedGarden';
import { chooseProgress } from '../prompts/chooseProgress';

const TAG = '[Facebook Button] -';

/**
 * The player has just signed in: if another device of theirs is known, they choose whose garden both go on with.
 * Gives back the choice; nothing when there was none.
 */
export async function joinFacebookDevices(scene: BaseScene) {
  const { api, facebook, localization, playerData, versionCode } = scene.game;
  const isSomebodyElse = api!.facebook_id !== null && api!.facebook_id !== facebook.id;
  if (isSomebodyElse) api!.initialized = false; // until the server knows them too, their saves would go to the other one
  api!.facebook_id = facebook.id;
  const server_data = await unlessGone(
    scene,
    inQuiet(scene, () => findDeviceToJoin(api!)),
  );
  if (!server_data) {
    const messageText = api!.whyNotJoined && localization.system[api!.whyNotJoined];
    if (messageText) await untilGone(new PopUpBadNews({ scene, messageText, shouldAddToManager: false }));
    return undefined;
  }
  const { user_id, device_id: device_uid, facebook_id } = api!;
  const global = playerData.getGlobal();
  const { current_chapter: chapter, current_level: level } = global;
  const local_data = { user_id, device_uid, facebook_id, game_state: global, chapter, level, percent: 0 };

  const choice = await chooseProgress(scene, server_data, local_data, false);
  const [chosen, other] = choice === 'server_data' ? [server_data, local_data] : [local_data, server_data];
  chosen.game_state.versionCode ??= versionCode;
  settle(chosen.game_state, server_data, chosen === local_data);
  if (choice === 'server_data') playerData.replaceGlobal(chosen.game_state);
  await inQuiet(scene, () => api!.synchronize(chosen, other)).catch(reason => console.log(TAG, 'Failed sync', reason));
  return choice;
}

/** Nobody sets out for a level with a garden that may be replaced. */
const inQuiet = <Result>(scene: BaseScene, ask: () => Promise<Result>) =>
  scene.game.holdWhile('input', scene, () => noticeWait(scene, ask()));

/** When the server can't say, the next start asks again. */
async function findDeviceToJoin(api: RestApi): Promise<SyncDevice | undefined> {
  try {
    const other = await findOtherDevice(api);
    if (!other) api.initialized = true;
    return other;
  } catch (error) {
    console.log(TAG, 'Facebook devices are not known:', error);
    return undefined;
  }
}
