/*
 * Draws a classroom in perspective, flooded with pink foam from an experiment, and exports it as a
 * Place. Floor, walls, ceiling, windows and furniture are worked out from one Space, so they share
 * its vanishing point, while board, pictures, foam and characters use plain picture coordinates.
 * Chalk drawings and painted faces are made around their own origin and moved into position by the
 * piece that shows them. The layer list sets foam both behind and in front of the characters, so
 * they seem to stand in it.
 */
import { randomFrom } from '../../workshop/style';
import { shelves, table, through } from '../furniture';
import { pool, shafts } from '../lights';
import { type Elements, flat, named, type Place, solid, surface, thing } from '../place';
import { chequers, type Point, Space, tiles } from '../space';
import { garland } from '../street';

const room = new Space([1240, 430], 640, 1.15);
const wall = 1.6;
/**
 * The left wall's x in room units. Floor, side wall, ceiling and windows all start from it.
 */
const side = -1180;

/**
 * Tiles are 170 wide and 0.1 deep, starting at side and depth 0.8. greenTiles repeats these four
 * values, and its squares fit the joints only as long as both agree.
 */
const floor = tiles(room.floor(), [side, 1400], [0.8, wall], 'cream', {
  size: [170, 0.1],
  joint: '#C9A98A',
  gap: 2,
  lively: 0.5,
});

/** Every other tile is green. */
const greenTiles = `<path d="${chequers(room, [side, side + 2720], [0.8, wall], 170, 0.1)}" fill="#7DBFA4" opacity=".75"/>`;

const walls = (() => {
  // A strip of the left wall between two heights, from the depth 0.75 near the viewer back to the
  // far wall.
  const quad = (y1: number, y2: number) =>
    `<path fill="#F8E9A8" d="${room.face([
      [side, y1, 0.75],
      [side, y1, wall],
      [side, y2, wall],
      [side, y2, 0.75],
    ])}"/>`;
  // Looks for the exact fill that quad writes. If the two stop matching, nothing fails and the
  // strip just keeps its old colour. Only the first match is replaced, which is enough as quad
  // writes the colour once.
  const paint = (colour: string, drawing: string) => drawing.replace('#F8E9A8', colour);
  const [, low] = room.at(0, 0, wall);
  // Picture height of the rail on the back wall. The same 330 ends the green strip on the side
  // wall, so the colours meet in the corner.
  const [, dado] = room.at(0, 330, wall);
  // Later pieces cover earlier ones: yellow, then green over its lower part, then the pale rail
  // and skirting. The side wall is drawn up to 1500, well past the ceiling, which is why the
  // ceiling has to be painted after the walls.
  return `<path fill="#FFE9A0" d="M480 -20H2070V${low}H480Z"/><path fill="#86CDB4" d="M480 ${dado}H2070V${low}H480Z"/><path fill="#FFFBEA" d="M480 ${dado - 8}H2070V${dado + 8}H480ZM480 ${low - 22}H2070V${low}H480Z"/>${paint('#F3DB8E', quad(0, 1500))}${paint('#6FB8A2', quad(0, 330))}${paint('#FFFBEA', quad(322, 346))}`;
})();

const ceiling = (() => {
  const height = 1160;
  const corner = room.at(side, height, wall);
  const near = room.at(side, height, 0.75);
  // Five beams at x -850, -290, 270, 830 and 1390, each 60 wide and running from front to back.
  const beams = [0, 1, 2, 3, 4].map(i => {
    const x = side + 330 + i * 560;
    return room.face([
      [x, height, 0.75],
      [x + 60, height, 0.75],
      [x + 60, height, wall],
      [x, height, wall],
    ]);
  });
  // Where the ceiling meets the walls: along the side wall to the corner, then level to the right.
  // It is used twice, closed upwards as the ceiling's area and open as the moulding.
  const edge = `M${near.join(' ')}L${corner.join(' ')}H2070`;
  return `<path fill="#F0F2D4" d="${edge}V-300Z"/><path fill="#CFE6CF" d="${beams.join('')}"/><path d="${edge}" stroke="#7DBFA4" stroke-width="13" fill="none"/>`;
})();

// ---- a morning in May ----

