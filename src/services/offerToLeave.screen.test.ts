import { beforeEach, expect, test, vi } from 'vitest';
import { startLevelScene } from '../content/startLevelScene';
import { BaseScene } from '../core/BaseScene';
import { LevelMode } from '../core/LevelMode';
import { play } from '../engine/stage';
import type { Game } from '../Game';
import { GuiScene } from '../hud/GuiScene';
import type { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { popupStage } from '../ui/popups/popupStage';
import { offerToLeave } from './offerToLeave';

class Level extends BaseScene {
  constructor({ game }: { game: Game }) {
    super({ game, key: LevelMode.NORMAL.key });
  }
  remove() {}
}

let game: Game;
let gui: GuiScene;
const question = () => game.popUpManager.activePopups[0] as PopUpConfirm | undefined;

beforeEach(async () => {
  const { scene, ...stage } = await popupStage({
    transition: { transitioning: false },
    walkthroughManager: { runningWalkthrough: false },
    levelScenes: { [LevelMode.NORMAL.key]: Level },
    resourceManager: { on: vi.fn(), off: vi.fn() },
  });
  game = stage.game;
  gui = new GuiScene({ game, parentScene: scene, timer: { sceneTime: 100 } });
  game.scene.add(GuiScene.KEY, gui, true);
});

test.each([false, true])('whoever thinks about leaving loses no time (clock at rest before: %s)', async wasPaused => {
  if (wasPaused) game.hold('clock', gui);
  void offerToLeave(game);
  void offerToLeave(game); // once is enough
  await play(500);
  expect([gui.timer!.isPaused, game.popUpManager.activePopups.length]).toEqual([true, 1]);
  question()!.onCancel();
  await play(1000);
  expect([gui.timer!.isPaused, game.isFree, question()]).toEqual([wasPaused, true, undefined]);
});

test.each([
  ['no answer can be given', () => game.hold('input', gui)],
  [
    'a lesson points at something',
    () => {
      Object.assign(game.walkthroughManager, { runningWalkthrough: true });
      return () => Object.assign(game.walkthroughManager, { runningWalkthrough: false });
    },
  ],
])('nobody is asked a question while %s', async (_, begin) => {
  const end = begin();
  void offerToLeave(game);
  await play(500);
  expect([question(), gui.visibilityCounter]).toEqual([undefined, 0]);
  end();
  void offerToLeave(game);
  expect(question()).toBeDefined();
});

test('a level that opens meanwhile sweeps the question away', async () => {
  void offerToLeave(game);
  await play(500);
  startLevelScene(game, LevelMode.NORMAL);
  await play(100);
  expect([question(), game.isFree]).toEqual([undefined, true]);
});
