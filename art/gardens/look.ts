/*
 * Writes three PNG pictures of one garden for looking at: empty, full of dirt and flowers, and
 * with its regions outlined. The garden is painted once, and the overlays are put on that one
 * picture. Regions count y upwards from the top edge, so their y is negated wherever it is used in
 * the picture. Drawings are read by paths relative to the working directory, which has to be the
 * root of the project.
 */
import { readdirSync, readFileSync } from 'node:fs';
import sharp, { type OverlayOptions } from 'sharp';
import { drawing, rasterise } from '../scenes/canvas';
import { paint } from '../workshop/picture';
import { type Garden, HEIGHT, regionsOf } from './garden';
import { openGarden } from './gardens';
import { asPicture, paintGarden } from './picture';

const WIDTH = 2048;

/** The marked places over the picture: pots with what a tap on them covers, grow points, dirt. */
function overlay(garden: Garden): string {
  return regionsOf(garden)
    .filter(({ label }) => !label.includes('_size_'))
    .map(({ label, x, y, width, height }) => {
      // x is the middle of the box, while top is already a height in the picture.
      const box = (top: number, high: number, colour: string) =>
        `<rect x="${x - width / 2}" y="${top}" width="${width}" height="${high}" fill="none" stroke="${colour}" stroke-width="3"/>`;
      if (label.includes('grow')) return `<circle cx="${x}" cy="${-y}" r="7" fill="#f0f"/>`;
      const name = `<text x="${x - width / 2 + 6}" y="${-y + 12}" font-size="34" font-weight="bold" fill="#fff" stroke="#000" stroke-width="1">${label}</text>`;
      if (label.startsWith('dirt')) return box(-y - height / 2, height, '#f80') + name;
      // The blue box for taps ends just below the pot's middle: with a height of 100 around 600 it
      // runs from 390 to 610, the red one from 550 to 650.
      return box(-y - height / 2, height, '#f00') + box(-y - 2.1 * height, 2.2 * height, '#08f') + name;
    })
    .join('');
}

async function dirtOf({ dirt }: Garden): Promise<OverlayOptions[]> {
  return Promise.all(
    dirt.map(async ([x, y, kind]) => {
      const picture = await paint(readFileSync(`art/gardens/dirt/${kind}.svg`, 'utf8'));
      // The compositor wants the upper left corner, so the spot is moved 80 left and 45 up.
      return { input: await picture.png().toBuffer(), left: x - 80, top: y - 45 };
    }),
  );
}

/** Every pot with a flower of the valley or the shop, as large as the game shows it. */
async function flowers({ pots }: Garden): Promise<OverlayOptions[]> {
  const drawings = readdirSync('art/dynamic/flower_packs', { recursive: true, encoding: 'utf8' })
    .filter(file => file.endsWith('.svg'))
    .map(file => readFileSync(`art/dynamic/flower_packs/${file}`, 'utf8'));
  // The grow points have to come in the order of the pots, one for each, as the size is looked up
  // by index. That happens before sorting, which puts the farthest flower first so that nearer
  // ones cover it.
  const grown = regionsOf({ pots, dirt: [] }).filter(({ label }) => label.includes('grow'));
  return Promise.all(
    grown
      .map((region, i) => ({ ...region, size: pots[i]!.size, drawing: drawings[(i * 7) % drawings.length]! }))
      .sort((a, b) => b.y - a.y)
      .map(async ({ x, y, size, drawing }) => {
        const picture = await (await paint(drawing, { scale: 0.4 })).png().toBuffer();
        const high = Math.round(1.1 * size);
        // The empty margin is cut off first, so the height applies to the flower itself and its
        // lowest pixel stands on the grow point.
        const { data, info } = await sharp(picture)
          .trim({ background: '#0000', threshold: 0 })
          .resize({ height: high })
          .toBuffer({ resolveWithObject: true });
        // A flower too high for the picture is pushed down to its upper edge, since top can't go
        // below 0.
        return { input: data, left: Math.round(x - info.width / 2), top: Math.max(0, -y - high) };
      }),
  );
}

/** Shows a garden empty, in full bloom, and with its marked places: npx tsx art/gardens/look.ts cottage out */
async function look(name: string, out: string): Promise<void> {
  const garden = await openGarden(name);
  const empty = await asPicture(await paintGarden(garden))
    .png()
    .toBuffer();
  const marks = await rasterise(drawing(overlay(garden), { x: 0, y: 0, width: WIDTH, height: HEIGHT }));
  // Raw pixels carry no header, so their size and four channels have to be told.
  const raw = { width: WIDTH, height: HEIGHT, channels: 4 as const };
  await sharp(empty).toFile(`${out}-empty.png`);
  await sharp(empty)
    .composite([...(await dirtOf(garden)), ...(await flowers(garden))])
    .toFile(`${out}-full.png`);
  await sharp(empty)
    .composite([{ input: marks, raw }])
    .toFile(`${out}-places.png`);
}

// Runs only when started as a script; importing the module paints nothing.
if (process.argv[1] === import.meta.filename) await look(process.argv[2]!, process.argv[3]!);
