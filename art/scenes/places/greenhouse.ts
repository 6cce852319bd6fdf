/*
 * Shows a glasshouse from the inside, with the garden at dawn behind its panes. A few shared
 * measures for width, depth and heights feed small helpers that turn points of the room into path
 * text, and iron() strokes such a path four times, from a wide outline to a thin gleam. The gable,
 * door, brick base, arches and climbing roses are all built on these, so they stay joined when a
 * measure changes. The scene lists them from the garden towards the viewer, since later layers
 * cover earlier ones.
 */
import { materials, randomFrom } from '../../workshop/style';
import { table } from '../furniture';
import { vine } from '../greenery';
import { pool, shafts } from '../lights';
import { type Art, distant, flat, type Place, solid, surface } from '../place';
import { type Point, Space, tiles } from '../space';

const room = new Space([1024, 430], 730, 1.14);
/**
 * The side walls stand at -half and half, and the glazed end lies at depth back.
 */
const [half, back] = [1330, 1.62];
/**
 * Heights of the brick base, of the top of the walls and of the peak. They must keep rising in
 * this order, as the gable and the roses measure from one to the next.
 */
const [sill, eave, ridge] = [230, 960, 1330];
const door = { half: 215, height: 740 };

const at = (x: number, y: number, z: number) => room.at(x, y, z).map(Math.round).join(' ');
/**
 * Each result starts with its own M, so several can be joined into one path without being
 * connected.
 */
const line = (...points: [x: number, y: number, z: number][]) => `M${points.map(point => at(...point)).join('L')}`;

/**
 * The crowns leave a gap between 850 and 1200, where the sun, the path and the open door line up
 * around 1024.
 */
const garden = `
<linearGradient id="dawn" x2="0" y2="1"><stop stop-color="#7FB4E4"/><stop offset=".28" stop-color="#F3C6CE"/><stop offset=".5" stop-color="#FFDFA0"/><stop offset="1" stop-color="#FFF1C8"/></linearGradient>
<rect width="2048" height="1152" fill="url(#dawn)"/>
<g fill="#FFF6E6" opacity=".75"><path d="M180 120Q260 84 330 110Q400 70 480 112Q540 104 560 134H150ZM1420 90Q1490 50 1570 84Q1650 60 1700 96Q1750 92 1770 116H1390Z"/></g>
<circle cx="1024" cy="470" r="250" fill="#FFEFAE" opacity=".9" filter="url(#blur40)"/><circle cx="1024" cy="470" r="60" fill="#FFFDE8"/>
<path d="M0 520C300 430 520 470 760 520S1300 560 1500 490S1900 450 2048 500V1152H0Z" fill="#A9C7CF"/>
<path d="M0 590C240 520 500 550 800 580S1400 600 1640 550S1940 540 2048 570V1152H0Z" fill="#8FC08E"/>
<path d="M0 650C300 610 700 630 1000 640S1700 650 2048 630V1152H0Z" fill="#78B069"/>
<path d="M880 900Q900 800 1000 750Q1040 722 980 698Q940 676 990 641H1004Q974 672 1016 690Q1100 726 1050 764Q980 820 1040 900Z" fill="#EADCA4"/>
${[
  [40, 600, 2.4, 'pine'],
  [210, 620, 2, 'leaf'],
  [390, 640, 1.6, 'pine'],
  [560, 650, 1.5, 'moss'],
  [720, 650, 1.2, 'leaf'],
  [850, 640, 0.8, 'pine'],
  [1200, 640, 0.85, 'leaf'],
  [1330, 650, 1.3, 'pine'],
  [1500, 650, 1.6, 'moss'],
  [1680, 630, 1.9, 'leaf'],
  [1860, 620, 2.2, 'pine'],
  [2030, 600, 2.3, 'leaf'],
]
  .map(([x, y, size, material]) => `<use href="#crown-${material}" transform="translate(${x} ${y}) scale(${size})"/>`)
  .join('')}`;

/** A painted iron bar: outline, body and a gleam along it. */
const iron = (path: string, width: number) =>
  [
    [width + 3, '#A9806E', 1],
    [width, materials.cream[2], 1],
    [width * 0.7, materials.cream[1], 1],
    [width * 0.3, '#FFFFFF', 0.7],
  ]
    .map(
      ([stroke, colour, opacity]) =>
        `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${stroke}" stroke-linejoin="round" opacity="${opacity}"/>`,
    )
    .join('');