const may = `<linearGradient id="may-sky" x2="0" y2="1"><stop stop-color="#6FC4EE"/><stop offset="1" stop-color="#DDF4EE"/></linearGradient><path fill="url(#may-sky)" d="M-20 0H540V900H-20Z"/><path fill="#9FD07A" d="M-20 560Q200 470 540 520V900H-20Z"/><path fill="#7CB865" d="M-20 640Q260 560 540 610V900H-20Z"/><path d="M176 720L182 420M180 540L110 410M182 500L250 400" stroke="#8A5A4C" stroke-width="19" stroke-linecap="round"/><g fill="#F9B6C6"><circle cx="90" cy="350" r="70"/><circle cx="180" cy="300" r="84"/><circle cx="270" cy="350" r="66"/><circle cx="140" cy="400" r="56"/><circle cx="232" cy="402" r="54"/></g><g fill="#FFDCE4"><circle cx="70" cy="320" r="34"/><circle cx="168" cy="264" r="44"/><circle cx="262" cy="322" r="32"/></g><g fill="#fff" opacity=".85"><path d="M330 250Q350 210 390 226Q430 196 470 250Z"/></g>`;
/** Tall windows in the left wall, seen from the side. */
const windows: Elements = [0.82, 1.08, 1.34].map(z => {
  // A window is 0.2 deep. Starting at 0.82, 1.08 and 1.34, the three leave 0.06 of wall between
  // them, and the last ends at 1.54, short of the back wall.
  const [low, high, far] = [420, 980, z + 0.2];
  // The arguments called x1 and x2 are depths along the wall, passed on as the third value of
  // room.at; the real x is always side.
  const line = (x1: number, y1: number, x2: number, y2: number) =>
    `M${room.at(side, y1, x1).join(' ')}L${room.at(side, y2, x2).join(' ')}`;
  const glass = room.face([
    [side, low, z],
    [side, high, z],
    [side, high, far],
    [side, low, far],
  ]);
  // Crossbars at a third and two thirds of the height, about 605 and 790 in room units.
  const bars = [0.33, 0.66].map(share => low + (high - low) * share).map(y => line(z, y, far, y));
  const middle = line(z + 0.1, low, z + 0.1, high);
  // Frames get thinner with distance: about 21 for the nearest window, 13 for the farthest.
  const wide = 17 / z;
  // The view goes in first, and the frame strokes then cover the edge of the opening. Their widths
  // step from 1.5 to 1.2, so a dark rim shows around the pale wood.
  return [
    flat(through(glass, may)),
    solid(
      `<path d="${bars.join('')}${middle}" stroke="#FFFDF4" stroke-width="${wide * 0.5}" fill="none"/><path d="${glass}" stroke="#D8C49A" stroke-width="${wide * 1.5}" fill="none"/><path d="${glass}" stroke="#FFFDF4" stroke-width="${wide * 1.2}" fill="none" stroke-linejoin="round"/>`,
    ),
  ];
});

// ---- what the class has learned ----

const chalk = (colour: string, path: string, wide = 5) =>
  `<path d="${path}" stroke="${colour}" stroke-width="${wide}" fill="none" stroke-linecap="round" stroke-linejoin="round"/>`;
/** The guest, as everybody imagines her: a cow with a straw hat in a fish bowl. */
const guest =
  chalk('#FFFDF0', 'M-44 -6A50 50 0 1 1 44 -6M-50 10Q0 30 50 10V22Q0 42 -50 22Z') +
  chalk('#FFC9D2', 'M-24 -18Q0 -34 24 -18Q26 6 0 8Q-26 6 -24 -18ZM-9 -14v6M9 -14v6') +
  chalk('#FFFDF0', 'M-24 -20Q-30 -56 0 -58Q30 -56 24 -20M-12 -38v4M12 -38v4M-27 -46l-16 -8M27 -46l16 -8') +
  chalk('#FFE46A', 'M-56 -70Q0 -88 56 -70M-30 -78Q-26 -108 0 -108Q26 -108 30 -78') +
  chalk('#8DE0C0', 'M-36 36Q-44 90 -30 110H30Q44 90 36 36M0 84V110M-10 56h20v14h-20Z');
/**
 * Drawn nose up around 0,0; the board tilts it by 64 degrees to the right and sets it in flight.
 */
const rocket =
  chalk('#FFFDF0', 'M0 -60Q34 -20 22 40H-22Q-34 -20 0 -60ZM-22 20L-42 52L-18 40M22 20L42 52L18 40') +
  chalk('#8DD3E0', 'M-9 -12A9 9 0 1 1 9 -12A9 9 0 1 1 -9 -12') +
  chalk('#FFB45A', 'M-10 48L0 78L10 48');
/**
 * The rocket's dotted trail is an ordinary chalk line with a dash pattern slipped in before the
 * first "fill" in its markup. That works because chalk writes the word first in its fill
 * attribute, so keep this in mind when changing chalk. The round ends turn the short dashes into
 * dots.
 */
