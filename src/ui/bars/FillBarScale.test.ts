/*
 * Checks, for bars of four, five and seven parts, that a value on a border counts to the part
 * before it and that the last value fills the bar.
 */
import { expect, test } from 'vitest';
import { FillBarScale } from './FillBarScale';

test.each([
  { parts: 4, values: [0, 25, 25.01, 100], inParts: [0, 1, 2, 4] },
  { parts: 5, full: 5, values: [1, 2, 3, 4, 5], inParts: [1, 2, 3, 4, 5] },
  { parts: 7, full: 7, values: [1, 2, 3, 4, 5, 6, 7], inParts: [1, 2, 3, 4, 5, 6, 7] },
])('values lie in their part of $parts', ({ parts, full, values, inParts }) => {
  const scale = new FillBarScale(full, full, parts);
  expect(values.map(raw => scale.partOf(scale.toPercentage(raw)))).toEqual(inParts);
  expect(scale.isFull(scale.toPercentage(values.at(-1)!))).toBe(true);
});
