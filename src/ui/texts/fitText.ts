import type { VerdaText } from './VerdaText';

const SMALLEST = 0.5;

/** Makes a text that is too large smaller until it fits, with more words in each line. */
export function fitText(label: VerdaText, height: number, room = Number.POSITIVE_INFINITY): VerdaText {
  const width = Math.min(room, label.style.wordWrap?.width ?? room);
  if (Number.isFinite(room)) label.maxWidth = width;
  for (let scale = 0.95; isLarger(label, width, height) && scale >= SMALLEST; scale -= 0.05) {
    label.setScale(scale);
    label.maxWidth = width / scale;
  }
  balance(label);
  return label;
}

const isLarger = (label: VerdaText, width: number, height: number) => label.height > height || label.width > width;

/** Leaves no single word alone in the last line. */
function balance(label: VerdaText): void {
  const { lines, local } = label.getTextBounds();
  const { longest, lengths } = lines;
  const count = lengths.length;
  if (count < 2 || lengths.at(-1)! > longest / 2 || label.getSystemText()) return;
  const widest = label.maxWidth / label.scaleX;
  const sum = lengths.reduce((whole, length) => whole + length, 0);
  const even = (local.width * sum) / longest / count;
  for (let width = 1.1 * even; width < widest; width *= 1.1) {
    label.maxWidth = width;
    if (label.getTextBounds().lines.lengths.length === count) return;
  }
  label.maxWidth = widest;
}
