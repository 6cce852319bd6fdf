/*
 * Checks the number of icons for an amount and the path of a single icon, whose sway must vanish
 * at both ends.
 */
import { expect, test } from 'vitest';
import { countIcons, pointOnFlight } from './flightPath';

test('a large gain flies six icons, a spend as many as a gain', () => {
  // 40 stops at six, -5 counts as 5, and 0.5 still sends one icon.
  expect([3, 40, -5, 0.5].map(countIcons)).toEqual([3, 6, 5, 1]);
});

test('an icon sways on its way, but starts and lands exactly', () => {
  const from = { x: 0, y: 100 };
  const to = { x: 1000, y: 100 };
  const at = (p: number) => pointOnFlight(from, to, { x: 40, y: 20 }, p);
  expect([at(0), at(1)]).toEqual([from, to]);
  expect(at(0.5).x).toBeCloseTo(500);
  expect(at(0.25).x).toBeGreaterThan(40);
  expect(at(0.125).y).toBeCloseTo(117.5);
  expect(Math.abs(at(0.99).x - 1000)).toBeLessThan(4);
});
