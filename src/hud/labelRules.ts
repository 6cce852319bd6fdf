export interface LabelArea {
  item_area_width: number;
  item_area_height: number;
  max_visible_items: number;
  /** Of the first slot; missing or 0: the middle of the area, and one item's share of its height. */
  item_start_x?: number;
  item_start_y?: number;
  verticalItems?: boolean;
}

interface Size {
  width: number;
  height: number;
}

interface Colour {
  red: number;
  green: number;
  blue: number;
  alpha: number;
}

const OPAQUE = 100;
const DARK = 20;
const COLOURFUL = 30;
const GREY = 0x999999;
const BLACK = 0x000000;

/** Where the labels stand: in a column, or in a row where the area is wide. */
export function labelSlots(area: LabelArea, items: number): { x: number; y: number }[] {
  const { item_area_width: width, item_area_height: height, max_visible_items: count } = area;
  const x = area.item_start_x || width / 2;
  const y = area.item_start_y || height / items;
  const isRow = width > height && !area.verticalItems;
  const step = isRow ? { x: width / count, y: 0 } : { x: 0, y: height / count };
  return Array.from({ length: count }, (_, slot) => ({ x: x + slot * step.x, y: y + slot * step.y }));
}

/** The scale at which a picture fits its slot with room around it. */
export function labelScale(picture: Size, slot: Size): number {
  return Math.min(slot.width / 2.2 / picture.width, slot.height / 1.2 / picture.height);
}

/** The colour in which a new label glows: the one that its picture shows most. */
export function mostCommonColour(picture: Size, colourAt: (x: number, y: number) => Colour | null): number {
  const colours = sample(picture, colourAt);
  const bright = colours.filter(({ red, green, blue }) => span(red, green, blue) > COLOURFUL);
  if (bright.length) return mostFrequent(bright.map(({ red, green, blue }) => (red << 16) | (green << 8) | blue));
  const dark = colours.filter(({ red, green, blue }) => Math.max(red, green, blue) < DARK);
  return dark.length < colours.length / 2 ? GREY : BLACK;
}

/** Some of the picture's colours, evenly spread, without what can be seen through. */
function sample({ width, height }: Size, colourAt: (x: number, y: number) => Colour | null): Colour[] {
  const step = (width + height) / 8 + 3;
  const colours: Colour[] = [];
  for (let x = 0; x < width; x += step) {
    for (let y = 0; y < height; y += step) {
      const colour = colourAt(Math.floor(x), Math.floor(y));
      if (colour && colour.alpha >= OPAQUE) colours.push(colour);
    }
  }
  return colours;
}

const span = (...values: number[]) => Math.max(...values) - Math.min(...values);

/** Among equals the last one. */
function mostFrequent(values: number[]): number {
  const counts = new Map<number, number>();
  for (const value of values) counts.set(value, (counts.get(value) ?? 0) + 1);
  const [winner] = [...counts].reduce((best, entry) => (entry[1] >= best[1] ? entry : best));
  return winner;
}
