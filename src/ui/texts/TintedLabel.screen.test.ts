/*
 * Builds a label with a real texture pool, checks the colour of one pixel, then checks that
 * destroying the label frees its texture for the next request.
 */
import Phaser from 'phaser';
import { expect, test } from 'vitest';
import { DynamicTextureManager } from '../../engine/DynamicTextureManager';
import { draw, pixel, stage } from '../../engine/stage';
import type { Game } from '../../Game';
import { TintedLabel } from './TintedLabel';

test('is drawn in its colour and gives its texture back', async () => {
  const scene = await stage(Phaser.Scene, { dynamicTextureManager: undefined });
  const dynamicTextureManager = new DynamicTextureManager(scene.game as Game);
  // Has to happen before the label is made, as its constructor already asks the pool for a
  // texture.
  Object.assign(scene.game, { dynamicTextureManager });
  const look = {
    backgroundKey: '__WHITE',
    frameTextureKey: '__DEFAULT',
    labelBackgroundColor: TintedLabel.Color.BROWN,
  };
  const label = new TintedLabel({ scene, x: 100, y: 100, ...look }).setScale(10);
  expect(pixel(100, 100)).toBe(0xfaa495);
  const { texture } = label;
  label.destroy();
  draw();
  expect(dynamicTextureManager.requestTexture(8, 8)).toBe(texture);
});
