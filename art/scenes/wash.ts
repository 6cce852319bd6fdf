import sharp from 'sharp';
import { draw, heightOf, pictureOf, WIDTH } from './canvas';
import type { Standing } from './layout';
import type { Blend, Light } from './place';

const blends: Record<Blend, (below: number, above: number) => number> = {
  multiply: (below, above) => below * above,
  screen: (below, above) => below + above - below * above,
  'soft-light': (below, above) => {
    if (above < 0.5) return below - (1 - 2 * above) * below * (1 - below);
    const bright = below < 0.25 ? ((16 * below - 12) * below + 4) * below : Math.sqrt(below);
    return below + (2 * above - 1) * (bright - below);
  },
};

/** One light for everything: washes of colour, glowing lamps, a bloom round what is bright, one grade. */
export async function finish(pictures: Uint8ClampedArray[], light: Light, things: Standing[]): Promise<void> {
  const lamps = things.filter(({ prop }) => prop.glow);
  for (const [blend, svg] of light.washes) await lay(pictures, blend, svg);
  if (light.lamps && lamps.length) await lay(pictures, 'screen', glowOf(lamps, light.lamps));
  await bloom(pictures);
  grade(pictures);
}

async function lay(pictures: Uint8ClampedArray[], blend: Blend, svg: string): Promise<void> {
  const { data } = await draw(svg, pictureOf(heightOf(pictures[0]!)));
  const table = blendTable(blend);
  for (const picture of pictures) {
    for (let i = 0, o = 0; i < data.length; i += 4, o += 3) {
      const alpha = data[i + 3]!;
      if (!alpha) continue;
      for (let c = 0; c < 3; c++) {
        const below = picture[o + c]!;
        picture[o + c] = below + ((table[(below << 8) | data[i + c]!]! - below) * alpha) / 255;
      }
    }
  }
}

const tables = new Map<Blend, Uint8ClampedArray>();

export function blendTable(blend: Blend): Uint8ClampedArray {
  let table = tables.get(blend);
  if (!table) {
    table = new Uint8ClampedArray(65536);
    for (let i = 0; i < 65536; i++) table[i] = 255 * blends[blend]((i >> 8) / 255, (i & 255) / 255);
    tables.set(blend, table);
  }
  return table;
}

function glowOf(lamps: Standing[], power: number): string {
  const glow = `<radialGradient id="lamp"><stop stop-color="#FFE9B0" stop-opacity="${Math.min(1, power * 1.45)}"/><stop offset=".14" stop-color="#FFC56A" stop-opacity="${power}"/><stop offset=".4" stop-color="#FF9F4A" stop-opacity="${power * 0.42}"/><stop offset="1" stop-color="#FF8A3A" stop-opacity="0"/></radialGradient>`;
  const pools = lamps.map(({ prop, x, y, scale, flip, on }) => {
    const [glowX, glowY, reach] = prop.glow!;
    const middle = x + (flip ? -1 : 1) * (glowX - prop.width / 2) * scale;
    return `<circle cx="${middle}" cy="${y + (glowY - (on === 'hang' ? 0 : prop.height)) * scale}" r="${reach * scale}" fill="url(#lamp)"/>`;
  });
  return glow + pools.join('');
}

/** Light spills over from the brightest parts; taken from the first picture, so that all get the same. */
async function bloom(pictures: Uint8ClampedArray[]): Promise<void> {
  const height = heightOf(pictures[0]!);
  const [columns, rows] = [WIDTH / 8, Math.round(height / 8)];
  const coarse = { width: columns, height: rows, channels: 3 as const };
  const small = await sharp(Buffer.from(pictures[0]!.buffer), { raw: { width: WIDTH, height, channels: 3 } })
    .resize(columns, rows, { kernel: 'linear', fit: 'fill' })
    .raw()
    .toBuffer();
  for (let i = 0; i < small.length; i++) small[i] = Math.max(0, small[i]! - 185) * 1.1;
  const spilt = await sharp(small, { raw: coarse }).blur(7).toColourspace('srgb').raw().toBuffer();
  const wide = await sharp(spilt, { raw: coarse })
    .resize(WIDTH, height, { kernel: 'linear', fit: 'fill' })
    .raw()
    .toBuffer();
  const screen = blendTable('screen');
  for (const picture of pictures)
    for (let i = 0; i < picture.length; i++) if (wide[i]) picture[i] = screen[(picture[i]! << 8) | wide[i]!]!;
}

/** A little contrast, plum in the darks, butter in the lights. */
export function grade(pictures: Uint8ClampedArray[]): void {
  const curves = [
    [0.012, 1],
    [0, 0.995],
    [0.03, 0.965],
  ].map(([dark, bright]) =>
    Uint8ClampedArray.from({ length: 256 }, (_, i) => {
      const value = i / 255;
      const steeper = value + 0.6 * value * (1 - value) * (2 * value - 1);
      return 255 * (dark! + (bright! - dark!) * steeper);
    }),
  );
  for (const picture of pictures) for (let i = 0; i < picture.length; i++) picture[i] = curves[i % 3]![picture[i]!]!;
}
