/*
 * Draws the cover and the cards of a set of bears as lists of SVG layers. One coat per kind of
 * bear holds colours and markings, and animal combines it with a pose and with extras that are
 * worn or held. Landscape helpers build the ground and the woods from a height and a seed, so the
 * same arguments give the same trees again. The table at the end puts it all together, and a later
 * entry covers an earlier one.
 */
import { animal, type Coat } from '../animals';
import { back, type CardSetPictures, cardLight, far, form, put } from '../picture';
import { cloud, glow, hills, starry, sun, tree, tufts, wash, water } from '../scenery';

const range = (count: number, draw: (i: number) => string) => Array.from({ length: count }, (_, i) => draw(i)).join('');

/**
 * The cub on the last card spreads this coat and replaces only the fur, so a change to pale here
 * shows on mother and cub alike.
 */
const brown: Coat = { kind: 'bear', fur: 'url(#oak)', pale: '#F2D2A4' };
const polar: Coat = { kind: 'bear', fur: 'url(#white)', pale: '#FFFDF8', paws: '#F4F0F4' };
/**
 * The first part holds paints, the second raw SVG laid over them. The eye patches are tilted 24
 * degrees in opposite directions to slope outwards, and the dark band crosses the chest from y 60
 * down.
 */
const panda: Coat = {
  ...{ kind: 'bear', fur: 'url(#white)', pale: '#FFFDF6', ear: 'url(#iron)', legs: 'url(#iron)', paws: '#6A6C84' },
  face: '<ellipse cx="-40" cy="4" rx="27" ry="32" transform="rotate(24 -40 4)" fill="#4A4664"/><ellipse cx="40" cy="4" rx="27" ry="32" transform="rotate(-24 40 4)" fill="#4A4664"/>',
  body: '<path d="M-120 60H120V124Q0 150 -120 124Z" fill="#4A4664"/>',
};
const black: Coat = { kind: 'bear', fur: 'url(#iron)', pale: '#D9A878', paws: '#8C8294' };
/**
 * The yellow chest mark isn't part of the coat. The card adds it through holds, so this coat used
 * elsewhere comes without it.
 */
const sunny: Coat = { kind: 'bear', fur: 'url(#soil)', pale: '#F6B85A', paws: '#B98A6A' };
const shaggy: Coat = { kind: 'bear', fur: 'url(#soil)', pale: '#E6D2C8', fluffy: true, paws: '#E6D2C8' };
/**
 * The rings are unfilled so that the eyes stay visible. With no cy they sit at height 0, and a
 * stroke of 13 on radius 27 covers 20.5 to 33.5, which leaves 11 units between the two.
 */
const spectacled: Coat = {
  ...{ kind: 'bear', fur: 'url(#soil)', pale: '#F2DDB4', paws: '#A87E64' },
  face: '<g fill="none" stroke="#F2DDB4" stroke-width="13"><circle cx="-39" r="27"/><circle cx="39" r="27"/></g>',
};

/** Morning mist between the firs. */
const firs = (y: number, fill: string, seed: number, size = 1) =>
  `<path fill="${fill}" d="M-40 ${y - 62 * size}H950V${y + 50}H-40Z"/>` +
  range(16, i => {
    // The remainder gives a scatter that looks random but repeats for the same seed. Tree 3 with
    // seed 2 stands at 186 − 20 + 102 % 30 = 178. The shift stays below 30, less than the spacing
    // of 62, so trees never swap places.
    const x = i * 62 - 20 + ((i * seed * 17) % 30);
    // Heights run from 90 to 149 before scaling; tree 3 with seed 2 gets 90 + 186 % 60 = 96.
    const high = (90 + ((i * seed * 31) % 60)) * size;
    // Two stacked skirts share the fill of the solid strip behind them. That strip starts 62 ×
    // size above y, so only the upper part of a tree stands out and the rest melts into one
    // silhouette.
    return `<path fill="${fill}" d="M${x} ${y - high}L${x + 34 * size} ${y - high * 0.45}H${x + 18 * size}L${x + 46 * size} ${y + 6}H${x - 46 * size}L${x - 18 * size} ${y - high * 0.45}H${x - 34 * size}Z"/>`;
  });
/**
 * Returns a list, which is why the cards spread it. The mist is painted between the two rows of
 * firs, so it veils the distant row and not the near one. The near row ends at line + 70, and the
 * ground has to begin above that or its lower edge shows: misty(430) goes with moss(470).
 */
