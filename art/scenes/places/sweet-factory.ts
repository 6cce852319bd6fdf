/*
 * Draws the inside of a sweet factory by night: a gum machine feeding a belt, a chocolate pipe,
 * and an open gate onto a winter landscape. Walls, floor, window and shelves are laid out through
 * one Space, while the machine, the gate and the sugar trail are in picture units. The pieces are
 * strings built once on loading, and the exported Place stacks them from the back wall to the
 * floor in front. The winter view is used twice, behind the window and behind the gate.
 */
import { type Material, materials, randomFrom } from '../../workshop/style';
import { board, through, walls, window } from '../furniture';
import { pool } from '../lights';
import { flat, type Place, solid, surface, thing } from '../place';
import { Space } from '../space';

/**
 * Used for the walls, the floor, the window and the two shelves. The gate, the machine and the
 * belt don't follow it.
 */
const room = new Space([1024, 430], 700, 1.14);
/**
 * back is the depth of the rear wall. The window lies at that depth, the floor's ground colour
 * ends there, and the shelves start 0.12 before it and are 0.12 deep, so they meet the wall.
 */
const [half, back] = [1720, 1.6];

/** A winter night: the last house before the mountains, and somebody's trail over the snow. */
const winter = `
<linearGradient id="winter" x2="0" y2="1"><stop stop-color="#3E5CB8"/><stop offset=".55" stop-color="#9DA6E4"/><stop offset="1" stop-color="#F6C6DA"/></linearGradient><rect x="1000" y="150" width="1100" height="760" fill="url(#winter)"/>
<g fill="#FFF8E4"><circle cx="1130" cy="250" r="4"/><circle cx="1250" cy="220" r="3"/><circle cx="1390" cy="262" r="4"/><circle cx="1500" cy="226" r="3"/><circle cx="1800" cy="380" r="4"/><circle cx="1900" cy="350" r="3"/><circle cx="2000" cy="400" r="4"/></g>
<path d="M1000 560L1130 400L1210 470L1330 350L1480 500L1560 440L1700 560L1830 470L1920 540L2060 440V700H1000Z" fill="#8490CC"/><path d="M1330 350L1270 418L1306 410L1334 436L1366 404L1394 414ZM1130 400L1084 456L1126 442L1158 460L1166 432Z" fill="#F2ECFF"/>
<path d="M1000 580Q1180 520 1380 560T1760 560T2100 540V920H1000Z" fill="#EDEBFB"/><path d="M1000 640Q1300 590 1600 630T2100 620V920H1000Z" fill="#DADCF6"/>
${[1040, 1150, 1480, 1580, 1930]
  .map(
    (x, i) =>
      `<path transform="translate(${x} ${598 + (i % 2) * 14}) scale(${0.7 + (i % 3) * 0.2})" d="M0 -130L22 -88H12L32 -48H18L40 0H-40L-18 -48H-32L-12 -88H-22Z" fill="${materials.pine[2]}"/>`,
  )
  .join('')}
<g fill="#FFFDF6">${Array.from({ length: 26 }, (_, i) => `<circle cx="${1730 + ((i * 97) % 320)}" cy="${350 + ((i * 61) % 400)}" r="${3 + (i % 3) * 1.6}"/>`).join('')}</g><path d="M1986 356A44 44 0 1 0 2022 424A50 50 0 0 1 1986 356Z" fill="#FFF3C0"/>
<g transform="translate(1826 600)"><ellipse cy="6" rx="120" ry="30" fill="#FFD070" opacity=".55" filter="url(#blur12)"/><path d="M36 -112Q20 -134 40 -150T34 -194T52 -226" stroke="#F4EEFF" stroke-width="15" stroke-linecap="round" fill="none" opacity=".6"/><path d="M-52 0V-58L0 -98L52 -58V0Z" fill="#B06A58"/><path d="M-52 -14H52M-52 -30H52M-52 -46H52" stroke="#7A4238" stroke-width="3" opacity=".4"/><path d="M-68 -50L0 -110L68 -50L52 -46L0 -88L-52 -46Z" fill="#fff"/><circle cx="-2" cy="-30" r="52" fill="#FFC23C" opacity=".4" filter="url(#blur12)"/><path d="M-20 -48H16V-14H-20Z" fill="#FFE88C" stroke="#7A4238" stroke-width="4"/><path d="M-2 -48V-14M-20 -31H16" stroke="#7A4238" stroke-width="3"/><path d="M28 -104V-78L44 -66V-104Z" fill="#7A4A54"/></g>`;

