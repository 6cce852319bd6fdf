import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { MaxRectsPacker, Rectangle } from 'maxrects-packer';
import sharp, { type Sharp } from 'sharp';
import { encode, paint } from './picture';
import { typeface } from './typeface';

/** A bitmap font as its source describes it. */
export interface FontSource {
  /** The line's height, by which the engine measures the font, and how far the letters' foot is from its top. */
  size: number;
  base: number;
  characters: string;
  /** Characters that show a picture instead, and the drawings. */
  icons: Record<string, string>;
  /** The same letters in several colours: name of the sheet, colour. */
  sheets: Record<string, string>;
}

export interface FontOrder {
  source: string;
  folder: string;
}

const widestSheet = 2048;
const highestSheet = 1024;
const margin = 4; // small texts are drawn from a shrunken copy of the sheet, for which it must measure a power of two
/** The typeface's own is twice as wide as a blank, and tears French sentences from their marks. */
const NO_BREAK = '\u00a0';

/** A character on the sheet, and how it stands in a line. */
class Character extends Rectangle {
  constructor(
    readonly code: number,
    /** From the pen to the left edge, and from the line's top to the upper one. */
    readonly offset: { x: number; y: number },
    size: { width: number; height: number },
    readonly advance: number,
    /** An outline, or the picture of an icon. */
    readonly look: string | Buffer,
  ) {
    super(size.width, size.height);
  }
}

export async function make({ source, folder }: FontOrder, assets: string): Promise<void> {
  const font: FontSource = JSON.parse(await readFile(source, 'utf8'));
  const icons = Object.entries(font.icons).map(([character, drawing]) => icon(font, character, drawing));
  const characters = [...[...font.characters].map(character => letter(font, character)), ...(await Promise.all(icons))];
  const packer = new MaxRectsPacker<Character>(widestSheet, highestSheet, margin, { border: 0, pot: true });
  packer.addArray(characters.filter(({ width }) => width > 0));
  const [sheet, ...more] = packer.bins;
  if (!sheet || more.length) throw new Error(`its characters do not fit on ${widestSheet} x ${highestSheet} pixels`);
  await mkdir(join(assets, folder), { recursive: true });
  const [main = ''] = Object.keys(font.sheets);
  for (const [name, colour] of Object.entries(font.sheets)) {
    const picture = await draw(sheet.rects, colour, sheet);
    // Only running text comes in other colours: half the pixels are enough for it, and every level keeps them.
    if (name !== main) picture.resize({ width: sheet.width / 2 });
    await writeFile(join(assets, folder, `${name}.webp`), await encode(await flat(picture, colour, sheet), 'webp'));
  }
  await writeFile(join(assets, folder, `${main}.xml`), layout(font, main, characters, sheet));
}

/** How many pixels a letter's em square has: the typeface's whole height is the line's. */
const scaleOf = ({ size }: FontSource) => size / (typeface().ascender - typeface().descender);

function letter(font: FontSource, character: string): Character {
  const code = character.codePointAt(0)!;
  if (code < 32) return new Character(code, { x: 0, y: 0 }, { width: 0, height: 0 }, 0, '');
  if (!typeface().charToGlyphIndex(character)) throw new Error(`the typeface has no "${character}"`);
  const scale = scaleOf(font);
  const glyph = typeface().charToGlyph(character === NO_BREAK ? ' ' : character);
  const { x1, y1, x2, y2 } = glyph.getBoundingBox();
  const left = Math.floor(x1 * scale);
  const top = Math.floor(-y2 * scale);
  const empty = x1 === x2;
  const size = {
    width: empty ? 0 : Math.ceil(x2 * scale) - left,
    height: empty ? 0 : Math.ceil(-y1 * scale) - top,
  };
  const outline = glyph.getPath(-left, -top, scale * typeface().unitsPerEm).toPathData(2);
  const offset = { x: left, y: font.base + top };
  return new Character(code, offset, size, Math.round((glyph.advanceWidth ?? 0) * scale), outline);
}

