import { inShape, shelves, table, through } from '../furniture';
import { pool } from '../lights';
import { flat, type Place, solid, surface, thing } from '../place';
import { type Plane, Space, tiles } from '../space';
import { garland } from '../street';

const room = new Space([1024, 430], 700, 1.14);
const [half, knee, ridge, back] = [1300, 300, 1330, 1.6];

/** Moon and hills, drawn round the middle of the window. */
const moonlight = `
<linearGradient id="deep" x2="0" y2="1"><stop stop-color="#24306E"/><stop offset="1" stop-color="#8C7FCB"/></linearGradient><path d="M-170 -170H170V170H-170Z" fill="url(#deep)"/>
<circle cx="56" cy="-40" r="110" fill="#FFF0C0" opacity=".4" filter="url(#blur12)"/><circle cx="56" cy="-40" r="66" fill="#FFF8DE"/><g fill="#EBDDB4"><circle cx="38" cy="-56" r="12"/><circle cx="80" cy="-24" r="10"/><circle cx="66" cy="-66" r="6"/><circle cx="44" cy="-14" r="5"/></g>
<g fill="#FFF6D8"><circle cx="-110" cy="-40" r="4"/><circle cx="-76" cy="10" r="3"/><circle cx="-30" cy="-110" r="3"/><circle cx="-120" cy="20" r="3"/><circle cx="126" cy="-30" r="3.5"/></g>
<path d="M-170 70Q-80 30 0 50T170 36V170H-170Z" fill="#46568F"/><path d="M-170 100Q-60 66 20 84T170 76V170H-170Z" fill="#303E72"/><path d="M-70 86v-22h12l12 -14l12 14v22Z" fill="#24305C"/><path d="M-58 70h8v9h-8Z" fill="#FFD77A"/>`;

/** The slope of the roof on one side: along the house, and up to the ridge. */
const slope =
  (side: 1 | -1): Plane =>
  (z, up) =>
    room.at(side * half * (1 - up), knee + (ridge - knee) * up, z);

/** Long boards under the tiles. */
function ceiling(side: 1 | -1): string {
  const joints = Array.from({ length: 14 }, (_, i) => {
    const [near, far] = [0.4, back].map(z => slope(side)(z, (i + 1) * 0.07).join(' '));
    return `M${near}L${far}`;
  });
  return `${tiles(slope(side), [0.4, back], [0, 1], 'oak', { size: [9, 0.07], lively: 0.4 })}<path d="${joints.join('')}" stroke="#3F2634" stroke-width="3.4" opacity=".8"/>`;
}

/** A pair of rafters, with a tie across. */
function rafters(z: number, tie: number): string {
  const legs = [-1, 1].map(side => {
    const corners = [
      [side * (half + 20), knee - 50, z],
      [0, ridge - 60, z],
      [0, ridge + 30, z],
      [side * (half + 20), knee + 50, z],
    ] as [number, number, number][];
    return `<path fill="url(#oak-v)" stroke="#4A2C34" stroke-width="2" d="${room.face(corners)}"/>`;
  });
  const reach = half * (1 - (tie - knee) / (ridge - knee));
  return `${legs.join('')}${room.boxDrawing(-reach, tie, z - 0.02, [2 * reach, 56, 0.04], 'oak')}`;
}

const gable = room.face([
  [-half, 0, back],
  [-half, knee, back],
  [0, ridge, back],
  [half, knee, back],
  [half, 0, back],
]);

const [eyeX, eyeY] = room.at(0, 650, back);
const glass = `M${eyeX - 150} ${eyeY}a150 150 0 1 0 300 0a150 150 0 1 0 -300 0Z`;
const frame = `<g filter="url(#room)" fill="none" stroke="url(#wood)"><circle cx="${eyeX}" cy="${eyeY}" r="160" stroke-width="30"/><path stroke-width="12" d="M${eyeX} ${eyeY - 150}v300M${eyeX - 150} ${eyeY + 1}h300"/></g>`;

const rug = [
  [430, 92, '#5B3F7E'],
  [404, 85, '#C9567E'],
  [340, 70, '#F0B45A'],
  [326, 67, '#5B3F7E'],
  [200, 40, '#C9567E'],
].map(([rx, ry, fill]) => `<ellipse cx="1010" cy="1040" rx="${rx}" ry="${ry}" fill="${fill}"/>`);

/** Left over from some birthday. */
const party = garland([1370, 330], [2070, 250], 70, 12).art;

const attic: Place = {
  name: 'Attic by moonlight',
  colours: ['coral', 'teal', 'violet', 'mustard', 'brick'],
  light: {
    from: [1024, 400],
    strength: 1.15,
    lamps: 0.5,
    washes: [
      ['multiply', pool(1024, 640, 1300, [0.2, '#E4DCF6', 1], [0.55, '#A99BD8', 1], [1, '#4C4590', 1])],
      ['soft-light', pool(1024, 700, 900, [0, '#FFD9A0', 0.4], [1, '#FF9A5A', 0])],
      ['screen', `<g filter="url(#blur40)" fill="#A9B8FF" opacity=".3"><path d="M900 330H1150L1440 1130H700Z"/></g>`],
    ],
  },
  layers: [
    flat(
      inShape(
        gable,
        tiles(room.across(back), [-half, half], [0, ridge], 'plum', {
          size: [96, 4000],
          joint: '#3B2340',
          lively: 0.4,
        }),
      ),
      ceiling(-1),
      ceiling(1),
      tiles(room.into(-half), [0.7, back], [0, knee], 'brown', { size: [0.07, 400], joint: '#2E1A2C' }),
      tiles(room.into(half), [0.7, back], [0, knee], 'brown', { size: [0.07, 400], joint: '#2E1A2C' }),
      tiles(room.floor(), [-1500, 1500], [0.84, back], 'wood', { size: [126, 9], joint: '#5C3838' }),
    ),
    flat(`<g filter="url(#ink-m)">${rug.join('')}</g>`),
    flat(through(glass, `<g transform="translate(${eyeX} ${eyeY})">${moonlight}</g>`)),
    solid(frame),
    solid(rafters(1.54, 940), party),
    surface('hang', 720, 270, 610, { scale: [0.85, 0.85] }),
    shelves(room, [-1130, 0, 1.3], [520, 560, 0.22], 2, { material: 'teal', inside: 'brown' }),
    room.ledge('shelf', -1120, 580, [1.3, 1.52], 500, { room: 220 }),
    surface('floor', 560, 880, 940, { depth: 60, scale: [0.8, 0.8] }),
    table(room, [180, 1.28], [620, 300, 0.22], { material: 'oak', board: {} }),
    surface('floor', 0, 960, 2048, { depth: 50, scale: [0.95, 0.95] }),
    thing('armchair', 1800, 1060, { a: 'violet', scale: 1.02 }),
    surface('floor', 0, 1050, 2048, { depth: 80, scale: [1.1, 1.1] }),
  ],
};

export default attic;
