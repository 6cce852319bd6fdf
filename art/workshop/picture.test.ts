import sharp from 'sharp';
import { expect, test } from 'vitest';
import { canvasOf, encode, paint } from './picture';

const drawing = (body: string, root = '') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 20" width="40" height="20"${root}><defs id="style"/>${body}</svg>`;

/** Red, green, blue and opacity at a point. */
async function pixel(svg: string, x: number, y: number, options = {}) {
  const { data, info } = await (await paint(svg, options)).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  return [...data.subarray((y * info.width + x) * 4, (y * info.width + x) * 4 + 4)];
}

test.each([
  ['a material that does not exist', drawing('<rect fill="url(#clya)" width="9" height="9"/>'), '"clya"'],
  ['an ink that does not exist', drawing('<rect filter="url(#ink-xs)" width="9" height="9"/>'), '"ink-xs"'],
  ['a stamp that does not exist', drawing('<use href="#bush-blue"/>'), '"bush-blue"'],
  ['a tag left open', drawing('<g>'), /XML|tag/],
  ['no size', '<svg xmlns="http://www.w3.org/2000/svg"/>', 'viewBox'],
  ['a letter that the typeface lacks', drawing('<text>谷</text>'), '"谷"'],
])('a drawing with %s is refused', async (_, svg, reason) => {
  await expect(paint(svg)).rejects.toThrow(reason);
});

test('an unknown format is refused', () => {
  expect(() => canvasOf(drawing('', ' data-format="gif"'))).toThrow('gif');
});

test('a full picture is cut from a larger one, so the ink draws no rim along its border', async () => {
  const hill = (place: string) => `<rect ${place} fill="#86BC4E" filter="url(#ink-s)"/>`;
  const [red] = await pixel(drawing(hill('x="-30" y="-30" width="100" height="80"'), ' data-bleed="30"'), 20, 19);
  const [rim] = await pixel(drawing(hill('width="40" height="20"')), 20, 19);
  expect(red).toBeGreaterThan(rim! + 20);
});

test('by night the day goes, the stars come out behind, lamps shine on top, and all else is darker', async () => {
  const valley = drawing(
    `<g data-only="day"><g><g/></g><rect width="10" height="20" fill="#fff"/></g>
     <g data-only="night-sky"><rect width="10" height="20" fill="#f0f"/></g>
     <rect x="20" width="20" height="20" fill="#fff"/>
     <g data-only="night-light"><rect x="30" width="10" height="20" fill="#ff0"/></g>`,
  );
  expect(await pixel(valley, 5, 10)).toEqual([255, 255, 255, 255]);
  expect(await pixel(valley, 5, 10, { night: true })).toEqual([255, 0, 255, 255]);
  const [red, , blue] = await pixel(valley, 25, 10, { night: true });
  expect(red).toBeLessThan(blue!);
  expect(await pixel(valley, 35, 10, { night: true })).toEqual([255, 255, 0, 255]);
});

test('lettering is drawn in the colour of its text, where the anchor wants it', async () => {
  const word = drawing('<text x="20" y="18" font-size="24" text-anchor="middle" fill="#f00">I</text>');
  expect(await pixel(word, 20, 10)).toEqual([255, 0, 0, 255]);
  expect(await pixel(word, 5, 10)).toEqual([0, 0, 0, 0]);
});

test('a thin line is as red in a small file as it was drawn', async () => {
  const line = await paint(drawing('<path d="M5 15L35 5" stroke="#f00" stroke-width="1.5"/>'));
  const pixels = await sharp(await encode(line, 'webp'))
    .raw()
    .toBuffer();
  const reds = Array.from(pixels).filter((_, i) => i % 4 === 0 && pixels[i + 3]! > 64);
  expect(Math.min(...reds)).toBeGreaterThan(245);
});
