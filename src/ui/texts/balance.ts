import type { VerdaText } from './VerdaText';

const linesOf = (label: VerdaText) =>
  label
    .getSystemText()
    ?.getWrappedText()
    .map(({ length }) => length) ?? label.getTextBounds().lines.lengths;

/** Between two widths that are tried: good breaks may lie within a letter's width. */
const FINE = 1.02;

/** Of texts with equally many lines, the least for that with the most even ones. */
const unevenness = (lengths: number[]) => lengths.reduce((sum, length) => sum + length ** 2, 0);

/** Leaves no word alone in a line: breaks the lines earlier, as long as they don't become more. */
export function balance(label: VerdaText): void {
  const widest = label.maxWidth / label.scaleX;
  if (!widest || label.style.align === 'left') return;
  const lengths = linesOf(label);
  const longest = Math.max(...lengths);
  if (Math.min(...lengths) > longest / 2) return;
  const sum = lengths.reduce((whole, length) => whole + length, 0);
  const even = ((label.width / label.scaleX) * sum) / longest / lengths.length;
  let best = { width: widest, lengths };
  for (let width = even; width < widest; width *= FINE) {
    label.maxWidth = width;
    const tried = { width, lengths: linesOf(label) };
    if (tried.lengths.length === lengths.length && unevenness(tried.lengths) < unevenness(best.lengths)) best = tried;
  }
  label.maxWidth = best.width;
}
