import { attributeOf } from './svg';
import { typeface } from './typeface';

const round = (value: number) => Math.round(value * 100) / 100;

/**
 * Turns the `<text>` of a drawing into shapes of the game's typeface. `letter-spacing` spreads the line; colour, ink and
 * all else stay as they are.
 */
export const lettered = (svg: string) =>
  svg.replace(/<text\b([^>]*)>([\s\S]*?)<\/text>/g, (_whole, tag: string, text: string) => {
    if (text.includes('<')) throw new Error(`the lettering "${text}" must be plain text`);
    const number = (name: string, otherwise = 0) => Number(attributeOf(tag, name) ?? otherwise);
    const look = tag.replace(/\s(x|y|font-size|font-family|text-anchor|letter-spacing)="[^"]*"/g, '');
    const letters = lettersOf(unescaped(text.trim()), number('font-size', 16), number('letter-spacing'));
    const width = letters.reduce((sum, letter) => sum + letter.advance, 0) - number('letter-spacing');
    const start = { start: 0, middle: -width / 2, end: -width }[attributeOf(tag, 'text-anchor') ?? 'start'] ?? 0;
    return `<g${look}>${setOut(letters, start, [number('x'), number('y')])}</g>`;
  });

const unescaped = (text: string) =>
  text.replace(/&(amp|lt|gt|apos|quot);/g, (_whole, name: string) => {
    return { amp: '&', lt: '<', gt: '>', apos: "'", quot: '"' }[name] ?? '';
  });

interface Letter {
  shape: string;
  advance: number;
}

function lettersOf(text: string, size: number, spacing: number): Letter[] {
  const font = typeface();
  const scale = size / font.unitsPerEm;
  const glyphs = [...text].map(character => {
    if (!font.charToGlyphIndex(character)) throw new Error(`the typeface has no "${character}"`);
    return font.charToGlyph(character);
  });
  return glyphs.map((glyph, i) => {
    const next = glyphs[i + 1];
    const kerning = next ? font.getKerningValue(glyph, next) : 0;
    return {
      shape: glyph.getPath(0, 0, size).toPathData(2),
      advance: ((glyph.advanceWidth ?? 0) + kerning) * scale + spacing,
    };
  });
}

/** Puts the letters on their line. */
function setOut(letters: Letter[], start: number, [x, y]: [number, number]): string {
  let along = x + start;
  return letters
    .map(({ shape, advance }) => {
      const path = `<path transform="translate(${round(along)} ${y})" d="${shape}"/>`;
      along += advance;
      return path;
    })
    .join('');
}
