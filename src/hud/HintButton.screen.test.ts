import Phaser from 'phaser';
import { expect, test, vi } from 'vitest';
import { HiddenSceneEvents as Events } from '../core/HiddenSceneEvents';
import { play } from '../engine/stage';
import { tapOn } from '../ui/popups/popupStage';
import { displayStage } from './displayStage';

const { ParticleEmitter } = Phaser.GameObjects.Particles;

async function open(hints: number, coins: number) {
  const hint = { x: 960, y: 900, texture: ['', ''], cost: 100 } as const;
  const { gui, game, emitter, held } = await displayStage({ hint }, { hints, coins });
  const clicked = vi.fn();
  emitter.on(Events.HINT_CLICKED, clicked);
  return { button: gui.hint!, gui, game, emitter, clicked, held: () => ['hints', 'coins'].map(held) };
}

test.each([
  ['is taken from the stock', 1, 100, [0, 100], 1],
  ['is bought when none is left', 0, 100, [0, 0], 1],
  ['is refused without coins', 0, 99, [0, 99], 0],
])('a hint %s', async (_, hints, coins, left, clicks) => {
  const { button, clicked, held } = await open(hints, coins);
  tapOn(button.hint_btn);
  expect([held(), clicked.mock.calls.length]).toEqual([left, clicks]);
});

test('no second hint while the first one flies, or while the display is hidden', async () => {
  const { button, gui, game, emitter, clicked, held } = await open(3, 0);
  const finished = vi.fn();
  emitter.on(Events.FINISH_HINT, finished);
  void button.fireHint(7, 100, 100);
  expect(game.input.enabled).toBe(false);
  await play(1500);
  tapOn(button.hint_btn);
  expect(finished).not.toHaveBeenCalled();
  await play(200);
  expect(finished).toHaveBeenCalledExactlyOnceWith(7, undefined);
  const isGlimmering = () => button.list.some(part => part instanceof ParticleEmitter && part.emitting);
  expect(isGlimmering()).toBe(true);
  void gui.hideAllElements();
  await play(600);
  tapOn(button.hint_btn);
  expect([held()[0], clicked.mock.calls.length, isGlimmering()]).toEqual([3, 0, false]);
});