/** One arch of the frame: up the wall, along the roof, down again. */
const arch = (z: number, width = 40) =>
  iron(line([-half, 0, z], [-half, eave, z], [0, ridge, z], [half, eave, z], [half, 0, z]), width / z);

/** Bars that run into the depth along walls and roof. */
const along = (x: number, y: number, width = 22) => iron(line([x, y, 0.8], [x, y, back]), width / 1.3);

/** The glazed end of the house, a gable over a double door. */
function gable(): string {
  // Height of the roof above x: the ridge at 0, falling to the eave at either wall. At 1050 it is
  // 1330 - 370 * 1050 / 1330, about 1038, so a post there ends right at the roof.
  const slope = (x: number) => ridge - ((ridge - eave) * Math.abs(x)) / half;
  const posts = [-1050, -770, -490, 490, 770, 1050].map(x => line([x, sill, back], [x, slope(x), back]));
  // These two run down to the floor and not just to the sill, because the door has no bricks below
  // it.
  const frame = [-door.half, door.half].map(x => line([x, 0, back], [x, slope(x), back]));
  const bars = [
    line([-half, 600, back], [-door.half, 600, back]),
    line([door.half, 600, back], [half, 600, back]),
    line([-half, eave, back], [half, eave, back]),
  ];
  const fan = line([-door.half, door.height, back], [door.half, door.height, back]);
  // Bars of equal width are joined before they are stroked, so no outline cuts across where they
  // meet. The heavier door frame comes second and covers the ends of the thin bars.
  return iron([...posts, ...bars].join(''), 9) + iron([...frame, fan].join(''), 16);
}

/** The sky on the panes. */
const gleams = [-1230, -700, -580, 560, 900, 1010]
  .map(x =>
    room.face([
      [x, sill, back],
      [x + 50, sill, back],
      [x + 290, eave, back],
      [x + 240, eave, back],
    ]),
  )
  .join('');

/** The two wings of the door, wide open to the room. */
function wings(): string {
  return [-1, 1]
    .map(side => {
      // The hinge is at 215 on the back wall and the free edge at 400 and depth 1.44, which is
      // nearer than 1.62, so both wings open into the room. The sign of side mirrors them.
      const [hinge, edge] = [side * door.half, side * 400];
      const panel = (low: number, high: number) =>
        room.face([
          [hinge, low, back],
          [edge, low, 1.44],
          [edge, high, 1.44],
          [hinge, high, back],
        ]);
      const cross = [250, 490].map(y => line([hinge, y, back], [edge, y, 1.44])).join('');
      // Tinted glass first, then the solid panel up to 250, whose top is also the lower crossbar,
      // then the frame. The frame is stroked 15 wide in a dark shade and 8 in a light one, leaving
      // a rim of 3.5 on each side.
      return `<path d="${panel(10, door.height)}" fill="#E4F6EC" opacity=".45"/><path d="${panel(10, 250)}" fill="${materials.teal[1]}"/><path d="${panel(10, door.height)}${cross}" fill="none" stroke="${materials.teal[2]}" stroke-width="15" stroke-linejoin="round"/><path d="${panel(10, door.height)}${cross}" fill="none" stroke="${materials.teal[0]}" stroke-width="8" stroke-linejoin="round"/>`;
    })
    .join('');
}

const bricks = { size: [88, 44] as [number, number], shift: 0.5, joint: '#E8CDB4' };

/** Brick all round below the glass, with a stone on top. */
function base(): string {
  // Two stretches, from -1330 to -225 and from 225 to 1330, leave the doorway open with 10 to
  // spare beside each post.
  const end = [
    [-half, -door.half - 10],
    [door.half + 10, half],
  ].map(span => tiles(room.across(back), span as [number, number], [0, sill], 'brick', bricks));
  // On the side walls the first measure runs into the depth, so the brick length of 88 is replaced
  // by 0.06; the height of 44 stays and the courses match those at the end.
  const sides = [-half, half].map(x =>
    tiles(room.into(x), [0.8, back], [0, sill], 'brick', { ...bricks, size: [0.06, 44] }),
  );
  return sides.join('') + end.join('');
}

/**
 * Each stone runs along a side wall, round the corner and up to the door in one path, so the
 * corner is joined cleanly. Two separate paths keep the doorway clear.
 */
const coping = [
  iron(line([-half, sill, 0.8], [-half, sill, back], [-door.half, sill, back]), 18),
  iron(line([half, sill, 0.8], [half, sill, back], [door.half, sill, back]), 18),
].join('');

