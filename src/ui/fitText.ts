import type { VerdaText } from './VerdaText';

const SMALLEST = 0.5;

/** Makes a text that is too high smaller until it fits, with more words in each line. */
export function fitText(label: VerdaText, height: number): VerdaText {
  const width = label.style.wordWrap?.width ?? 0;
  for (let scale = 0.95; label.height > height && scale >= SMALLEST; scale -= 0.05) {
    label.setScale(scale);
    label.maxWidth = width / scale;
  }
  return label;
}
