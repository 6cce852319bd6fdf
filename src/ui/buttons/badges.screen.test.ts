/*
 * Plays badges and glints on a real stage and checks what they show, report and leave behind. Time
 * moves only through play(), so each duration is chosen to land before, within or after a certain
 * tween or timer.
 */
import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { pixel, play, stage, texture } from '../../engine/stage';
import { shineOver } from '../shineOver';
import { ExclamationMark } from './ExclamationMark';

const { HAS_BEEN_SHOWN, HAS_BEEN_HIDDEN } = ExclamationMark.Evenets;
let scene: Phaser.Scene;

beforeEach(async () => {
  scene = await stage(Phaser.Scene);
  texture('badge', 50, 50);
});

test('a badge pops up, nudges now and then and leaves once', async () => {
  const badge = new ExclamationMark({ scene, texture: 'badge', lightTexture: 'badge', shouldInitialize: true });
  const events: string[] = [];
  for (const event of [HAS_BEEN_SHOWN, HAS_BEEN_HIDDEN]) badge.on(event, () => events.push(event));
  await play(1040);
  expect([badge.bodyImage!.scale, badge.light!.scale]).toEqual([1, 1.8]);
  // The nudge starts 6500 ms after show(). By now 7540 ms have passed, so it is 1040 ms old and
  // close to its peak, between 1000 ms up and 1000 ms back.
  await play(6500);
  expect(badge.scale).toBeGreaterThan(1);
  badge.hideAndDestroy();
  badge.hideAndDestroy();
  await play(1040);
  expect(events).toEqual([HAS_BEEN_SHOWN, HAS_BEEN_HIDDEN]);
  expect(badge.scene).toBeUndefined();
  // Longer than one pause of 6500 ms, so a loop left running would call the destroyed badge.
  await play(7000); // its timer is gone too
});

test.each([
  ['runs its course', () => {}, 900],
  ['ends with its picture', (panel: Phaser.GameObjects.NineSlice) => panel.destroy(), 100],
])('a glint over a panel %s and leaves nothing behind', async (_, during, duration) => {
  const panel = scene.add.nineslice(300, 300, 'badge', undefined, 200, 100, 10, 10, 10, 10);
  const before = [scene.textures.getTextureKeys().length, scene.children.length];
  const onEnd = vi.fn();
  void shineOver(panel).then(onEnd);
  void shineOver(panel);
  await play(60);
  // Two glints run at once, and each holds a texture of its own.
  expect(scene.textures.getTextureKeys()).toHaveLength(before[0]! + 2);
  during(panel);
  await play(duration);
  expect(onEnd).toHaveBeenCalledOnce();
  expect(scene.textures.getTextureKeys()).toHaveLength(before[0]!);
  // Fewer are allowed, because the second case destroys the panel itself.
  expect(scene.children.length).toBeLessThanOrEqual(before[1]!);
});

test('a glint lights a narrow band at a time', async () => {
  scene.add.image(300, 300, 'badge').setScale(4);
  // The picture is 50 wide at scale 4 and so reaches from 200 to 400: the points lie near its left
  // edge, in its middle and near its right edge.
  const colours = () => [220, 300, 380].map(x => pixel(x, 300));
  const plain = colours();
  void shineOver(scene.children.list[0] as Phaser.GameObjects.Image);
  await play(380);
  expect(colours().map((colour, i) => colour !== plain[i])).toEqual([false, true, false]);
});
