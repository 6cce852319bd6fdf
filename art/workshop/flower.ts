import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { encode as toBytes } from '@msgpack/msgpack';
import sharp from 'sharp';
import type { FigureClip, FigurePack } from '../../src/engine/figures/FigurePack';
import { originOf, readFigure } from './figure';
import { figurePage } from './figurePage';
import { encode, paint } from './picture';
import { atlasOf, growingParts, skeletonOf } from './skeleton';

/** A flower of the game: its place without ending, and the drawing it comes from. */
export interface FlowerOrder {
  drawing: string;
  flower: string;
  /** As it grows in the valley, or as it stands in the garden. */
  grows: boolean;
}

/** Writes the flower as it grows in the valley, part by part, or as it stands in the garden, in one piece. */
export async function make({ drawing, flower, grows }: FlowerOrder, assets: string): Promise<void> {
  const svg = await readFile(drawing, 'utf8');
  const file = join(assets, flower);
  await mkdir(dirname(file), { recursive: true });
  if (!grows) {
    await writeFile(`${file}_character_img.webp`, await gardenPicture(svg));
    await writeFile(`${file}_character_data.creature_pack`, toBytes(gardenFigure(), { forceFloat32: true }));
    return;
  }
  const figure = readFigure(svg);
  const missing = Object.keys(growingParts).filter(id => !figure.parts.some(part => part.id === id));
  if (missing.length) throw new Error(`a flower that grows needs ${missing.map(id => `<g id="${id}" …>`).join(', ')}`);
  const page = await figurePage(figure);
  await writeFile(`${file}.png`, await encode(page.picture, 'png'));
  await writeFile(`${file}.json`, JSON.stringify(skeletonOf(figure, page)));
  await writeFile(`${file}.atlas`, atlasOf(`${flower.split('/').at(-1)}.png`, page));
}

// ---- in the garden ----

const gardenSize = { width: 256, height: 300 };
/** Shops and books cut these rows off. */
const emptyRows = 2;
/** The garden shows flowers at a scale of 0.019. */
const gardenUnit = 29;

/** Flowers are drawn at this share of their size first: still larger than the garden wants them. */
const sketch = 0.5;

/** The whole flower, its foot in the middle of the lower edge. */
async function gardenPicture(svg: string): Promise<Buffer> {
  const drawn = await paint(svg, { scale: sketch });
  const { data, info } = await drawn.png({ compressionLevel: 1 }).toBuffer({ resolveWithObject: true });
  const origin = originOf(svg)[0] * sketch;
  const trimmed = await sharp(data).trim({ background: '#0000', threshold: 0 }).toBuffer({ resolveWithObject: true });
  const top = -(trimmed.info.trimOffsetTop ?? 0);
  const left = -(trimmed.info.trimOffsetLeft ?? 0);
  const reach = Math.max(origin - left, left + trimmed.info.width - origin);
  const high = info.height - top;
  const scale = Math.min((gardenSize.height - emptyRows) / high, gardenSize.width / 2 / reach);
  const whole = await sharp(data)
    .extract({ left: 0, top, width: info.width, height: high })
    .resize(Math.round(info.width * scale), Math.round(high * scale))
    .toBuffer({ resolveWithObject: true });
  const shift = Math.round(gardenSize.width / 2 - origin * scale);
  const inside = {
    left: Math.max(0, -shift),
    width: Math.min(gardenSize.width, whole.info.width + Math.min(0, shift)),
  };
  const cut = await sharp(whole.data)
    .extract({ ...inside, top: 0, height: whole.info.height })
    .toBuffer();
  const picture = sharp({ create: { ...gardenSize, channels: 4, background: '#0000' } }).composite([
    { input: cut, left: Math.max(0, shift), top: gardenSize.height - whole.info.height },
  ]);
  return encode(picture, 'webp');
}

/** How high the strips end that a flower in the garden is drawn in. The thinner ones are its neck, the last its head. */
const edges = [0, 0.15, 0.3, 0.45, 0.6, 1];
const NECK = { from: 0.15, to: 0.6 };
const framesPerSecond = 4;

/** The picture in strips from edge to edge, which bend like a stalk. There are few, as a full garden has many flowers. */
function gardenFigure(): FigurePack {
  const { width, height } = gardenSize;
  const net = edges.flatMap(up => [0, 1].map(across => ({ across, up })));
  const triangles = edges.slice(1).flatMap((_, strip) => [0, 1, 2, 1, 2, 3].map(corner => 2 * strip + corner));
  const clip = (seconds: number, bend: (turn: number) => Bend): FigureClip => {
    const times = Array.from({ length: seconds * framesPerSecond + 1 }, (_, i) => i / framesPerSecond);
    const frames = times.map(time => {
      const bent = bend(Math.sin((2 * Math.PI * time) / seconds));
      return net.flatMap(({ across, up }) => onStalk((across - 0.5) * width, up * height, bent));
    });
    return { times, frames };
  };
  return {
    width: width * gardenUnit,
    height: height * gardenUnit,
    originX: 0.5,
    originY: 1,
    uvs: net.flatMap(({ across, up }) => [across, 1 - up]),
    parts: [{ triangles }],
    clips: {
      default: clip(4, sway => ({ degrees: 5 * sway, from: 0, to: 1 })),
      unhealty: clip(6, sway => ({ degrees: 48 + 4 * sway, ...NECK })),
    },
  };
}

interface Bend {
  /** How far the tip leans over. */
  degrees: number;
  /** Between these heights the stalk bends; below it stands, above it is straight. */
  from: number;
  to: number;
}

/** Where a point goes that lies `side` of the stalk and `high` above its foot. */
function onStalk(side: number, high: number, { degrees, from, to }: Bend): [number, number] {
  const steps = 24;
  const share = (height: number) => Math.min(1, Math.max(0, (height / gardenSize.height - from) / (to - from)));
  const lean = (height: number) => ((degrees * Math.PI) / 180) * share(height);
  let [x, y] = [0, 0];
  for (let i = 0; i < steps; i++) {
    const angle = lean((high * (i + 0.5)) / steps);
    x += (Math.sin(angle) * high) / steps;
    y -= (Math.cos(angle) * high) / steps;
  }
  const angle = lean(high);
  return [(x + side * Math.cos(angle)) * gardenUnit, (y + side * Math.sin(angle)) * gardenUnit];
}
