/*
 * Checks how far containItem shrinks shapes by their scale and texts by their font size.
 */
import Phaser from 'phaser';
import { expect, test } from 'vitest';
import { stage } from '../engine/stage';
import { containItem } from './containItem';

// In the last case the item stands 100 off the middle of a frame 200 wide. That leaves room for
// 100 of its 200, hence 0.5.
test.each([
  ['fits', 50, 50, 0, 1],
  ['is too wide', 400, 50, 0, 0.5],
  ['is too high', 100, 200, 0, 0.5],
  ['stands beside the middle', 200, 50, 100, 0.5],
])('a picture that %s', async (_, width, height, x, scale) => {
  const { add } = await stage(Phaser.Scene);
  const item = add.rectangle(x, 0, width, height);
  containItem({ itemToBeContained: item, itemToCompareWith: add.rectangle(0, 0, 200, 100), containPadding: 0 });
  expect(item.scale).toBe(scale);
});

test('a text gets smaller letters', async () => {
  const { add } = await stage(Phaser.Scene);
  const item = add.text(0, 0, 'Forget-me-not', { fontSize: '40px' }).setOrigin(0.5);
  containItem({ itemToBeContained: item, itemToCompareWith: add.rectangle(0, 0, 200, 100) });
  // The default padding of 30 leaves 170 of 200; one more pixel allows for rounding.
  expect([item.scale, item.width <= 171]).toEqual([1, true]);
});
