import type { GardenRegion, GardenScript } from '../../src/content/ContentTypes';
import type { Fixed, Place } from '../scenes/place';
import type { Material } from '../workshop/style';

/** A pot for one flower. Pots are numbered in their order: the 13th gets the first flower, the 18th the first hint. */
export interface Pot {
  /** The middle of its foot. */
  x: number;
  y: number;
  /** Of the flowers that grow in it; the pot goes with it. 150 is usual. */
  size: number;
  look: PotLook;
  colour: Material;
}

type PotKind = 'clay' | 'glazed' | 'tub' | 'bowl' | 'pail' | 'urn' | 'basket' | 'box' | 'cup' | 'shell';
export type PotLook = `flowerpot-${PotKind}`;

/** A pot in one line. */
type PotLine = [x: number, y: number, size: number, look: PotKind, colour: Material];
export const potsOf = (...lines: PotLine[]): Pot[] =>
  lines.map(([x, y, size, look, colour]) => ({ x, y, size, look: `flowerpot-${look}`, colour }));

/** Something to sweep up, by its drawing in `dirt/`. */
export type Dirt = [x: number, y: number, kind: string];

/** A garden: one table for its picture, its pots and its dirt, so that they can't drift apart. */
export interface Garden {
  /** Everything that lies behind the things; its height is 1233. */
  place: Place;
  /** What stands among the pots. */
  things: Fixed[];
  pots: Pot[];
  dirt: Dirt[];
}

export const HEIGHT = 1233;

/** All pots of the library measure the same; flowers grow out of the middle of their soil. */
const pot = { width: 122, height: 113, soil: 95 };
const dirt = { width: 160, height: 90 };

/** The marked places of a garden, as the game reads them: y counts upwards from the upper edge. */
export function regionsOf({ pots, dirt: spots }: Pick<Garden, 'pots' | 'dirt'>): GardenRegion[] {
  const region = (label: string, x: number, y: number, width: number, height: number): GardenRegion => ({
    ...{ label, x: Math.round(x), y: -Math.round(y) },
    ...{ width: Math.round(width), height: Math.round(height) },
  });
  return [
    ...pots.flatMap(({ x, y, size }, i) => {
      const scale = size / 150;
      const body = [x, y - (pot.height / 2) * scale, pot.width * scale, pot.height * scale] as const;
      return [
        region(`${i + 1}`, ...body),
        region(`${i + 1}_grow_point1`, x, y - pot.soil * scale, 8, 8),
        region(`${i + 1}_size_${size}`, ...body),
      ];
    }),
    ...spots.map(([x, y], i) => region(`dirt_${i + 1}`, x, y, dirt.width, dirt.height)),
  ];
}

export function scriptOf(garden: Pick<Garden, 'pots' | 'dirt'>): GardenScript {
  const entries = regionsOf(garden).map((region, i) => [`item${i}`, { [`item${i}`]: region }]);
  return { skins: { default: Object.fromEntries(entries) } };
}
