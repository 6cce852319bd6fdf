import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { startLevelScene } from '../content/startLevelScene';
import { BaseScene } from '../core/BaseScene';
import { HiddenSceneEvents } from '../core/HiddenSceneEvents';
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
    canLeaveGame: true,
    transition: { transitioning: false },
    levelScenes: { [LevelMode.NORMAL.key]: Level },
    resourceManager: { on: vi.fn(), off: vi.fn() },
  });
  game = stage.game;
  const emitter = new Phaser.Events.EventEmitter();
  gui = new GuiScene({ game, emitter, parentScene: scene, timer: { sceneTime: 100 } });
  game.scene.add(GuiScene.KEY, gui, true);
  emitter.on(HiddenSceneEvents.SCENE_TIMER_PAUSE, () => gui.timer!.pauseTime());
  emitter.on(HiddenSceneEvents.SCENE_TIMER_RESUME, () => gui.timer!.resumeTime());
});

test.each([false, true])('whoever thinks about leaving loses no time (clock at rest before: %s)', async wasPaused => {
  if (wasPaused) gui.timer!.pauseTime();
  void offerToLeave(game);
  await play(500);
  expect([gui.timer!.isPaused, game.canLeaveGame]).toEqual([true, false]);
  question()!.onCancel();
  await play(1000);
  expect([gui.timer!.isPaused, game.canLeaveGame, question()]).toEqual([wasPaused, true, undefined]);
});

test('a level that opens meanwhile sweeps the question away, and is not left before it has settled', async () => {
  void offerToLeave(game);
  await play(500);
  startLevelScene(game, LevelMode.NORMAL);
  await play(100);
  expect([question(), game.canLeaveGame]).toEqual([undefined, false]);
});
