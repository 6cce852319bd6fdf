/*
 * Checks the division of the screen into ninths, with bare objects in place of a scene and its
 * targets.
 */
import type Phaser from 'phaser';
import { expect, test, vi } from 'vitest';
import { type Placed, ScreenQuadrant } from './ScreenQuadrant';

const sceneAt = (zoom: number) =>
  ({ scale: { width: 1200, height: 900 }, cameras: { main: { scrollX: 100, scrollY: 0, zoom } } }) as Phaser.Scene;
const scene = sceneAt(1);
const at = (x: number, y: number) => ({ x, y }) as Phaser.Geom.Rectangle;

// The view's middle is at (700, 450), so the thirds meet at x 500 and 900 and at y 300 and 600. A
// point on such an edge belongs to the third after it, and one off the screen to the nearest.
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

// The point is 400 left of the middle; at zoom 0.5 that is 200 on the screen, just on the edge of
// the middle third.
test('seen from further away, more lies in the middle', () => {
  const place = at(300, 700);
  const cells = [1, 0.5].map(zoom => ScreenQuadrant.getPosition(place, sceneAt(zoom)));
  expect(cells).toEqual([ScreenQuadrant.BOTTOM_LEFT, ScreenQuadrant.CENTER]);
});

test('what has left its scene lies nowhere', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  expect(ScreenQuadrant.getPosition({ getWorldPoint: () => at(0, 0) } as unknown as Placed, scene)).toBeNull();
  expect(ScreenQuadrant.getPosition(at(0, 0))).toBeNull();
  expect(error).toHaveBeenCalledTimes(2);
});