/** Roses have found the frame: they climb the posts and run on under the roof. */
function climbers(): Art[] {
  // The same depth as the middle arch in the layers; move one without the other and the roses
  // float beside the iron.
  const z = 1.42;
  // Three points: the foot, the corner at the eave, and a tip that lies the share to of the way up
  // the roof. For 0.5 on the right side the tip is at x 665 and height 1145.
  const up = (side: 1 | -1, from: number, to: number): Point[] => [
    room.at(side * half, from, z),
    room.at(side * half, eave, z),
    room.at(side * half * (1 - to), eave + (ridge - eave) * to, z),
  ];
  const random = randomFrom(8);
  const roses = [up(-1, 0, 0.5), up(1, 0, 0.32)].flatMap(([foot, corner, tip]) =>
    [0.2, 0.5, 0.8, 1.1, 1.25, 1.45, 1.6, 1.8, 1.95].map((share, i) => {
      // A share below 1 lies on the post and one above 1 on the roof, with the part after the
      // point as the way along it: 1.25 is a quarter of the way from corner to tip.
      const [[x1, y1], [x2, y2]] = share < 1 ? [foot!, corner!] : [corner!, tip!];
      const [x, y] = [x1 + (x2 - x1) * (share % 1), y1 + (y2 - y1) * (share % 1)];
      const colour = ['rose', 'white', 'coral'][i % 3];
      // Each blossom is nudged up to 15 sideways and from 8 up to 16 down, so the row does not
      // look ruled.
      return `<use href="#blossom-${colour}" transform="translate(${(x + random() * 30 - 15).toFixed(0)} ${(y + random() * 24 - 8).toFixed(0)}) scale(${(0.75 + random() * 0.45).toFixed(2)})"/>`;
    }),
  );
  // The vines need the same arguments to up() as the roses above, or the blossoms leave their
  // stems. The roses are last and lie on the leaves.
  return [
    vine(up(-1, 0, 0.5), { size: 0.95, seed: 4, dense: 1.7 }),
    vine(up(1, 0, 0.32), { size: 0.85, seed: 5, dense: 1.7, material: 'pine' }),
    flat(roses.join('')),
  ];
}

/**
 * The arches go from the back to depth 1.2, and arch() divides the width by the depth, so 40
 * becomes about 25 at the back and 33 in front. The bars halfway up the roof use half * 0.5 with
 * the mean of eave and ridge, which is a point on the slope. Tables and floor surfaces take turns,
 * so that things on the floor can stand in front of the far table and behind the near one.
 */
const greenhouse: Place = {
  name: 'Old greenhouse',
  colours: ['clay', 'cream', 'teal', 'leaf', 'rose'],
  light: {
    from: [1024, 420],
    strength: 1.1,
    lamps: 0.16,
    washes: [
      ['multiply', pool(1024, 620, 1330, [0.34, '#fff', 0], [1, '#5C5A9A', 0.74])],
      ['soft-light', pool(1024, 470, 1100, [0, '#FFE9A0', 0.6], [1, '#FFD080', 0])],
      shafts('#FFE9A8', 0.26, 'M900 300H1150L1560 1152H560Z'),
    ],
  },
  layers: [
    distant(garden),
    flat(tiles(room.floor(), [-1500, 1500], [0.84, back], 'clay', { size: [190, 0.13], shift: 0.5, joint: '#8A5048' })),
    flat(base()),
    flat(`<path d="${gleams}" fill="#fff" opacity=".2"/>`),
    flat(gable(), coping),
    solid(wings()),
    flat(along(-half * 0.5, (eave + ridge) / 2), along(half * 0.5, (eave + ridge) / 2), along(0, ridge, 34)),
    flat(along(-half, 600, 16), along(half, 600, 16), along(-half, eave, 30), along(half, eave, 30)),
    flat(arch(back), arch(1.42), arch(1.2), iron(line([-half, eave, 1.42], [half, eave, 1.42]), 12)),
    climbers(),
    surface('hang', 100, 272, 1850, { scale: [0.8, 0.8] }),
    table(room, [-1210, 1.42], [800, 310, 0.16], { material: 'cream', board: {} }),
    surface('floor', 1230, 900, 780, { depth: 50, scale: [0.85, 0.85] }),
    surface('floor', 0, 960, 1200, { depth: 50, scale: [0.9, 0.9] }),
    table(room, [330, 1.2], [790, 330, 0.24], { board: {} }),
    surface('floor', 0, 1060, 2048, { depth: 70, scale: [1.1, 1.1] }),
  ],
};

export default greenhouse;
