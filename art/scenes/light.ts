import { type Frame, type Layer, soften } from './canvas';
import type { Light } from './place';

/** How a thing stands to its surroundings, which decides the shadows it throws. */
export interface Footing {
  /** It stands or lies on something. */
  stands: boolean;
  /** Something close behind it catches its shadow. */
  wall: boolean;
  /** Shadow that it stands in itself, from 0 to 1. */
  shade: number;
  /** How much the light rounds its form, from 0 to 1. */
  round: number;
}

const SHADOW = [52, 30, 62];
/** Things at the back stand in plum shade. */
const SHADED = [0.56, 0.42, 0.62];
const ROOM = 36;
/** What is nearer than this to the ground darkens it. */
const CLOSE = 26;

/** A layer with the frame of the thing itself, without its shadow. */
export interface Lit extends Layer {
  body: Frame;
}

/** A drawn thing as the place's light shows it: modelled, shaded, with its shadows. */
export function light(bare: Layer, { from, strength }: Light, footing: Footing): Lit {
  const body = new Float32Array(bare.width * bare.height);
  for (let i = 0; i < body.length; i++) body[i] = bare.data[i * 4 + 3]! > 200 ? 1 : 0;
  const away: [number, number] = [bare.x + bare.width / 2 - from[0], bare.y + bare.height / 2 - from[1]];
  const far = Math.hypot(...away) + 1;
  const towards: [number, number] = [-away[0] / far, -Math.max(0.25, (away[1] + 200) / far)];
  const near = 1 / (1 + (far / 900) ** 2);
  const lit = model(bare, body, towards, near * strength, footing);
  const { x, y, width, height } = bare;
  return { ...withShadow(lit, body, away, footing), body: { x, y, width, height } };
}

/** Light on the side that faces it, cool shade on the other, a bright rim where it grazes the edge. */
function model(
  { width, height, data, ...place }: Layer,
  body: Float32Array,
  [lx, ly]: [number, number],
  power: number,
  { shade, round }: Footing,
): Layer {
  const facing = round ? rounded(body, width, height, [lx, ly]) : undefined;
  const edge = round ? soften(soften(body, width, height, 2), width, height, 2) : body;
  const tone = SHADED.map(value => 1 - shade * (1 - value));
  const result = new Uint8ClampedArray(data);
  for (let y = 1; y < height - 1; y++) {
    for (let x = 1; x < width - 1; x++) {
      const i = y * width + x;
      const o = i * 4;
      if (!data[o + 3]) continue;
      let [r, g, b, rim] = [1, 1, 1, 0];
      const near = Math.min(1, edge[i]! * 2.5); // fades over the smooth outline and into glass
      if (facing && near) {
        const lit = facing(x, y) * round * near;
        if (lit > 0) [r, g, b] = [1 + lit * (0.34 * power + 0.05), 1 + lit * 0.3 * power, 1 + lit * 0.12 * power];
        else [r, g, b] = [1 + lit * 0.4, 1 + lit * 0.45, 1 + lit * 0.28];
        const graze = (edge[i - 1]! - edge[i + 1]!) * lx + (edge[i - width]! - edge[i + width]!) * ly;
        rim = Math.max(0, graze * 2.4) ** 2 * power * (1 - shade) * near * 60;
      }
      result[o] = data[o]! * r * tone[0]! + rim;
      result[o + 1] = data[o + 1]! * g * tone[1]! + rim * 0.85;
      result[o + 2] = data[o + 2]! * b * tone[2]! + rim * 0.5;
    }
  }
  return { ...place, width, height, data: Buffer.from(result.buffer) };
}

