type Point = readonly [number, number];

/** A picture of an atlas. All numbers are shares: of the atlas, and of the sheet on which the picture was drawn. */
export interface AtlasRegion {
  /** Where its corners lie: left and right above, left and right below. */
  corners: readonly [Point, Point, Point, Point];
  /** What it fills of its sheet, from the lower left; the empty rest was cut off. */
  left: number;
  right: number;
  bottom: number;
  top: number;
}

export interface AtlasPage {
  name: string;
  width: number;
  height: number;
  /** The pages lie below each other in one picture. */
  top: number;
  text: string;
}

/** The pages of the atlas text that lies beside a skeleton. */
export function atlasPages(text: string): AtlasPage[] {
  let top = 0;
  const blocks = text.replaceAll('\r', '').split(/^(?=\S.*\nsize:)/m);
  return blocks
    .filter(block => block.trim())
    .map(block => {
      const [width, height] = numbers(block, 'size');
      const page = { name: block.split('\n')[0]!, width, height, top, text: block };
      top += height;
      return page;
    });
}

export const sizeOfPages = (pages: readonly AtlasPage[]): Point => [
  Math.max(...pages.map(page => page.width)),
  pages.reduce((sum, page) => sum + page.height, 0),
];

/** The pictures of an atlas, by name. */
export function atlasRegions(text: string): Map<string, AtlasRegion> {
  const pages = atlasPages(text);
  const size = sizeOfPages(pages);
  return new Map(
    pages.flatMap(({ top, text }) =>
      Array.from(text.matchAll(/^(\S.*)\n((?:[ \t]+.*\n?)+)/gm), ([, name, details]) => [
        name!,
        regionOf(details!, top, size),
      ]),
    ),
  );
}

function regionOf(details: string, above: number, [wide, high]: Point): AtlasRegion {
  const [, turned = 'false'] = /rotate:\s*(\w+)/.exec(details) ?? [];
  const quarters = turned === 'true' ? 1 : (Number(turned) || 0) / 90; // counter-clockwise
  const [x, y] = numbers(details, 'xy');
  const [width, height] = numbers(details, 'size');
  const [across, down] = quarters % 2 ? [height, width] : [width, height];
  const [left, right] = [x / wide, (x + across) / wide];
  const [top, bottom] = [(above + y) / high, (above + y + down) / high];
  const around: Point[] = [
    [left, top],
    [right, top],
    [right, bottom],
    [left, bottom],
  ];
  const corner = (i: number) => around[(i + 3 * quarters) % 4]!;
  const [fullWidth, fullHeight] = numbers(details, 'orig', [width, height]);
  const [fromLeft, fromBottom] = numbers(details, 'offset', [0, 0]);
  return {
    corners: [corner(0), corner(1), corner(3), corner(2)],
    left: fromLeft / fullWidth,
    right: (fromLeft + width) / fullWidth,
    bottom: fromBottom / fullHeight,
    top: (fromBottom + height) / fullHeight,
  };
}

function numbers(text: string, name: string, otherwise?: Point): Point {
  const found = new RegExp(`\\b${name}:\\s*(-?\\d+),\\s*(-?\\d+)`).exec(text);
  if (found) return [Number(found[1]), Number(found[2])];
  if (otherwise) return otherwise;
  throw new Error(`the atlas lacks "${name}"`);
}
