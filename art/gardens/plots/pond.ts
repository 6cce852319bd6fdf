/*
 * Draws a pond garden with willows, stone slabs and a small island, and exports it as a garden
 * with its things, pots and dirt. Distant hills and lawn come first, then the willows and grass,
 * then the water with its ring of stones, and last the island, stepping stones and nearer slabs.
 * The pond outline, the stone ring and the test that guides the grass are three separate shapes
 * around nearly the same centre, so resizing the pond means adjusting all three.
 */
import { distant, flat, solid, thing } from '../../scenes/place';
import { tufts } from '../../valley/meadow';
import { ground, points } from '../../valley/woods';
import { randomFrom } from '../../workshop/style';
import { type Garden, potsOf } from '../garden';
import { border, crowns, daylight, sky } from '../parts';

/**
 * Only the stone ring draws from this, once per stone, so an extra draw ahead of it would change
 * the sizes of the stones.
 */
const random = randomFrom(21);
/**
 * The upper edge of the lawn. The hills behind are filled down to 520 and 540, well below its
 * lowest point at 470, so no gap opens between them.
 */
const shore = points('-20 470, 300 452, 700 470, 1024 458, 1400 470, 1760 452, 2070 470');

const far = `${sky('#84CDE8', '#FFF3D0', 520)}<path fill="#A9CBE0" d="M-10 380Q200 240 420 360T900 330T1400 300T2060 380V520H-10Z"/><path fill="#98CDA4" d="M-10 430Q400 360 900 410T2060 410V540H-10Z"/>`;
/** A willow: its branches hang down, leaf by leaf. */
const willow = (x: number, side: number) => {
  // Hangs one leaf every 19 units, starting at 60. A length of 340 gives 340 / 19 = 17.9, rounded
  // to 18 leaves.
  const strand = (from: number, long: number, fill: string) =>
    Array.from({ length: Math.round(long / 19) }, (_, k) => {
      // The sideways swing starts at zero, so the strand hangs from its own spot, and grows along
      // a sine: the leaf with k = 7 is shifted by about 29. The sign of side decides the
      // direction.
      const bend = side * 34 * Math.sin((k * 19) / 130);
      // The leaf shape points upwards, so 180 turns it down, and the 26 tilts neighbours to
      // opposite sides. With side 1 the angles alternate between 160 and 212.
      const turn = 180 + (k % 2 ? 26 : -26) + side * 6;
      return `<path fill="${fill}" d="M0 0C-9-10-10-32 0-46C10-32 9-10 0 0Z" transform="translate(${(from + bend).toFixed(0)} ${60 + k * 19}) rotate(${turn})"/>`;
    }).join('');
  const curtain = (shift: number, shades: string[]) =>
    Array.from({ length: 15 }, (_, i) => {
      // Steps away from the middle strand, 0 to 7, used to shorten the outer ones. The middle
      // strand is 340 + 34 = 374 long and the first 340 - 112 = 228; the remainder by 3 keeps the
      // lower edge ragged.
      const out = Math.abs(i - 7);
      // Colours repeat in turn, so the list must not be empty: the remainder by zero is not a
      // number, and the fill would read undefined.
      return strand(x + (i - 7) * 44 + shift, 340 - out * 16 + (i % 3) * 34, shades[i % shades.length]!);
    }).join('');
  // The second, lighter curtain is shifted by 22, half the 44 between strands, so it falls into
  // the gaps of the dark one. The crown comes last, so that it lies over the strands rather than
  // behind them.
  return [
    solid(
      `<path filter="url(#room)" fill="url(#oak)" d="M${x - 34} 500Q${x - 10} 330 ${x - 30} 120H${x + 34}Q${x + 14} 330 ${x + 44} 500Z"/>`,
    ),
    solid(curtain(0, ['#2F675A', '#4F8F5C'])),
    solid(curtain(22, ['#86BC4E', '#A9C860', '#6FA652'])),
    solid(`<use href="#crown-leaf" transform="translate(${x} 30) scale(3.1 1.2)"/>`),
  ];
};

/**
 * The gradient is found by its id, which has to stay unique within the page, as does the one named
 * water.
 */
const lawn = `<linearGradient id="lawn" x2="0" y2="1"><stop stop-color="#C2DE76"/><stop offset="1" stop-color="#58A058"/></linearGradient><path fill="url(#lawn)" d="${ground(shore, 1250)}"/>`;

