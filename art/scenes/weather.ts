import { randomFrom } from '../workshop/style';
import { HEIGHT, WIDTH } from './canvas';
import { stars } from './lights';
import type { Wash } from './place';

/** A night over a sky that was painted by day: dark blue, with stars and a moon. */
export const nightSky = (moon: [x: number, y: number], colour = '#232A72', depth = 0.74): string =>
  `<rect width="${WIDTH}" height="${HEIGHT}" fill="${colour}" opacity="${depth}"/><g fill="#FFF6D8">${stars(randomFrom(moon[0]), 90, 420, [1, 2.4])}</g><radialGradient id="halo"><stop offset=".2" stop-color="#FFF3CF" stop-opacity=".5"/><stop offset="1" stop-color="#FFF3CF" stop-opacity="0"/></radialGradient><circle cx="${moon[0]}" cy="${moon[1]}" r="190" fill="url(#halo)"/><circle cx="${moon[0]}" cy="${moon[1]}" r="50" fill="#FFF3CF"/>`;

/** A sky of another colour, from above to the horizon. */
export const newSky = (above: string, middle: string, horizon: string, depth = 0.8): string =>
  `<linearGradient id="new-sky" x2="0" y2="1"><stop stop-color="${above}"/><stop offset=".35" stop-color="${middle}"/><stop offset=".6" stop-color="${horizon}"/></linearGradient><rect width="${WIDTH}" height="${HEIGHT}" fill="url(#new-sky)" opacity="${depth}"/>`;

/** A painted sky whose sun or moon has set, as it would shine through the new one. */
export const withoutSun = (art: string): string => art.replace(/<g class="sun">.*?<\/g>/s, '');

/** Snow that lies on the ground from a height on, with paths trodden through it. */
export function drifts(horizon: number, seed = 1): string {
  const random = randomFrom(seed);
  const rows = Array.from({ length: 9 }, (_, row) => {
    const near = (row + 1) / 9;
    const y = horizon + near ** 1.5 * (HEIGHT - horizon);
    return Array.from({ length: 7 }, () => {
      const [x, wide] = [random() * WIDTH, (190 + random() * 260) * (0.5 + near)];
      return `<ellipse cx="${x | 0}" cy="${y | 0}" rx="${wide | 0}" ry="${((0.1 + near * 0.06) * wide) | 0}"/>`;
    }).join('');
  });
  return `<g fill="#F4F8FF" opacity=".86">${rows.join('')}</g>`;
}

/** White clouds of a fine day. */
export const clouds = (...places: [x: number, y: number, size: number][]): string =>
  `<g fill="#fff" opacity=".9">${places.map(([x, y, size]) => `<path transform="translate(${x} ${y}) scale(${size})" d="M-116 14C-158 12 -154 -36 -110 -34C-112 -66 -70 -80 -48 -60C-36 -104 40 -110 58 -62C86 -78 120 -60 118 -34C164 -40 182 10 144 14C84 20 -56 20 -116 14Z"/>`).join('')}</g>`;

/** Snow on whatever a drawing shows; only its shades shine through. */
export const snowedUnder = (art: string): string =>
  `<filter id="snowed" color-interpolation-filters="sRGB"><feColorMatrix values=".3 .59 .11 0 0 .3 .59 .11 0 0 .3 .59 .11 0 0 0 0 0 1 0"/><feComponentTransfer><feFuncR type="table" tableValues=".34 .5 .84 .97 1"/><feFuncG type="table" tableValues=".34 .56 .89 .98 1"/><feFuncB type="table" tableValues=".5 .74 .98 1 1"/></feComponentTransfer></filter><g filter="url(#snowed)">${art}</g>`;

const strewn = (seed: number, count: number, draw: (x: number, y: number, size: number) => string): string => {
  const random = randomFrom(seed);
  return Array.from({ length: count }, () => draw((random() * WIDTH) | 0, (random() * HEIGHT) | 0, random())).join('');
};

/** Flakes in the air, few of them large and near. */
export const snowfall: Wash = [
  'screen',
  `<g fill="#F2F6FF">${strewn(5, 210, (x, y, size) => `<circle cx="${x}" cy="${y}" r="${(1.5 + size ** 6 * 7).toFixed(1)}" opacity="${(0.75 - size * 0.35).toFixed(2)}"/>`)}</g>`,
];

/** Fine slanting rain. */
export const rain: Wash = [
  'screen',
  `<g stroke="#C8DCFF" stroke-linecap="round">${strewn(8, 260, (x, y, size) => `<path d="M${x} ${y}l${-6 - ((size * 12) | 0)} ${26 + ((size * 44) | 0)}" stroke-width="${(1 + size * 1.6).toFixed(1)}" opacity="${(0.2 + size * 0.25).toFixed(2)}"/>`)}</g>`,
];

/** Little lights in the dusk. */
export const fireflies: Wash = [
  'screen',
  `<radialGradient id="firefly"><stop stop-color="#FFFBC0"/><stop offset=".25" stop-color="#F4E870" stop-opacity=".7"/><stop offset="1" stop-color="#D8E050" stop-opacity="0"/></radialGradient>${strewn(3, 46, (x, y, size) => `<circle cx="${x}" cy="${y}" r="${(9 + size * 16) | 0}" fill="url(#firefly)"/>`)}`,
];
