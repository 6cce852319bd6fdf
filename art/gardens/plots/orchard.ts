/*
 * Draws a walled orchard that steps down towards the viewer, and exports it as a garden with its
 * things, pots and dirt. One table of terraces, with a top, bottom and colour for each, drives the
 * turf, the stairs and the path, so those three stay in step when a height changes. Trees, grass
 * bands, pots and things carry their own numbers and must be moved by hand. The layers run from
 * sky and wall to the ground, with trees and grass painted over the turf they stand on.
 */
import { vine } from '../../scenes/greenery';
import { distant, flat, solid, thing } from '../../scenes/place';
import { tiles } from '../../scenes/space';
import { flowers, tufts } from '../../valley/meadow';
import { bark, boughs } from '../../valley/trees';
import { points } from '../../valley/woods';
import { type Garden, potsOf } from '../garden';
import { border, crowns, daylight, sky } from '../parts';

/**
 * Passes coordinates through unchanged, so tiles can lay a surface that faces the viewer squarely:
 * sizes are then plain picture units, such as bricks of 92 by 38.
 */
const flatOn = (u: number, v: number): [number, number] => [u, v];

const beyond = `${sky('#84CDEC', '#FFF1CC', 420)}${crowns([980, 190, 0.9, 'leaf'], [1090, 200, 0.8, 'pine'], [860, 210, 0.8, 'moss'], [1200, 210, 0.8, 'moss'])}`;
/** The old wall keeps the wind away, and the warmth in. */
const wall = `${tiles(flatOn, [-20, 2070], [210, 440], 'brick', { size: [92, 38], shift: 0.5, joint: '#EBCDB4', gap: 5, seed: 6 })}<path filter="url(#room)" fill="url(#stone)" d="M-20 190H870V222H-20ZM1178 190H2070V222H1178Z"/>`;
/**
 * The view through the opening is painted first, then the stone arch that frames it from 886 to
 * 1162. The iron bars fill only the left half, and their tops rise from 230 to 112 to follow the
 * curve. The wall's coping stops at 870 and starts again at 1178 to leave room for the arch.
 */
const gate = `<path fill="#FDF0C8" d="M886 440V210Q886 90 1024 90Q1162 90 1162 210V440Z"/><path fill="#A6D06A" d="M886 330Q1024 300 1162 330V440H886Z"/><path fill="#F3DDA6" d="M1000 326H1048L1090 440H958Z"/><use href="#crown-leaf" transform="translate(930 270) scale(.7)"/><use href="#crown-moss" transform="translate(1120 270) scale(.7)"/>
<path filter="url(#room)" fill="url(#stone)" fill-rule="evenodd" d="M842 444V210Q842 40 1024 40Q1206 40 1206 210V444H1162V210Q1162 90 1024 90Q886 90 886 210V444Z"/><g fill="none" stroke="#3B5A5E" stroke-width="9"><path d="M890 436V230M924 436V176M958 436V136M992 436V112"/><path d="M886 300H1006M886 410H1006"/></g>`;

/** An apple tree at either side, heavy with fruit. */
const apple = (x: number) => {
  // The foot rests at 470, just inside the first terrace, which starts at 438; the height is
  // fixed, and only x moves the tree.
  const trunk = `<path filter="url(#ink-m)" fill="url(#oak)" d="M${x - 50} 470Q${x - 20} 420 ${x - 26} 330Q${x - 40} 250 ${x - 90} 190L${x - 60} 176Q${x - 20} 230 ${x} 250Q${x + 20} 220 ${x + 56} 170L${x + 86} 188Q${x + 40} 250 ${x + 28} 330Q${x + 24} 420 ${x + 56} 470Z"/>`;
  // The first number of a pair is an offset from the trunk, the second a height in the picture.
  // For the tree at 230, the pair -150 120 puts an apple at 80, 120.
  const fruit = points('-150 120, -90 190, -30 90, 40 180, 100 110, 160 170, -190 200, 10 30, 200 100')
    .map(
      ([dx, y]) =>
        `<g transform="translate(${x + dx} ${y})"><circle filter="url(#ink-s)" r="17" fill="url(#coral-o)"/><path d="M0-14Q2-22 8-24" stroke="#6C423A" stroke-width="4" fill="none"/><path d="M-8-6Q-6-10-2-11" stroke="#fff" stroke-width="4" stroke-linecap="round" fill="none" opacity=".8"/></g>`,
    )
    .join('');
  // Trunk, leaves, fruit: the apples come last or the boughs would cover them. The array goes into
  // the place's layers as one nested entry, without spreading.
  return [
    solid(trunk, bark(`M${x - 6} 280Q${x - 14} 380 ${x - 30} 450M${x + 10} 300Q${x + 6} 380 ${x + 26} 450`)),
    solid(
      boughs(
        [
          [x - 150, 170, 110, 66, 'pine'],
          [x + 150, 170, 110, 66, 'pine'],
          [x, 190, 130, 56, 'leaf'],
          [x - 120, 90, 120, 76, 'leaf'],
          [x + 120, 90, 120, 76, 'leaf'],
          [x, 60, 140, 80, 'leaf'],
        ],
        0.85,
        x,
      ),
    ),
    flat(fruit),
  ];
};

