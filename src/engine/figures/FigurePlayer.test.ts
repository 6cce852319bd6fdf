/*
 * Checks how the player turns steps of time into a place in the loop, and that place into a point
 * between two key frames.
 */
import { expect, test } from 'vitest';
import { FigurePlayer } from './FigurePlayer';

/** One point that runs from 0 to 10 in a second, rests there, and is back after four; "unhealty" lies at -5. */
const pack = {
  width: 10,
  height: 10,
  originX: 0.5,
  originY: 1,
  uvs: [0, 0],
  parts: [],
  clips: {
    unhealty: {
      times: [0, 2],
      frames: [
        [-5, 0],
        [-5, 0],
      ],
    },
    default: {
      times: [0, 1, 3, 4],
      frames: [
        [0, 0],
        [10, 1],
        [10, 1],
        [0, 0],
      ],
    },
  },
};

test.each([
  [[0], 0],
  [[0.5], 5],
  [[2, 1.5], 5],
  [[4.25], 2.5],
  [[-0.25], 2.5],
  [[0.5, -0.75, -4], 2.5],
])('steps of %j seconds lead to %d', (steps, x) => {
  const player = new FigurePlayer(pack);
  const vertices = [0, 0, 0, 0];
  for (const step of steps) player.advance(step);
  player.pose(vertices);
  expect(vertices[0]).toBeCloseTo(x);
});

test('another animation begins at its start; an unknown one changes nothing', () => {
  const player = new FigurePlayer(pack);
  const vertices = [0, 0, 0, 0];
  player.advance(0.5);
  player.setAnimation('dance');
  player.pose(vertices);
  expect(vertices[0]).toBe(5);
  player.setAnimation('unhealty');
  player.pose(vertices);
  expect(vertices[0]).toBe(-5);
});
