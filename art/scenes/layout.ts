import type { Material } from '../workshop/style';
import type { Art, Element, Fixed, Place, Surface } from './place';
import type { Prop, Stand } from './props';

/** A thing with its place in the picture and the looks of this copy. */
export interface Standing {
  prop: Prop;
  on: Stand;
  /** The middle of its foot, or of its upper edge when it hangs. */
  x: number;
  y: number;
  scale: number;
  turn: number;
  flip: boolean;
  /** Depth of the shadow it stands in. */
  shade: number;
  /** A wall close behind it catches its shadow. */
  wall: boolean;
  a?: Material;
  b?: Material;
  /** To be found by the player. */
  item: boolean;
}

/** A thing that was set on one of the place's surfaces. */
export interface Loose extends Standing {
  surface: Surface;
}

/** What is painted, from back to front. */
export type Step = Art | Standing;

/** How a place is furnished. */
export interface Layout {
  /** What to search for, in the order of the player's list. */
  items: string[];
  /** All loose things; those of one surface from back to front. */
  things: Loose[];
}

export type Library = Map<string, Prop>;

export function find(library: Library, id: string): Prop {
  const prop = library.get(id);
  if (!prop) throw new Error(`there is no "${id}" in the library`);
  return prop;
}

export const isArt = (element: Element): element is Art => 'art' in element;
export const isFixed = (element: Element): element is Fixed => 'prop' in element;
export const isSurface = (element: Element): element is Surface => 'fill' in element;

/** All parts of a place from back to front. What can stand on a thing comes right after that thing. */
export function elementsOf(place: Place, library: Library): Element[] {
  return (place.layers.flat(9) as Element[]).flatMap(element => {
    if (isArt(element) || !isFixed(element) || !element.top) return [element];
    return [element, topOf(find(library, element.prop), element, element.top)];
  });
}

function topOf(prop: Prop, { x, y, scale, flip }: Fixed, more: Partial<Surface>): Surface {
  if (!prop.top) throw new Error(`nothing can stand on "${prop.id}"`);
  const [left, height, width] = prop.top;
  const start = flip ? prop.width - left - width : left;
  return {
    ...{
      on: 'table',
      depth: 10,
      room: 200,
      fill: 0.8,
      scale: [scale, scale],
      slope: 0,
      shade: 0,
      wall: false,
      noItems: false,
    },
    x: x + (start - prop.width / 2) * scale,
    y: y + (height - prop.height) * scale - 5,
    width: width * scale,
    ...more,
  };
}

/** The place with its things, ready to be painted. */
export function stepsOf(elements: Element[], library: Library, { things }: Pick<Layout, 'things'>): Step[] {
  return elements.flatMap((element): Step[] => {
    if (isArt(element)) return [element];
    if (isFixed(element)) return [byHand(element, library)];
    return things.filter(({ surface }) => surface === element);
  });
}

function byHand({ prop, hidden, top: _, ...rest }: Fixed, library: Library): Standing {
  return { ...rest, prop: find(library, prop), wall: rest.on === 'wall' || rest.on === 'lean', item: hidden };
}

// ---- kept as text: one thing a line, easy to move by hand ----

const HEAD = 'search';

/** "14 pot-fern 412 776 1.05 .3 clay leaf flip": surface, thing, x, y, size, shade, colours; items wear a star. */
export function writeLayout({ items, things }: Layout, elements: Element[]): string {
  const lines = things.map(({ surface, item, prop, x, y, scale, shade, a, b, flip, turn }) =>
    [
      elements.indexOf(surface),
      (item ? '*' : '') + prop.id,
      ...[x, y].map(Math.round),
      ...[scale, shade].map(value => Number(value.toFixed(2))),
      ...[a, b, flip && 'flip', turn && `turn=${turn}`].filter(Boolean),
    ].join(' '),
  );
  return `${[`${HEAD} ${items.join(' ')}`, ...lines].join('\n')}\n`;
}

/** The first line names what to search for. */
export const wordsOfSearch = (text: string) => text.slice(0, text.indexOf('\n')).split(' ').slice(1);

export function readLayout(text: string, elements: Element[], library: Library): Layout {
  const [, ...lines] = text.trim().split('\n');
  return { items: wordsOfSearch(text), things: lines.map(line => readThing(line, elements, library)) };
}

function readThing(line: string, elements: Element[], library: Library): Loose {
  const [place, id = '', x, y, scale, shade, ...looks] = line.split(' ');
  const surface = elements[Number(place)];
  if (!surface || !isSurface(surface)) throw new Error(`"${line}": the place has no such surface any more`);
  const [a, b] = looks.filter(look => !/^(flip|turn=.*)$/.test(look)) as Material[];
  return {
    ...{
      surface,
      on: surface.on,
      wall: surface.wall,
      prop: find(library, id.replace('*', '')),
      item: id.startsWith('*'),
    },
    x: Number(x),
    y: Number(y),
    scale: Number(scale),
    shade: Number(shade),
    a,
    b,
    flip: looks.includes('flip'),
    turn: Number(looks.find(look => look.startsWith('turn='))?.slice(5) ?? 0),
  };
}
