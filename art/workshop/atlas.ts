import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { MaxRectsPacker, Rectangle } from 'maxrects-packer';
import sharp from 'sharp';
import { paintFrame } from './frame';
import { encode } from './picture';

/** An atlas of the game: its place without ending, and the drawing of each frame. */
export interface AtlasOrder {
  atlas: string;
  frames: { name: string; drawing: string; night?: boolean }[];
}

const largestSheet = 2048;
const padding = 2;

/** A frame on its way onto the sheet. */
class Frame extends Rectangle {
  constructor(
    readonly name: string,
    readonly picture: Buffer,
    width: number,
    height: number,
  ) {
    super(width, height);
  }
}

async function draw({ name, drawing, night }: AtlasOrder['frames'][number]): Promise<Frame> {
  try {
    const picture = await paintFrame(drawing, night);
    const { data, info } = await picture.png({ compressionLevel: 1 }).toBuffer({ resolveWithObject: true });
    return new Frame(name, data, info.width, info.height);
  } catch (error) {
    throw new Error(`${drawing}: ${error instanceof Error ? error.message : error}`);
  }
}

/** Repeats the outermost pixels once, so that frames put side by side or stretched show no seam. */
const withRim = (picture: Buffer) =>
  sharp(picture).extend({ top: 1, right: 1, bottom: 1, left: 1, extendWith: 'copy' }).png().toBuffer();

/** Frames on as small a sheet as will do; many large ones only find room when they may use all of it. */
function packed(frames: Frame[]) {
  const [small, whole] = [true, false].map(smart => {
    const packer = new MaxRectsPacker<Frame>(largestSheet, largestSheet, padding, {
      border: padding,
      pot: false,
      smart,
    });
    packer.addArray(frames.map(({ name, picture, width, height }) => new Frame(name, picture, width, height)));
    return packer.bins;
  });
  return small!.length > 1 ? whole! : small!;
}

/** Packs frames onto one sheet and writes it with the places of its frames beside it. */
export async function make({ atlas, frames }: AtlasOrder, assets: string): Promise<void> {
  const [sheet, ...more] = packed(await Promise.all(frames.map(draw)));
  if (!sheet || more.length || sheet.rects.some(frame => frame.oversized)) {
    throw new Error(`its frames do not fit on one sheet of ${largestSheet} pixels`);
  }
  const { width, height } = sheet;
  const placed = sheet.rects.toSorted((a, b) => a.name.localeCompare(b.name, 'en', { numeric: true }));
  const pictures = placed.map(async ({ picture, x, y }) => ({
    input: await withRim(picture),
    left: x - 1,
    top: y - 1,
  }));
  const page = sharp({ create: { width, height, channels: 4, background: '#0000' } }).composite(
    await Promise.all(pictures),
  );
  const file = join(assets, atlas);
  await mkdir(dirname(file), { recursive: true });
  await writeFile(`${file}.webp`, await encode(page, 'webp'));
  await writeFile(`${file}.json`, JSON.stringify(places(`${atlas.split('/').at(-1)}.webp`, width, height, placed)));
}

/** The layout by which the engine finds the frames. */
const places = (image: string, w: number, h: number, frames: Frame[]) => ({
  frames: Object.fromEntries(
    frames.map(({ name, x, y, width, height }) => [name, { frame: { x, y, w: width, h: height } }]),
  ),
  meta: { image, size: { w, h }, scale: 1 },
});
