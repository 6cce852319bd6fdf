/** The height at `share` (0 to 1) of a curve from 0, 0 to 1, 1 with handles at x1, y1 and x2, y2. */
export function onCurve(share: number, x1: number, y1: number, x2: number, y2: number): number {
  const at = (t: number, a: number, b: number) => 3 * (1 - t) ** 2 * t * a + 3 * (1 - t) * t ** 2 * b + t ** 3;
  let low = 0;
  let high = 1;
  for (let i = 0; i < 16; i++) {
    const middle = (low + high) / 2;
    if (at(middle, x1, x2) < share) low = middle;
    else high = middle;
  }
  return at((low + high) / 2, y1, y2);
}
