import { vine } from '../../scenes/greenery';
import { distant, flat, solid, thing } from '../../scenes/place';
import { Space, tiles } from '../../scenes/space';
import { garland, houses } from '../../scenes/street';
import { type Garden, potsOf } from '../garden';
import { bench, daylight, sky } from '../parts';

const roof = new Space([1024, 230], 900);

const town = `${sky('#8AC8EC', '#FFE9CF', 560)}<path fill="#B8C6DC" d="M-10 400L90 330L180 390L300 300L420 390L560 320L700 400L860 310L980 380L1120 300L1260 390L1400 320L1540 400L1700 310L1840 390L1960 320L2060 400V620H-10Z"/><path fill="#E9D3B8" d="M960 190h54v260h-54Z"/><path fill="#C8705F" d="M944 196L987 70L1030 196Z"/><circle cx="987" cy="236" r="18" fill="#FFFCF0"/><path d="M987 236v-11M987 236h8" stroke="#7A4238" stroke-width="4"/>`;

const chimney = (x: number, y: number, material = 'brick') =>
  `<path filter="url(#room)" fill="url(#${material})" d="M${x} ${y}h90V520h-90Z"/><path filter="url(#room)" fill="url(#stone)" d="M${x - 10} ${y - 20}h110v26h-110Z"/><path filter="url(#ink-s)" fill="url(#clay)" d="M${x + 12} ${y - 62}h28v46h-28ZM${x + 50} ${y - 54}h28v38h-28Z"/>`;

