interface Point {
  x: number;
  y: number;
}

/** How far an icon sways sideways and up and down on its way. */
export type Sway = Point;

const MOST_ICONS = 6;

/** A large gain needs no more icons than this to be understood. */
export function countIcons(amount: number): number {
  return Math.min(MOST_ICONS, Math.ceil(Math.abs(amount)));
}

const easeInOut = (p: number) => (p < 0.5 ? 2 ** (20 * p - 11) : 1 - 2 ** (9 - 20 * p));

/** Where an icon is when the share `p` of its flight has passed: it swings to its target and settles. */
export function pointOnFlight(from: Point, to: Point, sway: Sway, p: number): Point {
  if (p <= 0 || p >= 1) return p <= 0 ? from : to;
  const way = easeInOut(p);
  const turn = 2 * Math.PI * p;
  return {
    x: from.x + (to.x - from.x) * way + Math.sin(turn) * sway.x,
    y: from.y + (to.y - from.y) * way + Math.sin(2 * turn) * sway.y * (1 - p),
  };
}
