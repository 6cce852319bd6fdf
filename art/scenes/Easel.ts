import sharp, { type Sharp } from 'sharp';
import { draw, type Frame, type Layer } from './canvas';
import { find, type Standing } from './layout';
import { light } from './light';
import { brushOver, drawThing } from './paint';
import type { Art, Blend, Fixed, Light, Place } from './place';
import { loadProps } from './props';
import { blendTable, grade } from './wash';

/** Colour that's laid only over what is painted already: sun on a hill, shade under a crown. */
export interface Glaze {
  glaze: string;
  blend: Blend;
}
export const glaze = (blend: Blend, ...svg: string[]): Glaze => ({ glaze: svg.join(''), blend });

/** What can be painted: drawings, things of the library, things made for one picture, glazes. */
export type Paint = Art | Fixed | Standing | Glaze;

interface Coat extends Layer {
  /** Lies only on what is painted already: no shadow falls onto the sky. */
  isShadow?: boolean;
}

const library = loadProps();

/** Paints a picture of any size, part by part from back to front, in the light of the places to search. */
export class Easel {
  private canvas: Uint8ClampedArray;
  private readonly place: Place;

  constructor(
    private readonly frame: Frame,
    light: Light,
  ) {
    this.canvas = new Uint8ClampedArray(frame.width * frame.height * 4);
    this.place = { name: '', colours: [], layers: [], light };
  }

  async paint(...parts: Paint[]): Promise<void> {
    for (const part of parts) {
      if ('glaze' in part) await this.glaze(part);
      else for (const coat of await this.coatsOf(part)) this.lay(coat);
    }
  }

  /** Something that looks out from behind what is painted already. */
  async paintBehind(svg: string): Promise<void> {
    const before = this.canvas;
    this.canvas = new Uint8ClampedArray(before.length);
    this.lay(await draw(svg, this.frame));
    this.lay({ ...this.frame, data: Buffer.from(before.buffer) });
  }

  /** Something that shines, as it is: neither light nor brush touch it. */
  async shine(svg: string): Promise<void> {
    this.lay(await draw(svg, this.frame));
  }

  /** The last touch that all pictures share; then, if wanted, another look at every colour. */
  grade(seen = (colour: [number, number, number]) => colour): void {
    const { canvas } = this;
    const colours = new Uint8ClampedArray((canvas.length / 4) * 3);
    for (let i = 0, o = 0; i < canvas.length; i += 4, o += 3) colours.set(canvas.subarray(i, i + 3), o);
    grade([colours]);
    for (let i = 0, o = 0; i < canvas.length; i += 4, o += 3) {
      canvas.set(seen([colours[o]!, colours[o + 1]!, colours[o + 2]!]), i);
    }
  }

  get picture(): Sharp {
    const { width, height } = this.frame;
    return sharp(Buffer.from(this.canvas.buffer), { raw: { width, height, channels: 4 } });
  }

  private async coatsOf(part: Art | Fixed | Standing): Promise<Coat[]> {
    const { place } = this;
    if ('prop' in part) return [await drawThing('item' in part ? part : placed(part), place)];
    const bare = trimmed(await draw(part.art, this.frame));
    await brushOver(bare);
    if (!part.round) return [bare];
    const shadow = light(bare, place.light, { stands: false, wall: true, shade: 0, round: 0 });
    const lit = light(bare, place.light, { stands: false, wall: false, shade: 0, round: part.round * 0.6 });
    return [{ ...shadow, isShadow: true }, lit];
  }

  private lay({ x, y, width, height, data, isShadow }: Coat): void {
    const { canvas, frame } = this;
    for (let row = Math.max(0, frame.y - y); row < Math.min(height, frame.y + frame.height - y); row++) {
      for (let column = Math.max(0, frame.x - x); column < Math.min(width, frame.x + frame.width - x); column++) {
        const from = (row * width + column) * 4;
        const to = ((y + row - frame.y) * frame.width + x + column - frame.x) * 4;
        const alpha = (data[from + 3]! / 255) * (isShadow ? canvas[to + 3]! / 255 : 1);
        if (!alpha) continue;
        const below = (canvas[to + 3]! / 255) * (1 - alpha);
        const sum = alpha + below;
        for (let c = 0; c < 3; c++) canvas[to + c] = (data[from + c]! * alpha + canvas[to + c]! * below) / sum;
        canvas[to + 3] = sum * 255;
      }
    }
  }

  private async glaze({ glaze, blend }: Glaze): Promise<void> {
    const { canvas } = this;
    const { data } = await draw(glaze, this.frame);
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
}

const placed = ({ prop, hidden: _, top: __, ...rest }: Fixed): Standing => ({
  ...rest,
  prop: find(library, prop),
  wall: rest.on === 'wall',
  item: false,
});

/** Only as much of a layer as something is painted on. */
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
