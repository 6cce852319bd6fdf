/*
 * Builds a post office as SVG strings and arranges them, with the surfaces where things can be
 * put, into one Place. Window, pigeonholes and counter are each split into several pieces, so that
 * a view or objects can come between a back and a front. The pigeonholes, their boards and the
 * drawers are computed from one shared set of measures and move together. The window and the glass
 * tube rely on numbers repeated by hand.
 */
import { type Material, randomFrom } from '../../workshop/style';
import { through } from '../furniture';
import { pool, shafts } from '../lights';
import { distant, type Elements, flat, type Place, solid, surface } from '../place';
import { Space, tiles } from '../space';

const hall = new Space([1000, 430], 700, 1.1);
/**
 * Depth at which the floor tiles end. The counter, at 1.3, has to stay in front of it.
 */
const wall = 1.6;

/**
 * Serves twice: as the opening through which the lake is seen and as the line of the white frame.
 * The glazing bars and the sill repeat its middle, 930, and its foot, 640, in their own paths.
 */
const frame = 'M720 640V380Q720 196 930 196Q1140 196 1140 380V640Z';

/** Parcels come by air, each under its own parachute. */
const parachute = (x: number, y: number, size: number, cloth: string) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-34 0L-9 44M34 0L9 44M0 4V44" stroke="#7A4238" stroke-width="2.5"/><path d="M-38 4Q-38 -36 0 -36Q38 -36 38 4Q26 -6 13 4Q0 -6 -13 4Q-26 -6 -38 4Z" fill="${cloth}"/><path d="M-13 4Q-14 -24 0 -36Q14 -24 13 4Q0 -6 -13 4Z" fill="#FFFCF0"/><path d="M-14 42H14V66H-14Z" fill="#C88A58"/><path d="M0 42V66M-14 54H14" stroke="#F47C62" stroke-width="4"/></g>`;

/**
 * The scene spreads 16 to 20 beyond the opening on each side, so no bare edge shows at the frame.
 * The parachutes come last, over hills and water, and the smaller ones look farther away.
 */
const lake = `
<linearGradient id="post-sky" x2="0" y2="1"><stop stop-color="#7CC4E8"/><stop offset=".7" stop-color="#FFE9C0"/></linearGradient><rect x="700" y="180" width="460" height="480" fill="url(#post-sky)"/>
<path d="M700 520L800 380L860 450L960 330L1070 470L1110 430L1160 490V640H700Z" fill="#9DA8D8"/><path d="M800 380L828 412L806 420L780 410ZM960 330L1000 380L972 392L950 376L926 386Z" fill="#fff"/><path d="M700 560Q860 500 1160 556V660H700Z" fill="#7FB98A"/><path d="M700 596Q900 570 1160 596V660H700Z" fill="#6CC3D8"/>
${parachute(800, 310, 0.8, '#F47C62')}${parachute(1066, 300, 0.95, '#FDC544')}${parachute(884, 480, 0.55, '#A98EDC')}${parachute(1010, 500, 0.5, '#F9A5B6')}`;

/**
 * The glazing bars are drawn first, so that the thicker frame covers their ends; the sill then
 * covers the foot of the frame.
 */
const bars = `<path filter="url(#room)" fill="none" stroke="url(#white)" stroke-width="15" d="M930 196V640M720 420H1140"/><path filter="url(#room)" fill="none" stroke="url(#white)" stroke-width="30" d="${frame}"/><path filter="url(#room)" fill="url(#white)" d="M690 636H1170V668H690Z"/>`;

/** Wallpaper with a fine stripe, panels below, and a moulding under the ceiling. */
const paper = (() => {
  // Stripes 22 wide, one in every 60. The last starts at 2056, just past the right edge, so the
  // pattern does not stop short.
  const stripes = Array.from({ length: 35 }, (_, i) => `M${i * 60 + 16} 40h22V640h-22Z`).join('');
  const panels = Array.from({ length: 14 }, (_, i) => `M${i * 150 + 16} 690h118v140h-118Z`).join('');
  // Paper and panels meet at y 640; the moulding from 630 to 654 is painted later and hides both
  // that seam and the lower ends of the stripes.
  return `<path fill="#83BFC8" d="M0 0H2048V900H0Z"/><path fill="#9BD0D0" d="${stripes}"/><path fill="#EAD9CC" d="M0 640H2048V880H0Z"/><path d="${panels}" fill="none" stroke="#C2A9A8" stroke-width="5"/><path fill="url(#white-v)" stroke="#A58FA6" stroke-width="2" d="M-20 630H2070V654H-20Z"/><path fill="url(#white-v)" stroke="#A58FA6" stroke-width="2" d="M-20 -20H2070V34H-20Z"/><path d="M0 848H2048V880H0Z" fill="#D8C6C0"/>`;
})();

