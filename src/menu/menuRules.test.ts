import { expect, test } from 'vitest';
import { flowerComesFirst } from '../content/nextLevel';
import { bigButtonFor, drinksAgain, menuHookDelay, newsFor } from './menuRules';

const flowers = {
  none: undefined,
  sprout: { grow: 25, maxGrow: 300 },
  bloom: { grow: 300, maxGrow: 300 },
};

test.each([
  [200, 'sprout', true, 'GROW'],
  [99, 'sprout', true, 'PLAY'],
  [200, 'bloom', true, 'PICK'],
  [200, 'sprout', false, 'PLAY'], // its picture is missing
  [200, 'none', false, 'PLAY'],
] as const)('with %i water and a %s, planted: %s, the big button says %s', (water, name, isPlanted, state) => {
  const flower = flowers[name];
  const canWater = isPlanted && flower!.grow < flower!.maxGrow;
  expect(bigButtonFor({ water, flower, canWater, allGrown: false })).toBe(state);
});

test('no state of water, flower and story leaves the big button dead', () => {
  const yesOrNo = [false, true];
  for (const water of [0, 99, 100, 200])
    for (const flower of Object.values(flowers))
      for (const isPlanted of yesOrNo)
        for (const allGrown of yesOrNo) {
          const canWater = Boolean(flower) && isPlanted && !allGrown && flower!.grow < flower!.maxGrow;
          const state = { water, flower, canWater, allGrown };
          const shown = bigButtonFor(state);
          const flags = { flowerNeedsToBePicked: shown === 'PICK', flowerNeedsToBeWatered: shown === 'GROW' };
          const isPlayable = !flowerComesFirst(flags) && !drinksAgain(water, canWater);
          const isPickable = flower === flowers.bloom && !allGrown;
          const works = { GROW: canWater && water >= 100, PICK: isPickable, PLAY: isPlayable }[shown];
          expect(works, `${shown} with ${JSON.stringify(state)}`).toBe(true);
          // After the first of two cans the button says PLAY: the press that is refused then turns it to GROW.
          if (drinksAgain(water, canWater)) expect(shown).toBe('GROW');
        }
});

test('new players are helped sooner', () => {
  expect([1, 2, 4, 5, 10, 20, 30, 49, 50].map(menuHookDelay)).toEqual(
    [4, 5, 5, 6, 7, 8, 9, 9, 10].map(seconds => 1000 * seconds),
  );
});

test('news tell of what is new', () => {
  const texts = { body: 'Hello', case1: ' both', case2: ' levels', case3: ' flowers' };
  const news = (levels: boolean, flowers: boolean) =>
    newsFor({ showNewChapterPopUp: levels, showNewFlowersPopUp: flowers }, texts);
  expect([news(true, true), news(true, false), news(false, true), news(false, false)]).toEqual([
    'Hello both',
    'Hello levels',
    'Hello flowers',
    undefined,
  ]);
});
