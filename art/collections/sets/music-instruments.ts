/*
 * Sets each instrument on a small velvet stage, as SVG markup. stage takes a trio of colours and
 * returns the backdrop and the curtained floor, and every scene spreads it in first. The
 * instruments drawn here, or called up by name, follow with their animals, and where there are
 * floating notes they come last, over the rest. Curtains, boards and light are symmetrical about x
 * 455, so a prop at that x stands in the middle.
 */
import { back, type CardSetPictures, cardLight, form, put } from '../picture';
import { wash } from '../scenery';

/**
 * The order matters, as stage takes the colours apart by position: light for the highlights, base
 * for the side curtains, the swags and every other fold, shade for the folds between and the dark
 * edges.
 */
type Velvet = [light: string, base: string, shade: string];
/**
 * All of these run from the lightest colour to the darkest. A trio in another order would still
 * compile, but the highlights would come out darker than the cloth.
 */
const wine: Velvet = ['#D9566C', '#A83254', '#64203F'];
const plum: Velvet = ['#A770B4', '#74488C', '#432A5E'];
const petrol: Velvet = ['#4FA39A', '#2D7478', '#1E4858'];
const night: Velvet = ['#6A78C4', '#454E9A', '#2A2C66'];
const amber: Velvet = ['#F0A24E', '#C86A3A', '#7E3A34'];

/** A small stage: velvet behind and to both sides, boards, a round light from above. */
function stage([light, base, shade]: Velvet, x = 455) {
  // The back curtain, in seventeen upright folds. They lie on a plain rectangle in the shade
  // colour, which shows where the curved edges leave gaps.
  const folds = Array.from({ length: 17 }, (_, i) => {
    // Starts at -40 and steps by 60, so the last fold begins at 920 and ends past the right side
    // of the backdrop at 950.
    const left = -40 + i * 60;
    // The hem is 62 wide against a step of 60, so each fold laps 2 over the next place. Odd folds
    // take the base colour and a highlight 12 wide, even ones the shade colour and a thin one of
    // 4, which makes them seem to stand forward and fall back.
    return `<path fill="${i % 2 ? base : shade}" d="M${left} -40H${left + 60}Q${left + 52} 200 ${left + 62} 470H${left}Q${left + 8} 200 ${left} -40Z"/><path d="M${left + 18} -40Q${left + 24} 200 ${left + 18} 460" stroke="${light}" stroke-width="${i % 2 ? 12 : 4}" opacity=".5" fill="none"/>`;
  });
  // The left curtain with its gold tie. The right one is the same markup under translate(910 0)
  // scale(-1 1), which sends x to 910 - x, so the edge at 150 lands at 760. Draw only the left
  // here, and the two stay alike.
  const side = `<path fill="${base}" d="M-40 -40H150Q150 160 70 290Q110 400 96 560H-40Z"/><path d="M20 -40Q26 160 0 300M80 -40Q84 140 36 280M124 -40Q120 120 62 270" stroke="${light}" stroke-width="9" fill="none" opacity=".55"/><path d="M150 -40Q150 160 70 290" stroke="${shade}" stroke-width="8" fill="none"/><path d="M-40 276Q40 300 82 284L90 304Q40 322 -40 300Z" fill="#FDC544"/>`;
  // Five drapes 200 wide along the top, from x -40 to 960. Each path gives a curve for its right
  // half only, and T mirrors the control point for the left, so a drape hangs evenly down to y 96.
  const swags = [0, 1, 2, 3, 4].map(
    i =>
      `<path fill="${base}" stroke="${shade}" stroke-width="5" d="M${-40 + i * 200} -40H${160 + i * 200}Q${150 + i * 200} 96 ${60 + i * 200} 96T${-40 + i * 200} -40Z"/><path d="M${-20 + i * 200} 40Q${60 + i * 200} 112 ${140 + i * 200} 40" stroke="#FDC544" stroke-width="9" fill="none"/>`,
  );
  // Floor seams spreading from x 455, 74 apart at the back and 190 apart at the front. i = 7 is
  // the upright one, and i = 9 runs from x 603 to x 835.
  const boards = Array.from({ length: 15 }, (_, i) => `M${455 + (i - 7) * 74} 450L${455 + (i - 7) * 190} 760`);
  // Light comes after the boards, so that it falls on them, and before the side curtains and
  // swags, so that they frame it and aren't washed out. x moves only the beam and its pool, not
  // the curtains. At 455 the beam is 180 wide at the top and 660 wide at y 560.
  return [
    back(`<path fill="${shade}" d="M-40 -40H950V480H-40Z"/>${folds.join('')}`),
    back(
      wash('boards', ['#B9744C', '#D99A62', '#A0603F'], [450, 760]),
      `<path d="${boards.join('')}" stroke="#5A3038" stroke-width="4" opacity=".35"/><path d="M-40 450H950V462H-40Z" fill="#3B2340" opacity=".35"/>`,
      `<path d="M${x - 90} -60H${x + 90}L${x + 330} 560H${x - 330}Z" fill="#FFF0B8" opacity=".2" filter="url(#blur40)"/><ellipse cx="${x}" cy="566" rx="340" ry="66" fill="#FFF0B8" opacity=".42" filter="url(#blur12)"/>`,
      side,
      `<g transform="translate(910 0) scale(-1 1)">${side}</g>`,
      swags.join(''),
    ),
  ];
}

