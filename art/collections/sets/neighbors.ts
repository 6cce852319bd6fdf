/*
 * Describes one set of card pictures as layers: a cover, one picture for each named card and the
 * light they share. A picture is a list that begins with a landscape or a room and ends with the
 * figures given to put. Shapes that belong together, such as a sky and the ground below it, fit
 * only because their numbers agree. The ground washes all end at 762, so the painted strips differ
 * only in where they begin. Nothing is computed from one card to the next, so a card can be
 * changed alone unless it uses meadow.
 */
import { back, type CardSetPictures, cardLight, far, put } from '../picture';
import { cloud, curtains, glow, hills, pane, room, rug, starry, sun, tufts, wash } from '../scenery';

/**
 * Returns two layers, so callers spread it into their list and then lay their own things after it.
 * The sky ends at 430, exactly where the grass begins; move one edge without the other and a gap
 * or an overlap appears. The two hill lines get neighbouring seeds, so they aren't handed the same
 * number: meadow(9) gives 9 and 10, and its tufts get 9 again. Only the cover keeps the default
 * sky; the cards bring their own colours.
 */
const meadow = (seed: number, sky: string[] = ['#A9DDF0', '#FFF0D4']) => [
  far(wash('sky', sky, [-40, 430]), hills(360, 60, '#A8D3B4', seed), hills(410, 36, '#86C08A', seed + 1)),
  back(wash('grass', ['#9CCF74', '#5FA35E'], [430, 762]), tufts(470, 660, '#4C8F52', seed)),
];
/**
 * The floor of the tortoise's room. The annotation keeps it a pair; without it TypeScript would
 * widen the constant to a string array of unknown length.
 */
const wood: [string, string] = ['#EDBB84', '#C98A5C'];

/** The moon's ground, and our own valley as a warm light in its sky. */
const moonGround = far(
  wash('space', ['#241C62', '#5B3F9C', '#C078A8']),
  starry(90, 400),
  '<circle cx="200" cy="180" r="150" fill="#8FE0FF" opacity=".2"/><circle cx="200" cy="180" r="92" fill="#4FA8DC"/><path d="M130 130Q170 90 214 120Q230 150 190 168Q180 200 150 190Q120 170 130 130ZM216 190Q256 180 262 214Q240 260 206 240Z" fill="#8CCB7A"/><circle cx="176" cy="146" r="9" fill="#FFF3B0"/>',
);

/**
 * The keys are the cards' names, and satisfies checks the table's shape without widening its type.
 * Some numbers must change together. The sheep's scarf is one path stroked three times: 56 wide in
 * dark red, then 46 wide in orange, which leaves an edge of 5 on either side, then cream stripes
 * 16 long with gaps of 56. The tortoise's curtains repeat the four numbers of the window. In the
 * gnome's pond the water is smaller than its bank and sits 4 higher, so the bank shows 4 at the
 * top and 12 at the bottom.
 */
