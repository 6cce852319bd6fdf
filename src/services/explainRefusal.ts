import { SceneKey } from '../core/SceneKey';
import { quit } from '../device/phone';
import type { Game } from '../Game';
import { PopUpBadNews } from '../ui/popups/PopUpBadNews';
import { ApiErrorCode, isApiError } from './api/ApiErrorCode';

/** Tells the player why the data is still there. Without a connection a tap tries again. */
export function explainRefusal(game: Game, reason: unknown) {
  const { system, settings } = game.localization;
  const isOffline = isApiError(reason) && reason.code === ApiErrorCode.NO_CONNECTION;
  if (!game.scene.isActive(SceneKey.TRANSITION_MANAGER)) game.scene.start(SceneKey.TRANSITION_MANAGER);
  game.scene.bringToTop(SceneKey.TRANSITION_MANAGER);
  const message = new PopUpBadNews({
    scene: game.scene.getScene(SceneKey.TRANSITION_MANAGER),
    messageText: isOffline ? system.noInternetConnectionLong : settings.deleteFailed,
  });
  message.once(PopUpBadNews.Events.CANCEL, () => void (isOffline ? game.clearData() : quit()));
}
