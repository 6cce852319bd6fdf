import type Phaser from 'phaser';

/** A way from the middle of the screen: -1 is left or up, 1 right or down. */
export type Direction = readonly [x: -1 | 0 | 1, y: -1 | 0 | 1];

/** Anything that has a place in a scene. */
export type Placed = Phaser.GameObjects.GameObject & Pick<Phaser.GameObjects.Components.Transform, 'getWorldPoint'>;

const TOP_LEFT: Direction = [-1, -1];
const TOP_CENTER: Direction = [0, -1];
const TOP_RIGHT: Direction = [1, -1];
const CENTER_LEFT: Direction = [-1, 0];
const CENTER: Direction = [0, 0];
const CENTER_RIGHT: Direction = [1, 0];
const BOTTOM_LEFT: Direction = [-1, 1];
const BOTTOM_CENTER: Direction = [0, 1];
const BOTTOM_RIGHT: Direction = [1, 1];

const cells = [
  [TOP_LEFT, TOP_CENTER, TOP_RIGHT],
  [CENTER_LEFT, CENTER, CENTER_RIGHT],
  [BOTTOM_LEFT, BOTTOM_CENTER, BOTTOM_RIGHT],
] as const;

/** Tells in which ninth of the screen something lies. */
export const ScreenQuadrant = {
  TOP_LEFT,
  TOP_CENTER,
  TOP_RIGHT,
  CENTER_LEFT,
  CENTER,
  CENTER_RIGHT,
  BOTTOM_LEFT,
  BOTTOM_CENTER,
  BOTTOM_RIGHT,

  /** One of the pairs above, or null when the place is unknown. */
  getPosition(target: Placed | Phaser.Geom.Rectangle | null | undefined, scene?: Phaser.Scene): Direction | null {
    if (!target) return null;
    const isObject = 'getWorldPoint' in target;
    if (!scene || (isObject && !target.scene)) {
      console.error('ScreenQuadrant.getPosition() needs a scene provided as second argument');
      return null;
    }
    const { x, y } = isObject ? target.getWorldPoint() : target;
    const { scrollX, scrollY, zoom } = scene.cameras.main;
    const { width, height } = scene.scale;
    const row = third((y - scrollY - height / 2) * zoom, height);
    return cells[row]?.[third((x - scrollX - width / 2) * zoom, width)] ?? null;
  },
};

/** 0, 1 or 2, for a way from the middle; what lies outside counts to the nearest third, no number to none. */
function third(way: number, length: number): number {
  return Number.isNaN(way) ? way : [-length / 6, length / 6].filter(edge => way >= edge).length;
}
