import { decode } from '@msgpack/msgpack';

/** A baked figure (".creature_pack"): triangles on one picture, and where their corners stand in each key frame. */
export interface FigurePack {
  /** Size at scale 1. */
  width: number;
  height: number;
  /** The point it stands on, as a share of width and height; all points are counted from there. */
  originX: number;
  originY: number;
  /** u, v of each point in the picture. */
  uvs: number[];
  /** From back to front. */
  parts: FigurePart[];
  clips: Record<string, FigureClip>;
}

export interface FigurePart {
  /** Three points each. */
  triangles: number[];
  /** The part shows with this expression only. */
  expression?: string;
}

export interface FigureClip {
  /** When each key frame is due, in seconds; the last one ends the loop. */
  times: number[];
  /** x, y of every point, by key frame. */
  frames: number[][];
}

const known = new WeakMap<object, FigurePack>();

/** Reads the file once, however many figures are made of it. */
export function readFigurePack(file: ArrayBuffer | Uint8Array): FigurePack {
  const pack = known.get(file) ?? check(decode(file));
  known.set(file, pack);
  return pack;
}

function check(data: unknown): FigurePack {
  const pack = data as Partial<FigurePack> | null;
  if (!Array.isArray(pack?.uvs) || !Array.isArray(pack.parts) || !pack.clips) throw new Error('this file is no figure');
  const clips = Object.entries(pack.clips);
  if (!clips.length) throw new Error('the figure has no animation');
  for (const [name, { times, frames }] of clips) {
    if (!times.length || times.length !== frames.length || frames.some(points => points.length !== pack.uvs!.length))
      throw new Error(`the figure's animation "${name}" is incomplete`);
  }
  return pack as FigurePack;
}
