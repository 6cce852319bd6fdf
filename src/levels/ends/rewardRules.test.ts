import { expect, test } from 'vitest';
import { GameConstants } from '../../core/GameConstants';
import { createDefaultPlayerData } from '../../core/save/defaultSave';
import { bringsCard, chooseCardLevel, waterShares } from './rewardRules';

test.each([
  [1, [100]],
  [3, [35, 32, 33]],
  [5, [21, 19, 20, 23, 17]],
  [7, [15, 13, 14, 18, 12, 16, 12]],
  [10, [10, 8, 9, 13, 7, 12, 8, 10, 11, 12]],
])('a chapter of %i levels brings one can of water', (levels, shares) => {
  expect(waterShares(levels)).toEqual(shares);
});

test('every second chapter has one card, from the level on that opens the album', () => {
  const cards = createDefaultPlayerData().global.collectionData;
  const found: string[] = [];
  let globalLevel = 22;
  for (let chapter = 5; chapter <= 9; chapter++) {
    for (let level = 1; level <= 5; level++, globalLevel++) {
      const won = { chapter, level, levels: 5, globalLevel };
      chooseCardLevel(cards, won, GameConstants, () => 0.5);
      if (!bringsCard(cards, won, GameConstants)) continue;
      cards.wasCollectedForChapter = chapter;
      found.push(`${chapter}-${level}`);
    }
  }
  expect(found).toEqual(['5-4', '7-3', '9-3']);
});
