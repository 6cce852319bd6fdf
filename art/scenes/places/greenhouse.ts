import { materials } from '../../workshop/style';
import { table } from '../furniture';
import { corners, vine } from '../greenery';
import { morning, shafts } from '../lights';
import { distant, type Elements, flat, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';

const room = new Space([1000, 430], 750, 1.14);
const [wall, eave, ridge, end] = [1240, 1000, 1700, 3.3];

const dawn = `
<linearGradient id="dawn" x2="0" y2="1"><stop stop-color="#9FC3EA"/><stop offset=".35" stop-color="#F6CFCF"/><stop offset=".62" stop-color="#FFE3A8"/><stop offset="1" stop-color="#FFF3D0"/></linearGradient>
<rect width="2048" height="1152" fill="url(#dawn)"/>
<circle cx="1080" cy="440" r="230" fill="#FFF0B8" opacity=".8" filter="url(#blur40)"/><circle cx="1080" cy="440" r="52" fill="#FFFBE6"/>
<g><path d="M0 470C300 380 520 420 760 480S1300 520 1500 440S1900 400 2048 450V800H0Z" fill="#B5C6D2"/>
<path d="M0 540C240 470 500 500 800 540S1400 560 1640 500S1940 490 2048 520V800H0Z" fill="#98BDA6"/>
<path d="M0 600C300 560 700 580 1000 590S1700 600 2048 580V1152H0Z" fill="#7FB07E"/>
<path d="M960 700L1010 596Q1030 580 1016 566L1030 566Q1056 582 1036 600L1120 700Z" fill="#F3DDB0"/>
${[60, 200, 350, 500, 1490, 1650, 1800, 1950].map((x, i) => `<use href="#crown-${i % 2 ? 'pine' : 'leaf'}" transform="translate(${x} ${430 + (i % 3) * 40}) scale(${1.7 + (i % 3) * 0.4})"/>`).join('')}
<use href="#crown-pine" transform="translate(830 540) scale(.9)"/><use href="#crown-leaf" transform="translate(1210 550) scale(.8)"/></g>
<linearGradient id="mist" x2="0" y2="1"><stop stop-color="#FBE6C8" stop-opacity="0"/><stop offset=".4" stop-color="#FBE6C8" stop-opacity=".5"/></linearGradient><rect width="2048" height="800" fill="url(#mist)"/>`;

/** A painted iron bar: outline, body and a gleam along it. */
const iron = (line: string, width: number) =>
  [
    [width + 3, '#B98F7C', 1],
    [width, materials.cream[2], 1],
    [width * 0.7, materials.cream[1], 1],
    [width * 0.3, '#FFFFFF', 0.7],
  ]
    .map(
      ([stroke, colour, opacity]) =>
        `<path d="${line}" fill="none" stroke="${colour}" stroke-width="${stroke}" stroke-linejoin="round" opacity="${opacity}"/>`,
    )
    .join('');

/** Iron ribs: up the wall, along the roof, down again. */
function rib(z: number): string {
  const corner = [
    [-wall, 0],
    [-wall, eave],
    [0, ridge],
    [wall, eave],
    [wall, 0],
  ] as const;
  const line = corner.map(([x, y]) => room.at(x, y, z).map(Math.round).join(' ')).join('L');
  return iron(`M${line}`, 34 / z);
}

function rail(x: number, y: number, width: number): string {
  const [[x1, y1], [x2, y2]] = [room.at(x, y, 0.9), room.at(x, y, end)];
  const [near, far] = [width / 1.8, width / end / 2];
  return `<path fill="url(#cream-v)" stroke="#B98F7C" stroke-width="1.5" d="M${x1} ${y1 - near}L${x2} ${y2 - far}V${y2 + far}L${x1} ${y1 + near}Z"/>`;
}

/** The glazed end with its doors open to the garden. */
function doors(): string {
  const bar = (x: number, y1: number, y2: number, width: number) => {
    const [[left, low], [, high]] = [room.at(x, y1, end), room.at(x, y2, end)];
    return `M${left - width / 2} ${high}h${width}V${low}h${-width}Z`;
  };
  const beam = (y: number) =>
    `M${room.at(-wall, y, end).join(' ')}H${room.at(wall, y, end)[0]}v9H${room.at(-wall, y, end)[0]}Z`;
  const leaf = (side: 1 | -1) => {
    const hinge = side * 330;
    const open = side * 520;
    const at = (x: number, y: number, z: number) => room.at(x, y, z).join(' ');
    const panel = `M${at(hinge, 0, end)}L${at(open, 0, 2.75)}L${at(open, 800, 2.75)}L${at(hinge, 800, end)}Z`;
    const cross = [270, 540].map(y => `M${at(hinge, y, end)}L${at(open, y, 2.75)}`).join('');
    return `<path d="${panel}" fill="#E8F4EA" opacity=".5"/><path d="${panel}${cross}" fill="none" stroke="${materials.teal[2]}" stroke-width="11"/><path d="${panel}${cross}" fill="none" stroke="${materials.teal[1]}" stroke-width="7"/>`;
  };
  const posts = [-880, -600, -330, 330, 600, 880].map(x => bar(x, 0, Math.abs(x) < 400 ? 1460 : 1200, 11)).join('');
  return `<path fill="url(#cream)" stroke="#B98F7C" stroke-width="1.5" d="${posts}${beam(1000)}${beam(800)}"/>${leaf(-1)}${leaf(1)}`;
}

/** The long staging on either side, with room below. */
function staging(side: 1 | -1): Elements {
  const [inner, outer] = [side * 740, side * wall];
  const left = Math.min(inner, outer);
  const leg = (z: number) => room.boxDrawing(side > 0 ? inner : inner - 36, 0, z, [36, 400, 0.04], 'teal');
  const below = room.face([
    [inner, 0, 1.02],
    [inner, 400, 1.02],
    [inner, 400, 3],
    [inner, 0, 3],
  ]);
  const edge = room.face([
    [inner, 430, 1.02],
    [inner, 380, 1.02],
    [inner, 380, 3],
    [inner, 430, 3],
  ]);
  return [
    flat(`<path fill="#4A3340" opacity=".5" d="${below}"/>`),
    room.aisle('shelf', side * 960, 0, [1.2, 2.6], { shade: 0.5, room: 240, tags: ['garden'], wall: false, fill: 1 }),
    room.aisle('shelf', side * 830, 0, [1.15, 2.4], {
      shade: 0.3,
      room: 170,
      tags: ['garden'],
      wall: false,
      fill: 0.9,
    }),
    solid(leg(2.9), leg(2.25), leg(1.7), leg(1.3)),
    solid(
      tiles(room.floor(430), [left, left + 500], [1.02, 3], 'wood', { size: [84, 3], gap: 5, joint: '#6C423A' }),
      `<path fill="url(#wood-v)" stroke="#6C423A" stroke-width="1.5" d="${edge}"/>`,
    ),
    step(side),
    room.aisle('table', side * 1140, 600, [1.1, 2.95], { room: 300, tags: ['plant', 'flower'], fill: 1 }),
    room.aisle('table', side * 980, 430, [1.1, 2.8], { room: 230, tags: ['garden', 'plant'], fill: 1 }),
    room.aisle('table', side * 820, 430, [1.1, 2.7], { room: 130, tags: ['garden'], fill: 0.8 }),
  ];
}

/** A second row along the glass, so that the plants rise like in a theatre. */
function step(side: 1 | -1): Elements {
  const [inner, outer] = [side * 1040, side * wall];
  const left = Math.min(inner, outer);
  const front = room.face([
    [inner, 430, 1.02],
    [inner, 600, 1.02],
    [inner, 600, 3],
    [inner, 430, 3],
  ]);
  return [
    solid(
      `<path fill="url(#oak)" stroke="#57303C" stroke-width="1.5" d="${front}"/>`,
      tiles(room.floor(600), [left, left + 200], [1.02, 3], 'wood', { size: [68, 3], gap: 4, joint: '#6C423A' }),
    ),
  ];
}

const bricks = { size: [0.09, 44] as [number, number], shift: 0.5, joint: '#E8CDB4' };

const greenhouse: Place = {
  name: 'Old greenhouse',
  colours: ['clay', 'cream', 'teal', 'leaf', 'rose'],
  light: morning([1080, 330], shafts('#FFE9A8', 0.24, 'M960 150H1180L1560 1152H560Z')),
  layers: [
    distant(dawn),
    flat(tiles(room.floor(), [-1400, 1400], [0.9, end], 'clay', { size: [230, 0.16], shift: 0.5, joint: '#8A5048' })),
    flat(
      tiles(room.into(-wall), [0.9, end], [0, 260], 'brick', bricks),
      tiles(room.into(wall), [0.9, end], [0, 260], 'brick', bricks),
    ),
    solid(doors()),
    flat(...[3.3, 2.6, 2.05, 1.6, 1.25].map(rib)),
    flat(...[-wall, wall].flatMap(x => [rail(x, 260, 34), rail(x, 640, 14), rail(x, eave, 30)]), rail(0, ridge, 30)),
    vine([room.at(-wall, 900, 1.6), room.at(-wall, 1000, 1.62), room.at(-500, 1300, 1.6), room.at(-200, 1520, 1.6)], {
      size: 0.8,
      seed: 4,
    }),
    vine([room.at(wall, 500, 2.05), room.at(wall, 1000, 2.05), room.at(500, 1350, 2.05)], {
      size: 0.7,
      seed: 5,
      material: 'pine',
    }),
    surface('hang', 290, 236, 330, { slope: -187, room: 210, scale: [0.9, 0.75], tags: ['garden'], fill: 0.8 }),
    surface('hang', 1380, 49, 330, { slope: 187, room: 210, scale: [0.75, 0.9], tags: ['garden'], fill: 0.8 }),
    thing('palm', 770, 700, { scale: 0.62, a: 'cream' }),
    thing('palm', 1240, 700, { scale: 0.62, a: 'cream', flip: true }),
    thing('basin', 1000, 770, { scale: 0.62 }),
    staging(-1),
    staging(1),
    thing('rose-trellis', 560, 800, { scale: 0.8, on: 'floor' }),
    thing('lemon-tree', 1420, 850, { scale: 0.9, a: 'clay' }),
    table(room, [120, 1.12], [760, 350, 0.28], { tags: ['garden'], fill: 1, board: { tags: ['garden'] } }),
    thing('wheelbarrow', 690, 1040, { a: 'teal', scale: 1.1 }),
    surface('floor', 80, 1030, 560, { depth: 60, scale: [1.1, 1.1], room: 220, tags: ['garden'], fill: 0.9 }),
    surface('floor', 1580, 1030, 420, { depth: 60, scale: [1.1, 1.1], room: 260, tags: ['garden'], fill: 0.9 }),
    surface('floor', 860, 1090, 700, { depth: 40, scale: [1.15, 1.15], room: 120, tags: ['garden'], fill: 0.5 }),
    corners('leaf', 'blossom-rose'),
  ],
};

export default greenhouse;