/** The pond fills the middle; stepping stones lead to its island. */
const pond = (more: number) =>
  `M${520 - more} 730C${520 - more} ${590 - more * 0.6} ${760 - more} ${556 - more * 0.7} 1024 ${556 - more * 0.7}C${1290 + more} ${556 - more * 0.7} ${1530 + more} ${590 - more * 0.6} ${1530 + more} 730C${1530 + more} ${880 + more * 0.6} ${1290 + more} ${930 + more * 0.7} 1024 ${930 + more * 0.7}C${760 - more} ${930 + more * 0.7} ${520 - more} ${880 + more * 0.6} ${520 - more} 730Z`;
/**
 * Widest outline first, because each later one covers the middle of the last and leaves a border.
 * With 0 the pond spans 520 to 1530 and 556 to 930; with 66 it grows to 454 to 1596 across, and by
 * about 46 at top and bottom.
 */
const water = `<path fill="#4E8A54" opacity=".5" d="${pond(66)}"/><path fill="#8E7A72" d="${pond(10)}"/><linearGradient id="water" x2="0" y2="1"><stop stop-color="#BFEFEA"/><stop offset="1" stop-color="#4BA9CE"/></linearGradient><path fill="url(#water)" d="${pond(0)}"/><path d="M640 700h90M700 780h130M600 760h50M1330 690h110M1250 800h120M1420 760h60M900 610h100M1110 630h90M820 860h90M1160 880h110" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".65"/>`;
/**
 * Walks once round an ellipse, 6.283 being a full turn, with radii a little larger than the
 * water's, so the stones straddle its edge. The first one lands at 1553, 742.
 */
const rim = Array.from({ length: 46 }, (_, i) => {
  const angle = (i / 46) * 6.283;
  const [x, y] = [1025 + Math.cos(angle) * 528, 742 + Math.sin(angle) * 206];
  const size = 30 + random() * 16;
  // The height travels beside the markup so the stones can be sorted by it. Without the sort they
  // would be painted in order of angle, and some farther stones would overlap nearer ones.
  return {
    y,
    svg: `<ellipse filter="url(#ink-s)" cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" rx="${size.toFixed(0)}" ry="${(size * 0.6).toFixed(0)}" fill="url(#${['stone', 'cream', 'stone', 'tin', 'stone'][i % 5]})"/>`,
  };
})
  .sort((a, b) => a.y - b.y)
  .map(({ svg }) => svg)
  .join('');
/**
 * The stone side goes first and the green top over it; both are 296 wide, from 876 to 1172, so
 * their edges line up.
 */
const island =
  '<path filter="url(#room)" fill="url(#stone)" d="M876 764V792Q1024 846 1172 792V764Z"/><ellipse filter="url(#ink-m)" cx="1024" cy="764" rx="148" ry="42" fill="url(#leaf)"/>';
/**
 * The nearer stone is larger, and both are flattened to 0.36 of their width: 62 across the half
 * gives about 22 in height.
 */
const steps = [
  [1024, 858, 62],
  [1010, 912, 70],
]
  .map(
    ([x, y, size]) =>
      `<ellipse filter="url(#ink-s)" cx="${x}" cy="${y}" rx="${size}" ry="${size! * 0.36}" fill="url(#cream)"/>`,
  )
  .join('');

/** Flat stones, wherever somebody wanted to put a pot. */
const slab = (x: number, y: number, wide: number) =>
  `<path filter="url(#room)" fill="url(#stone)" d="M${x} ${y}Q${x + wide / 2} ${y - 16} ${x + wide} ${y}L${x + wide + 20} ${y + 46}Q${x + wide / 2} ${y + 74} ${x - 20} ${y + 46}Z"/><path d="M${x - 8} ${y + 40}Q${x + wide / 2} ${y + 62} ${x + wide + 8} ${y + 40}" stroke="#918B9C" stroke-width="4" fill="none" opacity=".6"/>`;

/**
 * True inside an ellipse around the pond. The limit of 1.15 stretches the radii by about 1.07, to
 * roughly 633 and 268, which takes in the stone ring too: at x = 1024, a height of 1000 gives 1.07
 * and passes, while 1020 gives 1.24 and does not.
 */
