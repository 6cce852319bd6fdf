import type Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import type { SavedWalkthrough } from '../../core/save/defaultSave';
import type { PlayerData } from '../../core/save/PlayerData';
import { play, tap, texture } from '../../engine/stage';
import type { Game } from '../../Game';
import { Button } from '../../ui/buttons/Button';
import { popupStage, silenceLog } from '../../ui/popups/popupStage';
import { WalkthroughConfig } from './WalkthroughConfig';
import { WalkthroughEvents } from './WalkthroughEvents';
import { WalkthroughManager } from './WalkthroughManager';
import type { WalkthroughStep } from './WalkthroughStep';

const { WALKTHROUGH_STEP_TARGET_CLICKED, WALKTHROUGH_STEP_DISMISSED } = WalkthroughEvents;
const MENU = 0;
const APPEARED = 1000;

let scene: Phaser.Scene;
let game: Game;
let saved: SavedWalkthrough[];
let manager: WalkthroughManager;

/** A new run of the game on the same save. */
const startGame = () => {
  manager = new WalkthroughManager({
    saveCallback: (name, id, isDone) => {
      saved = [...saved.filter(entry => entry.id !== id), { name: name!, id: id!, isDone }];
    },
    saveContext: {} as PlayerData,
    storageWalkthroughs: () => saved,
  });
};
const teachToPlay = () => {
  const walkthrough = manager.addWalkthrough(new WalkthroughConfig(scene, WalkthroughConfig.names.MENU));
  if (!manager.isFinished(MENU)) manager.startWalkthrough(MENU);
  return walkthrough;
};

beforeEach(async () => {
  silenceLog();
  saved = [];
  startGame();
  ({ scene, game } = await popupStage({ walkthroughManager: manager }));
});

// The play button's spot reaches 147 pixels far on a screen of 720.
test.each([
  ['on the spot reaches the button', 642 + 140, 1, WALKTHROUGH_STEP_TARGET_CLICKED],
  ['beside it only ends the lesson', 642 + 160, 0, WALKTHROUGH_STEP_DISMISSED],
])('a tap %s', async (_, x, presses, outcome) => {
  const buttonCallback = vi.fn();
  scene.cameras.main.setScroll(-640, -360); // as over a level's picture
  new Button({ scene, x: 642 - 640, y: 618 - 360, label: 'Play', buttonWidth: 400, buttonCallback });
  const told = vi.fn();
  manager.on(outcome, told);
  const lesson = teachToPlay();
  tap(x, 618);
  await play(APPEARED);
  expect([lesson.isActive(), manager.runningWalkthrough, game.input.enabled]).toEqual([true, true, true]); // the early tap was no tap

  tap(x, 618);
  expect([buttonCallback.mock.calls.length, told.mock.calls]).toEqual([presses, [[0, MENU]]]);
  expect([lesson.scene, manager.runningWalkthrough]).toEqual([undefined, false]);
  expect(saved).toEqual([{ id: MENU, name: 'menuWalkthrough', isDone: true }]);
});

test('a finished lesson never comes back, however often a screen prepares it', async () => {
  teachToPlay().finish();
  for (let run = 0; run < 2; run++) {
    startGame();
    for (let visit = 0; visit < 2; visit++) expect(teachToPlay().isActive()).toBe(false);
  }
});

test('whoever leaves before the first words are there can go on playing', async () => {
  teachToPlay();
  await play(100);
  expect(game.input.enabled).toBe(false);
  game.scene.remove(scene.sys.settings.key);
  expect([game.input.enabled, manager.runningWalkthrough, manager.isFinished(MENU)]).toEqual([true, false, true]);
});

test('a lesson can go on with a picture that moves, and tells whoever waits for its end', async () => {
  texture('fingers', 80, 40, ['one', 'two']);
  const lesson = manager.addWalkthrough(new WalkthroughConfig(scene, WalkthroughConfig.names.LEVEL_TWO));
  const point = { x: 0, y: 0, radius: 0 };
  lesson.addStep({
    point,
    image: { x: 900, y: 500, texture: 'fingers', hasAnimation: true, duration: 1200 },
    tapToContinue: true,
  });
  const isOver = vi.fn();
  lesson.onFinish(isOver, undefined);
  manager.startWalkthrough(lesson.id);
  await play(APPEARED);
  tap(600, 300);
  const { image } = lesson.list[0] as WalkthroughStep;
  const first = image!.frame.name;
  await play(APPEARED);
  expect([image!.alpha, image!.frame.name === first, isOver.mock.calls.length]).toEqual([1, false, 0]);
  tap(600, 300);
  expect([lesson.scene, isOver.mock.calls.length]).toEqual([undefined, 1]);
});
