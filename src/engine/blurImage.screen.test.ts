import Phaser from 'phaser';
import { expect, test } from 'vitest';
import { blurImage } from './blurImage';
import { pixel, stage, texture } from './stage';

test('an image goes soft at its old size, and gives its small copy back when it goes', async () => {
  const scene = await stage(Phaser.Scene);
  texture('halves', 960, 1080, ['left', 'right']);
  const image = scene.add.image(640, 360, 'halves', '__BASE').setDisplaySize(1280, 720);
  const red = (x: number) => pixel(x, 360) >> 16;
  const [left, right] = [red(636), red(644)];

  const blurred = await blurImage(image, 2);
  expect(image).toMatchObject({ displayWidth: 1280, displayHeight: 720, texture: { key: blurred.key } });
  expect(blurred).toMatchObject({ width: 64, height: 36 });
  expect(red(640)).toBeCloseTo((left + right) / 2, -1.5); // within 16 of 255

  blurred.clear().render(); // as when the graphics card loses what was drawn
  scene.renderer.emit(Phaser.Renderer.Events.RESTORE_WEBGL);
  expect(red(640)).toBeCloseTo((left + right) / 2, -1.5);

  image.destroy();
  expect(blurred).toMatchObject({ width: 1, height: 1 });
});
