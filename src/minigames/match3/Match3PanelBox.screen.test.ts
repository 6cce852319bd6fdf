import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { hubOf } from '../../core/hubOf';
import { draw, mouse, play, stage, texture, touch } from '../../engine/stage';
import type { HintDisplay } from './Match3GameBox';
import { Match3PanelBox } from './Match3PanelBox';

const pointsCallBack = vi.fn();
let scene: Phaser.Scene;
let board: Match3PanelBox;

beforeEach(async () => {
  vi.clearAllMocks();
  vi.spyOn(console, 'warn').mockReturnValue();
  scene = await stage(Phaser.Scene);
  const kinds = [0, 1, 2, 3, 4].map(kind => `match3_pot_${kind}`);
  texture('match3_items', 190, 190, kinds);
  board = new Match3PanelBox({
    scene,
    x: 640,
    y: 360,
    width: 1000,
    height: 640,
    items: { horizontal: 7, vertical: 4, different: 5, margin: 100, padding: 1 },
    hint_timeout_delay: 4000,
    items_spritesheet: 'match3_items',
    item_frame: 'match3_pot_',
    animation_duration: 500,
    pointsCallBack,
  });
  board.generateItems();
});

const settled = async () => {
  for (let i = 0; i < 100 && !board.interaction; i++) await play(100);
  return board.interaction;
};

/** Presses the piece of the next hint and moves the finger on. */
function drag({ x, y, tweenX, tweenY }: HintDisplay) {
  mouse('mousedown', x, y);
  mouse('mousemove', tweenX, tweenY);
}

/** The same between two frames, as the page hears it. */
function flick({ x, y, tweenX, tweenY }: HintDisplay) {
  touch('touchstart', 1, x, y);
  touch('touchmove', 1, tweenX, tweenY);
  touch('touchend', 1, tweenX, tweenY);
  hubOf(scene).resetPointers();
}

test('a call in the middle of the fall only delays it: the board fills, and the quickest flick scores', async () => {
  await play(300);
  scene.sys.pause();
  await play(2000);
  expect(board.interaction).toBe(false);
  scene.sys.resume();
  expect(await settled()).toBe(true);

  draw();
  flick(board.showHint(false)!);
  expect(board.interaction).toBe(false);
  expect(await settled()).toBe(true);
  const [[, rows]] = pointsCallBack.mock.calls as [[boolean, unknown[][]]];
  expect(rows[0]!.length).toBeGreaterThanOrEqual(3);
});

test('a press whose end nobody heard lets go of the piece', async () => {
  await settled();
  const { x, y, hint_item } = board.showHint(false)!;
  mouse('mousedown', x, y);
  await play(400);
  expect([board.interaction, hint_item.scale]).toEqual([false, 1.3]);
  hubOf(scene).resetPointers();
  await play(400);
  expect([board.interaction, hint_item.scale, pointsCallBack.mock.calls.length]).toEqual([true, 1, 0]);
});

test('beyond the edge nothing is swapped', async () => {
  await settled();
  const corner = { x: 640 - 385, y: 360 - 200 };
  drag({ ...corner, tweenX: 20, tweenY: corner.y } as HintDisplay);
  await play(400);
  mouse('mouseup', 20, corner.y);
  expect([board.interaction, pointsCallBack.mock.calls.length]).toEqual([true, 0]);
});
