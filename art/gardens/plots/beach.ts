/*
 * Describes a beach as layers of SVG, things and pots for paintGarden. The strings are built once,
 * when the module is loaded, and the layers are listed from the sea at the back to the dune grass
 * in front. Things and pots are painted after all of these layers, so a pot on a bench or in the
 * boat only needs its feet at the right height.
 */
import { distant, flat, solid, thing } from '../../scenes/place';
import { Space, tiles } from '../../scenes/space';
import { garland } from '../../scenes/street';
import { randomFrom } from '../../workshop/style';
import { type Garden, potsOf } from '../garden';
import { bench, daylight, sky } from '../parts';

/**
 * Only the boards are laid out through this space; everything else is placed straight in picture
 * coordinates.
 */
const strand = new Space([1024, 240], 900);
/**
 * Used up by the grains of sand, four numbers for each. A further draw among them would move all
 * the grains after it.
 */
const random = randomFrom(14);

/**
 * The sky goes down to 330 but the water begins at 300, so they overlap and no gap shows at the
 * horizon. The lighthouse, island and sailing boat come later in the string and stand in front of
 * the water.
 */
const sea = `${sky('#6FC4EC', '#FFF3D6', 330)}<linearGradient id="sea" x2="0" y2="1"><stop stop-color="#5FB9DC"/><stop offset="1" stop-color="#9FE4DC"/></linearGradient><path fill="url(#sea)" d="M-10 300H2060V500H-10Z"/><path d="M100 340h160M420 360h120M700 336h180M980 370h140M1260 340h160M1560 366h120M1800 342h170M260 400h140M620 410h170M1100 404h150M1440 412h150M1760 400h140" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".6"/>
<path fill="#F3E6D8" d="M1330 300V150H1380V300Z"/><path fill="#E0705E" d="M1330 180H1380V214H1330ZM1330 250H1380V282H1330ZM1322 150H1388L1355 110Z"/><path fill="#8FBF9C" d="M1230 304Q1300 270 1400 280T1540 304Z"/><path fill="#fff" d="M560 300V236Q600 262 604 300ZM552 300V250Q528 274 530 300Z"/><path fill="#9C5A48" d="M518 302H614Q606 318 590 318H540Q524 318 518 302Z"/>`;

/**
 * The white shape starts 18 pixels above the sand and follows nearly the same waves, so what the
 * sand leaves uncovered is a strip of foam. The sand begins above the lower end of the water at
 * 500, which hides that straight edge.
 */
const sand = `<linearGradient id="sand" x2="0" y2="1"><stop stop-color="#FFF2CC"/><stop offset="1" stop-color="#E9C58A"/></linearGradient><path fill="#fff" opacity=".8" d="M-10 470Q300 440 620 470T1240 462T1800 472T2060 462V520H-10Z"/><path fill="url(#sand)" d="M-10 488Q300 458 620 488T1240 480T1800 490T2060 480V1250H-10Z"/>
${Array.from({ length: 150 }, () => `<circle cx="${(random() * 2048) | 0}" cy="${(520 + random() * 710) | 0}" r="${(1.5 + random() * 3).toFixed(1)}" fill="${random() < 0.5 ? '#C99A60' : '#FFFBEA'}" opacity=".7"/>`).join('')}
<path d="M60 700q70 -18 140 0t140 0M1700 700q70 -18 140 0t140 0M480 1180q70 -18 140 0t140 0M1300 1180q70 -18 140 0t140 0" stroke="#D6AC70" stroke-width="7" fill="none" stroke-linecap="round" opacity=".6"/>`;
/**
 * The 470 in size is the whole span from -235 to 235, so a board reaches from one side to the
 * other. Change the two together.
 */
const boards = tiles(strand.floor(), [-235, 235], [0.75, 3.2], 'wood', {
  size: [470, 0.07],
  joint: '#945C44',
  gap: 6,
  lively: 0.6,
  seed: 2,
});

/** Three huts in the colours of ice cream. */
const hut = (x: number, [stripe, roof]: [string, string]) => {
  // Nine stripes of 30 make the hut 270 wide. The even ones take the colour, so both outer edges
  // are coloured and stand out from the sky.
  const stripes = Array.from(
    { length: 9 },
    (_, i) => `<path fill="${i % 2 ? '#FFFCF0' : stripe}" d="M${x + i * 30} 200h30V506h-30Z"/>`,
  ).join('');
  // The gable goes over the stripes' upper ends and the roof over the gable's edges. All is
  // measured from the left edge x, with ridge and door centred at x + 135. The huts at 40 and 1738
  // therefore mirror each other: the first ends at 310, and 2048 - 310 is 1738.
  return solid(
    `<g filter="url(#room)">${stripes}<path fill="${stripe}" d="M${x} 204L${x + 135} 96L${x + 270} 204Z"/></g><path filter="url(#room)" fill="url(#${roof})" d="M${x - 28} 214L${x + 135} 74L${x + 298} 214L${x + 276} 234L${x + 135} 116L${x - 6} 234Z"/><path filter="url(#ink-m)" fill="url(#white)" d="M${x + 84} 506V290Q${x + 84} 270 ${x + 104} 270H${x + 166}Q${x + 186} 270 ${x + 186} 290V506Z"/><path filter="url(#ink-s)" fill="url(#sky)" d="M${x + 112} 330a23 23 0 1 0 46 0a23 23 0 1 0 -46 0Z"/><circle cx="${x + 172}" cy="410" r="6" fill="#EC9430"/>`,
  );
};

