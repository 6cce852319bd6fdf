/*
 * Builds the table scenes for the food and drink cards as SVG markup. laid makes the shared
 * background, a striped wall and a cloth-covered table, and every scene here, the cover included,
 * spreads it in first. The constants after it are props, each drawn in its own small coordinate
 * box, and the export sets them on the table beside pictures called up by name. Some dishes are
 * split into separate pieces so that an animal can be listed between them, with the piece that
 * hides part of it coming later.
 */
import { animal } from '../animals';
import { back, type CardSetPictures, cardLight, form, put } from '../picture';
import { pane, room, starry, wash } from '../scenery';

/**
 * Calls draw with 0 up to count - 1 and joins the strings with nothing between them, so the result
 * drops straight into a template literal. A count of 0 gives an empty string. The scattered
 * grains, dots and bubbles get their places from remainders of i, not from random numbers, so a
 * picture comes out the same each time.
 */
const range = (count: number, draw: (i: number) => string) => Array.from({ length: count }, (_, i) => draw(i)).join('');

/**
 * Checks are the stripes plus the cross bands, stripes leave the bands out, and dots replace both.
 */
type Cloth = 'checks' | 'stripes' | 'dots';

/** A wall in a friendly colour, and a table with its cloth. */
function laid(wall: [string, string], [cloth, print]: [string, string], weave: Cloth = 'checks', print2 = '#fff') {
  // The y of the table's far edge. The top runs from here to 552 and the hanging front starts at
  // 548, so the two fills overlap by 4 and no seam shows between them.
  const line = 400;
  // Stripes on the table top, fanned out from x 455 to look flat and receding: they stand 66 apart
  // at the far edge and 78 apart at the near one. For i = 9 the stripe covers 455 to 483 at y 400
  // and 439 to 471 at y 540. The outermost ones run off the picture on purpose, so the cloth is
  // printed right to the sides.
  const lines = range(
    19,
    i =>
      `<path d="M${455 + (i - 9) * 66} ${line}L${455 + (i - 9) * 78 - 16} 540H${455 + (i - 9) * 78 + 16}L${455 + (i - 9) * 66 + 28} ${line}Z"/>`,
  );
  // The same stripes hanging down the front. They repeat the 78 spacing and the 16 to either side,
  // so each one continues the lower end of its partner in lines; change one and the other must
  // follow, or the print breaks at the table's edge.
  const falls = range(19, i => `<path d="M${455 + (i - 9) * 78 - 16} 552V760H${455 + (i - 9) * 78 + 16}V552Z"/>`);
  // Cross bands for checks only, two on the top and two on the drop. The farthest is 20 high and
  // the others 26, which helps the top to recede.
  const across = `<path d="M-40 424H950V444H-40ZM-40 482H950V508H-40ZM-40 580H950V606H-40ZM-40 652H950V678H-40Z"/>`;
  // Six rows of ten dots. The row, i / 10 rounded down, adds 48 to y and 1 to the radius, so
  // nearer dots are larger, and odd dots sit 10 lower to loosen the rows. Stepping x by 97 modulo
  // 940 spreads them without repeating a column. For i = 13 that gives x 311, y 474 and radius 8.
  const dotted = range(
    60,
    i =>
      `<circle cx="${((i * 97) % 940) - 10}" cy="${416 + Math.floor(i / 10) * 48 + (i % 2) * 10}" r="${7 + Math.floor(i / 10)}"/>`,
  );
  // Two layers, room first and table second, meant to be spread at the head of a scene. The floor
  // gets the wall's colours, since the cloth covers the full width from y 400 down. The shadow
  // strips and the white edge come after the print so that they tint the pattern as well as the
  // plain cloth.
  return [
    room({ wall, floor: wall, print: print2, pattern: 'stripes', line: 470, boards: false }),
    back(
      `<path d="M-40 ${line}H950V552H-40Z" fill="${cloth}"/><path d="M-40 548H950V760H-40Z" fill="${cloth}"/>`,
      `<g fill="${print}" opacity=".55">${weave === 'dots' ? dotted : lines + falls + (weave === 'checks' ? across : '')}</g>`,
      `<path d="M-40 548H950V564H-40Z" fill="#3B2340" opacity=".14"/><path d="M-40 566H950V760H-40Z" fill="#3B2340" opacity=".13"/><path d="M-40 ${line}H950" stroke="#fff" stroke-width="6" opacity=".7"/>`,
    ),
  ];
}