const board = `<path filter="url(#room)" fill="url(#wood)" d="M876 246H1716V650H876Z"/><path fill="#2F6656" d="M900 268H1692V620H900Z"/><path fill="#fff" opacity=".07" d="M960 300Q1200 260 1420 330T1680 400V560Q1400 470 1180 540T920 500Z" filter="url(#blur12)"/>
<g transform="translate(1096 404)">${guest}</g>${chalk('#FFE46A', 'M978 470A34 34 0 1 0 1010 512A30 30 0 0 1 978 470')}
<g transform="translate(1476 348) rotate(64)">${rocket}</g>${chalk('#FFFDF0', 'M1190 330Q1290 276 1390 314', 4).replace('fill', 'stroke-dasharray="3 17" fill')}
${chalk('#FFB8A0', 'M1570 560V470L1622 424L1674 470V560ZM1608 560V512H1636V560')}${chalk('#8DE0C0', 'M1552 560H1688M1540 560Q1536 520 1548 500M1548 500q-16 -10 -10 -24q16 2 10 24q8 -18 22 -16')}
<path filter="url(#ink-s)" fill="url(#wood)" d="M866 634H1726V656H866Z"/><g stroke-width="9" stroke-linecap="round"><path stroke="#fff" d="M1500 630h26"/><path stroke="#FFB8A0" d="M1538 630h22"/></g>`;

// ---- the guest once more, by painters who had only themselves to look at ----

const hat =
  '<path d="M-40 -34Q0 -46 40 -34" stroke="#E8A83A" stroke-width="10" stroke-linecap="round"/><path fill="#E8A83A" d="M-22 -38Q-18 -62 0 -62Q18 -62 22 -38Z"/>';
/**
 * The origin is at the peg, so a sheet swings around the point it hangs from. The face sits 72
 * lower and gets the shared hat on top, whose crown ends at 10, still on the coloured ground.
 */
const sheet = (x: number, y: number, ground: string, face: string, turn: number) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})"><path fill="#FFFEF8" stroke="#C9B8A8" stroke-width="2.5" d="M-54 -8H54V126H-54Z"/><path fill="${ground}" d="M-46 0H46V118H-46Z"/><g transform="translate(0 72)"><circle r="42" cy="2" fill="#DDF6F2" opacity=".6"/>${face}${hat}</g><path filter="url(#ink-s)" fill="url(#coral)" d="M-6 -18H6V10H-6Z"/></g>`;
/**
 * Both portraits use the same eyes, so a face needs room for them 9 to either side of its middle
 * and 8 above it.
 */
const eyes = '<circle cx="-9" cy="-8" r="4" fill="#3A2030"/><circle cx="9" cy="-8" r="4" fill="#3A2030"/>';
const asMoose = `<path d="M-20 -24L-44 -50M20 -24L44 -50M-34 -38l-12 4M34 -38l12 4" stroke="#C98A3A" stroke-width="8" stroke-linecap="round"/><ellipse cy="4" rx="23" ry="31" fill="#9C6748"/><ellipse cy="18" rx="22" ry="15" fill="#C88A58"/>${eyes}`;
const asPorcupine = `<path fill="#7C4F78" d="M-26 20L-46 10L-32 0L-50 -14L-32 -16L-42 -36L-22 -28H22L42 -36L32 -16L50 -14L32 0L46 10L26 20Z"/><circle r="25" fill="#FEF0D4"/>${eyes}<circle cy="4" r="5" fill="#57303C"/>`;
/**
 * The string comes first so that the pegs sit over it.
 */
const gallery = [
  '<path d="M1716 190Q1880 236 2070 196" stroke="#7A4238" stroke-width="5" fill="none"/>',
  sheet(1782, 216, '#8DC8E8', asMoose, -3),
  sheet(1984, 218, '#F9C0CC', asPorcupine, 3),
];

// ---- the experiment ----

