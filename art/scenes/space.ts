import { type Material, materials, randomFrom } from '../workshop/style';
import { type Art, type Surface, solid, surface } from './place';
import type { Stand } from './props';

export type Point = [x: number, y: number];
/** A flat piece of the place: its own two directions, as seen in the picture. */
export type Plane = (u: number, v: number) => Point;
export type Span = [from: number, to: number];

/** The outline of a material: its shade, darkened towards plum. */
export const darker = (colour: string) =>
  `#${[1, 3, 5]
    .map((at, i) =>
      Math.round(Number.parseInt(colour.slice(at, at + 2), 16) * [0.66, 0.56, 0.68][i]!)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;

const points = (corners: Point[]) => `M${corners.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}Z`;

export interface Tiling {
  /** Size of one tile in either direction. */
  size: [u: number, v: number];
  /** Every other row starts this share of a tile later. */
  shift?: number;
  /** Colour of the joints. */
  joint?: string;
  gap?: number;
  seed?: number;
  /** How strongly tiles differ, from 0 to 1. */
  lively?: number;
}

/**
 * The room of a place as the eye sees it. Lengths are in pixels of the picture's front plane: x counts from the
 * middle of the view to the right, y from the floor upwards, z from 1 at the front into the depth.
 */
export class Space {
  constructor(
    /** Where everything that runs into the depth meets. */
    private readonly eye: Point,
    /** Height of the eye over the floor. */
    private readonly height: number,
    /** Size of things that stand at the very front. */
    private readonly size = 1.3,
  ) {}

  at(x: number, y: number, z: number): Point {
    return [this.eye[0] + x / z, this.eye[1] + (this.height - y) / z];
  }

  scale(z: number): number {
    return this.size / z;
  }

  face(corners: [x: number, y: number, z: number][]): string {
    return points(corners.map(corner => this.at(...corner)));
  }

  // ---- planes, to be tiled or drawn on ----

  floor =
    (y = 0): Plane =>
    (u, v) =>
      this.at(u, y, v);
  across =
    (z: number): Plane =>
    (u, v) =>
      this.at(u, v, z);
  into =
    (x: number): Plane =>
    (u, v) =>
      this.at(x, v, u);

  /** A drawing on something that faces the viewer: its 0 0 comes to the given point, its sizes shrink with the depth. */
  facing(x: number, y: number, z: number, svg: string): string {
    const [left, top] = this.at(x, y, z);
    return `<g transform="translate(${left.toFixed(1)} ${top.toFixed(1)}) scale(${(1 / z).toFixed(4)})">${svg}</g>`;
  }

  // ---- bodies ----

  /** A closed body: x and y of its lower left front corner, its front at z. */
  box(x: number, y: number, z: number, [width, height, depth]: [number, number, number], material: Material): Art {
    return solid(this.boxDrawing(x, y, z, [width, height, depth], material));
  }

  boxDrawing(
    x: number,
    y: number,
    z: number,
    [width, height, depth]: [number, number, number],
    material: Material,
  ): string {
    const [light, base, shade] = materials[material];
    const [right, top, back] = [x + width, y + height, z + depth];
    const face = (fill: string, corners: [number, number, number][]) =>
      `<path fill="${fill}" d="${this.face(corners)}"/>`;
    const side = (at: number, fill: string) =>
      face(fill, [
        [at, y, z],
        [at, top, z],
        [at, top, back],
        [at, y, back],
      ]);
    const lid = face(light, [
      [x, top, z],
      [right, top, z],
      [right, top, back],
      [x, top, back],
    ]);
    const front = face(`url(#${material}-v)`, [
      [x, y, z],
      [right, y, z],
      [right, top, z],
      [x, top, z],
    ]);
    const [[x1, y1], [x2]] = [this.at(x, top, z), this.at(right, top, z)];
    const edge = Math.min(4, 2.6 / z);
    const gleam = `<path d="M${x1 + 2} ${y1 + edge * 0.7}H${x2 - 2}" stroke="#FFFBE8" stroke-width="${edge}" opacity=".65"/>`;
    const sides = (x > 0 ? side(x, base) : '') + (right < 0 ? side(right, shade) : '');
    return `<g stroke="${darker(shade)}" stroke-width="1.6" stroke-linejoin="round">${sides}${top < this.height ? lid : ''}${front}</g>${gleam}`;
  }

  // ---- surfaces ----

  /** Room for things on a board that runs across the picture. */
  ledge(on: Stand, x: number, y: number, [front, back]: Span, width: number, more: Partial<Surface> = {}): Surface {
    const middle = (front + back) / 2;
    const [left, edge] = this.at(x, y, back);
    const scale = this.scale(middle);
    const depth = Math.max(0, this.at(x, y, front)[1] - edge - 4);
    return surface(on, left, edge, width / back, { depth, scale: [scale, scale], ...more });
  }

  /** Room for things in a line that runs into the depth. */
  aisle(on: Stand, x: number, y: number, [front, back]: Span, more: Partial<Surface> = {}): Surface {
    const ends = [this.at(x, y, front), this.at(x, y, back)] as const;
    const scales: Span = [this.scale(front), this.scale(back)];
    if (ends[0][0] > ends[1][0]) {
      scales.reverse();
      [ends[0][0], ends[1][0]] = [ends[1][0], ends[0][0]];
      [ends[0][1], ends[1][1]] = [ends[1][1], ends[0][1]];
    }
    const [[left, y1], [right, y2]] = ends;
    return surface(on, left, y1, right - left, { slope: y2 - y1, scale: scales, depth: 6, ...more });
  }
}

