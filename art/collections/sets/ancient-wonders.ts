/*
 * Draws the cover and the cards of a set of ancient monuments as lists of SVG layers. Small
 * helpers return SVG strings or finished layers, the monuments are built once as forms when the
 * module loads, and the table at the end places them among scenery and animals. Coordinates are
 * written by hand, and some cards repeat numbers from a monument's drawing, so the two have to
 * change together. Gradients, filters and symbols are referred to by id and must be defined in the
 * finished picture.
 */
import { animal } from '../animals';
import { back, type CardSetPictures, cardLight, far, form, put } from '../picture';
import { cloud, glow, hills, starry, sun, wash, water } from '../scenery';

/**
 * Joins the pieces for 0 up to count − 1 with no separator. A count of 0 gives an empty string,
 * which the pyramid relies on: its first row asks for no joints.
 */
const range = (count: number, draw: (i: number) => string) => Array.from({ length: count }, (_, i) => draw(i)).join('');

/** Gold dust in the air, two thousand years ago. */
const antique = (line: number, sunX = 700) =>
  wash('sky', ['#E8965A', '#F6BE72', '#FFE2A0', '#FFF3CC'], [-40, line + 10]) +
  sun(sunX, 150, 56, '#FFF6CC') +
  cloud(200, 130, 0.9, '#FFE9C8') +
  cloud(520, 210, 0.6, '#FFE9C8');
/**
 * y is the upper edge of the ground. The two ripples keep a fixed distance from it, so sand(450)
 * starts them at 500 and 570.
 */
const sand = (y: number) =>
  back(
    wash('sand', ['#F6D08E', '#E2A868', '#B87650'], [y, 760]),
    `<path d="M-40 ${y + 50}Q200 ${y + 20} 455 ${y + 46}T950 ${y + 40}M-40 ${y + 120}Q260 ${y + 90} 500 ${y + 124}T950 ${y + 110}" stroke="#A8683E" stroke-width="6" fill="none" opacity=".35"/>`,
  );
/**
 * The 17 joints fan out from the middle to suggest depth: they are 70 apart at y but 170 apart at
 * 760. Joint 8 is upright at 455, while joint 9 runs from 525 to 625. The cross joints follow the
 * same idea, with gaps of 34, 50 and 66 growing towards the viewer.
 */
const paving = (y: number) =>
  back(
    wash('paving', ['#F8E2BC', '#DDB088', '#AC7460'], [y, 760]),
    `<path d="${range(17, i => `M${455 + (i - 8) * 70} ${y}L${455 + (i - 8) * 170} 760`)}M-40 ${y + 34}H950M-40 ${y + 84}H950M-40 ${y + 150}H950" stroke="#8A5248" stroke-width="4" opacity=".3"/>`,
  );

/**
 * top and foot are y values, so foot must be the larger. With x 144 and wide 40 the shaft spans
 * 144 to 184 and splays by 3 on each side at the foot, the grooves fall at 154, 164 and 174, and
 * the gold bands reach 8 further out. The bands come last because they hide the ends of the
 * grooves.
 */
const column = (x: number, top: number, foot: number, wide: number) =>
  `<path filter="url(#ink-s)" fill="url(#cream)" d="M${x} ${top}H${x + wide}L${x + wide + 3} ${foot}H${x - 3}Z"/><path d="M${x + wide * 0.25} ${top + 14}V${foot - 10}M${x + wide * 0.5} ${top + 14}V${foot - 10}M${x + wide * 0.75} ${top + 14}V${foot - 10}" stroke="#C9935C" stroke-width="3" opacity=".6"/><path filter="url(#ink-s)" fill="url(#gold)" d="M${x - 8} ${top}H${x + wide + 8}V${top + 14}H${x - 8}ZM${x - 8} ${foot - 12}H${x + wide + 8}V${foot}H${x - 8}Z"/>`;