/**
 * (x, y) is the middle of the note's head. SVG applies the transforms from right to left, so the
 * note is scaled and turned around its head before it is moved, and neither size nor turn shifts
 * its place. The stem rises 80 times size, which is 128 at 1.6.
 */
const note = (x: number, y: number, size: number, fill: string, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})" fill="${fill}"><ellipse rx="17" ry="13" transform="rotate(-18)"/><path d="M10 -4V-80H16Q20 -58 36 -48Q50 -36 40 -10Q40 -34 16 -46V-4Z"/></g>`;
/**
 * Colour and tilt come from the position in the argument list: three colours in turn, and a tilt
 * of -12 degrees for the first, 12 for the second, and so on. Swapping two notes therefore swaps
 * their looks as well. The remainder stays within the three colours, which is why the ! holds.
 */
const notes = (...at: [x: number, y: number, size: number][]) =>
  back(
    at
      .map(([x, y, size], i) => note(x, y, size, ['#FFE9A8', '#FFC2B0', '#FFFCF0'][i % 3]!, (i % 2 ? 1 : -1) * 12))
      .join(''),
  );

/**
 * The strings come last, over the neck and the sound hole, and end on the bridge at y 416. The
 * nest is listed after the guitar in the card and covers the strings in front of the hole.
 */
const guitar = form(
  250,
  480,
  '<g filter="url(#ink-m)"><path fill="url(#oak)" d="M110 20H140V230H110Z"/><path fill="url(#brown)" d="M102 0H148L144 52H106Z"/></g><g fill="#FFF3DC"><circle cx="98" cy="12" r="6"/><circle cx="98" cy="34" r="6"/><circle cx="152" cy="12" r="6"/><circle cx="152" cy="34" r="6"/></g><path d="M110 80H140M110 108H140M110 136H140M110 164H140M110 192H140" stroke="#FFE2A0" stroke-width="4"/><path filter="url(#ink-l)" fill="url(#straw)" d="M125 196Q196 196 196 256Q190 290 210 320Q250 380 220 430Q190 476 125 476Q60 476 30 430Q0 380 40 320Q60 290 54 256Q54 196 125 196Z"/><circle cx="125" cy="312" r="46" fill="#5A3038"/><circle cx="125" cy="312" r="53" fill="none" stroke="#CE4C5C" stroke-width="7" stroke-dasharray="10 6"/><path filter="url(#ink-s)" fill="url(#brown)" d="M76 410H174V428H76Z"/><path d="M114 50V416M121 50V416M129 50V416M136 50V416" stroke="#FFFCF0" stroke-width="2.5" opacity=".9"/>',
);
/**
 * The neck goes under the body, and a longer fingerboard is then laid over it down to y 306, so
 * the join doesn't show. The strings spread on the way down, from 7 apart at the top to about 10
 * at the tailpiece, and cross the bridge, so they are drawn last.
 */