/** Boards, bricks or tiles on a plane, each a little different. */
export function tiles(plane: Plane, [u1, u2]: Span, [v1, v2]: Span, material: Material, tiling: Tiling): string {
  const {
    size: [du, dv],
    shift = 0,
    gap = 3,
    joint,
    seed = 3,
    lively = 0.6,
  } = tiling;
  const [light, base, shade] = materials[material];
  const random = randomFrom(seed);
  const ground = points([plane(u1, v1), plane(u2, v1), plane(u2, v2), plane(u1, v2)]);
  const drawn = [`<path fill="${joint ?? shade}" d="${ground}"/>`];
  let row = 0;
  for (let v = v1; v < v2 - 0.001; v += dv, row++) {
    for (let u = u1 - (row % 2) * shift * du; u < u2 - 0.001; u += du) {
      const [left, right, top] = [Math.max(u1, u), Math.min(u2, u + du), Math.min(v2, v + dv)];
      if (right <= left) continue;
      const corners = [plane(left, v), plane(right, v), plane(right, top), plane(left, top)];
      const tone = random();
      const fill = tone < 0.3 ? light : tone < 0.72 ? base : shade;
      drawn.push(
        `<path fill="${base}" d="${shrunk(corners, gap)}"/><path fill="${fill}" opacity="${(lively * (0.4 + random() * 0.6)).toFixed(2)}" d="${shrunk(corners, gap)}"/>`,
      );
    }
  }
  return drawn.join('');
}

/** The corners drawn in along the sides, so that the joint shows between neighbours, however slanted they are. */
function shrunk(corners: Point[], gap: number): string {
  const towards = ([x, y]: Point, [toX, toY]: Point): Point => {
    const far = Math.hypot(toX - x, toY - y);
    const step = Math.min(gap / 2, far / 2) / (far || 1);
    return [(toX - x) * step, (toY - y) * step];
  };
  return points(
    corners.map((corner, i) => {
      const [one, other] = [towards(corner, corners[(i + 1) % 4]!), towards(corner, corners[(i + 3) % 4]!)];
      return [corner[0] + one[0] + other[0], corner[1] + one[1] + other[1]];
    }),
  );
}

/** Every other square of a floor that is laid like a chessboard, from the left and from the front. */
export function chequers(room: Space, [left, right]: Span, [near, far]: Span, width: number, depth: number): string {
  const drawn: string[] = [];
  for (let i = 0; left + i * width < right; i++)
    for (let k = i % 2; near + k * depth < far; k += 2) {
      const [x, z] = [left + i * width, near + k * depth];
      const end = Math.min(far, z + depth);
      drawn.push(
        room.face([
          [x, 0, z],
          [x + width, 0, z],
          [x + width, 0, end],
          [x, 0, end],
        ]),
      );
    }
  return drawn.join('');
}
