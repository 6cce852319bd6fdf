import { expect, test } from 'vitest';
import { snowOn } from './season';

const [WIDTH, HEIGHT] = [240, 200];

/** A dark board across the layer, with soft edges. */
function board(slope: number, thick: number) {
  const data = Buffer.alloc(WIDTH * HEIGHT * 4);
  for (let i = 0; i < WIDTH * HEIGHT; i++) {
    const down = Math.floor(i / WIDTH) - 20 - slope * (i % WIDTH);
    data[i * 4 + 3] = 255 * Math.max(0, Math.min(1, down + 1, thick - down));
  }
  return { x: 0, y: 0, width: WIDTH, height: HEIGHT, data };
}

/** How deep the snow lies in each column, far from the layer's ends. */
function snowOf({ data }: ReturnType<typeof board>): number[] {
  const share = (column: number, row: number) => {
    const i = (row * WIDTH + column) * 4;
    return (data[i]! / 255) * (data[i + 3]! / 255);
  };
  const column = (x: number) => Array.from({ length: HEIGHT }, (_, row) => share(x, row)).reduce((a, b) => a + b);
  return Array.from({ length: WIDTH - 40 }, (_, i) => column(i + 20));
}

test.each([
  ['a level roof', 0, 80],
  ['a slanting roof', 0.6, 80],
  ['a rope, which still shows below', 0.2, 5],
])('snow lies without a fringe on %s', (_, slope, thick) => {
  const roof = board(slope, thick);
  snowOn(roof, 16);
  const snow = snowOf(roof);
  expect(Math.min(...snow)).toBeGreaterThan(1);
  expect(Math.max(...snow)).toBeLessThan(thick * 0.7);
  expect(Math.max(...snow.slice(1).map((deep, i) => Math.abs(deep - snow[i]!)))).toBeLessThan(1.2);
});