/** Where the foam has got to: the upper edge from left to right, the lower one back again. */
function foam(upper: Point[], lower: Point[], material: string, seed: number): string {
  // A generator of its own for each shape, so editing one outline leaves the others as they were.
  const random = randomFrom(seed);
  const bubbles = (line: Point[]) =>
    line.slice(1).flatMap(([x2, y2], i) => {
      // The list was cut by one, so index i is the point before the current one.
      const [x1, y1] = line[i]!;
      // One bubble for about 74 units, but at least one: a stretch of 500 gets 7, one of 87 gets
      // 1.
      const count = Math.max(1, Math.round(Math.hypot(x2 - x1, y2 - y1) / 74));
      return Array.from({ length: count }, (_, k) => {
        // Inner bubbles end up to a quarter step early or late, so they never change order. The
        // last one has no scatter and lands exactly on the given point: with 3 bubbles the first
        // ends between 0.25 and 0.42, the third at 1.
        const t = (k + 1 + (k + 1 < count ? (random() - 0.5) * 0.5 : 0)) / count;
        const [x, y] = [x1 + (x2 - x1) * t, y1 + (y2 - y1) * t];
        // The arcs turn clockwise and bulge outwards only because the outline itself runs
        // clockwise. Points listed the other way round would make dents. Where a gap is too wide
        // for the radii, SVG enlarges them until the arc fits.
        return `A46 ${40 + random() * 14} 0 0 1 ${x.toFixed(0)} ${y.toFixed(0)}`;
      });
    });
  // The first point is added again so that the closing side gets bubbles too. upper therefore
  // needs at least one point.
  const edge = bubbles([...upper, ...lower, upper[0]!]).join('');
  return `<path filter="url(#ink-m)" fill="url(#${material})" d="M${upper[0]!.join(' ')}${edge}Z"/>`;
}

/**
 * Single bubbles with a small highlight at the upper left. The result is one string, unlike flood
 * and crest, which are lists to be spread.
 */
const gleams = (...spots: [x: number, y: number, size: number][]) =>
  spots
    .map(
      ([x, y, size]) =>
        `<circle cx="${x}" cy="${y}" r="${size}" fill="#FFF6F8" opacity=".7" stroke="#F08CA2" stroke-width="2.5"/><path d="M${x - size * 0.5} ${y - size * 0.2}Q${x - size * 0.4} ${y - size * 0.6} ${x} ${y - size * 0.6}" stroke="#fff" stroke-width="4" fill="none" stroke-linecap="round"/>`,
    )
    .join('');

/** Curls that make a cloud of a blot. */
const curls = (colour: string, ...spots: [x: number, y: number, size: number][]) =>
  `<path d="${spots.map(([x, y, r]) => `M${x - r} ${y}A${r} ${r} 0 0 1 ${x + r} ${y - r * 0.2}`).join('')}" stroke="${colour}" stroke-width="7" fill="none" stroke-linecap="round"/>`;

/**
 * The body of the foam, layered before the teacher and the capybara. The upper edge starts beside
 * the volcano on the left and drops towards the right.
 */
const flood = [
  foam(
    [
      [880, 770],
      [960, 736],
      [1046, 742],
      [1100, 840],
      [1240, 880],
      [1400, 864],
      [1560, 826],
      [1760, 820],
      [1870, 890],
      [1900, 980],
    ],
    [
      [1800, 1030],
      [1300, 1030],
      [930, 1020],
      [850, 940],
    ],
    'rose',
    5,
  ),
  curls('#F7B4C4', [950, 850, 40], [1040, 900, 34], [1010, 800, 30], [1180, 930, 32], [1480, 900, 36], [920, 930, 30]),
  curls('#FFF3F5', [990, 770, 30], [1090, 874, 24], [1430, 890, 26], [1846, 900, 26]),
];
/**
 * The front edge of the foam, layered after the teacher and the capybara. Its upper edge at about
 * 956 to 1016 lies around their positions at 1000 and 1002, so it hides where they stand.
 */
const crest = [
  foam(
    [
      [870, 1010],
      [1000, 976],
      [1180, 964],
      [1340, 990],
      [1500, 956],
      [1700, 972],
      [1840, 966],
      [1910, 1016],
    ],
    [
      [1800, 1066],
      [1400, 1078],
      [960, 1070],
    ],
    'white',
    9,
  ),
  curls(
    '#F9C4D0',
    [960, 1030, 32],
    [1110, 1010, 40],
    [1260, 1040, 32],
    [1420, 1020, 38],
    [1560, 1004, 34],
    [1700, 1030, 40],
    [1820, 1020, 28],
  ),
];

/**
 * The shadow goes first. The sheet is 610 wide at the back and 706 at the front, so it seems to
 * lie on the floor. The three stripes are 9 wide and 9 apart and touch without a gap; they end at
 * x 830, just before the snail at 888.
 */
