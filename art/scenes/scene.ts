import { type Frame, HEIGHT, heightOf, type Layer, WIDTH } from './canvas';
import type { Standing, Step } from './layout';
import type { Lit } from './light';
import { Painter } from './paint';
import type { Furnished } from './places';
import { isAlike, type Prop } from './props';
import { visible } from './sight';
import { finish } from './wash';

/** A thing to search for, cut out of the finished picture. */
export interface Item extends Layer, Pick<Standing, 'prop' | 'a' | 'b'> {
  /** Share of its shape that nothing covers. */
  seen: number;
  /** Other items that lie over it: each would leave a hole when it is found. */
  under: Prop[];
  /** The thing itself, without its shadow. */
  body: Frame;
}

export interface Scene {
  /** Red, green and blue of the picture without its items, and with them. */
  background: Uint8ClampedArray;
  composite: Uint8ClampedArray;
  items: Item[];
  /** Things that could be taken for an item. */
  alike: string[];
  /** Pixels that no layer has covered. */
  bare: number;
}

/** Paints a place twice, with and without its items, and cuts the items out of the difference. */
export async function paintScene({ place, steps, search }: Furnished): Promise<Scene> {
  const painted = await new Painter(place).paint(steps);
  const background = new Uint8ClampedArray(WIDTH * HEIGHT * 3);
  const composite = new Uint8ClampedArray(WIDTH * HEIGHT * 3);
  for (const { step, layer } of painted) {
    lay(composite, layer);
    if (!isItem(step)) lay(background, layer);
  }
  const things = painted.flatMap(({ step }) => ('prop' in step && !step.item ? [step] : []));
  const bare = countBlack(background); // nothing is painted in black
  await finish([background, composite], place.light, things);
  const items = painted
    .filter(({ step }) => isItem(step))
    .map(({ step, layer }): Item => {
      const { mask, seen, covers } = visible(painted, layer);
      const under = covers.flatMap(({ by: { step } }) => (isItem(step) ? [step.prop] : []));
      const body = common(trimmed(layer, shapeOf(layer), 0.3), (layer as Lit).body);
      const { prop, a, b } = step as Standing;
      return { ...cutOut(layer, mask, background, composite), prop, a, b, seen, under, body };
    });
  const turn = ({ prop }: Item) => search.indexOf(prop.id);
  const scene = { background, composite, items: items.sort((a, b) => turn(a) - turn(b)), alike: alikeIn(steps), bare };
  return place.mirrored ? mirrored(scene) : scene;
}

/** What only stands there, and looks like something to search for, or holds it. */
export function alikeIn(steps: Step[]): string[] {
  const things = steps.filter(step => 'prop' in step);
  const searched = things.filter(({ item }) => item).map(({ prop }) => prop);
  return things.filter(({ item, prop }) => !item && isAlike(prop, searched)).map(({ prop }) => prop.id);
}

function countBlack(picture: Uint8ClampedArray): number {
  let count = 0;
  for (let i = 0; i < picture.length; i += 3) if (!(picture[i]! | picture[i + 1]! | picture[i + 2]!)) count++;
  return count;
}

function mirrored({ background, composite, items, ...rest }: Scene): Scene {
  return {
    ...rest,
    background: flipped(background, WIDTH, 3),
    composite: flipped(composite, WIDTH, 3),
    items: items.map(item => ({
      ...item,
      x: WIDTH - item.x - item.width,
      data: Buffer.from(flipped(item.data, item.width, 4).buffer),
      body: { ...item.body, x: WIDTH - item.body.x - item.body.width },
    })),
  };
}

/** The same pixels from right to left. */
function flipped(pixels: Uint8Array | Uint8ClampedArray, width: number, channels: number): Uint8ClampedArray {
  const result = new Uint8ClampedArray(pixels.length);
  const line = width * channels;
  for (let i = 0; i < pixels.length; i++) {
    const column = Math.floor((i % line) / channels);
    result[i + (width - 1 - 2 * column) * channels] = pixels[i]!;
  }
  return result;
}

const isItem = (step: Step): step is Standing => 'prop' in step && Boolean(step.item);

/** Lays painted pixels over a picture. */
export function lay(picture: Uint8ClampedArray, { x, y, width, height, data }: Layer): void {
  const [left, right] = [Math.max(0, x), Math.min(WIDTH, x + width)];
  for (let row = Math.max(0, y); row < Math.min(heightOf(picture), y + height); row++) {
    let from = ((row - y) * width + left - x) * 4;
    let to = (row * WIDTH + left) * 3;
    for (let column = left; column < right; column++, from += 4, to += 3) {
      const alpha = data[from + 3]! / 255;
      if (!alpha) continue;
      for (let c = 0; c < 3; c++) picture[to + c]! += (data[from + c]! - picture[to + c]!) * alpha;
    }
  }
}

/** The item's own pixels: what has to lie on the background to give the composite. */
function cutOut(layer: Frame, mask: Float32Array, background: Uint8ClampedArray, composite: Uint8ClampedArray): Layer {
  const { x, y, width, height } = trimmed(layer, mask, 0.03);
  const data = Buffer.alloc(width * height * 4);
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      const alpha = mask[(y + row - layer.y) * layer.width + x + column - layer.x]!;
      if (alpha <= 0.03) continue;
      const from = ((y + row) * WIDTH + x + column) * 3;
      const to = (row * width + column) * 4;
      for (let c = 0; c < 3; c++) {
        const own = (composite[from + c]! - background[from + c]! * (1 - alpha)) / alpha;
        data[to + c] = Math.max(0, Math.min(255, Math.round(own)));
      }
      data[to + 3] = Math.round(alpha * 255);
    }
  }
  return { x, y, width, height, data };
}

const shapeOf = ({ data }: Layer) => Float32Array.from({ length: data.length / 4 }, (_, i) => data[i * 4 + 3]! / 255);

function common(one: Frame, other: Frame): Frame {
  const [x, y] = [Math.max(one.x, other.x), Math.max(one.y, other.y)];
  const [right, bottom] = [one.x + one.width, one.y + one.height];
  return {
    x,
    y,
    width: Math.min(right, other.x + other.width) - x,
    height: Math.min(bottom, other.y + other.height) - y,
  };
}

/** The smallest frame round what the mask shows more than faintly. */
function trimmed({ x, y, width, height }: Frame, mask: Float32Array, faint: number): Frame {
  let [left, right, top, bottom] = [width, 0, height, 0];
  for (let i = 0; i < mask.length; i++) {
    if (mask[i]! <= faint) continue;
    const [column, row] = [i % width, Math.floor(i / width)];
    if (x + column < 0 || x + column >= WIDTH || y + row < 0 || y + row >= HEIGHT) continue;
    left = Math.min(left, column);
    right = Math.max(right, column);
    top = Math.min(top, row);
    bottom = Math.max(bottom, row);
  }
  return { x: x + left, y: y + top, width: right - left + 1, height: bottom - top + 1 };
}
