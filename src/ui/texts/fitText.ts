import { balance } from './balance';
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