/**
 * Eight course lines lie 44 apart, each reaching 42 further to both sides, which roughly follows
 * the slope. Row i gets i upright joints centred on 340: row 1 has one at 340, row 2 has 298 and
 * 382, row 3 has 256, 340 and 424. The i / 2 term is what shifts alternate rows by half a block,
 * as in real masonry.
 */
const pyramid = form(
  680,
  400,
  `<path filter="url(#ink-l)" fill="url(#cream)" d="M340 34L676 396H4Z"/><path fill="#D9A06C" opacity=".4" d="M340 34L676 396H430Z"/><path d="${range(8, i => `M${340 - 42 * (i + 1)} ${40 + 44 * (i + 1)}H${340 + 42 * (i + 1)}`)}" stroke="#C08A5C" stroke-width="5" opacity=".6"/><path d="${range(8, i => range(i, k => `M${340 + 84 * (k + 0.5 - i / 2)} ${84 + 44 * i}v-42`))}" stroke="#C08A5C" stroke-width="4" opacity=".5"/>`,
);
/**
 * A bare string around the wearer's origin, so that it can go into an animal's wears option. The
 * shape is open below y −50 to leave the face free. The cat's card enlarges it by 1.24, which
 * widens that opening from about 84 to 104 on each side.
 */
const nemes =
  '<path filter="url(#ink-m)" fill="url(#gold)" d="M-104 8Q-100 -100 0 -104Q100 -100 104 8L128 108Q96 120 76 104L84 -6Q60 -50 0 -50Q-60 -50 -84 -6L-76 104Q-96 120 -128 108Z"/><path d="M-108 30L-82 24M-112 58L-80 52M-118 86L-78 80M108 30L82 24M112 58L80 52M118 86L78 80M-60 -86L-50 -46M-20 -102L-16 -52M60 -86L50 -46M20 -102L16 -52" stroke="#3E6CB0" stroke-width="11" stroke-linecap="round"/>';
/**
 * x and y are the top left corner in the scene's coordinates. The pyramid card paints the lumps
 * after the pyramid, so they lie on it, but they don't follow when the pyramid is moved.
 */
const sugar = (x: number, y: number) =>
  `<path filter="url(#ink-s)" fill="url(#white)" d="M${x} ${y}H${x + 34}V${y + 30}H${x}Z"/>`;

/**
 * Four tiers are painted from the top down, so the plants on a lower tier fall over the foot of
 * the wall above. Those walls end 4 units short of the next one, and the greenery at the lip
 * covers the joint.
 */
const terraces = form(
  700,
  460,
  range(4, i => {
    // Tier 0 is the narrow top one. The second expression comes down to 20 + i × 108, so the
    // corners are 242, 20 then 168, 128 then 94, 236 and finally 20, 344.
    const [left, top] = [20 + (3 - i) * 74, 20 + (3 - (3 - i)) * 108];
    // Taking left off both sides keeps each tier centred in the 700 units: the widths are 216,
    // 364, 512 and 660.
    const wide = 700 - 2 * left;
    // Arches are counted with floor so that the last one stays inside the wall: 216 / 74 gives 2
    // and 660 / 74 gives 8. Plants use ceil, because they may spill past the corner. Adding i to k
    // shifts the blossom colours by one per tier, so the same colour doesn't stand in a straight
    // column down the left side.
    return `<path filter="url(#ink-l)" fill="url(#clay)" d="M${left} ${top + 20}H${left + wide}V${top + 124}H${left}Z"/>${range(Math.floor(wide / 74), k => `<path fill="#8E4A48" opacity=".75" d="M${left + 26 + k * 74} ${top + 124}V${top + 74}q20 -30 40 0V${top + 124}Z"/>`)}${range(Math.ceil(wide / 56), k => `<use href="#${k % 3 ? 'herb-leaf' : 'herb-pine'}" transform="translate(${left + 14 + k * 56} ${top + 12}) scale(.9)"/>`)}${range(Math.ceil(wide / 94), k => `<use href="#ivy-${k % 2 ? 'leaf' : 'moss'}" transform="translate(${left + 30 + k * 92} ${top + 56}) scale(.8)"/>`)}${range(Math.ceil(wide / 80), k => `<use href="#blossom-${['rose', 'white', 'coral', 'violet'][(k + i) % 4]}" transform="translate(${left + 30 + k * 78} ${top + 4}) scale(.9)"/>`)}`;
  }),
);

