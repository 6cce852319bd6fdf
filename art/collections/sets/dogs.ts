/*
 * Builds the pictures for a set of dog cards: a cover and eight scenes, all set in the same kind
 * of meadow. That helper returns two layers, sky and grass, which the scenes spread into their
 * lists before adding dogs and props. Its line moves the horizon and everything tied to it, and
 * the sky reaches 10 below the top of the grass so no seam shows. Coats are plain data describing
 * a breed, and a scene turns one into a figure by giving it a pose, an expression and extras to
 * hold or wear.
 */
import { animal, type Coat } from '../animals';
import { back, type CardSetPictures, cardLight, far, form, put } from '../picture';
import { cloud, hills, sun, tree, tufts, wash, water } from '../scenery';

/** Grass, hills and a good day. */
const meadow = (seed: number, sunX = 700, { line = 400, yonder = '', near = '' } = {}) => [
  far(
    wash('sky', ['#6FC0EA', '#AEE2EE', '#F3F8D8'], [-40, line + 60]),
    sun(sunX, 130, 46),
    cloud(180 + ((seed * 130) % 300), 120, 1),
    cloud(560 + ((seed * 90) % 240), 200, 0.7),
    hills(line, 60, '#A5D8A4', seed),
    hills(line + 30, 46, '#86C67C', seed + 3),
    yonder,
  ),
  back(
    wash('grass', ['#9AD05E', '#6DB553', '#4C9450'], [line + 50, 760]),
    `<path d="M-40 ${line + 54}Q455 ${line + 30} 950 ${line + 54}V${line + 70}H-40Z" fill="#9AD05E"/>`,
    near,
    tufts(line + 74, 700, '#3F8748', seed),
  ),
];

/**
 * The spread only groups the simple settings, with the two marking paths added after it. The face
 * patch mirrors around x 0 and widens from 28 at the forehead to 100 at the chin.
 */
const beagle: Coat = {
  ...{ kind: 'dog', fur: 'url(#clay)', pale: '#FFFAF0', ears: 'long', ear: 'url(#brown)', tail: 'url(#brown)' },
  face: '<path d="M-14 -90H14L20 -10Q54 20 50 90H-50Q-54 20 -20 -10Z" fill="#FFFAF0"/>',
  body: '<path d="M40 -10H250V70Q140 110 60 70Z" fill="#5A3C40"/>',
};
/**
 * Also the base of the topiary, so a change to kind or ears here reshapes the bush as well.
 */
const poodle: Coat = { kind: 'dog', fur: 'url(#rose)', pale: '#FFEDEE', ears: 'curls', paws: '#FFEDEE' };
/**
 * The one coat here that sets an iris colour and turns fluffy off. The mask is drawn as two
 * mirrored halves meeting at x 0, so edit both sides together.
 */
const husky: Coat = {
  ...{ kind: 'dog', fur: 'url(#dusk)', pale: '#FFFDF6', iris: '#7CD0F0', ears: 'prick', fluffy: false },
  face: '<path d="M0 -44Q14 -34 22 -22Q56 -40 66 0Q70 60 40 90H-40Q-70 60 -66 0Q-56 -40 -22 -22Q-14 -34 0 -44Z" fill="#FFFDF6"/>',
  body: '<path d="M-60 120Q100 150 300 120V200H-60Z" fill="#FFFDF6"/>',
};
/**
 * Each row must hold x, y and radius. The type allows shorter rows, and a missing radius would be
 * written into the markup as undefined. The circles have no fill, so the group around them sets
 * the colour.
 */
const dots = (at: number[][]) => at.map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}"/>`).join('');
/**
 * The spots are placed by hand and deliberately uneven, four on the face and five on the body.
 * Their colour is repeated in the butterflies of this dog's scene, so change both together.
 */
const dalmatian: Coat = {
  ...{ kind: 'dog', fur: 'url(#white)', pale: '#FFFDF8', ears: 'flop', ear: 'url(#iron)' },
  face: `<g fill="#4A4358">${dots([
    [-44, -40, 12],
    [10, -64, 9],
    [54, 30, 9],
    [-60, 44, 8],
  ])}</g>`,
  body: `<g fill="#4A4358">${dots([
    [-90, 130, 13],
    [-76, 176, 9],
    [84, 120, 12],
    [96, 170, 10],
    [0, 210, 10],
  ])}</g>`,
};
/**
 * The blaze grows from 20 wide at the top to 116 at the chin. The body patch is a pale band whose
 * upper edge sags in the middle.
 */
const corgi: Coat = {
  ...{ kind: 'dog', fur: 'url(#mustard)', pale: '#FFFAF0', ears: 'prick' },
  face: '<path d="M-10 -90H10L20 0Q60 10 58 90H-58Q-60 10 -20 0Z" fill="#FFFAF0"/>',
  body: '<path d="M-60 110Q100 150 300 120V200H-60Z" fill="#FFFAF0"/>',
};
/**
 * Here pale holds a dark brown, unlike in the other coats, so the paws get a light colour of their
 * own. The face adds only wrinkle lines, without a patch.
 */
