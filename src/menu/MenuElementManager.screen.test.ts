import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { play, tap } from '../engine/stage';
import { displayStage } from '../hud/displayStage';
import { GlobalEvents } from '../ui/GlobalEvents';
import { silenceLog } from '../ui/popups/popupStage';
import { MenuElementManager } from './MenuElementManager';
import type { ValleyWithElements } from './revealElement';

beforeEach(silenceLog);

/** A valley with a basket and a gnome, where small games start early enough to be a surprise. */
async function valley(global_level: number) {
  const { gui, game, emitter, global } = await displayStage(
    { playButton: { x: 900, y: 900 } },
    {},
    { notificationManager: { removeLocal() {}, setEnumNotification: async () => {} } },
    { global_level },
  );
  Object.assign(game, { constant: { ...game.constant, minigame: { unlockLevels: [5] } } });
  const menu = game.scene.add('menu', Phaser.Scene, true) as ValleyWithElements;
  const sign = menu.add.container(400, 400).setAlpha(0);
  Object.assign(menu, { gui, emitter, minigames: sign, isAlive: true });
  return { manager: new MenuElementManager(menu), gui, emitter, sign, known: global.unlocked_elements };
}

test('something new appears once the last icon has landed, and can be pressed after that', async () => {
  const { manager, gui, emitter, sign, known } = await valley(6);
  const pressed = vi.fn();
  gui.add.zone(300, 300, 50, 50).setInteractive().on('pointerdown', pressed);
  emitter.emit(GlobalEvents.RESOURCES_BEGIN_TO_FLY_TO_GUI);
  manager.checkElementStatus();
  await play(2000);
  tap(300, 300);
  expect([sign.alpha, pressed.mock.calls.length]).toEqual([0, 0]);
  emitter.emit(GlobalEvents.RESOURCES_FINISHED_FLYING_TO_GUI);
  await play(2000);
  tap(300, 300);
  expect([sign.alpha, sign.scaleY, known.minigames, pressed.mock.calls.length]).toEqual([1, 1, true, 1]);
});

test.each([
  ['before its level', 4, 'PLAY', false, false],
  ['while the flower wants water', 6, 'GROW', false, false],
  ['when the player is past all introductions', 13, 'PLAY', true, true],
] as const)('nothing appears %s', async (_, level, state, minigames, challenge) => {
  const { manager, gui, sign, known } = await valley(level);
  gui.playButton!.active_state = gui.playButton!.states[state];
  manager.checkElementStatus();
  await play(3000);
  expect([sign.alpha, known.pinata, known.minigames, known.challenge]).toEqual([0, true, minigames, challenge]);
});
