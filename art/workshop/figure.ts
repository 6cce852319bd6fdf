import { canvasOf } from './picture';
import { attributeOf, elementAt, numbersIn, rootOf } from './svg';

/**
 * A figure is one drawing that holds the parts, the joints and the movement. Its top-level groups are the parts, from
 * back to front; each starts a line and has a `data-` attribute:
 * - `data-parent`: what it hangs on; `data-joint="x y"`: the point it turns about (its parent's when left out),
 * - `data-skin="SAD"`: shown with that expression only,
 * - `data-inherit="noScale"`: keeps its size when the parent grows.
 *
 * `<metadata id="clips">` tells the movement: for each clip its length in seconds, and for each part the key frames
 * `[time, { r, x, y, sx, sy }]`: turn in degrees clockwise, shift and size. What is left out is at rest.
 *
 * The root may say `data-origin="x y"`, the point the figure stands on (else the middle of the lower edge), and
 * `data-unit="80"`, how large a pixel of the drawing is at scale 1 (some figures are shown at a scale of 0.01).
 */
export interface Figure {
  width: number;
  height: number;
  bleed: number;
  origin: Point;
  unit: number;
  /** What several parts draw with. */
  definitions: string;
  parts: Part[];
  clips: Record<string, Clip>;
}

export interface Part {
  id: string;
  parent?: Part;
  joint: Point;
  expression?: string;
  keepsSize: boolean;
  drawing: string;
}

export interface Clip {
  length: number;
  keys: Record<string, KeyFrame[]>;
}

export type Point = readonly [x: number, y: number];
export type KeyFrame = [time: number, change: Partial<Change>];
type Matrix = readonly [a: number, b: number, c: number, d: number, x: number, y: number];

export const atRest = { r: 0, x: 0, y: 0, sx: 1, sy: 1 };
export type Change = typeof atRest;

export function readFigure(svg: string): Figure {
  const { width, height, bleed } = canvasOf(svg);
  const parts = readParts(svg);
  return {
    width,
    height,
    bleed,
    origin: originOf(svg),
    unit: Number(attributeOf(rootOf(svg), 'data-unit') ?? 1),
    definitions: Array.from(svg.matchAll(/^<defs>[\s\S]*?<\/defs>/gm), ([text]) => text).join(''),
    parts,
    clips: readClips(svg, parts),
  };
}

/** Where the drawing stands. */
export function originOf(svg: string): Point {
  const { width, height } = canvasOf(svg);
  return pointIn(rootOf(svg), 'data-origin') ?? [width / 2, height];
}

function pointIn(tag: string, name: string): Point | undefined {
  const text = attributeOf(tag, name);
  if (text === undefined) return undefined;
  const [x, y] = numbersIn(text);
  if (x === undefined || y === undefined || Number.isNaN(x + y)) throw new Error(`${name}="${text}" is no point`);
  return [x, y];
}

function readParts(svg: string): Part[] {
  const groups = [...svg.matchAll(/^<g id="([\w-]+)"[^>]*\sdata-[^>]*>/gm)];
  const found = new Map<string, Part>();
  const read = (id: string, above: string[] = []): Part => {
    const known = found.get(id);
    if (known) return known;
    const group = groups.find(match => match[1] === id);
    if (!group || above.includes(id)) throw new Error(`"${above.at(-1)}" cannot hang on "${id}"`);
    const [tag] = group;
    const parentId = attributeOf(tag, 'data-parent');
    const parent = parentId === undefined ? undefined : read(parentId, [...above, id]);
    const joint = pointIn(tag, 'data-joint') ?? parent?.joint;
    if (!joint) throw new Error(`"${id}" needs a data-joint`);
    const part: Part = {
      id,
      parent,
      joint,
      expression: attributeOf(tag, 'data-skin'),
      keepsSize: attributeOf(tag, 'data-inherit') === 'noScale',
      drawing: elementAt(svg, group.index),
    };
    found.set(id, part);
    return part;
  };
  return groups.map(([, id]) => read(id!));
}

function readClips(svg: string, parts: Part[]): Record<string, Clip> {
  const json = /<metadata id="clips">([\s\S]*?)<\/metadata>/.exec(svg)?.[1];
  if (!json) throw new Error('a figure needs <metadata id="clips">');
  const clips: Record<string, Clip> = JSON.parse(json);
  const moving = Object.values(clips).flatMap(({ keys }) => Object.keys(keys));
  const stranger = moving.find(id => !parts.some(part => part.id === id));
  if (stranger) throw new Error(`the movement names "${stranger}", which is no part`);
  return clips;
}

/** Where the clip has moved a point of the part at that time. */
export function placeOf(part: Part, clip: Clip, time: number, point: Point): Point {
  return moved(matrixOf(part, clip, time), point);
}

/** A part turns about its joint, then follows its parent. */
function matrixOf(part: Part, clip: Clip, time: number): Matrix {
  const { r, x, y, sx, sy } = changeAt(clip.keys[part.id], time);
  const [jointX, jointY] = part.joint;
  const cos = Math.cos((r * Math.PI) / 180);
  const sin = Math.sin((r * Math.PI) / 180);
  const change: Matrix = [cos * sx, sin * sx, -sin * sy, cos * sy, jointX + x, jointY + y];
  const own = multiply(change, [1, 0, 0, 1, -jointX, -jointY]);
  if (!part.parent) return own;
  const parent = matrixOf(part.parent, clip, time);
  return multiply(part.keepsSize ? withoutSize(parent, [jointX + x, jointY + y]) : parent, own);
}

/** Values between key frames are eased. */
function changeAt(frames: readonly KeyFrame[] = [], time: number): Change {
  const next = frames.findIndex(([due]) => due > time);
  const [start, from] = frames.at(next < 0 ? -1 : Math.max(0, next - 1)) ?? [0, atRest];
  const [end, to] = frames[next] ?? [start, from];
  const share = end > start && time > start ? 0.5 - 0.5 * Math.cos((Math.PI * (time - start)) / (end - start)) : 0;
  const between = (key: keyof Change) => {
    const value = from[key] ?? atRest[key];
    return value + ((to[key] ?? atRest[key]) - value) * share;
  };
  return { r: between('r'), x: between('x'), y: between('y'), sx: between('sx'), sy: between('sy') };
}

/** The same place and turn, but nothing grows. */
function withoutSize(m: Matrix, fixed: Point): Matrix {
  const wide = Math.hypot(m[0], m[1]) || 1;
  const high = Math.hypot(m[2], m[3]) || 1;
  const turned: Matrix = [m[0] / wide, m[1] / wide, m[2] / high, m[3] / high, 0, 0];
  const [x, y] = moved(m, fixed);
  const [fromX, fromY] = moved(turned, fixed);
  return [turned[0], turned[1], turned[2], turned[3], x - fromX, y - fromY];
}

const moved = (m: Matrix, [x, y]: Point): Point => [m[0] * x + m[2] * y + m[4], m[1] * x + m[3] * y + m[5]];
const multiply = (a: Matrix, b: Matrix): Matrix => [
  a[0] * b[0] + a[2] * b[1],
  a[1] * b[0] + a[3] * b[1],
  a[0] * b[2] + a[2] * b[3],
  a[1] * b[2] + a[3] * b[3],
  ...moved(a, [b[4], b[5]]),
];