const pug: Coat = {
  ...{ kind: 'dog', fur: 'url(#straw)', pale: '#6A4A4C', ears: 'flop', ear: 'url(#soil)', paws: '#FBE3B4' },
  face: '<path d="M-22 -52Q0 -66 22 -52M-16 -38Q0 -48 16 -38" stroke="#9C6C4C" stroke-width="5" fill="none" stroke-linecap="round"/>',
};
/**
 * Used on both the cover and the Golden Retriever card, so a change shows in two pictures.
 */
const retriever: Coat = { kind: 'dog', fur: 'url(#gold)', pale: '#FFF3D2', ears: 'flop', ear: 'url(#mustard)' };
/**
 * The length comes from longer, which no other coat sets. The three riders in the scene stand at x
 * 380, 470 and 570 by hand, so a shorter dog would mean moving them too.
 */
const dachshund: Coat = {
  kind: 'dog',
  fur: 'url(#oak)',
  pale: '#E9B98A',
  ears: 'long',
  ear: 'url(#brown)',
  longer: 290,
};

/**
 * Drawn for the head's coordinates, where y is negative above the middle. The seams come after the
 * crown and the button last, covering the point where they meet.
 */
const sniffer =
  '<path filter="url(#ink-s)" fill="url(#wood)" d="M-86 -78Q-76 -138 0 -140Q76 -138 86 -78Q0 -58 -86 -78Z"/><path d="M-50 -128L-40 -72M0 -140V-66M50 -128L40 -72M-80 -104Q0 -84 80 -104" stroke="#7A4238" stroke-width="5" fill="none" opacity=".6"/><circle cy="-142" r="10" fill="#C88A58"/>';
/**
 * The toes lie at negative y, so a turn of 0 points the paw up. SVG applies the list from right to
 * left: the stretch acts along the paw's own width, then it turns, then it moves into place.
 */
const print = (x: number, y: number, turn: number) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(1.3 1.050)" fill="#7A5238" opacity=".75"><ellipse rx="13" ry="11"/><circle cx="-14" cy="-15" r="5.5"/><circle cy="-19" r="5.5"/><circle cx="14" cy="-15" r="5.5"/></g>`;
/**
 * Sixteen prints, 22.5 degrees apart, follow a flattened ring. Adding 180 to the angle points the
 * toes along the path, clockwise on screen: at i = 4 the print lies at 455 by 636 with a turn of
 * 270, so it heads left. The path and the prints share the radii 330 and 76, which must change
 * together.
 */
const prints = `<ellipse cx="455" cy="572" rx="330" ry="76" fill="none" stroke="#E2C48C" stroke-width="58" opacity=".85"/>${Array.from(
  { length: 16 },
  (_, i) => {
    const around = (i / 16) * Math.PI * 2;
    return print(455 + Math.cos(around) * 330, 560 + Math.sin(around) * 76, (around * 180) / Math.PI + 180);
  },
).join('')}`;

/**
 * The fill is a parameter because the dog wears this crown in rose and the clipped bush wears the
 * same shape in green.
 */
const pompons = (fill: string) =>
  `<g filter="url(#ink-s)" fill="${fill}"><path d="M-64 -54Q-84 -110 -44 -122Q-28 -156 6 -144Q46 -152 56 -118Q84 -100 64 -54Q0 -34 -64 -54Z"/></g>`;
/**
 * Copies the poodle and replaces the colours after the spread; placed before it, they would be
 * overwritten by the dog's own. The pose matches the poodle's in the scene, which makes the
 * likeness plain.
 */
const topiary = animal({ ...poodle, fur: 'url(#leaf)', ear: 'url(#pine)', pale: '#CFE27A', paws: '#86BC4E' }, 'sit', {
  eyes: 'shut',
  wears: pompons('url(#pine)'),
});

/**
 * A mirrored pair, tilted 24 degrees in opposite directions around their own centres. They are
 * joined in front of the striped shirt in one string, so the shirt covers their inner ends.
 */
const wings =
  '<g fill="#E6F8FA" stroke="#8FBFCB" stroke-width="4" opacity=".92"><ellipse cx="-140" cy="70" rx="62" ry="36" transform="rotate(24 -140 70)"/><ellipse cx="140" cy="70" rx="62" ry="36" transform="rotate(-24 140 70)"/></g>';
/**
 * The two bands end close to the sides of the shirt, at 98 and 110 from the middle, and bow
 * downwards to suggest a round belly.
 */