const clayFloor = tiles(hall.floor(), [-3400, 3400], [0.8, wall], 'clay', {
  size: [150, 0.1],
  shift: 0.5,
  joint: '#F3D3AC',
  lively: 0.4,
});

// ---- pigeonholes, and who sleeps in them ----

const [left, top, wide, high, columns, rows] = [1316, 178, 122, 146, 6, 4];
/**
 * The bundle picks with random() * 5, so the number there must follow the length of this list. A
 * sixth colour would not be chosen, and with only four some letters would get no valid fill.
 */
const envelopes = ['#FFF6E0', '#FFD9D2', '#D8F0F0', '#FBE3A4', '#E6DCF6'];

/** Letters that lean in a hole, some with a seal. */
function bundle(random: () => number): string {
  // Gives 0 to 3 letters; with 0 the result is an empty string and the hole stays empty.
  const count = Math.floor(random() * 4);
  return Array.from({ length: count }, (_, i) => {
    // Steps of 19 with up to 12 of play keep the letters in order from left to right. The turn
    // lies between -6.4 and 9.6 degrees, so more of them lean to the right.
    const [x, tall, turn] = [12 + i * 19 + random() * 12, 56 + random() * 34, (random() - 0.4) * 16];
    const fill = envelopes[Math.floor(random() * 5)];
    // The foot at high - 18 is exactly the upper edge of the board drawn later in front, so the
    // letters seem to stand behind it. The | 0 cuts the fraction: a height of 70.6 becomes -70.
    return `<g transform="translate(${x.toFixed(0)} ${high - 18}) rotate(${turn.toFixed(0)})"><path d="M0 0V${-tall | 0}H15V0Z" fill="${fill}" stroke="#9A7468" stroke-width="1.6"/><path d="M3 ${(-tall + 14) | 0}h9" stroke="#F47C62" stroke-width="4"/></g>`;
  }).join('');
}

const holes = (() => {
  // One generator serves the whole cabinet, hole after hole. Changing how many draws a bundle
  // takes rearranges the holes after it.
  const random = randomFrom(23);
  const cells = Array.from({ length: rows * columns }, (_, i) => {
    // Counts along a row, then down: cell 8 is column 2 of row 1, at (1560, 324).
    const [x, y] = [left + (i % columns) * wide, top + Math.floor(i / columns) * high];
    return `<g transform="translate(${x} ${y})"><path d="M10 ${high - 16}V56Q10 14 ${wide / 2} 14Q${wide - 10} 14 ${wide - 10} 56V${high - 16}Z" fill="#54283C"/><path d="M22 ${high - 16}V64Q22 30 ${wide / 2} 30Q${wide - 16} 30 ${wide - 16} 64V${high - 16}Z" fill="#74394A"/>${bundle(random)}</g>`;
  });
  return `<path filter="url(#room)" fill="url(#coral)" d="M${left - 22} ${top - 20}H2080V${top + rows * high + 6}H${left - 22}Z"/>${cells.join('')}`;
})();

/** The boards in front of what stands in the holes, with a plate for every street. */
const lips = Array.from({ length: rows }, (_, row) => {
  // Row 0 gets its board at y 306, which is 2 above the bottom of the hole and so covers it. The
  // boards are separate from the holes because the shelf surface is placed between them in the
  // layers.
  const y = top + (row + 1) * high - 18;
  // A plate is 42 wide with 40 on either side, which centres it in a hole of 122. Another width
  // needs another offset.
  const plates = Array.from({ length: columns }, (_, i) => `M${left + i * wide + 40} ${y + 4}h42v12h-42Z`).join('');
  return `<path filter="url(#ink-s)" fill="url(#coral)" d="M${left - 22} ${y}H2080V${y + 20}H${left - 22}Z"/><path fill="#FFE9A8" d="${plates}"/>`;
}).join('');

const drawers = (() => {
  // Comes to 766, so the chest overlaps the backing of the pigeonholes, which ends at 768, and no
  // gap opens between them.
  const y = top + rows * high + 4;
  // Fronts of 168 repeat every 184, leaving gaps of 16. The knobs use the same step and sit at
  // half a front, 84 across and 50 down.
  const fronts = Array.from({ length: 4 }, (_, i) => `M${left + 6 + i * 184} ${y + 18}h168v100h-168Z`).join('');
  const knobs = [0, 1, 2, 3].map(i => `<circle cx="${left + 90 + i * 184}" cy="${y + 68}" r="11"/>`).join('');
  return `<path filter="url(#room)" fill="url(#brick)" d="M${left - 34} ${y}H2080V900H${left - 34}Z"/><path filter="url(#ink-s)" fill="url(#coral)" d="${fronts}"/><g filter="url(#ink-s)" fill="url(#gold)">${knobs}</g>`;
})();

// ---- the pneumatic tube ----

