/*
 * Turns a garden's description into pixels and a WebP file. paintGarden adds the things and pots
 * to the place's layers, has them painted and lays the results into one RGB picture; make loads
 * the garden by name and saves it.
 */
import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import sharp from 'sharp';
import { WIDTH } from '../scenes/canvas';
import { elementsOf, stepsOf } from '../scenes/layout';
import { Painter } from '../scenes/paint';
import { type Fixed, thing } from '../scenes/place';
import { loadProps } from '../scenes/props';
import { lay } from '../scenes/scene';
import { finish } from '../scenes/wash';
import { type Garden, HEIGHT, type Pot } from './garden';
import { openGarden } from './gardens';

export interface GardenPictureOrder {
  garden: string;
  picture: string;
}

/**
 * A pot of size 150 is drawn at scale 1, one of 180 at 1.2.
 */
const potThing = ({ x, y, size, look, colour }: Pot): Fixed =>
  thing(look, x, y, { scale: size / 150, on: 'ground', a: colour });

/** Paints a garden with all its pots, empty. */
export async function paintGarden({ place, things, pots }: Garden): Promise<Uint8ClampedArray> {
  // Sorted by their feet, so nearer things cover farther ones. They all come after the place's own
  // layers, whatever their height.
  const standing = [...things, ...pots.map(potThing)].sort((a, b) => a.y - b.y);
  const whole = { ...place, height: HEIGHT, layers: [...place.layers, ...standing] };
  const library = loadProps();
  const painted = await new Painter(whole).paint(stepsOf(elementsOf(whole, library), library, { things: [] }));
  const picture = new Uint8ClampedArray(WIDTH * HEIGHT * 3);
  for (const { layer } of painted) lay(picture, layer);
  await finish(
    [picture],
    place.light,
    painted.flatMap(({ step }) => ('prop' in step ? [step] : [])),
  );
  return picture;
}

/**
 * The buffer shares memory with the pixels and takes their whole ArrayBuffer, so a view of a part
 * won't do.
 */
export const asPicture = (pixels: Uint8ClampedArray) =>
  sharp(Buffer.from(pixels.buffer), { raw: { width: WIDTH, height: HEIGHT, channels: 3 } });

export async function make({ garden, picture }: GardenPictureOrder, assets: string): Promise<void> {
  const pixels = await paintGarden(await openGarden(garden));
  const file = join(assets, picture);
  // Makes missing folders on the way and accepts those that exist.
  await mkdir(dirname(file), { recursive: true });
  await writeFile(file, await asPicture(pixels).webp({ quality: 86, smartSubsample: true }).toBuffer());
}