/** Steps of turf, each held by a low wall of stones. */
const terraces = [
  [438, 590, '#C9E27C'],
  [640, 800, '#B4D66C'],
  [850, 1010, '#9CCB60'],
  [1060, 1250, '#86BE56'],
] as const;
/**
 * The index must be 0 to 3. The exclamation mark only quiets the type checker; any other index
 * would throw when the missing row is unpacked.
 */
const turf = (i: number) => {
  const [top, bottom, fill] = terraces[i]!;
  // A stone wall fills the 50 units down to the next terrace: for the first, whose bottom is 590,
  // it runs from 586 to 640, where the second begins. The last terrace has nothing below it and
  // gets no wall.
  const stones =
    i < 3
      ? tiles(flatOn, [-20, 2070], [bottom - 4, bottom + 50], 'stone', {
          size: [104, 27],
          shift: 0.5,
          joint: '#7A7484',
          gap: 5,
          seed: 11 + i,
        })
      : '';
  // The dark strip shades the top 22 units of the turf. The bright lip is drawn after the stones,
  // so it covers the 4 units by which they reach up into the grass.
  return `<path fill="${fill}" d="M-20 ${top}H2070V${bottom}H-20Z"/><path fill="#3F7F50" opacity=".25" d="M-20 ${top}H2070V${top + 22}H-20Z"/>${stones}${i < 3 ? `<path fill="#D8EE8A" d="M-20 ${bottom - 12}H2070V${bottom}H-20Z"/>` : ''}`;
};
/**
 * Two treads bridge each of the three drops, the lower one 14 wider on both sides. Below the first
 * terrace they span 582 to 614 and 610 to 642, so they overlap each other and reach just past the
 * next top at 640.
 */
const stairs = terraces
  .slice(0, 3)
  .map(([, bottom]) =>
    [0, 1]
      .map(
        k =>
          `<path filter="url(#room)" fill="url(#cream)" d="M${914 - k * 14} ${bottom - 8 + k * 28}H${1134 + k * 14}V${bottom + 24 + k * 28}H${914 - k * 14}Z"/>`,
      )
      .join(''),
  )
  .join('');
/**
 * One strip per terrace leaves gaps at the stone walls, which the stairs, painted later and
 * slightly wider, cover. The lowest pebble marks sit 120 below the top, so a terrace needs to be
 * taller than that.
 */
const path = terraces
  .map(
    ([top, bottom]) =>
      `<path fill="#F3DDA6" d="M924 ${top}H1124V${bottom}H924Z"/><path d="M960 ${top + 50}h40M1050 ${top + 90}h44M980 ${top + 120}h34" stroke="#D3AE74" stroke-width="8" stroke-linecap="round"/>`,
  )
  .join('');

/**
 * True from 874 to 1174, which is the path with 50 to spare on both sides, and enough to take in
 * the widest stair at 900 to 1148. Height is ignored because the path runs straight down.
 */
const isPath = (x: number, _y: number) => Math.abs(x - 1024) < 150;
/**
 * Makes one band of grass with flowers 20 lower. The calls use 460, 660, 870 and 1080, about 20
 * below the terrace tops, and are not computed from the table.
 */
const grown = (y: number, seed: number) =>
  flat(
    tufts({ line: points(`0 ${y}, 2048 ${y}`), depth: 110, count: 50, size: [0.5, 0.8], seed, free: isPath }),
    flowers({
      line: points(`0 ${y + 20}, 2048 ${y + 20}`),
      depth: 80,
      count: 12,
      size: [0.45, 0.6],
      seed,
      free: isPath,
    }),
  );

