import { expect, test } from 'vitest';
import { LevelClock, type LevelClockConfig } from './LevelClock';

function clockWith(config: LevelClockConfig) {
  const heard: (string | number | undefined)[] = [];
  const clock = new LevelClock(
    { notifyOnSeconds: 30, ...config },
    { ended: () => heard.push('ended'), hurryUp: seconds => heard.push(seconds ?? 'hurry') },
  );
  clock.start();
  const pass = (seconds: number) => {
    for (let i = 0; i < seconds && clock.isTicking; i++) clock.tick();
  };
  return { clock, heard, pass };
}

test('the time runs out: one warning, red at the end, one end', () => {
  const { clock, heard, pass } = clockWith({ sceneTime: 32 });
  pass(1);
  expect(heard).toEqual([]);
  pass(20);
  expect([heard, clock.isRed]).toEqual([['hurry'], false]);
  pass(1);
  expect([clock.seconds, clock.isRed]).toEqual([10, true]);
  pass(60);
  expect([heard, clock.seconds, clock.isTicking]).toEqual([['hurry', 'ended'], 0, false]);
});

test.each([
  ['no time given', {}, 120],
  ['counting up', { timeIsForward: true }, 0],
])('%s starts at its usual time', (_, config, seconds) => {
  expect(clockWith(config).clock.seconds).toBe(seconds);
});

test('more time sets a clock going that ran out, not one that is held', () => {
  const { clock, heard, pass } = clockWith({ sceneTime: 33 });
  pass(30);
  clock.change(-5);
  expect([clock.seconds, heard]).toEqual([0, ['hurry', 'ended']]);
  clock.resume();
  expect([clock.isTicking, clock.isPaused]).toEqual([false, false]);
  clock.change(30);
  expect([clock.seconds, clock.isTicking, clock.isRed, heard.at(-1)]).toEqual([30, true, false, 30]);

  clock.pause();
  clock.change(30);
  expect([clock.seconds, clock.isTicking]).toEqual([60, false]);
  clock.resume();
  expect(clock.isTicking).toBe(true);
});

test('time that runs out while the clock is held can be given back too', () => {
  const { clock } = clockWith({ sceneTime: 40 });
  clock.pause();
  clock.change(-50);
  clock.change(30);
  expect(clock.isTicking).toBe(true);
});

test('each new item starts with full time, not red', () => {
  const { clock, pass } = clockWith({ sceneTime: 10 });
  pass(4);
  clock.restart();
  expect([clock.seconds, clock.isRed, clock.isTicking]).toEqual([10, false, true]);
  pass(1);
  expect(clock.isRed).toBe(true);
});
