/*
 * Draws plants as SVG: ivy along a line, blurred bushes for the two lower corners, and a fir. The
 * ivy takes its scatter from a seeded generator, so the same line and options give the same
 * leaves. Ivy and bushes come back as finished layers, while the fir is bare markup for the caller
 * to place in a drawing.
 */
import { type Material, materials, randomFrom } from '../workshop/style';
import { HEIGHT, WIDTH } from './canvas';
import { type Art, flat, solid } from './place';
import type { Point } from './space';

/**
 * The stalk is near 0 0, so rotating a leaf turns it about the point where it joins the stem.
 */
const heart = 'M0-4C-6 3-20 0-19-13C-18-24-6-28 0-38C6-28 18-24 19-13C20 0 6 3 0-4Z';

/** Ivy along a line of points. */
export function vine(line: Point[], { material = 'leaf' as Material, size = 0.8, seed = 2, dense = 1 } = {}): Art {
  const random = randomFrom(seed);
  const [, , shade] = materials[material];
  const stem = `<path d="M${line.map(point => point.join(' ')).join('L')}" fill="none" stroke="${shade}" stroke-width="${7 * size}" stroke-linejoin="round"/>`;
  const leaves: string[] = [];
  for (const [i, [x1, y1]] of line.slice(0, -1).entries()) {
    const [x2, y2] = line[i + 1]!;
    // Smaller leaves stand closer: a stretch of 170 at size 0.8 gives 12.5, hence 13 leaves. A
    // stretch without length gets none.
    const count = (Math.hypot(x2 - x1, y2 - y1) / 17 / size) * dense;
    for (let k = 0; k < count; k++) {
      const along = k / count;
      const [x, y] = [x1 + (x2 - x1) * along + (random() - 0.5) * 16 * size, y1 + (y2 - y1) * along];
      const grown = (size * (0.65 + random() * 0.6)).toFixed(2);
      const fill = materials[material][Math.floor(random() * 3)]!;
      leaves.push(
        `<path d="${heart}" fill="${fill}" stroke="${shade}" transform="translate(${x | 0} ${y | 0}) rotate(${(random() * 360) | 0}) scale(${grown})"/>`,
      );
    }
  }
  return solid(`<g filter="url(#room)">${stem}${leaves.join('')}</g>`);
}

/** Leaves and blossoms in the near corners, out of focus: they make the picture deep. */
export function corners(material: 'leaf' | 'pine' | 'moss' = 'leaf', bloom = 'blossom-rose', size = 1): Art {
  const places = [
    [-70, -60],
    [-24, -84],
    [30, -74],
    [70, -38],
    [4, -40],
  ];
  const blossoms = places
    .map(([x, y]) => `<use href="#${bloom}" transform="translate(${x} ${y}) scale(1.2)"/>`)
    .join('');
  // The minus sign passed as flip goes in front of the horizontal scale and mirrors the right
  // bush.
  const bush = (x: number, flip: string) =>
    `<g transform="translate(${x} ${HEIGHT + 14}) scale(${flip}${1.6 * size} ${1.5 * size})"><use href="#crown-${material}"/>${blossoms}</g>`;
  return flat(`<g filter="url(#near)">${bush(24, '')}${bush(WIDTH - 16, '-')}</g>`);
}

/** A fir with snow on its arms, standing on its own 0 0. The lowest arms reach `wide` to either side, each above `less`. */
export function fir(
  [x, y, size]: [x: number, y: number, size: number],
  [wide, less]: [number, number],
  snow: (low: number, wide: number) => string,
): string {
  const arms = [0, 1, 2, 3].map(i => {
    // Upwards is negative. With wide 100 and less 20, the arms start at -24, -76, -128 and -180
    // and reach 100, 80, 60 and 40.
    const [low, reach] = [-24 - i * 52, wide - i * less];
    return `<path d="M${-reach} ${low}Q${-reach / 2} ${low + 14} 0 ${low + 4}Q${reach / 2} ${low + 14} ${reach} ${low}Q${reach * 0.4} ${low - 50} 0 ${low - 92}Q${-reach * 0.4} ${low - 50} ${-reach} ${low}Z" fill="${materials.pine[i % 2 ? 1 : 2]}"/>${snow(low, reach)}`;
  });
  return `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-9 0V-40H9V0Z" fill="#7A4238"/>${arms.join('')}</g>`;
}