const deck = tiles(roof.floor(), [-2700, 2700], [0.7, 2.75], 'wood', {
  size: [92, 0.9],
  shift: 0.5,
  joint: '#7A4238',
  gap: 4,
  lively: 0.5,
  seed: 4,
});
const rug = `<path fill="#E98C7C" d="${roof.face([
  [-330, 0, 0.92],
  [330, 0, 0.92],
  [330, 0, 1.75],
  [-330, 0, 1.75],
])}"/>${[0, 1, 2, 3, 4]
  .map(
    i =>
      `<path fill="${i % 2 ? '#4FA39A' : '#FFF3DC'}" d="${roof.face([
        [-330, 0, 0.98 + i * 0.15],
        [330, 0, 0.98 + i * 0.15],
        [330, 0, 1.04 + i * 0.15],
        [-330, 0, 1.04 + i * 0.15],
      ])}"/>`,
  )
  .join('')}`;

const railing = (() => {
  const bars = Array.from({ length: 42 }, (_, i) => `M${14 + i * 50} 436V560`).join('');
  return `<path d="${bars}" stroke="#3F7F84" stroke-width="11"/><path d="${bars}" stroke="#6FBAB4" stroke-width="5"/><path filter="url(#room)" fill="url(#teal)" d="M-10 420H2060V442H-10ZM-10 544H2060V562H-10Z"/>`;
})();

/** Two steps up to the edge of the roof: the best places in the sun. */
const step = (x: number, wide: number, y: number, high: number) =>
  `<path filter="url(#room)" fill="url(#oak)" d="M${x} ${y + 46}h${wide}v${high}h${-wide}Z"/><path filter="url(#room)" fill="url(#wood)" d="M${x + 12} ${y}h${wide - 24}l12 46h${-wide}Z"/><path d="M${x + 6} ${y + 24}h${wide - 12}" stroke="#945C44" stroke-width="3" opacity=".5"/>`;

const parasol = (() => {
  const cloths = ['coral', 'cream', 'coral', 'cream', 'coral', 'cream'];
  const parts = cloths.map((cloth, i) => {
    const [from, to] = [764 + (i * 520) / 6, 764 + ((i + 1) * 520) / 6];
    return `<path fill="url(#${cloth}-v)" stroke="#9E3F48" stroke-width="1.5" d="M1024 10Q${(from + 1024) / 2} 40 ${from} 170Q${(from + to) / 2} 200 ${to} 170Q${(to + 1024) / 2} 40 1024 10Z"/>`;
  });
  return `<path filter="url(#ink-s)" fill="url(#oak)" d="M1015 60H1033V610H1015Z"/><g filter="url(#room)">${parts.join('')}</g><circle filter="url(#ink-s)" cx="1024" cy="10" r="13" fill="url(#gold-o)"/>`;
})();

const terrace: Garden = {
  place: {
    name: 'Roof Terrace',
    colours: [],
    light: daylight(),
    layers: [
      distant(town),
      houses({ from: -30, to: 420, foot: 560, height: 190, seed: 2 }),
      houses({ from: 1640, to: 2090, foot: 560, height: 190, seed: 5 }),
      houses({ from: 440, to: 820, foot: 560, height: 130, seed: 8 }),
      houses({ from: 1230, to: 1620, foot: 560, height: 130, seed: 12 }),
      flat(deck),
      solid(railing),
      solid(chimney(770, 330), chimney(1190, 350, 'clay')),
      vine(
        [
          [0, 430],
          [300, 426],
          [600, 432],
          [900, 426],
        ],
        { size: 0.6, seed: 4 },
      ),
      vine(
        [
          [1150, 426],
          [1500, 432],
          [1800, 426],
          [2050, 430],
        ],
        { size: 0.6, seed: 8 },
      ),
      garland([-20, 120], [760, 330], 70, 14),
      garland([1288, 330], [2068, 120], 70, 14),
      solid(step(20, 580, 590, 40), step(1448, 580, 590, 40)),
      solid(step(-10, 620, 802, 44), step(1438, 620, 802, 44)),
      flat(rug),
      solid(parasol),
      bench(880, 288, 806, { high: 50, material: 'cream' }),
    ],
  },
  things: [
    thing('cat', 815, 314, { on: 'ground', scale: 0.5, a: 'mustard' }),
    thing('gull-chips', 1236, 334, { on: 'ground', scale: 0.5 }),
    thing('deck-chair', 820, 664, { on: 'ground', scale: 0.5 }),
    thing('picnic', 1210, 690, { on: 'ground', scale: 0.5 }),
    thing('lantern', 930, 1096, { on: 'ground', scale: 0.6 }),
    thing('books', 1130, 1150, { on: 'ground', scale: 0.6 }),
    thing('cat', 800, 1216, { on: 'ground', scale: 0.9 }),
    thing('can', 590, 1222, { on: 'ground', scale: 0.85 }),
  ],
  pots: potsOf(
    [236, 609, 140, 'pail', 'tin'],
    [382, 609, 140, 'clay', 'clay'],
    [528, 609, 140, 'box', 'teal'],
    [1520, 609, 140, 'box', 'teal'],
    [1666, 609, 140, 'clay', 'clay'],
    [1812, 609, 140, 'pail', 'tin'],
    [690, 649, 140, 'glazed', 'violet'],
    [1358, 649, 140, 'glazed', 'violet'],
    [186, 825, 150, 'clay', 'coral'],
    [340, 825, 150, 'cup', 'sky'],
    [494, 825, 150, 'clay', 'clay'],
    [1554, 825, 150, 'clay', 'clay'],
    [1024, 834, 165, 'bowl', 'mustard'],
    [1708, 825, 150, 'cup', 'rose'],
    [1862, 825, 150, 'clay', 'coral'],
    [720, 901, 160, 'clay', 'clay'],
    [1328, 901, 160, 'clay', 'clay'],
    [1024, 1101, 175, 'glazed', 'teal'],
    [240, 1111, 175, 'tub', 'oak'],
    [410, 1131, 175, 'clay', 'clay'],
    [585, 1151, 175, 'pail', 'sky'],
    [1463, 1151, 175, 'pail', 'sky'],
    [1638, 1131, 175, 'clay', 'clay'],
    [1808, 1111, 175, 'tub', 'oak'],
  ),
  dirt: [
    [850, 985, 'leaves'],
    [1196, 985, 'twigs'],
    [880, 880, 'soil'],
    [1180, 870, 'footprints'],
    [690, 940, 'petals'],
    [1190, 745, 'puddle'],
    [880, 745, 'leaves'],
    [1358, 940, 'mud'],
  ],
};

export default terrace;
