/*
 * Runs the collection's loader on a real scene with both ways of fetching replaced: one pretends
 * that every queued file arrived, the other does nothing. Two segments with one card apiece show
 * which queue a picture goes to, that a second request fetches nothing, and that unloading removes
 * the texture.
 */
import Phaser from 'phaser';
import { expect, test, vi } from 'vitest';
import { DynamicLoader } from '../content/DynamicLoader';
import { stage, texture } from '../engine/stage';
import type { CollectionSegmentDefinition } from './CollectionDefinitions';
import { CollectionLoader } from './CollectionLoader';
import { CollectionManager } from './CollectionManager';

test("a card's picture is fetched once, comes with the app or from the device, and leaves with its screen", async () => {
  const card = (segment: number) => ({ id: 0, imageKey: `card${segment}`, imagePath: `segment${segment}/card.webp` });
  const segment = (id: number) => ({ id, sections: [{ id: 0, items: [card(id)] }] }) as CollectionSegmentDefinition;
  const collection = new CollectionManager();
  collection.addSegment([segment(1), segment(2)]);
  const quiet = { startDynamicLoadingSession() {}, endDynamicLoadingSession() {} };
  const scene = await stage(Phaser.Scene, {
    collection,
    deviceType: { isDesktop: () => false },
    tracker: { loader: quiet },
  });
  const fetched: unknown[] = [];
  vi.spyOn(DynamicLoader.prototype, 'start').mockImplementation(function (this: DynamicLoader) {
    for (const file of this.list) {
      fetched.push(file.url);
      // The loader notes a picture as loaded when its texture exists, so a small one is made under
      // the queued key.
      texture(file.key, 10, 10);
    }
    this.loadComplete();
  });

  const loader = new CollectionLoader(scene);
  // The start does nothing, so the queue stays filled and can be looked at below.
  const downloads = vi.spyOn(loader, 'startCustomLoader').mockResolvedValue();
  const items = collection.data.getAllItems();
  await loader.loadItemImages(items);
  await loader.loadItemImages(items[0]!);
  expect(fetched).toEqual(['assets/dynamic/collection/segment1/card.webp']);
  expect(loader.customLoader!.load.getQueue()).toMatchObject([{ key: 'card2', path: 'collection/segment2/card.webp' }]);
  expect(downloads).toHaveBeenCalledOnce();

  // Segment 3 was not added, hence the false.
  expect([loader.unloadSegment(1), loader.unloadSegment(3)]).toEqual([true, false]);
  expect(scene.textures.exists('card1')).toBe(false);
});
