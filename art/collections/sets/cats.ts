/*
 * Draws the cover and the cards of a set of cats as lists of SVG layers, most of them set in
 * rooms. Each coat holds colours and markings, and animal turns it into a cat in a given pose,
 * with things to wear or hold. A few larger pieces are built once as forms when the module loads.
 * Constants are used while the module is still being read, so a coat or helper has to stand above
 * whatever calls it. In the table at the end, later entries cover earlier ones.
 */
import { animal, type Coat } from '../animals';
import { back, type CardSetPictures, cardLight, far, form, put } from '../picture';
import { curtains, glow, hills, pane, room, rug, starry, sun, wash } from '../scenery';

/**
 * Three strokes on the forehead and two on each cheek, mirrored around x 0. They form a plain
 * string for a coat's face, so the colour can differ from cat to cat.
 */
const stripes = (colour: string) =>
  `<g stroke="${colour}" stroke-width="11" stroke-linecap="round" fill="none"><path d="M0 -90V-44M-24 -90L-18 -50M24 -90L18 -50M-100 18L-72 20M-100 38L-74 36M100 18L72 20M100 38L74 36"/></g>`;
/**
 * The curved pairs at the sides are mirrored, but the four upright bars from x 70 to 214 exist on
 * the right only, so this drawing can't be treated as symmetrical.
 */
const bands = (colour: string) =>
  `<path d="M-120 110Q-80 120 -66 108M-124 150Q-90 160 -70 146M120 110Q80 120 66 108M124 150Q90 160 70 146M70 0V50M120 -10V44M170 -6V50M214 10V60" stroke="${colour}" stroke-width="13" stroke-linecap="round" fill="none"/>`;

const tabby: Coat = {
  ...{ kind: 'cat', fur: 'url(#stone)', pale: '#FFF8EC', iris: '#9CCB62' },
  ...{ face: stripes('#7E7484'), body: bands('#7E7484') },
};
/**
 * Here pale is darker than the fur, the reverse of the other coats, because this cat's points are
 * dark. The mask is two ellipses: a blurred, wider one first and a sharp one on top, so the edge
 * fades into the fur. The mirror uses this coat too, so cat and reflection change together.
 */
const siamese: Coat = {
  ...{
    kind: 'cat',
    fur: '#F7E6C8',
    pale: '#7A5248',
    ear: 'url(#brown)',
    tail: 'url(#brown)',
    paws: '#7A5248',
    iris: '#5CB6E8',
  },
  face: '<ellipse cy="34" rx="58" ry="48" fill="#7A5248" opacity=".55" filter="url(#blur12)"/><ellipse cy="38" rx="46" ry="38" fill="#8A5E50"/>',
};
const persian: Coat = {
  kind: 'cat',
  fur: 'url(#white)',
  pale: '#FFE9E4',
  iris: '#F2B04A',
  fluffy: true,
  paws: '#FFF8F0',
};
/**
 * The sleepy kitten spreads this coat and changes only the fur. Its stripes keep these two browns,
 * because the colours are already written into the face and body strings.
 */
const ginger: Coat = {
  ...{ kind: 'cat', fur: 'url(#clay)', pale: '#FFF1DC', iris: '#7CC08A' },
  ...{ face: stripes('#B4573C'), body: bands('#C0603E') },
};
const black: Coat = { kind: 'cat', fur: 'url(#iron)', pale: '#8E93AC', iris: '#FFD95A' };
/**
 * The patches are crossed: orange left and dark right on the face, dark left and orange right on
 * the body. A gap around the middle of the forehead stays white. The paw prints on the card repeat
 * the same two colours as literals and have to be changed along with them.
 */
const calico: Coat = {
  ...{ kind: 'cat', fur: 'url(#white)', pale: '#FFFDF6', iris: '#8CC86E', tail: 'url(#iron)' },
  face: '<path d="M-110 -90H-6Q4 -40 -24 -14Q-60 20 -110 10Z" fill="#EE9450"/><path d="M16 -90H110V30Q60 30 44 0Q16 -30 16 -90Z" fill="#5A5468"/>',
  body: '<circle cx="-96" cy="130" r="52" fill="#5A5468"/><circle cx="96" cy="120" r="50" fill="#EE9450"/>',
};
/**
 * The two curved lines are wrinkles on the forehead, unfilled so the skin shows between them.
 */
const sphynx: Coat = {
  ...{ kind: 'cat', fur: 'url(#skin1)', pale: '#FFEADC', paws: '#FFD9C4', ears: 'big', iris: '#6CC4D8' },
  face: '<path d="M-26 -58Q0 -66 26 -58M-20 -46Q0 -54 20 -46" stroke="#D8917C" stroke-width="4" fill="none" stroke-linecap="round"/>',
};

