import { expect, test } from 'vitest';
import { ResourceDefinitions } from '../core/economy/ResourceDefinitions';
import { ResourceManager } from '../core/economy/ResourceManager';
import { GameConstants } from '../core/GameConstants';
import { createDefaultPlayerData, type GlobalSave } from '../core/save/defaultSave';
import type { Game } from '../Game';
import { HintUnlocker } from './HintUnlocker';

const WIDE = { strip: { x: 1600, width: 320 }, screen: { width: 1920, height: 1080 } };

/** Every stock grows by ten at a time. */
function open(progress: Partial<GlobalSave>) {
  const { global } = createDefaultPlayerData('en');
  Object.assign(global, progress);
  const resourceManager = new ResourceManager();
  resourceManager.createResources(ResourceDefinitions, global);
  const economy = { getValue: () => 10 };
  const game = { playerData: { getGlobal: () => global }, economy, resourceManager, constant: GameConstants };
  const greeted: string[] = [];
  const unlocker = new HintUnlocker(game as unknown as Game, kind => greeted.push(kind));
  const held = () => ['hints', 'auto_hints', 'flash_hints'].map(name => resourceManager.getResource(name)!.value);
  return { unlocker, greeted, held };
}

test.each([
  [1, ['hint']],
  [26, ['hint']],
  [27, ['hint', 'auto_hint']],
  [33, ['hint', 'auto_hint', 'flash_hint']],
])('on level %i the player has had %j, each with a first stock', (global_level, kinds) => {
  const { unlocker, greeted, held } = open({ global_level });
  const before = held();
  for (const _ of [1, 2]) unlocker.unlockHints();
  expect(greeted).toEqual(kinds);
  expect(held().filter((stock, i) => stock === before[i]! + 10)).toHaveLength(kinds.length);
});

test('who has run out of auto hints gets some on every fifth level, once', () => {
  const unlocked_hints = { hint: true, auto_hint: true, flash_hint: false };
  const progress = { global_level: 32, unlocked_hints, resources: { auto_hints: 0 } as never };
  const { unlocker, held } = open(progress);
  unlocker.giveAutoHints();
  unlocker.giveAutoHints();
  expect(held()[1]).toBe(10);
  for (const other of [{ global_level: 31 }, { resources: { auto_hints: 1 } as never }]) {
    const { unlocker, held } = open({ ...progress, ...other });
    const [, before] = held();
    unlocker.giveAutoHints();
    expect(held()[1]).toBe(before);
  }
});

test('buttons stand side by side, and a lone one in the middle of the strip', () => {
  const places = (progress: Partial<GlobalSave>, isOneItem = false) => {
    const { unlocker } = open(progress);
    unlocker.unlockHints();
    const { hint, flashHint, autoHint } = unlocker.hintGuiConfigs(isOneItem, WIDE);
    return [hint, flashHint, autoHint].map(config => config && Math.round(config.x));
  };
  expect(places({ global_level: 1 })).toEqual([1760, undefined, undefined]);
  expect(places({ global_level: 33 })).toEqual([1810, 1647, 1484]);
  expect(places({ global_level: 33 }, true)).toEqual([1760, undefined, 1484]);
});
