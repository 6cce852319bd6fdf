import { flat, solid, thing } from '../../../../../scenes/place';
import type { Point } from '../../../../../scenes/space';
import { flowers, tufts } from '../../../../../valley/meadow';
import { glaze, landscape } from '../../../../../valley/painter';
import { ground } from '../../../../../valley/woods';

const line: Point[] = [
  [-260, 764],
  [160, 748],
  [560, 772],
  [960, 752],
  [1330, 774],
  [1720, 748],
  [2180, 766],
];
const nearer: Point[] = [
  [-260, 860],
  [240, 846],
  [700, 900],
  [960, 910],
  [1240, 896],
  [1700, 850],
  [2180, 866],
];

const lawn = `<linearGradient id="lawn" x2="0" y1="740" y2="1000" gradientUnits="userSpaceOnUse"><stop stop-color="#C6E070"/><stop offset=".3" stop-color="#8CC95A"/><stop offset="1" stop-color="#4E9C50"/></linearGradient><path fill="url(#lawn)" d="${ground(line, 1220)}"/>`;
const shade = `<linearGradient id="near" x2="0" y1="850" y2="1080" gradientUnits="userSpaceOnUse"><stop stop-color="#7CC058"/><stop offset="1" stop-color="#36804A"/></linearGradient><path fill="url(#near)" opacity=".75" d="${ground(nearer, 1220)}"/>`;

/** The flower's bed takes the middle, and the button stands below it. */
const isBed = (x: number, y: number) =>
  Math.abs(x - 960) < 350 - (y - 760) * 0.1 || Math.abs(x - 1790) < 130 || Math.abs(x - 1415) < 90 || y > 1010;

const stones = `<path filter="url(#ink-s)" fill="url(#stone)" d="M1568 872q4 -30 34 -30q34 0 38 30q-34 12 -72 0ZM1632 878q2 -20 22 -20q22 0 24 20q-22 8 -46 0Z"/>`;

const glowWorms = [
  [120, 800],
  [300, 846],
  [452, 806],
  [540, 930],
  [250, 950],
  [1290, 820],
  [1350, 946],
  [1500, 800],
  [1640, 920],
  [1580, 846],
  [1860, 800],
  [1950, 900],
  [-60, 850],
  [2040, 820],
]
  .map(
    ([x, y], i) =>
      `<circle cx="${x}" cy="${y}" r="${18 + (i % 3) * 6}" fill="#D8F07A" opacity=".5" filter="url(#blur12)"/><circle cx="${x}" cy="${y}" r="${4 + (i % 3)}" fill="#F6FFC0"/>`,
  )
  .join('');

export default landscape('frontGrass', {
  lights: glowWorms,
  painted: [
    flat(lawn, tufts({ line, depth: 120, count: 240, size: [0.4, 0.8] })),
    flat(flowers({ line, depth: 70, count: 34, size: [0.42, 0.62], free: isBed })),
    flat(
      shade,
      tufts({ line: nearer, depth: 220, count: 200, size: [0.8, 1.3], seed: 5 }, 'pine'),
      tufts({ line: nearer, depth: 200, count: 120, size: [0.7, 1.2], seed: 15 }),
    ),
    thing('fern-wild', 40, 900, { on: 'ground', scale: 0.9 }),
    solid(stones),
    thing('toadstools', 1236, 822, { on: 'ground', scale: 0.42 }),
    thing('mole-periscope', 600, 872, { on: 'ground', scale: 0.62 }),
    thing('hedgehog', 1590, 960, { on: 'ground', scale: 0.72 }),
    thing('fern-wild', 1880, 900, { on: 'ground', scale: 0.8, flip: true }),
    flat(flowers({ line: nearer, depth: 150, count: 20, size: [0.66, 0.95], seed: 6, free: isBed })),
    glaze(
      'soft-light',
      '<radialGradient id="sunlight" cx="860" cy="720" r="900" gradientUnits="userSpaceOnUse"><stop stop-color="#FFF3B4" stop-opacity=".6"/><stop offset="1" stop-color="#FFE9B0" stop-opacity="0"/></radialGradient><rect x="-220" y="700" width="2400" height="520" fill="url(#sunlight)"/>',
    ),
  ],
});
