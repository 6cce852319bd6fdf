/*
 * Draws a library at night with bookcases on the far wall, a window, a rug and a rolling ladder,
 * and exports it as one scene object. Rows of books are filled from seeded random numbers, rows
 * make up a bookcase, and the finished wall of cases goes through the room's projection. The
 * window takes its position from the same room but is then drawn in picture units, as are the rug
 * and the ladder. Everything is worked out once at load.
 */
import { type Material, materials, randomFrom } from '../../workshop/style';
import { table } from '../furniture';
import { pool } from '../lights';
import { type Elements, flat, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';

const hall = new Space([1024, 430], 720, 1.14);
/**
 * Depth of the far wall. The panelling, the bookcases, the window and the far end of the floor all
 * read it, so they move together when it changes.
 */
const back = 1.55;
/**
 * Each name serves twice, as the id of a paint and as a key into the materials table, so a new one
 * has to exist in both places.
 */
const spines: Material[] = ['coral', 'teal', 'mustard', 'plum', 'dusk', 'moss', 'brick', 'violet', 'pine', 'brown'];

/** Books side by side, some leaning, a gap here and there. */
function row(x: number, foot: number, width: number, height: number, seed: number): string {
  const random = randomFrom(seed);
  const drawn: string[] = [];
  // A book starts only where more than 18 units are left, yet it can be up to 35 thick, so the
  // last one may run past the row by nearly 17. The bookcase paints its right upright over that
  // spot. A width of 18 or less gives an empty string.
  for (let at = x; at < x + width - 18; ) {
    // Thickness lies between 15 and 35, height between 66 and 96 percent of the row, which is 99
    // to 144 for a row of 150. Both are drawn before the test for a gap, so a gap uses up three
    // numbers as well.
    const [thick, high] = [15 + random() * 20, height * (0.66 + random() * 0.3)];
    if (random() < 0.07) {
      at += 46;
      continue;
    }
    const material = spines[Math.floor(random() * spines.length)]!;
    // Turns the book by 8 degrees about its lower left corner, so its top tips over to the right
    // and its foot stays on the board.
    const lean = random() < 0.08 ? ` transform="rotate(8 ${at.toFixed(0)} ${foot})"` : '';
    // Two gilt lines in one path: the pen goes right across the spine, drops by half the book's
    // height and comes back. Both stay 3 units inside the edges.
    const band =
      random() < 0.6
        ? `<path d="M${(at + 3).toFixed(1)} ${(foot - high * 0.78).toFixed(1)}h${(thick - 6).toFixed(1)}m0 ${(high * 0.5).toFixed(1)}h${(6 - thick).toFixed(1)}" stroke="#FDE3A0" stroke-width="3.4" opacity=".85"/>`
        : '';
    drawn.push(
      `<g${lean}><path fill="url(#${material})" stroke="${materials[material][2]}" stroke-width="1.5" d="M${at.toFixed(1)} ${(foot - high).toFixed(1)}h${thick.toFixed(1)}V${foot}h${(-thick).toFixed(1)}Z"/>${band}</g>`,
    );
    // A leaning book needs room for its top, and 0.14 is about the sine of 8 degrees: at height
    // 140 the next book starts 19.6 units further on. An upright book leaves a gap of 1.
    at += thick + (lean ? high * 0.14 : 1);
  }
  return drawn.join('');
}

/** A bookcase up to the ceiling, drawn on the far wall. */
function bookcase(x: number, width: number, seed: number): string {
  // Heights count upwards from the foot of the case as negative numbers, from -60 for the lowest
  // board to -1116 for the highest. The step of 176 leaves room for books of up to 144 and a board
  // 22 thick.
  const boards = Array.from({ length: 7 }, (_, i) => -i * 176 - 60);
  const content = boards.map((y, i) => row(x + 26, y, width - 52, 150, seed + i)).join('');
  const planks = boards.map(
    y => `<path fill="url(#oak-v)" stroke="#4A2C34" stroke-width="2" d="M${x} ${y}h${width}v22h${-width}Z"/>`,
  );
  // The order matters: dark back, books, boards, and the two uprights last, because they hide
  // books that run past the end of a row.
  return `<path fill="#3A2234" d="M${x} -1290h${width}V0h${-width}Z"/>${content}${planks.join('')}<path fill="url(#oak)" stroke="#4A2C34" stroke-width="2" d="M${x - 16} -1290h34V0h-34ZM${x + width - 18} -1290h34V0h-34Z"/>`;
}

/**
 * Cases 516 wide stand 530 apart, except for the wider break between -580 and 300. Each case uses
 * seven seeds in a row, 2 to 8 and then 13 to 19, so the step of 11 keeps any two rows from
 * sharing a seed.
 */
const shelves = hall.facing(
  0,
  0,
  back,
  [-1640, -1110, -580, 300, 830, 1360].map((x, i) => bookcase(x, 516, i * 11 + 2)).join(''),
);

/**
 * The window is drawn around its own origin and moved to this point, so its shapes can use small
 * numbers on both sides of zero.
 */
const [eyeX, eyeY] = hall.at(0, 810, back);
/** A tall window between the shelves: a comet passes over the roofs. */
const night = `<g transform="translate(${eyeX} ${eyeY})">
<path filter="url(#room)" fill="url(#oak)" d="M-150 330V-80Q-150 -250 0 -262Q150 -250 150 -80V330Z"/>
<linearGradient id="deep" x2="0" y2="1"><stop stop-color="#1E2C70"/><stop offset=".7" stop-color="#6A5FB4"/><stop offset="1" stop-color="#C98FC0"/></linearGradient><path fill="url(#deep)" d="M-124 316V-76Q-124 -226 0 -236Q124 -226 124 -76V316Z"/>
<path d="M60 -120Q-20 -90 -96 -10Q-30 -60 66 -104Z" fill="#FFF3C4" opacity=".8"/><circle cx="64" cy="-112" r="15" fill="#FFFBE0"/><g fill="#FFF8DE"><circle cx="-80" cy="-110" r="4"/><circle cx="-40" cy="-170" r="3"/><circle cx="90" cy="-20" r="3.4"/><circle cx="10" cy="20" r="3"/><circle cx="-100" cy="70" r="3"/><circle cx="70" cy="90" r="3"/></g>
<path d="M-124 220L-90 180L-56 220V316H-124ZM-56 236H10V316H-56ZM10 210L52 160L94 210V316H10ZM94 240H124V316H94Z" fill="#2C2E66"/><g fill="#FFD77A"><path d="M-98 240h14v18h-14ZM-36 256h14v18h-14ZM40 234h14v18h-14ZM66 262h14v18h-14Z"/></g>
<path stroke="#9C6748" stroke-width="11" fill="none" d="M0 -236V316M-124 40H124M-124 180H124M-118 -96H118"/></g>`;

/**
 * From the largest to the smallest, since each ellipse covers the middle of the one before and
 * leaves only a rim showing.
 */
const rug = [
  [520, 104, '#2F4F5E'],
  [496, 97, '#B4485A'],
  [420, 80, '#E8B75E'],
  [406, 77, '#8E3A4E'],
  [250, 46, '#2F4F5E'],
].map(([rx, ry, fill]) => `<ellipse cx="1010" cy="1040" rx="${rx}" ry="${ry}" fill="${fill}"/>`);

/** The ladder on wheels that reaches the top row. */
const ladder: Elements = [
  solid(
    `<g filter="url(#ink-s)"><path fill="url(#gold)" d="M-40 176H2090V192H-40Z"/><path fill="url(#wood)" d="M676 168H700L628 912H602ZM790 168H814L760 912H734Z"/></g><g filter="url(#ink-s)" fill="url(#wood)">${Array.from(
      { length: 9 },
      (_, i) => {
        const y = 240 + i * 74;
        const left = 684 - ((y - 168) / 744) * 72;
        return `<path d="M${left.toFixed(0)} ${y}h${116 + i}v15h${-116 - i}Z"/>`;
      },
    ).join(
      '',
    )}</g><g filter="url(#ink-s)" fill="url(#gold)"><circle cx="616" cy="914" r="15"/><circle cx="748" cy="914" r="15"/></g>`,
  ),
];

/**
 * The floor surfaces grow with nearness, from scale 0.82 at y 900 to 1.1 at 1070. The hang surface
 * at 184 lies in the middle of the ladder's gold rail, which runs from 176 to 192, so both have to
 * move together.
 */
const library: Place = {
  name: 'Library at night',
  colours: ['coral', 'mustard', 'teal', 'plum', 'cream'],
  light: {
    from: [1024, 480],
    strength: 1.15,
    lamps: 0.46,
    washes: [
      ['multiply', pool(1024, 700, 1280, [0.2, '#FBEFE4', 1], [0.6, '#B49AC4', 1], [1, '#54457E', 1])],
      ['soft-light', pool(1024, 760, 1000, [0, '#FFC77A', 0.55], [1, '#FF9A5A', 0])],
      ['screen', `<g filter="url(#blur40)" fill="#9FB0FF" opacity=".2"><path d="M930 300H1118L1300 1100H760Z"/></g>`],
    ],
  },
  layers: [
    flat(tiles(hall.across(back), [-1700, 1700], [-10, 1400], 'brown', { size: [90, 4000], joint: '#3B2340' })),
    flat(shelves),
    flat(
      tiles(hall.floor(), [-1900, 1900], [0.84, back], 'wood', {
        size: [100, 0.08],
        shift: 0.5,
        joint: '#5C3838',
        lively: 0.8,
      }),
    ),
    flat(`<g filter="url(#ink-m)">${rug.join('')}</g>`),
    solid(night),
    surface('shelf', 130, 600, 1800, { scale: [0.72, 0.72] }),
    ladder,
    surface('hang', 0, 184, 2048, { room: 200 }),
    surface('floor', 0, 900, 2048, { depth: 40, scale: [0.82, 0.82] }),
    table(hall, [190, 1.22], [820, 350, 0.24], { material: 'oak' }),
    surface('floor', 0, 980, 2048, { depth: 40, scale: [0.95, 0.95] }),
    thing('dragon-asleep', 500, 1076, { scale: 0.98 }),
    surface('wall', 40, 780, 300, { depth: 200 }),
    surface('floor', 0, 1070, 2048, { depth: 60, scale: [1.1, 1.1] }),
  ],
};

export default library;