/**
 * The eight columns start at 58 and stand 86 apart, the last ending at 700 with the back wall. The
 * beam and the steps are painted after them to cover their tops at 148 and their feet at 382. The
 * temple card draws two of these columns again, so start, spacing and width are shared with it.
 */
const temple = form(
  760,
  430,
  `<path fill="#9C5A50" d="M60 150H700V380H60Z"/>${range(8, i => column(58 + i * 86, 148, 382, 40))}<path filter="url(#ink-m)" fill="url(#cream)" d="M20 112H740V150H20Z"/><path filter="url(#ink-l)" fill="url(#coral)" d="M10 114L380 8L750 114Z"/><path fill="#FFE9C0" d="M90 102L380 26L670 102Z"/><path d="M380 92C336 62 342 34 364 37Q378 40 380 52Q382 40 396 37C418 34 424 62 380 92Z" fill="#3E6CB0"/><path filter="url(#ink-m)" fill="url(#cream)" d="M30 380H730V402H30ZM0 402H760V428H0Z"/><path d="M30 131H730" stroke="#3E6CB0" stroke-width="9" stroke-dasharray="22 14"/>`,
);

/**
 * The nine wreath leaves sit on an ellipse around 210, 136. The angles run from 3.5 to 6.14
 * radians, where the sine is negative, so they stay on the upper half: leaf 0 lands near 133, 114.
 * The centre is repeated inside rotate because without it a leaf would swing around the drawing's
 * origin instead of turning on the spot.
 */
const zeus = form(
  420,
  560,
  `<path filter="url(#ink-l)" fill="url(#gold)" d="M60 120Q60 40 210 40Q360 40 360 120V540H60Z"/><path filter="url(#ink-m)" fill="url(#coral)" d="M92 130Q92 74 210 74Q328 74 328 130V420H92Z"/><path filter="url(#ink-l)" fill="url(#cream)" d="M130 250Q210 210 290 250Q316 330 312 390L340 520H80L108 390Q104 330 130 250Z"/><path d="M140 270Q220 330 300 400M160 400L140 510M210 400V512M260 400L280 510" stroke="#D9B48C" stroke-width="8" fill="none"/><path filter="url(#ink-m)" fill="url(#skin1)" d="M140 160Q140 96 210 96Q280 96 280 160Q280 236 210 240Q140 236 140 160Z"/><g filter="url(#ink-m)" fill="url(#white)"><path d="M134 176Q150 190 176 186Q210 172 244 186Q270 190 286 176Q304 250 250 290Q210 318 170 290Q116 250 134 176Z"/><path d="M132 150Q116 84 170 84Q210 56 250 84Q304 84 288 150Q270 112 210 116Q150 112 132 150Z"/></g><path d="M168 152q12 10 24 0M228 152q12 10 24 0M190 214q20 14 40 0" stroke="#5B3438" stroke-width="6" fill="none" stroke-linecap="round"/><g fill="#7DB56C">${range(9, i => `<ellipse cx="${210 + 82 * Math.cos(3.5 + i * 0.33)}" cy="${136 + 62 * Math.sin(3.5 + i * 0.33)}" rx="16" ry="8" transform="rotate(${i * 18 - 50} ${210 + 82 * Math.cos(3.5 + i * 0.33)} ${136 + 62 * Math.sin(3.5 + i * 0.33)})"/>`)}</g><g filter="url(#ink-m)" fill="url(#skin1)"><path d="M112 270Q70 300 60 360L100 372Q110 330 140 310ZM308 270Q370 260 378 190L344 180Q336 224 290 240Z"/></g><path filter="url(#ink-s)" fill="url(#gold)" d="M380 70L330 150H358L338 230L412 134H378L404 70Z"/><path filter="url(#ink-m)" fill="url(#gold)" d="M40 516H380V556H40Z"/>`,
);

