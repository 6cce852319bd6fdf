import { expect, test, vi } from 'vitest';
import { SceneKey } from '../../core/SceneKey';
import { popupStage, silenceLog } from '../../ui/popups/popupStage';
import { DownloadScene } from './DownloadScene';

test.each([
  ['the story', SceneKey.LEVEL_SCENE],
  ['the day', SceneKey.DAILY_CHALLENGE],
])("who is given another device's garden on the way into a level of %s first looks around at home", async (_, next) => {
  silenceLog();
  const { game } = await popupStage({
    changeScene: vi.fn(),
    transition: { in: async () => {}, out: () => new Promise(() => {}) }, // the server is asked only after it
    tracker: { download: { startSession() {}, endSession() {} } },
    chapterManager: { isWaiting: false },
    dailyChallengeManager: { isMissing: () => false },
  });
  const screen = new DownloadScene({ game, next });
  void screen.create();
  Object.assign(game.playerData, { getGlobal: () => ({}) });
  await screen.changeState();
  expect(game.changeScene).toHaveBeenCalledWith(SceneKey.MAIN_MENU);
});
