import { mkdir } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import sharp, { type Sharp } from 'sharp';
import { drawFine, type Layer, WIDTH } from '../scenes/canvas';
import type { Standing } from '../scenes/layout';
import { light } from '../scenes/light';
import { drawThing, Painter } from '../scenes/paint';
import type { Light } from '../scenes/place';
import { loadProps } from '../scenes/props';
import { lay } from '../scenes/scene';
import { finish } from '../scenes/wash';
import { CARD, type CardPicture, type CardSetPictures, isPut, standing } from './picture';

export interface CardOrder {
  /** The module that holds the set's pictures. */
  set: string;
  /** The card's name; the cover has none. */
  card?: string;
  target: string;
}

/** Paints a picture card, or the cover of its set. */
export async function make({ set, card, target }: CardOrder, assets: string): Promise<void> {
  const { default: pictures }: { default: CardSetPictures } = await import(pathToFileURL(set).href);
  const picture = card === undefined ? pictures.cover : pictures.cards[card];
  if (!picture) throw new Error(`there is no picture of "${card}"`);
  const painted = await paintPicture(picture, pictures.light);
  const file = join(assets, target);
  await mkdir(dirname(file), { recursive: true });
  const finished = card === undefined ? await asCover(painted) : await asCard(painted);
  await finished.webp({ quality: 90, alphaQuality: 100, smartSubsample: true }).toFile(file);
}

async function paintPicture(picture: CardPicture, from: Light): Promise<Sharp> {
  const { width, height } = CARD;
  const library = loadProps();
  const place = { name: 'card', height, light: from, layers: [], colours: [] };
  const painter = new Painter(place);
  const sheet = new Uint8ClampedArray(WIDTH * height * 3); // the tools of the places need one as wide as theirs
  const things: Standing[] = [];
  for (const part of picture) {
    if (isPut(part)) {
      const thing = standing(part, library);
      things.push(thing);
      lay(sheet, typeof part.prop === 'string' ? await drawThing(thing, place) : await drawForm(thing, from));
    } else for (const { layer } of await painter.paint([part])) lay(sheet, layer);
  }
  await finish([sheet], from, things);
  const whole = sharp(Buffer.from(sheet.buffer), { raw: { width: WIDTH, height, channels: 3 } });
  const { data, info } = await whole
    .extract({ left: 0, top: 0, width, height })
    .raw()
    .toBuffer({ resolveWithObject: true });
  return sharp(data, { raw: info });
}

/** What is drawn for a card is large in it: the light rounds it more gently than the small things. */
async function drawForm({ prop, x, y, scale, flip, turn, on, wall }: Standing, from: Light): Promise<Layer> {
  const hangs = on === 'hang';
  const pivot = hangs ? 0 : prop.height;
  const reach = Math.ceil((turn ? Math.hypot(prop.width / 2, prop.height) : prop.width / 2) * scale) + 14;
  const [above, below] = turn ? [reach, reach] : [pivot * scale + 14, (prop.height - pivot) * scale + 14];
  const frame = { x: -reach, y: -Math.ceil(above), width: 2 * reach, height: Math.ceil(above) + Math.ceil(below) };
  const copy = `rotate(${turn}) scale(${flip ? -scale : scale} ${scale}) translate(${-prop.width / 2} ${-pivot})`;
  const bare = await drawFine(`<g transform="${copy}">${prop.svg}</g>`, frame);
  const placed = { ...bare, x: Math.round(x) + frame.x, y: Math.round(y) + frame.y };
  return light(placed, from, { stands: on === 'ground', wall, shade: 0, round: 0.4 });
}

/** What the border leaves free. */
const inside = { left: 45, top: 45, width: 820, height: 632 };

/** In the border of an empty card, whose place it takes. */
async function asCard(picture: Sharp): Promise<Sharp> {
  const border = `<linearGradient id="paper" x2="0" y2="1"><stop stop-color="#FFFCF0"/><stop offset=".5" stop-color="#FEF0D4"/><stop offset="1" stop-color="#EFD3A8"/></linearGradient>
<path fill="url(#paper)" fill-rule="evenodd" stroke="#A87B58" stroke-width="5" d="M67 12H843Q898 12 898 67V655Q898 710 843 710H67Q12 710 12 655V67Q12 12 67 12ZM75 45Q45 45 45 75V647Q45 677 75 677H835Q865 677 865 647V75Q865 45 835 45Z"/>
<g fill="none"><rect x="23" y="22" width="864" height="678" rx="46" stroke="#fff" stroke-width="5" opacity=".55"/><rect x="45" y="45" width="820" height="632" rx="30" stroke="#C88A58" stroke-width="7"/></g>`;
  return framed(await rounded(picture, inside, 32), inside, CARD, border);
}

/** Smaller and without a border, so that it fits below the name of its set. */
async function asCover(picture: Sharp): Promise<Sharp> {
  const place = { left: 20, top: 12, width: 324, height: 250 };
  const line = '<rect x="20" y="12" width="324" height="250" rx="16" fill="none" stroke="#C88A58" stroke-width="4"/>';
  return framed(await rounded(picture, place, 16), place, { width: 364, height: 289 }, line);
}

interface Size {
  width: number;
  height: number;
}

async function rounded(picture: Sharp, { width, height }: Size, corner: number): Promise<Buffer> {
  const shape = `<svg width="${width}" height="${height}"><rect width="${width}" height="${height}" rx="${corner}"/></svg>`;
  const fitted = await picture.extract(inside).resize(width, height).ensureAlpha().png().toBuffer();
  return sharp(fitted)
    .composite([{ input: Buffer.from(shape), blend: 'dest-in' }])
    .png()
    .toBuffer();
}

const framed = (input: Buffer, { left, top }: typeof inside, { width, height }: Size, border: string) =>
  sharp({ create: { width, height, channels: 4, background: '#0000' } }).composite([
    { input, left, top },
    {
      input: Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${border}</svg>`),
    },
  ]);
