import { beforeEach, expect, test, vi } from 'vitest';
import { createDefaultPlayerData, type GlobalSave } from '../save/defaultSave';
import { ResourceDefinitions } from './ResourceDefinitions';
import { ResourceManager } from './ResourceManager';
import { ResourceType } from './ResourceType';

let manager: ResourceManager;
let announced: unknown[][];

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  manager = new ResourceManager();
  manager.createResources(ResourceDefinitions, createDefaultPlayerData().global);
  announced = [];
  for (const name of Object.values(manager.events))
    manager.on(name, (...news: unknown[]) => announced.push([name, ...news]));
});

test.each([
  ['water', 100, 150, 200],
  ['water', 30, -100, 0],
  ['stars', 0, 0, 1],
  ['stars', 0, 3, 3],
  ['coins', 200, -500, -300],
])('%s: %i and %i make %i', (name, held, amount, result) => {
  manager.replaceResourceValue(name, held);
  expect(manager.updateResource(name, amount)).toMatchObject({ name, oldValue: held, newValue: result });
  expect(manager.getResource(name)?.value).toBe(result);
});

test('a change is announced to be updated, saved and then shown, even when nothing is left to gain', () => {
  manager.replaceResourceValue('water', 200);
  const change = manager.updateResource(ResourceType.WATER, 5);
  expect(change).toEqual({ id: 1, name: 'water', oldValue: 200, newValue: 200, minValue: 0, maxValue: 200 });
  expect(announced).toEqual([
    [manager.events.UPDATE_RESOURCE, 1],
    [manager.events.SAVE_RESOURCE, change],
    [manager.events.ANIMATE_RESOURCE],
  ]);
  manager.updateResource('water', -100, { isShownElsewhere: true });
  expect(announced.slice(3).map(([name]) => name)).toEqual(['update_resource', 'save_resource']);
});

test('resources are found by id, by the id as text and by name', () => {
  expect(['3', 3, 'suns', 'air'].map(key => manager.getResource(key)?.name)).toEqual([
    'auto_hints',
    'auto_hints',
    'suns',
    undefined,
  ]);
  expect(manager.getResource('suns')?.value).toBe(900);
});

test('unknown resources and amounts that are no numbers change nothing', () => {
  expect(manager.updateResource('air', 1)).toBeNull();
  for (const amount of [JSON.parse('"5"'), Number.NaN]) expect(manager.updateResource('coins', amount)).toBeUndefined();
  expect(manager.getResource('coins')?.value).toBe(400);
  expect(announced).toEqual([]);
});

test('a resource that grows by itself also grows while nobody plays, up to its maximum', async () => {
  vi.useFakeTimers({ now: 1_000_000 });
  const melons = { key: 'MELONS', name: 'melons', iconKey: '', maxValue: 5, isTimeRelated: true, secondsPerUnit: 10 };
  const grown = new ResourceManager();
  grown.createResources([melons], { resources: { melons: 1 }, lastTimePlayed: 975_000 } as unknown as GlobalSave);
  const held = () => grown.getResource('melons')!.value;
  await vi.advanceTimersByTimeAsync(0);
  expect(held()).toBe(3);
  const seconds = vi.fn();
  for (let i = 0; i < 2; i++) grown.addTimerResourceCallback(seconds);
  await vi.advanceTimersByTimeAsync(5000);
  expect([held(), seconds.mock.calls.length]).toEqual([4, 5]);
  await vi.advanceTimersByTimeAsync(60_000);
  expect([held(), vi.getTimerCount()]).toEqual([5, 0]);
  grown.updateResource('melons', -1);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(held()).toBe(5);
  vi.useRealTimers();
});
