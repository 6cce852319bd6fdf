import type { GlobalSave } from '../../core/save/defaultSave';
import type { Game } from '../../Game';
import { ApiErrorCode } from '../api/ApiErrorCode';
import { type SyncDecision, SyncStatus } from '../api/SyncStatus';
import { comesFrom, settle } from '../api/sharedGarden';
import type { DownloadScreen } from './DownloadScreen';

type Choice = Extract<SyncDecision, { server_data: unknown }>;

/** Goes on with the device's progress, the server's, or as the player says. False: the server is to be asked again. */
export async function settleProgress(game: Game, screen: DownloadScreen, decision: SyncDecision): Promise<boolean> {
  const isSignedOut = decision.status === SyncStatus.DESYNC || game.api!.whyNotJoined === 'disconnected';
  if (isSignedOut && (await screen.askAboutSigningIn()) === 'sync') return false;
  if ('server_data' in decision) await letPlayerChoose(game, screen, decision);
  else if (decision.status === SyncStatus.SERVER) game.playerData.replaceGlobal(decision.data);
  else if (decision.status === SyncStatus.FORCE) await takeForced(game, decision.data);
  if (game.api!.wasRefused) return false; // meanwhile another device has gone on
  game.playerData.getGlobal().settled.found = {};
  return true;
}

/** Only once: until the server has heard of it, it forces the same state at every start, over all newer progress. */
async function takeForced(game: Game, state: GlobalSave) {
  const local = game.playerData.getLocal();
  const text = JSON.stringify(state);
  if (local.forcedState !== text) {
    local.forcedState = text;
    game.playerData.replaceGlobal(state);
  }
  await acceptForce(game);
  local.forcedState = '';
}

async function acceptForce({ api, playerData }: Game) {
  const taken = playerData.getGlobal();
  try {
    await api!.acceptForce(taken, taken.current_chapter, taken.current_level, 0);
  } catch (data) {
    throw { code: ApiErrorCode.ERROR, data };
  }
}

async function letPlayerChoose(game: Game, screen: DownloadScreen, decision: Choice) {
  const { server_data, local_data } = decision;
  const isClear = decision.status !== SyncStatus.CHOICE && comesFrom(local_data.game_state, server_data.game_state);
  const choice = isClear ? undefined : await screen.choose(server_data, local_data);
  const side = choice ?? 'local_data';
  const { game_state } = decision[side];
  game_state.versionCode ??= game.versionCode;
  settle(game_state, server_data, choice === 'local_data');
  game.playerData.replaceGlobal(game_state); // first: a game that ends meanwhile must not come back with the other one
  await tellServer(game.api!, decision, side).catch(reason => console.log('[Download Scene] -', 'Failed sync', reason));
}

function tellServer(api: NonNullable<Game['api']>, decision: Choice, side: 'server_data' | 'local_data') {
  const { game_state, chapter, level, percent } = decision[side];
  switch (decision.status) {
    case SyncStatus.SYNC:
      return api.synchronize(decision[side], decision[side === 'server_data' ? 'local_data' : 'server_data']);
    case SyncStatus.CHOICE:
      return api.setState(game_state, chapter, level, percent);
    case SyncStatus.DESYNC:
      return api.desynchronize(chapter, level, percent, game_state);
  }
}
