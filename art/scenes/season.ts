import { type Layer, soften } from './canvas';
import type { Season } from './place';

type Colour = [number, number, number];

/** What leaves and grass turn into, from their shade to their light. In spring they are green. */
const FOLIAGE: Partial<Record<Season, Colour[][]>> = {
  autumn: [
    [
      [122, 46, 52],
      [226, 98, 48],
      [255, 196, 104],
    ],
    [
      [150, 74, 40],
      [244, 164, 52],
      [255, 232, 138],
    ],
  ],
  winter: [
    [
      [104, 124, 176],
      [200, 218, 242],
      [255, 255, 255],
    ],
  ],
};

const GROWS =
  /palm|fern|tree|^pot-|bush|grass|ivy|leaf|leaves|bamboo|topiary|flower|rose|tulip|sprig|seedling|monstera|dune|sunflowers|bulbs/;

/** Whether a thing of the library changes with the year. */
export const grows = (id: string) => GROWS.test(id);

const ramp = (low: number, high: number, value: number) => Math.max(0, Math.min(1, (value - low) / (high - low)));

/** Everything green takes the colours of the season, tree by tree a little different. */
export function recolour({ x, y, width, data }: Layer, season: Season): void {
  const looks = FOLIAGE[season];
  if (!looks) return;
  for (let i = 0; i < data.length; i += 4) {
    if (!data[i + 3]) continue;
    const [r, g, b] = [data[i]!, data[i + 1]!, data[i + 2]!];
    const most = Math.max(r, g, b);
    const spread = most - Math.min(r, g, b);
    if (most !== g || spread < 14) continue;
    const hue = 60 * (2 + (b - r) / spread);
    const share = ramp(62, 78, hue) * (1 - ramp(160, 176, hue)) * ramp(0.08, 0.26, spread / most);
    if (!share) continue;
    const [column, row] = [x + ((i / 4) % width), y + Math.floor(i / 4 / width)];
    const patch = 0.5 + 0.5 * Math.sin(column / 83 + Math.sin(row / 61) * 1.7) * Math.cos(row / 97 + column / 211);
    const light = (0.3 * r + 0.59 * g + 0.11 * b) / 255;
    for (let c = 0; c < 3; c++) {
      const [one, other = one] = looks.map(look => between(look, c, light));
      data[i + c] = data[i + c]! + (one! + (other! - one!) * patch - data[i + c]!) * share;
    }
  }
}

/** A channel of a colour between shade and light. */
function between([dark, base, bright]: Colour[], channel: number, light: number): number {
  const [from, to, share] = light < 0.55 ? [dark!, base!, light / 0.55] : [base!, bright!, (light - 0.55) / 0.4];
  return from[channel]! + (to[channel]! - from[channel]!) * Math.min(1, share);
}

const BLOOM = `<filter id="bloom" color-interpolation-filters="sRGB"><feColorMatrix values=".3 .59 .11 0 0 .3 .59 .11 0 0 .3 .59 .11 0 0 0 0 0 1 0"/><feComponentTransfer><feFuncR type="table" tableValues=".5 .78 .96 1 1"/><feFuncG type="table" tableValues=".2 .42 .68 .88 .96"/><feFuncB type="table" tableValues=".38 .58 .78 .92 .98"/></feComponentTransfer></filter>`;

/** The crowns of the trees bloom, and all else stays as it is. */
export const inBlossom = (art: string) =>
  BLOOM + art.replaceAll('<use href="#crown-', '<use filter="url(#bloom)" href="#crown-');

const SNOW: Colour = [250, 253, 255];
const SNOW_SHADE: Colour = [176, 196, 232];

/** Snow lies on whatever looks up to the sky. */
export function snowOn({ x, width, height, data }: Layer, thickness: number): void {
  const shape = Float32Array.from({ length: width * height }, (_, i) => data[i * 4 + 3]! / 255);
  const isBody = (i: number) => shape[i]! > 0.78;
  // Slanting edges are stairs of pixels: only the softened shape knows how steep they are.
  const soft = soften(soften(shape, width, height, 4), width, height, 4);
  const level = (i: number) => {
    const [across, down] = [soft[i + 1]! - soft[i - 1]!, soft[i + width]! - soft[i - width]!];
    return ramp(0.35, 1, down / Math.hypot(across, down));
  };
  for (let column = 1; column < width - 1; column++) {
    const wave = 0.75 + 0.3 * Math.sin((x + column) / 13) + 0.2 * Math.sin((x + column) / 5.3);
    for (let top = column + 2 * width; top < shape.length; top += width) {
      if (!isBody(top) || isBody(top - width)) continue;
      // The soft pixel above belongs to the body, or a dark seam stays. A crack in it is no edge.
      const start = top - width;
      if (soft[start]! > 0.8) continue;
      let body = shape[start]!;
      for (let i = top; isBody(i) && body < 2 * thickness; i += width) body += shape[i]!;
      // What is thin, like a rope, still shows below its snow.
      const deep = Math.min(thickness * wave * level(start), body * 0.6);
      for (let i = start, left = deep; left > 0; left -= shape[i]!, i += width) {
        const share = Math.min(1, left / shape[i]!);
        const shaded = ramp(0.45, 1, 1 - left / deep);
        for (let c = 0; c < 3; c++) {
          const snow = SNOW[c]! + (SNOW_SHADE[c]! - SNOW[c]!) * shaded;
          data[i * 4 + c] = data[i * 4 + c]! + (snow - data[i * 4 + c]!) * share;
        }
      }
    }
  }
}
