import { describe, expect, test } from 'vitest';
import { testHub } from '../core/testHub';
import type { FlowerPackData } from './ContentTypes';
import { FlowerPackManager } from './FlowerPackManager';

const pack = (flowerPackId: number): FlowerPackData => {
  const flowers = Array.from({ length: 5 }, (_, i) => {
    const key = `flower${flowerPackId}-${i + 1}`;
    const at = (file: string) => `flower_pack_${flowerPackId}/flower_${i + 1}/${file}`;
    const fullPath = { creature_image: at('c.webp'), creature_data: at('c.pack'), json: at('s.json') };
    return { id: i + 1, key, fullPath: { ...fullPath, atlas: at('s.atlas'), texture: at('s.png') } };
  });
  return { flowerPackId, name: `flower_pack_${flowerPackId}`, flowers } as FlowerPackData;
};
const special = { flowerPackId: 0, name: 'special_flowers', flowers: [{ id: 1, key: 'moonbell', unlocksAt: 10 }] };
const start = (global: object, downloaded: number[] = []) => {
  const files = { flower_pack_1: pack(1), flower_pack_2: pack(2), special_flowers: special };
  const local = { downloaded_flower_packs: downloaded.map(flowerPack => ({ flowerPack, version: 1 })) };
  const made = testHub({ global, local, files });
  return { ...made, packs: new FlowerPackManager(made.game) };
};

describe('packs to fetch', () => {
  test.each([
    ['the current one and all older ones', { current_flower_pack: 4 }, [], [4, 3]],
    ['only what is missing', { current_flower_pack: 4 }, [3], [4]],
    ['the next one while the last flower of a pack grows', { current_flower_pack: 2, current_flower_id: 5 }, [], [3]],
    ['none before that', { current_flower_pack: 2, current_flower_id: 4 }, [], []],
  ])('%s', (_, global, downloaded, queue) => {
    const { packs } = start(global, downloaded);
    packs.setLastFlowerPack([{ flowerpack: 5, version: 1, is_live: 1 }]);
    if (global.current_flower_pack === 2) packs.currentPackData = pack(2);
    expect(packs.getPacksQueue()).toEqual(queue);
  });
});

test('grown flowers are owned, and the last one of all waits for new packs', () => {
  const { packs, global, game } = start({ current_flower_pack: 2, current_flower_id: 4 });
  packs.setLastFlowerPack();
  packs.currentPackData = pack(2);
  expect(packs.getFlowers().map(flower => flower.key)).toHaveLength(8);
  packs.nextFlower();
  expect(global.current_flower_id).toBe(5);
  packs.nextFlower();
  expect([global.current_flower_id, global.lastFlowerPackAndFlowerCompleted]).toEqual([5, true]);
  expect(packs.getFlowers()).toHaveLength(10);
  packs.addToDownloadedPacks([{ flowerPack: 3, version: 1 }]);
  packs.setLastFlowerPack();
  packs.continueGrowing();
  expect([global.lastFlowerPackAndFlowerCompleted, game.showNewFlowersPopUp]).toEqual([true, true]); // until it's told
  packs.nextFlower();
  expect([global.current_flower_pack, global.current_flower_id]).toEqual([3, 1]);
  expect(global.lastFlowerPackAndFlowerCompleted).toBe(false);
});

test.each([
  [1, 3, 70],
  [1, 4, 50],
  [2, 1, 50],
  [1, 5, 50],
])('after flower %i.%i the next one has its first leaves as soon as it is there: %i', (pack, id, growth) => {
  const { packs, global } = start({ current_flower_pack: pack, current_flower_id: id, currentFlowerGrowth: 300 });
  packs.currentPackData = { flowers: Array(5) } as FlowerPackData;
  packs.nextFlower();
  expect(global.currentFlowerGrowth).toBe(growth);
});

test('special flowers join with enough stars', () => {
  const { packs, global } = start({});
  global.resources.stars = 29;
  expect(packs.getAllFlowers()).toEqual([]);
  global.resources.stars = 30;
  expect(packs.getAllFlowers()).toMatchObject([{ key: 'moonbell', flowerPackId: 0 }]);
});

test('packs are read when they are here', () => {
  const { packs, cached } = start({ current_flower_pack: 3 }, [3]);
  cached.set('flower_pack_3', pack(3));
  packs.currentPackData = pack(3);
  expect(packs.getJSONsForLoading().map(({ path, pack }) => [path, pack])).toEqual([
    ['special_flowers/data.json', 0],
    ['flower_pack_3/data.json', 3],
    ['flower_pack_2/data.json', 2],
    ['flower_pack_1/data.json', 1],
  ]);
  expect(packs.getCurrentFlowerForLoading()).toMatchObject({ pack: 3, json: 'flower_pack_3/flower_1/s.json' });
});