/** Takes a shape for a cushion: tells how much each point of it faces the light, from -1 to 1. */
function rounded(body: Float32Array, width: number, height: number, [lx, ly]: [number, number]) {
  const reach = Math.max(6, Math.min(40, Math.min(width, height) / 8));
  const cell = Math.max(1, Math.floor(reach / 4)); // a coarse grid is enough for something this soft
  const soft = Math.round(reach / cell);
  const spare = 2 * soft + 2;
  const [columns, rows] = [Math.ceil(width / cell) + 2 * spare, Math.ceil(height / cell) + 2 * spare];
  const coarse = new Float32Array(columns * rows);
  for (let y = 0; y < height; y++) {
    const row = (Math.floor(y / cell) + spare) * columns + spare;
    for (let x = 0; x < width; x++) if (body[y * width + x]) coarse[row + Math.floor(x / cell)]! += 1 / (cell * cell);
  }
  const bulk = soften(soften(coarse, columns, rows, soft), columns, rows, soft);
  const slope = new Float32Array(columns * rows);
  for (let i = columns; i < slope.length - columns; i++) {
    const value = ((bulk[i - 1]! - bulk[i + 1]!) * lx + (bulk[i - columns]! - bulk[i + columns]!) * ly) * soft * 1.5;
    slope[i] = Math.max(-0.9, Math.min(0.9, value));
  }
  return (x: number, y: number) => {
    const [u, v] = [(x + 0.5) / cell - 0.5 + spare, (y + 0.5) / cell - 0.5 + spare];
    const [column, row] = [Math.floor(u), Math.floor(v)];
    const [right, down, i] = [u - column, v - row, row * columns + column];
    const above = slope[i]! * (1 - right) + slope[i + 1]! * right;
    const below = slope[i + columns]! * (1 - right) + slope[i + columns + 1]! * right;
    return above * (1 - down) + below * down;
  };
}

function withShadow(lit: Layer, body: Float32Array, [ax, ay]: [number, number], { stands, wall }: Footing): Layer {
  if (!stands && !wall) return lit;
  const far = Math.hypot(ax, ay) + 1;
  const width = lit.width + 2 * ROOM;
  const height = lit.height + 2 * ROOM;
  const cast = new Float32Array(width * height);
  const contact = new Float32Array(width * height);
  const [wx, wy] = [Math.round((ax / far) * 13), Math.round(5 + (Math.abs(ay) / far) * 5)];
  const lean = Math.max(-0.7, Math.min(0.7, ax / 900)) * 0.5;
  const foot = Math.floor(body.lastIndexOf(1) / lit.width);
  for (let y = 0; y < lit.height; y++) {
    const up = foot - y;
    for (let x = 0; x < lit.width; x++) {
      if (!body[y * lit.width + x]) continue;
      if (wall) cast[(y + ROOM + wy) * width + x + ROOM + wx] = 0.36;
      else if (up < 150) {
        const at =
          Math.min(height - 1, Math.round(foot + ROOM + up * 0.2)) * width +
          Math.max(0, Math.min(width - 1, Math.round(x + ROOM + up * lean)));
        cast[at] = Math.max(cast[at]!, 0.4 * (1 - up / 190));
      }
      const isUnderside = stands && up < CLOSE && !body[(y + 1) * lit.width + x];
      for (let below = 1; isUnderside && below < 5; below++)
        contact[(y + ROOM + below) * width + x + ROOM] = 1 - up / CLOSE;
    }
  }
  const wide = soften(soften(cast, width, height, 4), width, height, 4);
  const close = soften(soften(contact, width, height, 3), width, height, 2);
  const data = Buffer.alloc(width * height * 4);
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const i = y * width + x;
      const dark = 1 - (1 - Math.min(0.45, wide[i]!)) * (1 - Math.min(0.55, close[i]! * 1.3));
      const inside = x >= ROOM && y >= ROOM && x < width - ROOM && y < height - ROOM;
      const from = ((y - ROOM) * lit.width + x - ROOM) * 4;
      const over = inside ? lit.data[from + 3]! / 255 : 0;
      const alpha = over + dark * (1 - over);
      if (alpha < 0.004) continue;
      for (let c = 0; c < 3; c++) {
        const own = over ? lit.data[from + c]! : 0;
        data[i * 4 + c] = Math.round((own * over + SHADOW[c]! * dark * (1 - over)) / alpha);
      }
      data[i * 4 + 3] = Math.round(alpha * 255);
    }
  }
  return { x: lit.x - ROOM, y: lit.y - ROOM, width, height, data };
}
