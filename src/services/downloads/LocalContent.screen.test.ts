import Phaser from 'phaser';
import { expect, test, vi } from 'vitest';
import { CollectionLoader } from '../../collections/CollectionLoader';
import { CollectionManager } from '../../collections/CollectionManager';
import type { BaseScene } from '../../core/BaseScene';
import { stage } from '../../engine/stage';
import { LocalContent } from './LocalContent';

test('what the player has looked at since the last save is still known when new cards were fetched', async () => {
  vi.spyOn(CollectionLoader.prototype, 'loadDataJsons').mockResolvedValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  const collection = new CollectionManager();
  const scene = await stage(Phaser.Scene, { collection, tracker: {} });
  const content = new LocalContent(scene as BaseScene);
  scene.cache.json.add('segment1_data', { id: 1, sections: [{ id: 0, unlocksAt: 0, items: [] }] });
  await content.loadCollection();
  const set = collection.data.getSection(1, 0)!;
  set.acknowledge();
  await content.loadCollection();
  expect(set.isAcknowledged()).toBe(true);
});