const misty = (line: number, seed = 1, sunX = 680) => [
  far(
    wash('sky', ['#7FB0B4', '#C2D8C4', '#FBE4BC'], [-40, line + 40]),
    sun(sunX, 170, 48, '#FFF0C0'),
    hills(line - 70, 90, '#A4C4BC', seed + 2),
    firs(line - 20, '#86B0A8', seed),
    `<path d="M-40 ${line - 40}H950V${line}H-40Z" fill="#F4EBD0" opacity=".5" filter="url(#blur12)"/>`,
    firs(line + 20, '#5A9088', seed + 3, 1.2),
  ),
];
/**
 * y is the upper edge of the ground. The tufts get y + 24, a little way into it, and a seed of
 * their own for each card.
 */
const moss = (y: number, seed = 2) =>
  back(
    wash('moss', ['#A8B868', '#6E9458', '#3E6E5C'], [y, 760]),
    tufts(y + 24, 700, '#3A6A54', seed, ['#FFF3DC', '#E88A6C', '#F2C25A']),
  );

/**
 * Knots are counted up from the foot, 70 apart: a stem from −40 to 540 has floor(580 / 70) = 8,
 * from y 480 up to −10. Rounding down keeps the highest at least 10 below the top, and a stem
 * shorter than 70 gets none.
 */
const bamboo = (x: number, top: number, foot: number, wide = 26) =>
  `<path fill="#86B45C" stroke="#4C7E48" stroke-width="4" d="M${x} ${top}H${x + wide}V${foot}H${x}Z"/>${range(Math.floor((foot - top) / 70), i => `<path d="M${x - 3} ${foot - 60 - i * 70}H${x + wide + 3}" stroke="#4C7E48" stroke-width="7"/>`)}<path d="M${x + 7} ${top + 6}V${foot - 10}" stroke="#CFE27A" stroke-width="5" opacity=".8"/>`;
/**
 * The three bites are 9, 9 and 8 wide, together 26. That is bamboo's default width, so the stem
 * must be drawn without another one.
 */
const nibbled = (x: number, top: number, foot: number) =>
  `${bamboo(x, top, foot)}<path fill="#F4EBC0" stroke="#4C7E48" stroke-width="4" d="M${x} ${top + 10}q4 -16 9 -4q4 -14 9 0q5 -10 8 4Z"/>`;
/**
 * Translating first makes the leaves turn around the point where they join the stem. At 0 they
 * point right, so stems on the right-hand side pass 170 or 200 to point back into the picture.
 */
const leaves = (x: number, y: number, turn: number) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})" fill="#5E9A4E"><path d="M0 0Q40 -22 84 -4Q40 14 0 0ZM0 4Q34 10 60 44Q18 36 0 4ZM4 -4Q24 -34 60 -46Q46 -14 4 -4Z"/></g>`;

/**
 * The Sloth Bear card paints the bear before this and the sloth after it, so the branch hides the
 * bear's underside while the sloth hangs in front.
 */
const branch = form(
  940,
  150,
  '<path filter="url(#ink-l)" fill="url(#brown)" d="M0 40Q240 20 480 46T940 20V78Q700 100 480 92T0 100Z"/><path d="M40 62Q240 46 420 66M540 70Q700 78 880 50" stroke="#57303C" stroke-width="5" fill="none" opacity=".5"/>',
);
/**
 * Moved 132 down from the reader's origin, below the face. The cover is 8 wider than the pages on
 * each side, which leaves a rim showing.
 */
const book =
  '<g transform="translate(0 132)"><path filter="url(#ink-s)" fill="url(#coral)" d="M-92 -6L0 10L92 -6V74L0 92L-92 74Z"/><path fill="#FFFCF0" d="M-84 -14Q-40 -22 0 0Q40 -22 84 -14V62Q40 54 0 78Q-40 54 -84 62Z"/><path d="M0 0V78M-70 6Q-40 0 -14 14M-70 24Q-40 18 -14 32M70 6Q40 0 14 14M70 24Q40 18 14 32" stroke="#C9A07C" stroke-width="4" fill="none"/></g>';
/**
 * The glints are the same stroke shifted by 92, not mirrored, so the light falls on both lenses
 * from one side.
 */
const goggles =
  '<g fill="#3A2030" stroke="#3A2030" stroke-width="7"><path d="M-82 -26H-8V-6Q-14 14 -46 14Q-78 14 -82 -6ZM8 -26H82V-6Q78 14 46 14Q14 14 8 -6Z"/><path d="M-10 -20H10M-82 -20L-104 -24M82 -20L104 -24" fill="none"/></g><path d="M-66 -16L-50 2M26 -16L42 2" stroke="#8FD3E0" stroke-width="7" stroke-linecap="round"/>';