/** An icon stands among capitals and is a little taller. */
async function icon(font: FontSource, character: string, drawing: string): Promise<Character> {
  const capital = (typeface().charToGlyph('H').getBoundingBox().y2 ?? 0) * scaleOf(font);
  const height = Math.round(capital * 1.1);
  const picture = sharp(await (await paint(await readFile(drawing, 'utf8'), { scale: 2 })).png().toBuffer()).trim();
  const { data, info } = await sharp(await picture.png().toBuffer())
    .resize({ height })
    .png()
    .toBuffer({ resolveWithObject: true });
  const gap = Math.round(font.size * 0.03);
  const offset = { x: gap, y: Math.round(font.base - (capital + height) / 2) };
  return new Character(character.codePointAt(0)!, offset, info, info.width + 2 * gap, data);
}

async function draw(characters: Character[], colour: string, { width, height }: { width: number; height: number }) {
  const outlines = characters.flatMap(({ look, x, y }) =>
    typeof look === 'string' ? [`<path transform="translate(${x} ${y})" d="${look}"/>`] : [],
  );
  const letters = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" fill="${colour}">${outlines.join('')}</svg>`;
  const icons = characters.flatMap(({ look, x, y }) =>
    typeof look === 'string' ? [] : [{ input: look, left: x, top: y }],
  );
  return sharp(await sharp(Buffer.from(letters)).composite(icons).png().toBuffer());
}

/** All but the icons in exactly one colour: at their edges, the letters shimmer in others, which takes half of the file. */
async function flat(picture: Sharp, colour: string, { rects, width }: { rects: Character[]; width: number }) {
  const { data, info } = await picture.raw().toBuffer({ resolveWithObject: true });
  const share = info.width / width;
  const icons = rects.filter(({ look }) => typeof look !== 'string');
  const isIcon = (x: number, y: number) =>
    icons.some(icon => x >= icon.x && x < icon.x + icon.width && y >= icon.y && y < icon.y + icon.height);
  const ink = Buffer.from(colour.slice(1), 'hex');
  for (let i = 0; i < data.length / 4; i++) {
    if (!isIcon((i % info.width) / share, Math.floor(i / info.width) / share)) ink.copy(data, 4 * i);
  }
  return sharp(data, { raw: { width: info.width, height: info.height, channels: 4 } });
}

/** The sheet's layout in the form of the published BMFont XML. */
function layout(font: FontSource, name: string, characters: Character[], sheet: { width: number; height: number }) {
  const sorted = characters.toSorted((a, b) => a.code - b.code);
  const chars = sorted.map(
    ({ code, x, y, width, height, offset, advance }) =>
      `<char id="${code}" x="${x}" y="${y}" width="${width}" height="${height}" xoffset="${offset.x}" yoffset="${offset.y}" xadvance="${advance}" page="0" chnl="15"/>`,
  );
  const kernings = kerningOf(font, sorted);
  return `<?xml version="1.0"?>
<font>
<info face="boogaloo" size="${font.size}" bold="0" italic="0" charset="" unicode="1" stretchH="100" smooth="1" aa="1" padding="0,0,0,0" spacing="${margin},${margin}"/>
<common lineHeight="${font.size}" base="${font.base}" scaleW="${sheet.width}" scaleH="${sheet.height}" pages="1" packed="0"/>
<pages><page id="0" file="${name}.webp"/></pages>
<chars count="${chars.length}">
${chars.join('\n')}
</chars>
<kernings count="${kernings.length}">
${kernings.join('\n')}
</kernings>
</font>
`;
}

/** Pairs that stand closer or wider than others, by at least a pixel. */
function kerningOf(font: FontSource, characters: Character[]): string[] {
  const letters = characters.filter(({ look }) => typeof look === 'string' && look);
  const glyphs = letters.map(({ code }) => ({ code, glyph: typeface().charToGlyph(String.fromCodePoint(code)) }));
  return glyphs.flatMap(first =>
    glyphs.flatMap(second => {
      const amount = Math.round(typeface().getKerningValue(first.glyph, second.glyph) * scaleOf(font));
      return amount ? [`<kerning first="${first.code}" second="${second.code}" amount="${amount}"/>`] : [];
    }),
  );
}
