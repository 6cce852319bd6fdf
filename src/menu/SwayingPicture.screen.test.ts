import Phaser from 'phaser';
import { expect, test } from 'vitest';
import { draw, pixel, play, stage } from '../engine/stage';
import { SwayingPicture } from './SwayingPicture';

const GREEN = 0x33cc33;

test('grass shows its own frame where it hangs, keeps its roots and leans in the wind', async () => {
  const scene = await stage(Phaser.Scene);
  const sheet = scene.textures.createCanvas('meadow', 400, 200)!;
  sheet.context.fillStyle = '#33cc33';
  sheet.context.fillRect(200, 100, 100, 100);
  sheet.add('blade', 0, 200, 100, 100, 100);
  sheet.refresh();
  const at = { frame: 'blade', x: 600, y: 500, scaleX: 2, scaleY: 2, originX: 0.5, originY: 1 };
  scene.add.existing(new SwayingPicture(scene, 'meadow', at, { lean: 30, gusts: 0.1, every: 1000 }));
  draw();
  expect([pixel(600, 400), pixel(510, 496), pixel(690, 496), pixel(600, 504)]).toEqual([GREEN, GREEN, GREEN, 0]);
  const seen = new Set<number>();
  for (let i = 0; i < 10; i++) {
    await play(100);
    expect(pixel(600, 400)).toBe(GREEN);
    expect(pixel(506, 498)).toBe(GREEN);
    seen.add(pixel(514, 306));
  }
  expect([...seen]).toEqual(expect.arrayContaining([0, GREEN]));
});
