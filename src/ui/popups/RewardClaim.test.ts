/*
 * Exercises RewardClaim against a stub hub: a plain object stands for the save, and mocks count
 * saving and crediting. The tests follow a reward from keep, which puts it into rewardsToClaim, to
 * pay or payOne, which take it out and credit it. The stub and its mocks are shared by the tests,
 * so they are emptied before each one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { PendingReward } from '../../core/save/defaultSave';
import type { Game } from '../../Game';
import { RewardClaim } from './RewardClaim';

const coins = { type: 'coins', value: 30, texture: 'coin' };
const stars = { type: 'stars', value: 2, texture: 'star' };
const riddle = { type: 'riddle', value: 1, texture: 'riddle' };

const global = { rewardsToClaim: [] as PendingReward[] };
const save = vi.fn();
/**
 * Crediting saves here as well, because pay relies on that and saves by itself only when nothing
 * was credited.
 */
const updateResource = vi.fn((_type: string, _value: number): void => save());
const game = {
  playerData: { getGlobal: () => global, save },
  resourceManager: { hasResource: (type: string) => type !== 'riddle', updateResource },
} as unknown as Game;

beforeEach(() => {
  // The array is replaced on the same object, which getGlobal hands out, so the next claim sees
  // the empty one.
  global.rewardsToClaim = [];
  vi.clearAllMocks();
});

test('a promised reward waits in the save and is paid once', () => {
  const claim = new RewardClaim(game, [coins, stars, riddle]);
  claim.keep();
  expect(global.rewardsToClaim).toEqual([{ rewards: [coins, stars, riddle] }]);
  expect(save).toHaveBeenCalledTimes(1);
  expect([claim.pay(), claim.pay()]).toEqual([2, 0]);
  // The riddle is tried first, since pay goes from last to first, but hasResource refuses it. That
  // leaves 2 of 3 rewards credited, stars before coins.
  expect(updateResource.mock.calls.map(([type, value]) => [type, value])).toEqual([
    ['stars', 2],
    ['coins', 30],
  ]);
  expect(global.rewardsToClaim).toEqual([]);
});

test('an entry of an earlier visit is offered by one at a time and leaves the others alone', () => {
  const entry = { rewards: [riddle] };
  const other = { rewards: [coins] };
  global.rewardsToClaim.push(other, entry);
  const [claim, second, third] = [1, 2, 3].map(() => new RewardClaim(game, entry.rewards));
  expect([claim!.keep(entry), second!.keep(entry), save.mock.calls.length]).toEqual([true, false, 0]);
  // A refused keep has emptied the second claim and given it no entry, so paying it neither
  // credits nor removes anything.
  second!.pay();
  expect(global.rewardsToClaim).toEqual([other, entry]);
  claim!.release();
  expect(third!.keep(entry)).toBe(true);
  third!.pay();
  expect(global.rewardsToClaim).toEqual([other]);
  // This one save comes from the third claim: its riddle credits nothing, yet the entry has left
  // the list, and that must be written.
  expect(save).toHaveBeenCalledTimes(1);
});

test('a reward paid by itself no longer waits in the save', () => {
  const claim = new RewardClaim(game, [coins, stars]);
  claim.keep();
  expect([claim.payOne(coins), claim.payOne(coins)]).toEqual([1, 0]);
  expect(global.rewardsToClaim).toEqual([{ rewards: [stars] }]);
  expect(claim.pay()).toBe(1);
  expect(updateResource).toHaveBeenCalledTimes(2);
});

test('an error in between pays nothing twice and loses nothing', () => {
  const claim = new RewardClaim(game, [coins, stars]);
  updateResource.mockImplementationOnce(() => {
    throw new Error('a counter broke');
  });
  // Stars come first and throw, coins are still credited, and only then does pay throw the error.
  // Both had left the unpaid list before their call, so the second pay finds nothing.
  expect(() => claim.pay()).toThrow('a counter broke');
  expect(claim.pay()).toBe(0);
  expect(updateResource.mock.calls.map(([type]) => type)).toEqual(['stars', 'coins']);
});