const banner = `<path fill="#3B2340" opacity=".3" filter="url(#blur4)" d="M380 1074H1010L1070 1150H340Z"/><path fill="#FFFDF4" stroke="#C9B8A8" stroke-width="2.5" d="M390 1062H1000L1056 1138H350Z"/><g opacity=".95"><path d="M470 1104H830" stroke="#F47C62" stroke-width="9"/><path d="M468 1113H830" stroke="#FDC544" stroke-width="9"/><path d="M466 1122H830" stroke="#4FA39A" stroke-width="9"/></g><g stroke="#4FA39A" stroke-width="5"><path d="M560 1094V1078M660 1094V1076M760 1094V1078"/></g><g fill="#F9A5B6"><ellipse cx="560" cy="1076" rx="15" ry="7"/><ellipse cx="760" cy="1076" rx="15" ry="7"/></g><ellipse cx="660" cy="1074" rx="17" ry="8" fill="#A98EDC"/><ellipse cx="420" cy="1102" rx="32" ry="15" fill="#FDE08A"/><ellipse cx="432" cy="1098" rx="27" ry="12" fill="#FFFDF4"/>`;

/** Where the two walls meet. */
const corner = '<path d="M474 96H532V826H474Z" fill="#3B2340" opacity=".2" filter="url(#blur12)"/>';

/**
 * The table is placed in room units, but the volcano on it and the table surface are in picture
 * units, so moving the table means fitting those by hand. Three foam layers carry the same name:
 * the shadow on the floor, the flood and the crest. Light and shafts start at the left, on the
 * side of the windows.
 */
const classroom: Place = {
  name: 'Classroom',
  colours: ['gold', 'teal', 'coral', 'violet'],
  light: {
    from: [60, 300],
    strength: 1.05,
    lamps: 0,
    washes: [
      ['multiply', pool(900, 520, 1350, [0.3, '#FFF6E6', 1], [0.7, '#DDD0E6', 1], [1, '#8A7CBC', 1])],
      ['soft-light', pool(200, 380, 1300, [0, '#FFF0A8', 0.42], [1, '#FFE0B0', 0])],
      shafts('#FFF8D8', 0.17, 'M140 300L420 300L1180 1152H640Z'),
    ],
  },
  layers: [
    flat(walls, ceiling, floor, greenTiles, corner),
    named(
      'foam',
      flat(
        '<path d="M850 1010Q1000 1060 1380 1066T1920 1030L1930 1078Q1700 1112 1380 1108T860 1090Z" fill="#3B2340" opacity=".5" filter="url(#blur12)"/>',
      ),
    ),
    windows,
    solid(board),
    garland([520, 176], [1716, 176], 18, 15),
    surface('hang', 520, 180, 1200),
    solid(...gallery),
    surface('wall', 500, 170, 1548, { depth: 600 }),
    solid(
      '<path filter="url(#ink-s)" fill="url(#wood)" d="M1744 404H2070V428H1744Z"/><g fill="#5A5F78"><circle cx="1794" cy="424" r="7"/><circle cx="1884" cy="424" r="7"/><circle cx="1976" cy="424" r="7"/></g>',
    ),
    surface('hang', 1744, 420, 300),
    shelves(room, [900, 0, 1.36], [420, 400, 0.2], 2, { material: 'wood', inside: 'teal' }),
    table(room, [-980, 1.24], [740, 220, 0.28], { material: 'wood' }),
    thing('volcano', 782, 764, { scale: 0.79, on: 'table' }),
    surface('table', 460, 760, 600),
    named('foam', solid(...flood)),
    surface('floor', 900, 880, 900),
    thing('porcupine-teacher', 1310, 1000, { scale: 0.84 }),
    surface('wall', 1100, 400, 500, { depth: 500 }),
    thing('capybara-afloat', 1680, 1002, { scale: 0.84, turn: -5 }),
    surface('floor', 900, 900, 900),
    named(
      'foam',
      solid(
        ...crest,
        gleams(
          [1190, 1052, 15],
          [1340, 1058, 12],
          [1630, 1054, 18],
          [1030, 1056, 13],
          [1890, 1080, 15],
          [850, 1060, 12],
        ),
      ),
    ),
    surface('floor', 900, 940, 900),
    thing('guinea-pig-lab', 500, 1010, { scale: 0.82 }),
    surface('floor', 0, 960, 700),
    flat(banner),
    thing('snail-rainbow', 888, 1126, { scale: 0.84 }),
    thing('moose-pupil', 214, 1122, { scale: 0.88 }),
    surface('wall', 0, 560, 500, { depth: 500 }),
    surface('floor', 0, 1100, 2048),
  ],
};

export default classroom;
