import { readdirSync, readFileSync } from 'node:fs';
import type { Material } from '../workshop/style';

/** Where a thing can stand, lie or hang. */
export type Stand = 'shelf' | 'table' | 'floor' | 'ground' | 'wall' | 'hang' | 'lean';

/** A thing of the library, drawn once at the size it has in a picture. */
export interface Prop {
  id: string;
  /** What the player is asked to find; things without a name only furnish. */
  name?: string;
  width: number;
  height: number;
  on: string[];
  tags: string[];
  /** Materials that a copy may wear in place of `#A` and `#B`. */
  a: string[];
  b: string[];
  /** How many copies one picture bears. */
  max: number;
  /** Things that look alike share this word: never two of them where one is searched for. */
  like: string;
  /** What a figure holds, wears or juggles, by that word: nobody should be asked for a hat and find it on a head. */
  holds: string[];
  /** Left end, height and width of a flat top that carries other things. */
  top?: [x: number, y: number, width: number];
  /** Middle and reach of the light it gives. */
  glow?: [x: number, y: number, reach: number];
  /** The nail that shows when it hangs on a wall. */
  nail?: [x: number, y: number];
  svg: string;
}

const folder = new URL('./props/', import.meta.url);

/** Reads the library: every group with a `data-size` in `props/*.svg`. */
export function loadProps(): Map<string, Prop> {
  const props = new Map<string, Prop>();
  for (const file of readdirSync(folder).sort()) {
    const groups = readFileSync(new URL(file, folder), 'utf8').split(/(?=^<g id=")/m);
    for (const group of groups.slice(1)) {
      const prop = readProp(group);
      if (props.has(prop.id)) throw new Error(`${file}: there is a "${prop.id}" already`);
      props.set(prop.id, prop);
    }
  }
  const known = new Set([...props.values()].map(({ like }) => like));
  for (const { id, holds } of props.values()) {
    const unknown = holds.find(like => !known.has(like));
    if (unknown) throw new Error(`"${id}" holds "${unknown}", and nothing in the library looks like that`);
  }
  return props;
}

function readProp(group: string): Prop {
  const head = /^<g ([^>]*)>/.exec(group)![1]!;
  const attributes = new Map([...head.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, key, value]) => [key!, value!]));
  const words = (key: string) => attributes.get(`data-${key}`)?.split(' ') ?? [];
  const numbers = (key: string) => words(key).map(Number);
  const [width, height] = numbers('size');
  const id = attributes.get('id')!;
  if (!width || !height) throw new Error(`"${id}" has no size`);
  return {
    id,
    name: attributes.get('data-name'),
    width,
    height,
    on: words('on'),
    tags: words('tags'),
    a: words('a'),
    b: words('b'),
    max: Number(attributes.get('data-max') ?? 9),
    like: attributes.get('data-like') ?? id,
    holds: words('holds'),
    top: attributes.has('data-top') ? (numbers('top') as [number, number, number]) : undefined,
    glow: attributes.has('data-glow') ? (numbers('glow') as [number, number, number]) : undefined,
    nail: attributes.has('data-nail') ? (numbers('nail') as [number, number]) : undefined,
    svg: group.replace(/^<g [^>]*>/, '').replace(/<\/g>\s*(<\/svg>)?\s*$/, ''),
  };
}

/** Whether somebody who searches for one of these could take the thing, or what it holds, for the answer. */
export const isAlike = ({ like, holds }: Prop, searched: Prop[]): boolean =>
  searched.some(prop => prop.like === like || holds.includes(prop.like));

/** The drawing in the given materials, or in its first ones. */
export function dressed(prop: Prop, a?: string, b?: string): string {
  const wear =
    (material: string | undefined) =>
    (_: string, ball = '') =>
      `url(#${material as Material}${ball})`;
  return prop.svg.replace(/url\(#A(-o)?\)/g, wear(a ?? prop.a[0])).replace(/url\(#B(-o)?\)/g, wear(b ?? prop.b[0]));
}