/**
 * Wall pairs for the first argument of laid, which hands both colours on to room.
 */
const mint: [string, string] = ['#D6F0DE', '#A6D6C4'];
const peach: [string, string] = ['#FFE4C8', '#FFC2A0'];
const lemon: [string, string] = ['#FFF4C0', '#FFDC8C'];
const sky: [string, string] = ['#D2EEF4', '#9CD2E4'];
const berry: [string, string] = ['#FADCE4', '#F0AEC4'];
/**
 * A cloth pair, not a wall: ground colour first, then the colour of the print. It has the same
 * type as the walls above, so the compiler won't notice if the two arguments of laid are swapped.
 */
const cherry: [string, string] = ['#FFFAF0', '#E4566A'];

/**
 * A plate of any width, with every radius a share of wide. plate(560) is a box of 560 by 168 with
 * its centre at (280, 84) and an outer rim of 274.4 by 78.4, which stays just inside the box. Only
 * the coloured ring keeps a fixed stroke of 6, so it looks finer on a larger plate.
 */
const plate = (wide: number) =>
  form(
    wide,
    wide * 0.3,
    `<ellipse filter="url(#ink-m)" cx="${wide / 2}" cy="${wide * 0.15}" rx="${wide * 0.49}" ry="${wide * 0.14}" fill="url(#white)"/><ellipse cx="${wide / 2}" cy="${wide * 0.145}" rx="${wide * 0.38}" ry="${wide * 0.098}" fill="#F3E6E0"/><ellipse cx="${wide / 2}" cy="${wide * 0.15}" rx="${wide * 0.44}" ry="${wide * 0.12}" fill="none" stroke="#4FA39A" stroke-width="6"/>`,
  );

/**
 * The pizza with a wedge already out: both the crust and the cheese outline turn in to a point
 * near the middle and back out again. Toppings are hand-placed to stay off that notch. Each leaf
 * turns by i * 40 degrees about its own middle, 14 to the right of its start, so the third one, at
 * (150, 128), turns 80 degrees about (164, 128) and stays where it was put.
 */
const wheel = form(
  560,
  250,
  `<path filter="url(#ink-m)" fill="url(#wood)" d="M4 130Q10 230 280 240Q550 230 556 130Z"/><path filter="url(#ink-l)" fill="url(#mustard)" d="M10 116Q10 10 280 10Q420 10 490 50L330 122L540 150Q500 226 280 226Q10 220 10 116Z"/><path fill="#FFE08A" d="M44 114Q50 38 280 36Q390 36 440 62L296 124L488 152Q440 200 280 200Q50 196 44 114Z"/><g filter="url(#ink-s)" fill="url(#coral)">${[
    [120, 90],
    [220, 64],
    [340, 66],
    [110, 146],
    [200, 170],
    [300, 178],
    [400, 166],
    [200, 116],
  ]
    .map(([x, y]) => `<ellipse cx="${x}" cy="${y}" rx="30" ry="15"/>`)
    .join('')}</g><g fill="#5FA84E">${[
    [164, 74],
    [276, 96],
    [150, 128],
    [250, 146],
    [350, 150],
    [390, 70],
  ]
    .map(
      ([x, y], i) => `<path d="M${x} ${y}q14 -14 28 0q-14 12 -28 0Z" transform="rotate(${i * 40} ${x! + 14} ${y})"/>`,
    )
    .join('')}</g>`,
);
/**
 * The missing wedge as a form of its own, so it can be pulled away. The strands between it and the
 * wheel are drawn in the Pizza card in card coordinates, and must be moved by hand if either piece
 * moves.
 */