const tube = 'M-40 226H1164Q1236 226 1236 300V600';
/**
 * Centred on the tube's line at y 226; at 100 high the rings stick out 6 above and below its width
 * of 88.
 */
const rings = [60, 330, 600, 1110].map(x => `M${x} 176h22v100h-22Z`).join('');
/**
 * Body, hanging surface, shine, rings: whatever hangs there is painted over the body but under the
 * reflections, and so appears to be inside the glass. The reflections follow the bend by hand,
 * about 26 to either side of the middle line, and need redrawing if the tube changes.
 */
const glass = [
  solid(
    `<path d="${tube}" fill="none" stroke="#5E8E98" stroke-width="88" opacity=".5"/><path d="${tube}" fill="none" stroke="#E4F8F4" stroke-width="80" opacity=".62"/>`,
  ),
  surface('hang', 0, 190, 1300),
  flat(
    `<path d="M-40 200H1164Q1262 200 1262 300V590" fill="none" stroke="#fff" stroke-width="9" opacity=".75"/><path d="M-40 252H1158Q1208 252 1208 310V590" fill="none" stroke="#4F8E9C" stroke-width="7" opacity=".3"/>`,
  ),
  solid(
    `<g filter="url(#ink-s)" fill="url(#gold)"><path d="${rings}M1186 380h100v22h-100ZM1180 576H1292L1280 640H1192Z"/></g>`,
  ),
];

/**
 * The board starts at -20, so width is really the x of its right end. The brackets are measured
 * from it: 330 puts them at 40 and 270.
 */
const ledge = (y: number, width: number): Elements => [
  solid(
    `<path filter="url(#room)" fill="url(#wood)" d="M-20 ${y}H${width}V${y + 22}H-20Z"/><path filter="url(#ink-s)" fill="url(#oak)" d="${[40, width - 60].map(x => `M${x} ${y + 22}h18v44q-2 10 -18 10Z`).join('')}"/>`,
  ),
  surface('shelf', 0, y, width, { depth: 6 }),
];

// ---- the counter ----

const counter = (() => {
  const [x, z, width, height] = [-400, 1.3, 780, 330];
  // Negative y goes up from the floor. Five panels end at 754 within a width of 780, and at -290
  // they stay 40 below the top.
  const panels = Array.from({ length: 5 }, (_, i) => `M${i * 152 + 22} -290h124v230h-124Z`).join('');
  const colours: Material[] = ['teal', 'wood'];
  // The shadow goes first, then the body with its panels, then the top, which overhangs by 20 on
  // each side. The table surface has fixed numbers of its own and must be adjusted when the
  // counter is moved or resized.
  return [
    flat(
      `<path d="${hall.face([
        [x - 20, 0, z - 0.03],
        [x + width + 20, 0, z - 0.03],
        [x + width, 0, z + 0.2],
        [x, 0, z + 0.2],
      ])}" fill="#3B2340" opacity=".5" filter="url(#blur12)"/>`,
    ),
    solid(
      hall.boxDrawing(x, 0, z, [width, height, 0.16], colours[0]!),
      hall.facing(
        x,
        0,
        z,
        `<path d="${panels}" fill="none" stroke="#BFE6D8" stroke-width="7" opacity=".7"/><path d="M0 -40H${width}V0H0Z" fill="#2A5F68" opacity=".6"/>`,
      ),
      hall.boxDrawing(x - 20, height, z - 0.02, [width + 40, 24, 0.2], colours[1]!),
    ),
    surface('table', 640, 700, 640, { depth: 30 }),
  ];
})();

/**
 * The list runs from back to front: the view comes before the bars that cross it, and the counter
 * after the wall furniture. Two shafts of light start at the two halves of the window and belong
 * with its position.
 */
const postOffice: Place = {
  name: 'Post office',
  colours: ['coral', 'teal', 'gold', 'cream', 'violet'],
  light: {
    from: [930, 380],
    strength: 0.9,
    lamps: 0.26,
    washes: [
      ['multiply', pool(980, 620, 1300, [0.3, '#FFF6E8', 1], [1, '#7A6CA8', 1])],
      ['soft-light', pool(930, 420, 1100, [0, '#FFF0B8', 0.22], [1, '#FFD0A0', 0])],
      shafts('#FFF3C8', 0.09, 'M740 240H900L700 1152H300Z', 'M960 210H1110L1260 1152H900Z'),
    ],
  },
  layers: [
    flat(paper),
    distant(through(frame, lake)),
    flat(clayFloor),
    solid(bars),
    surface('shelf', 700, 640, 460),
    ledge(420, 330),
    ledge(640, 330),
    glass,
    solid(holes),
    surface('shelf', left, top, 720, { depth: 600 }),
    solid(lips, drawers),
    surface('floor', 560, 880, 800),
    counter,
    surface('floor', 0, 960, 2048),
    surface('floor', 0, 1080, 2048),
  ],
};

export default postOffice;
