import { SceneKey } from '../core/SceneKey';
import { quit } from '../device/phone';
import type { Game } from '../Game';
import { PopUpBadNews } from '../ui/popups/PopUpBadNews';
import { ApiErrorCode, isApiError } from './api/ApiErrorCode';

/**
 * Tells the player why the data is still there. As long as nothing is deleted the game goes on; else a tap deletes the
 * rest, once there is a connection.
 */
export async function explainRefusal(game: Game, reason: unknown): Promise<void> {
  const { system, settings } = game.localization;
  const isOffline = isApiError(reason) && reason.code === ApiErrorCode.NO_CONNECTION;
  const messageText = isOffline ? system.noInternetConnectionLong : settings.deleteFailed;
  if (!game.isPartlyForgotten) {
    await game.transition.out();
    new PopUpBadNews({ scene: game.scene.getScene(SceneKey.GUI), messageText });
    return;
  }
  if (!game.scene.isActive(SceneKey.TRANSITION_MANAGER)) game.scene.start(SceneKey.TRANSITION_MANAGER);
  game.scene.bringToTop(SceneKey.TRANSITION_MANAGER);
  const message = new PopUpBadNews({ scene: game.scene.getScene(SceneKey.TRANSITION_MANAGER), messageText });
  message.once(PopUpBadNews.Events.CANCEL, () => void (isOffline ? game.clearData() : quit()));
}