const slice = form(
  210,
  110,
  '<path filter="url(#ink-m)" fill="url(#mustard)" d="M6 46L180 6Q214 40 196 96Z"/><path fill="#FFE08A" d="M24 48L164 18Q184 44 172 82Z"/><g filter="url(#ink-s)" fill="url(#coral)"><ellipse cx="120" cy="40" rx="24" ry="12"/><ellipse cx="140" cy="66" rx="22" ry="11"/></g><path d="M74 46q12 -10 24 0q-12 10 -24 0Z" fill="#5FA84E"/>',
);

/**
 * Seventy grains on a mound. Their x runs from 46 to 553 and their y from 70 to 149, which keeps
 * them on the rice. An ellipse without cx or cy sits at its group's origin, so translate places it
 * and rotate then spins it on the spot. For i = 2 that is (156, 72) turned 134 degrees.
 */
const riceBed = form(
  600,
  170,
  `<path filter="url(#ink-l)" fill="url(#white)" d="M30 60Q60 10 300 14Q540 10 570 60Q596 130 560 156Q300 172 40 156Q4 130 30 60Z"/><g fill="#EBDDE0">${range(70, i => `<ellipse transform="translate(${46 + ((i * 309) % 508)} ${70 + ((i * 41) % 80)}) rotate(${(i * 67) % 180})" rx="12" ry="5"/>`)}</g>`,
);
/**
 * Kept apart from riceBed because the cat goes between them in the Sushi card, with the fish
 * listed last, like a blanket.
 */
const salmon = form(
  380,
  190,
  '<path filter="url(#ink-l)" fill="url(#coral)" d="M10 70Q40 4 200 6Q350 6 370 80Q384 150 366 180Q200 190 20 178Q-4 130 10 70Z"/><g stroke="#FFE0CC" stroke-width="10" fill="none" stroke-linecap="round" opacity=".85"><path d="M70 34Q40 100 66 168M140 18Q106 100 136 176M212 16Q180 100 210 178M284 24Q256 100 284 176M340 50Q320 110 340 170"/></g>',
);
/**
 * Painted from the inside out: drink, ice, lemon, bubbles, and then the half-clear glass over them
 * all. Bubble centres stay between y 130 and 359, so even the largest, with radius 7, keeps below
 * the surface ellipse, which ends at 120, and above the bottom at 384.
 */
const tumbler = form(
  300,
  400,
  `<path fill="#FFDF58" opacity=".94" d="M32 96H268L246 384Q150 400 54 384Z"/><ellipse cx="150" cy="98" rx="118" ry="22" fill="#FFF3A8"/><g fill="#fff" opacity=".5"><rect x="70" y="150" width="64" height="58" rx="10" transform="rotate(-12 100 180)"/><rect x="160" y="210" width="62" height="56" rx="10" transform="rotate(16 190 240)"/><rect x="86" y="280" width="58" height="52" rx="10" transform="rotate(6 110 300)"/></g><g transform="translate(196 150)"><circle r="42" fill="#FDC544"/><circle r="34" fill="#FFF6CC"/><path d="M0 -32V32M-28 -16L28 16M-28 16L28 -16" stroke="#FDC544" stroke-width="5"/></g><g fill="#fff" opacity=".8">${range(14, i => `<circle cx="${70 + ((i * 53) % 160)}" cy="${130 + ((i * 71) % 230)}" r="${3 + (i % 3) * 2}"/>`)}</g><path d="M22 40H278L250 388Q150 406 50 388Z" fill="url(#glass)" opacity=".45" stroke="#8FBFCB" stroke-width="6"/><path d="M50 70L70 350" stroke="#fff" stroke-width="12" opacity=".8" stroke-linecap="round"/>`,
);
/**
 * The handle is one curve stroked twice, 36 wide in the dark colour and 26 in the light, which
 * leaves an edge of 5 on each side. It comes before the body so that its cut ends are hidden. The
 * body centres on x 205 and not on the middle of the 470 box, because the handle takes up the
 * right.
 */
