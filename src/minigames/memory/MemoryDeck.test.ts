import { expect, test } from 'vitest';
import { MemoryDeck, type MemoryTiles } from './MemoryDeck';

test.each<[Partial<MemoryTiles>, number[]]>([
  [{}, [2, 5, 2]],
  [{ horizontal: 8 }, [3, 8, 3]],
  [{ vertical: 4 }, [4, 10, 4]],
  [{ horizontal: 20, vertical: 9, tiles_match: 2 }, [4, 11, 2]],
  [{ horizontal: 5, vertical: 3, tiles_match: 2 }, [3, 5, 3]],
])('%o gives a board that can be solved', (wishes, expected) => {
  const deck = new MemoryDeck();
  const { total_pairs, one_pair } = deck.setUp({ card_keys: 9, ...wishes });
  const { vertical, horizontal, tiles_match, colordeck } = deck.tiles;
  expect([vertical, horizontal, tiles_match]).toEqual(expected);
  const counts = [...new Set(colordeck)].map(key => colordeck.filter(other => other === key).length);
  expect(counts).toEqual(Array(total_pairs).fill(one_pair));
});

test.each([
  [1340, 800, 5, 2],
  [980, 800, 6, 3],
  [1700, 800, 6, 3],
  [1340, 800, 4, 3],
])('on %i × %i, %i × %i cards keep their shape and their distance', (width, height, horizontal, vertical) => {
  const deck = new MemoryDeck();
  deck.setUp({ horizontal, vertical, tiles_match: 2 });
  const slots = deck.layOut(width, height);
  const [first, second] = slots as [(typeof slots)[0], (typeof slots)[0]];
  const shape = Math.min(first.width, first.height) / Math.max(first.width, first.height);
  expect(shape).toBeGreaterThan(0.55);
  expect(shape).toBeLessThan(0.83);
  expect(second.x - first.x - first.width).toBeGreaterThanOrEqual(9.99);
  expect(-2 * first.x + first.width).toBeLessThanOrEqual(width + 0.01);
  expect(-2 * first.y + first.height).toBeLessThanOrEqual(height + 0.01);
});
