import Phaser from 'phaser';
import { expect, test, vi } from 'vitest';
import texts from '../../art/boot/json/localization/en.json';
import { HiddenSceneEvents as Events } from '../core/HiddenSceneEvents';
import { stage } from '../engine/stage';
import type { HiddenObjectScene } from './HiddenObjectScene';
import { HiddenSceneManager } from './HiddenSceneManager';

/** A running level without pictures, with one item to find or none. */
async function open(items = [{ id: 7 }]) {
  const emitter = new Phaser.Events.EventEmitter();
  const buttons = () => ({
    updateHintText: vi.fn(),
    updateHintCount: vi.fn(),
    fireHint: vi.fn(),
    fireAutoHint: vi.fn(),
  });
  const gui = Object.assign(await stage(Phaser.Scene, { localization: texts }), {
    hint: buttons(),
    auto_hint: buttons(),
  });
  const place = { item_id: 7, pos_X: 30, pos_Y: 40, right_distance: 50 };
  const hints = {
    getItemLocation: (item?: object) => item && place,
    onFireHint: vi.fn(),
    onFinishHint: vi.fn(),
    blockHintsInput: vi.fn(),
  };
  const hiddenScene = {
    hints,
    fireFlashHint: vi.fn(),
    game: { SFX: { play: vi.fn() } },
  };
  const tracker = { increment: vi.fn(), incrementHintsUsed: vi.fn() };
  const save = { auto_hint_tooltip_count: 0 };
  const game = {
    playerData: { getGlobal: () => save },
    vibrate: vi.fn(),
    tasks: { trigger: vi.fn() },
    tracker: { level: tracker, economy: tracker },
  };
  const hiddenService = { items, validateItem: vi.fn(), getRandomActiveItem: () => items };
  const scene = { emitter, gui, hiddenScene, hiddenService, game } as unknown as HiddenObjectScene;
  const field = hiddenScene as unknown as HiddenObjectScene['hiddenScene'];
  new HiddenSceneManager(scene, emitter, field, scene.gui, scene.hiddenService);
  return { scene, emitter, gui, hiddenScene, game, place, save };
}

test('a hint flies to its item, and the picture moves with it', async () => {
  const { emitter, gui, hiddenScene, game } = await open();
  emitter.emit(Events.HINT_CLICKED);
  expect(gui.hint.fireHint).toHaveBeenCalledWith(7, 30, 40);
  expect(hiddenScene.hints.onFireHint).toHaveBeenCalledWith(50);
  emitter.emit(Events.FINISH_HINT, 7);
  expect(hiddenScene.hints.onFinishHint).toHaveBeenCalledWith(7, undefined);
  expect(game.tasks.trigger).toHaveBeenCalledExactlyOnceWith({ hints_used: 1 });
});

test('the hint that comes by itself is spent only when there is something to show', async () => {
  const nothing = await open([]);
  nothing.emitter.emit(Events.AUTOHINT_CLICKED);
  expect(nothing.gui.auto_hint.updateHintCount).not.toHaveBeenCalled();
  const { emitter, gui, place } = await open();
  emitter.emit(Events.AUTOHINT_CLICKED);
  expect(gui.auto_hint.fireAutoHint).toHaveBeenCalledWith([place]);
  expect(gui.auto_hint.updateHintCount).toHaveBeenCalledExactlyOnceWith(-1);
});

test('the first hint that comes by itself is introduced; only the next ones are announced in passing', async () => {
  const { emitter, gui, save } = await open();
  const announced = [0, 1].map(explained => {
    save.auto_hint_tooltip_count = explained;
    emitter.emit(Events.AUTOHINT_CLICKED);
    return gui.children.length;
  });
  expect(announced).toEqual([0, 1]);
});

test.each([
  ['before the last find loses the level', [{ id: 7 }], 1],
  ['while a win waits for its moment takes nothing away', [], 0],
])('time that runs out %s', async (_, items, losses) => {
  const { scene, emitter, hiddenScene } = await open(items);
  const timerEnded = vi.fn();
  Object.assign(scene, { timerEnded });
  Object.assign(hiddenScene, { levelEnded() {} });
  emitter.emit(Events.SCENE_TIMER_HAS_ENDED);
  expect(timerEnded).toHaveBeenCalledTimes(losses);
});
