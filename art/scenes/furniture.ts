/*
 * Builds tables, shelves, windows, beams and whole rooms as SVG text, with corners given in room
 * units and projected through the room's methods or a Plane. The furniture builders return lists
 * in painting order, back to front: flat shadows, then solid bodies, with surfaces and ledges
 * where other things may stand or hang. That order matters, since a later drawing covers an
 * earlier one. The markup refers to filters and gradients by id, such as blur12, room and the
 * material names, so the document that takes it in has to define them.
 */
import { type Material, materials } from '../workshop/style';
import { type Element, type Elements, flat, type Surface, solid, surface } from './place';
import { type Plane, type Point, type Space, tiles } from './space';

/**
 * Coordinates are rounded to one decimal and the path is closed: the points 0 0, 10 0 and 10 5
 * give M0.0 0.0L10.0 0.0L10.0 5.0Z.
 */
const outline = (corners: Point[]) => `M${corners.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}Z`;
const shadow = (shape: string, opacity: number, blur: 4 | 12) =>
  `<path d="${shape}" fill="#3B2340" opacity="${opacity}" filter="url(#blur${blur})"/>`;

/**
 * Whatever is given besides the material is spread last into the ledge or surface, so it overrides
 * the defaults set there.
 */
interface Dressing extends Partial<Surface> {
  material?: Material;
}

/** A table seen from the front: x is its left end, z its front edge. */
export function table(
  room: Space,
  [x, z]: [number, number],
  [width, height, depth]: [number, number, number],
  { material = 'wood', board, ...top }: Dressing & { board?: Partial<Surface> } = {},
): Elements {
  // A leg ends at height - 20 while the top begins at height - 22, so it reaches 2 into the board
  // and no gap shows.
  const leg = (left: number, front: number) => room.boxDrawing(left, 0, front, [34, height - 20, 0.03], material);
  // Legs are 34 wide and stand 26 in from both ends: on a table 600 wide they cover 26 to 60 and
  // 540 to 574.
  const [left, right] = [x + 26, x + width - 60];
  const ground = room.face([
    [x, 0, z],
    [x + width, 0, z],
    [x + width, 0, z + depth],
    [x, 0, z + depth],
  ]);
  // This second shadow stands upright at the back edge and darkens what is seen between the legs.
  const under = room.face([
    [x + 30, height, z + depth],
    [x + width - 30, height, z + depth],
    [x + width - 30, 0, z + depth],
    [x + 30, 0, z + depth],
  ]);
  // Without a board the list stays empty. The board's top is at 90 + 22 = 112, where the ledge
  // begins. Its room starts from height - 190: for a height of 400 that is 210, just under the 212
  // between the ledge and the rail below the top.
  const shelf: Elements = board
    ? [
        solid(room.boxDrawing(x + 30, 90, z + 0.04, [width - 60, 22, depth - 0.08], material)),
        room.ledge('shelf', x + 50, 112, [z + 0.05, z + depth - 0.06], width - 100, {
          shade: 0.5,
          wall: false,
          room: (height - 190) / room.scale(z) / (z + depth),
          ...board,
        }),
      ]
    : [];
  // The back legs come before the lower shelf and the front legs after it, so things on the shelf
  // stand between them.
  return [
    flat(shadow(ground, 0.5, 12), shadow(under, 0.4, 12)),
    solid(leg(left, z + depth - 0.06), leg(right, z + depth - 0.06)),
    shelf,
    solid(
      leg(left, z + 0.02),
      leg(right, z + 0.02),
      room.boxDrawing(x + 20, height - 76, z + 0.02, [width - 40, 60, 0.02], material),
    ),
    solid(
      room.boxDrawing(x, height - 22, z, [width, 22, depth], material),
      planks(room.floor(height), [x, x + width], [z, z + depth], material),
    ),
    room.ledge('table', x + 24, height, [z + 0.02, z + depth - 0.04], width - 48, { room: 300, ...top }),
  ];
}

/** Fine joints of boards that run along a top. */
function planks(plane: Plane, [u1, u2]: [number, number], [v1, v2]: [number, number], material: Material): string {
  const line = (v: number) => `M${plane(u1, v).join(' ')}L${plane(u2, v).join(' ')}`;
  // Three joints split the depth into four boards: from 1 to 1.4 they lie at 1.1, 1.2 and 1.3.
  const lines = [0.25, 0.5, 0.75].map(share => line(v1 + (v2 - v1) * share)).join('');
  return `<path d="${lines}" stroke="${materials[material][2]}" stroke-width="2.5" opacity=".45" fill="none"/>`;
}