export default {
  light: cardLight([260, -80], '#FFE8A8', '#5E6AA8'),
  cover: [
    ...meadow(4),
    back(cloud(700, 130), sun(170, 120, 36)),
    put('sheep-knitting', 300, 590, 1.15),
    put('gnome-fishing', 620, 600, 1.1),
  ],
  cards: {
    // She waters what nobody else can hear.
    'Moon Gardener': [
      moonGround,
      back(
        wash('crust', ['#FFF3CC', '#D9A878'], [470, 762]),
        '<ellipse cx="700" cy="560" rx="150" ry="32" fill="#8A5A78"/><ellipse cx="250" cy="620" rx="90" ry="18" fill="#D2A67C"/>',
        glow(700, 500, 190, '#6CF0DC', 0.7),
      ),
      put('glow-sprout', 700, 566, 0.72),
      put('moon-gardener', 430, 590, 0.76),
    ],
    // Ship's company: one. Mutinies: two.
    'Frog Captain': [
      far(wash('sky', ['#8CCBEC', '#FFE9C8'], [-40, 340]), hills(300, 50, '#9CCFB0', 5)),
      back(
        wash('pond', ['#7CCFDC', '#2F7ABF'], [340, 762]),
        '<g stroke="#DDF6F2" stroke-width="7" stroke-linecap="round" opacity=".6"><path d="M90 420h90M640 400h120M700 520h90M120 560h70M300 650h130"/></g><ellipse cx="452" cy="566" rx="260" ry="58" fill="#2F675A"/><path d="M192 552a260 56 0 1 0 520 0a260 56 0 0 0-190-52l-70 46l-50-52a260 56 0 0 0-210 58Z" fill="#86BC4E"/>',
      ),
      put('duck', 756, 470, 0.8, { on: 'hang' }),
      put('frog-captain', 440, 566, 1.65),
    ],
    // The scarf is nearly as long as the sheep was.
    'Knitting Sheep': [
      ...meadow(9, ['#B8DCF4', '#FFE2D0']),
      back(
        '<path d="M500 560C640 610 780 540 830 610S700 690 560 650S260 690 60 640" stroke="#B24A5E" stroke-width="56" fill="none" stroke-linecap="round"/><path d="M500 560C640 610 780 540 830 610S700 690 560 650S260 690 60 640" stroke="#F47C62" stroke-width="46" fill="none" stroke-linecap="round"/><path d="M500 560C640 610 780 540 830 610S700 690 560 650S260 690 60 640" stroke="#FFF6E4" stroke-width="46" fill="none" stroke-dasharray="16 56"/>',
      ),
      put('sheep-knitting', 430, 576, 1.6),
    ],
    // When he's through, it's spring.
    'Reading Tortoise': [
      room({ wall: ['#C7DDD0', '#8FB8A8'], floor: wood, print: '#E4F0E0', line: 460 }),
      pane(
        560,
        100,
        220,
        230,
        `<rect width="300" height="300" fill="#C8D8F4"/><g fill="#fff"><circle cx="40" cy="50" r="7"/><circle cx="100" cy="120" r="8"/><circle cx="170" cy="70" r="7"/><circle cx="60" cy="170" r="8"/><path d="M0 180Q110 150 300 190V300H0Z"/></g>`,
      ),
      curtains(560, 100, 220, 230, 'coral'),
      rug(455, 580, 360, 72, '#B85A6A', '#F3CFA8'),
      put('books', 690, 580, 1.5, { a: 'teal', b: 'gold' }),
      put('tortoise-reader', 400, 590, 1.55),
    ],
    // The first to know about the weather.
    'Tall Astronomer': [
      far(wash('night', ['#1E2768', '#5A55A8', '#E8A0A8'], [-40, 545]), starry(80, 330)),
      back(
        glow(690, 150, 170, '#FFF3CF', 0.7),
        '<circle cx="690" cy="150" r="46" fill="#FFF3CF"/>',
        '<path d="M-40 440L120 330L280 440V760H-40Z" fill="#3A3F74"/><path d="M560 470L720 350L960 480V760H560Z" fill="#463A70"/><g fill="#FFD27A"><path d="M90 480h50v50H90ZM690 500h54v52h-54Z"/></g>',
        wash('roof', ['#8A5A6A', '#5A3A58'], [540, 762]),
      ),
      put('giraffe-gazing', 430, 620, 0.62),
    ],
    // Rain is only more of it.
    'Bathing Pig': [
      ...meadow(14, ['#8FB4D8', '#D8E4EC']),
      back(
        cloud(300, 140, 1.8, '#E4ECF8'),
        cloud(620, 110, 1.5, '#CFDCEE'),
        '<g stroke="#E8F4FF" stroke-width="6" stroke-linecap="round" opacity=".8"><path d="M150 250l-12 40M260 270l-12 40M370 230l-12 40M520 260l-12 40M640 220l-12 40M740 270l-12 40M200 370l-12 40M690 380l-12 40"/></g>',
      ),
      put('frog-umbrella', 720, 590, 0.95),
      put('pig-bath', 380, 600, 1.28),
    ],
    // The brochure had said: wide white spaces.
    'Lost Penguin': [
      far(wash('heat', ['#7CC8EC', '#FFE6B4'], [-40, 400]), sun(690, 130, 44), hills(370, 50, '#F0C488', 8)),
      back(
        wash('sand', ['#FBE0A0', '#DC9E62'], [410, 762]),
        '<path d="M60 520q120 -30 240 0M520 630q130 -34 260 0" stroke="#C98A52" stroke-width="7" fill="none" opacity=".5" stroke-linecap="round"/>',
      ),
      put('cactus-bloom', 180, 540, 0.95),
      put('suitcases', 660, 580, 1),
      put('penguin-tourist', 430, 596, 1.75),
    ],
    // He's been at it since Tuesday.
    'Fishing Gnome': [
      ...meadow(21, ['#FFC9A0', '#FFF0D0']),
      back(
        '<ellipse cx="610" cy="600" rx="210" ry="48" fill="#5E8A62"/><ellipse cx="610" cy="596" rx="196" ry="40" fill="#49B2DB"/><path d="M520 596h60M640 584h80" stroke="#DDF6F2" stroke-width="6" stroke-linecap="round"/>',
      ),
      put('gnome-fishing', 350, 600, 1.7),
      put('duck', 676, 524, 0.9, { on: 'hang' }),
    ],
  },
} satisfies CardSetPictures;