const violin = form(
  260,
  480,
  '<g filter="url(#ink-m)"><path fill="url(#iron)" d="M116 50H144L150 290H110Z"/><path fill="url(#brown)" d="M112 60Q104 20 128 6Q156 -4 160 18Q158 36 142 30Q150 40 148 60Z"/></g><g fill="#57303C"><circle cx="100" cy="34" r="8"/><circle cx="102" cy="54" r="8"/><circle cx="162" cy="46" r="8"/></g><path filter="url(#ink-l)" fill="url(#clay)" d="M130 186Q206 180 214 240Q216 274 194 284Q178 300 196 322Q236 340 236 398Q226 474 130 476Q34 474 24 398Q24 340 64 322Q82 300 66 284Q44 274 46 240Q54 180 130 186Z"/><path filter="url(#ink-s)" fill="url(#iron)" d="M114 180H146L150 306H110ZM116 400H144L152 462H108Z"/><path d="M84 300Q70 320 84 344T78 384M176 300Q190 320 176 344T182 384" stroke="#57303C" stroke-width="8" fill="none" stroke-linecap="round"/><path filter="url(#ink-s)" fill="url(#straw)" d="M98 360H162V374H98Z"/><path d="M120 56L116 410M127 56L126 410M134 56L135 410M141 56L145 410" stroke="#FFFCF0" stroke-width="2.5"/>',
);
const bow = form(
  60,
  420,
  '<path filter="url(#ink-s)" fill="url(#brown)" d="M24 8Q40 200 26 412H16Q28 200 14 8Z"/><path d="M14 20L12 400" stroke="#FFFCF0" stroke-width="6"/>',
);
/**
 * Holds the bowl of twigs; the chicks themselves are drawn in nest. The shift to x 62 centres it
 * in that form's width of 124.
 */
const nestlings =
  '<g transform="translate(62 74)"><path d="M-58 24Q-30 10 0 12Q30 10 58 24Q50 52 0 54Q-50 52 -58 24Z" fill="#B9784A"/><path d="M-54 28L-20 40M-30 20L10 44M0 18L40 38M20 20L52 30M-40 44L0 30" stroke="#E7BE6E" stroke-width="5"/></g>';
/**
 * The twigs are added last, so they hide the undersides of the three chicks and make them sit in
 * the nest.
 */
const nest = form(
  124,
  130,
  `<g filter="url(#ink-s)" fill="url(#gold)"><circle cx="38" cy="62" r="22"/><circle cx="86" cy="62" r="22"/><circle cx="62" cy="50" r="23"/></g><path d="M32 64L38 76L46 64ZM80 64L86 76L94 64ZM54 50L62 64L70 50Z" fill="#F08A3C"/><g fill="#3A2030"><circle cx="30" cy="56" r="4"/><circle cx="46" cy="56" r="4"/><circle cx="78" cy="56" r="4"/><circle cx="94" cy="56" r="4"/><circle cx="53" cy="42" r="4"/><circle cx="71" cy="42" r="4"/></g>${nestlings}`,
);
/**
 * The keys are 48 apart within two groups, with a wider space from 402 to 530 that leaves room for
 * the gold ring at 470.
 */
