import type { Standing } from '../scenes/layout';
import { pool } from '../scenes/lights';
import { type Art, distant, flat, type Light } from '../scenes/place';
import type { Prop } from '../scenes/props';
import type { Material } from '../workshop/style';

/** Size of a card picture; its border covers the outer 45 pixels. */
export const CARD = { width: 910, height: 722 };

/** A thing of the library by its name, or one drawn for this card, with its place in the picture. */
export interface Put {
  prop: string | Prop;
  /** The middle of its foot, or of its upper edge when it hangs. */
  x: number;
  y: number;
  scale: number;
  turn: number;
  flip: boolean;
  /** Whether it throws its shadow on the ground or on the wall behind it; what flies or hangs throws none. */
  on: 'ground' | 'wall' | 'hang' | 'air';
  a?: Material;
  b?: Material;
}

/** A little scene, from back to front. The name is printed over the lower third: it stays calm there. */
export type CardPicture = (Art | Put)[];

/** The pictures of a set, by the names of its cards: one light and one palette for all. */
export interface CardSetPictures {
  light: Light;
  cover: CardPicture;
  cards: Record<string, CardPicture>;
}

export const put = (prop: string | Prop, x: number, y: number, scale = 1, more: Partial<Put> = {}): Put => ({
  ...{ prop, x, y, scale, turn: 0, flip: false, on: 'ground' },
  ...more,
});

/** Something drawn for one card only. */
export const form = (width: number, height: number, svg: string): Prop => ({
  ...{ id: 'form', like: 'form', width, height, svg },
  ...{ on: [], tags: [], a: [], b: [], holds: [], max: 1 },
});

/** Walls, floors and whatever else lies flat; what is far away is out of focus. */
export const back = flat;
export const far = distant;

export const isPut = (part: Art | Put): part is Put => 'prop' in part;

/** Light from above: warm where it comes from, cool towards the edges. */
export const cardLight = (from: [number, number], warm: string, cool: string, more: Partial<Light> = {}): Light => ({
  ...{ from, strength: 1, lamps: 0.2 },
  washes: [
    ['multiply', pool(CARD.width / 2, 290, 640, [0.45, '#fff', 0], [1, cool, 0.62])],
    ['soft-light', pool(from[0], from[1], 760, [0, warm, 0.5], [1, warm, 0])],
  ],
  ...more,
});

export function standing(put: Put, library: Map<string, Prop>): Standing {
  const prop = typeof put.prop === 'string' ? library.get(put.prop) : put.prop;
  if (!prop) throw new Error(`there is no "${put.prop}" in the library`);
  const common = { ...put, prop, shade: 0, item: false };
  // Like on a wall that is too far away for its shadow, or for a nail.
  if (put.on === 'air') return { ...common, prop: { ...prop, nail: undefined }, on: 'wall', wall: false };
  return { ...common, on: put.on, wall: put.on === 'wall' };
}
