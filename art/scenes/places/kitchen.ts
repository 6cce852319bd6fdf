import { beam, board, shelves, table, walls, window } from '../furniture';
import { corners } from '../greenery';
import { morning, shafts } from '../lights';
import { flat, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';

const room = new Space([1060, 400], 720, 1.14);
const back = 1.5;

const garden = `
<linearGradient id="noon" x2="0" y2="1"><stop stop-color="#8FD3EE"/><stop offset="1" stop-color="#FFF6D6"/></linearGradient><rect width="2048" height="800" fill="url(#noon)"/>
<g fill="#fff" opacity=".85"><ellipse cx="940" cy="320" rx="60" ry="14"/><ellipse cx="970" cy="308" rx="34" ry="16"/><ellipse cx="1200" cy="350" rx="50" ry="11"/></g>
<path d="M700 470Q900 400 1100 440T1500 420V800H700Z" fill="#A5CF9A"/><path d="M700 540Q960 480 1200 520T1500 510V800H700Z" fill="#7FB86C"/>
${[880, 960, 1190, 1250].map((x, i) => `<use href="#crown-${i % 2 ? 'moss' : 'leaf'}" transform="translate(${x} ${470 + (i % 2) * 30}) scale(${0.5 + (i % 3) * 0.15})"/>`).join('')}
<path d="M1040 600Q1060 520 1030 480L1046 480Q1090 530 1110 600Z" fill="#F3DDB0"/>`;

/** Checked curtains on both sides of the window. */
const curtains = [-1, 1]
  .map(side => {
    const flip = side < 0 ? 'scale(-1 1)' : '';
    const folds = [20, 52, 84].map(x => `M${x} 8Q${x - 8} 240 ${x + 30} 430`).join('');
    return room.facing(
      side * 336,
      925,
      back - 0.02,
      `<g transform="${flip}"><path filter="url(#room)" fill="url(#coral)" d="M-150 0H30V440Q-6 452 -30 430Q-20 260 -150 60Z"/><path d="M-120 40Q-10 200 6 430M-70 10Q0 200 20 420" stroke="#FFE0D0" stroke-width="7" opacity=".55" fill="none"/><path d="${folds}" fill="none"/></g>`,
    );
  })
  .join('');

/** The black range in its niche: fire behind the oven door, a hood above. */
const range = [
  flat(
    tiles(room.across(back), [-1130, -420], [0, 900], 'sky', {
      size: [62, 62],
      joint: '#F4E6D0',
      lively: 0.5,
      seed: 8,
    }),
  ),
  solid(
    room.boxDrawing(-1080, 0, 1.2, [600, 340, 0.3], 'iron'),
    room.facing(
      -1080,
      340,
      1.2,
      `
      <g filter="url(#ink-s)"><rect x="40" y="70" width="250" height="190" rx="14" fill="url(#iron)"/><rect x="320" y="70" width="240" height="90" rx="12" fill="url(#iron)"/><rect x="320" y="176" width="240" height="84" rx="12" fill="url(#iron)"/></g>
      <rect x="76" y="104" width="178" height="104" rx="10" fill="#7A2A30"/><path d="M90 208C84 160 120 170 118 128C146 150 136 176 156 180C156 160 168 156 172 140C196 164 220 176 236 208Z" fill="#F98B3A"/><path d="M120 208C122 180 146 188 150 164C170 184 190 186 200 208Z" fill="#FFE07A"/>
      <g fill="none" stroke="url(#gold)" stroke-width="9" stroke-linecap="round" filter="url(#ink-s)"><path d="M110 84H220M380 92H500M380 198H500"/></g>
      <g fill="url(#gold)" filter="url(#ink-s)"><circle cx="80" cy="36" r="13"/><circle cx="140" cy="36" r="13"/><circle cx="200" cy="36" r="13"/><circle cx="400" cy="36" r="13"/><circle cx="460" cy="36" r="13"/></g>`,
    ),
  ),
  room.ledge('table', -1050, 340, [1.22, 1.46], 540, { room: 190, tags: ['kitchen'], fill: 0.8, noItems: false }),
  solid(
    room.facing(
      -1130,
      1170,
      1.22,
      `<g filter="url(#room)"><path fill="url(#cream)" d="M90 0H610L700 330H0Z"/><path fill="url(#wood)" d="M-14 326H714V372H-14Z"/></g>`,
    ),
  ),
  surface('hang', 180, 310, 520, { room: 170, fill: 0.85, tags: ['kitchen'], scale: [0.85, 0.85] }),
];

const kitchen: Place = {
  name: 'Kitchen after baking',
  colours: ['cream', 'sky', 'coral', 'mustard', 'white'],
  light: morning([1060, 330], shafts('#FFE9B0', 0.2, 'M900 240H1240L1500 1152H500Z')),
  layers: [
    flat(tiles(room.floor(), [-1500, 1500], [0.85, back], 'clay', { size: [150, 0.1], joint: '#8A5048' })),
    walls(room, {
      size: [1230, 1500],
      back,
      paint: 'cream',
      stripes: '#F2D9A8',
      panels: { material: 'sky', height: 300 },
    }),
    range,
    window(room.across(back), [-300, 460], [600, 450], { columns: 3, rows: 2, view: garden, material: 'white' }),
    solid(curtains),
    board(room, [-350, 418, back - 0.14], [700, 0.14], { material: 'white', tags: ['plant', 'flower'], room: 190 }),
    surface('wall', 1330, 130, 480, { depth: 130, fill: 0.9, tags: ['kitchen'] }),
    shelves(room, [470, 0, back - 0.2], [660, 340, 0.2], 1, { material: 'sky', tags: ['kitchen'], noItems: true }),
    shelves(room, [500, 340, back - 0.13], [600, 560, 0.13], 3, { material: 'sky', tags: ['kitchen'] }),
    beam(room, [-1400, 1060, 1.12], 2800, { tags: ['kitchen'], fill: 0.5 }),
    surface('floor', 40, 985, 330, { depth: 60, room: 260, tags: ['kitchen'], scale: [1, 1] }),
    table(room, [-560, 1.02], [1150, 330, 0.2], { tags: ['kitchen'], board: { tags: ['kitchen', 'market'] } }),
    thing('chair', 1760, 1080, { a: 'coral', scale: 1 }),
    thing('cat', 1480, 1096, { a: 'mustard', scale: 1.1 }),
    surface('floor', 30, 1090, 420, { depth: 40, room: 200, tags: ['kitchen', 'market'], scale: [1.12, 1.12] }),
    corners('leaf', 'blossom-coral'),
  ],
};

export default kitchen;