const flute = form(
  720,
  70,
  `<path filter="url(#ink-m)" fill="url(#tin-v)" d="M10 16H700Q712 30 700 44H10Q0 30 10 16Z"/><g filter="url(#ink-s)" fill="url(#gold)"><path d="M120 10H150V50H120ZM470 12H486V48H470Z"/></g><ellipse cx="76" cy="22" rx="18" ry="7" fill="#3B3A52"/><g fill="#E6F0F0" stroke="#6E869C" stroke-width="4">${[210, 258, 306, 354, 402, 530, 578, 626].map(x => `<circle cx="${x}" cy="26" r="14"/>`).join('')}</g><path d="M20 22H690" stroke="#fff" stroke-width="4" opacity=".8"/>`,
);
/**
 * A stand with a hollow top. The Flute card lists two of them before the flute, so that it lies
 * across both, and gives all the birds the same y to perch them in a line.
 */
const holder = form(
  90,
  130,
  '<path filter="url(#ink-s)" fill="url(#brown)" d="M10 0Q14 30 38 32V104H14V126H76V104H52V32Q76 30 80 0H64Q60 18 45 18Q30 18 26 0Z"/>',
);

/**
 * The sine lifts the nine pleats into an arch: 0 at both ends and 26 at the middle one, i = 4,
 * whose peak is at y 4. The dark keys sit at y 52 + 25i, over the gap below white key i, and
 * leaving out 2 and 6 gives the uneven groups of a keyboard. Buttons fill three columns row by
 * row, so i = 7 is at (470, 148).
 */
const accordion = form(
  540,
  290,
  `<g>${Array.from({ length: 9 }, (_, i) => `<path filter="url(#ink-s)" fill="url(#${i % 2 ? 'gold' : 'coral'})" d="M${126 + i * 32} ${44 - Math.sin((i / 8) * 3.14) * 26}L${142 + i * 32} ${30 - Math.sin((i / 8) * 3.14) * 26}L${158 + i * 32} ${44 - Math.sin((i / 8) * 3.14) * 26}V${252 - Math.sin((i / 8) * 3.14) * 26}H${126 + i * 32}Z"/>`).join('')}</g><g filter="url(#ink-m)" fill="url(#teal)"><path d="M16 34Q16 20 30 20H126V276H30Q16 276 16 262ZM416 20H510Q524 20 524 34V262Q524 276 510 276H416Z"/></g><g fill="#FFFCF0" stroke="#32767E" stroke-width="3">${Array.from({ length: 9 }, (_, i) => `<rect x="34" y="${36 + i * 25}" width="56" height="22" rx="4"/>`).join('')}</g><g fill="#3A2030">${[0, 1, 3, 4, 5, 7].map(i => `<rect x="34" y="${52 + i * 25}" width="30" height="12" rx="3"/>`).join('')}</g><g fill="#FDC544">${Array.from({ length: 15 }, (_, i) => `<circle cx="${446 + (i % 3) * 24}" cy="${56 + Math.floor(i / 3) * 46}" r="8"/>`).join('')}</g>`,
);

/**
 * A web around (x, y) in card coordinates. Rays and rings form a single path, so at this opacity
 * the crossings don't come out brighter than the threads.
 */
const web = (x: number, y: number) => {
  // Eight directions of length 1, 45 degrees apart, the first pointing right. Rays and rings both
  // multiply these, so the corners of the rings fall exactly on the rays.
  const rays = [0, 1, 2, 3, 4, 5, 6, 7].map(i => [Math.cos((i * Math.PI) / 4), Math.sin((i * Math.PI) / 4)] as const);
  // Straight lines join the corners, so each ring is an octagon, and Z closes its last side. For
  // web(500, 250) the smallest starts at (530, 250).
  const rings = [30, 58, 88, 116].map(r => `M${rays.map(([a, b]) => `${x + a * r} ${y + b * r}`).join('L')}Z`).join('');
  // Rays reach 136, which is 20 beyond the outermost ring, like threads holding the web in place.
  return `<path d="${rays.map(([a, b]) => `M${x} ${y}L${x + a * 136} ${y + b * 136}`).join('')}${rings}" stroke="#FFFCF0" stroke-width="3" fill="none" opacity=".75"/>`;
};

