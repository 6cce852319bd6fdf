import { expect, test } from 'vitest';
import { testHub } from '../core/testHub';
import { GlobalEvents } from '../ui/GlobalEvents';
import { whyNotPlay } from './playRules';

const { NOT_ENOUGH_SUNS, PICK_THE_FLOWER, WATER_FLOWER } = GlobalEvents.DenyReason;
const pick = { flowerNeedsToBePicked: true };
const water = { flowerNeedsToBeWatered: true };

test.each([
  ['a level costs 22 suns', 22, {}, {}, undefined],
  ['and not one less', 21, pick, {}, NOT_ENOUGH_SUNS],
  ['unless it was paid before', 0, {}, { usedSunsForLevel: 8 }, undefined],
  ['the grown flower comes first', 50, { ...pick, ...water }, {}, PICK_THE_FLOWER],
  ['and a thirsty one', 50, water, {}, WATER_FLOWER],
])('%s', (_, suns, valley, progress, reason) => {
  const { game, global } = testHub({ global: { global_level: 8, usedSunsForLevel: 7, ...progress }, ...valley });
  global.resources.suns = suns;
  Object.assign(game, { economy: { getValue: () => 22 } });
  expect(whyNotPlay(game)).toBe(reason);
});
