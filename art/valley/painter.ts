import sharp, { type Sharp } from 'sharp';
import { frameSize, type PictureName, pictures } from '../../src/menu/valleyLayout';
import { draw, type Frame, type Layer } from '../scenes/canvas';
import { find, type Standing } from '../scenes/layout';
import { light } from '../scenes/light';
import { brushOver, drawThing } from '../scenes/paint';
import type { Art, Blend, Fixed, Place } from '../scenes/place';
import { loadProps } from '../scenes/props';
import type { Point } from '../scenes/space';
import { blendTable, grade } from '../scenes/wash';
import type { FramePainter } from '../workshop/frame';
import { definitionsFor } from '../workshop/style';

/** Colour that's laid only over what is painted already: sun on a hill, shade under a crown. */
export interface Glaze {
  glaze: string;
  blend: Blend;
}
export const glaze = (blend: Blend, ...svg: string[]): Glaze => ({ glaze: svg.join(''), blend });

/** One of the valley's pictures, from back to front, in the pixels of a screen of 1920 × 1080. */
export interface Landscape {
  painted: (Art | Fixed | Glaze | (Art | Fixed | Glaze)[])[];
  /** What looks out from behind it: the sun by day, the moon by night. */
  behind?: Record<'day' | 'night', string>;
  /** Lamps, windows, glow-worms: what shines at night. */
  lights?: string;
}

/** The morning sun stands over the mountains, a little to the left. */
const place: Place = {
  name: 'valley',
  colours: [],
  layers: [],
  light: { from: [700, -260], strength: 0.95, washes: [], lamps: 0 },
};

const around = (colour: string, [inside, outside]: [number, number], reach: number) =>
  `<radialGradient id="around" cx="740" cy="372" r="${reach}" gradientUnits="userSpaceOnUse"><stop stop-color="${colour}" stop-opacity="${inside}"/><stop offset="1" stop-color="${colour}" stop-opacity="${outside}"/></radialGradient><rect x="-500" y="-200" width="3000" height="1600" fill="url(#around)"/>`;
/** Warm light round the rising sun. */
export const sunshine = (strength: number) => glaze('soft-light', around('#FFF0AC', [strength, 0], 800));
/** The moon is bright where it stands, and leaves the corners to the night. */
const moonshine = [
  glaze('soft-light', around('#E4EAFF', [0.9, 0], 1000)),
  glaze('multiply', around('#2A2C7A', [0, 0.6], 1500)),
];

/** A lamp and the light round it. */
export const glow = ([x, y]: Point, reach: number, colour = '#FFB95E') =>
  `<radialGradient id="glow${x}-${y}"><stop stop-color="#FFF6CC"/><stop offset=".1" stop-color="#FFE9A0" stop-opacity=".9"/><stop offset=".3" stop-color="${colour}" stop-opacity=".42"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><circle cx="${x}" cy="${y}" r="${reach}" fill="url(#glow${x}-${y})"/>`;

const library = loadProps();

/** How the moon shows the colours of the day, in every drawing of the game. */
const byMoonlight = /values="([^"]+)"/.exec(definitionsFor('url(#night)'))![1]!.trim().split(/\s+/).map(Number);

/** One of the valley's pictures as a frame of its atlas. It's painted once, however many views show it. */
export function landscape(name: PictureName, drawn: Landscape): FramePainter {
  const done = new Map<boolean, Promise<Buffer>>();
  return async night => {
    if (!done.has(night))
      done.set(
        night,
        paint(name, drawn, night).then(picture => picture.png().toBuffer()),
      );
    return sharp(await done.get(night));
  };
}

async function paint(name: PictureName, { painted, behind, lights }: Landscape, night: boolean): Promise<Sharp> {
  const [x, y, width, height] = pictures[name].lies;
  const whole = { x, y, width, height };
  const canvas = new Uint8ClampedArray(width * height * 4);
  for (const part of painted.flat()) {
    if ('glaze' in part) await tint(canvas, whole, part);
    else for (const layer of await layersOf(part, whole)) lay(canvas, whole, layer);
  }
  finish(canvas, night);
  if (night) {
    for (const glaze of moonshine) await tint(canvas, whole, glaze);
    if (lights) lay(canvas, whole, await draw(lights, whole));
  }
  const whatIsSeen = behind ? await under(canvas, whole, behind[night ? 'night' : 'day']) : canvas;
  const [frameWidth, frameHeight] = frameSize(name);
  return sharp(Buffer.from(whatIsSeen.buffer), { raw: { width, height, channels: 4 } }).resize(
    frameWidth,
    frameHeight,
    {
      fit: 'fill',
    },
  );
}

