import { isChinese } from '../../engine/chineseLines';

/** The large letters of a signboard. */
export interface Lettering {
  /** Where the line's foot has its middle. */
  x: number;
  y: number;
  size: number;
  /** Words that are longer become smaller. */
  room: number;
  /** So do those that accents or Chinese signs make higher than this, in a line of height 1. Capitals take 0.72. */
  highest: number;
  /** Radius of the circle over which the line lies. */
  arc: number;
  /** Their edges, the widest first, and how far each reaches below the letters. */
  edges: readonly (readonly [colour: string, width: number, drop: number])[];
  /** From their top to their foot. */
  face: readonly [string, string, string];
}

const SHADOW = { shadowColor: '#3b23404d', shadowBlur: 8, shadowOffsetY: 8 };
const NO_SHADOW = { shadowColor: 'transparent', shadowBlur: 0, shadowOffsetY: 0 };
/** From a letter's foot to its middle, in a line of height 1. */
const MIDDLE = 0.36;
const SPACING = 0.02;

/** Paints words with thick edges over an arc, each letter upright on it. */
export function paintWords(context: CanvasRenderingContext2D, text: string, look: Lettering): void {
  const { size, edges, face } = look;
  const words = text.replace('！', '!'); // the Chinese sign is as wide as a word, and nearly empty
  const weight = isChinese(words) ? 'bold ' : ''; // nearer to that of the game's own letters
  const font = `${weight}${size}px boogaloo, sans-serif`;
  Object.assign(context, { font, textAlign: 'center', lineJoin: 'round' });
  for (const [i, [strokeStyle, lineWidth, drop]] of edges.entries()) {
    Object.assign(context, { strokeStyle, lineWidth, ...(i ? NO_SHADOW : SHADOW) });
    layLetters(context, words, look, drop, letter => context.strokeText(letter, 0, 0));
  }
  const fillStyle = context.createLinearGradient(0, -2 * MIDDLE * size, 0, 0);
  for (const [i, colour] of face.entries()) fillStyle.addColorStop(i / 2, colour);
  Object.assign(context, { fillStyle, ...NO_SHADOW });
  layLetters(context, words, look, 0, letter => context.fillText(letter, 0, 0));
}

function layLetters(
  context: CanvasRenderingContext2D,
  words: string,
  { x, y, size, room, highest, arc }: Lettering,
  drop: number,
  draw: (letter: string) => void,
) {
  const letters = [...words];
  const widthOf = (count: number) =>
    context.measureText(letters.slice(0, count).join('')).width + count * SPACING * size;
  const width = widthOf(letters.length);
  const { actualBoundingBoxAscent: height } = context.measureText(words);
  const scale = Math.min(1, room / width, (highest * size) / height);
  const foot = y - Math.max(0, MIDDLE * size - (scale * height) / 2) + scale * drop; // small words float in the middle
  for (const [i, letter] of letters.entries()) {
    const angle = (scale * (widthOf(i) + widthOf(i + 1) - width)) / 2 / arc;
    context.save();
    context.translate(x + arc * Math.sin(angle), foot + arc * (1 - Math.cos(angle)));
    context.rotate(angle);
    context.scale(scale, scale);
    draw(letter);
    context.restore();
  }
}
