import sharp, { type Sharp } from 'sharp';
import { drawing } from './canvas';
import type { Standing } from './layout';
import { dressed } from './props';

const WIDTH = 180;
const HEIGHT = 170;
const MARGIN = 8;

/** A thing alone, upright and well lit, in its colours of this place, for the list of what to search for. */
export async function icon({ prop, a, b }: Pick<Standing, 'prop' | 'a' | 'b'>): Promise<Sharp> {
  const fit = Math.min((WIDTH - 2 * MARGIN) / prop.width, (HEIGHT - 2 * MARGIN) / prop.height, 1.6);
  const [left, top] = [(WIDTH - prop.width * fit) / 2, (HEIGHT - prop.height * fit) / 2];
  const svg = `<g transform="translate(${left} ${top}) scale(${fit})">${dressed(prop, a, b)}</g>`;
  const doubled = await sharp(drawing(svg, { x: 0, y: 0, width: WIDTH, height: HEIGHT }, 2))
    .png()
    .toBuffer();
  return sharp(doubled).resize(WIDTH, HEIGHT).png({ compressionLevel: 9, palette: true, quality: 95, dither: 0.6 });
}
