import { beforeEach, expect, test, vi } from 'vitest';
import type { Game } from '../Game';
import { DevCheats } from './DevCheats';
import { ResourceDefinitions } from './economy/ResourceDefinitions';
import { ResourceManager } from './economy/ResourceManager';

type Console = Record<string, (...values: unknown[]) => unknown>;

const resourceManager = new ResourceManager();
const held = { coins: 340, water: 0, hints: 3, auto_hints: 0, flash_hints: 1, stars: 12, suns: 50 };
resourceManager.createResources(ResourceDefinitions, { resources: held });
const gui = { hint: { updateHintText: vi.fn() } };
const game = { resourceManager, playerData: { save: vi.fn() }, scene: { getScene: () => gui } } as unknown as Game &
  Console;

beforeEach(() => {
  resourceManager.updateResourceValues(held);
  new DevCheats(game);
});

test.each([
  ['updateCoins', [], 'updated coins by 1000', { coins: 1340 }],
  ['nutterTools', [500, 2], 'updated coins by 500, hints by 2 and stars by 0', { coins: 840, hints: 5, auto_hints: 2 }],
  ['giveAll', [], 'You give up all your resources!', { coins: 0, hints: 0, flash_hints: 0, stars: 1, suns: 50 }],
  ['unlockAll', [], undefined, {}],
])('%s on the console', (command, values, answer, resources) => {
  expect(game[command]!(...values)).toBe(answer);
  expect(game.showAll!()).toMatchObject(resources);
});