const rays =
  '<g transform="translate(0 104)" fill="#FDC544"><path d="M-46 -16Q0 34 46 -16Q44 40 0 44Q-44 40 -46 -16Z"/></g>';
const trunk = (x: number) =>
  `<path filter="url(#ink-l)" fill="url(#oak)" d="M${x} -60H${x + 170}Q${x + 160} 300 ${x + 200} 560H${x - 40}Q${x + 14} 300 ${x} -60Z"/><path d="M${x + 50} 0Q${x + 40} 200 ${x + 50} 320M${x + 110} 40Q${x + 120} 260 ${x + 104} 480" stroke="#57303C" stroke-width="6" fill="none" opacity=".4"/>`;
/**
 * Five marks climb from 470 to 310 in steps of 40, then a longer one follows far above at 120. The
 * x has to lie on the trunk: the card uses 262 with trunk(190), whose upper end spans 190 to 360.
 */
const notches = (x: number) =>
  `${range(5, i => `<path d="M${x} ${470 - i * 40}h54" stroke="#FFE9C0" stroke-width="8" stroke-linecap="round"/>`)}<path d="M${x - 10} 120h90" stroke="#FFE9C0" stroke-width="12" stroke-linecap="round"/>`;

/**
 * Order does much of the work here. The ripples come after the brown bear, so it seems to stand in
 * the water, and the tent comes after the black bear, so it looks out from behind. The panda's
 * distant stems repeat widths of 12, 18 and 24 to avoid an even fence.
 */