const mug = form(
  470,
  330,
  '<path d="M380 90Q460 80 456 160Q446 236 366 238" fill="none" stroke="#CE4C5C" stroke-width="36"/><path d="M380 90Q460 80 456 160Q446 236 366 238" fill="none" stroke="#F47C62" stroke-width="26"/><path filter="url(#ink-l)" fill="url(#coral)" d="M20 44Q205 106 390 44L370 296Q205 340 40 296Z"/><path d="M205 190C150 152 158 106 192 110Q204 114 205 130Q206 114 218 110C252 106 260 152 205 190Z" fill="#FFFCF0" transform="translate(0 30)"/>',
);
/**
 * The surface of the cocoa and the far rim. The Hot Chocolate card lists this, then the bear, then
 * mug, so the bear sits in the cup with its front wall before him.
 */
const cocoaTop = form(
  380,
  80,
  '<ellipse filter="url(#ink-m)" cx="190" cy="40" rx="186" ry="36" fill="url(#coral)"/><ellipse cx="190" cy="40" rx="166" ry="27" fill="#7A4238"/><path d="M70 34Q130 22 190 32T310 34" stroke="#B4705A" stroke-width="7" fill="none" stroke-linecap="round"/>',
);
/**
 * Plain markup and not a form, because it is worn by the bear as a string. x and y are the top
 * left corner; the card shifts it by -31, half of the 62 width, to centre it.
 */
const marshmallow = (x: number, y: number) =>
  `<g filter="url(#ink-s)" fill="url(#white)"><rect x="${x}" y="${y}" width="62" height="42" rx="16"/></g>`;

/**
 * The scoops come before the glass, whose fill at .85 lets their lower parts show through faintly
 * below its rim at y 220.
 */
const sundae = form(
  430,
  470,
  `<path filter="url(#ink-m)" fill="url(#tin)" d="M196 370H234V430Q300 436 300 462H130Q130 436 196 430Z"/><g filter="url(#ink-l)"><circle cx="215" cy="96" r="88" fill="url(#rose-o)"/><circle cx="126" cy="206" r="92" fill="url(#cream-o)"/><circle cx="304" cy="206" r="92" fill="url(#leaf-o)"/></g><path filter="url(#ink-m)" fill="url(#brown)" d="M130 80Q140 8 215 6Q290 8 300 80Q290 120 276 84Q262 70 252 110Q240 138 228 96Q206 70 196 100Q184 124 172 90Q150 70 146 96Q134 108 130 80Z"/><path fill="#CDEBE8" opacity=".85" stroke="#8FBFCB" stroke-width="6" d="M20 220H410Q390 370 215 378Q40 370 20 220Z"/><path d="M60 246Q76 320 130 346" stroke="#fff" stroke-width="12" fill="none" opacity=".85" stroke-linecap="round"/>`,
);
/**
 * Six pancakes from the bottom up, each 44 higher than the last but 64 thick, so each overlaps the
 * one below by 20. The remainders shift the ends a little: the left edge starts at 16, 29 and 24
 * for the first three. The lid and the syrup follow the loop, as they lie on top.
 */
