import { mkdirSync, writeFileSync } from 'node:fs';
import sharp, { type Sharp } from 'sharp';
import { HEIGHT, WIDTH } from './canvas';
import { unfair } from './fairness';
import { icon } from './icon';
import { openPlace } from './places';
import { loadProps } from './props';
import { type Item, paintScene } from './scene';

/** A level to be built: its place, and its folder below `assets/`. */
export interface LevelOrder {
  place: string;
  folder: string;
}

/** Up to this height or width the game enlarges an item in the early levels, out of its place in the picture. */
const SMALLEST_PICTURE = 94;

/** Writes the picture without its items, the items, their icons and boxes. An unfair level is refused. */
export async function make({ place, folder }: LevelOrder, assets: string): Promise<void> {
  const scene = await paintScene(await openPlace(place, loadProps()));
  const faults = await unfair(scene);
  if (faults.length) throw new Error(`${place}: ${faults.join('; ')}`);
  const into = `${assets}/${folder}`;
  mkdirSync(into, { recursive: true });
  await picture(scene.background).jpeg({ quality: 86, mozjpeg: true }).toFile(`${into}/bg.jpg`);
  await picture(scene.composite).resize(512).jpeg({ quality: 80, mozjpeg: true }).toFile(`${into}/thumbnail.jpg`);
  const boxes: Record<string, object> = {};
  for (const [i, item] of scene.items.entries()) {
    boxes[`item${i}`] = { [`item${i}`]: await cutOut(item, `${into}/item${i}.png`) };
    await (await icon(item)).toFile(`${into}/gui_item${i}.png`);
  }
  writeFileSync(`${into}/positions.json`, JSON.stringify({ skins: { default: boxes } }));
}

const picture = (pixels: Uint8ClampedArray): Sharp =>
  sharp(Buffer.from(pixels.buffer), { raw: { width: WIDTH, height: HEIGHT, channels: 3 } });

/** Writes an item and gives its box: the middle, counted upwards, and the size of the picture. */
async function cutOut({ x, y, width, height, data }: Item, file: string) {
  const [spareX, spareY] = [width, height].map(size => Math.max(0, Math.ceil((SMALLEST_PICTURE - size) / 2)));
  await sharp(data, { raw: { width, height, channels: 4 } })
    .extend({ left: spareX, right: spareX, top: spareY, bottom: spareY, background: '#0000' })
    .png({ compressionLevel: 9, palette: true, quality: 95, dither: 0.6 })
    .toFile(file);
  return { x: x + width / 2, y: -(y + height / 2), width: width + 2 * spareX!, height: height + 2 * spareY! };
}
