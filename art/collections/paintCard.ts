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
  const framed = card === undefined ? await asCover(painted) : await asCard(painted);
  await framed.webp({ quality: 90, alphaQuality: 100, smartSubsample: true }).toFile(file);
}

async function paintPicture(picture: CardPicture, light: Light): Promise<Sharp> {
  const { width, height } = CARD;
  const library = loadProps();
  const place = { name: 'card', height, light, layers: [], colours: [] };
  const painter = new Painter(place);
  const sheet = new Uint8ClampedArray(WIDTH * height * 3); // the tools of the places need one as wide as theirs
  const things: Standing[] = [];
  for (const part of picture) {
    if (isPut(part)) {
      const thing = standing(part, library);
      things.push(thing);
      lay(sheet, typeof part.prop === 'string' ? await drawThing(thing, place) : await drawForm(thing, light));
    } else for (const { layer } of await painter.paint([part])) lay(sheet, layer);
  }
  await finish([sheet], light, things);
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
  return light(placed, from, { stands: !hangs && !wall, wall, shade: 0, round: 0.5 });
}

const box = (x: number, y: number, width: number, height: number, round: number) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${round}"`;

/** In the border of an empty card, whose place it takes. */
async function asCard(picture: Sharp): Promise<Sharp> {
  const { width, height } = CARD;
  const [outer, inner] = [
    'M67 12H843Q898 12 898 67V655Q898 710 843 710H67Q12 710 12 655V67Q12 12 67 12Z',
    box(45, 45, 820, 632, 30),
  ];
  const border = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><defs><linearGradient id="paper" x2="0" y2="1"><stop stop-color="#FFFCF0"/><stop offset=".5" stop-color="#FEF0D4"/><stop offset="1" stop-color="#EFD3A8"/></linearGradient></defs>
<path fill="url(#paper)" fill-rule="evenodd" stroke="#A87B58" stroke-width="5" d="${outer}M75 45Q45 45 45 75V647Q45 677 75 677H835Q865 677 865 647V75Q865 45 835 45Z"/>
<path d="M30 640V70Q30 27 70 27H830" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".8"/>${inner} fill="none" stroke="#C88A58" stroke-width="7"/></svg>`;
  const inside = await picture.extract({ left: 45, top: 45, width: 820, height: 632 }).png().toBuffer();
  return laidOut(width, height, await rounded(inside, 820, 632, 32), 45, 45, border);
}

/** Smaller and with round corners, so that it fits below the name of its set. */
async function asCover(picture: Sharp): Promise<Sharp> {
  const [left, top, width, height] = [20, 12, 324, 250];
  const inside = await picture
    .extract({ left: 45, top: 45, width: 820, height: 632 })
    .resize(width, height)
    .png()
    .toBuffer();
  const border = `<svg xmlns="http://www.w3.org/2000/svg" width="364" height="289">${box(left, top, width, height, 16)} fill="none" stroke="#C88A58" stroke-width="4"/></svg>`;
  return laidOut(364, 289, await rounded(inside, width, height, 16), left, top, border);
}

const rounded = (picture: Buffer, width: number, height: number, round: number) =>
  sharp(picture)
    .ensureAlpha()
    .composite([
      {
        input: Buffer.from(`<svg width="${width}" height="${height}">${box(0, 0, width, height, round)}/></svg>`),
        blend: 'dest-in',
      },
    ])
    .png()
    .toBuffer();

const laidOut = (width: number, height: number, input: Buffer, left: number, top: number, border: string) =>
  sharp({ create: { width, height, channels: 4, background: '#0000' } }).composite([
    { input, left, top },
    { input: Buffer.from(border) },
  ]);
