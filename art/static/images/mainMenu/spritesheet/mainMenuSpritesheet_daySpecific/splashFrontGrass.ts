import { flat, solid, thing } from '../../../../../scenes/place';
import { flowers, tufts } from '../../../../../valley/meadow';
import { glow, landscape, sunshine } from '../../../../../valley/painter';
import { ground, points } from '../../../../../valley/woods';
import { randomFrom } from '../../../../../workshop/style';

const random = randomFrom(31);
const line = points('-260 764, 160 748, 560 772, 960 752, 1330 774, 1720 748, 2180 766');
const nearer = points('-260 860, 240 846, 700 900, 960 910, 1240 896, 1700 850, 2180 866');

const lawn = `<linearGradient id="lawn" x2="0" y1="740" y2="1080" gradientUnits="userSpaceOnUse"><stop stop-color="#CDE474"/><stop offset=".3" stop-color="#93CD5C"/><stop offset="1" stop-color="#3F8E4C"/></linearGradient><path fill="url(#lawn)" d="${ground(line, 1220)}"/>`;

/** Light and shade that drift over the meadow. */
const patches = Array.from({ length: 26 }, (_, i) => {
  const [x, y] = [-200 + random() * 2320, 800 + random() * 260];
  const size = 0.5 + (y - 760) / 260;
  return `<ellipse cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" rx="${(130 * size).toFixed(0)}" ry="${(22 * size).toFixed(0)}" fill="${i % 2 ? '#E2F08A' : '#2F7F4C'}" opacity="${i % 2 ? 0.4 : 0.22}"/>`;
}).join('');

/** The way from the windmill to the garden's gate. */
const path = `<linearGradient id="path" x2="0" y1="750" y2="1060" gradientUnits="userSpaceOnUse"><stop stop-color="#F9E8B8"/><stop offset="1" stop-color="#DDB57A"/></linearGradient>
<path fill="#5C9A4C" opacity=".6" d="M1540 752C1566 806 1580 840 1586 890C1590 960 1540 1090 1450 1220H1940C1890 1060 1826 960 1762 900C1700 842 1660 800 1640 750Z"/><path fill="url(#path)" d="M1550 752C1576 806 1592 840 1600 890C1606 960 1566 1090 1480 1220H1910C1866 1060 1800 960 1740 900C1682 842 1644 800 1630 750Z"/>
<path d="M1596 800q14 5 26 1M1640 846q16 5 30 0M1626 900q18 6 34 1M1700 930q18 6 34 0M1650 980q20 7 40 0M1746 1004q20 7 40 0M1610 1040q22 7 44 0" stroke="#C2955E" stroke-width="7" stroke-linecap="round" fill="none" opacity=".7"/>`;

const stones = `<path filter="url(#ink-s)" fill="url(#stone)" d="M1476 934q4 -32 36 -32q36 0 40 32q-38 13 -76 0ZM1446 940q2 -20 22 -20q22 0 24 20q-22 8 -46 0Z"/>`;

/** Nothing grows on the flower's bed, on the way, and where the basket stands. */
const isFree = (x: number, y: number) =>
  Math.abs(x - 960) < 340 - (y - 760) * 0.1 ||
  (x > 1530 - (y - 760) * 0.1 && x < 1650 + (y - 760) * 0.9) ||
  Math.abs(x - 1415) < 90 ||
  y > 1010;

const glowWorms = points(
  '120 800, 300 846, 452 806, 540 930, 250 950, 1290 820, 1350 946, 1500 800, 1580 846, 1860 800, 1950 900, -60 850, 2040 820',
);

export default landscape('frontGrass', {
  painted: [
    flat(lawn, `<g filter="url(#blur12)">${patches}</g>`),
    flat(path),
    flat(tufts({ line, depth: 90, count: 110, size: [0.34, 0.6], free: isFree })),
    flat(flowers({ line, depth: 70, count: 34, size: [0.42, 0.62], free: isFree })),
    thing('fern-wild', 40, 900, { on: 'ground', scale: 0.9 }),
    solid(stones),
    thing('toadstools', 1250, 822, { on: 'ground', scale: 0.42 }),
    thing('mole-periscope', 566, 880, { on: 'ground', scale: 0.62 }),
    thing('hedgehog', 1640, 1010, { on: 'ground', scale: 0.74 }),
    thing('fern-wild', 1960, 900, { on: 'ground', scale: 0.8, flip: true }),
    flat(
      tufts({ line: nearer, depth: 190, count: 70, size: [0.7, 1.1], seed: 5, free: isFree }, 'pine'),
      tufts({ line: nearer, depth: 190, count: 70, size: [0.7, 1.1], seed: 15, free: isFree }),
    ),
    flat(flowers({ line: nearer, depth: 150, count: 22, size: [0.66, 0.95], seed: 6, free: isFree })),
    sunshine(0.7),
  ],
  lights: glowWorms.map((at, i) => glow(at, 34 + (i % 3) * 10, '#D8F07A')).join(''),
});