const stack = form(
  460,
  330,
  `${range(6, i => `<path filter="url(#ink-m)" fill="url(#wood)" d="M${16 + ((i * 13) % 18)} ${286 - i * 44}Q${8 + ((i * 13) % 18)} ${258 - i * 44} 60 ${250 - i * 44}H400Q${456 - ((i * 7) % 16)} ${258 - i * 44} ${446 - ((i * 7) % 16)} ${288 - i * 44}Q430 ${314 - i * 44} 230 ${314 - i * 44}Q30 ${314 - i * 44} ${16 + ((i * 13) % 18)} ${286 - i * 44}Z"/><path d="M40 ${272 - i * 44}Q230 ${290 - i * 44} 420 ${272 - i * 44}" stroke="#FFE2B0" stroke-width="9" fill="none" opacity=".85"/>`)}<ellipse cx="230" cy="42" rx="192" ry="30" fill="#D99A5C"/><path filter="url(#ink-m)" fill="url(#clay)" d="M90 40Q120 18 230 18Q340 18 380 42Q396 60 392 120Q392 150 376 150Q362 150 362 116Q356 80 338 92Q326 100 330 190Q330 224 312 224Q294 224 296 180Q296 90 270 78Q230 70 200 76Q176 80 176 128Q174 150 160 150Q146 150 146 120Q146 70 90 40Z"/>`,
);
const butter = form(
  130,
  60,
  '<path filter="url(#ink-s)" fill="url(#gold)" d="M6 22L70 4L126 20L124 42L62 58L8 42Z"/><path d="M6 22L64 38L126 20M64 38L62 58" stroke="#EC9430" stroke-width="3" fill="none"/>',
);
/**
 * Only the front of the bowl. In the Fruit Salad card the hedgehog and the fruit in the bowl are
 * listed before it, so it hides their lower parts.
 */
const bowl = form(
  480,
  190,
  '<path filter="url(#ink-l)" fill="url(#sky)" d="M6 20Q240 66 474 20Q470 150 330 182H150Q10 150 6 20Z"/><path d="M34 76Q240 120 446 76" stroke="#FFFCF0" stroke-width="12" fill="none" stroke-dasharray="4 26" stroke-linecap="round"/>',
);

/**
 * The view for the window in the Hot Chocolate card, drawn from its own zero point. For i = 5 the
 * flake is at (45, 15) with radius 5. The snowbank comes last and covers the flakes that fall low.
 */
const snowy = `${wash('frost', ['#6C8CC8', '#B8CCE8', '#F0E4F0'], [-20, 300])}<g fill="#fff">${range(26, i => `<circle cx="${(i * 61) % 260}" cy="${(i * 47) % 220}" r="${3 + (i % 3)}"/>`)}<path d="M0 190Q80 150 160 186T400 180V300H0Z"/></g>`;
/**
 * Two wisps rising from (x, y), the second 50 to the right and 10 higher. The t command mirrors
 * the curve before it, which gives each wisp its S shape. steam(600, 280) climbs from 280 to 152.
 */
const steam = (x: number, y: number) =>
  back(
    `<path d="M${x} ${y}q-24 -34 0 -64t0 -64M${x + 50} ${y - 10}q-20 -30 0 -54t0 -54" stroke="#fff" stroke-width="13" fill="none" stroke-linecap="round" opacity=".6" filter="url(#blur4)"/>`,
  );

/**
 * Each key is a card's title, and its list goes from the back of the scene to the front, so moving
 * an entry changes what covers what. Croissant is the one scene that hands laid its own wall
 * print, a muted violet for its dark wall, where the rest take white. satisfies checks the shape
 * without widening the type of the export.
 */
