import { materials } from '../../workshop/style';
import { beam, board, shelves, table, walls, window } from '../furniture';
import { pool, shafts } from '../lights';
import { flat, type Place, solid, surface } from '../place';
import { chequers, Space } from '../space';

const room = new Space([1024, 400], 720, 1.14);
const [half, back] = [1300, 1.6];

const garden = `
<linearGradient id="noon" x2="0" y2="1"><stop stop-color="#6FC3EA"/><stop offset="1" stop-color="#E9F6DC"/></linearGradient><rect x="700" y="150" width="700" height="500" fill="url(#noon)"/>
<g fill="#fff" opacity=".9"><path d="M850 300Q862 270 896 280Q916 256 944 280Q976 278 980 302ZM1120 330Q1130 308 1158 314Q1176 296 1198 314Q1222 314 1226 332Z"/></g>
<path d="M700 440Q900 380 1100 410T1500 390V700H700Z" fill="#9CCB8C"/><path d="M700 480Q960 430 1200 466T1500 450V700H700Z" fill="#74B062"/>
<path d="M940 640Q1050 560 1004 512Q980 488 1016 452H1024Q1006 484 1034 506Q1084 560 1040 640Z" fill="#E8D9A2"/>
${[836, 920, 1120, 1200].map((x, i) => `<use href="#crown-${i % 2 ? 'moss' : 'pine'}" transform="translate(${x} ${440 + (i % 2) * 30}) scale(${0.6 + (i % 3) * 0.12})"/>`).join('')}`;

/** Curtains in a check, gathered on both sides of the window. */
const curtains = (() => {
  const check = `<pattern id="check" width="36" height="36" patternUnits="userSpaceOnUse"><path d="M0 0H36V36H0Z" fill="#FFF6E6"/><path d="M0 0H18V36H0ZM0 0H36V18H0Z" fill="#E4523F" opacity=".62"/></pattern>`;
  const cloth = 'M-150 0H34V440Q-6 454 -34 432Q-24 260 -150 70Z';
  const side = (flip: string) =>
    `<g transform="scale(${flip}1 1)"><path filter="url(#room)" fill="url(#check)" d="${cloth}"/><path d="M-90 20Q0 200 4 436M-20 10Q24 200 20 440" stroke="#B94A4A" stroke-width="7" opacity=".3" fill="none"/></g>`;
  const frill = `<path filter="url(#room)" fill="url(#check)" d="M-400 -14H400V50Q380 74 360 52Q340 74 320 52Q300 74 280 52Q260 74 240 52Q220 74 200 52Q180 74 160 52Q140 74 120 52Q100 74 80 52Q60 74 40 52Q20 74 0 52Q-20 74 -40 52Q-60 74 -80 52Q-100 74 -120 52Q-140 74 -160 52Q-180 74 -200 52Q-220 74 -240 52Q-260 74 -280 52Q-300 74 -320 52Q-340 74 -360 52Q-380 74 -400 52Z"/>`;
  return [
    check,
    room.facing(-356, 950, back - 0.02, side('-')),
    room.facing(356, 950, back - 0.02, side('')),
    room.facing(0, 968, back - 0.04, frill),
  ].join('');
})();

/** Cream and green stone, laid like a chessboard. */
const floor = (() => {
  const squares = chequers(room, [-1820, 1820], [0.84, back], 130, 0.09);
  const ground = room.face([
    [-1900, 0, 0.84],
    [1900, 0, 0.84],
    [1900, 0, back],
    [-1900, 0, back],
  ]);
  return `<path d="${ground}" fill="#F2DDB6"/><path d="${squares}" fill="#86A894" stroke="#6A8F84" stroke-width="2"/>`;
})();

