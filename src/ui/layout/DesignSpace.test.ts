/*
 * Checks where `DesignSpace` puts children on canvases of several shapes, and that it moves each
 * child once at most.
 */
import { expect, test } from 'vitest';
import { DesignSpace, type PlacedChild } from './DesignSpace';

// `lands` is the place inside the scaled container and `marks` the place on the canvas, so `lands`
// times `scale` gives `marks`. On 1600 × 720 the stretch is 1.5 / 1.2 = 1.25: 300 lands at 375,
// and two thirds of that is 250.
test.each([
  { canvas: [1920, 1080], scale: 1, at: [1811, 77], lands: [1811, 77], marks: [1811, 77] },
  { canvas: [2340, 1080], scale: 1, at: [1811, 77], lands: [2207.15625, 77], marks: [2207.15625, 77] },
  { canvas: [1600, 720], scale: 2 / 3, at: [300, 100], lands: [375, 100], marks: [250, 200 / 3] },
  { canvas: [1080, 1920], scale: 0.5625, at: [100, 540], lands: [100, 540 * (16 / 9) ** 2], marks: [56.25, 960] },
])('a design position on a canvas of $canvas', ({ canvas: [width = 0, height = 0], scale, at, lands, marks }) => {
  const space = new DesignSpace({ width, height });
  const child: PlacedChild = { x: at[0]!, y: at[1]! };
  space.place(child);
  space.place(child); // a second time changes nothing
  expect(space.scale).toBeCloseTo(scale);
  expect(child.x).toBeCloseTo(lands[0]!);
  expect(child.y).toBeCloseTo(lands[1]!);
  expect(child.scaledX).toBeCloseTo(marks[0]!);
  expect(child.scaledY).toBeCloseTo(marks[1]!);
  expect(space.getScaledPosition(960)).toEqual({ x: width / 2, y: undefined });
});

// At 0 no marks are set, so the later call still works: 500 × 1.21875 = 609.375.
test('a child in the middle of a layer is placed only once it has moved away', () => {
  const space = new DesignSpace({ width: 2340, height: 1080 });
  const child: PlacedChild = { x: 0, y: 200 };
  space.place(child);
  expect(child).toEqual({ x: 0, y: 200 });
  child.x = 500;
  space.place(child);
  expect(child.x).toBeCloseTo(609.375);
});
