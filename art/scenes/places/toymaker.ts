/*
 * Paints the inside of a toymaker's workshop on a rainy evening, with a street scene behind the
 * window. Walls, floor, window, shelves and table share one perspective Space and the same back
 * wall depth, while rug, rails and most of the toys are set in picture coordinates. The dusk tint
 * is laid straight after the walls, so it darkens the wallpaper but not the floor, window or
 * furniture listed later. The street is a string made by rainyStreet() and handed to the window as
 * its view.
 */
import { randomFrom } from '../../workshop/style';
import { beam, board, shelves, table, walls, window } from '../furniture';
import { pool } from '../lights';
import { flat, type Place, surface, thing } from '../place';
import { Space, tiles } from '../space';

/**
 * Most of the furniture is projected through this view, but the rug and rails are not: after a
 * change here they must be lined up with the floor again by hand.
 */
const room = new Space([960, 430], 700, 1.14);
/**
 * Half the width of the room and the depth of its back wall. Walls, dusk tint, floor, window and
 * shelves all read the depth, and pieces against the wall subtract their own: shelves 0.2 deep
 * start at 1.7 - 0.2 = 1.5.
 */
const [half, back] = [1330, 1.7];

/** The street outside: lit windows, a lamp in the wet, rain on the panes. */
function rainyStreet(): string {
  // Made anew in each call, so the street depends on nothing drawn elsewhere.
  const random = randomFrom(21);
  const house = (x: number, top: number, width: number, colour: string, roof: string) => {
    // Three rows of two windows, with one draw for each window.
    const lit = [0, 1, 2].flatMap(row =>
      [0, 1].map(column => {
        const glow = random() < 0.62;
        // The sizes leave 16 units at both sides and 24 between the panes whatever the width. A
        // house 150 wide gets panes of 47 at offsets 16 and 87, and the second ends at 134.
        return `<rect x="${x + 16 + column * (width / 2 - 4)}" y="${top + 24 + row * 70}" width="${width / 2 - 28}" height="44" rx="4" fill="${glow ? '#FFD27A' : '#4A5488'}"/>`;
      }),
    );
    // The wall runs down to y 700, so the street painted later hides its foot. The roof dips 4
    // units below the top of the wall to leave no gap.
    return `<path d="M${x} ${top}h${width}V700H${x}Z" fill="${colour}"/><path d="M${x - 10} ${top + 4}L${x + width / 2} ${top - 62}L${x + width + 10} ${top + 4}Z" fill="${roof}"/>${lit.join('')}`;
  };
  // Each streak moves left by 0.3 of its length, which gives all the rain one slant.
  const rain = Array.from({ length: 90 }, () => {
    const [x, y, long] = [620 + random() * 660, 180 + random() * 400, 16 + random() * 26];
    return `M${x.toFixed(0)} ${y.toFixed(0)}l${(-long * 0.3).toFixed(0)} ${long.toFixed(0)}`;
  });
  // A drop is two mirrored curves between a point at the top and one 2.6 sizes below it, bulging
  // to either side near the bottom.
  const drops = Array.from({ length: 46 }, () => {
    const [x, y, size] = [640 + random() * 620, 190 + random() * 370, 2.5 + random() * 3.5];
    return `<path d="M${x.toFixed(0)} ${(y - size * 2.2).toFixed(0)}q${size} ${size * 1.6} 0 ${size * 2.6}q${-size} ${-size} 0 ${-size * 2.6}Z"/>`;
  });
  // Painted from back to front, with the rain last because it is nearest. The houses are built
  // only now, after rain and drops have taken their 408 draws, so changing either count also
  // changes which windows are lit.
  return `
<linearGradient id="dusk-sky" x2="0" y2="1"><stop stop-color="#3C4A8C"/><stop offset="1" stop-color="#8C86C0"/></linearGradient><rect x="560" y="120" width="800" height="560" fill="url(#dusk-sky)"/>
${house(620, 330, 150, '#56609C', '#3A3F74')}${house(780, 290, 170, '#6A5C98', '#463A70')}${house(960, 340, 140, '#505A96', '#383C70')}${house(1110, 300, 170, '#64588E', '#433868')}
<circle cx="1004" cy="372" r="90" fill="#FFDD92" opacity=".5" filter="url(#blur40)"/><path d="M1000 384h8V600h-8Z" fill="#2E2C58"/><path d="M988 350h32l-6 38h-20Z" fill="#FFF0B4"/><path d="M984 352l20 -20l20 20Z" fill="#2E2C58"/>
<path d="M600 540H1300V700H600Z" fill="#4A4F88"/><path d="M960 552h90M972 568h64M690 556h70M1160 560h80" stroke="#FFDD92" stroke-width="7" opacity=".55" stroke-linecap="round"/>
<path d="M846 470Q850 436 886 436Q922 436 926 470Z" fill="#E4574F"/><path d="M884 470V500M872 488h26l8 60h-42Z" stroke="#2E2C58" stroke-width="4" fill="#2E2C58"/>
<path d="${rain.join('')}" stroke="#D5DCFF" stroke-width="2.2" opacity=".55" stroke-linecap="round"/><g fill="#E6ECFF" opacity=".75">${drops.join('')}</g>`;
}