/** The stove that has been going since dawn: loaves in the glow, a copper hood above. */
const stove = [
  flat(
    `<pattern id="blue" width="46" height="46" patternUnits="userSpaceOnUse"><path d="M0 0H46V46H0Z" fill="#E3D6C4"/><path d="M2 2H44V44H2Z" fill="#FFFCF2"/><path d="M23 9Q30 17 37 23Q30 29 23 37Q16 29 9 23Q16 17 23 9Z" fill="none" stroke="#4FA2C8" stroke-width="4"/></pattern><path fill="url(#blue)" d="${room.face(
      [
        [-1190, 0, back],
        [-440, 0, back],
        [-440, 900, back],
        [-1190, 900, back],
      ],
    )}"/>`,
  ),
  solid(
    room.boxDrawing(-1130, 0, 1.26, [640, 360, 0.32], 'teal'),
    room.facing(
      -1130,
      360,
      1.26,
      `<g filter="url(#ink-s)"><rect x="34" y="78" width="316" height="238" rx="16" fill="url(#cream)"/><rect x="374" y="78" width="232" height="108" rx="14" fill="url(#cream)"/><rect x="374" y="208" width="232" height="108" rx="14" fill="url(#cream)"/></g>
      <path d="M74 128Q74 114 90 114H294Q310 114 310 128V270Q310 284 294 284H90Q74 284 74 270Z" fill="#5A2430"/><path d="M74 232H310V270Q310 284 294 284H90Q74 284 74 270Z" fill="#FF9A4A" opacity=".75"/><path d="M96 284Q90 240 122 244Q150 210 166 244Q196 214 214 248Q250 222 268 250Q292 246 288 284Z" fill="#FFD070"/>
      <g fill="url(#wood)" filter="url(#ink-s)"><path d="M92 214Q96 172 142 172Q186 172 190 214ZM200 214Q204 180 246 180Q288 180 292 214Z"/></g><path d="M84 216H300" stroke="#3A2030" stroke-width="6"/>
      <g fill="none" stroke="url(#gold)" stroke-width="10" stroke-linecap="round" filter="url(#ink-s)"><path d="M120 94H264M430 98H550M430 228H550"/></g>
      <g fill="url(#gold)" filter="url(#ink-s)"><circle cx="74" cy="42" r="15"/><circle cx="140" cy="42" r="15"/><circle cx="206" cy="42" r="15"/><circle cx="500" cy="42" r="15"/><circle cx="566" cy="42" r="15"/></g>`,
    ),
  ),
];

const hood = solid(
  room.facing(
    -1190,
    1200,
    1.28,
    `<g filter="url(#room)"><path fill="url(#clay)" d="M170 -60H590Q600 160 760 300H0Q160 160 170 -60Z"/><path fill="url(#gold)" d="M-16 294H776V340H-16Z"/></g><path d="M230 -40Q226 150 110 280" stroke="#FFE3C8" stroke-width="16" fill="none" opacity=".6" stroke-linecap="round"/><g fill="${materials.brick[2]}" opacity=".7">${[60, 180, 300, 420, 540, 660].map(x => `<circle cx="${x + 20}" cy="317" r="6"/>`).join('')}</g>`,
  ),
);

/** Somebody walked through the flour. */
const paws = Array.from({ length: 9 }, (_, i) => {
  const [x, y] = [250 + i * 62 + (i % 2) * 10, 1118 - Math.sin(i / 2.4) * 26 - (i % 2) * 22];
  return `<g transform="translate(${x} ${y.toFixed(0)}) scale(1 .55) rotate(70)"><ellipse rx="11" ry="9"/><circle cx="-12" cy="-13" r="5"/><circle cy="-17" r="5"/><circle cx="12" cy="-13" r="5"/></g>`;
}).join('');

const kitchen: Place = {
  name: 'Kitchen after baking',
  colours: ['cream', 'sky', 'coral', 'mustard', 'white'],
  light: {
    from: [1024, 330],
    strength: 1.05,
    lamps: 0.2,
    washes: [
      ['multiply', pool(1000, 600, 1320, [0.3, '#fff', 0], [1, '#7A5494', 0.76])],
      ['soft-light', pool(1024, 420, 1050, [0, '#FFEBA8', 0.42], [1, '#FFC880', 0])],
      shafts('#FFE9B0', 0.2, 'M860 240H1190L1560 1152H620Z'),
    ],
  },
  layers: [
    flat(floor),
    walls(room, {
      size: [half, 1500],
      back,
      paint: 'straw',
      stripes: '#E9C47C',
      panels: { material: 'cream', height: 300 },
    }),
    stove,
    window(room.across(back), [-330, 480], [660, 460], { columns: 3, rows: 2, view: garden, material: 'white' }),
    solid(curtains),
    board(room, [-390, 440, back - 0.12], [780, 0.12], { material: 'white', room: 190 }),
    room.ledge('table', -1110, 360, [1.28, 1.5], 600, { room: 190 }),
    hood,
    surface('hang', 100, 290, 590, { room: 170, scale: [0.8, 0.8] }),
    surface('hang', 180, 762, 500, { scale: [0.85, 0.85] }),
    shelves(room, [450, 0, back - 0.24], [760, 350, 0.24], 1, { material: 'teal', inside: 'brown' }),
    shelves(room, [490, 350, back - 0.13], [680, 600, 0.13], 3, { material: 'teal', inside: 'brown' }),
    room.ledge('shelf', 510, 972, [back - 0.13, back], 640, { room: 130 }),
    beam(room, [-1500, 1085, 1.12], 3000),
    surface('floor', 0, 960, 2048, { depth: 50, scale: [0.95, 0.95] }),
    table(room, [-390, 1.06], [1040, 330, 0.24], { board: {} }),
    flat(
      `<path d="M90 1152Q60 1090 150 1078Q230 1050 330 1080Q420 1090 400 1152Z" fill="#FFFCF2" opacity=".85"/><g fill="#FFFCF2" opacity=".9">${paws}</g>`,
    ),
    surface('floor', 0, 1070, 2048, { depth: 60, scale: [1.1, 1.1] }),
  ],
};

export default kitchen;
