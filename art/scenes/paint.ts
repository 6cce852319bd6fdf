import { draw, drawFine, extentOf, type Frame, HEIGHT, type Layer, outOfFocus, pictureOf, WIDTH } from './canvas';
import type { Standing, Step } from './layout';
import { type Lit, light } from './light';
import type { Art, Place } from './place';
import { dressed, type Prop } from './props';
import { grows, inBlossom, recolour, snowOn } from './season';

/** One step of the picture with its pixels. */
export interface Painted {
  step: Step;
  layer: Layer;
}

/** Paints the steps of a place, each once. */
export class Painter {
  private readonly layers = new Map<Step, Layer | undefined>();

  constructor(private readonly place: Place) {}

  async paint(steps: Step[]): Promise<Painted[]> {
    const painted: Painted[] = [];
    for (const step of steps) {
      if (!this.layers.has(step)) this.layers.set(step, await this.layerOf(step));
      const layer = this.layers.get(step);
      if (layer) painted.push({ step, layer });
    }
    return painted;
  }

  private layerOf(step: Step): Promise<Layer | Lit | undefined> {
    return 'prop' in step ? drawThing(step, this.place) : drawArt(step, this.place);
  }
}

/** A thing in the colours and the size of this copy, in the light of the place. */
export async function drawThing(thing: Standing, place: Place): Promise<Layer> {
  const { prop, scale, on, flip, turn, shade, wall } = thing;
  const hangs = on === 'hang';
  const pivot = hangs ? 0 : prop.height;
  const frame = turned(prop, scale, turn, pivot);
  const nail = on === 'wall' && prop.nail ? nailAt(prop.nail) : '';
  const copy = `rotate(${turn}) scale(${flip ? -scale : scale} ${scale}) translate(${-prop.width / 2} ${-pivot})`;
  const bare = await drawFine(`<g transform="${copy}">${dressed(prop, thing.a, thing.b)}${nail}</g>`, frame);
  const placed = { ...bare, x: Math.round(thing.x + frame.x), y: Math.round(thing.y + frame.y) };
  if (!thing.item) changeWithYear(placed, place, grows(prop.id), on === 'ground' ? SNOW_ON_THINGS : 0);
  return light(placed, place.light, { stands: !hangs && on !== 'wall', wall, shade, round: 1 });
}

const nailAt = ([x, y]: [number, number]) =>
  `<circle cx="${x}" cy="${y}" r="5" fill="#5A5F78"/><circle cx="${x - 1.5}" cy="${y - 1.5}" r="1.8" fill="#E6F0F0"/>`;

/** Room for the outline, and for leaves that reach over the edge. */
const SPARE = 14;

/** The frame of a thing that is turned about its foot. */
function turned({ width, height }: Prop, scale: number, turn: number, pivot: number): Frame {
  const [sin, cos] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)];
  const corners = [-width / 2, width / 2].flatMap(x =>
    [-pivot, height - pivot].map(y => [(x * cos - y * sin) * scale, (x * sin + y * cos) * scale] as const),
  );
  const [xs, ys] = [corners.map(([x]) => x), corners.map(([, y]) => y)];
  const [x, y] = [Math.floor(Math.min(...xs)) - SPARE, Math.floor(Math.min(...ys)) - SPARE];
  return { x, y, width: Math.ceil(Math.max(...xs)) + SPARE - x, height: Math.ceil(Math.max(...ys)) + SPARE - y };
}

/** Only the ink leaves hard steps along outlines. */
const inked = /url\(#(ink|room)/;

async function drawArt({ art: drawing, round, far }: Art, place: Place): Promise<Layer | undefined> {
  const art = place.season === 'blossom' ? inBlossom(drawing) : drawing;
  const picture = pictureOf(place.height);
  if (far) {
    const view = { ...picture, data: await outOfFocus(art, picture) };
    changeWithYear(view, place, true, 0);
    return view;
  }
  const extent = await extentOf(art, 30, picture);
  if (!extent) return;
  const layer = await (inked.test(art) ? drawFine : draw)(art, extent);
  await brushOver(layer);
  changeWithYear(layer, place, true, round && SNOW_ON_HOUSES);
  if (!round) return layer;
  return light(layer, place.light, { stands: false, wall: true, shade: 0, round: round * 0.6 });
}

const SNOW_ON_HOUSES = 16;
const SNOW_ON_THINGS = 9;

function changeWithYear(layer: Layer, { season }: Place, isGreen: boolean, snow: number): void {
  if (season && isGreen) recolour(layer, season);
  if (season === 'winter' && snow) snowOn(layer, snow);
}

const marks = `<filter id="marks" x="0" y="0" width="1" height="1" color-interpolation-filters="sRGB"><feTurbulence type="fractalNoise" baseFrequency=".011 .034" numOctaves="5" seed="4"/><feColorMatrix values="1 0 0 0 0 1 0 0 0 0 1 0 0 0 0 0 0 0 0 1"/></filter><rect width="${WIDTH}" height="${HEIGHT}" filter="url(#marks)"/>`;
let brush: Layer | undefined;

/** Broad brush marks on walls and furniture. */
export async function brushOver({ x, y, width, height, data }: Layer): Promise<void> {
  brush ??= await draw(marks, pictureOf());
  for (let row = 0; row < height; row++) {
    const at = Math.max(0, row + y);
    const line = Math.min(at, 2 * HEIGHT - 1 - at) * WIDTH; // taller pictures go on with the marks mirrored
    for (let column = 0; column < width; column++) {
      const i = (row * width + column) * 4;
      if (!data[i + 3]) continue;
      const mark = brush.data[(line + Math.max(0, Math.min(WIDTH - 1, column + x))) * 4]!;
      const tone = 1 + ((mark - 128) / 128) * 0.12;
      for (let c = 0; c < 3; c++) data[i + c] = Math.min(255, data[i + c]! * tone);
    }
  }
}