/** Paint over the wallpaper: the lamp doesn't reach it. */
const duskOnWalls = [
  [-half, 0.75, -half, back],
  [-half, back, half, back],
  [half, back, half, 0.75],
].map(([x1, z1, x2, z2]) =>
  room.face([
    [x1!, 352, z1!],
    [x2!, 352, z2!],
    [x2!, 1500, z2!],
    [x1!, 1500, z1!],
  ]),
);

/**
 * Listed from largest to smallest, since each ellipse covers the middle of the one before and
 * leaves a ring: the first shows 22 units at its sides, the second 58. Another order would hide
 * the smaller ones.
 */
const rug = [
  [500, 112, '#8E3A4E'],
  [478, 104, '#D8584E'],
  [420, 90, '#FBE3A4'],
  [404, 86, '#4F6FA0'],
  [300, 62, '#FBE3A4'],
  [288, 59, '#D8584E'],
].map(([rx, ry, fill]) => `<ellipse cx="960" cy="1052" rx="${rx}" ry="${ry}" fill="${fill}"/>`);

/** Tin rails round the middle of the rug. */
const rails = `<g fill="none"><ellipse cx="960" cy="1050" rx="332" ry="64" stroke="#7A4A3C" stroke-width="26" stroke-dasharray="9 15"/><ellipse cx="960" cy="1047" rx="342" ry="68" stroke="#E6F0F0" stroke-width="5"/><ellipse cx="960" cy="1047" rx="322" ry="60" stroke="#B9C6D2" stroke-width="5"/></g>`;

/**
 * The light and two of the washes are centred on x 960, close to the pendant lamp at 950, so the
 * glow seems to come from it. If the lamp moves, they have to follow, and so does the cone in the
 * screen wash.
 */
const toymaker: Place = {
  name: "Toymaker's workshop",
  colours: ['coral', 'gold', 'teal', 'cream', 'sky'],
  light: {
    from: [960, 360],
    strength: 1.2,
    lamps: 0.34,
    washes: [
      ['multiply', pool(960, 660, 1320, [0.25, '#fff', 0], [0.6, '#8F7FC0', 0.5], [1, '#3E3478', 0.86])],
      ['soft-light', pool(960, 560, 980, [0, '#FFC870', 0.62], [1, '#FF9A5A', 0])],
      ['screen', `<g filter="url(#blur40)" fill="#FFC978" opacity=".13"><path d="M860 250H1060L1420 1000H500Z"/></g>`],
    ],
  },
  layers: [
    walls(room, {
      size: [half, 1500],
      back,
      paint: 'sage',
      stripes: '#6A8F84',
      panels: { material: 'oak', height: 330 },
    }),
    flat(`<path d="${duskOnWalls.join('')}" fill="#1F5A58" opacity=".5"/>`),
    flat(tiles(room.floor(), [-1400, 1400], [0.85, back], 'wood', { size: [130, 9], joint: '#6A4038' })),
    flat(`<g filter="url(#ink-m)">${rug.join('')}</g>`, rails),
    window(room.across(back), [-500, 470], [960, 620], {
      columns: 4,
      rows: 2,
      view: rainyStreet(),
      material: 'wood',
      thick: 26,
    }),
    board(room, [-540, 430, back - 0.12], [1040, 0.12], { room: 150 }),
    thing('tool-rack', 1440, 372, { on: 'wall', scale: 0.78 }),
    thing('cuckoo', 1662, 360, { on: 'wall', scale: 0.86 }),
    shelves(room, [540, 0, back - 0.2], [640, 760, 0.2], 3, { material: 'oak', inside: 'brown' }),
    room.ledge('shelf', 556, 778, [back - 0.2, back], 610, { room: 150 }),
    beam(room, [-1700, 1170, 1.5], 3400),
    thing('theatre', 310, 985, { scale: 0.9, top: { room: 260, depth: 12 } }),
    surface('lean', 580, 960, 900),
    table(room, [-420, 1.25], [920, 330, 0.24], { board: {} }),
    thing('lamp-pendant', 950, -84, { on: 'hang', scale: 1.02 }),
    surface('floor', 560, 1010, 900, { depth: 50, room: 240 }),
    thing('carousel-horse', 1806, 1104, { scale: 0.95 }),
    flat(
      '<path d="M1994 512Q1960 620 1814 566M1938 512Q1900 590 1814 566" fill="none" stroke="#F3DDB0" stroke-width="2.5"/>',
    ),
    surface('hang', 1900, 300, 140, { room: 230 }),
    surface('floor', 20, 1095, 1560, { depth: 34, room: 240, scale: [1.1, 1.1] }),
  ],
};

export default toymaker;
