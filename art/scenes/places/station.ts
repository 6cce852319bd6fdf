import { materials } from '../../workshop/style';
import { board } from '../furniture';
import { noon, shafts } from '../lights';
import { distant, flat, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';
import { garland } from '../street';

const platform = new Space([1100, 400], 690, 1.1);
const edge = 1.5;

const autumn = `
<linearGradient id="mild" x2="0" y2="1"><stop stop-color="#8CC6E0"/><stop offset="1" stop-color="#FFEFC8"/></linearGradient><rect width="2048" height="700" fill="url(#mild)"/>
<path d="M0 400Q300 260 640 340T1300 300T2048 350V700H0Z" fill="#C6B6C8"/><path d="M0 470Q360 360 760 420T1500 390T2048 430V700H0Z" fill="#D8A878"/>
${Array.from({ length: 22 }, (_, i) => {
  const x = i * 98 + ((i * 37) % 40);
  const colour = ['#E98A3C', '#D9603C', '#F2B544', '#B8A048'][i % 4]!;
  const y = 470 + ((i * 53) % 50);
  const r = 60 + ((i * 31) % 34);
  return `<path d="M${x - 6} ${y}h12v130h-12Z" fill="#7A4E3C"/><circle cx="${x}" cy="${y}" r="${r}" fill="${colour}"/><circle cx="${x - r * 0.3}" cy="${y - r * 0.3}" r="${r * 0.55}" fill="#FFE9A0" opacity=".28"/>`;
}).join('')}`;

/** Steam that drifts over the roof. */
const steam = `<g fill="#FFFDF4" filter="url(#blur12)" opacity=".85"><circle cx="330" cy="150" r="56"/><circle cx="410" cy="110" r="70"/><circle cx="510" cy="86" r="60"/><circle cx="610" cy="60" r="50"/><circle cx="700" cy="50" r="36"/></g>`;

/** The ticket booth on the right. */
const booth = [
  solid(
    platform.boxDrawing(300, 0, 1.16, [620, 760, 0.3], 'mustard'),
    platform.facing(
      300,
      760,
      1.16,
      `<g stroke="${materials.mustard[2]}" stroke-width="5" opacity=".5">${Array.from({ length: 9 }, (_, i) => `<path d="M${i * 68 + 34} 0V760"/>`).join('')}</g>
      <rect x="90" y="130" width="440" height="300" rx="16" fill="#50304A"/><path filter="url(#ink-m)" fill-rule="evenodd" fill="url(#cream)" d="M60 100H560V460H60ZM92 132V430H528V132Z"/>`,
    ),
    platform.facing(
      260,
      800,
      1.12,
      `<g filter="url(#room)"><path fill="url(#coral)" d="M30 -90H650L720 40H-40Z"/></g><path d="M10 -48H672M-14 -4H694" stroke="${materials.coral[2]}" stroke-width="6" opacity=".4"/>`,
    ),
  ),
  board(platform, [400, 480, 1.13], [420, 0.08], { tags: ['station'], room: 110, material: 'oak' }),
  board(platform, [370, 318, 1.06], [480, 0.12], { tags: ['station'], room: 130, material: 'cream' }),
];

const station: Place = {
  name: 'Little railway station',
  colours: ['coral', 'mustard', 'teal', 'cream', 'plum'],
  light: noon([700, 60], shafts('#FFE9B0', 0.2, 'M600 0H900L700 1152H100Z')),
  layers: [
    distant(autumn),
    flat(
      `<path d="M0 668H2048V760H0Z" fill="#8A6A5C"/>${Array.from({ length: 22 }, (_, i) => `<path d="M${i * 98} 700h58v16h-58Z" fill="#5C3E3A"/>`).join('')}<path d="M0 692H2048V702H0Z" fill="#ABC0C8"/>`,
    ),
    thing('locomotive', 700, 706, { scale: 0.96, a: 'teal' }),
    flat(steam),
    flat(
      tiles(platform.floor(), [-2000, 1700], [0.85, edge], 'stone', {
        size: [170, 0.11],
        shift: 0.5,
        joint: '#8A7C8C',
        lively: 0.5,
      }),
      `<path fill="#FFF3D8" d="${platform.face([
        [-2000, 2, edge],
        [1700, 2, edge],
        [1700, 2, edge - 0.05],
        [-2000, 2, edge - 0.05],
      ])}"/>`,
    ),
    solid(
      platform.boxDrawing(-1150, 0, 1.4, [44, 1200, 0.04], 'teal'),
      platform.boxDrawing(-60, 0, 1.4, [44, 1200, 0.04], 'teal'),
    ),
    solid(platform.boxDrawing(-2200, 1010, 1.2, [4200, 60, 0.3], 'teal')),
    garland([-30, 170], [1000, 170], 34, 14),
    surface('hang', 330, 160, 900, { room: 200, tags: ['station', 'plant'], fill: 0.35, scale: [0.85, 0.85] }),
    platform.ledge('ground', -1350, 0, [1.33, 1.44], 1650, { tags: ['station', 'flower'], room: 200, fill: 0.8 }),
    booth,
    thing('clock-station', 1075, 160, { on: 'hang', scale: 0.85, a: 'teal' }),
    thing('bench-iron', 360, 960, { a: 'wood', top: { tags: ['station', 'home'], room: 190, fill: 0.9, depth: 16 } }),
    thing('suitcases', 720, 960, { scale: 0.95, top: { tags: ['station'], room: 140 } }),
    thing('trolley', 1010, 1060, { a: 'coral', top: { tags: ['station'], room: 200, fill: 1, depth: 12 } }),
    surface('ground', 1260, 950, 760, { depth: 40, room: 190, tags: ['station', 'flower'], fill: 0.7 }),
    surface('ground', 1320, 1085, 680, { depth: 50, room: 210, tags: ['station', 'flower'], fill: 0.9 }),
    surface('ground', 60, 1090, 720, { depth: 45, room: 180, tags: ['station'], scale: [1.1, 1.1], fill: 0.8 }),
  ],
};

export default station;
