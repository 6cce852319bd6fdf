import { expect, test } from 'vitest';
import { labelScale, labelSlots, mostCommonColour } from './labelRules';

test.each([
  ['a column', { item_area_width: 320, item_area_height: 600, item_start_y: 240 }, [160, 240], [160, 640]],
  ['a row where there is width', { item_area_width: 900, item_area_height: 200 }, [450, 50], [1050, 50]],
  ['a column on wish', { item_area_width: 900, item_area_height: 240, verticalItems: true }, [450, 60], [450, 220]],
])('labels stand in %s', (_, area, first, last) => {
  const slots = labelSlots({ ...area, max_visible_items: 3 }, 4);
  expect([slots[0], slots[2]]).toEqual([first, last].map(([x, y]) => ({ x, y })));
});

test.each([
  ['tall', { width: 50, height: 200 }, 0.5],
  ['wide', { width: 400, height: 40 }, 300 / 2.2 / 400],
])('a %s picture fits its slot', (_, picture, scale) => {
  expect(labelScale(picture, { width: 300, height: 120 })).toBeCloseTo(scale);
});

const RED = [200, 20, 30];
const BLUE = [30, 20, 200];
const WHITE = [250, 250, 240];
const BLACK = [5, 5, 5];

test.each([
  ['its most frequent colour', [RED, BLUE, RED, WHITE, BLACK], 0xc8141e],
  ['the last of equal colours', [RED, BLUE], 0x1e14c8],
  ['grey for pale pictures', [WHITE, WHITE, BLACK], 0x999999],
  ['black for dark ones', [WHITE, BLACK, BLACK], 0x000000],
  ['black for empty ones', [], 0x000000],
])('a label glows in %s', (_, colours, glow) => {
  const pixels = colours.map(([red, green, blue]) => ({ red: red!, green: green!, blue: blue!, alpha: 255 }));
  const transparent = { red: 0, green: 255, blue: 0, alpha: 90 };
  expect(mostCommonColour({ width: 100, height: 100 }, () => pixels.shift() ?? transparent)).toBe(glow);
});