export default {
  light: cardLight([660, -80], '#FFE6A8', '#2F5A72', { lamps: 0.2 }),
  cover: [
    ...misty(470, 2, 200),
    moss(490),
    put(animal(brown, 'sit', { eyes: 'glad' }), 420, 650, 1.24),
    put('honey', 680, 650, 1.4),
  ],
  cards: {
    // Any minute now.
    'Brown Bear': [
      ...misty(420, 3),
      back(water(440, ['#BFE0DC', '#6FAFB8', '#3E7C94'], '#F4FFF4')),
      put('river-stones', 130, 510, 1),
      put(animal(brown, 'sit', { eyes: 'wide', look: [0.2, 0.9] }), 430, 580, 0.9),
      put('fish', 434, 262, 1, { on: 'air' }),
      put('river-stones', 740, 560, 1.1, { flip: true }),
      back(
        '<g fill="none" stroke="#F4FFF4" stroke-width="6" opacity=".8"><path d="M250 580Q430 620 610 580M210 600Q430 650 650 600"/></g>',
      ),
    ],
    // Past bedtime, for this.
    'Polar Bear': [
      far(
        wash('sky', ['#1E3A66', '#2F6484', '#7FB4B8'], [-40, 470]),
        starry(60, 330),
        '<g filter="url(#blur12)" fill="none" stroke-linecap="round" opacity=".75"><path d="M-40 220Q160 60 380 180T700 110T960 170" stroke="#8FF0C4" stroke-width="52"/><path d="M-40 280Q200 140 420 240T760 180T960 240" stroke="#6FC8D8" stroke-width="34"/><path d="M60 140Q260 40 460 110T860 50" stroke="#D8A8E8" stroke-width="26"/></g>',
        hills(450, 50, '#8FB8CC', 3),
      ),
      back(
        wash('ice', ['#EAF6F8', '#BCD8E4', '#7FA8C4'], [460, 760]),
        '<path d="M-40 540Q300 510 600 544T950 530M100 620Q400 600 700 626" stroke="#fff" stroke-width="7" fill="none" opacity=".8"/>',
      ),
      put(animal(polar, 'behind'), 390, 580, 0.94),
      put(animal(polar, 'behind'), 580, 586, 0.5),
    ],
    // The table was full a moment ago.
    'Giant Panda': [
      far(
        wash('sky', ['#A8CCBC', '#DCE6C4', '#F8ECCC'], [-40, 500]),
        range(14, i => `<path d="M${i * 70} -40V500" stroke="#A8CCA0" stroke-width="${12 + (i % 3) * 6}"/>`),
      ),
      moss(480, 6),
      back(
        bamboo(60, -40, 540),
        bamboo(118, -40, 510, 20),
        bamboo(800, -40, 540),
        bamboo(748, -40, 512, 20),
        nibbled(206, 420, 540),
        nibbled(262, 380, 520),
        nibbled(626, 390, 520),
        nibbled(690, 430, 544),
        leaves(86, 130, 10),
        leaves(80, 250, -30),
        leaves(810, 110, 170),
        leaves(806, 230, 200),
      ),
      put(
        animal(panda, 'sit', {
          eyes: 'shut',
          wears:
            '<g transform="translate(26 58) rotate(-24)"><path d="M0 0H120" stroke="#86B45C" stroke-width="13" stroke-linecap="round"/><path fill="#5E9A4E" d="M110 0Q130 -34 164 -30Q150 0 110 0ZM112 4Q140 6 156 34Q124 32 112 4Z"/></g>',
        }),
        455,
        590,
        0.98,
      ),
    ],
    // Sleeps one.
    'Black Bear': [
      ...misty(440, 5, 200),
      moss(470, 4),
      put(animal(black, 'peek', { eyes: 'wide', look: [0.5, 0.6] }), 420, 272, 1.05),
      put('tent', 420, 590, 1.02),
      put('boots', 690, 590, 0.9),
      put('lantern', 180, 590, 0.9),
      put('rucksack', 790, 570, 0.86),
    ],
    // It's in the name.
    'Sun Bear': [
      far(
        wash('sky', ['#6FB8BC', '#C8DCB8', '#FFE2A0'], [-40, 460]),
        sun(650, 150, 70, '#FFE9A0'),
        cloud(220, 130, 0.8),
      ),
      back(
        water(420, ['#B8E0D4', '#5FA8AC'], '#FFF8DC'),
        '<path d="M-40 500Q300 450 950 490V800H-40Z" fill="#F2D498"/><path d="M-40 500Q300 450 950 490" stroke="#FFFDF0" stroke-width="12" fill="none"/>',
      ),
      put('palm', 130, 560, 1.3),
      put('towel-beach', 430, 610, 1.5),
      put(
        animal(sunny, 'sit', { eyes: 'open', holds: rays, wears: `<g transform="scale(1.24)">${goggles}</g>` }),
        430,
        590,
        0.94,
      ),
      put('sun-cream', 640, 600, 0.9),
      put('lemonade', 740, 600, 0.9),
    ],
    // They have so much in common.
    'Sloth Bear': [
      far(
        wash('sky', ['#5E9C98', '#A8C8A0', '#F0E2B0'], [-40, 760]),
        hills(440, 90, '#8CBCA0', 4),
        hills(520, 80, '#74A88E', 9),
        hills(620, 70, '#5E947E', 6),
        glow(640, 130, 300, '#FFF3C0', 0.7),
      ),
      put(animal(shaggy, 'lie', { eyes: 'shut' }), 400, 330, 0.94),
      put(branch, 455, 430, 1),
      put('sloth', 620, 372, 0.95, { on: 'hang' }),
      back(leaves(60, 330, -20), leaves(160, 400, 30), leaves(830, 330, 160), leaves(800, 380, 120)),
      put('hanging-ivy', 130, 386, 0.8, { on: 'hang' }),
    ],
    // Chapter nine, and no glasses needed.
    'Spectacled Bear': [
      far(
        wash('sky', ['#78AEB8', '#CCDCC8', '#FDE2B4'], [-40, 480]),
        sun(180, 150, 44),
        '<path d="M-40 460L140 190L270 340L470 130L660 350L780 230L950 430V560H-40Z" fill="#8EA8BC"/><path d="M140 190L92 262L138 246L166 268L194 252ZM470 130L400 208L452 198L488 226L546 218ZM780 230L736 272L778 262L812 274Z" fill="#F8F6EC"/>',
        hills(450, 50, '#8AAC84', 4),
      ),
      moss(480, 8),
      put('stump', 420, 590, 1.7),
      put(animal(spectacled, 'sit', { eyes: 'open', holds: book }), 420, 540, 0.9),
      put('books', 690, 590, 1.1),
      put('owl-reading', 696, 502, 0.74),
    ],
    // Taller than yesterday, with a little help.
    'Bear Cub': [
      ...misty(430, 7, 760),
      moss(470, 9),
      back(trunk(190), notches(262), tree(860, 470, 0.9, 'moss')),
      put(animal(brown, 'curl', { eyes: 'shut' }), 680, 566, 0.9),
      put('books-tall', 410, 600, 0.7),
      put(animal({ ...brown, fur: 'url(#wood)' }, 'sit', { eyes: 'glad' }), 410, 462, 0.54),
    ],
  },
} satisfies CardSetPictures;
