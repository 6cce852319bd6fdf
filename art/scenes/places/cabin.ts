import { materials } from '../../workshop/style';
import { beam, shelves, table, walls, window } from '../furniture';
import { evening, shafts } from '../lights';
import { flat, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';

const room = new Space([1024, 420], 690, 1.12);
const back = 1.55;

const sunset = `
<linearGradient id="late" x2="0" y2="1"><stop stop-color="#E0709A"/><stop offset=".45" stop-color="#FFA36E"/><stop offset="1" stop-color="#FFE49A"/></linearGradient><rect width="2048" height="480" fill="url(#late)"/>
<circle cx="1060" cy="410" r="76" fill="#FFF3C0"/><path d="M560 260Q660 236 760 262T960 250Q800 290 560 260ZM1160 300Q1260 276 1360 300T1500 290Q1330 330 1160 300Z" fill="#FFD9A8" opacity=".8"/>
<linearGradient id="late-sea" x2="0" y2="1"><stop stop-color="#F08A78"/><stop offset="1" stop-color="#6A5AA0"/></linearGradient><rect y="420" width="2048" height="320" fill="url(#late-sea)"/>
<path d="M1020 432H1100M1000 450H1120M1014 470H1106M996 496H1130" stroke="#FFF3C0" stroke-width="7" stroke-linecap="round" opacity=".85"/><path d="M600 424Q680 380 760 410L800 424Z" fill="#8A5A88"/>`;

const bunk = [
  solid(
    room.boxDrawing(-1120, 0, 1.12, [470, 250, 0.4], 'oak'),
    room.facing(
      -1120,
      250,
      1.12,
      `<g filter="url(#ink-m)"><path fill="url(#coral)" d="M0 -44Q235 -70 470 -44V60Q235 84 0 60Z"/><path fill="url(#cream)" d="M10 -84Q90 -112 170 -80V-30Q90 -14 10 -30Z"/></g><path d="M190 -50Q250 0 240 66M300 -54Q350 4 340 70" stroke="${materials.coral[2]}" stroke-width="6" opacity=".4" fill="none"/><rect x="40" y="110" width="180" height="100" rx="8" fill="url(#wood)" filter="url(#ink-s)"/><rect x="250" y="110" width="180" height="100" rx="8" fill="url(#wood)" filter="url(#ink-s)"/><circle cx="130" cy="160" r="9" fill="#FDC544"/><circle cx="340" cy="160" r="9" fill="#FDC544"/>`,
    ),
  ),
  room.ledge('shelf', -920, 300, [1.14, 1.4], 250, { tags: ['sea', 'home'], room: 150, wall: false, fill: 0.8 }),
];

const cabin: Place = {
  name: "Captain's cabin at sunset",
  colours: ['gold', 'coral', 'teal', 'cream'],
  light: evening(
    [1040, 380],
    shafts('#FFC078', 0.3, 'M700 300H900L760 1152H260ZM980 300H1120L1240 1152H800ZM1180 300H1380L1840 1152H1300Z'),
  ),
  layers: [
    flat(tiles(room.floor(), [-1400, 1400], [0.85, back], 'wood', { size: [112, 9], joint: '#5C3838' })),
    walls(room, { size: [1180, 1500], back, paint: 'oak', panels: { material: 'brown', height: 330 } }),
    [-1, 0, 1].flatMap(i =>
      window(room.across(back), [i * 430 - 180, 420], [360, 440], {
        columns: 3,
        rows: 4,
        view: sunset,
        material: 'gold',
        thick: 16,
      }),
    ),
    beam(room, [-1500, 1040, 1.4], 3000, { tags: ['sea', 'lamp'], fill: 0.5, material: 'brown' }),
    room.ledge('shelf', -640, 352, [back - 0.1, back - 0.02], 1280, { tags: ['sea', 'library'], room: 110, fill: 0.7 }),
    bunk,
    shelves(room, [700, 0, 1.22], [440, 820, 0.22], 4, { tags: ['sea', 'library'], material: 'wood', inside: 'brown' }),
    thing('globe', 520, 842, { scale: 1.3, a: 'sky' }),
    table(room, [-430, 1.12], [900, 310, 0.24], { tags: ['sea', 'library'], material: 'brown' }),
    thing('seachest', 1180, 1050, { a: 'teal', top: { tags: ['sea'], room: 140 } }),
    thing('armchair', 800, 1110, { a: 'teal', scale: 0.95, top: { tags: ['sea'], room: 130, depth: 20 } }),
    surface('floor', 60, 1085, 540, { depth: 45, room: 180, tags: ['sea'], scale: [1.1, 1.1], fill: 0.8 }),
    surface('floor', 1340, 1085, 660, {
      depth: 45,
      room: 210,
      tags: ['sea', 'library'],
      scale: [1.1, 1.1],
      fill: 0.85,
    }),
  ],
};

export default cabin;
