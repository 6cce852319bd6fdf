/*
 * Reads the first level's data and checks that the fourth item in use lies low enough and close
 * enough to the middle.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { HEIGHT, WIDTH } from './canvas';

const read = (file: string) => JSON.parse(readFileSync(`assets/dynamic/chapters/chapter1/${file}`, 'utf8'));

test('the first lesson has room for its words above the fourth item, on narrow screens too', () => {
  const { items, unusedItems } = read('data.json').levels[0];
  const used = [...Array(items).keys()].filter(item => !unusedItems.includes(item));
  const { x, y } = read('levels/level1/positions.json').skins.default[`item${used[3]}`][`item${used[3]}`];
  // The stored y is negative; flipped, it is rescaled to a picture 1080 high.
  expect((-y * 1080) / HEIGHT).toBeGreaterThan(650);
  expect(Math.abs(x - WIDTH / 2)).toBeLessThan(WIDTH / 4);
});
