import { readFileSync } from 'node:fs';
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import type { Font } from 'opentype.js';
import { woffToTtf } from '../../scripts/woff-to-ttf.mjs';

// The package tells Node of its CommonJS form only.
const { parse }: typeof import('opentype.js') = createRequire(import.meta.url)('opentype.js');

const home = 'node_modules/@fontsource/boogaloo';
const file = `${home}/files/boogaloo-latin-400-normal.woff`;

let font: Font | undefined;

/** The game's typeface, to draw its letters as shapes: no picture depends on the fonts of the machine. */
export function typeface(): Font {
  font ??= parse(Uint8Array.from(readFileSync(file)).buffer);
  return font;
}

/** Takes the typeface into the game, with the licence that goes with it. */
export async function make({ fonts }: { fonts: string }, assets: string): Promise<void> {
  const folder = join(assets, fonts);
  await mkdir(folder, { recursive: true });
  await writeFile(join(folder, 'boogaloo.ttf'), woffToTtf(await readFile(file)));
  await writeFile(join(folder, 'OFL.txt'), await readFile(`${home}/LICENSE`));
}
