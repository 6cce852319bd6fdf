import { materials } from '../../workshop/style';
import { board, table } from '../furniture';
import { noon } from '../lights';
import { distant, flat, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';

const quay = new Space([1180, 330], 690, 1.08);
const edge = 1.75;

const sky = `
<linearGradient id="blue" x2="0" y2="1"><stop stop-color="#58B4E8"/><stop offset=".6" stop-color="#BDE8F2"/><stop offset="1" stop-color="#FFF3D4"/></linearGradient><rect width="2048" height="420" fill="url(#blue)"/>
<g fill="#fff"><path d="M180 210Q200 160 260 170Q290 110 360 130Q430 110 450 170Q520 160 530 210Z" opacity=".92"/><path d="M1380 150Q1396 116 1440 122Q1466 80 1520 96Q1570 84 1586 124Q1630 118 1640 150Z" opacity=".9"/><path d="M820 96Q836 72 870 76Q890 50 930 60Q964 54 974 80Q1004 78 1010 98Z" opacity=".8"/></g>
<path d="M420 336Q600 220 760 262T1100 336Z" fill="#9CC9BE"/><path d="M560 338Q660 286 780 300T1060 338Z" fill="#7DB592"/>
${[690, 738, 790, 842, 888, 936].map((x, i) => `<path d="M${x} ${300 + (i % 2) * 8}h40v34h-40Z" fill="${['#FFF3DC', '#F9C6B0', '#FBE3A4', '#DDF0F0'][i % 4]}"/><path d="M${x - 6} ${302 + (i % 2) * 8}l26 -20l26 20Z" fill="#D8705C"/>`).join('')}`;

const sea = `
<linearGradient id="sea" x2="0" y2="1"><stop stop-color="#7FD0E0"/><stop offset=".5" stop-color="#3FA9CF"/><stop offset="1" stop-color="#2B82B4"/></linearGradient><rect y="330" width="2048" height="520" fill="url(#sea)"/>
${Array.from({ length: 70 }, (_, i) => {
  const y = 340 + (i / 70) ** 1.4 * 420;
  const x = (i * 397) % 2048;
  const w = 20 + (y - 330) * 0.28;
  return `<path d="M${x} ${y.toFixed(0)}q${(w / 2).toFixed(0)} ${(-w / 10).toFixed(0)} ${w.toFixed(0)} 0" stroke="${i % 3 ? '#E6FAF6' : '#1F6FA0'}" stroke-width="${(1.5 + (y - 330) / 110).toFixed(1)}" fill="none" stroke-linecap="round" opacity=".55"/>`;
}).join('')}`;

/** The fisherman's hut: its open front is a workbench. */
const hut = [
  solid(
    quay.boxDrawing(-1400, 0, 1.35, [640, 640, 0.3], 'sky'),
    quay.facing(
      -1400,
      640,
      1.35,
      `<g stroke="${materials.sky[2]}" stroke-width="5" opacity=".55">${Array.from({ length: 9 }, (_, i) => `<path d="M${i * 76 + 20} 0V640"/>`).join('')}</g><rect x="120" y="120" width="440" height="250" fill="#40304A"/>`,
    ),
  ),
  board(quay, [-1270, 440, 1.3], [420, 0.1], { tags: ['sea'], room: 110 }),
  solid(
    quay.facing(
      -1480,
      860,
      1.25,
      `<g filter="url(#room)"><path fill="url(#coral)" d="M60 0H720L800 240H-20Z"/></g><path d="M40 60H740M20 120H760M0 180H780" stroke="${materials.coral[2]}" stroke-width="6" opacity=".45"/>`,
    ),
  ),
  board(quay, [-1300, 250, 1.24], [470, 0.12], { tags: ['sea'], room: 150 }),
];

const harbour: Place = {
  name: 'Harbour at noon',
  colours: ['coral', 'sky', 'cream', 'gold', 'teal'],
  light: noon([1300, 60]),
  layers: [
    distant(sky),
    flat(sea),
    thing('lighthouse', 1010, 176, { scale: 0.34, on: 'hang' }),
    thing('boat', 1440, 800, { scale: 0.98, a: 'coral', top: { tags: ['sea'], room: 130, fill: 0.7 } }),
    flat(
      tiles(quay.floor(), [-1700, 1300], [0.8, edge], 'stone', { size: [210, 0.14], shift: 0.5, joint: '#7E7488' }),
      `<path fill="#6E6478" d="${quay.face([
        [-1700, 0, edge],
        [1300, 0, edge],
        [1300, -40, edge],
        [-1700, -40, edge],
      ])}"/>`,
    ),
    hut,
    thing('bollard', 980, 800, { scale: 0.75 }),
    thing('bollard', 1700, 800, { scale: 0.75 }),
    surface('ground', 720, 800, 900, { depth: 40, room: 170, tags: ['sea'], scale: [0.72, 0.72], fill: 0.8 }),
    table(quay, [-420, 1.16], [620, 280, 0.2], { tags: ['sea', 'market'], material: 'wood', board: { tags: ['sea'] } }),
    surface('ground', 30, 950, 640, { depth: 70, room: 230, tags: ['sea'], fill: 0.95 }),
    surface('ground', 1280, 940, 720, { depth: 70, room: 230, tags: ['sea', 'market'], fill: 0.95 }),
    surface('ground', 140, 1095, 1750, { depth: 36, room: 170, tags: ['sea'], scale: [1.1, 1.1], fill: 0.7 }),
  ],
};

export default harbour;