/** Sugar, spilt all the way from a sack to the door and out into the night. */
const trail = (() => {
  // Draws go grain by grain: place along the leg, two for each sideways shift, then size. Changing
  // the order or the number of grains alters the whole trail.
  const random = randomFrom(17);
  // From the floor inside, over the sill at about y 880, and on to 1822 612, at the foot of the
  // small house that stands at 1826 600 in the winter view. Move the house and the end of the
  // trail has to move with it.
  const way: [number, number][] = [
    [1236, 1086],
    [1380, 1060],
    [1560, 1040],
    [1690, 990],
    [1740, 930],
    [1810, 880],
    [1856, 820],
    [1820, 750],
    [1850, 690],
    [1806, 650],
    [1822, 612],
  ];
  // The last point is left out because it starts no leg. Eleven points make ten legs and 600
  // grains.
  const grains = way.slice(0, -1).flatMap(([x1, y1], i) => {
    const [x2, y2] = way[i + 1]!;
    return Array.from({ length: 60 }, () => {
      // near shrinks the grains and their spread with distance, and is taken once per leg from its
      // starting height: about 1.01 at y 1086 and 0.17 at 650. The lower bound of 0.16 isn't
      // reached by these points, but without it a leg starting above 560 would get negative sizes.
      const [t, near] = [random(), Math.max(0.16, (y1 - 560) / 520)];
      // Two draws minus 1 lie between -1 and 1 and gather around 0, so the sugar is thick along
      // the middle and thin at the edges. A single draw would spread it evenly.
      const [dx, dy] = [(random() + random() - 1) * 64 * near, (random() + random() - 1) * 30 * near];
      const size = (2 + random() * 6) * near;
      const [x, y] = [x1 + (x2 - x1) * t + dx, y1 + (y2 - y1) * t + dy];
      // A small diamond, twice its size wide and 1.6 times its size high. The place is rounded to
      // whole units but the size isn't, since far grains can be smaller than 1.
      return `<path d="M${x.toFixed(0)} ${y.toFixed(0)}m${-size} 0l${size} ${-size * 0.8}l${size} ${size * 0.8}l${-size} ${size * 0.8}Z"/>`;
    });
  });
  // The same points as one soft white band under the grains, which fills the spaces between them.
  const line = way.map(([x, y]) => `${x} ${y}`).join('L');
  return `<path d="M${line}" stroke="#fff" stroke-width="30" opacity=".75" fill="none" stroke-linejoin="round" filter="url(#blur4)"/><g fill="#fff" stroke="#B7A4D8" stroke-width="1">${grains.join('')}</g>`;
})();

/** The gate to the yard stands open: nobody knows why. */
const gate = 'M1716 880V470Q1716 330 1880 326H2100V880Z';
/**
 * The winter picture shown in the shape of the gate, with a drift of snow at the bottom. The gate
 * runs to x 2100, past the right edge of the picture at 2048, so it needs no right side.
 */
const doorway = `${through(gate, winter)}<path d="M1716 880L2100 880L2100 800Q1900 780 1716 846Z" fill="#fff" opacity=".9"/>`;
/**
 * The sill, the snow on it, then the arch. The arch is a stroke 38 wide around x 1704, so it
 * covers 1685 to 1723 and overlaps the opening, which starts at 1716, by 7. That hides the edge
 * where the view is cut.
 */
const doorFrame = `<path filter="url(#ink-s)" fill="url(#oak)" d="M1716 872H2100V892H1716Z"/><path fill="#F6F4FF" d="M1724 880V850Q1790 834 1850 856T1980 850T2100 858V880Q2040 888 1960 880T1800 884T1724 880Z"/><path filter="url(#room)" fill="none" stroke="url(#teal)" stroke-width="38" d="M1704 884V470Q1704 314 1880 308H2100"/><path d="M1704 880V470Q1704 314 1880 308H2100" stroke="#DDF6F2" stroke-width="5" fill="none" opacity=".7"/>`;

