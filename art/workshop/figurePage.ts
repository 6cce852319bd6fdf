import { MaxRectsPacker, Rectangle } from 'maxrects-packer';
import sharp, { type Sharp } from 'sharp';
import type { Figure, Part, Point } from './figure';
import { draw, half } from './picture';

const largestPage = 2048;
const gap = 4;

/** A part drawn alone and trimmed: where it lies in the drawing (`left`, `top`), and on the page (`x`, `y`). */
export class CutOut extends Rectangle {
  constructor(
    readonly part: Part,
    readonly picture: Buffer,
    readonly left: number,
    readonly top: number,
    width: number,
    height: number,
  ) {
    super(width, height);
  }

  /** Upper left, upper right, lower left, lower right. */
  corners(): Point[] {
    const [right, bottom] = [this.left + this.width, this.top + this.height];
    return [
      [this.left, this.top],
      [right, this.top],
      [this.left, bottom],
      [right, bottom],
    ];
  }
}

export interface FigurePage {
  width: number;
  height: number;
  picture: Sharp;
  /** From back to front. */
  cutOuts: CutOut[];
}

/** Draws every part of a figure alone and packs them into one picture. */
export async function figurePage(figure: Figure): Promise<FigurePage> {
  const cutOuts = await Promise.all(figure.parts.map(part => cutOut(figure, part)));
  const packer = new MaxRectsPacker<CutOut>(largestPage, largestPage, gap, { pot: false, border: 2 });
  packer.addArray([...cutOuts]);
  const [page, ...more] = packer.bins;
  if (!page || more.length || page.rects.some(rect => rect.oversized)) {
    throw new Error(`its parts do not fit into one picture of ${largestPage} pixels`);
  }
  const { width, height } = page;
  const composed = sharp({ create: { width, height, channels: 4, background: '#0000' } }).composite(
    cutOuts.map(({ picture, x, y }) => ({ input: picture, left: x, top: y })),
  );
  return { width, height, cutOuts, picture: composed };
}

async function cutOut({ width, height, bleed, definitions }: Figure, part: Part): Promise<CutOut> {
  const drawing = `<defs id="style"/>${definitions}${part.drawing}`;
  const whole = { left: -bleed, top: -bleed, width: width + 2 * bleed, height: height + 2 * bleed };
  const box = await sketched(drawing.replace(/\sfilter="[^"]*"/g, ''), whole);
  const exact = await trimmed(drawing, overlap(grown(box, inkWidth), whole));
  return new CutOut(part, exact.picture, exact.left, exact.top, exact.width, exact.height);
}

interface Box {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** How far the ink filters draw over a shape's edge, at most. */
const inkWidth = 12;

const grown = (box: Box, by: number): Box => ({
  left: box.left - by,
  top: box.top - by,
  width: box.width + 2 * by,
  height: box.height + 2 * by,
});

function overlap(a: Box, b: Box): Box {
  const left = Math.max(a.left, b.left);
  const top = Math.max(a.top, b.top);
  const right = Math.min(a.left + a.width, b.left + b.width);
  return { left, top, width: right - left, height: Math.min(a.top + a.height, b.top + b.height) - top };
}

const svgOf = (drawing: string, { left, top, width, height }: Box, scale: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${left} ${top} ${width} ${height}" ` +
  `preserveAspectRatio="none" width="${Math.ceil(width * scale)}" height="${Math.ceil(height * scale)}">${drawing}</svg>`;

/** Where something is drawn, roughly: a small picture tells it soon. */
async function sketched(drawing: string, whole: Box): Promise<Box> {
  const coarse = 4;
  const small = await draw(svgOf(drawing, whole, 1 / coarse));
  const { info } = await small.trim({ background: '#0000', threshold: 0 }).toBuffer({ resolveWithObject: true });
  return {
    left: whole.left - coarse * ((info.trimOffsetLeft ?? 0) + 1),
    top: whole.top - coarse * ((info.trimOffsetTop ?? 0) + 1),
    width: coarse * (info.width + 2),
    height: coarse * (info.height + 2),
  };
}

/** Draws what lies in the box and cuts off the empty edges. Filters cost by the size of the whole picture. */
async function trimmed(drawing: string, box: Box): Promise<Box & { picture: Buffer }> {
  const { left, top, width, height } = box;
  const drawn = await (await half(svgOf(drawing, box, 2), width, height)).png({ compressionLevel: 1 }).toBuffer();
  const { data, info } = await sharp(drawn)
    .trim({ background: '#0000', threshold: 0 })
    .png({ compressionLevel: 1 })
    .toBuffer({ resolveWithObject: true });
  return {
    picture: data,
    left: left - (info.trimOffsetLeft ?? 0),
    top: top - (info.trimOffsetTop ?? 0),
    width: info.width,
    height: info.height,
  };
}
