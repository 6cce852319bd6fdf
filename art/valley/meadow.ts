import type { Point } from '../scenes/space';
import { materials, randomFrom } from '../workshop/style';
import { along } from './woods';

const heads = [
  'daisy-white',
  'blossom-rose',
  'daisy-gold',
  'blossom-violet',
  'blossom-coral',
  'blossom-white',
  'blossom-gold',
];

export interface Sowing {
  /** Between which two lines flowers grow, and how far down. */
  line: Point[];
  depth: number;
  count: number;
  /** Size at the back and at the front. */
  size: [far: number, near: number];
  kinds?: string[];
  seed?: number;
  /** Where nothing grows. */
  free?: (x: number, y: number) => boolean;
}

/** Flowers strewn over a meadow in little groups, the far ones small. */
export function flowers({ line, depth, count, size, kinds = heads, seed = 4, free = () => false }: Sowing): string {
  const random = randomFrom(seed);
  const [left, right] = [line[0]![0], line.at(-1)![0]];
  const grown = Array.from({ length: count }, () => {
    const x = left + random() * (right - left);
    const down = random() ** 0.8;
    const kind = kinds[Math.floor(random() * kinds.length)]!;
    return Array.from({ length: 2 + Math.floor(random() * 4) }, () => {
      const scale = size[0] + (size[1] - size[0]) * down;
      const at: Point = [x + (random() - 0.5) * 110 * scale, 0];
      at[1] = along(line, at[0]) + 8 + down * depth + (random() - 0.5) * 40 * scale;
      return { at, scale: scale * (0.8 + random() * 0.4), kind };
    });
  }).flat();
  return grown
    .filter(({ at }) => !free(...at))
    .sort((a, b) => a.at[1] - b.at[1])
    .map(({ at: [x, y], scale, kind }) => {
      const place = `translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(${scale.toFixed(2)})`;
      return `<g transform="${place}"><path d="M0 4Q2 20 0 34M0 34Q-9 18-14 22M0 34Q8 22 13 24" stroke="#3F8A4E" stroke-width="4" fill="none" stroke-linecap="round"/><use href="#${kind}" transform="scale(1 .9)"/></g>`;
    })
    .join('');
}

/** Tufts of grass, a few blades each, that give a meadow its grain. */
export function tufts(
  { line, depth, count, size, seed = 8, free = () => false }: Omit<Sowing, 'kinds'>,
  material: 'leaf' | 'pine' | 'moss' = 'leaf',
): string {
  const random = randomFrom(seed);
  const [light, base, shade] = materials[material];
  const [left, right] = [line[0]![0], line.at(-1)![0]];
  return Array.from({ length: count }, () => {
    const down = random();
    const x = left + random() * (right - left);
    const grown = (size[0] + (size[1] - size[0]) * down) * (0.8 + random() * 0.5);
    return {
      x,
      y: along(line, x) + 12 + down * depth,
      grown,
      fill: [light, light, base, shade][Math.floor(random() * 4)]!,
    };
  })
    .filter(({ x, y }) => !free(x, y))
    .sort((a, b) => a.y - b.y)
    .map(
      ({ x, y, grown, fill }) =>
        `<path fill="${fill}" transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(${grown.toFixed(2)})" d="M-14 0Q-15 -16 -24 -24Q-6 -20 -7 -4Q-6 -26 0 -38Q7 -24 6 -4Q8 -20 24 -26Q14 -14 14 0Z"/>`,
    )
    .join('');
}