/**
 * Turf, path and stairs must keep this order, since each hides an edge of the one before. The pot
 * rows follow the terrace bottoms at 590, 800, 1010 and 1250, and the squirrel at 192 sits on the
 * wall's coping, which begins at 190.
 */
const orchard: Garden = {
  place: {
    name: 'Walled Orchard',
    colours: [],
    light: daylight(),
    layers: [
      distant(beyond),
      flat(wall),
      flat(gate),
      vine(
        [
          [842, 440],
          [836, 240],
          [880, 100],
          [1024, 30],
          [1168, 100],
          [1212, 240],
          [1206, 440],
        ],
        { size: 0.9, seed: 5 },
      ),
      vine(
        [
          [-10, 200],
          [200, 206],
          [420, 196],
          [640, 204],
          [840, 200],
        ],
        { size: 0.8, seed: 2 },
      ),
      vine(
        [
          [1210, 200],
          [1420, 204],
          [1640, 196],
          [1860, 206],
          [2060, 200],
        ],
        { size: 0.8, seed: 3 },
      ),
      flat(turf(0), turf(1), turf(2), turf(3)),
      flat(path),
      solid(stairs),
      solid(border(20, 830, 446, 0.5), border(1230, 2060, 446, 0.5)),
      apple(230),
      apple(1818),
      grown(460, 2),
      grown(660, 4),
      grown(870, 6),
      grown(1080, 8),
    ],
  },
  things: [
    thing('ladder', 420, 470, { on: 'ground', scale: 0.66, a: 'wood' }),
    thing('beehive', 1610, 470, { on: 'ground', scale: 0.6 }),
    thing('apples', 1290, 470, { on: 'ground', scale: 0.5 }),
    thing('hen', 870, 590, { on: 'ground', scale: 0.6 }),
    thing('chicks', 790, 594, { on: 'ground', scale: 0.6 }),
    thing('squirrel', 690, 192, { on: 'ground', scale: 0.56 }),
    thing('wheelbarrow', 1230, 1212, { on: 'ground', scale: 0.5, a: 'teal' }),
    thing('basket', 330, 476, { on: 'ground', scale: 0.7 }),
    thing('hedgehog', 770, 1218, { on: 'ground', scale: 0.9 }),
  ],
  pots: potsOf(
    [236, 568, 130, 'clay', 'clay'],
    [398, 582, 130, 'bowl', 'teal'],
    [556, 568, 130, 'clay', 'coral'],
    [710, 582, 130, 'glazed', 'sky'],
    [1338, 582, 130, 'glazed', 'sky'],
    [1492, 568, 130, 'clay', 'coral'],
    [1650, 582, 130, 'bowl', 'teal'],
    [1812, 568, 130, 'clay', 'clay'],
    [186, 782, 145, 'basket', 'straw'],
    [344, 796, 145, 'clay', 'clay'],
    [508, 782, 145, 'pail', 'tin'],
    [700, 796, 145, 'clay', 'coral'],
    [1024, 791, 160, 'urn', 'cream'],
    [1348, 796, 145, 'clay', 'coral'],
    [1540, 782, 145, 'pail', 'tin'],
    [1704, 796, 145, 'clay', 'clay'],
    [1862, 782, 145, 'basket', 'straw'],
    [1024, 1008, 170, 'bowl', 'mustard'],
    [245, 1005, 160, 'tub', 'oak'],
    [430, 1019, 160, 'clay', 'clay'],
    [650, 1005, 160, 'cup', 'rose'],
    [1398, 1005, 160, 'cup', 'rose'],
    [1618, 1019, 160, 'clay', 'clay'],
    [1803, 1005, 160, 'tub', 'oak'],
    [270, 1224, 180, 'box', 'wood'],
    [600, 1232, 180, 'clay', 'clay'],
    [1448, 1232, 180, 'clay', 'clay'],
    [1778, 1224, 180, 'box', 'wood'],
  ),
  dirt: [
    [1024, 500, 'leaves'],
    [1190, 560, 'leaves'],
    [840, 770, 'twigs'],
    [1210, 770, 'compost'],
    [830, 970, 'grass'],
    [1220, 970, 'soil'],
    [1216, 676, 'footprints'],
    [838, 676, 'mud'],
  ],
};

export default orchard;
