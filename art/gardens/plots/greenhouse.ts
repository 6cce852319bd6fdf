/*
 * Draws a greenhouse interior as SVG strings and sets it out as a garden with scenery, things,
 * pots and dirt. The strings are built once, when the module loads, and the exported object stacks
 * them in layers from the sky outside to the nearest benches. The brick wall and both floor
 * tilings go through one shared space, while glass, door, table and benches use picture
 * coordinates directly. Pots and benches are tied only by their numbers, so moving one means
 * moving the other by hand.
 */
import { vine } from '../../scenes/greenery';
import { distant, flat, solid, thing } from '../../scenes/place';
import { Space, tiles } from '../../scenes/space';
import { type Garden, potsOf } from '../garden';
import { bench, crowns, daylight, sky } from '../parts';

/**
 * Wall, floor and carpet are all projected through this one space, so a change here moves them
 * together but leaves the door and table, drawn at fixed picture coordinates, where they were.
 */
const hall = new Space([1024, 210], 920);

const outside = `${sky('#8FD6EC', '#FDF4D4', 560)}<path fill="#B9DD8C" d="M-10 420Q500 370 1024 400T2060 410V620H-10Z"/>${crowns([120, 360, 1.5, 'leaf'], [330, 330, 1.3, 'pine'], [560, 380, 1.1, 'moss'], [1490, 380, 1.1, 'pine'], [1720, 330, 1.3, 'leaf'], [1930, 360, 1.5, 'moss'])}`;

/** White iron and glass, up to the ridge; the door stands open to the garden. */
const iron = (path: string, width: number) =>
  `<path d="${path}" stroke="#A9B4B4" stroke-width="${width + 4}" fill="none" stroke-linejoin="round"/><path d="${path}" stroke="#FFFDF6" stroke-width="${width}" fill="none" stroke-linejoin="round"/>`;
/**
 * Eleven bars start 200 apart, from 24 to 2024, so the sixth falls on the middle at 1024. Each
 * piece opens with its own M, which lets the joined text serve as a single path for iron.
 */
const panes = Array.from({ length: 11 }, (_, i) => {
  const x = 24 + i * 200;
  // The top leans towards the middle in proportion to its distance from it: the bar at 24 bends by
  // way of 104 and ends at 284, the one at 2024 ends at 1764, and the one at 1024 stays upright.
  return `M${x} 500V150Q${x + (1024 - x) * 0.08} 40 ${x + (1024 - x) * 0.26} -30`;
}).join('');
/**
 * The fills are nearly clear so that the garden behind shows through, and the iron comes after
 * them to stay crisp. The crossbar at 150 meets the uprights just where they begin to curve.
 */
const glass = `<path fill="#DDF6F2" opacity=".2" d="M-10 -10H2060V500H-10Z"/><path fill="#fff" opacity=".16" d="M120 -10H260L60 500H-10V320ZM1500 -10H1600L1360 500H1290ZM1690 -10H1720L1490 500H1462Z"/>${iron(panes, 8)}${iron('M-10 150H2060M-10 330H2060', 8)}${iron('M-10 60Q1024 -90 2060 60', 14)}`;
/**
 * The 2.9 is also the far end of the floor and carpet ranges; keep the three equal, or wall and
 * floor no longer meet.
 */
const bricks = tiles(hall.across(2.9), [-3100, 3100], [0, 330], 'brick', {
  size: [170, 66],
  shift: 0.5,
  joint: '#F3D9C4',
  gap: 5,
});
/**
 * Greenery and path go first, then the arch, then the two open leaves hinged on its posts at 904
 * and 1144. The leaves mirror about 1024, as 904 + 1144 = 2048. The second vine climbs near 800
 * and 1248, their outer edges, so it has to follow if the door moves.
 */
const door = `<path fill="#A6D06A" d="M900 380H1148V570H900Z"/><path fill="#F3DDA6" d="M930 570H1118L1056 380H992Z"/><use href="#herb-leaf" transform="translate(930 470) scale(.9)"/><use href="#herb-leaf" transform="translate(1120 470) scale(.9)"/><use href="#blossom-rose" transform="translate(926 456)"/><use href="#blossom-gold" transform="translate(1124 456)"/>${iron('M904 566V150Q1024 60 1144 150V566', 18)}<path filter="url(#room)" fill="url(#white)" d="M904 170L800 210V610L904 566ZM1144 170L1248 210V610L1144 566Z"/><path fill="#BFE6E4" d="M888 200L816 228V360L888 336ZM888 360L816 386V540L888 506ZM1160 200L1232 228V360L1160 336ZM1160 360L1232 386V540L1160 506Z"/>`;

const floor = tiles(hall.floor(), [-2600, 2600], [0.7, 2.9], 'clay', {
  size: [150, 0.13],
  joint: '#E9C9A8',
  gap: 5,
  lively: 0.5,
  seed: 9,
});
/**
 * Three tiles wide, as 450 / 150 = 3. Tile size and depth range match the floor, and it is handed
 * to flat after the floor so that it lies on top.
 */
const carpet = tiles(hall.floor(), [-225, 225], [0.7, 2.9], 'cream', {
  size: [150, 0.13],
  joint: '#B98F7C',
  gap: 5,
  lively: 0.4,
});

