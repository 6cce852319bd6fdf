import { expect, test } from 'vitest';
import { testHub } from '../core/testHub';
import { getSunsToCollect } from '../core/worldRules';
import { SunClock } from './SunClock';

const SECOND = 1000;
const HOUR = 3600 * SECOND;
const SUN = 40 * SECOND;

/** Somebody who comes into the garden at the 30th second of a minute, and can wait there. */
function visit({ suns = 100, waiting = 0 } = {}) {
  const { game, global } = testHub();
  global.resources.suns = suns;
  global.sunsResourceParameters.sunsToCollect = waiting;
  let time = 1000 * HOUR + 30 * SECOND;
  const count = () => getSunsToCollect(game, time);
  const clock = new SunClock({ ...game, getSunsToCollect: count }, () => time);
  const wait = (ms: number) => {
    time += ms;
    return clock.look();
  };
  return { clock, global, wait, count };
}

test('the first sun comes soon, all others in their time', () => {
  const { clock, wait } = visit();
  expect(clock.progress).toBe(0.5);
  expect([wait(11 * SECOND), wait(SECOND), wait(SUN - SECOND), wait(SECOND)]).toEqual([0, 1, 0, 1]);
  expect(clock.waiting).toBe(2);
});

test('a phone that slept for an hour finds what the garden made meanwhile', () => {
  const { clock, wait } = visit();
  wait(12 * SECOND);
  expect(wait(HOUR)).toBe(90);
  expect(clock.collect()).toBe(91);
  expect(clock.waiting).toBe(0);
});

test('whoever else counts the suns brings none twice, also before the first', () => {
  const { clock, wait, count } = visit();
  wait(SUN); // a slow frame: the garden's own clock has made one as well
  expect(clock.waiting).toBe(1);
  for (let i = 0; i < 60; i++) {
    wait(2 * SECOND);
    count();
  }
  expect(clock.waiting).toBe(4);
});

test('no sun comes over what the player can hold, and none while the clock runs backwards', () => {
  const full = visit({ suns: 498, waiting: 2 });
  expect([full.clock.isFull, full.wait(HOUR), full.clock.collect()]).toEqual([true, 0, 2]);
  const back = visit();
  back.wait(12 * SECOND);
  expect([back.wait(-HOUR), back.wait(SUN)]).toEqual([0, 1]);
});