export default {
  light: cardLight([300, -80], '#FFF0B8', '#A85A7E', { lamps: 0.1 }),
  cover: [...laid(mint, cherry), put(plate(560), 455, 640, 1), put('cake', 455, 600, 2.4)],
  cards: {
    // Heave.
    Pizza: [
      ...laid(mint, cherry),
      put('bottle', 130, 416, 1.2),
      put(wheel, 330, 574, 0.94),
      put(slice, 650, 536, 1),
      back(
        '<path d="M440 466Q500 500 560 474M470 486Q520 516 580 486M500 500Q540 524 600 494" stroke="#FFE08A" stroke-width="9" fill="none" stroke-linecap="round"/>',
      ),
      put('mouse', 782, 540, 0.86, { flip: true }),
      put('mouse', 740, 586, 0.86, { flip: true }),

      put('paprika', 700, 420, 0.8),
    ],
    // Do not disturb, do not dip.
    Sushi: [
      ...laid(sky, ['#B9744C', '#8E5440'], 'stripes'),
      put('bamboo', 90, 420, 0.6),
      put('caddies', 770, 406, 0.9),
      put(riceBed, 455, 600, 0.94),
      put(
        animal(
          {
            kind: 'cat',
            fur: 'url(#white)',
            pale: '#FFFDF6',
            iris: '#8CC86E',
            face: '<path d="M-110 -90H-6Q4 -40 -24 -14Q-60 20 -110 10Z" fill="#EE9450"/>',
          },
          'lie',
          { eyes: 'shut' },
        ),
        430,
        500,
        0.84,
      ),
      put(salmon, 560, 520, 0.86),
      put('chopsticks', 800, 600, 1.1),
    ],
    // Something is biting.
    Croissant: [
      ...laid(['#4A4C92', '#8A6CB4'], ['#F6E2F0', '#B494D0'], 'dots', '#6A60A8'),
      back(starry(30, 330)),
      put('candle', 130, 470, 1.2),
      put(plate(420), 350, 590, 1),
      put('croissant', 350, 570, 2.3),
      put('star-fisher', 430, 380, 0.86),
      put('cup', 660, 580, 2.3),
    ],
    // The pool is open.
    Lemonade: [
      ...laid(['#9CDCE0', '#5FB4C8'], ['#FFFCF0', '#F2A07C'], 'stripes'),
      put('crate-lemons', 180, 440, 1),
      put(tumbler, 455, 600, 1),
      put('rubber-duckling', 400, 316, 0.9, { on: 'air' }),
      put('frog', 516, 318, 0.8, { on: 'air' }),
      put('parasol', 660, 580, 0.56, { turn: 10 }),
      put('flip-flops', 730, 600, 0.8),
      put('lemons', 250, 590, 1.3),
    ],
    // Just until his paws are warm.
    'Hot Chocolate': [
      ...laid(berry, ['#FFF6EA', '#D9788C'], 'checks'),
      pane(70, 70, 230, 240, snowy),
      put(cocoaTop, 433, 346, 1),
      put(
        animal({ kind: 'bear', fur: 'url(#wood)', pale: '#FFE9C8' }, 'peek', {
          eyes: 'glad',
          wears: `<g transform="translate(-31 -116)">${marshmallow(0, 0)}</g>`,
        }),
        425,
        356,
        0.96,
      ),
      put(mug, 460, 600, 0.98),
      steam(600, 280),
      put('cookies', 740, 590, 1.5),
      put('gingerbread', 800, 470, 0.9),
    ],
    // Fresh snow, strawberry.
    'Ice Cream': [
      ...laid(sky, ['#FFFCF0', '#F2A0B4'], 'dots'),
      put(sundae, 455, 620, 0.94),
      put('penguin-skater', 455, 204, 0.56),

      put('cherries', 200, 590, 1.1),
      put('ski-rack', 740, 590, 0.46),
    ],
    // First down, before the syrup sets.
    Pancakes: [
      ...laid(peach, ['#FFFCF0', '#7CBEB4'], 'checks'),
      put(plate(620), 440, 640, 1),
      put(stack, 440, 600, 0.96),
      put(butter, 450, 336, 1.5),
      put('mouse', 452, 296, 1.3),
      put('honey', 780, 570, 1.3),
      put('berries', 190, 610, 1.3),
    ],
    // He only rolled over once.
    'Fruit Salad': [
      ...laid(lemon, ['#FFFCF0', '#86BC6E'], 'checks'),
      put('hedgehog', 440, 466, 3.1),
      put('strawberry', 400, 270, 0.86, { turn: -14 }),
      put('grapes', 510, 280, 0.8, { turn: 12 }),
      put('cherries', 320, 310, 0.7, { turn: -20 }),
      put('bananas', 450, 230, 0.9, { turn: 6 }),
      put('pineapple', 590, 350, 0.6, { turn: 30 }),
      put(bowl, 450, 600, 1.04),
      put('melon', 770, 590, 1.1),
    ],
  },
} satisfies CardSetPictures;
