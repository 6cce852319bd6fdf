import Phaser from 'phaser';
import { expect, test } from 'vitest';
import { stage } from '../stage';
import { atlasPages } from './atlasRegions';
import { joinPages } from './joinPages';

test('the pages of an atlas lie below each other in one picture', async () => {
  const { textures } = await stage(Phaser.Scene);
  for (const [key, colour] of Object.entries({ 'iris.png': '#ff0000', 'iris/second.png': '#0000ff' })) {
    const page = textures.createCanvas(key, 8, 4)!;
    page.context.fillStyle = colour;
    page.context.fillRect(0, 0, 8, 4);
  }
  joinPages(textures, ['iris.png', 'iris/second.png'], atlasPages('iris.png\nsize: 8,4\n\nsecond.png\nsize: 8,4\n'));
  expect(textures.exists('iris/second.png')).toBe(false);
  expect([1, 5].map(y => textures.getPixel(1, y, 'iris.png')?.color)).toEqual([0xff0000, 0x0000ff]);
});
