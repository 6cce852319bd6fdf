import { clump, type Material } from '../workshop/style';

/** One round mass of leaves in a tree's crown. */
export type Bough = [x: number, y: number, wide: number, high: number, material: Material];

/** A crown of single leaves, bough after bough from the back to the front. */
export const boughs = (list: Bough[], size = 1, seed = 1): string =>
  list
    .map(([x, y, width, height, material], i) => {
      const leaves = Math.round((width * height) / (110 * size * size));
      return `<g transform="translate(${x} ${y})">${clump({ leaves, width, height, material, size, seed: seed + i })}</g>`;
    })
    .join('');

/** Bark: long strokes that follow the trunk. */
export const bark = (strokes: string, colour = '#57303C') =>
  `<path d="${strokes}" fill="none" stroke="${colour}" stroke-width="7" stroke-linecap="round" opacity=".35"/>`;
