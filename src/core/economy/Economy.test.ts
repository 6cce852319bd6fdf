import { beforeEach, expect, test } from 'vitest';
import packaged from '../../../art/boot/json/economy/economyConfiguration.json';
import { Economy } from './Economy';
import type { Price } from './prices';

let economy: Economy;

beforeEach(() => {
  economy = new Economy();
  economy.setRoundingMethod(Math.round);
  economy.loadConfig(packaged);
});

function play(levelsPerHint: number, time: number, recently = time): string | undefined {
  economy.setGameValue('levels_per_hint_used', levelsPerHint);
  economy.setGameValue('time_per_level', time);
  economy.setGameValue('time_per_level_recently', recently);
  economy.calculateCategory();
  return economy.getCategory();
}

test('a new player counts as average', () => {
  economy.calculateCategory();
  expect([economy.getCategory(), economy.getCode()]).toEqual(['median', 'M']);
});

test.each([
  [8, 50, 45, 'achiever1'], // 0.50625 on the scale
  [20, 5, 5, 'achiever3'],
  [9, 30, 30, 'achiever2'], // exactly typical
  [5, 60, 60, 'median'],
  [1, 200, 200, 'underAchiever'],
])('%f levels per hint, %f s per level and lately %f s make an %s', (perHint, time, recently, category) => {
  expect(play(perHint, time, recently)).toBe(category);
});

test('half way between two categories the lower one wins', () => {
  economy.player.chooseActiveCategory(0.125);
  expect(economy.getCategory()).toBe('achiever3');
  economy.player.chooseActiveCategory(0.126);
  expect(economy.getCategory()).toBe('achiever2');
});

test('who plays well earns less, and constant prices stay', () => {
  const prices = () =>
    (['minigame_coin_reward', 'pinata_coin_reward', 'auto_hint_starting_value', 'suns_cost_per_level'] as const).map(
      name => economy.getValue(name),
    );
  expect(prices()).toEqual([40, 55, 3, 22]);
  play(20, 5);
  expect(prices()).toEqual([14, 19, 1, 22]);
  play(1, 200);
  expect(prices()).toEqual([64, 88, 5, 22]);
  expect(economy.getValue('minigame_coin_reward', false)).toBe(40);
  expect(economy.getValue('spin_the_wheel_coin_rewards')).toEqual([100, 70, 40, 130, 50, 90, 60, 100, 70, 90]);
});

test('an advert pays more to who holds few coins', () => {
  const reward = (coins: number) => {
    economy.updateResource('coins', coins);
    return economy.getValue('rewarded_ad_coin_reward');
  };
  expect([64, 65, 109, 110].map(reward)).toEqual([77, 70, 70, 63]);
  play(20, 5);
  expect([64, 65, 110].map(reward)).toEqual([42, 32, 18]);
});

test('weights that do not add up are refused and the old ones stay', () => {
  expect(() => economy.setPercentages({ time_per_level: 0.99 })).toThrow('Percentages provided do not amount to 1');
  expect(economy.getPercentage('time_per_level')).toBe(0.3);
});

test('a price that does not exist is an error, but a level always has one', () => {
  economy.setBaseValues({ values: [] });
  expect(economy.getValue('suns_cost_per_level')).toBe(22);
  expect(() => economy.getValue('air' as Price)).toThrow('Specified economy property "air" does not exist.');
});

test('measures are rounded half up', () => {
  economy.setGameValue('time_per_level', 41.005);
  expect(economy.getGameValue('time_per_level', 2)).toBe(41.01);
});

test.each([
  [3, [2, 3, 4]],
  [0, []],
])('with room for %i events the logger keeps %j', (amount, kept) => {
  economy.logger.create({ amount });
  for (const lvl of [1, 2, 3, 4]) {
    economy.logger.logEvent({ type: 'M', coins: 0, lvl, lvl_hint: 0, lvl_time: 0, lvl_time_4: 0 });
  }
  expect(economy.logger.getLogs().map(({ lvl }) => lvl)).toEqual(kept);
});
