import { expect, test } from 'vitest';
import { brightnessAt, placeOfBrightness, setBrightness } from './brightness';

test('the slider reaches from 75 to 125 percent', () => {
  const places = [0, 0.5, 0.73, 1];
  expect(places.map(brightnessAt)).toEqual([75, 100, 112, 125]);
  expect(placeOfBrightness(brightnessAt(0.5))).toBe(0.5);
});

test.each([
  [75, 'brightness(75%)'],
  [100, ''],
  [Number.NaN, ''],
  [undefined, ''],
  ['1000', ''],
])('a saved %s shows as "%s"', (saved, filter) => {
  const canvas = { style: { filter: 'brightness(80%)' } as CSSStyleDeclaration };
  setBrightness(canvas, saved as number);
  expect(canvas.style.filter).toBe(filter);
});