/**
 * A floor's two colours, shared by the cover and two cards. Without the tuple type TypeScript
 * would infer string[], which no longer promises exactly two. The 'honey' handed to put is the
 * name of a picture and has nothing to do with this.
 */
const honey: [string, string] = ['#EDBB84', '#C98A5C'];
/**
 * x and y are in the wearer's coordinates, not the scene's. The tabby gets 40, −104, to the right
 * and above its origin.
 */
const leaves = (x: number, y: number) =>
  `<g transform="translate(${x} ${y})"><use href="#daisy-rose" transform="scale(1.7)"/><path d="M14 12Q40 20 44 44Q18 42 10 18Z" fill="#6FAF58"/></g>`;
/**
 * Drawn 400 by 400, larger than the pane of 220 by 230 that shows it, so no edge of the view
 * appears. Its coordinates count from the pane's corner, which is why the sun can sit at 60, 60.
 */
const gardenView = `<rect width="400" height="400" fill="#BFE6EA"/>${sun(60, 60, 26)}<path d="M0 150Q90 100 180 140T400 120V400H0Z" fill="#9CCB86"/><path d="M0 200Q120 160 400 210V400H0Z" fill="#7DB56C"/>`;

/**
 * The reflection is a second siamese, drawn from the front while the card shows the cat from
 * behind. Only the svg of that animal is needed, and the clip path keeps it inside the glass.
 * Frame and glass differ by 24 in both radii, which makes an even gold rim. The clip is found by
 * its id, glassy, so no other shape in the same picture may use that name.
 */
const mirror = form(
  330,
  430,
  `<ellipse filter="url(#ink-m)" cx="165" cy="200" rx="160" ry="194" fill="url(#gold)"/><clipPath id="glassy"><ellipse cx="165" cy="200" rx="136" ry="170"/></clipPath><ellipse cx="165" cy="200" rx="136" ry="170" fill="#F9DCD2"/><g clip-path="url(#glassy)"><path d="M0 300H330V430H0Z" fill="#E2AE84"/><g transform="translate(-38 44) scale(.88)">${animal(siamese, 'sit', { eyes: 'open', wears: '<g transform="translate(0 86)"><use href="#blossom-coral" transform="translate(56 -156) scale(2)"/></g>' }).svg}</g><path d="M60 120L150 20M50 190L210 14" stroke="#fff" stroke-width="14" opacity=".45"/></g><path filter="url(#ink-s)" d="M110 386H220L250 428H80Z" fill="url(#gold)"/>`,
);

/**
 * The seven circles follow the opening. Their centres are at most about 40 apart with a radius of
 * 25, so they overlap, and the filter on the group treats them as one fluffy roll. The heart is
 * scaled before it is moved: its tip at 362, 74 lands at 543 − 170 = 373 and 111 − 30 = 81.
 */
const slipper = form(
  480,
  230,
  `<path filter="url(#ink-m)" fill="url(#brown)" d="M14 184H462Q474 222 440 224H40Q6 222 14 184Z"/><path filter="url(#ink-l)" fill="url(#violet)" d="M22 80Q120 120 236 62Q330 -6 424 74Q474 122 464 194H18Q4 130 22 80Z"/><g filter="url(#ink-s)" fill="url(#cream)">${[
    [26, 84],
    [60, 98],
    [98, 104],
    [138, 100],
    [176, 88],
    [212, 70],
    [240, 50],
  ]
    .map(([x, y]) => `<circle cx="${x}" cy="${y}" r="25"/>`)
    .join(
      '',
    )}</g><g filter="url(#ink-s)" fill="url(#rose)"><path d="M362 74C332 52 338 30 354 33Q362 36 362 46Q364 36 372 33C390 30 392 54 362 74Z" transform="translate(-170 -30) scale(1.5)"/></g>`,
);

/**
 * A low cushion, 150 high. The Persian is put 80 units above its foot and painted after it, so the
 * cat rests within the cushion and not on its upper edge. The gold knobs lie 22 from either side.
 */
const throne = form(
  560,
  150,
  '<path filter="url(#ink-m)" fill="url(#violet)" d="M24 30Q280 -14 536 30Q560 80 540 134Q280 160 20 134Q0 80 24 30Z"/><path d="M30 84Q280 116 530 84" stroke="#FDC544" stroke-width="9" fill="none"/><g filter="url(#ink-s)" fill="url(#gold)"><circle cx="22" cy="34" r="17"/><circle cx="538" cy="34" r="17"/><circle cx="22" cy="130" r="17"/><circle cx="538" cy="130" r="17"/></g>',
);

