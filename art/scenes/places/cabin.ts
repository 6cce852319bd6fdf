import { board, shelves, table, walls, window } from '../furniture';
import { evening, shafts } from '../lights';
import { flat, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';

const room = new Space([1024, 430], 690, 1.1);
const [half, back, deck] = [1200, 1.6, 1090];

const sunset = `
<linearGradient id="late" x2="0" y2="1"><stop stop-color="#8C5CC0"/><stop offset=".4" stop-color="#F0789A"/><stop offset=".8" stop-color="#FFB070"/><stop offset="1" stop-color="#FFE49A"/></linearGradient><rect width="2048" height="500" fill="url(#late)"/>
<circle cx="1110" cy="440" r="110" fill="#FFE9A0" opacity=".5" filter="url(#blur12)"/><circle cx="1110" cy="440" r="62" fill="#FFF8D4"/>
<path d="M560 300Q660 276 760 302T960 290Q800 330 560 300ZM1200 330Q1300 306 1400 330T1560 320Q1370 360 1200 330Z" fill="#FFD0B0" opacity=".85"/>
<linearGradient id="late-sea" x2="0" y2="1"><stop stop-color="#E07A8C"/><stop offset="1" stop-color="#5A4C9C"/></linearGradient><rect y="446" width="2048" height="320" fill="url(#late-sea)"/>
<path d="M1070 458H1150M1050 474H1172M1064 490H1156M1044 510H1180" stroke="#FFF3C0" stroke-width="6" stroke-linecap="round" opacity=".9"/><path d="M560 450Q640 400 730 432L780 450Z" fill="#7A4E8C"/>
<path d="M830 446L842 424H872L880 446ZM856 420V384L878 416Z" fill="#5A3C78"/>`;

const ceiling = (u: number, v: number) => room.at(u, deck, v);
const beams = [1.42, 1.2, 1.02].map(z => solid(room.boxDrawing(-1500, deck - 62, z, [3000, 62, 0.07], 'brown')));

/** The captain's bunk under its patchwork blanket. */
const bunk = [
  solid(
    room.boxDrawing(-1150, 0, 1.14, [480, 240, 0.44], 'oak'),
    room.facing(
      -1150,
      240,
      1.14,
      `<g filter="url(#ink-m)"><path fill="url(#coral)" d="M0 -50Q240 -76 480 -50V70Q240 92 0 70Z"/><path fill="url(#cream)" d="M10 -92Q90 -120 170 -88V-36Q90 -20 10 -36Z"/></g>
      <g opacity=".85"><path d="M200 -62h70v66h-70Z" fill="#FDC544"/><path d="M270 4h70v66h-70Z" fill="#4FA39A"/><path d="M340 -62h70v66h-70Z" fill="#FEF0D4"/><path d="M410 4h66v64h-66Z" fill="#A98EDC"/><path d="M130 4h70v66h-70Z" fill="#FEF0D4"/></g>
      <g fill="url(#wood)" filter="url(#ink-s)"><rect x="30" y="110" width="190" height="100" rx="8"/><rect x="250" y="110" width="190" height="100" rx="8"/></g><circle cx="125" cy="160" r="9" fill="#FDC544"/><circle cx="345" cy="160" r="9" fill="#FDC544"/>`,
    ),
  ),
  board(room, [-1130, 500, 1.3], [420, 0.2], { tags: ['sea', 'library'], room: 150, material: 'wood' }),
];

const cabin: Place = {
  name: "Captain's cabin at sunset",
  colours: ['gold', 'coral', 'teal', 'cream', 'sky'],
  light: evening(
    [1100, 420],
    shafts('#FFB070', 0.34, 'M620 480H860L620 1152H120ZM930 480H1130L1200 1152H800ZM1200 480H1440L1860 1152H1400Z'),
  ),
  layers: [
    flat(tiles(room.floor(), [-1500, 1500], [0.8, back], 'wood', { size: [112, 9], joint: '#5C3838' })),
    walls(room, { size: [half, deck + 60], back, paint: 'dusk', panels: { material: 'teal', height: 330 } }),
    flat(tiles(ceiling, [-half, half], [0.7, back], 'oak', { size: [120, 9], joint: '#4A2C34', lively: 0.5 })),
    window(room.across(back), [-760, 400], [1520, 530], {
      columns: 6,
      rows: 3,
      view: sunset,
      material: 'gold',
      thick: 26,
    }),
    solid([-760, -253, 254, 760].map(x => room.boxDrawing(x - 24, 330, back - 0.03, [48, 640, 0.03], 'wood')).join('')),
    board(room, [-800, 340, back - 0.16], [1600, 0.16], {
      tags: ['sea', 'library'],
      room: 160,
      fill: 0.75,
      material: 'wood',
    }),
    beams[0]!,
    surface('hang', 480, 186, 1080, { room: 210, tags: ['sea', 'lamp'], fill: 0.6, scale: [0.8, 0.8], noItems: true }),
    bunk,
    shelves(room, [720, 0, 1.24], [450, 800, 0.24], 4, { tags: ['sea', 'library'], material: 'wood', inside: 'brown' }),
    beams[1]!,
    beams[2]!,
    thing('globe', 545, 850, { scale: 1.4, a: 'sky' }),
    table(room, [-400, 1.14], [860, 310, 0.24], { tags: ['sea', 'library'], material: 'brown' }),
    thing('seachest', 1240, 1040, { a: 'teal', top: { tags: ['sea'], room: 150 } }),
    thing('armchair', 820, 1100, { a: 'coral', scale: 0.92, top: { tags: ['sea'], room: 140, depth: 20 } }),
    surface('floor', 40, 1070, 560, { depth: 50, room: 180, tags: ['sea'], scale: [1.05, 1.05], fill: 0.8 }),
    surface('floor', 1420, 1070, 600, {
      depth: 50,
      room: 210,
      tags: ['sea', 'library'],
      scale: [1.05, 1.05],
      fill: 0.85,
    }),
  ],
};

export default cabin;