/** Open shelves against a wall, seen from the front: back, sides and boards. */
export function shelves(
  room: Space,
  [x, y, z]: [number, number, number],
  [width, height, depth]: [number, number, number],
  count: number,
  { material = 'wood', inside = 'oak' as Material, ...dressing }: Dressing & { inside?: Material } = {},
): Elements {
  const back = z + depth;
  // The boards share the height less 30: at 630 with a count of 3 the gap is 200, and the boards
  // start 14, 214 and 414 above y.
  const gap = (height - 30) / count;
  const panel = tiles(room.across(back), [x + 10, x + width - 10], [y, y + height], inside, {
    size: [64, 4000],
    gap: 4,
    joint: '#3B2340',
  });
  const dark = `<path d="${room.face([
    [x, y, back],
    [x + width, y, back],
    [x + width, y + height, back],
    [x, y + height, back],
  ])}" fill="#3B2340" opacity=".42"/>`;
  const side = (at: number) => room.boxDrawing(at, y, z, [26, height, depth], material);
  const parts: Elements = [flat(panel, dark), solid(side(x), side(x + width - 26))];
  // Goes from the highest board down, so what stands on a lower board comes later in the list than
  // the board above it.
  for (let i = count - 1; i >= 0; i--) {
    const board = y + 14 + i * gap;
    parts.push(solid(room.boxDrawing(x + 20, board, z, [width - 40, 20, depth], material)));
    // The lowest board has no compartment under it, hence no shadow on the back panel.
    if (i)
      parts.push(
        flat(
          shadow(
            outline([
              room.at(x + 26, board, back),
              room.at(x + width - 26, board, back),
              room.at(x + width - 26, board - gap * 0.4, back),
              room.at(x + 26, board - gap * 0.4, back),
            ]),
            0.4,
            12,
          ),
        ),
      );
    // Of each gap, 20 goes to the board itself and 24 stays free as air; the rest is converted
    // with the front depth and the scale at mid-depth.
    const free = ((gap - 44) / z) * (1 / room.scale(z + depth / 2));
    parts.push(
      room.ledge('shelf', x + 36, board + 20, [z, back - 0.01], width - 72, { room: free, shade: 0.1, ...dressing }),
    );
  }
  // The top comes last because it covers the upper ends of the sides, overhanging them by 10 and
  // standing 0.01 nearer.
  parts.push(solid(room.boxDrawing(x - 10, y + height - 8, z - 0.01, [width + 20, 26, depth], material)));
  return parts;
}

/** A board on the wall. */
export function board(
  room: Space,
  [x, y, z]: [number, number, number],
  [width, depth]: [number, number],
  { material = 'wood', ...dressing }: Dressing = {},
): Element[] {
  const bracket = (at: number) => {
    // Only the needed coordinates are taken: the upper corners at the board's front edge, and the
    // height of a point 60 lower at the wall, where the curve ends.
    const [[x1, y1], [x2], [, y3]] = [room.at(at, y, z), room.at(at + 16, y, z), room.at(at, y - 60, z + depth)];
    return `<path filter="url(#room)" fill="url(#${material})" d="M${x1} ${y1}H${x2}V${y1 + 10}Q${x2} ${y3} ${x1} ${y3}Z"/>`;
  };
  return [
    solid(bracket(x + 50), bracket(x + width - 66), room.boxDrawing(x, y, z, [width, 20, depth], material)),
    room.ledge('shelf', x + 14, y + 20, [z, z + depth], width - 28, { room: 200, ...dressing }),
  ];
}

/** What shows through an opening in a wall: it changes with the hour. */
export const through = (opening: string, view: string): string => cutTo('hole', opening, view);

/** A drawing that ends where its frame does. */
export const inShape = (frame: string, picture: string): string => cutTo('frame', frame, picture);

function cutTo(kind: string, shape: string, drawing: string): string {
  // The id is a hash of the outline, so equal shapes get equal ids and the same drawing gives the
  // same text each time. The shape M alone gives 7 * 31 + 77 = 294, hence hole294. The | 0 keeps
  // the sum within 32 bits and >>> 0 removes a minus sign.
  const id = `${kind}${[...shape].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) | 0, 7) >>> 0}`;
  return `<clipPath id="${id}"><path d="${shape}"/></clipPath><g clip-path="url(#${id})">${drawing}</g>`;
}

interface Panes {
  columns?: number;
  rows?: number;
  material?: Material;
  thick?: number;
  /**
   * SVG in picture coordinates: it is clipped to the projected opening but not projected itself.
   */
  view: string;
}

