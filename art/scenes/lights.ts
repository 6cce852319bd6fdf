import { HEIGHT, WIDTH } from './canvas';
import type { Light, Wash } from './place';

type Stop = [offset: number, colour: string, opacity: number];

const everywhere = (fill: string) => `<rect width="${WIDTH}" height="${HEIGHT}" fill="${fill}"/>`;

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
    ...{ from, strength: 1, lamps: 0.2 },
    washes: [
      ['multiply', pool(x, y + 140, 1300, [0.3, '#fff', 0], [1, '#6E5A9E', 0.78])],
      ['soft-light', pool(x, y, 1050, [0, '#FFF0B0', 0.6], [1, '#FFD890', 0])],
      ...more,
    ],
  };
}