/**
 * Many positions depend on a neighbour. The jars stand at 172, just below the shelf's upper edge
 * at 170, so their feet touch the wood. The black cat's pickets are 60 wide and 84 apart, leaving
 * gaps of 24, and the cat comes after them to sit in front. The calico's prints run leftwards from
 * 600 to 132 in steps of 78, alternating between y 570 and 596 like left and right paws. In the
 * kitten's card the slipper comes first, so the kitten isn't hidden by it.
 */
export default {
  light: cardLight([300, -80], '#FFE0A0', '#8A5A8E', { lamps: 0.3 }),
  cover: [
    room({ wall: ['#FFD9BC', '#F6B79A'], floor: honey, pattern: 'dots', print: '#FFF2E0', line: 470 }),
    rug(455, 600, 380, 90, '#D9697A', '#FBD2C4'),
    put(animal(ginger, 'sit', { look: [1, 0.4] }), 400, 620, 1.22),
    put('twine', 690, 630, 1.5, { a: 'teal' }),
  ],
  cards: {
    // It was like that when I came.
    Tabby: [
      room({ wall: ['#FCE6C8', '#F3C9A4'], floor: honey, print: '#F9B9A0' }),
      pane(120, 112, 220, 230, gardenView),
      curtains(120, 112, 220, 230, 'coral'),
      put('picture', 740, 250, 0.9, { on: 'wall', turn: 7 }),
      rug(470, 540, 330, 62, '#5FA39A', '#CDE8D8'),
      back(
        '<path d="M596 560Q640 524 700 536Q770 520 812 552Q770 580 700 574Q640 584 596 560Z" fill="#6B4238"/><path d="M640 552l14 -6M690 560l16 2M740 546l10 6" stroke="#A87858" stroke-width="6" stroke-linecap="round"/>',
      ),
      put('pots-lying', 740, 556, 1),
      put(animal(tabby, 'sit', { eyes: 'wide', look: [-0.9, -0.8], wears: leaves(40, -104) }), 452, 560, 0.98),
    ],
    // Somebody finds somebody beautiful.
    Siamese: [
      room({ wall: ['#F6D3D6', '#E8A9B4'], floor: ['#E8B58C', '#C07C60'], print: '#FCEBE4', pattern: 'panels' }),
      put(mirror, 560, 500, 0.98, { on: 'wall' }),
      put('perfume', 800, 520, 0.9),
      put('vase', 120, 520, 1.1),
      put(
        animal(siamese, 'behind', { wears: '<use href="#blossom-coral" transform="translate(-58 -70) scale(2)"/>' }),
        300,
        580,
        0.92,
      ),
    ],
    // The staff is small but keen.
    Persian: [
      room({ wall: ['#D9E6CE', '#A9CBB4'], floor: honey, print: '#F6F3DC', pattern: 'dots' }),
      rug(455, 560, 390, 70, '#C75C72', '#F4B6A8'),
      curtains(-30, 40, 970, 300, 'plum'),
      put(throne, 490, 580),
      put(
        animal(persian, 'lie', {
          eyes: 'shut',
          wears:
            '<path filter="url(#ink-s)" fill="url(#gold)" d="M-46 -84L-56 -144L-26 -118L0 -154L26 -118L56 -144L46 -84Z"/><circle cy="-102" r="9" fill="#E4574F"/>',
        }),
        490,
        500,
        1.02,
      ),
      put('mouse-waving', 130, 560, 0.95),
      put('fan', 206, 470, 0.8, { turn: 16, on: 'hang' }),
      put('mouse-rider', 812, 566, 0.72, { flip: true }),
    ],
    // One of these loaves purrs.
    'Ginger Cat': [
      room({
        wall: ['#FBEFD4', '#F0CFA0'],
        floor: ['#C98F62', '#A3694C'],
        print: '#8CC6BC',
        pattern: 'tiles',
        line: 400,
        boards: false,
      }),
      back(
        '<rect x="-40" y="170" width="1000" height="20" fill="#A9714E"/><rect x="-40" y="190" width="1000" height="9" fill="#3B2340" opacity=".25"/>',
      ),
      put('jars', 170, 172, 0.9),
      put('flour', 350, 172, 0.72),
      put('honey', 470, 172, 0.8),
      put('jug', 720, 172, 0.62),
      back('<path d="M-40 430H950V800H-40Z" fill="#D9A070"/><path d="M-40 430H950V452H-40Z" fill="#F0C493"/>'),
      put('bread', 170, 500, 1.75),
      put(animal(ginger, 'curl', { eyes: 'shut' }), 462, 520, 0.8),
      put('bread', 746, 502, 1.75, { flip: true }),
      put('croissant', 240, 570, 1),
      put('bread', 650, 580, 1.3),
    ],
    // Two who are not afraid of the dark, together.
    'Black Cat': [
      far(
        wash('dusk', ['#34307A', '#7A58A8', '#E58FA0', '#FFC49A'], [-40, 500]),
        starry(50, 300),
        glow(500, 230, 330, '#FFE7A8', 0.6),
        '<circle cx="500" cy="230" r="140" fill="#FFF6D2"/><g fill="#F6DFA4"><circle cx="440" cy="170" r="20"/><circle cx="580" cy="270" r="26"/><circle cx="560" cy="150" r="14"/></g>',
        hills(420, 50, '#8A6AA8', 5),
        hills(450, 40, '#6A5494', 8),
      ),
      back(
        '<path d="M-40 470H950V506H-40ZM-40 560H950V596H-40Z" fill="#6C5A8C"/>',
        Array.from(
          { length: 12 },
          (_, i) =>
            `<path d="M${i * 84 - 24} 800V458L${i * 84 + 6} 424L${i * 84 + 36} 458V800Z" fill="#7E6A9C" stroke="#4A3C6C" stroke-width="5"/>`,
        ).join(''),
      ),
      put(animal(black, 'behind'), 430, 474, 0.82),
      put('mouse', 552, 474, 0.62),
      put('moth', 250, 190, 0.5, { on: 'hang', turn: 20 }),
    ],
    // How she got her colours.
    Calico: [
      room({ wall: ['#E4EEDC', '#BFD8C4'], floor: ['#E9C79C', '#C8956C'], print: '#F8D2A8' }),
      put('frames-lean', 140, 470, 1),
      put('paint-tins', 700, 500, 1.3),
      put('brushes-jar', 812, 470, 0.9),
      back(
        [0, 1, 2, 3, 4, 5, 6]
          .map(
            i =>
              `<g transform="translate(${600 - i * 78} ${570 + (i % 2) * 26}) rotate(-80) scale(.9)" fill="${i % 2 ? '#EE9450' : '#5A5468'}"><ellipse rx="13" ry="11"/><circle cx="-14" cy="-15" r="5.5"/><circle cy="-19" r="5.5"/><circle cx="14" cy="-15" r="5.5"/></g>`,
          )
          .join(''),
      ),
      put(
        animal(calico, 'sit', {
          eyes: 'glad',
          wears:
            '<path filter="url(#ink-s)" fill="url(#coral)" d="M-84 -78Q-70 -132 10 -126Q90 -120 82 -82Q0 -60 -84 -78Z"/><path d="M0 -126V-144" stroke="#CE4C5C" stroke-width="9" stroke-linecap="round"/>',
        }),
        420,
        540,
        1,
      ),
    ],
    // No fur, but a grandmother who knits.
    Sphynx: [
      room({ wall: ['#F2C6A8', '#D98E78'], floor: ['#C98A62', '#98604C'], print: '#F9DDC0', pattern: 'dots' }),
      put('fireplace', 610, 470, 0.82, { on: 'wall' }),
      back(glow(610, 420, 330, '#FFB45A', 0.5)),
      rug(400, 566, 340, 62, '#4F8F8A', '#F3D9A4'),
      put(
        animal(sphynx, 'sit', {
          eyes: 'glad',
          holds:
            '<path filter="url(#ink-m)" fill="url(#teal)" d="M-62 60Q-112 110 -114 196Q0 226 114 196Q112 110 62 60Z"/><path d="M-106 150Q0 182 106 150M-96 120Q0 150 96 120" stroke="#FFF3D8" stroke-width="11" stroke-dasharray="12 10" fill="none"/><path filter="url(#ink-s)" fill="url(#coral)" d="M-74 70Q0 116 74 70L80 98Q0 146 -80 98Z"/><path filter="url(#ink-s)" fill="url(#coral)" d="M28 106L66 96L84 172L44 180Z"/>',
        }),
        330,
        566,
        0.98,
      ),
      put('hot-bottle', 560, 566, 0.9),
    ],
    // Big enough for one.
    'Sleepy Kitten': [
      room({ wall: ['#CFC4EA', '#A99ACF'], floor: ['#D9A78C', '#A97266'], print: '#F5EFD8', pattern: 'dots' }),
      pane(
        590,
        84,
        200,
        240,
        `${wash('eve', ['#3C3F86', '#8A6CB4'])}<circle cx="60" cy="70" r="30" fill="#FFF3C4"/><circle cx="74" cy="62" r="27" fill="#4C4A92"/>${starry(20, 200, 2)}`,
      ),
      rug(430, 560, 360, 66, '#F0A8A8', '#FFF0DC'),
      put(slipper, 480, 584, 1.1),
      put(animal({ ...ginger, fur: 'url(#mustard)' }, 'peek', { eyes: 'shut' }), 348, 510, 1),
      put('mobile', 240, 40, 0.9, { on: 'hang' }),
    ],
  },
} satisfies CardSetPictures;
