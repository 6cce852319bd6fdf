import { beforeEach, expect, test, vi } from 'vitest';
import { createDefaultPlayerData } from '../save/defaultSave';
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
  expect(manager.updateResource('coins', JSON.parse('"5"'))).toBeUndefined();
  expect(manager.getResource('coins')?.value).toBe(400);
  expect(announced).toEqual([]);
});
