import Phaser from 'phaser';
import { expect, test } from 'vitest';
import { hubOf } from '../core/hubOf';
import { asset, pixel, play, stage, tap, texture, touch } from './stage';

test('the light comes on after the door has opened', async () => {
  const scene = await stage(Phaser.Scene);
  const door = { angle: 0 };
  const light = { alpha: 0 };
  scene.tweens.chain({
    tweens: [
      { targets: door, angle: 90, duration: 3000 },
      { targets: light, alpha: 1, duration: 2000 },
    ],
  });
  await play(3040);
  expect([door.angle, light.alpha]).toEqual([90, 0]);
  await play(2020);
  expect(light.alpha).toBe(1);
});

test('a scene finds the hub in its game, and the next test a fresh one', async () => {
  const first = await stage(Phaser.Scene, { score: 7, responsiveValue: 1 });
  hubOf(first).hold('popup', first.game);
  expect(first.game).toMatchObject({ score: 7, responsiveValue: 1, inPopUp: true });
  touch('touchstart', 0, 100, 100);
  const second = await stage(Phaser.Scene);
  expect(second.game).toMatchObject({ responsiveValue: 2 / 3, inPopUp: false });
  expect(second.game).not.toHaveProperty('score');
  expect(second.input.manager.pointers.some(({ isDown }) => isDown)).toBe(false);
});

test('pictures can be drawn and tapped, built or not', async () => {
  const scene = await stage(Phaser.Scene);
  texture('fruit', 40, 40, ['apple', 'pear']);
  await asset('no such picture', 30, 20);
  const taps: string[] = [];
  for (const [x, frame] of [[100, 'apple'] as const, [200, 'pear'] as const])
    scene.add
      .image(x, 100, 'fruit', frame)
      .setInteractive()
      .on('pointerdown', () => taps.push(frame));
  tap(200, 100);
  expect(taps).toEqual(['pear']);
  expect(new Set([pixel(100, 100), pixel(200, 100), 0]).size).toBe(3);
  expect(scene.textures.getFrame('no such picture')).toMatchObject({ width: 30, height: 20 });
});
