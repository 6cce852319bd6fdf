/** Where a sound at `x` comes from: the outermost columns of a board are fully left and right. */
export function panAt(x: number, middle: number, first: number, last: number): number {
  if (x === middle) return 0;
  const share = Math.floor((100 * (x - middle)) / ((x > middle ? last : first) - middle)) / 100;
  return Math.sign(x - middle) * Math.min(1, Math.max(0, share));
}
