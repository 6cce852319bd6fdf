import { WIDTH } from './canvas';
import type { Light, Wash } from './place';

type Stop = [offset: number, colour: string, opacity: number];

/** More than any picture is high. */
const everywhere = (fill: string) => `<rect width="${WIDTH}" height="${WIDTH}" fill="${fill}"/>`;

/** A round pool of colour over the whole picture. */
export function pool(x: number, y: number, reach: number, ...stops: Stop[]): string {
  const colours = stops.map(
    ([offset, colour, opacity]) => `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity}"/>`,
  );
  return `<radialGradient id="pool" cx="${x}" cy="${y}" r="${reach}" gradientUnits="userSpaceOnUse">${colours.join('')}</radialGradient>${everywhere('url(#pool)')}`;
}

/** Shafts of light, each given by its corners. */
export const shafts = (colour: string, opacity: number, ...shapes: string[]): Wash => [
  'screen',
  `<g filter="url(#blur40)" fill="${colour}" opacity="${opacity}"><path d="${shapes.join('')}"/></g>`,
];

export function morning(from: [number, number], ...more: Wash[]): Light {
  const [x, y] = from;
  return {
    from,
    strength: 1,
    lamps: 0.2,
    washes: [
      ['multiply', pool(x, y + 140, 1300, [0.3, '#fff', 0], [1, '#6E5A9E', 0.78])],
      ['soft-light', pool(x, y, 1050, [0, '#FFF0B0', 0.46], [1, '#FFD890', 0])],
      ...more,
    ],
  };
}

export function noon(from: [number, number], ...more: Wash[]): Light {
  return {
    from,
    strength: 1,
    lamps: 0,
    washes: [
      ['multiply', pool(1024, 520, 1350, [0.45, '#fff', 0], [1, '#7C7AB8', 0.62])],
      ['soft-light', pool(from[0], from[1], 1300, [0, '#FFF8D0', 0.45], [1, '#FFE9B0', 0])],
      ...more,
    ],
  };
}

export function evening(from: [number, number], ...more: Wash[]): Light {
  return {
    from,
    strength: 1.1,
    lamps: 0.34,
    washes: [
      ['multiply', everywhere('#FFF0E4') + pool(from[0], from[1] + 160, 1350, [0.3, '#fff', 0], [1, '#6A4C92', 0.72])],
      ['soft-light', pool(from[0], from[1], 1100, [0, '#FFC46A', 0.56], [1, '#FF9A5A', 0])],
      ...more,
    ],
  };
}

export function night(from: [number, number], ...more: Wash[]): Light {
  return {
    from,
    strength: 1.1,
    lamps: 0.62,
    washes: [
      ['multiply', everywhere('#A9AFEA') + pool(from[0], from[1] + 120, 1300, [0.25, '#fff', 0], [1, '#3A3A78', 0.66])],
      ['screen', pool(from[0], from[1], 760, [0, '#FFB95E', 0.24], [1, '#FF9A4A', 0])],
      ...more,
    ],
  };
}

/** Small and larger stars, strewn over the upper part of a night. */
export const stars = (random: () => number, count: number, height: number, [least, spread]: [number, number]): string =>
  Array.from(
    { length: count },
    () =>
      `<circle cx="${(random() * WIDTH) | 0}" cy="${(random() * height) | 0}" r="${(least + random() * spread).toFixed(1)}"/>`,
  ).join('');