/**
 * Loose strokes in these scenes use card coordinates and don't follow the pictures they belong to.
 * The thread in the Harp card runs from (396, 236) at the harp to (590, 520) at the sheep, and the
 * short lines in the Drum card hang below the two mice in the air. Move a picture and its strokes
 * need the same shift.
 */
export default {
  light: cardLight([455, -100], '#FFE0A0', '#5A2C5E', { lamps: 0.4 }),
  cover: [
    ...stage(wine),
    put(violin, 300, 640, 1.1, { turn: -10 }),
    put('trumpet', 600, 610, 2, { turn: -8 }),
    notes([540, 300, 1.3], [650, 240, 1.6], [430, 220, 1]),
  ],
  cards: {
    // She made the strings herself.
    Violin: [
      ...stage(plum),
      put('music-stand', 640, 590, 1.1),
      put(violin, 320, 596, 1, { turn: -7 }),
      put(bow, 760, 604, 0.9, { turn: 12 }),
      back(web(500, 250)),
      put('spider', 500, 164, 1.1, { on: 'hang' }),
      notes([420, 160, 0.8], [590, 180, 1]),
    ],
    // Softly, softly.
    Piano: [
      ...stage(petrol),
      put('grand-piano', 470, 600, 0.66, { a: 'iron' }),
      put('cat', 500, 366, 1.1, { a: 'mustard' }),
      put('mouse', 330, 440, 0.66),
      notes([250, 330, 0.6], [210, 260, 0.8]),
    ],
    // The tenants like their house best when it sings.
    Guitar: [
      ...stage(amber),
      put(guitar, 455, 600, 1),
      put(nest, 455, 476, 0.92),
      put('robin', 610, 590, 1.1),
      notes([600, 260, 1], [680, 200, 1.2], [300, 240, 0.9]),
    ],
    // Cousins, surely.
    Trumpet: [
      ...stage(night),
      put('podium', 630, 600, 0.86),
      put('trumpet', 630, 510, 1.9),
      put('elephant-tiny', 270, 596, 1.7),
      notes([420, 200, 1.1], [500, 270, 0.8], [470, 150, 0.7]),
    ],
    // Nobody has told them it makes a noise.
    Drum: [
      ...stage(wine),
      put('drum', 455, 610, 2.5),
      put('mouse', 400, 210, 0.9, { turn: -16, on: 'hang' }),
      put('mouse', 560, 190, 0.8, { turn: 14, flip: true, on: 'hang' }),
      put('mouse-waving', 760, 596, 0.7, { flip: true }),
      back(
        '<path d="M392 310v26M412 300v36M432 310v26M542 286v34M562 278v42M582 286v34" stroke="#FFFCF0" stroke-width="6" stroke-linecap="round" opacity=".7"/>',
      ),
    ],
    // Forty-seven strings, then forty-six.
    Harp: [
      ...stage(petrol),
      put('harp', 330, 600, 1.1),
      put('sheep-knitting', 620, 600, 0.96),
      back(
        '<path d="M396 236V430Q420 640 520 570T590 520" stroke="#F47C62" stroke-width="7" fill="none" stroke-linecap="round"/>',
      ),
      notes([480, 200, 0.9]),
    ],
    // Better than the telegraph wire.
    Flute: [
      ...stage(plum),
      put(holder, 250, 590, 1.1),
      put(holder, 660, 590, 1.1),
      put(flute, 455, 474, 0.92),
      put('robin', 280, 448, 1.1),
      put('robin', 420, 448, 1.1, { flip: true }),
      put('robin', 530, 448, 0.9),
      put('owl', 660, 448, 0.9),
      notes([340, 240, 1], [480, 200, 1.2], [590, 260, 0.8]),
    ],
    // A family likeness.
    Accordion: [
      ...stage(night),
      put(accordion, 360, 590, 0.96),
      put('caterpillar', 730, 604, 1.1, { flip: true }),
      notes([300, 210, 1], [430, 170, 1.2], [560, 220, 0.8]),
    ],
  },
} satisfies CardSetPictures;