/**
 * Each roof step is 28 high but rises by only 27, so neighbours overlap by one unit and no gap
 * shows. Step 0 spans 64 to 496 and step 4 spans 224 to 336. The slab is painted after the columns
 * to cover their tops.
 */
const tomb = form(
  560,
  500,
  `<path filter="url(#ink-l)" fill="url(#cream)" d="M30 330H530V490H30Z"/><path d="M30 380H530M30 436H530" stroke="#D9B48C" stroke-width="5"/><path fill="#A8665C" d="M70 200H490V330H70Z"/>${range(7, i => column(64 + i * 66, 196, 332, 32))}<path filter="url(#ink-m)" fill="url(#cream)" d="M44 172H516V200H44Z"/>${range(5, i => `<path filter="url(#ink-s)" fill="url(#clay)" d="M${64 + i * 40} ${146 - i * 27}H${496 - i * 40}V${174 - i * 27}H${64 + i * 40}Z"/>`)}<path fill="#5A3038" d="M246 490V420Q280 384 314 420V490Z"/>`,
);

/**
 * The crown's rays fan out because their tips are 18 apart and their bases only 12. The sine lifts
 * the middle ones: the tips lie at y 40 at either end and at about 14 for ray 3.
 */
const colossus = form(
  520,
  600,
  `<g filter="url(#ink-l)" fill="url(#mustard)"><path d="M200 330L120 540H40L60 590H170L270 350ZM320 330L400 540H480L460 590H350L250 350Z"/><path d="M186 190Q260 160 334 190L340 340H180Z"/></g><path filter="url(#ink-m)" fill="url(#water)" d="M174 310H346L360 400Q260 430 160 400Z"/><g fill="#FFF3DC"><circle cx="200" cy="360" r="9"/><circle cx="240" cy="380" r="9"/><circle cx="290" cy="370" r="9"/><circle cx="326" cy="350" r="9"/></g><g filter="url(#ink-m)" fill="url(#mustard)"><path d="M190 200Q120 230 110 320L146 328Q160 270 208 250ZM330 200Q400 180 404 90L368 84Q360 150 312 170Z"/><path d="M204 120Q204 70 260 70Q316 70 316 120Q316 176 260 180Q204 176 204 120Z"/></g><g filter="url(#ink-s)" fill="url(#gold)">${range(7, i => `<path d="M${222 + i * 12} 84L${206 + i * 18} ${40 - Math.sin((i / 6) * 3.14) * 26}L${236 + i * 12} 80Z"/>`)}</g><path d="M230 118q10 9 20 0M270 118q10 9 20 0M240 148q20 16 40 0" stroke="#7A4630" stroke-width="6" fill="none" stroke-linecap="round"/><path filter="url(#ink-s)" fill="url(#gold)" d="M360 88H412L400 56H372Z"/><path filter="url(#ink-s)" fill="url(#coral)" d="M370 58Q360 20 386 0Q416 24 402 58Z"/>`,
);

/**
 * Three tiers stand on one another, and the coral bands are painted afterwards to hide the seams
 * at 330, 180 and 96. The flame, around y 60, has to keep its place, since the card aims its beam
 * at it.
 */
const pharos = form(
  330,
  620,
  `<path filter="url(#ink-l)" fill="url(#cream)" d="M50 330H280L296 612H34Z"/><path filter="url(#ink-l)" fill="url(#cream)" d="M96 180H234L244 330H86Z"/><path filter="url(#ink-m)" fill="url(#cream)" d="M126 96H204V182H126Z"/><g filter="url(#ink-s)" fill="url(#coral)"><path d="M40 316H290V338H40ZM84 168H246V188H84ZM114 88H216V104H114Z"/></g><path fill="#FFD060" d="M136 90V60Q165 20 194 60V90Z"/><path filter="url(#ink-s)" fill="url(#gold)" d="M118 60Q165 -10 212 60H196Q165 30 134 60Z"/><g fill="#A8665C"><path d="M150 612V540Q165 510 180 540V612ZM90 420V390q12 -18 24 0V420ZM152 420V390q12 -18 24 0V420ZM214 420V390q12 -18 24 0V420ZM118 260V232q11 -16 22 0V260ZM190 260V232q11 -16 22 0V260ZM154 150V128q11 -14 22 0V150Z"/></g><path d="M62 480H270" stroke="#3E6CB0" stroke-width="14" stroke-dasharray="28 17"/>`,
);

