/*
 * Draws a snowy slope under a high sun, with a hut on the right, as strings of SVG built once when
 * the module loads. Small functions return path markup for peaks, firs, hearts and windows, and
 * the constants join that markup into larger pieces. The exported Place then stacks the pieces
 * from the far mountains to the cheese in front, with surfaces and things set between them. Most
 * positions are plain picture units, and some are repeated by hand from one piece to another, so
 * moving a piece often means moving its neighbours too.
 */
import { randomFrom } from '../../workshop/style';
import { inShape } from '../furniture';
import { fir } from '../greenery';
import { pool } from '../lights';
import { distant, flat, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';

/**
 * The deck's boards are the one thing laid out through this space. The hut, the firs and the snow
 * are placed directly in picture units, so changing these numbers tilts the boards but leaves the
 * rest where it is.
 */
const slope = new Space([1000, 430], 700, 1.12);

/** A peak with the sun on its left side, standing on a line far below. */
function peak(x: number, y: number, wide: number, tone: [string, string]): string {
  // The mountains end in a flat line here. The snow is a later layer whose upper edge stays above
  // 700 across the picture, and that is what hides the line.
  const foot = 700;
  // The sunny side is the wider one. For the summit, 860 wide at x 1046, the foot runs from about
  // 564 to 1424.
  const [left, right] = [x - wide * 0.56, x + wide * 0.44];
  // The zigzag between light and shade. Its sideways steps grow with the width, but its drops of
  // 70, 130 and 230 are fixed, so a peak has to start well above 470 or the line would turn back
  // up before it reaches the foot.
  const ridge = `L${x + wide * 0.03} ${y + 70}L${x - wide * 0.04} ${y + 130}L${x + wide * 0.05} ${y + 230}L${x - wide * 0.02} ${foot}`;
  // The first path fills the whole mountain in the light tone, and the second covers the part
  // right of the ridge in the dark one, so their order matters. The extra point about halfway down
  // each flank lies outside the straight line from top to foot and gives the mountain shoulders.
  // Last come two small patches of shade on the sunny side.
  return `<path fill="${tone[0]}" d="M${x} ${y}L${left + wide * 0.2} ${y + (foot - y) * 0.52}L${left} ${foot}H${right}Z"/><path fill="${tone[1]}" d="M${x} ${y}${ridge}H${right}L${right - wide * 0.16} ${y + (foot - y) * 0.5}Z"/><path fill="${tone[1]}" opacity=".7" d="M${x - wide * 0.14} ${y + 150}l${wide * 0.05} 60l${-wide * 0.07} 70ZM${x - wide * 0.26} ${y + 250}l${wide * 0.05} 40l${-wide * 0.08} 60Z"/>`;
}

/**
 * The peak and the observatory both take their place from here. The last point of the sugar trail
 * and the upper end of the cable repeat the spot as plain numbers, so they have to be moved by
 * hand along with it.
 */
const [summitX, summitY] = [1046, 268];
const mountains = `
<linearGradient id="noon" x2="0" y2="1"><stop stop-color="#1F74D2"/><stop offset=".5" stop-color="#6CC0F0"/><stop offset="1" stop-color="#DDF5FF"/></linearGradient><rect x="-40" y="-40" width="2130" height="800" fill="url(#noon)"/>
<radialGradient id="halo"><stop offset=".2" stop-color="#FFFBE0" stop-opacity=".9"/><stop offset="1" stop-color="#FFF6C8" stop-opacity="0"/></radialGradient><circle cx="724" cy="150" r="260" fill="url(#halo)"/><circle cx="724" cy="150" r="58" fill="#FFFDEB"/>
${peak(150, 330, 620, ['#DDEAFC', '#9DB6E4'])}${peak(520, 390, 520, ['#E4EFFD', '#A6BDE8'])}${peak(1390, 350, 640, ['#DCE9FC', '#9DB6E4'])}${peak(summitX, summitY, 860, ['#FBFDFF', '#ABC1EC'])}${peak(1960, 300, 620, ['#DCE9FC', '#9DB6E4'])}`;

/** Somebody up there looks at the stars. */
const observatory = `<g transform="translate(${summitX} ${summitY + 8})"><path d="M-42 0V-26H42V0Z" fill="#FEF0D4"/><path d="M-46 -24Q-44 -70 0 -72Q44 -70 46 -24Z" fill="#4FA39A"/><path d="M-8 -71Q8 -72 20 -66L26 -24H4Z" fill="#2C3A5C"/><path d="M4 -50L44 -88L54 -78L16 -36Z" fill="#FDC544"/><path d="M-26 -16h14v16h-14Z" fill="#7A4238"/><path d="M-60 4Q0 -12 62 4Z" fill="#fff"/></g>`;

/**
 * Runs once and keeps the finished string. The dips are drawn after the slopes and the blurred
 * shadow, so they lie on top of them.
 */
const snow = (() => {
  const random = randomFrom(12);
  const dips = Array.from({ length: 34 }, () => {
    // The order of the draws is part of the picture: x takes the first number and y the second,
    // and one more draw in between would shift all the dips that follow.
    const [x, y] = [random() * 2048, 640 + random() * 500];
    // Lower on the picture means nearer, so dips grow with y: at 640 a dip is 120 wide, at 1120 it
    // is 180. The control point sits at half the width, which keeps the curve even on both sides.
    return `M${x.toFixed(0)} ${y.toFixed(0)}q${(20 + y / 16).toFixed(0)} ${(-y / 60).toFixed(0)} ${(40 + y / 8).toFixed(0)} 0`;
  });
  return `<linearGradient id="piste" x2="0" y2="1"><stop stop-color="#F6FAFF"/><stop offset=".5" stop-color="#D6E4FA"/><stop offset="1" stop-color="#BCD0F4"/></linearGradient>
<path d="M-40 640Q200 560 460 590T960 470Q1200 470 1400 560T2090 600V1200H-40Z" fill="url(#piste)"/><path d="M-40 760Q260 660 620 720T1300 640L1500 700V1200H-40Z" fill="#fff" opacity=".4"/><ellipse cx="330" cy="850" rx="270" ry="44" fill="#8EA8E0" opacity=".5" filter="url(#blur12)"/><path d="M-40 900Q300 800 700 860T1300 820V860Q900 880 640 900T-40 960Z" fill="#A9C0EC" opacity=".35"/><path d="${dips.join('')}" stroke="#A3B8E6" stroke-width="6" fill="none" opacity=".6" stroke-linecap="round"/>`;
})();

/** The sunny side of a fir's arms. */
const snowOn = (low: number, wide: number) =>
  `<path d="M${-wide * 0.8} ${low - 10}Q${-wide * 0.5} ${low - 4} ${-wide * 0.3} ${low - 20}Q${-wide * 0.1} ${low - 6} ${wide * 0.1} ${low - 30}Q0 ${low - 60} 0 ${low - 92}Q${-wide * 0.36} ${low - 50} ${-wide * 0.8} ${low - 10}Z" fill="#fff"/>`;

/** Firs in the sun, each with its shadow on the snow. */
const forest = (...trees: [x: number, y: number, size: number][]) =>
  flat(
    ...trees.map(
      ([x, y, size]) =>
        `<path transform="translate(${x} ${y}) scale(${size})" d="M-90 2Q0 -14 150 8Q60 22 -90 2Z" fill="#7C95D0" opacity=".5"/>${fir([x, y, size], [88, 19], snowOn)}`,
    ),
  );

/** Two skis, one on either side of the tree, and then... */
const tracks = (() => {
  // The first line ends at 800 620, where the second begins, and the third starts a few units
  // beside it. From there they part and pass to the left and right of the fir at 735 712, which is
  // a later layer than the tracks.
  const way = [
    'M936 400Q860 440 800 470T770 540Q850 580 800 620',
    'M800 620Q690 660 676 720T610 880',
    'M806 624Q800 690 770 740T640 884',
  ];
  return `<g fill="none" stroke-linecap="round"><path d="${way[0]}" stroke="#8EA6DC" stroke-width="9"/><path d="${way[0]}" stroke="#F4F8FF" stroke-width="4"/><path d="${way[1]}${way[2]}" stroke="#8EA6DC" stroke-width="9"/></g>`;
})();

/** Lumps of sugar, one after the other, all the way up. */
const sugar = (() => {
  const random = randomFrom(4);
  // Runs from the bottom left corner up to the observatory. The y values fall from point to point,
  // and the size of the lumps is worked out from y, so they shrink on the way up.
  const way: [number, number][] = [
    [120, 1150],
    [330, 1090],
    [520, 1040],
    [700, 1010],
    [860, 900],
    [1180, 700],
    [1210, 630],
    [1120, 560],
    [1160, 490],
    [1090, 420],
    [1060, 350],
    [1046, 290],
  ];
  // The last point starts no leg, so it is cut off here, and that is why way[i + 1] exists for
  // each i. Twelve points give eleven legs and 55 lumps.
  const lumps = way.slice(0, -1).flatMap(([x1, y1], i) => {
    const [x2, y2] = way[i + 1]!;
    // k / 5 stops at 0.8, because the end of a leg is the start of the next one. Counting up to 1
    // would put two lumps at each bend.
    return Array.from({ length: 5 }, (_, k) => {
      const [x, y] = [x1 + ((x2 - x1) * k) / 5 + random() * 20, y1 + ((y2 - y1) * k) / 5 + random() * 14];
      // At y 1120 the scale is 15. Above about y 380 the lower bound takes over and holds it at
      // 2.1, as lumps near the summit would otherwise shrink to almost nothing.
      const size = (Math.max(0.14, (y - 260) / 860) * 15).toFixed(1);
      return `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(${size})"><path d="M-.9 .7L1.3 .7L1.7 1.1H-.6Z" fill="#6F86C8" opacity=".6"/><path d="M-1 -.6H.7V1H-1Z" fill="#fff"/><path d="M.7 -.6L1.2 -1.1V.5L.7 1Z" fill="#DB8FB4"/><path d="M-1 -.6L-.5 -1.1H1.2L.7 -.6Z" fill="#FFD3E2"/><path d="M-1 -.6H.7V1H-1Z" fill="none" stroke="#C98FB8" stroke-width=".12"/></g>`;
    });
  });
  return lumps.join('');
})();

/**
 * The cabin's 800 221 is worked out by hand from the cable: it drops 112 over 1086, so at x 800 it
 * has come down from 134 to about 221. Change the ends of the cable and both this cabin and the
 * cable-car thing further down need new heights.
 */
const cable =
  '<path d="M-40 134L1046 246" stroke="#4A5578" stroke-width="6"/><path d="M-40 133L1046 245" stroke="#8C9CC6" stroke-width="2.4"/><g transform="translate(800 221)"><path d="M0 0V14" stroke="#4A5578" stroke-width="4"/><path d="M-17 14H17L20 44H-20Z" fill="#FDC544" stroke="#C9802F" stroke-width="2"/><path d="M-13 19H-2V30H-14ZM2 19H13L14 30H2Z" fill="#DDF6F2"/></g>';

// ---- the hut ----

const gable = 'M1330 846V436L1722 176L2114 436V846Z';
/**
 * x and y lie inside the heart: the notch is 4 sizes above them and the tip 6 below. At size 1.6
 * that makes 16 units from notch to tip.
 */
const heart = (x: number, y: number, size: number) =>
  `M${x} ${y - 4 * size}C${x - 5 * size} ${y - 10 * size} ${x - 11 * size} ${y - 3 * size} ${x} ${y + 6 * size}C${x + 11 * size} ${y - 3 * size} ${x + 5 * size} ${y - 10 * size} ${x} ${y - 4 * size}Z`;

/**
 * x is neither the middle nor the outer edge. The glass starts at x + 4, its middle is x + 50, and
 * the shutters reach from x - 62 to x + 162. That takes 224 units, so the three windows, set 226
 * and 224 apart, stand shutter to shutter.
 */
const pane = (x: number) => `
<path filter="url(#ink-s)" fill="url(#teal)" d="M${x - 62} 436H${x - 4}V566H${x - 62}ZM${x + 104} 436H${x + 162}V566H${x + 104}Z"/><path d="${heart(x - 33, 494, 1.6)}${heart(x + 133, 494, 1.6)}" fill="#FFF6DC"/>
<path filter="url(#ink-s)" fill="url(#cream)" d="M${x - 8} 428H${x + 108}V572H${x - 8}Z"/><path d="M${x + 4} 440H${x + 96}V566H${x + 4}Z" fill="#7CC4E8"/><path d="M${x + 4} 440H${x + 50}Q${x + 44} 506 ${x + 4} 534ZM${x + 96} 440H${x + 50}Q${x + 56} 506 ${x + 96} 534Z" fill="#FFE3D8"/><path d="M${x + 50} 440V566M${x + 4} 506H${x + 96}" stroke="#FEF0D4" stroke-width="7"/>`;

/**
 * The plane turns v into height above the foot of the wall, so v 0 is y 846 and v 176 is y 670.
 * That height is four courses of 44, which leaves no cut row.
 */
const stones = tiles((u, v) => [u, 846 - v], [1330, 2114], [0, 176], 'stone', {
  size: [86, 44],
  shift: 0.5,
  joint: '#A49AA8',
  lively: 0.8,
});

/**
 * The planks begin at v 150, behind the top 26 units of the stones. Since the stones follow them
 * in the string, they cover the planks' lower edge. Both fillings go to inShape with the gable as
 * outline, because the planks are laid as a rectangle that rises above the sloping sides.
 */
const hut = `
${inShape(gable, tiles((u, v) => [u, 846 - v], [1320, 2120], [150, 680], 'wood', { size: [4000, 40], joint: '#7A4A3C', gap: 4, lively: 0.5 }) + stones)}
<path d="M1330 436L1722 176L2114 436V500L1722 246L1330 500Z" fill="#4A2840" opacity=".5" filter="url(#blur12)"/>
<g transform="translate(1722 344)"><path d="M-92 44L84 -56" stroke="#F47C62" stroke-width="15" stroke-linecap="round"/><path d="M92 44L-84 -56" stroke="#FDC544" stroke-width="15" stroke-linecap="round"/><path d="M-70 32L64 -44M70 32L-64 -44" stroke="#fff" stroke-width="4" stroke-linecap="round" opacity=".8"/></g>
${pane(1450)}${pane(1676)}${pane(1900)}
<path filter="url(#room)" fill="url(#oak)" d="M1384 700Q1440 664 1496 700V846H1384Z"/><path d="M1398 712Q1440 684 1482 712V846H1398Z" fill="#4FA39A"/><path d="M1440 694V846" stroke="#32767E" stroke-width="4"/><path d="${heart(1419, 752, 1.5)}${heart(1461, 752, 1.5)}" fill="#FFF6DC"/><circle cx="1448" cy="790" r="5" fill="#FDC544"/>
<path filter="url(#room)" fill="url(#oak)" d="M1560 690H1990V822H1560Z"/><path d="M1576 704H1974V814H1576Z" fill="#5A2F3C"/><path d="M1576 704H1974V814H1576Z" fill="#FFB45E" opacity=".5"/>`;

/**
 * Kept apart from the hut because the layers put a shelf surface between the two.
 */
const counter =
  '<path filter="url(#ink-s)" fill="url(#wood)" d="M1540 806H2010L2024 834H1526Z"/><path d="M1540 812H2008" stroke="#FFF0D0" stroke-width="4" opacity=".7"/>';

/**
 * Boards are 52 wide and 58 apart, which leaves gaps of 6, and the last one ends at 2110, just
 * inside the rail. Each heart sits at the middle of its board, 26 from the left. The handrail is
 * drawn last to cover the tops of the boards.
 */
const balcony = `
<path d="M1330 672H2114V716H1330Z" fill="#3B2340" opacity=".4" filter="url(#blur12)"/><g filter="url(#ink-s)" fill="url(#oak)"><path d="M1340 668H1366V716L1340 740ZM1518 668H1544V716L1518 740ZM2000 668H2026V716L2000 740Z"/></g>
<path filter="url(#room)" fill="url(#wood)" d="M1296 650H2114V676H1296Z"/>${Array.from({ length: 14 }, (_, i) => `<path filter="url(#ink-s)" fill="url(#${i % 2 ? 'wood' : 'clay'})" d="M${1304 + i * 58} 580H${1356 + i * 58}V652H${1304 + i * 58}Z"/><path d="${heart(1330 + i * 58, 616, 1.7)}" fill="#5A3038"/>`).join('')}<path filter="url(#room)" fill="url(#wood)" d="M1290 564H2114V586H1290Z"/>`;

/**
 * Three coats in a fixed order: the brown boards, the snow that hides most of them, and the
 * icicles. The icicles start at points picked along the wavy lower edge of the snow, so reshaping
 * that edge means moving them as well.
 */
const roof = `
<path filter="url(#room)" fill="url(#brown)" d="M1722 124L1210 466L1236 500L1722 184L2114 440V376Z"/>
<path filter="url(#room)" fill="url(#white)" d="M1196 452Q1176 416 1216 392L1676 84Q1722 50 1768 84L2114 318V402Q2080 396 2050 360Q2000 354 1976 310Q1930 304 1900 262Q1850 252 1822 212Q1770 206 1722 160Q1690 206 1632 216Q1606 262 1556 266Q1530 312 1478 318Q1450 366 1404 368Q1372 414 1326 418Q1294 460 1250 462Q1216 484 1196 452Z"/>
<path d="M1262 468l8 38l9 -42ZM1346 420l8 30l9 -36ZM1424 372l9 44l9 -50ZM1502 320l7 28l9 -34ZM1580 268l8 40l9 -46ZM1850 250l8 40l8 -34ZM1930 304l7 30l8 -26ZM2010 362l8 44l8 -38Z" fill="#E2F4FF" stroke="#9FB4DC" stroke-width="2"/>`;

/** Fondue that doesn't let go. */
const cheese =
  '<g fill="none" stroke-linecap="round"><path d="M1580 560Q1560 700 1532 846M1586 566Q1572 720 1548 848" stroke="#E0A02E" stroke-width="9"/><path d="M1580 560Q1560 700 1532 846M1586 566Q1572 720 1548 848" stroke="#FFE27A" stroke-width="5"/></g>';

/**
 * Joined into one flat layer, in this order: the boards, the shadow at the foot of the hut, then
 * the pale line with its own shadow.
 */
const deck = [
  tiles(slope.floor(), [-60, 2400], [0.84, 1.68], 'wood', { size: [150, 9], joint: '#7A4A3C', lively: 0.5 }),
  `<path d="M1300 846H2090V892Q1700 900 1260 880Z" fill="#5B3048" opacity=".34" filter="url(#blur12)"/>`,
  '<g fill="none" stroke-linecap="round"><path d="M960 1040Q950 1070 956 1100T950 1170" stroke="#5B3048" stroke-width="20" opacity=".4"/><path d="M948 1030Q940 1070 947 1100T940 1170" stroke="#EEF4FF" stroke-width="26"/></g>',
];

/**
 * The order of the layers decides what hides what. The single fir comes after the tracks and the
 * sugar so that it stands in front of both. A table surface goes in before the balcony, and a wall
 * surface between balcony and roof. The cheese is last because it hangs from the height of the
 * handrail, at y 560, past the counter to the foot of the hut.
 */
const skiHut: Place = {
  name: 'Ski hut at noon',
  colours: ['coral', 'teal', 'gold', 'violet', 'cream'],
  light: {
    from: [724, 100],
    strength: 1,
    lamps: 0,
    washes: [
      ['multiply', pool(900, 560, 1400, [0, '#F6F6FF', 1], [0.5, '#E6ECFF', 1], [1, '#8B9CDC', 1])],
      ['soft-light', pool(724, 150, 1100, [0, '#FFF6C4', 0.22], [1, '#FFE0B0', 0.06])],
    ],
  },
  layers: [
    distant(mountains),
    flat(observatory),
    flat(snow),
    forest([400, 640, 0.6], [490, 628, 0.75], [1240, 600, 0.6], [1310, 620, 0.8]),
    flat(tracks),
    flat(sugar),
    forest([735, 712, 0.95]),
    flat(cable),
    surface('ground', 0, 700, 1200, { depth: 40 }),
    flat(deck.join('')),
    solid(hut),
    surface('shelf', 1580, 806, 390, { scale: [0.6, 0.6] }),
    solid(counter),
    surface('table', 1540, 820, 460, { scale: [0.6, 0.6] }),
    surface('table', 1320, 650, 760, { scale: [0.7, 0.7] }),
    solid(balcony),
    surface('wall', 1290, 200, 758, { depth: 600 }),
    solid(roof),
    surface('table', 1200, 400, 848),
    thing('cable-car', 306, 166, { on: 'hang', scale: 0.92 }),
    surface('wall', 40, 200, 520, { depth: 500 }),
    forest([10, 1010, 1.5]),
    surface('ground', 0, 880, 2048, { depth: 40 }),
    surface('ground', 0, 980, 2048, { depth: 40 }),
    surface('ground', 0, 1070, 2048, { depth: 60 }),
    flat(cheese),
  ],
};

export default skiHut;
