import sharp, { type Sharp } from 'sharp';

/** Of 255: so little of a colour is hardly seen. */
const FAINT = 32;

/**
 * Lets the colours run on under all that is faint or transparent. There is nothing to see of it, but the hard edges that
 * stood there took a seventh of the file, and dulled what they touched.
 */
export async function withEvenGround(picture: Sharp): Promise<Sharp> {
  const { data, info } = await picture.ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  const pixels = new Uint32Array(Uint8Array.from(data).buffer); // opacity, blue, green, red
  const isDone = Uint8Array.from(pixels, pixel => Number(pixel >>> 24 >= FAINT));
  const reached = Array.from(isDone.keys()).filter(i => isDone[i]);
  for (const i of reached) {
    for (const next of [i - 1, i + 1, i - info.width, i + info.width]) {
      if (isDone[next] !== 0) continue;
      isDone[next] = 1;
      pixels[next] = (pixels[next]! & 0xff000000) | (pixels[i]! & 0xffffff);
      reached.push(next);
    }
  }
  return sharp(Buffer.from(pixels.buffer), { raw: { width: info.width, height: info.height, channels: 4 } });
}
