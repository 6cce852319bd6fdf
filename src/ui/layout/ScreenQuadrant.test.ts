import type Phaser from 'phaser';
import { expect, test, vi } from 'vitest';
import { type Placed, ScreenQuadrant } from './ScreenQuadrant';

const scene = { scale: { width: 1200, height: 900 }, cameras: { main: { scrollX: 100, scrollY: 0 } } } as Phaser.Scene;
const at = (x: number, y: number) => ({ x, y }) as Phaser.Geom.Rectangle;

test.each([
  [at(100, 0), ScreenQuadrant.TOP_LEFT],
  [at(499, 299), ScreenQuadrant.TOP_LEFT],
  [at(500, 300), ScreenQuadrant.CENTER],
  [at(900, 300), ScreenQuadrant.CENTER_RIGHT],
  [at(-50, 5000), ScreenQuadrant.BOTTOM_LEFT],
  [at(Number.NaN, 0), null],
  [null, null],
  [{ scene, getWorldPoint: () => at(600, 899) } as unknown as Placed, ScreenQuadrant.BOTTOM_CENTER],
])('finds the ninth of the screen (case %#)', (target, cell) => {
  expect(ScreenQuadrant.getPosition(target, scene)).toBe(cell);
});

test('what has left its scene lies nowhere', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  expect(ScreenQuadrant.getPosition({ getWorldPoint: () => at(0, 0) } as unknown as Placed, scene)).toBeNull();
  expect(ScreenQuadrant.getPosition(at(0, 0))).toBeNull();
  expect(error).toHaveBeenCalledTimes(2);
});
