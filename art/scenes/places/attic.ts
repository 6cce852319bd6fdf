import { materials } from '../../workshop/style';
import { board, shelves, table, through } from '../furniture';
import { night } from '../lights';
import { flat, type Place, solid, surface, thing } from '../place';
import { type Plane, Space, tiles } from '../space';

const room = new Space([980, 430], 700, 1.12);
const [half, knee, ridge, back] = [1180, 260, 1330, 1.75];

const moonlight = `
<linearGradient id="deep" x2="0" y2="1"><stop stop-color="#27357A"/><stop offset="1" stop-color="#7F6CB4"/></linearGradient><rect width="2048" height="800" fill="url(#deep)"/>
<circle cx="1020" cy="340" r="90" fill="#FFF0C0" opacity=".35" filter="url(#blur12)"/><circle cx="1020" cy="340" r="40" fill="#FFF6D8"/><g fill="#EBDDB4"><circle cx="1010" cy="330" r="8"/><circle cx="1034" cy="350" r="6"/><circle cx="1028" cy="324" r="4"/></g>
<g fill="#FFF6D8"><circle cx="850" cy="180" r="4"/><circle cx="900" cy="260" r="3"/><circle cx="940" cy="170" r="3"/><circle cx="830" cy="310" r="3"/><circle cx="980" cy="330" r="3.5"/><circle cx="1140" cy="340" r="3"/></g>
<path d="M700 440Q860 390 980 420T1300 400V800H700Z" fill="#3D4F86"/><path d="M700 520Q880 450 1020 480T1300 470V800H700Z" fill="#2C3C6C"/>`;

/** The slope of the roof on one side: along the house, and up to the ridge. */
const slope =
  (side: 1 | -1): Plane =>
  (z, up) =>
    room.at(side * half * (1 - up), knee + (ridge - knee) * up, z);

function rafter(z: number): string {
  const legs = [-1, 1].map(side => {
    const corners = [
      [side * half, knee - 30, z],
      [0, ridge - 40, z],
      [0, ridge + 40, z],
      [side * half, knee + 70, z],
    ] as [number, number, number][];
    return `<path fill="url(#oak-v)" stroke="#4A2C34" stroke-width="2" d="${room.face(corners)}"/>`;
  });
  return legs.join('');
}

const gable = room.face([
  [-half, 0, back],
  [-half, knee, back],
  [0, ridge, back],
  [half, knee, back],
  [half, 0, back],
]);
const roundWindow = room.facing(
  0,
  800,
  back,
  `
  <circle r="232" fill="url(#wood)" filter="url(#room)"/><circle r="190" fill="none" stroke="${materials.oak[2]}" stroke-width="8"/>`,
);
const [eyeX, eyeY] = room.at(0, 800, back);
const glass = `M${eyeX - 108} ${eyeY}a108 108 0 1 0 216 0a108 108 0 1 0 -216 0Z`;

const attic: Place = {
  name: 'Attic by moonlight',
  colours: ['coral', 'teal', 'violet', 'mustard', 'brick'],
  light: night(
    [985, 520],
    ['screen', `<g filter="url(#blur40)" fill="#A9B8FF" opacity=".3"><path d="M900 330H1060L1340 1152H760Z"/></g>`],
  ),
  layers: [
    flat(
      through(
        gable,
        tiles(room.across(back), [-half, half], [0, ridge], 'plum', {
          size: [92, 4000],
          joint: '#3B2340',
          lively: 0.4,
        }),
      ),
      tiles(slope(-1), [0.3, back], [0, 1], 'dusk', { size: [4, 0.05], joint: '#2E3A56', lively: 0.28 }),
      tiles(slope(1), [0.3, back], [0, 1], 'dusk', { size: [4, 0.05], joint: '#2E3A56', lively: 0.28, seed: 5 }),
      tiles(room.into(-half), [0.7, back], [0, knee], 'oak', { size: [0.12, 400], joint: '#3B2340' }),
      tiles(room.into(half), [0.7, back], [0, knee], 'oak', { size: [0.12, 400], joint: '#3B2340' }),
      tiles(room.floor(), [-half, half], [0.85, back], 'wood', { size: [118, 9], joint: '#5C3838' }),
    ),
    solid(roundWindow),
    flat(
      through(glass, moonlight),
      `<path d="M${eyeX - 5} ${eyeY - 108}h10v216h-10ZM${eyeX - 108} ${eyeY - 5}h216v10h-216Z" fill="#C88A58"/>`,
    ),
    solid(rafter(1.68)),
    board(room, [-560, 420, back - 0.16], [330, 0.16], { tags: ['home', 'library'], room: 170 }),
    board(room, [230, 420, back - 0.16], [330, 0.16], { tags: ['home', 'library'], room: 170 }),
    solid(rafter(1.3)),
    solid(room.boxDrawing(-620, 960, 1.3, [1240, 56, 0.06], 'oak')),
    surface('hang', 530, 230, 290, { room: 190, fill: 0.9, tags: ['lamp', 'home'], scale: [0.86, 0.86] }),
    surface('hang', 1130, 230, 290, { room: 190, fill: 0.9, tags: ['lamp', 'home'], scale: [0.86, 0.86] }),
    thing('dress-form', 560, 880, { scale: 0.85 }),
    thing('mirror', 1440, 880, { scale: 0.85, a: 'gold' }),
    shelves(room, [-1060, 0, 1.36], [430, 400, 0.2], 2, { tags: ['home', 'library'] }),
    shelves(room, [640, 0, 1.36], [430, 400, 0.2], 2, { tags: ['home', 'library'], material: 'teal' }),
    table(room, [-330, 1.3], [700, 290, 0.22], { tags: ['home', 'library'], material: 'oak' }),
    thing('telescope', 1330, 930, { scale: 0.85 }),
    surface('floor', 60, 930, 560, { depth: 50, room: 230, tags: ['home', 'library'], scale: [0.95, 0.95] }),
    thing('trunk', 330, 1010, { a: 'brick', top: { tags: ['home'], room: 190 } }),
    surface('floor', 640, 990, 620, { depth: 60, room: 130, tags: ['home'], fill: 0.7 }),
    thing('armchair', 1700, 1060, { a: 'violet', scale: 0.95, top: { tags: ['home'], room: 150, depth: 20 } }),
    thing('horse', 1330, 1110, { scale: 1.1, flip: true }),
    surface('floor', 60, 1095, 1050, {
      depth: 36,
      room: 170,
      tags: ['home', 'library'],
      fill: 0.75,
      scale: [1.1, 1.1],
    }),
    thing('lantern', 1130, 1120, { scale: 1.15, a: 'coral' }),
  ],
};

export default attic;