/**
 * x and y mark the ground at the left stone, and everything rises from there into negative y.
 * Translating before scaling keeps that point still at any size. The owl's height on the card
 * follows from this: 510 − 0.7 × 238 is about 343, the top of the right-hand lintel.
 */
const stones = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><ellipse cx="110" cy="4" rx="140" ry="16" fill="#3B2340" opacity=".25"/><g filter="url(#ink-m)" fill="url(#stone)"><path d="M8 0Q-2 -100 14 -190H72Q82 -90 70 0ZM150 0Q142 -90 152 -190H208Q222 -100 212 0Z"/><path d="M-12 -188Q-16 -236 0 -240Q110 -250 224 -238Q238 -210 230 -186Q110 -178 -12 -188Z"/></g><path d="M26 -60q14 8 26 0M168 -120q14 8 26 0M60 -214q30 8 60 0" stroke="#8A8296" stroke-width="5" fill="none" stroke-linecap="round"/></g>`;

/**
 * Entries paint from first to last. On the temple card a rabbit and the pig come after the temple,
 * so two columns are redrawn over them: 58 + 86 = 144 and 58 + 5 × 86 = 488, shifted by 75, which
 * is 455 − 760 / 2. If the temple moves or its spacing changes, these numbers must follow. The
 * lighthouse beam is tied in the same way: it starts at 455, 120 because 590 − 0.84 × (620 − 60)
 * puts the flame at about 120.
 */
export default {
  light: cardLight([650, -80], '#FFD98A', '#7E3E5E', { lamps: 0.3 }),
  cover: [
    far(antique(470, 180)),
    sand(460),
    put(pyramid, 455, 590, 1),
    put('cactus-bloom', 130, 620, 0.7),
    put('amphora', 790, 640, 1),
  ],
  cards: {
    // One lump or two million?
    'Great Pyramid': [
      far(antique(470, 170)),
      sand(450),
      put(pyramid, 540, 520, 0.98),
      back(sugar(470, 386), sugar(560, 296), sugar(596, 420)),
      put('sugar-ants', 640, 560, 1.2),
      put(
        animal({ kind: 'cat', fur: 'url(#straw)', pale: '#FFF1CC', iris: '#4E8EC8' }, 'lie', {
          eyes: 'shut',
          wears: `<g transform="scale(1.24)">${nemes}</g>`,
        }),
        270,
        610,
        0.74,
      ),
    ],
    // The gardeners do the hanging.
    'Hanging Gardens': [
      far(antique(480, 760), hills(470, 30, '#E2B070', 4)),
      sand(470),
      put(terraces, 455, 570, 0.94),
      put('sloth', 250, 300, 0.6, { on: 'hang' }),
      put('monkey-banana', 640, 250, 0.66, { on: 'hang' }),
      put('can-copper', 760, 600, 0.9),
      put('elephant-tiny', 140, 610, 1.1, { flip: true }),
    ],
    // Ninety-eight, ninety-nine ... coming!
    'Temple of Artemis': [
      far(antique(470, 130), hills(460, 30, '#D8B476', 7)),
      paving(470),
      put('guest-rabbit', 300, 470, 0.86),
      put(temple, 455, 530, 1),
      put('guest-rabbit', 262, 496, 0.84, { a: 'white' }),
      put('guest-pig', 606, 496, 0.84),
      back(`<g transform="translate(75 101)">${column(144, 148, 382, 40)}${column(488, 148, 382, 40)}</g>`),
      put('back-bear', 436, 606, 0.8, { b: 'sky' }),
    ],
    // Twice a year, behind the ears.
    'Statue of Zeus': [
      back(
        wash('hall', ['#8E4A50', '#C87A58', '#E8A870'], [-40, 480]),
        range(5, i => column(40 + i * 196, 20, 470, 50)),
      ),
      paving(470),
      back(glow(455, 260, 380, '#FFE2A0', 0.55)),
      put(zeus, 455, 590, 0.94),
      put('ladder', 270, 590, 1.1, { turn: 8 }),
      put('mouse', 300, 208, 0.7, { flip: true }),
      put('duster', 364, 190, 0.6, { turn: 60, on: 'hang' }),
      put('bucket', 690, 600, 0.8),
    ],
    // She thought of him in marble.
    Mausoleum: [
      far(
        wash('sky', ['#8A4A78', '#D87A68', '#F8BC78', '#FFE6AC'], [-40, 480]),
        starry(26, 180),
        hills(460, 40, '#B8706A', 6),
      ),
      paving(470),
      put(tomb, 455, 550, 0.9),
      put('pigeon', 424, 146, 0.8, { flip: true, a: 'stone' }),
      put('pigeon', 494, 146, 0.8, { a: 'stone' }),
      put('candle', 330, 590, 0.7),
      put('bouquet', 455, 600, 0.8),
      put('candle', 580, 590, 0.7),
    ],
    // Very good for drying.
    'Colossus of Rhodes': [
      far(antique(430, 150)),
      back(
        water(430, ['#FFD9A0', '#5FA8B4', '#2F6E9C'], '#FFF6DC'),
        '<path filter="url(#ink-m)" fill="url(#straw)" d="M-40 560H250V800H-40ZM660 560H950V800H660Z"/>',
      ),
      put(colossus, 455, 590, 0.88),
      back('<path d="M330 470Q455 500 580 470" stroke="#7A4630" stroke-width="5" fill="none"/>'),
      put('washing', 455, 474, 0.66, { on: 'hang' }),
      put('ship-card', 770, 540, 0.26, { on: 'air' }),
    ],
    // The moths have travelled far.
    'Lighthouse of Alexandria': [
      far(
        wash('sky', ['#6A3E78', '#C8686A', '#F8B070', '#FFE2A4'], [-40, 470]),
        starry(30, 200),
        glow(455, 130, 340, '#FFF0A8', 0.9),
        '<path d="M455 120L-60 10V250ZM455 120L970 10V250Z" fill="#FFF3B8" opacity=".4"/>',
      ),
      back(
        water(460, ['#F8B888', '#7E70A0', '#3E5A94'], '#FFE9BC'),
        '<path filter="url(#ink-m)" fill="url(#clay)" d="M190 600Q230 530 455 530T730 600L770 760H150Z"/>',
      ),
      put(pharos, 455, 590, 0.84),
      put('moth', 300, 110, 0.9, { on: 'hang', turn: 20 }),
      put('moth', 610, 90, 0.8, { on: 'hang', turn: -24 }),
      put('moth', 640, 210, 0.6, { on: 'hang', turn: -50 }),
      put('moth', 250, 230, 0.56, { on: 'hang', turn: 40 }),
      put('ship-card', 760, 560, 0.26),
    ],
    // What it was for: counting.
    Stonehenge: [
      far(
        wash('sky', ['#5A3E7C', '#B8606E', '#F4A46C', '#FFDF9C'], [-40, 480]),
        starry(40, 240),
        sun(455, 400, 60, '#FFE29A'),
        hills(460, 30, '#B87E62', 5),
      ),
      back(
        wash('heath', ['#C8B060', '#8E9850', '#5E7A50'], [470, 760]),
        stones(90, 510, 0.7),
        stones(640, 510, 0.7),
        stones(340, 560, 1),
      ),
      put('sheep-leap', 450, 300, 0.82, { on: 'air' }),
      put('sheep-knight', 760, 580, 0.7),
      put('sheep-nap', 170, 590, 0.7),
      put('owl', 700, 344, 0.66),
    ],
  },
} satisfies CardSetPictures;
