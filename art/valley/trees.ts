import { glaze } from '../scenes/Easel';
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

/** The sun on top of a crown. */
export const sunlit = (x: number, y: number, reach: number) =>
  glaze(
    'soft-light',
    `<radialGradient id="top" cx="${x}" cy="${y}" r="${reach}" gradientUnits="userSpaceOnUse"><stop stop-color="#FFFBB0" stop-opacity=".75"/><stop offset="1" stop-color="#FFF0A0" stop-opacity="0"/></radialGradient><rect x="-200" y="-100" width="2400" height="1000" fill="url(#top)"/>`,
  );