/** Large tiles in two colours, laid cornerwise. */
const floor = (() => {
  const drawn: string[] = [];
  const size = 150;
  // The outer loop goes sideways and the inner one into depth, so the tiles of one column lie next
  // to each other in the list. The filter below relies on that.
  for (let i = -16; i < 16; i++)
    for (let k = 0; k < 9; k++) {
      // Odd rows are shifted by half a tile, and rows are 0.105 apart while a tile is 0.21 deep.
      // That way the corners of one row fit between the tiles of its neighbours.
      const [x, z] = [i * size + (k % 2) * (size / 2), 0.86 + k * 0.105];
      drawn.push(
        room.face([
          [x, 0, z],
          [x + size / 2, 0, z + 0.105],
          [x, 0, z + 0.21],
          [x - size / 2, 0, z + 0.105],
        ]),
      );
    }
  // One plain sheet under the tiles. It is also the second colour of the pattern, as half of the
  // tiles are never filled.
  const ground = room.face([
    [-2000, 0, 0.8],
    [2000, 0, 0.8],
    [2000, 0, back],
    [-2000, 0, back],
  ]);
  // i % 9 gives back the row k, because the inner loop pushes nine tiles per column, and the
  // second remainder keeps rows 1, 3, 5 and 7. The 9 has to change together with the loop's bound,
  // or the colours would fall out of step.
  const even = drawn.filter((_, i) => (i % 9) % 2);
  // The outlines use all tiles, not just the filled ones, and come last so that the fill doesn't
  // cover them.
  return `<path fill="#B592D6" d="${ground}"/><path fill="#E79BB8" d="${even.join('')}"/><path stroke="#8E6AB0" stroke-width="2.4" opacity=".5" fill="none" d="${drawn.join('')}"/>`;
})();

/** A pipe like a stick of rock. */
const pipe = (line: string, wide: number) =>
  `<g filter="url(#ink-s)" fill="none"><path d="${line}" stroke="#FFFCF4" stroke-width="${wide}" stroke-linejoin="round"/><path d="${line}" stroke="#F0647A" stroke-width="${wide}" stroke-dasharray="26 30" stroke-linejoin="round"/></g><path d="${line}" transform="translate(-${wide * 0.22} -${wide * 0.22})" stroke="#fff" stroke-width="6" fill="none" opacity=".55" stroke-linejoin="round"/>`;

/** A peppermint that turns like a wheel. */
function mint(x: number, y: number, radius: number, colour: string): string {
  // Six wedges start 60 degrees apart and are 30 wide, so stripes of the white disc as wide as the
  // wedges stay free between them.
  const wedges = Array.from({ length: 6 }, (_, i) => {
    const at = (angle: number, reach: number) =>
      `${(x + Math.cos(angle) * reach).toFixed(1)} ${(y + Math.sin(angle) * reach).toFixed(1)}`;
    const [from, to] = [(i * Math.PI) / 3, (i * Math.PI) / 3 + Math.PI / 6];
    // Both edges bend through a point 0.6 radians behind their own angle, at 0.6 of the radius. As
    // they bend the same way, the wedge keeps its width and the mint seems to spin. The outer arc
    // follows the rim clockwise, from the smaller angle to the larger.
    return `M${x} ${y}Q${at(from - 0.6, radius * 0.6)} ${at(from, radius)}A${radius} ${radius} 0 0 1 ${at(to, radius)}Q${at(to - 0.6, radius * 0.6)} ${x} ${y}Z`;
  });
  return `<g filter="url(#ink-s)"><circle cx="${x}" cy="${y}" r="${radius}" fill="url(#white)"/></g><path d="${wedges.join('')}" fill="${colour}"/><circle cx="${x}" cy="${y}" r="${radius * 0.2}" fill="url(#gold-o)" stroke="#C9802F" stroke-width="2"/>`;
}

/**
 * Middle and radius of the glass. The gum, the cap and the pipe's start use globeX, but the body
 * and the collar below have fixed numbers and wouldn't follow a move.
 */
