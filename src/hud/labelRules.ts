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
export function mostCommonColour({ width, height }: Size, colourAt: (x: number, y: number) => Colour | null): number {
  const step = (width + height) / 8 + 3;
  const counts = new Map<number, number>();
  let opaque = 0;
  let dark = 0;
  for (let x = 0; x < width; x += step) {
    for (let y = 0; y < height; y += step) {
      const colour = colourAt(Math.floor(x), Math.floor(y));
      if (!colour || colour.alpha < 100) continue;
      opaque++;
      const { red, green, blue } = colour;
      if (Math.max(red, green, blue) < DARK) {
        dark++;
      } else if (Math.max(red, green, blue) - Math.min(red, green, blue) > COLOURFUL) {
        const value = (red << 16) | (green << 8) | blue;
        counts.set(value, (counts.get(value) ?? 0) + 1);
      }
    }
  }
  if (counts.size) return mostFrequent(counts);
  return opaque && dark < opaque / 2 ? GREY : BLACK;
}

/** Among equals the last one. */
function mostFrequent(counts: Map<number, number>): number {
  const [winner] = [...counts].reduce((best, entry) => (entry[1] >= best[1] ? entry : best));
  return winner;
}