interface Coat extends Layer {
  /** Lies only on what is painted already: no shadow falls onto the sky. */
  isShadow?: boolean;
}

async function layersOf(part: Art | Fixed, whole: Frame): Promise<Coat[]> {
  if ('prop' in part) {
    const { prop, hidden: _, top: __, ...rest } = part;
    const thing: Standing = { ...rest, prop: find(library, prop), wall: rest.on === 'wall', item: false };
    return [await drawThing(thing, place)];
  }
  const bare = trimmed(await draw(part.art, whole));
  await brushOver(bare);
  if (!part.round) return [bare];
  const round = part.round * 0.6;
  const shadow = light(bare, place.light, { stands: false, wall: true, shade: 0, round: 0 });
  const lit = light(bare, place.light, { stands: false, wall: false, shade: 0, round });
  return [{ ...shadow, isShadow: true }, lit];
}

/** Only as much of a layer as something is painted on, with a little room for its shadow. */
function trimmed({ x, y, width, height, data }: Layer): Layer {
  let [left, right, top, bottom] = [width - 1, 0, height - 1, 0];
  for (let i = 0; i < width * height; i++) {
    if (!data[i * 4 + 3]) continue;
    const [column, row] = [i % width, Math.floor(i / width)];
    left = Math.min(left, column);
    right = Math.max(right, column);
    top = Math.min(top, row);
    bottom = row;
  }
  const size = { width: Math.max(1, right - left + 1), height: Math.max(1, bottom - top + 1) };
  const cut = Buffer.alloc(size.width * size.height * 4);
  for (let row = 0; row < size.height; row++) {
    const from = ((top + row) * width + left) * 4;
    data.copy(cut, row * size.width * 4, from, from + size.width * 4);
  }
  return { x: x + left, y: y + top, ...size, data: cut };
}

function lay(canvas: Uint8ClampedArray, whole: Frame, { x, y, width, height, data, isShadow }: Coat): void {
  for (let row = Math.max(0, whole.y - y); row < Math.min(height, whole.y + whole.height - y); row++) {
    for (let column = Math.max(0, whole.x - x); column < Math.min(width, whole.x + whole.width - x); column++) {
      const from = (row * width + column) * 4;
      const to = ((y + row - whole.y) * whole.width + x + column - whole.x) * 4;
      const alpha = (data[from + 3]! / 255) * (isShadow ? canvas[to + 3]! / 255 : 1);
      if (!alpha) continue;
      const below = (canvas[to + 3]! / 255) * (1 - alpha);
      const sum = alpha + below;
      for (let c = 0; c < 3; c++) canvas[to + c] = (data[from + c]! * alpha + canvas[to + c]! * below) / sum;
      canvas[to + 3] = sum * 255;
    }
  }
}

async function under(canvas: Uint8ClampedArray, whole: Frame, svg: string): Promise<Uint8ClampedArray> {
  const back = new Uint8ClampedArray(canvas.length);
  lay(back, whole, await draw(svg, whole));
  lay(back, whole, { ...whole, data: Buffer.from(canvas.buffer) });
  return back;
}

async function tint(canvas: Uint8ClampedArray, whole: Frame, { glaze, blend }: Glaze): Promise<void> {
  const { data } = await draw(glaze, whole);
  const table = blendTable(blend);
  for (let i = 0; i < data.length; i += 4) {
    const alpha = data[i + 3]! / 255;
    if (!alpha || !canvas[i + 3]) continue;
    for (let c = 0; c < 3; c++) {
      const below = canvas[i + c]!;
      canvas[i + c] = below + (table[(below << 8) | data[i + c]!]! - below) * alpha;
    }
  }
}

/** At night the land has more shade than a thing alone, so that its lamps are bright. */
const deeper = (tone: number) => 72 + (tone - 82) * 1.32;

/** The same last touch as in the places to search; at night all of it is seen by the moon. */
function finish(canvas: Uint8ClampedArray, night: boolean): void {
  const colours = new Uint8ClampedArray((canvas.length / 4) * 3);
  for (let i = 0, o = 0; i < canvas.length; i += 4, o += 3) colours.set(canvas.subarray(i, i + 3), o);
  grade([colours]);
  for (let i = 0, o = 0; i < canvas.length; i += 4, o += 3) {
    const [r, g, b] = [colours[o]!, colours[o + 1]!, colours[o + 2]!];
    for (let c = 0; c < 3; c++) {
      const [red, green, blue, , more] = byMoonlight.slice(c * 5);
      canvas[i + c] = night ? deeper(r * red! + g * green! + b * blue! + more! * 255) : colours[o + c]!;
    }
  }
}
