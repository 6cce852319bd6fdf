import Phaser from 'phaser';
import { expect, test, vi } from 'vitest';
import { DynamicTextureManager } from './DynamicTextureManager';
import { draw, stage } from './stage';

test('a texture given back is lent out again, empty and in the size asked for', async () => {
  const { game, add } = await stage(Phaser.Scene);
  const pool = new DynamicTextureManager(game);
  const first = pool.requestTexture(31, 20).fill(0xff0000).render();
  expect(pool.requestTexture(5, 5)).not.toBe(first);
  pool.releaseTexture(first.key);
  expect(first).toMatchObject({ width: 1, height: 1 });

  const again = pool.requestTexture(31, 20);
  expect(again).toBe(first);
  expect(again).toMatchObject({ width: 31, height: 20 });
  let alpha = 1;
  add.image(0, 0, again);
  draw();
  again.snapshotPixel(10, 10, colour => {
    alpha = (colour as Phaser.Display.Color).alpha;
  });
  expect(alpha).toBe(0);
});

test('a size of 0 is reported, and a usable texture comes all the same', async () => {
  const { game } = await stage(Phaser.Scene);
  const create = vi.fn(async () => 'sent');
  const pool = new DynamicTextureManager(Object.assign(Object.create(game), { api: { error: { create } } }));
  expect(pool.requestTexture(0, 50)).toMatchObject({ width: 1, height: 50 });
  expect(create.mock.calls).toEqual([
    ['hidth was null in dynamicTextureManater.requestTexture(), width: 0, height: 50'],
  ]);
});
