import { pool } from '../scenes/lights';
import { type Art, type Light, solid } from '../scenes/place';
import type { Material } from '../workshop/style';

/** Light from the middle, cool shade in the corners. */
export const daylight = (warm = '#FFF3C4', shade = '#7C7AB8'): Light => ({
  from: [1024, 200],
  strength: 0.9,
  lamps: 0,
  washes: [
    ['multiply', pool(1024, 620, 1420, [0.45, '#fff', 0], [1, shade, 0.62])],
    ['soft-light', pool(1024, 380, 1250, [0, warm, 0.48], [1, warm, 0])],
  ],
});

/** A sky from its upper colour to the one above the horizon, with a few clouds. */
export const sky = (upper: string, lower: string, horizon = 520) =>
  `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="${upper}"/><stop offset="1" stop-color="${lower}"/></linearGradient><path fill="url(#sky)" d="M-10 -10H2060V${horizon}H-10Z"/><g fill="#fff" opacity=".85"><path d="M90 130Q104 92 150 98Q176 60 226 78Q280 70 292 112Q330 108 338 130ZM1740 150Q1752 116 1792 122Q1818 88 1862 104Q1908 98 1918 134Q1950 132 1956 150ZM1180 96Q1190 70 1222 74Q1242 48 1276 60Q1310 56 1318 80Q1340 80 1344 96Z"/></g>`;

/** A plain bench for pots: its left end, its length, the height of its seat, and how far it is to the ground. */
export function bench(x: number, wide: number, y: number, { high = 90, material = 'wood' as Material } = {}): Art {
  const foot = y + 30 + high;
  const leg = (at: number) => `M${at} ${y + 30}h28V${foot}h-28Z`;
  return solid(
    `<path filter="url(#room)" fill="url(#oak)" d="${leg(x + 8)}${leg(x + wide - 36)}"/>`,
    `<path filter="url(#room)" fill="url(#${material})" d="M${x} ${y}h${wide}l14 30v24h${-wide - 28}v-24Z"/><path d="M${x - 14} ${y + 30}h${wide + 28}" stroke="#FFFBE8" stroke-width="3" opacity=".6"/>`,
  );
}

/** Crowns of trees behind a fence or a wall. */
export const crowns = (...trees: [x: number, y: number, size: number, kind: 'leaf' | 'pine' | 'moss'][]) =>
  trees
    .map(([x, y, size, kind]) => `<use href="#crown-${kind}" transform="translate(${x} ${y}) scale(${size})"/>`)
    .join('');

const heads = ['rose', 'white', 'violet', 'gold', 'coral'];
/** A border in flower, from one end to the other. */
export const border = (from: number, to: number, y: number, size = 0.8) =>
  Array.from({ length: Math.ceil((to - from) / (70 * size)) }, (_, i) => {
    const x = from + i * 70 * size;
    const head = (k: number, dx: number, dy: number) =>
      `<use href="#blossom-${heads[(i + k) % 5]}" transform="translate(${(x + dx * size).toFixed(0)} ${(y - dy * size).toFixed(0)}) scale(${(size * 1.1).toFixed(2)})"/>`;
    return `<use href="#bush-${['leaf', 'pine', 'moss'][i % 3]}" transform="translate(${x.toFixed(0)} ${y + (i % 2) * 8}) scale(${size} ${size * 0.88})"/>${head(0, -20, 36 - (i % 3) * 10)}${head(2, 22, 20 - (i % 2) * 10)}`;
  }).join('');