/** A window in any wall, with its frame, its bars and a gleam on the glass. */
export function window(
  plane: Plane,
  [u, v]: [number, number],
  [width, height]: [number, number],
  panes: Panes,
): Element[] {
  const { columns = 2, rows = 2, material = 'cream', thick = 22, view } = panes;
  const shape = (x: number, y: number, w: number, h: number) =>
    outline([plane(x, y), plane(x + w, y), plane(x + w, y + h), plane(x, y + h)]);
  const bars: string[] = [];
  // Counting from 1 gives one bar fewer than there are columns, so a single column has none. Bars
  // are two thirds of the frame's thickness and start a third before the division, which centres
  // them.
  for (let i = 1; i < columns; i++) bars.push(shape(u + (width * i) / columns - thick / 3, v, thick * 0.66, height));
  for (let i = 1; i < rows; i++) bars.push(shape(u, v + (height * i) / rows - thick / 3, width, thick * 0.66));
  // Two slanting streaks, a wide and a narrow one. Their lower ends shift by 0.3 of the width; the
  // second ends at 0.52 + 0.05 + 0.3 = 0.87, still inside the glass.
  const gleam = [0.12, 0.52].map((at, i) => {
    const wide = i ? 0.05 : 0.16;
    return outline([
      plane(u + width * at, v),
      plane(u + width * (at + wide), v),
      plane(u + width * (at + wide + 0.3), v + height),
      plane(u + width * (at + 0.3), v + height),
    ]);
  });
  // Outer and inner outline run the same way round, so the evenodd rule is what keeps the glass
  // open.
  const frame = shape(u - thick, v - thick, width + 2 * thick, height + 2 * thick) + shape(u, v, width, height);
  return [
    flat(through(shape(u, v, width, height), view), `<path d="${gleam.join('')}" fill="#fff" opacity=".16"/>`),
    solid(
      `<path filter="url(#room)" fill="url(#${material})" d="${bars.join('')}"/>`,
      `<path filter="url(#room)" fill="url(#${material})" fill-rule="evenodd" d="${frame}"/>`,
    ),
  ];
}

/** A beam under the ceiling, with hooks for whatever hangs. */
export function beam(
  room: Space,
  [x, y, z]: [number, number, number],
  width: number,
  { material = 'oak', ...hanging }: Dressing = {},
): Element[] {
  const [left, low] = room.at(x, y, z);
  const scale = room.scale(z);
  // The hanging line starts 60 in and is 120 shorter than the beam, and lies 4 above its lower
  // edge so that hooks show no gap.
  return [
    solid(room.boxDrawing(x, y, z, [width, 46, 0.05], material)),
    surface('hang', left + 60, low - 4, width / z - 120, { scale: [scale, scale], room: 230, fill: 0.7, ...hanging }),
  ];
}

interface Walls {
  /** Half the width of the room, and its height. */
  size: [half: number, height: number];
  back: number;
  paint: Material;
  /** A darker stripe every so often, as on wallpaper. */
  stripes?: string;
  /** Panels along the foot of the walls. */
  panels?: { material: Material; height: number };
}

/** The three walls of a room. */
export function walls(room: Space, { size: [half, height], back, paint, stripes, panels }: Walls): Element[] {
  const [light, base, shade] = materials[paint];
  // The side walls span depths from 0.75 to the back, the back wall spans widths; each takes its
  // own tone of the paint.
  const sides: [Plane, [number, number], string][] = [
    [room.into(-half), [0.75, back], shade],
    [room.into(half), [0.75, back], base],
    [room.across(back), [-half, half], light],
  ];
  const quad = (plane: Plane, [u1, u2]: [number, number], v1: number, v2: number) =>
    outline([plane(u1, v1), plane(u2, v1), plane(u2, v2), plane(u1, v2)]);
  const drawn = sides.map(([plane, span, fill], i) => {
    // A step is in the units of its wall: depth at the sides, width at the back. With the back at
    // 3, a side step is 0.25.
    const step = i < 2 ? (back - 0.75) / 9 : 70;
    const lines: string[] = [];
    // Every second step is painted, so the wall's own colour shows between. Without stripes the
    // loop never runs and the path below stays empty.
    for (let u = span[0]; stripes && u < span[1]; u += step * 2) lines.push(quad(plane, [u, u + step], 0, height));
    const wainscot = panels
      ? tiles(plane, span, [0, panels.height], panels.material, {
          size: [step * 1.5, panels.height],
          gap: 4,
          lively: 0.25,
        }) +
        `<path fill="${materials[panels.material][0]}" stroke="${materials[panels.material][2]}" stroke-width="1.5" d="${quad(plane, span, panels.height, panels.height + 22)}"/>`
      : '';
    return `<path fill="${fill}" d="${quad(plane, span, 0, height)}"/><path fill="${stripes}" opacity=".35" d="${lines.join('')}"/>${wainscot}`;
  });
  const corner = (x: number) => {
    const [[left, top], [, low]] = [room.at(x, height, back), room.at(x, 0, back)];
    return `<path d="M${left - 34} ${top}h68V${low}h-68Z" fill="#3B2340" opacity=".22" filter="url(#blur12)"/>`;
  };
  return [flat(...drawn, corner(-half), corner(half))];
}
