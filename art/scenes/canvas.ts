import { createHash } from 'node:crypto';
import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { deflateSync, inflateSync } from 'node:zlib';
import sharp from 'sharp';
import { styled } from '../workshop/style';

// Levels are built side by side, each in a process of its own: one core for each is the quickest.
sharp.concurrency(1);
sharp.cache(false);

/** Size of a level picture. */
export const WIDTH = 2048;
export const HEIGHT = 1152;

/** A rectangle of the picture. */
export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Painted pixels (red, green, blue, alpha) at their place in the picture. */
export interface Layer extends Frame {
  data: Buffer;
}

/** A whole picture: a level's, or a taller one. */
export const pictureOf = (height = HEIGHT): Frame => ({ x: 0, y: 0, width: WIDTH, height });

/** Height of a picture that is kept as red, green and blue. */
export const heightOf = (picture: Uint8ClampedArray): number => picture.length / (WIDTH * 3);

const filters = `<defs>
<filter id="far" x="-5%" y="-5%" width="110%" height="110%"><feGaussianBlur stdDeviation="2.5"/></filter>
<filter id="near" x="-20%" y="-20%" width="140%" height="140%" color-interpolation-filters="sRGB"><feColorMatrix values=".72 0 0 0 .02 0 .68 0 0 .02 0 0 .76 0 .05 0 0 0 1 0"/><feGaussianBlur stdDeviation="4"/></filter>
</defs>`;

/** A whole drawing from its parts: the given frame of it, with the look of the game. */
export function drawing(svg: string, { x, y, width, height }: Frame, scale = 1): Buffer {
  const size = `width="${Math.round(width * scale)}" height="${Math.round(height * scale)}"`;
  const open = `<svg xmlns="http://www.w3.org/2000/svg" ${size} viewBox="${x} ${y} ${width} ${height}" preserveAspectRatio="none">`;
  return Buffer.from(styled(`${open}<defs id="style"/>${filters}${svg}</svg>`));
}

export const rasterise = (source: Buffer) => sharp(source, { unlimited: true }).ensureAlpha().raw().toBuffer();

const shelf = new URL('../../node_modules/.cache/scenes/', import.meta.url);

/** Pixels of a frame of a drawing. */
export async function draw(svg: string, frame: Frame): Promise<Layer> {
  const source = drawing(svg, frame);
  return { ...frame, data: await once(source, () => rasterise(source)) };
}

/** What is larger than this in pixels is drawn once: its edges show least, and would take longest. */
const LARGE = 400_000;

/** Pixels of a frame of a drawing with smooth edges: drawn at twice the size and halved. */
export async function drawFine(svg: string, frame: Frame): Promise<Layer> {
  if (frame.width * frame.height > LARGE) return draw(svg, frame);
  const source = drawing(svg, frame, 2);
  return { ...frame, data: await once(source, async () => halved(await rasterise(source), frame)) };
}

function halved(fine: Buffer, { width, height }: Frame): Buffer {
  const data = Buffer.alloc(width * height * 4);
  const line = width * 8;
  for (let y = 0, to = 0; y < height; y++) {
    for (let x = 0, from = y * 2 * line; x < width; x++, from += 8, to += 4) {
      let [r, g, b, sum] = [0, 0, 0, 0];
      for (const i of [from, from + 4, from + line, from + line + 4]) {
        const alpha = fine[i + 3]!;
        sum += alpha;
        r += fine[i]! * alpha;
        g += fine[i + 1]! * alpha;
        b += fine[i + 2]! * alpha;
      }
      if (sum) [data[to], data[to + 1], data[to + 2], data[to + 3]] = [r / sum, g / sum, b / sum, sum / 4];
    }
  }
  return data;
}

/** The whole picture drawn small and enlarged: soft, as the eye sees what it doesn't look at. */
export function outOfFocus(svg: string, picture: Frame): Promise<Buffer> {
  const source = drawing(svg, picture, 1 / 3);
  const enlarge = () =>
    sharp(source)
      .resize(picture.width, picture.height, { fit: 'fill', kernel: 'cubic' })
      .blur(1.2)
      .ensureAlpha()
      .raw()
      .toBuffer();
  return once(Buffer.concat([source, Buffer.from('enlarged')]), enlarge);
}

/** What was drawn once is kept and only taken from the shelf. */
async function once(source: Buffer, paint: () => Promise<Buffer>): Promise<Buffer> {
  const kept = new URL(createHash('sha1').update(source).digest('hex'), shelf);
  try {
    return inflateSync(readFileSync(kept));
  } catch {
    const data = await paint();
    const fresh = new URL(`${kept.href}.${process.pid}`);
    mkdirSync(shelf, { recursive: true });
    writeFileSync(fresh, deflateSync(data, { level: 1 }));
    renameSync(fresh, kept);
    return data;
  }
}

const SKETCH = 8;

/** The frame that a drawing fills in a picture, found on a small sketch of it; nothing when it is empty. */
export async function extentOf(svg: string, margin: number, picture: Frame): Promise<Frame | undefined> {
  const plain = svg.replace(/ filter="[^"]*"/g, '');
  const bleed = { x: -SKETCH * 8, y: -SKETCH * 8, width: WIDTH + SKETCH * 16, height: picture.height + SKETCH * 16 };
  const data = await rasterise(drawing(plain, bleed, 1 / SKETCH));
  const columns = bleed.width / SKETCH;
  let [left, right, top, bottom] = [columns, -1, 1e9, -1];
  for (let i = 3; i < data.length; i += 4) {
    if (!data[i]) continue;
    const x = ((i - 3) / 4) % columns;
    const y = Math.floor((i - 3) / 4 / columns);
    left = Math.min(left, x);
    right = Math.max(right, x);
    top = Math.min(top, y);
    bottom = Math.max(bottom, y);
  }
  if (right < 0) return undefined;
  const x = Math.max(-40, bleed.x + left * SKETCH - margin);
  const y = Math.max(-40, bleed.y + top * SKETCH - margin);
  return {
    x,
    y,
    width: Math.min(WIDTH + 40, bleed.x + (right + 1) * SKETCH + margin) - x,
    height: Math.min(picture.height + 40, bleed.y + (bottom + 1) * SKETCH + margin) - y,
  };
}

/** Softens a field of numbers, the same amount in every direction. */
export function soften(field: Float32Array, width: number, height: number, reach: number): Float32Array {
  const rows = new Float32Array(field.length);
  const result = new Float32Array(field.length);
  const share = 1 / (2 * reach + 1);
  for (let y = 0; y < height; y++) {
    let sum = 0;
    for (let x = -reach; x < width; x++) {
      if (x + reach < width) sum += field[y * width + x + reach]!;
      if (x > reach) sum -= field[y * width + x - reach - 1]!;
      if (x >= 0) rows[y * width + x] = sum * share;
    }
  }
  const sums = new Float32Array(width);
  for (let y = -reach; y < height; y++) {
    const enter = (y + reach) * width;
    const leave = (y - reach - 1) * width;
    for (let x = 0; x < width; x++) {
      if (y + reach < height) sums[x]! += rows[enter + x]!;
      if (leave >= 0) sums[x]! -= rows[leave + x]!;
      if (y >= 0) result[y * width + x] = sums[x]! * share;
    }
  }
  return result;
}