/** The round table in the middle belongs to the first flower. */
const table = `<path filter="url(#room)" fill="url(#white)" d="M1008 870H1040V966H1008Z"/><path filter="url(#room)" fill="url(#white)" d="M944 976Q1024 930 1104 976L1098 990Q1024 962 950 990Z"/><ellipse filter="url(#ink-m)" cx="1024" cy="864" rx="142" ry="36" fill="url(#white)"/><ellipse cx="1024" cy="860" rx="114" ry="25" fill="none" stroke="#C6C0BF" stroke-width="4" stroke-dasharray="14 10"/>`;

/**
 * Benches at 546, 768 and 1018 carry the pot rows at 569, 795 and 1045, and the pot at 1024, 861
 * stands on the table top, whose centre is at 864.
 */
const greenhouse: Garden = {
  place: {
    name: 'Greenhouse',
    colours: [],
    light: daylight(),
    layers: [
      distant(outside),
      flat(glass),
      flat(bricks),
      flat(floor, carpet),
      solid(door),
      vine(
        [
          [-10, 60],
          [400, 10],
          [800, -6],
          [1024, 8],
          [1300, -6],
          [1700, 10],
          [2060, 60],
        ],
        { size: 1, seed: 3 },
      ),
      vine(
        [
          [800, 610],
          [796, 400],
          [810, 200],
          [900, 120],
          [1024, 84],
          [1148, 120],
          [1240, 200],
          [1252, 400],
          [1248, 610],
        ],
        { size: 0.8, seed: 9 },
      ),
      bench(30, 580, 546, { material: 'white', high: 60 }),
      bench(1438, 580, 546, { material: 'white', high: 60 }),
      bench(10, 560, 768, { high: 80 }),
      bench(1478, 560, 768, { high: 80 }),
      solid(table),
      bench(-10, 600, 1018, { high: 90 }),
      bench(1458, 600, 1018, { high: 90 }),
    ],
  },
  things: [
    thing('pots-stack', 790, 640, { on: 'ground', scale: 0.62 }),
    thing('boot-flowers', 1262, 648, { on: 'ground', scale: 0.6 }),
    thing('sack', 640, 560, { on: 'ground', scale: 0.6 }),
    thing('rake', 1400, 560, { on: 'ground', scale: 0.62 }),
    thing('crate', 1470, 556, { on: 'ground', scale: 0.6 }),
    thing('hedgehog', 1150, 600, { on: 'ground', scale: 0.5 }),
    thing('seeds', 628, 770, { on: 'ground', scale: 0.6 }),
    thing('cat', 1190, 1010, { on: 'ground', scale: 0.66, a: 'mustard' }),
    thing('twine', 848, 1120, { on: 'ground', scale: 0.7 }),
    thing('hanging-ivy', 420, 40, { on: 'hang', scale: 0.9 }),
    thing('hanging-flowers', 640, 24, { on: 'hang', scale: 0.95 }),
    thing('hanging-flowers', 1408, 24, { on: 'hang', scale: 0.95 }),
    thing('hanging-ivy', 1628, 40, { on: 'hang', scale: 0.9 }),
    thing('can', 612, 1216, { on: 'ground', scale: 0.9 }),
    thing('gloves', 1740, 1216, { on: 'ground', scale: 0.9 }),
    thing('ladybirds', 1290, 1220, { on: 'ground', scale: 0.7 }),
  ],
  pots: potsOf(
    [236, 569, 140, 'clay', 'clay'],
    [382, 569, 140, 'glazed', 'sky'],
    [528, 569, 140, 'clay', 'coral'],
    [1520, 569, 140, 'clay', 'coral'],
    [1666, 569, 140, 'bowl', 'teal'],
    [1812, 569, 140, 'clay', 'clay'],
    [186, 795, 150, 'pail', 'tin'],
    [335, 795, 150, 'clay', 'clay'],
    [484, 795, 150, 'cup', 'violet'],
    [1564, 795, 150, 'basket', 'straw'],
    [1713, 795, 150, 'clay', 'clay'],
    [1862, 795, 150, 'pail', 'tin'],
    [1024, 861, 160, 'glazed', 'mustard'],
    [700, 729, 140, 'urn', 'white'],
    [1348, 729, 140, 'urn', 'white'],
    [240, 1045, 150, 'clay', 'coral'],
    [385, 1045, 150, 'box', 'wood'],
    [1024, 1136, 180, 'tub', 'oak'],
    [530, 1045, 150, 'clay', 'clay'],
    [1518, 1045, 150, 'bowl', 'rose'],
    [1663, 1045, 150, 'clay', 'clay'],
    [1808, 1045, 150, 'glazed', 'teal'],
    [720, 1124, 180, 'clay', 'clay'],
    [1328, 1124, 180, 'clay', 'coral'],
  ),
  dirt: [
    [640, 850, 'soil'],
    [1400, 850, 'leaves'],
    [860, 700, 'petals'],
    [1190, 690, 'twigs'],
    [870, 900, 'footprints'],
    [1196, 840, 'puddle'],
    [878, 603, 'compost'],
    [1387, 767, 'mud'],
  ],
};

export default greenhouse;