const striped =
  '<path filter="url(#ink-m)" fill="url(#gold)" d="M-60 60Q-112 110 -114 196Q0 226 114 196Q112 110 60 60Z"/><path d="M-98 104Q0 134 98 104M-110 152Q0 184 110 152" stroke="#4A3A4A" stroke-width="22" fill="none"/>';
/**
 * The stalks end at 70 on either side and the knobs sit at 72, drawn later, so they hide the line
 * ends.
 */
const feelers =
  '<path d="M-30 -96Q-44 -140 -70 -142M30 -96Q44 -140 70 -142" stroke="#4A3A4A" stroke-width="6" fill="none"/><circle cx="-72" cy="-142" r="11" fill="#FDC544"/><circle cx="72" cy="-142" r="11" fill="#FDC544"/>';

/**
 * All four wings start at 0 by 0, so x and y place the body, and neither turn nor size shifts it.
 * The scene shrinks them from 1 to 0.6 as if they were flying off.
 */
const flutter = (x: number, y: number, size: number, turn: number) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})" fill="#4A4358"><path d="M0 0C-8 -26 -40 -28 -34 -4C-32 10 -14 10 0 0C14 10 32 10 34 -4C40 -28 8 -26 0 0Z"/><path d="M0 0C-18 6 -22 26 -8 24Q0 18 0 0C18 6 22 26 8 24Q0 18 0 0Z"/></g>`;

/**
 * The flags follow the cord by formula. The curve sags from 66 at its ends to 108 in the middle,
 * and each flag takes the height at its own centre, 32 + i * 78. The first gives 74 and the sixth
 * 107, just inside the thick cord. Changing the cord means changing 107, 42, 455 and 475 too.
 */
const flags = `<path d="M-20 66Q455 150 930 66" stroke="#B9784A" stroke-width="5" fill="none"/>${Array.from({ length: 12 }, (_, i) => `<path transform="translate(${10 + i * 78} ${(107 - 42 * ((32 + i * 78 - 455) / 475) ** 2).toFixed(0)})" d="M0 0H44L22 46Z" fill="${['#F47C62', '#FDC544', '#FFFCF0', '#4FA39A'][i % 4]}"/>`).join('')}`;
/**
 * An ordinary standing corgi with a collar. The leap comes from the scene, which places it high
 * above the bar at the same x of 420 and tilts it by 9.
 */
const leaping = animal(corgi, 'stand', {
  eyes: 'glad',
  tongue: true,
  holds: '<path d="M-70 84Q0 126 70 84" stroke="#E4574F" stroke-width="15" fill="none"/>',
});
/**
 * The white stripes are upright strokes 22 wide and 60 apart, running from 40 to 58, exactly the
 * height of the rail. Move the rail and they must move with it.
 */
const bar = form(
  340,
  110,
  '<g filter="url(#ink-s)"><path fill="url(#cream)" d="M10 20H34V104H10ZM306 20H330V104H306Z"/><path fill="url(#coral)" d="M0 40H340V58H0Z"/></g><path d="M50 40V58M110 40V58M170 40V58M230 40V58M290 40V58" stroke="#FFFCF0" stroke-width="22"/>',
);
/**
 * The disc is drawn after the pole and reaches down to 88, hiding the pole's top at 60.
 */
const busStop = form(
  90,
  260,
  '<path filter="url(#ink-s)" fill="url(#iron)" d="M40 60H50V256H40Z"/><circle filter="url(#ink-s)" cx="45" cy="46" r="42" fill="url(#gold)"/><path d="M24 54Q20 38 36 38H54Q70 38 66 54M20 54H70M34 64v-6M58 64v-6" stroke="#5A3C40" stroke-width="6" fill="none" stroke-linecap="round"/>',
);

/**
 * Each scene uses its own seed, so the hills, clouds and tufts can differ from card to card. The
 * three dots before meadow matter, because the layers must become separate entries of the list. In
 * the Husky scene the rope comes before the dog so that he can cover its end, and his cap is moved
 * by -176 and scaled by 1.25, which brings its lower edge from 106 to -43.5. The Dalmatian's hedge
 * alternates white and rose blossoms, 145 apart, starting with white.
 */