const [globeX, globeY, globe] = [836, 398, 190];
/** A thousand balls of gum, and every one of them wants to be picked. */
const gum = (() => {
  // Three draws per ball, for x, y and colour, in that order.
  const random = randomFrom(8);
  const colours: Material[] = ['coral', 'gold', 'sky', 'leaf', 'violet', 'rose', 'cream'];
  const balls: string[] = [];
  // Rows count from the bottom up: row 0 lies at about y 576 and row 10 at 266. The globe's top is
  // at 208, so some air is left above the gum.
  for (let row = 0; row < 11; row++)
    for (let column = 0; column < 12; column++) {
      // Balls are 42 wide but 38 apart, and odd rows are shifted by half of that, so they overlap
      // and leave hardly a gap. The grid is wider than the globe, and the clip path cuts off what
      // sticks out.
      const [x, y] = [
        globeX - 210 + column * 38 + (row % 2) * 19 + random() * 8,
        globeY + globe - 12 - row * 31 + random() * 8,
      ];
      // The 7 is the number of colours in the list. Add a colour and it would never be picked
      // until this is raised too.
      const colour = colours[Math.floor(random() * 7)]!;
      // unshift puts later balls at the front of the string, so the upper rows are painted first
      // and the lower rows lie over them.
      balls.unshift(
        `<circle cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" r="21" fill="url(#${colour}-o)" stroke="${materials[colour][2]}" stroke-width="1.6"/>`,
      );
    }
  // A pale disc, then the clipped balls, then the shine and the rims. The glass has to come after
  // the balls, or they would seem to lie outside it.
  return `<clipPath id="globe"><circle cx="${globeX}" cy="${globeY}" r="${globe}"/></clipPath><circle cx="${globeX}" cy="${globeY}" r="${globe}" fill="#FFF3F0"/><g clip-path="url(#globe)">${balls.join('')}<path d="M${globeX - 200} ${globeY - 200}h400v130q-100 -34 -200 0t-200 0Z" fill="#FFF6F0" opacity=".35"/></g>
<circle cx="${globeX}" cy="${globeY}" r="${globe}" fill="url(#glass)" opacity=".34"/><circle cx="${globeX}" cy="${globeY}" r="${globe}" fill="none" stroke="#E6F6FA" stroke-width="10"/><circle cx="${globeX}" cy="${globeY}" r="${globe + 5}" fill="none" stroke="#8FBFCB" stroke-width="3"/>
<path d="M${globeX - 150} ${globeY - 20}Q${globeX - 146} ${globeY - 116} ${globeX - 62} ${globeY - 148}" stroke="#fff" stroke-width="20" fill="none" stroke-linecap="round" opacity=".85"/><path d="M${globeX - 146} ${globeY + 24}v10" stroke="#fff" stroke-width="18" stroke-linecap="round" opacity=".8"/>`;
})();

/**
 * The cap goes before the globe, so the glass covers its lower edge. The body and the gold collar
 * go after it and hide the bottom of the globe, which reaches down to y 588.
 */
const machine = `
<path filter="url(#ink-m)" fill="url(#gold)" d="M${globeX - 74} 222Q${globeX} 150 ${globeX + 74} 222Q${globeX} 246 ${globeX - 74} 222Z"/>
${gum}
<path filter="url(#ink-m)" fill="url(#teal)" d="M690 590H984Q1010 740 1024 896H648Q664 740 690 590Z"/><path filter="url(#ink-m)" fill="url(#gold)" d="M672 552Q836 596 1000 552L1006 600Q836 640 666 600Z"/><path filter="url(#ink-m)" fill="url(#gold)" d="M630 872H1042V908H630Z"/>
<path filter="url(#ink-s)" fill="url(#cream)" d="M718 650H894V846H706Z"/>
${mint(768, 706, 42, '#F0647A')}${mint(836, 762, 44, '#4FA39A')}${mint(762, 806, 32, '#F5A83C')}
<g filter="url(#ink-s)"><circle cx="952" cy="664" r="32" fill="url(#gold)"/></g><circle cx="952" cy="664" r="23" fill="#FFFCF0"/><path d="M936 672A17 17 0 0 1 968 672" stroke="#F0647A" stroke-width="5" fill="none"/><path d="M952 672L964 654" stroke="#57303C" stroke-width="4.6" stroke-linecap="round"/>
<path filter="url(#ink-s)" fill="url(#coral)" d="M926 712H1034V800H926Z"/><path d="M938 724H1024V796H938Z" fill="#5A2F44"/><path d="M940 724h18v62h-18ZM962 724h18v68h-18ZM984 724h18v60h-18ZM1006 724h16v66h-16Z" fill="#F9A5B6" opacity=".9"/>`;

/**
 * The legs are painted before the belt's violet side, which covers their tops at 810. Twelve
 * slanted marks 58 apart and nine rollers 80 apart start near x 1000 and end near 1650, short of
 * the rounded end.
 */
