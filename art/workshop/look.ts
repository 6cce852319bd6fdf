/**
 * Draws one file to look at it: `npx tsx art/workshop/look.ts drawing.svg out.png [scale] [background | night]`.
 * A folder gives all its drawings side by side.
 */
import { readdir, readFile, stat } from 'node:fs/promises';
import { join } from 'node:path';
import sharp, { type Sharp } from 'sharp';
import { paint } from './picture';

const [source, target, scale = '1', background] = process.argv.slice(2);
if (!source || !target) {
  console.error('look.ts drawing.svg out.png [scale] [background | night]');
  process.exit(1);
}

const night = background === 'night';
const ground = night ? '#3B3A52' : background;

async function draw(file: string): Promise<Sharp> {
  try {
    return await paint(await readFile(file, 'utf8'), { scale: Number(scale), night });
  } catch (error) {
    throw new Error(`${file}: ${error instanceof Error ? error.message : error}`);
  }
}

/** All drawings of a folder in rows, as they come. */
async function sheet(folder: string): Promise<Sharp> {
  const files = (await readdir(folder)).filter(name => name.endsWith('.svg')).sort();
  const gap = 16;
  const place = { x: gap, y: gap, row: 0 };
  const width = 1600;
  const pictures = [];
  for (const name of files) {
    const { data, info } = await (await draw(join(folder, name))).png().toBuffer({ resolveWithObject: true });
    if (place.x > gap && place.x + info.width + gap > width) {
      place.x = gap;
      place.y += place.row + gap;
      place.row = 0;
    }
    pictures.push({ input: data, left: place.x, top: place.y, right: place.x + info.width });
    place.x += info.width + gap;
    place.row = Math.max(place.row, info.height);
  }
  const right = Math.max(...pictures.map(picture => picture.right)) + gap;
  return sharp({
    create: { width: right, height: place.y + place.row + gap, channels: 4, background: '#0000' },
  }).composite(pictures);
}

const picture = (await stat(source)).isDirectory() ? await sheet(source) : await draw(source);
const flat = ground ? sharp(await picture.png().toBuffer()).flatten({ background: ground }) : picture;
await flat.png().toFile(target);
