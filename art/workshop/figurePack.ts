import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { encode as toBytes } from '@msgpack/msgpack';
import type { FigureClip, FigurePack, FigurePart } from '../../src/engine/figures/FigurePack';
import { type Clip, type Figure, type Point, placeOf, readFigure } from './figure';
import { type FigurePage, figurePage } from './figurePage';
import { encode } from './picture';

/** A figure of the game: its place without ending, and the drawing it comes from. */
export interface FigureOrder {
  drawing: string;
  figure: string;
}

const framesPerSecond = 8;

/** Writes the figure file and its picture. */
export async function make({ drawing, figure }: FigureOrder, assets: string): Promise<void> {
  const drawn = readFigure(await readFile(drawing, 'utf8'));
  const page = await figurePage(drawn);
  const file = join(assets, figure);
  await mkdir(dirname(file), { recursive: true });
  await writeFile(`${file}.webp`, await encode(page.picture, 'webp'));
  await writeFile(`${file}.creature_pack`, toBytes(figurePack(drawn, page), { forceFloat32: true }));
}

/** Four points and two triangles for each part, and where the clips move them. */
export function figurePack(figure: Figure, { cutOuts, width, height }: FigurePage): FigurePack {
  const points = cutOuts.flatMap(cutOut => cutOut.corners().map(corner => ({ part: cutOut.part, corner })));
  const frame = (clip: Clip, time: number) =>
    points.flatMap(({ part, corner }) => inGame(figure, placeOf(part, clip, time, corner)));
  const bake = (clip: Clip): FigureClip => {
    const times = frameTimes(clip);
    return { times, frames: times.map(time => frame(clip, time)) };
  };
  return {
    width: figure.width * figure.unit,
    height: figure.height * figure.unit,
    originX: figure.origin[0] / figure.width,
    originY: figure.origin[1] / figure.height,
    uvs: cutOuts.flatMap(({ x, y, width: w, height: h }) => {
      const [left, top, right, bottom] = [x / width, y / height, (x + w) / width, (y + h) / height];
      return [left, top, right, top, left, bottom, right, bottom];
    }),
    parts: cutOuts.map(({ part: { expression } }, i): FigurePart => {
      const triangles = [0, 1, 2, 1, 2, 3].map(corner => i * 4 + corner);
      return expression === undefined ? { triangles } : { triangles, expression };
    }),
    clips: Object.fromEntries(Object.entries(figure.clips).map(([name, clip]) => [name, bake(clip)])),
  };
}

/** Points are counted from where the figure stands. */
const inGame = ({ origin, unit }: Figure, [x, y]: Point) => [(x - origin[0]) * unit, (y - origin[1]) * unit];

/** Evenly, and wherever a part has a key frame of its own: a blink is short. */
function frameTimes({ length, keys }: Clip): number[] {
  const even = Array.from({ length: Math.ceil(length * framesPerSecond) }, (_, i) => i / framesPerSecond);
  const own = Object.values(keys).flatMap(frames => frames.map(([time]) => time));
  return [...new Set([...even, ...own, length])].sort((a, b) => a - b);
}
