import { expect, test } from 'vitest';
import { HEIGHT, WIDTH } from './canvas';
import { unfair } from './fairness';
import { loadProps } from './props';
import type { Item, Scene } from './scene';

const library = loadProps();
const grass = new Uint8ClampedArray(WIDTH * HEIGHT * 3).map((_, i) => [120, 170, 90][i % 3]!);

function thing(id: string, middle: [number, number], more: Partial<Item> & { colour?: number[] } = {}): Item {
  const { colour = [220, 90, 80], width = 100, height = 90, ...rest } = more;
  const [x, y] = [middle[0] - width / 2, middle[1] - height / 2];
  const data = Buffer.from(Array.from({ length: width * height }, () => [...colour, 255]).flat());
  return {
    x,
    y,
    width,
    height,
    data,
    prop: library.get(id)!,
    seen: 1,
    under: [],
    body: { x, y, width, height },
    ...rest,
  };
}

const scene = (...items: Item[]): Scene => ({ background: grass, composite: grass, items, alike: [], bare: 500 });

test('a level in which everything can be found is fair', async () => {
  expect(await unfair(scene(thing('key', [300, 400]), thing('frog', [900, 700]), thing('bell', [500, 200])))).toEqual(
    [],
  );
});

test.each([
  ['too high', [thing('key', [300, 140])], '"key" lies at height 140'],
  ['too low', [thing('key', [300, 930])], '"key" lies at height 930'],
  ['too small', [thing('key', [300, 400], { width: 50 })], '"key" is 50 x 90 px'],
  ['covered', [thing('key', [300, 400], { seen: 0.5 })], '"key" shows only 50 %'],
  ['the colour of the ground', [thing('key', [300, 400], { colour: [126, 172, 96] })], '"key" is lost'],
  ['as bright as the ground', [thing('key', [300, 400], { colour: [190, 130, 120] })], '"key" is lost'],
  ['under another item', [thing('key', [300, 400], { under: [library.get('frog')!] })], '"key" lies under "frog"'],
  ['an outline like another', [thing('ball', [300, 400]), thing('plate-blue', [900, 400])], 'has the outline of'],
])('an item is refused that is %s', async (_, items, fault) => {
  expect((await unfair(scene(...items))).join()).toContain(fault);
});

test('a picture without a ceiling is refused', async () => {
  expect(await unfair({ ...scene(thing('key', [300, 400])), bare: 40_000 })).toHaveLength(1);
});

test('nothing else in the picture may look like an item', async () => {
  expect(await unfair({ ...scene(thing('key', [300, 400])), alike: ['key'] })).toHaveLength(1);
});
