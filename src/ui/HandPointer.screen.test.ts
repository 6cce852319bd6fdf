import type Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { play, tap } from '../engine/stage';
import type { Game } from '../Game';
import { HandPointer, type HandPointerConfig } from './HandPointer';
import { popupStage, silenceLog } from './popups/popupStage';

const { Animation, Events } = HandPointer;
let scene: Phaser.Scene;
let game: Game;

beforeEach(async () => {
  silenceLog();
  ({ scene, game } = await popupStage());
});

const point = (config: Partial<HandPointerConfig>) =>
  new HandPointer({ scene, x: 100, y: 100, tweenX: 500, tweenY: 100, duration: 1000, ...config });

test.each([
  ['drags once', { repeat: 0 }, 1100],
  ['drags there and back', { repeat: 0, animation: Animation.DRAGGING_LEFT_RIGHT }, 2100],
])('a hand that %s holds the hints back and then goes', async (_, config, length) => {
  const hand = point(config);
  await play(600);
  expect([hand.x > 250, game.hook_blocker]).toEqual([true, true]);
  await play(length - 600);
  expect([hand.scene, game.hook_blocker, scene.children.length]).toEqual([undefined, false, 0]);
  expect(scene.tweens.getTweens()).toEqual([]);
});

test('a pressing hand goes on until the player taps, after a moment of grace', async () => {
  const hand = point({ animation: Animation.PRESSING, softStart: true, softEnd: true, ignore_delay_interaction: 500 });
  const tapped = vi.fn();
  hand.once(Events.DESTROY, tapped);
  const glow = hand.glow;
  await play(400);
  tap(10, 10);
  await play(3000);
  expect([hand.scene, glow.scale > 0, tapped.mock.calls.length]).toEqual([scene, true, 0]);
  tap(10, 10);
  expect([hand.scene, glow.scene, tapped.mock.calls.length]).toEqual([undefined, undefined, 1]);
});