const isDry = (x: number, y: number) => ((x - 1024) / 590) ** 2 + ((y - 742) / 250) ** 2 < 1.15;

/**
 * Grass goes under the water, and the ring over it to hide the pond's edge. The willows at 200 and
 * 1848 mirror about 1024, hence the opposite signs. Pots at 685 and 705 stand on the slabs at 664,
 * those at 901 and 911 on the slabs at 884.
 */
const pondGarden: Garden = {
  place: {
    name: 'Pond Garden',
    colours: [],
    light: daylight(),
    layers: [
      distant(
        far,
        crowns(
          [640, 380, 0.8, 'pine'],
          [760, 390, 0.7, 'leaf'],
          [1290, 390, 0.7, 'leaf'],
          [1410, 380, 0.8, 'pine'],
          [940, 396, 0.5, 'moss'],
          [1120, 396, 0.5, 'moss'],
        ),
      ),
      flat(lawn),
      solid(border(0, 500, 486, 0.8), border(1560, 2060, 486, 0.8)),
      willow(200, 1),
      willow(1848, -1),
      flat(tufts({ line: points('0 490, 2048 490'), depth: 720, count: 130, size: [0.5, 1.2], free: isDry })),
      flat(water),
      solid(rim),
      solid(slab(20, 664, 380), slab(1650, 664, 380)),
      solid(island),
      solid(steps),
      solid(slab(10, 884, 400), slab(1640, 884, 400)),
    ],
  },
  things: [
    thing('lantern-stone', 880, 494, { on: 'ground', scale: 0.42 }),
    thing('lantern-stone', 1168, 494, { on: 'ground', scale: 0.42 }),
    thing('gnome-fishing', 1390, 600, { on: 'ground', scale: 0.5, flip: true }),
    thing('turtle', 640, 960, { on: 'ground', scale: 0.6 }),
    thing('toadstools', 1440, 990, { on: 'ground', scale: 0.5 }),
    thing('toadstools', 40, 980, { on: 'ground', scale: 0.6 }),
    thing('bench-iron', 1024, 488, { on: 'ground', scale: 0.42, a: 'wood' }),
    thing('robin', 1690, 980, { on: 'ground', scale: 0.5 }),
    thing('lily-pads', 700, 690, { on: 'ground', scale: 0.9 }),
    thing('lily-pads', 1370, 850, { on: 'ground', scale: 1, flip: true }),
    thing('otter-float', 730, 850, { on: 'ground', scale: 0.62 }),
    thing('dragonfly', 1300, 660, { on: 'ground', scale: 0.6 }),
  ],
  pots: potsOf(
    [560, 572, 145, 'urn', 'stone'],
    [760, 562, 145, 'bowl', 'teal'],
    [1288, 562, 145, 'bowl', 'teal'],
    [1488, 572, 145, 'urn', 'stone'],
    [196, 705, 150, 'clay', 'clay'],
    [340, 685, 150, 'basket', 'straw'],
    [1708, 685, 150, 'basket', 'straw'],
    [1852, 705, 150, 'clay', 'clay'],
    [182, 901, 160, 'glazed', 'sky'],
    [335, 911, 160, 'clay', 'coral'],
    [1713, 911, 160, 'clay', 'coral'],
    [1866, 901, 160, 'glazed', 'sky'],
    [1024, 772, 170, 'shell', 'rose'],
    [440, 745, 150, 'tub', 'oak'],
    [1608, 745, 150, 'tub', 'oak'],
    [240, 1095, 175, 'tub', 'oak'],
    [400, 1200, 175, 'clay', 'clay'],
    [1024, 1116, 180, 'urn', 'cream'],
    [580, 1131, 175, 'bowl', 'violet'],
    [780, 1211, 175, 'clay', 'clay'],
    [1268, 1211, 175, 'clay', 'clay'],
    [1468, 1131, 175, 'bowl', 'violet'],
    [1648, 1200, 175, 'clay', 'clay'],
    [1808, 1095, 175, 'tub', 'oak'],
  ),
  dirt: [
    [950, 524, 'leaves'],
    [1104, 526, 'twigs'],
    [452, 930, 'mud'],
    [1590, 900, 'puddle'],
    [705, 1035, 'grass'],
    [1343, 1035, 'leaves'],
    [868, 1010, 'footprints'],
    [1180, 1010, 'petals'],
  ],
};

export default pondGarden;
