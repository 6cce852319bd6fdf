import Phaser from 'phaser';
import { beforeEach, expect, test } from 'vitest';
import { installEngineExtensions } from '../ui/installEngineExtensions';
import { LIGHT } from './lightTint';
import { pixel, stage, texture } from './stage';

let scene: Phaser.Scene;
beforeEach(async () => {
  installEngineExtensions();
  scene = await stage(Phaser.Scene);
  texture('card', 100, 50);
});

test('a container knows how far its children reach', () => {
  const inner = scene.add.container(0, 0, scene.add.image(0, 0, 'card')).setScale(5);
  const container = scene.add.container(0, 0, [scene.add.image(10, 0, 'card').setScale(2), inner]);
  expect([container.getWidth(), container.getHeight()]).toEqual([200, 100]);
  expect(scene.add.container().getWidth()).toBe(Number.POSITIVE_INFINITY);

  const aside = scene.add.container(0, 0, scene.add.image(-300, -200, 'card'));
  aside.updateContainerSize();
  expect(aside).toMatchObject({ width: 350, height: 225 });
});

test('containers within containers draw their children in place, each with its own blending', () => {
  const box = (x: number, colour: number) => scene.add.rectangle(x, 0, 20, 20, colour);
  const light = (x: number) => box(x, 0x004000).setBlendMode(Phaser.BlendModes.ADD);
  const inner = scene.add.container(100, 0, [box(0, 0x800000), light(0), box(10, 0x000080)]).setRotation(Math.PI / 2);
  scene.add.container(300, 200, [box(0, 0x800000), light(0), inner, box(200, 0x000080)]).setScale(2);
  const seen = [pixel(300, 200), pixel(500, 200 - 10), pixel(500, 200 + 20), pixel(700, 200), pixel(400, 200)];
  expect(seen).toEqual([0x804000, 0x804000, 0x000080, 0x000080, 0]);
});

test('in a faded container under a filter, a light wipes out nothing', () => {
  const box = (x: number, colour: number) => scene.add.rectangle(x, 0, 20, 20, colour);
  const parts = [box(0, 0xff0000), box(50, 0x004000).setBlendMode(Phaser.BlendModes.ADD), scene.add.container()];
  scene.add.container(300, 200, parts).setAlpha(0.5).enableFilters().filters!.internal.addColorMatrix();
  expect(pixel(300, 200) >> 16).toBeCloseTo(128, -1);
});

test('a light adds its colour to what lies below', () => {
  scene.add.rectangle(100, 100, 50, 50, 0x800010);
  const light = scene.add.image(100, 100, '__WHITE').setScale(10).setTint(0x004010).setTintMode(LIGHT);
  expect(pixel(100, 100)).toBe(0x804020);
  light.setAlpha(0.5);
  expect(pixel(100, 100)).toBe(0x802018);
});

test('a container can be touched around its middle', () => {
  const container = scene.add.container(400, 300, scene.add.image(0, 0, 'card').setDisplaySize(324.4, 100));
  container.setInteractiveRectangle();
  const reach = (x: number, y: number) => scene.input.manager.pointWithinHitArea(container, x, y);
  expect([reach(-99, -49), reach(99, 49), reach(102, 0), reach(0, 51)]).toEqual([true, true, false, false]);
});

test('the pixels of a picture can be read at once', () => {
  texture('pair', 2, 2, ['red', 'cyan']);
  const pixels = scene.textures.getPixelsData('pair', '__BASE')!;
  expect(pixels.getColorAt(0, 0)).toMatchObject({ red: 214, green: 92, alpha: 255 });
  expect(pixels.getColorAt(3, 1)).toMatchObject({ red: 92, green: 214 });
  expect(scene.textures.getPixelsData('pair', 'missing')).toBeNull();
});

test('lists give one of theirs, and show nothing new to a loop over their keys', () => {
  expect(['only'].getRandom()).toBe('only');
  expect([].getRandom()).toBeUndefined();
  const keys = [];
  for (const key in ['only']) keys.push(key);
  expect(keys).toEqual(['0']);
});
