import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import type { Sharp } from 'sharp';
import { withEvenGround } from './evenGround';
import { drawn } from './layers';
import { lettered } from './lettering';
import { namesUsedBy, styled } from './style';
import { attributeOf, elementAt, numbersIn, rootOf } from './svg';

export const formats = ['png', 'webp', 'jpg'] as const;
export type PictureFormat = (typeof formats)[number];

/** What the root element of a drawing says about the picture. */
export interface Canvas {
  x: number;
  y: number;
  width: number;
  height: number;
  /** How far shapes run over the edge; the ink would draw a rim along the border of a full picture otherwise. */
  bleed: number;
  format: PictureFormat;
}

export function canvasOf(svg: string): Canvas {
  const root = rootOf(svg);
  if (!root) throw new Error('this is no SVG drawing');
  const [x, y, width, height] = numbersIn(attributeOf(root, 'viewBox') ?? '');
  if (x === undefined || y === undefined || !(width! > 0 && height! > 0)) {
    throw new Error('the drawing needs viewBox="0 0 width height"');
  }
  const name = attributeOf(root, 'data-format') ?? 'png';
  const format = formats.find(known => known === name);
  if (!format) throw new Error(`data-format="${name}" is none of ${formats.join(', ')}`);
  return { x, y, width: width!, height: height!, bleed: Number(attributeOf(root, 'data-bleed') ?? 0), format };
}

/** The picture library draws nothing, and says nothing, where a name is misspelt: so we look first. */
function checkNames(svg: string): void {
  const known = new Set(Array.from(svg.matchAll(/\sid="([^"]+)"/g), ([, id]) => id!));
  const unknown = new Set(namesUsedBy(svg).filter(name => !known.has(name)));
  if (unknown.size) throw new Error(`nothing is called ${[...unknown].map(name => `"${name}"`).join(', ')}`);
}

/**
 * The night of a drawing made by day: groups marked `data-only="day"` go, "night-sky" comes in behind,
 * "night-light" shines on top, and all else is seen through the night filter.
 */
function byNight(svg: string): string {
  const { rest, groups } = withoutTimes(svg);
  return rest
    .replace('<defs id="style"/>', `$&${groups['night-sky']}<g filter="url(#night)">`)
    .replace(/<\/svg>\s*$/, `</g>${groups['night-light']}</svg>`);
}

const byDay = (svg: string) => withoutTimes(svg, 'day').rest;

function withoutTimes(svg: string, kept?: string): { rest: string; groups: Record<string, string> } {
  const groups: Record<string, string> = { day: '', 'night-sky': '', 'night-light': '' };
  let rest = svg;
  for (const { 1: time = '', index } of svg.matchAll(/<g\b[^>]*\sdata-only="([\w-]+)"/g)) {
    const group = elementAt(svg, index);
    groups[time] += group;
    if (time !== kept) rest = rest.replace(group, '');
  }
  return { rest, groups };
}

/** Draws an SVG as it is, once its style and lettering are in. */
export async function draw(svg: string): Promise<Sharp> {
  const ready = styled(lettered(svg));
  checkNames(ready);
  return drawn(ready);
}

/** Draws at twice the size and shrinks: filters have hard edges otherwise. */
export const half = async (svg: string, width: number, height: number) => (await draw(svg)).resize(width, height);

const largestDoubled = 1200;

/** Draws a picture from its SVG source. */
export async function paint(svg: string, { scale = 1, night = false } = {}): Promise<Sharp> {
  const { x, y, width, height, bleed } = canvasOf(svg);
  const wide = width + 2 * bleed;
  const high = height + 2 * bleed;
  const density = scale * (width * scale > largestDoubled ? 1 : 2);
  const size = `viewBox="${x - bleed} ${y - bleed} ${wide} ${high}" width="${wide * density}" height="${high * density}"`;
  const root = rootOf(svg);
  const sizedRoot = root.replace(/\s(viewBox|width|height)="[^"]*"/g, '').replace('<svg', `<svg ${size}`);
  const sized = (night ? byNight(svg) : byDay(svg)).replace(root, sizedRoot);
  const picture = await half(sized, Math.round(wide * scale), Math.round(high * scale));
  if (!bleed) return picture;
  return picture.extract({
    left: Math.round(bleed * scale),
    top: Math.round(bleed * scale),
    width: Math.round(width * scale),
    height: Math.round(height * scale),
  });
}

/** Half transparent nearly everywhere: with few colours it would show rings. */
async function isGlow(picture: Sharp): Promise<boolean> {
  const opacity = await picture.clone().ensureAlpha().extractChannel(3).raw().toBuffer();
  const seen = opacity.filter(value => value > 0);
  return seen.filter(value => value > 8 && value < 247).length > seen.length / 2;
}

/** The picture as a file of the game. */
export async function encode(picture: Sharp, format: PictureFormat): Promise<Buffer> {
  switch (format) {
    case 'png':
      // A palette looks the same and weighs a quarter.
      return picture.png({ compressionLevel: 9, palette: !(await isGlow(picture)), quality: 92 }).toBuffer();
    case 'webp':
      return (await withEvenGround(picture)).webp({ quality: 90, alphaQuality: 100, smartSubsample: true }).toBuffer();
    case 'jpg':
      return picture.flatten({ background: '#FFFFFF' }).jpeg({ quality: 88, mozjpeg: true }).toBuffer();
  }
}

/** A picture of the game and the drawing it comes from. */
export interface PictureOrder {
  drawing: string;
  picture: string;
  night?: boolean;
}

export async function make({ drawing, picture, night }: PictureOrder, assets: string): Promise<void> {
  const svg = await readFile(drawing, 'utf8');
  const file = join(assets, picture);
  await mkdir(dirname(file), { recursive: true });
  await writeFile(file, await encode(await paint(svg, { night }), canvasOf(svg).format));
}