export default {
  light: cardLight([620, -80], '#FFF0A8', '#4E7A9E', { lamps: 0 }),
  cover: [
    ...meadow(4),
    put(animal(retriever, 'sit', { eyes: 'glad', tongue: true }), 420, 640, 1.24),
    put('ball', 690, 640, 1.5),
  ],
  cards: {
    // The trail is fresh, and leads right back here.
    Beagle: [
      ...meadow(1, 700, { near: tree(140, 470, 1.1) + tree(790, 480, 1.3, 'moss') + prints }),

      put(animal(beagle, 'sit', { eyes: 'wide', look: [0.7, 0.9], wears: sniffer }), 455, 600, 0.94),
      put('magnifier', 600, 506, 1.1, { on: 'hang', turn: -20 }),
    ],
    // The gardener had a model.
    Poodle: [
      ...meadow(2, 130, { line: 380 }),
      put('fence-low', 110, 470, 1.1),
      put('fence-low', 800, 470, 1.1),
      put(topiary, 640, 500, 0.78),
      put('flowerpot-clay', 640, 590, 1.5),
      put(animal(poodle, 'sit', { eyes: 'glad', wears: pompons('url(#rose)') }), 290, 590, 0.9),
      put('shears', 460, 590, 0.8),
    ],
    // Winter is what you make of it.
    Husky: [
      ...meadow(3, 200, {
        near: tree(760, 440, 0.8, 'pine') + tree(850, 460, 1, 'pine') + tree(680, 430, 0.5, 'pine'),
      }),
      put('sledge', 680, 580, 0.96),
      put('mouse-waving', 690, 548, 0.72),
      back('<path d="M400 470Q480 540 560 540" stroke="#CE4C5C" stroke-width="9" fill="none"/>'),
      put(
        animal(husky, 'stand', {
          tongue: true,
          holds: '<path d="M-74 84Q0 128 74 84M60 90Q120 120 200 90" stroke="#CE4C5C" stroke-width="15" fill="none"/>',
          wears:
            '<g transform="translate(-2 -176) scale(1.25)"><path filter="url(#ink-s)" fill="url(#teal)" d="M-54 94Q-50 40 0 38Q50 40 54 94Z"/><path filter="url(#ink-s)" fill="url(#cream)" d="M-60 84H60V106H-60Z"/><circle filter="url(#ink-s)" cy="32" r="17" fill="url(#cream)"/></g>',
        }),
        290,
        590,
        0.94,
      ),
    ],
    // Some of his spots had only been resting.
    Dalmatian: [
      ...meadow(5, 200, {
        line: 430,
        near: `<g fill="#5FA84E">${[0, 1, 2, 3, 4, 5, 6].map(i => `<use href="#bush-leaf" transform="translate(${30 + i * 145} ${482 + (i % 2) * 8}) scale(1.5)"/><use href="#blossom-${i % 2 ? 'rose' : 'white'}" transform="translate(${50 + i * 145} 456)"/>`).join('')}</g>`,
      }),
      put(animal(dalmatian, 'sit', { eyes: 'wide', look: [0.8, -0.9] }), 360, 600, 0.96),
      back(
        flutter(560, 300, 1, 20),
        flutter(640, 220, 0.86, -14),
        flutter(720, 290, 0.7, 30),
        flutter(760, 160, 0.66, -8),
        flutter(596, 130, 0.6, 14),
      ),
    ],
    // A personal best.
    Corgi: [
      ...meadow(6, 150, { near: flags }),
      put('trophy', 790, 570, 1.2),
      put(bar, 420, 596, 1),
      put(leaping, 420, 130, 0.9, { turn: 9, on: 'hang' }),
    ],
    // The bee is not convinced.
    Pug: [
      ...meadow(7, 740, { near: tree(110, 470, 1.2, 'moss') }),
      put('beehive', 130, 560, 1),
      put('sunflowers', 760, 580, 0.96),
      put(
        animal(pug, 'sit', { eyes: 'wide', look: [0.9, -0.4], holds: wings + striped, wears: feelers }),
        340,
        600,
        0.94,
      ),
      put('bumblebee', 600, 300, 1.2, { on: 'hang' }),
    ],
    // You threw one stick.
    'Golden Retriever': [
      ...meadow(8, 180, {
        line: 420,
        yonder: `<g transform="translate(0 -6)">${water(440, ['#BFE9F0', '#6FBCDC'], '#fff')}</g>`,
      }),
      put('logs', 660, 540, 1),
      put('wheelbarrow', 200, 560, 0.8),
      put(animal(retriever, 'sit', { eyes: 'glad', tongue: true }), 440, 590, 0.96),
      put('gnome', 610, 594, 0.84),
      put('boots', 730, 600, 0.8),
      put('tennis-racket', 300, 596, 0.8, { turn: 30 }),
      put('rubber-duckling', 820, 590, 0.9),
      put('alarm', 240, 606, 0.7),
    ],
    // Line four, all stops.
    Dachshund: [
      ...meadow(9, 500, {
        yonder: '<path d="M-40 470Q300 440 950 474V500Q400 466 -40 500Z" fill="#F0D9A8"/>',
        near: tree(90, 440, 0.7),
      }),
      put(busStop, 800, 540, 1.05),
      put(animal(dachshund, 'stand', {}), 400, 600, 0.86),
      put('rabbit-gardener', 380, 450, 0.5),
      put('hen', 470, 450, 0.9),
      put('hedgehog', 570, 452, 0.7),
      put('snail', 800, 596, 0.8, { flip: true }),
    ],
  },
} satisfies CardSetPictures;