const belt = `
<path d="M960 868H1690V904H960Z" fill="#3B2340" opacity=".32" filter="url(#blur12)"/>
<g filter="url(#ink-s)" fill="url(#iron)"><path d="M1110 810H1140V902H1110ZM1390 810H1420V902H1390ZM1620 810H1650V902H1620Z"/></g>
<path fill="#7A4F78" d="M950 752H1650Q1690 756 1692 788H950Z"/><path d="${Array.from({ length: 12 }, (_, i) => `M${1000 + i * 58} 754l8 32`).join('')}" stroke="#51335C" stroke-width="4" opacity=".7"/>
<path filter="url(#ink-s)" fill="url(#violet)" d="M950 784H1666Q1700 786 1700 808Q1698 834 1664 836H950Z"/>${Array.from({ length: 9 }, (_, i) => `<circle cx="${1010 + i * 80}" cy="811" r="14" fill="url(#gold-o)" stroke="#C9802F" stroke-width="2"/><circle cx="${1010 + i * 80}" cy="811" r="4" fill="#7A4238"/>`).join('')}`;

/** The lamps hang low enough to be seen below the counters. */
const cords = '<path d="M1210 -20V60M1560 -20V40" stroke="#7A4238" stroke-width="5"/>';

/**
 * The stream starts at y 356, 6 above the lower edge of the pipe's gold spout, and fits inside its
 * width. If the spout moves, this has to move with it.
 */
const pouring =
  '<path filter="url(#ink-s)" fill="url(#brown)" d="M92 356H138Q130 480 134 636Q140 660 160 668Q116 682 74 668Q92 660 96 636Q102 480 92 356Z"/><path d="M108 376Q112 500 110 640" stroke="#C98F6C" stroke-width="7" fill="none" stroke-linecap="round" opacity=".8"/>';

/**
 * The trail comes after the door frame because it crosses the sill, and the cords share its layer
 * so that the lamps, hung at the same x, cover their ends. The chocolate is painted after the
 * kettle and the hippo, so it falls in front of them. The belt follows the machine and covers the
 * lower part of its coral outlet, and the table surface comes after the belt it rests on.
 */
const sweetFactory: Place = {
  name: 'Sweet factory at night',
  colours: ['rose', 'coral', 'gold', 'teal', 'violet'],
  light: {
    from: [900, 330],
    strength: 1.05,
    lamps: 0.3,
    washes: [
      ['multiply', pool(940, 620, 1360, [0.1, '#FFF6EE', 1], [0.55, '#F3D0E2', 1], [1, '#8662BC', 1])],
      ['screen', pool(1890, 680, 330, [0, '#C8DCFF', 0.3], [1, '#C8DCFF', 0])],
      ['soft-light', pool(860, 420, 1050, [0, '#FFE6B0', 0.34], [1, '#FFC0B0', 0.05])],
    ],
  },
  layers: [
    walls(room, {
      size: [half, 1500],
      back,
      paint: 'rose',
      stripes: '#F58FB0',
      panels: { material: 'teal', height: 210 },
    }),
    flat(floor),
    window(room.across(back), [120, 400], [870, 560], {
      columns: 4,
      rows: 2,
      view: winter,
      material: 'cream',
      thick: 24,
    }),
    board(room, [100, 640, back - 0.12], [910, 0.12], { material: 'wood', room: 150 }),
    board(room, [100, 400, back - 0.12], [910, 0.12], { material: 'wood', room: 150 }),
    flat(doorway),
    solid(doorFrame),
    flat(trail, cords),
    thing('mould-rail', 524, 474, { on: 'wall', scale: 0.8 }),
    thing('lamp-sweet', 1210, 36, { on: 'hang', scale: 0.86, a: 'teal' }),
    thing('lamp-sweet', 1560, 20, { on: 'hang', scale: 0.86, a: 'violet' }),
    surface('wall', 0, 200, 700, { depth: 600 }),
    solid(pipe(`M${globeX} 206V176Q${globeX} 160 ${globeX - 20} 160H150Q115 160 115 196V330`, 50)),
    solid('<path filter="url(#ink-s)" fill="url(#gold)" d="M78 318H152L144 362H86Z"/>'),
    thing('hippo-stirring', 330, 812, { scale: 0.98 }),
    thing('choc-kettle', 258, 1000, { scale: 0.96 }),
    flat(pouring),
    surface('table', 0, 600, 600),
    solid(machine),
    surface('wall', 640, 200, 420, { depth: 700 }),
    solid(belt),
    surface('table', 960, 770, 720),
    surface('floor', 0, 950, 2048, { depth: 40 }),
    surface('floor', 0, 1050, 2048, { depth: 60 }),
  ],
};

export default sweetFactory;
