import { describe, expect, test } from 'vitest';
import { HiddenSceneEvents as Events } from '../core/HiddenSceneEvents';
import { HiddenService, type HiddenServiceConfig } from './HiddenService';

const heights = [200, 300, 100, 400, 500, 600, 700, 800, 900, 1000];

function start(config: Partial<HiddenServiceConfig> = {}, ys = heights, missingPicture = '') {
  const boxes = ys.map((y, i) => [`item${i}`, { [`item${i}`]: { x: 10 * i, y: -y, width: 80, height: 60 } }]);
  const files: Record<string, unknown> = { chapter2_level3_json: { skins: { default: Object.fromEntries(boxes) } } };
  const said: unknown[][] = [];
  const scene = {
    emitter: { emit: (...event: unknown[]) => said.push(event) > 0 },
    cache: { json: { get: (key: string) => files[key] } },
    textures: { exists: (key: string) => key !== missingPicture },
  };
  const boundary = { x: 0, y: 150, width: 2048, height: 772 };
  const level = { fromLevel: true, fromDaily: false, chapter: 2, level: 3, itemSpawnBoundary: boundary };
  return { said, service: new HiddenService({ scene, ...level, ...config }) };
}

describe('the items of a level', () => {
  const keys = (service: HiddenService) => service.items.map(item => Number(item.itemKey.replace(/.*item/, '')));
  test.each([
    ['all that lie between the counters and the lower edge', {}, heights, 10, [0, 1, 3, 4, 5, 6, 7, 8]],
    ['without those the story leaves out', { unusedItems: [1, 2, 3, 6, 7, 9] }, heights, 10, [0, 4, 5, 8]],
    ['all of them when too few lie inside', {}, [100, 100, 300, 100, 300], 10, [0, 1, 2, 3, 4]],
    ['the first usable ones when there is a limit', { unusedItems: [0, 1, 2, 3] }, heights, 4, [4, 5, 6, 7]],
  ])('are %s', (_, config, ys, limit, expected) => {
    const { service } = start(config, ys);
    service.generateItems(ys.length, limit);
    expect(keys(service)).toEqual(expected);
    expect(service.items.map(item => item.id)).toEqual(expected.map((_key, i) => i));
  });

  test('a missing file gives an empty level, not a crash', () => {
    const { service } = start({ chapter: 9 });
    service.generateItems(10);
    expect(service.items).toEqual([]);
  });

  test.each(['item4', 'gui_item4'])('leave out what has lost its picture %s', name => {
    const { service } = start({}, heights, `chapter2_level3_${name}`);
    service.generateItems(heights.length);
    expect(keys(service)).toEqual([0, 1, 3, 5, 6, 7, 8]);
  });
});

test('only wanted items count as found, and the last one ends the level', () => {
  const { service, said } = start({}, [200, 300, 400, 500, 600]);
  service.generateItems(5);
  service.setMaxActiveItems(4);
  service.validateItem(4, 1, 2);
  expect(said.splice(0)).toEqual([[Events.OBJECT_MISSED, 4]]);
  service.validateItem(1, 1, 2);
  service.validateItem(4, 3, 4); // has moved up
  expect(said.splice(0)).toEqual([
    [Events.OBJECT_COLLECT, 1, 1, 2],
    [Events.OBJECT_COLLECT, 4, 3, 4],
  ]);
  expect(new Set(service.getRandomActiveItem(9).map(item => item.id))).toEqual(new Set([0, 2, 3]));
  for (const id of [0, 2, 3]) service.validateItem(id, 0, 0);
  expect(said.slice(-3).map(([event]) => event)).toEqual([
    Events.OBJECT_COLLECT,
    Events.LEVEL_CLEARED,
    Events.SCENE_TIMER_STOP,
  ]);
});
