/*
 * Sets up a market square at dusk and exports it as one scene object. The sky, the clock tower and
 * the rope are fixed SVG strings, the lanterns come from a table of positions, and the houses and
 * stalls are made by shared helpers. The paving and the stalls use the same room, so they agree in
 * perspective, while the lanterns and the rope match only through their numbers.
 */
import { evening } from '../lights';
import { distant, flat, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';
import { houses, stall } from '../street';

const square = new Space([1010, 440], 690, 1.1);

/**
 * The later curves of the hills mirror the control point before them, so changing the first bend
 * changes the whole skyline.
 */
const dusk = `
<linearGradient id="market-sky" x2="0" y2="1"><stop stop-color="#5D62B8"/><stop offset=".32" stop-color="#B586C4"/><stop offset=".6" stop-color="#F7A79A"/><stop offset="1" stop-color="#FFDCA4"/></linearGradient><rect width="2048" height="700" fill="url(#market-sky)"/>
<g fill="#FFC9C0" opacity=".5"><path d="M120 262Q150 236 190 244Q214 208 262 216Q300 190 340 218Q392 214 404 244Q450 238 470 262ZM560 300Q580 278 612 284Q640 256 684 268Q716 262 728 286Q756 284 770 300ZM1590 270Q1612 244 1650 250Q1676 216 1726 226Q1770 206 1802 236Q1850 232 1862 256Q1890 254 1904 270Z"/></g>
<path d="M0 470Q300 380 640 440T1300 420T2048 450V700H0Z" fill="#A868A8"/>`;

/** The clock tower over the roofs. */
const tower = `
<path fill="url(#cream)" stroke="#BE8A4C" stroke-width="2" d="M930 250H1090V640H930Z"/><path fill="url(#plum)" stroke="#51335C" stroke-width="2" d="M910 256L1010 90L1110 256Z"/><path d="M1010 90V56" stroke="#FDC544" stroke-width="6"/><circle cx="1010" cy="54" r="9" fill="#FDC544"/>
<circle cx="1010" cy="330" r="48" fill="#FFE9A8" stroke="#945C44" stroke-width="8"/><path d="M1010 330V298M1010 330L1032 342" stroke="#57303C" stroke-width="6" stroke-linecap="round"/><path d="M970 430h28v60h-28ZM1022 430h28v60h-28Z" fill="#FFD77A" stroke="#945C44" stroke-width="5"/>`;

/** Paper lanterns along the rope over the square. */
const lanterns = (
  [
    [150, 140, 'coral'],
    [330, 176, 'gold'],
    [520, 190, 'violet'],
    [710, 192, 'coral'],
    [1300, 188, 'gold'],
    [1424, 192, 'teal'],
    [1690, 176, 'coral'],
    [1880, 140, 'gold'],
  ] as const
).map(([x, y, a], i) => thing('paper-lantern', x, y, { on: 'hang', scale: 0.78 + (i % 3) * 0.08, a }));

/**
 * The order does the hiding. The tall rows of houses stand behind the tower, and the low rows come
 * after it and overlap its sides by 10 units, up to 940 and from 1080. Stalls go from depth 1.75
 * to 1.12, far ones first. The lanterns sit on the curve of the rope, the first at 150 and 140, so
 * a new curve needs new positions. Their sizes go 0.78, 0.86, 0.94 and round again.
 */
const market: Place = {
  name: 'Evening market',
  colours: ['coral', 'gold', 'teal', 'violet', 'cream'],
  light: evening([1010, 430]),
  layers: [
    distant(dusk),
    houses({ from: -60, to: 880, foot: 650, height: 250, seed: 3, lit: true }),
    houses({ from: 1130, to: 2100, foot: 650, height: 250, seed: 8, lit: true }),
    flat(tower),
    houses({ from: 560, to: 940, foot: 652, height: 170, seed: 5, lit: true }),
    houses({ from: 1080, to: 1430, foot: 652, height: 170, seed: 6, lit: true }),
    flat(
      tiles(square.floor(), [-3700, 3700], [0.8, 3.3], 'stone', {
        size: [130, 0.14],
        shift: 0.5,
        joint: '#77647E',
        lively: 0.7,
      }),
    ),
    solid('<path d="M-20 90Q480 260 1010 160Q1500 270 2070 80" fill="none" stroke="#57303C" stroke-width="5"/>'),
    stall(square, [-830, 1.75], 520, { stripe: 'violet', dim: 0.74 }),
    lanterns,
    stall(square, [400, 1.7], 520, { stripe: 'teal', dim: 0.74 }),
    thing('fountain', 1010, 850, { scale: 0.74, shade: 0.1 }),
    surface('hang', 700, 190, 640, { room: 300 }),
    stall(square, [-1090, 1.14], 660, { stripe: 'coral', shelf: false, dim: 0.74 }),
    stall(square, [560, 1.12], 640, { stripe: 'mustard', shelf: false, dim: 0.74 }),
    surface('ground', 0, 960, 2048, { depth: 60, scale: [0.95, 0.95] }),
    surface('ground', 0, 1070, 2048, { depth: 60, scale: [1.1, 1.1] }),
  ],
};

export default market;
