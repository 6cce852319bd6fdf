import { canFetchDaily } from '../content/dailyLevel';
import { whyNotLoaded } from '../content/nextLevel';
import { SceneKey } from '../core/SceneKey';
import { DailyBoardScene } from '../levels/ends/DailyBoardScene';
import { NotificationKind } from '../services/NotificationKind';
import { PopUpBadNews } from '../ui/popups/PopUpBadNews';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import type { MainMenuScene } from './MainMenuScene';

/** The gnome's errand: the first level of the day, or the day's board once something of it was played. */
export async function startDailyChallenge(menu: MainMenuScene) {
  const { game } = menu;
  const { dailyChallengeManager: days, localization, transition } = game;
  const { challengeTomorrow, challengeError } = localization.mainMenu.play;
  game.notificationManager.removeLocal(NotificationKind.CHALLENGE);
  days.setForDay(); // midnight may have passed since the game was started
  if (days.isLocked()) {
    new PopUpMessage({ scene: menu.gui, messageText: challengeTomorrow });
    return;
  }
  if (days.isMissing()) {
    if (!canFetchDaily(game)) return apologise(menu, whyNotLoaded(game));
    return menu.goToScene(SceneKey.DOWNLOAD_SCENE, { next: SceneKey.MAIN_MENU }); // and back, with its files
  }
  await transition.in();
  if (!(await isLoaded(menu))) {
    await transition.out();
    apologise(menu, challengeError);
  } else if (days.hasBegun) game.scene.add(DailyBoardScene.KEY, new DailyBoardScene(menu), true);
  else game.changeScene(SceneKey.DAILY_CHALLENGE);
}

function apologise({ gui: scene }: MainMenuScene, messageText: string) {
  new PopUpBadNews({ scene, messageText });
}

/** What the valley has not loaded on its way in is tried once more. */
async function isLoaded(menu: MainMenuScene): Promise<boolean> {
  const { levelAssetLoader, game } = menu;
  const picture = `challenge_level${game.dailyChallengeManager.getLevel()}_background`;
  if (levelAssetLoader.isLoading) await menu.loadNextLevel(); // it ends with what is under way
  if (!game.textures.exists(picture)) await menu.loadNextLevel();
  return game.textures.exists(picture);
}
