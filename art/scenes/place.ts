import type { Material } from '../workshop/style';
import type { Stand } from './props';

/** A drawing made for one place: walls, views, furniture. */
export interface Art {
  art: string;
  /** How much the light models it: flat for walls and far views, round for furniture. */
  round: number;
  /** So far away that it is out of focus. */
  far?: boolean;
  /** For another visit of the place, which may change it or leave it out. */
  name?: string;
}

/** Room for things to stand, lie or hang. */
export interface Surface {
  on: Stand;
  /** The back edge from its left end; on walls the upper left corner. */
  x: number;
  y: number;
  width: number;
  /** From the back edge to the front one, on walls from top to bottom. */
  depth: number;
  /** How high (or long, for what hangs) things may be. */
  room: number;
  /** What belongs here; anything, when nothing is said. */
  tags?: string[];
  /** From 0 for empty to 1 for packed. */
  fill: number;
  /** Size of things here, at the left end and at the right one. */
  scale: [left: number, right: number];
  /** How much lower the right end lies than the left one, when the surface runs into the depth. */
  slope: number;
  /** Depth of the shadow that things stand in, from 0 to 1. */
  shade: number;
  /** A wall behind it catches shadows. */
  wall: boolean;
  /** Nothing to search for lies here. */
  noItems: boolean;
}

/** A thing placed by hand. */
export interface Fixed {
  prop: string;
  /** The middle of its foot, or of its upper edge when it hangs. */
  x: number;
  y: number;
  scale: number;
  on: Stand;
  a?: Material;
  b?: Material;
  flip: boolean;
  turn: number;
  shade: number;
  /** What may stand on top of it. */
  top?: Partial<Surface>;
  /** Look for it here: the place hides this thing itself. */
  hidden: boolean;
}

export type Element = Art | Surface | Fixed;
export type Elements = (Element | Elements)[];

export interface Light {
  /** Where it comes from, in the picture or beyond its edges. */
  from: [x: number, y: number];
  /** How strongly it models things, about 1. */
  strength: number;
  /** Colours laid over everything, in this order. */
  washes: Wash[];
  /** Strength of lamps and candles: 0 by day, .6 by night. */
  lamps: number;
}

export type Blend = 'multiply' | 'screen' | 'soft-light';
export type Wash = [blend: Blend, svg: string];

/** In autumn leaves and grass change their colours, in winter snow lies on everything under the sky, in spring the trees bloom. */
export type Season = 'autumn' | 'winter' | 'blossom';

/** Somewhere to search: everything that stands there, from back to front, and its light. */
export interface Place {
  name: string;
  /** Of its picture, when that isn't a level's. */
  height?: number;
  light: Light;
  layers: Elements;
  /** Materials that things wear here when they can; they give the place its colours. */
  colours: Material[];
  /** Where it isn't summer. */
  season?: Season;
  /** The picture shows it the other way round; its layout doesn't. */
  mirrored?: boolean;
}

/** Walls, floors and views: lit evenly. */
export const flat = (...svg: string[]): Art => ({ art: svg.join(''), round: 0 });
/** What lies behind windows and at the horizon. */
export const distant = (...svg: string[]): Art => ({ art: svg.join(''), round: 0, far: true });
export const named = (name: string, art: Art): Art => ({ ...art, name });
/** Furniture and other bodies: modelled by the light. */
export const solid = (...svg: string[]): Art => ({ art: svg.join(''), round: 1 });

export const surface = (on: Stand, x: number, y: number, width: number, more: Partial<Surface> = {}): Surface => ({
  on,
  x,
  y,
  width,
  depth: 0,
  room: 200,
  fill: 1,
  scale: [1, 1],
  slope: 0,
  shade: 0,
  wall: on === 'shelf' || on === 'wall',
  noItems: false,
  ...more,
});

export const thing = (prop: string, x: number, y: number, more: Partial<Fixed> = {}): Fixed => ({
  prop,
  x,
  y,
  scale: 1,
  on: 'floor',
  flip: false,
  turn: 0,
  shade: 0,
  hidden: false,
  ...more,
});
