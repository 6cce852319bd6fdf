import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { typeface, make as unpack } from './typeface';

const NO_BREAK = '\u00a0';

/** The typeface as the game's pages load it: its no-break space is twice as wide as a blank, here they are the same. */
export async function make(order: { fonts: string }, assets: string): Promise<void> {
  await unpack(order, assets);
  const file = join(assets, order.fonts, 'boogaloo.ttf');
  const font = await readFile(file);
  const widths = tableOf(font, 'hmtx');
  const widthOf = (character: string) => widths.subarray(4 * typeface().charToGlyphIndex(character)).subarray(0, 2);
  widthOf(' ').copy(widthOf(NO_BREAK));
  await writeFile(file, font);
}

/** A part of the font, by the name in its table of contents. */
function tableOf(font: Buffer, name: string): Buffer {
  const entry = font.indexOf(name, 12, 'latin1');
  const [start, length] = [font.readUInt32BE(entry + 8), font.readUInt32BE(entry + 12)];
  return font.subarray(start, start + length);
}
