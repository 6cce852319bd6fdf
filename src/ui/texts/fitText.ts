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
  if (label.style.align !== 'left') balance(label);
  return label;
}

const isLarger = (label: VerdaText, width: number, height: number) => label.height > height || label.width > width;

const linesOf = (label: VerdaText) =>
  label
    .getSystemText()
    ?.getWrappedText()
    .map(({ length }) => length) ?? label.getTextBounds().lines.lengths;

/** Leaves no single word alone in the last line. */
function balance(label: VerdaText): void {
  const lengths = linesOf(label);
  const longest = Math.max(...lengths);
  const count = lengths.length;
  if (count < 2 || lengths.at(-1)! > longest / 2) return;
  const widest = label.maxWidth / label.scaleX;
  const sum = lengths.reduce((whole, length) => whole + length, 0);
  const even = ((label.width / label.scaleX) * sum) / longest / count;
  for (let width = 1.1 * even; width < widest; width *= 1.1) {
    label.maxWidth = width;
    if (linesOf(label).length === count) return;
  }
  label.maxWidth = widest;
}
