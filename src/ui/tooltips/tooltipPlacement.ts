import type { Direction } from '../layout/ScreenQuadrant';

export interface Size {
  width: number;
  height: number;
}

/** All in design pixels, as the tooltip is scaled as a whole. */
interface Gaps {
  /** Between target and capsule. */
  distance: number;
  /** How far the arrow stands out from the capsule. */
  reach: number;
}

const clamp = (value: number, min: number, max: number) => Math.min(max, Math.max(min, value));

/** The capsule round a text of this size. */
export function capsuleSize(text: Size, hasButtons: boolean): Size {
  return {
    width: clamp(text.width, 85, 400) + 135,
    height: clamp(text.height, 85, 1000) + (hasButtons ? 115 : 75),
  };
}

/** The capsule opens towards the middle of the screen; beside a target in the middle it opens to the right. */
const pointing = ([x, y]: Direction): Direction => (x || y ? [x, y] : [-1, 0]);

/** From the middle of the target to the middle of the capsule. */
export function capsuleOffset(cell: Direction, target: Size, capsule: Size, { distance, reach }: Gaps) {
  const [x, y] = pointing(cell);
  return {
    x: (-x * (target.width + capsule.width + distance + reach)) / 2,
    y: (-y * (target.height + capsule.height + distance + reach)) / 2,
  };
}

/** The arrow's place on the capsule and the way it points, in radians clockwise from the right. */
export function arrowPlace(cell: Direction, capsule: Size, arrowWidth: number, { reach }: Gaps) {
  const [x, y] = pointing(cell);
  const rotation = Math.atan2(y, x);
  return {
    x: (x * (capsule.width - arrowWidth)) / 2 + reach * Math.cos(rotation),
    y: (y * capsule.height) / 2 + (reach * Math.sin(rotation)) / 2,
    rotation,
  };
}
