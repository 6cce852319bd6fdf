/** Which of the equal strips of a pot lies there, counted from the left. */
export const stripAt = (x: number, width: number, strips: number) =>
  Math.min(strips - 1, Math.max(0, Math.ceil((x / width) * strips) - 1));

const DESIGN = 16 / 9;

/** Flowers are a little larger on narrow screens. How many pixels the screen has makes no difference. */
export function screenCorrection({ width, height }: { width: number; height: number }): number {
  const shape = width / height;
  return DESIGN / shape / (1 + (1.77 - shape) / 2);
}

/** The first flower that is planted by hand takes its time, as somebody explains it. */
export const ringDuration = (isExplained: boolean, isInstant: boolean) => (isInstant ? 1 : isExplained ? 5000 : 750);

/** A new flower's size: each one is a little different, and half of them look the other way. */
export function newScale(flowerSize: number, usualSize: number, random = Math.random) {
  const scale = (0.019 + random() / 2000) * (flowerSize / usualSize);
  return { scaleX: random() < 0.5 ? -scale : scale, scaleY: scale };
}