/** An old boat that will never sail again: the first flower is its captain. */
const boat = `<path filter="url(#room)" fill="url(#white)" d="M780 760Q1024 804 1268 760L1200 888Q1024 930 848 888Z"/><path filter="url(#room)" fill="url(#coral)" d="M770 738Q1024 790 1278 738L1270 776Q1024 826 778 776Z"/><path d="M812 824Q1024 864 1236 824M836 862Q1024 898 1212 862" stroke="#C6B4B0" stroke-width="5" fill="none"/><path fill="#8A5A48" d="M800 744Q1024 706 1248 744Q1024 784 800 744Z"/><g filter="url(#ink-s)" fill="url(#sky)"><path d="M842 800a20 20 0 1 0 40 0a20 20 0 1 0 -40 0ZM1166 800a20 20 0 1 0 40 0a20 20 0 1 0 -40 0Z"/></g>`;

/**
 * Seven blades grow from a foot at x and y. Their tips lean outwards to 1.9 times their distance
 * from the middle and get lower there: 92 high in the middle, 68 for the outermost one on the
 * right.
 */
const dune = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})">${[-46, -30, -16, 0, 14, 30, 48].map((dx, i) => `<path fill="${['#A9AF52', '#86BC4E', '#DDDD86'][i % 3]}" d="M${dx - 5} 0Q${dx} -50 ${dx * 1.9} ${-92 + Math.abs(dx) * 0.5}Q${dx + 8} -40 ${dx + 6} 0Z"/>`).join('')}</g>`;

/**
 * Ten pairs of pots mirror each other around 1024 in place, size, look and colour, such as 560 and
 * 1488; move both of a pair. Pots at 885 stand on the benches, whose seats run from 858 to 888,
 * and the one at 1024, 764 stands in the boat's opening. The number of pots becomes the garden's
 * flower_count in layoutsOf, 25 here, so adding or removing one changes that too.
 */
const beach: Garden = {
  place: {
    name: 'Beach Garden',
    colours: [],
    light: daylight(),
    layers: [
      distant(sea),
      flat(sand),
      flat(boards),
      hut(40, ['#8DD3E0', 'teal']),
      hut(1738, ['#F9A5B6', 'coral']),
      garland([300, 190], [900, 100], 60, 10),
      garland([1148, 100], [1750, 190], 60, 10),
      solid('<path filter="url(#ink-s)" fill="url(#white)" d="M892 96H910V500H892ZM1138 96H1156V500H1138Z"/>'),
      solid(dune(420, 520, 1), dune(660, 500, 0.7), dune(1390, 500, 0.7), dune(1640, 520, 1)),
      solid(boat),
      bench(20, 600, 858, { high: 60, material: 'cream' }),
      bench(1428, 600, 858, { high: 60, material: 'cream' }),
      solid(dune(30, 1220, 1.3), dune(2010, 1220, 1.3)),
    ],
  },
  things: [
    thing('sandcastle', 880, 640, { on: 'ground', scale: 0.3 }),
    thing('surfboard', 350, 560, { on: 'ground', scale: 0.62 }),
    thing('lifebuoy', 1690, 540, { on: 'ground', scale: 0.62 }),
    thing('deck-chair', 1190, 724, { on: 'ground', scale: 0.42 }),
    thing('gull', 176, 84, { on: 'ground', scale: 0.6 }),
    thing('gull', 1870, 84, { on: 'ground', scale: 0.6, flip: true }),
    thing('bucket-spade', 620, 930, { on: 'ground', scale: 0.6 }),
    thing('penguin-tourist', 850, 1120, { on: 'ground', scale: 0.6 }),
    thing('crab', 880, 1190, { on: 'ground', scale: 0.8 }),
    thing('shells-row', 830, 690, { on: 'ground', scale: 0.9 }),
  ],
  pots: potsOf(
    [560, 606, 135, 'pail', 'coral'],
    [740, 622, 135, 'shell', 'rose'],
    [1308, 622, 135, 'shell', 'rose'],
    [1488, 606, 135, 'pail', 'coral'],
    [196, 690, 135, 'pail', 'sky'],
    [340, 680, 135, 'clay', 'clay'],
    [456, 736, 135, 'tub', 'oak'],
    [1592, 736, 135, 'tub', 'oak'],
    [1708, 680, 135, 'clay', 'clay'],
    [1852, 690, 135, 'pail', 'sky'],
    [175, 885, 150, 'shell', 'mustard'],
    [335, 885, 150, 'pail', 'coral'],
    [1024, 764, 165, 'glazed', 'teal'],
    [500, 885, 150, 'clay', 'clay'],
    [1548, 885, 150, 'clay', 'clay'],
    [1713, 885, 150, 'pail', 'coral'],
    [1873, 885, 150, 'shell', 'mustard'],
    [1024, 1100, 175, 'tub', 'wood'],
    [720, 1051, 160, 'basket', 'straw'],
    [1328, 1051, 160, 'basket', 'straw'],
    [240, 1154, 180, 'tub', 'oak'],
    [420, 1184, 180, 'pail', 'sky'],
    [640, 1214, 180, 'shell', 'rose'],
    [1408, 1214, 180, 'shell', 'rose'],
    [1660, 1184, 180, 'pail', 'sky'],
  ),
  dirt: [
    [680, 800, 'seaweed'],
    [1160, 560, 'sand'],
    [620, 700, 'seaweed'],
    [1430, 700, 'twigs'],
    [850, 960, 'sand'],
    [1190, 960, 'footprints'],
    [1412, 797, 'seaweed'],
    [1535, 1040, 'puddle'],
  ],
};

/**
 * openGarden takes the default export of the module, so the garden has to be exported this way.
 */
export default beach;
