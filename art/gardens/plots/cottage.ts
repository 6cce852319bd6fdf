/*
 * Builds the cottage garden: sky, trees, hedge, lawn with a stone path, fence, house, roses and
 * planted beds, with the pots and things that stand among them. Everything is computed once when
 * the module is loaded, from coordinates in the picture and fixed seeds. The ring and the rows are
 * shared: the ring shapes path, grass and the bed in the middle, and the rows place both the pots
 * and the beds under them. Layers are listed from back to front, and paintGarden adds pots and
 * things on top.
 */
import { vine } from '../../scenes/greenery';
import { pool } from '../../scenes/lights';
import { type Art, distant, flat, solid, thing } from '../../scenes/place';
import type { Point } from '../../scenes/space';
import { materials, randomFrom } from '../../workshop/style';
import { type Garden, HEIGHT, type Pot, type PotLook } from '../garden';
import { bed, flagstones, meadow, sizeAt } from '../grounds';

/**
 * The axis of the garden: the right half is found as 2 * MIDDLE - x, so 325 becomes 1723.
 */
const MIDDLE = 1024;

// ---- the ground: a path from the gate round the bed in the middle to the door ----

const ring = { y: 862, outer: [392, 158], inner: [272, 92] } as const;
/**
 * The usual test for an ellipse; a point exactly on its edge counts as outside.
 */
const within = (x: number, y: number, [wide, high]: readonly [number, number]) =>
  ((x - MIDDLE) / wide) ** 2 + ((y - ring.y) / high) ** 2 < 1;
const isPath = (x: number, y: number) => {
  // Half the width of the straight path. It is 60 down to y 600, 140 at 730 and widens on into the
  // ring; from the ring's middle to 985 it is 0, where only the ring counts, and below that 130.
  // These numbers follow the outline drawn by path, so change both together or grass will grow on
  // the stones.
  const half = y < ring.y ? 60 + Math.max(0, (y - 600) / 130) ** 2 * 80 : y > 985 ? 130 : 0;
  return (within(x, y, ring.outer) || Math.abs(x - MIDDLE) < half) && !within(x, y, ring.inner);
};

/** Stones lie a little further: the path's outline cuts them. */
const isStony = (x: number, y: number) => Math.abs(x - MIDDLE) < 400 && !within(x, y, ring.inner);

/**
 * The extra goes onto both radii in pixels, which gives a rim that is not stretched with the
 * ellipse.
 */
const ellipse = ([wide, high]: readonly [number, number], more: string, grown = 0) =>
  `<ellipse cx="${MIDDLE}" cy="${ring.y}" rx="${wide + grown}" ry="${high + grown}" ${more}/>`;
/**
 * Two pieces, from the door down and from the gate up, are joined by the outer ellipse. That one
 * is filled right through, so the bed in the middle has to be painted over it later. Growing
 * widens the shape sideways and leaves the ends of the two pieces at their heights.
 */
const path = (grown: number, fill: string) =>
  `<path fill="${fill}" d="M${962 - grown} 420H${1086 + grown}Q${1092 + grown} 640 ${1190 + grown} 730H${858 - grown}Q${956 - grown} 640 ${962 - grown} 420ZM${846 - grown} 990H${1202 + grown}Q${1130 + grown} 1020 ${1140 + grown} ${HEIGHT + 20}H${908 - grown}Q${918 - grown} 1020 ${846 - grown} 990Z"/>${ellipse(ring.outer, `fill="${fill}"`, grown)}`;

/**
 * Reaches beyond the picture on three sides, so that no edge shows.
 */
const lawn = `<linearGradient id="lawn" x2="0" y2="1"><stop stop-color="#C6DC7A"/><stop offset=".5" stop-color="#9CCB66"/><stop offset="1" stop-color="#6DAE5C"/></linearGradient><path d="M-40 384H2090V${HEIGHT + 40}H-40Z" fill="url(#lawn)"/>`;
/** Sun that falls through the trees. */
const sunny = `<g fill="#F4FA9C" opacity=".3" filter="url(#blur40)"><ellipse cx="330" cy="560" rx="330" ry="46"/><ellipse cx="1690" cy="720" rx="360" ry="52"/><ellipse cx="520" cy="1080" rx="380" ry="56"/><ellipse cx="1560" cy="1080" rx="330" ry="50"/></g>`;

/**
 * The three paths get narrower, so the first two remain as rims of 6 and 4 pixels around the last.
 * The stones come at the end, clipped to that last outline because they are laid further than it
 * reaches.
 */
const ground = flat(
  lawn,
  sunny,
  meadow([400, HEIGHT], 520, isPath),
  path(10, '#7FA856'),
  path(4, '#9C8272'),
  path(0, '#BFA48E'),
  `<clipPath id="path">${path(0, '#000')}</clipPath><g clip-path="url(#path)">${flagstones([424, HEIGHT + 10], isStony)}</g>`,
);

// ---- the cottage and its neighbours ----

const morning = `
<linearGradient id="dawn" x2="0" y2="1"><stop stop-color="#8CC6EE"/><stop offset=".55" stop-color="#D9EDF0"/><stop offset="1" stop-color="#FFF0CC"/></linearGradient><rect x="-40" y="-40" width="2130" height="520" fill="url(#dawn)"/>
<g fill="#FFFDF4" opacity=".9">${[
  [150, 96, 0.9],
  [1600, 70, 1],
  [520, 40, 0.6],
]
  .map(
    ([x, y, size]) =>
      `<path transform="translate(${x} ${y}) scale(${size})" d="M24 12C-20 10 -8 -44 36 -36C44 -84 112 -94 136 -54C168 -92 232 -72 236 -32C290 -48 336 10 288 14C250 24 60 24 24 12Z"/>`,
  )
  .join('')}</g>
<path d="M-40 250Q260 170 620 236T1400 216T2090 246V480H-40Z" fill="#A9CFC4"/><path d="M-40 300Q360 230 800 286T1560 262T2090 300V480H-40Z" fill="#8FC389"/>`;

/** Old trees on both sides; between their crowns the sky looks in. */
const trees = (() => {
  // Offsets from the middle of the crown, with y downwards. The first four get the dark kind and
  // lie below the others, so the order here also decides the shading.
  const puffs: [x: number, y: number, size: number][] = [
    [-62, 26, 0.86],
    [64, 22, 0.9],
    [-84, -40, 0.8],
    [86, -36, 0.82],
    [0, 30, 0.9],
    [-40, -92, 0.84],
    [46, -90, 0.86],
    [0, -40, 1],
  ];
  const tree = (x: number, y: number, size: number, [main, dark]: [string, string]) => {
    // The trunk ends 150 above the foot, before scaling. The lowest crown pieces are centred 160
    // to 168 above it and are drawn afterwards, so they hide the cut end.
    const trunk = `<path d="M${x - 17 * size} ${y}Q${x - 8 * size} ${y - 60 * size} ${x - 13 * size} ${y - 150 * size}H${x + 13 * size}Q${x + 8 * size} ${y - 60 * size} ${x + 20 * size} ${y}Z" fill="url(#oak)" filter="url(#ink-s)"/>`;
    const crown = puffs.map(
      ([px, py, puff], i) =>
        `<use href="#crown-${i < 4 ? dark : main}" transform="translate(${(x + px * size).toFixed(0)} ${(y - (190 - py) * size).toFixed(0)}) scale(${(puff * size).toFixed(2)})"/>`,
    );
    return trunk + crown.join('');
  };
  // The apples are placed apart from the trees: a foot at 412 and size 1.26 put the crown's middle
  // near 173, and the fruits are centred at 168. Move them along with the two front trees.
  const apples = [...fruits([170, 168], 16, 2), ...fruits([1868, 168], 16, 7)];
  // The smaller trees come first, so the two big ones with the apples stand in front of them.
  return [
    tree(420, 402, 0.94, ['pine', 'pine']),
    tree(1640, 402, 0.96, ['pine', 'pine']),
    tree(606, 398, 0.72, ['moss', 'pine']),
    tree(1450, 398, 0.74, ['moss', 'pine']),
    tree(-30, 404, 1.05, ['pine', 'pine']),
    tree(2080, 404, 1.05, ['pine', 'pine']),
    tree(170, 412, 1.26, ['leaf', 'pine']),
    tree(1868, 412, 1.26, ['leaf', 'pine']),
    ...apples,
  ].join('');
})();

/**
 * Has to stay a function declaration: trees calls it while the module is loading, before this
 * place is reached, and a const would not be ready by then.
 */
function fruits([x, y]: Point, count: number, seed: number): string[] {
  const random = randomFrom(seed);
  return Array.from({ length: count }, () => {
    // The root spreads the fruits evenly over the area. A draw of 0.25 gives 0.5, so a quarter of
    // them falls within half the radius, which is a quarter of the ellipse; without it they would
    // crowd in the middle.
    const [turn, far] = [random() * 2 * Math.PI, Math.sqrt(random())];
    const [cx, cy] = [x + Math.cos(turn) * far * 150, y + Math.sin(turn) * far * 104];
    return `<g transform="translate(${cx.toFixed(0)} ${cy.toFixed(0)})"><path d="M0-8q2-7 7-9" stroke="#57303C" stroke-width="2.4" fill="none"/><circle r="10.500" fill="url(#coral-o)" stroke="#A23A48" stroke-width="1.4"/></g>`;
  });
}

/**
 * The gap between 660 and 1388 is where the house stands.
 */
const hedge = [
  0, 74, 148, 222, 296, 370, 444, 518, 592, 660, 1388, 1456, 1530, 1604, 1678, 1752, 1826, 1900, 1974, 2048,
]
  .map(
    (x, i) =>
      `<use href="#bush-${['pine', 'leaf', 'pine'][i % 3]}" transform="translate(${x} ${378 + (i % 2) * 6}) scale(1.6 1.45)"/>`,
  )
  .join('');

/** White pickets to the left and right of the house. */
const fence = [
  [-30, 700],
  [1352, 2080],
]
  .map(([from, to]) => {
    const pickets: string[] = [];
    // A picket is 24 wide and the step is 37, which leaves gaps of 13. With these two spans the
    // last picket ends just before the rails do.
    for (let x = from!; x < to!; x += 37) {
      pickets.push(`<path fill="url(#white-v)" d="M${x} 440V368L${x + 12} 352L${x + 24} 368V440Z"/>`);
    }
    return `<g filter="url(#room)"><path fill="url(#white-v)" d="M${from} 378H${to}V390H${from}ZM${from} 414H${to}V426H${from}Z"/>${pickets.join('')}</g>`;
  })
  .join('');

/**
 * x is the middle of the window. With its shutters it reaches 104 to either side, and the flower
 * boxes among the things use the same x, so move them together.
 */
const windowAt = (x: number) =>
  `<g filter="url(#room)"><rect x="${x - 60}" y="262" width="120" height="104" rx="6" fill="url(#white-v)"/></g><rect x="${x - 49}" y="272" width="98" height="84" fill="#8FC3D4"/><path d="M${x - 49} 330L${x + 6} 272H${x + 32}L${x - 49} 356Z" fill="#fff" opacity=".45"/><path d="M${x - 49} 272h98v20q-24 14-49 0t-49 0Z" fill="#FBE3E6"/><path d="M${x} 272V356M${x - 49} 312H${x + 49}" stroke="#FFFCF0" stroke-width="7"/><g filter="url(#room)" fill="url(#teal-v)"><rect x="${x - 104}" y="262" width="42" height="104" rx="4"/><rect x="${x + 62}" y="262" width="42" height="104" rx="4"/></g><path d="M${x - 96} 276h26M${x - 96} 290h26M${x - 96} 304h26M${x - 96} 318h26M${x - 96} 332h26M${x - 96} 346h26M${x + 70} 276h26M${x + 70} 290h26M${x + 70} 304h26M${x + 70} 318h26M${x + 70} 332h26M${x + 70} 346h26" stroke="${materials.teal[2]}" stroke-width="3" opacity=".55"/>`;

/** Thick reeds, combed down from the ridge and cut in waves along the eaves. */
const thatch = (() => {
  const [top, low] = [58, 236];
  // Half the roof's width at a height: 262 at the top, 320 halfway down at 147 and 378 at the
  // eaves.
  const edge = (y: number) => 262 + ((y - top) / (low - top)) * 116;
  // Fourteen waves of 54 make 756, exactly twice 378, so they lead from the right end of the eaves
  // to the left one. A change to the width has to keep that sum.
  const waves = Array.from({ length: 14 }, () => 'q-27 15 -54 0').join('');
  const body = `<path d="M${MIDDLE - 262} ${top}Q${MIDDLE} 40 ${MIDDLE + 262} ${top}Q${MIDDLE + 330} 130 ${MIDDLE + 378} ${low}${waves}Q${MIDDLE - 330} 130 ${MIDDLE - 262} ${top}Z" fill="url(#straw-v)"/>`;
  const random = randomFrom(4);
  const reeds = Array.from({ length: 900 }, () => {
    const y = top + 8 + random() * (low - top - 24);
    // Where the reed lies between the left edge at -1 and the right edge at 1. Both of its ends
    // use the same share, so the reeds fan out as the roof widens.
    const share = random() * 2 - 1;
    const [x, down] = [MIDDLE + share * (edge(y) - 8), y + 12 + random() * 20];
    const tone = random();
    // About 40% take the first tone, 32% the second and 28% the third.
    const colour = tone < 0.4 ? materials.straw[0] : tone < 0.72 ? materials.wood[1] : materials.straw[2];
    return `<path d="M${x.toFixed(0)} ${y.toFixed(0)}L${(MIDDLE + share * (edge(down) - 8)).toFixed(1)} ${down.toFixed(0)}" stroke="${colour}"/>`;
  });
  const bands = [112, 164].map(y => {
    const half = edge(y) - 6;
    return `<path d="M${MIDDLE - half} ${y}Q${MIDDLE} ${y + 10} ${MIDDLE + half} ${y}" stroke="${materials.oak[1]}" stroke-width="5" opacity=".45" fill="none"/>`;
  });
  // The lower edge is twelve waves of 48, together 576, which is the way from 288 right of the
  // middle to 288 left of it.
  const ridge = `<g filter="url(#room)"><path d="M${MIDDLE - 274} 48Q${MIDDLE} 22 ${MIDDLE + 274} 48L${MIDDLE + 288} 86q-24 16 -48 2t-48 2t-48 2t-48 2t-48 0t-48 0t-48 0t-48 -2t-48 -2t-48 -2t-48 -2t-48 -2Z" fill="url(#mustard-v)"/></g>`;
  return `<g filter="url(#room)">${body}</g><g stroke-width="2" stroke-linecap="round" opacity=".75">${reeds.join('')}</g>${bands.join('')}${ridge}`;
})();

/**
 * Painted in this order so that each part hides the ends of the one before: the thatch covers the
 * chimney's foot and the wall's upper edge, and the door's frame covers the inner edges of the
 * shutters. The dark strip under the eaves comes after the windows, so that it shades them too.
 */
const cottage = solid(
  `<g filter="url(#room)"><path d="M1204 80V14H1270V84Z" fill="url(#brick-v)"/><path d="M1194 2H1280V22H1194Z" fill="url(#stone)"/></g>`,
  `<path filter="url(#room)" d="M722 430V214H1326V430Z" fill="url(#cream-v)"/>`,
  `<path d="M722 430V404H1326V430Z" fill="url(#stone-v)"/><path d="M770 404v26M850 404v26M916 404v26M1130 404v26M1196 404v26M1274 404v26" stroke="${materials.stone[2]}" stroke-width="2"/>`,
  windowAt(838),
  windowAt(1210),
  `<path d="M722 236H1326V262H722Z" fill="#3B2340" opacity=".25"/>`,
  thatch,
  `<g filter="url(#room)"><path d="M934 434V286Q934 214 1024 214T1114 286V434Z" fill="url(#stone-v)"/><path d="M956 434V290Q956 236 1024 236T1092 290V434Z" fill="url(#coral-v)"/></g><path d="M980 434V246M1002 434V238M1024 434V236M1046 434V238M1068 434V246" stroke="${materials.coral[2]}" stroke-width="2.500" opacity=".6"/><circle cx="1024" cy="292" r="20" fill="#FFE9A8" stroke="#FFFCF0" stroke-width="6"/><path d="M1024 272v40M1004 292h40" stroke="#FFFCF0" stroke-width="4"/><circle cx="1074" cy="356" r="7" fill="url(#gold-o)" stroke="#945C44"/>`,
  `<g filter="url(#room)" fill="url(#stone-v)"><path d="M916 432H1132V450H916Z"/><path d="M900 448H1148V468H900Z"/></g>`,
);

/** Roses climb round the door and up the corners. */
const climbers = (() => {
  const lines: Point[][] = [
    [
      [922, 440],
      [916, 290],
      [950, 220],
      [1024, 200],
      [1098, 220],
      [1132, 290],
      [1126, 440],
    ],
    [
      [726, 436],
      [722, 250],
      [760, 214],
    ],
    [
      [1322, 436],
      [1326, 250],
      [1290, 214],
    ],
  ];
  const random = randomFrom(21);
  // Leaving out the first point makes i the index of the point before, so each step sees both ends
  // of a segment.
  const roses = lines.flatMap((line, k) =>
    line.slice(1).flatMap(([x2, y2], i) => {
      const [x1, y1] = line[i]!;
      // Three roses for each segment, however long it is, moved by up to 10 pixels sideways and 8
      // in height. The ten segments here give 30 roses.
      return [0.2, 0.55, 0.9].map(share => {
        const [x, y] = [x1 + (x2 - x1) * share + random() * 20 - 10, y1 + (y2 - y1) * share + random() * 16 - 8];
        const colour = (k ? ['white', 'rose'] : ['rose', 'coral'])[Math.floor(random() * 2)];
        return `<use href="#blossom-${colour}" transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(${(0.7 + random() * 0.4).toFixed(2)})"/>`;
      });
    }),
  );
  // The roses are one layer after all the vines, so no leaf covers a blossom.
  return [
    ...lines.map((line, i): Art => vine(line, { size: 0.62, seed: 3 + i, dense: 1.5, material: i ? 'pine' : 'leaf' })),
    flat(roses.join('')),
  ];
})();

// ---- pots in their beds ----

const rows: [y: number, ...x: number[]][] = [
  [478, 325, 575],
  [630, 228, 450, 720],
  [798, 325, 575],
  [978, 235, 470],
  [1172, 275, 590],
];
/**
 * Taken in turn by the index given to potAt, starting again after the eighth.
 */
const looks: [PotLook, Pot['colour']][] = [
  ['flowerpot-clay', 'clay'],
  ['flowerpot-glazed', 'teal'],
  ['flowerpot-clay', 'brick'],
  ['flowerpot-tub', 'wood'],
  ['flowerpot-clay', 'clay'],
  ['flowerpot-glazed', 'sky'],
  ['flowerpot-clay', 'mustard'],
  ['flowerpot-glazed', 'coral'],
];
const potAt = (x: number, y: number, i: number): Pot => {
  const [look, colour] = looks[i % looks.length]!;
  // The size follows the height in the picture and is rounded to steps of 5: y 478 gives 128 and
  // so 130, y 1172 gives 191.7 and so 190.
  return { x, y, size: Math.round((sizeAt(y) * 148) / 5) * 5, look, colour };
};
/**
 * Mirrors a half row and turns the copy round, so that the result still runs from left to right:
 * 325, 575 becomes 325, 575, 1473, 1723.
 */
const both = (xs: number[]) => [...xs, ...xs.map(x => 2 * MIDDLE - x).reverse()];
/**
 * Small shifts that keep the rows from looking ruled. They are picked by row and place without any
 * random numbers, so adding a row at the end leaves the earlier pots where they are.
 */
const nudge = [0, 9, -8, 6, -10, 4, 11];
/**
 * The shift in height is halved, so pots stay in their bed. The second pot of the first row moves
 * from 575, 478 to 581, 482.5 and takes look 1, the teal one.
 */
const pots = rows.flatMap(([y, ...xs], row) =>
  both(xs).map((x, i) => potAt(x + nudge[(row * 4 + i * 3) % 7]!, y + nudge[(row + i) % 7]! / 2, row * 3 + i)),
);
// The first two rows hold 4 and 6 pots, so index 12 falls between the left and the right half of
// the third row. The pot itself stands in the bed in the middle.
pots.splice(12, 0, potAt(866, 884, 1));
// Index 17 already counts the pot inserted above: the fourth row now starts at 15, and this one
// follows its left half. Swapping the two calls or adding a pot to an earlier row would put them
// elsewhere in the order.
pots.splice(17, 0, potAt(1182, 884, 5));

const beds = (() => {
  const sides = rows.flatMap(([y, ...xs], row) => {
    // Measured from the outermost pots of the half row before they are nudged: 325 and 575 give a
    // bed from 217 to 679, and its mirror image runs from 1369 to 1831.
    const [left, right] = [xs[0]! - 108, xs.at(-1)! + 104];
    const edge = row % 2 ? 'wood' : 'stone';
    // One entry for each row. A further row would find none here and fall back to the default
    // colours of bed.
    const bloom = [
      ['white', 'violet'],
      ['gold', 'white'],
      ['rose', 'white'],
      ['sky', 'white'],
      ['coral', 'gold'],
    ][row]!;
    // Different seeds for left and right, so the two beds match in shape but not in their plants.
    return [
      bed({ x: [left, right], y, edge, seed: row + 1, bloom }),
      bed({ x: [2 * MIDDLE - right, 2 * MIDDLE - left], y, edge, seed: row + 11, bloom }),
    ];
  });
  const random = randomFrom(9);
  // Forty stones, 9 degrees apart on the edge of the inner ellipse. They are sorted only after
  // their sizes are drawn, so that nearer stones cover farther ones without changing the draws.
  const round = Array.from({ length: 40 }, (_, i) => {
    const turn = (i / 40) * 2 * Math.PI;
    const [x, y] = [MIDDLE + Math.cos(turn) * ring.inner[0], ring.y + Math.sin(turn) * ring.inner[1]];
    return {
      y,
      svg: `<ellipse cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" rx="${(23 + random() * 5).toFixed(0)}" ry="${(13 + random() * 3).toFixed(0)}" fill="url(#${i % 4 ? 'stone' : 'cream'}-o)"/>`,
    };
  }).sort((a, b) => a.y - b.y);
  const plants = Array.from({ length: 34 }, (_, i) => {
    // From half a turn to a full one the sine is negative or zero, so these plants stand along the
    // back of the bed only. Dividing by 33 gives the last of the 34 the far end.
    const turn = Math.PI + (i / 33) * Math.PI;
    const [x, y] = [MIDDLE + Math.cos(turn) * 236, ring.y - 4 + Math.sin(turn) * 66];
    const herb = `<use href="#herb-${['leaf', 'pine', 'moss'][i % 3]}" transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(.72)"/>`;
    // Odd plants stay plain; of the even ones every second gets a violet blossom, the others a
    // daisy.
    return i % 2
      ? herb
      : `${herb}<use href="#${i % 4 ? 'daisy-white' : 'blossom-violet'}" transform="translate(${x.toFixed(0)} ${(y - 14).toFixed(0)}) scale(.5)"/>`;
  });
  // Fills the soil itself. The root spreads the plants evenly, and the ellipse is smaller than the
  // bed and 12 pixels lower, which leaves room for the row at the back.
  const cover = Array.from({ length: 46 }, () => {
    const [turn, far] = [random() * 2 * Math.PI, Math.sqrt(random())];
    const [x, y] = [MIDDLE + Math.cos(turn) * far * 226, ring.y + 12 + Math.sin(turn) * far * 60];
    const name = ['herb-leaf', 'herb-moss', 'daisy-white', 'blossom-violet', 'blossom-rose'][Math.floor(random() * 5)]!;
    const size = name.startsWith('herb') ? 0.42 : 0.44;
    return { y, svg: `<use href="#${name}" transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(${size})"/>` };
  }).sort((a, b) => a.y - b.y);
  // Shadow, soil, plants and then the stones, which hide the rim of the soil. This also covers the
  // inside of the ring that path filled.
  const middle = `${ellipse(ring.inner, 'fill="#3B2340" opacity=".35" filter="url(#blur12)"', 14)}${ellipse(ring.inner, `fill="url(#soil-v)"`)}${plants.join('')}${cover.map(({ svg }) => svg).join('')}<g filter="url(#room)">${round.map(({ svg }) => svg).join('')}</g>`;
  return flat(...sides, middle);
})();

/**
 * The ground comes after trees and hedge, so the lawn from 384 down hides the feet of the trees.
 * The fence follows it because its pickets stand on the grass down to 440, and the house covers
 * the fence's inner ends. beds is last, as it lies over the path, and pots and things are then
 * painted on top by their y.
 */
const garden: Garden = {
  place: {
    name: 'Cottage garden',
    colours: ['clay', 'cream', 'teal', 'rose', 'leaf'],
    light: {
      from: [MIDDLE, 300],
      strength: 0.9,
      lamps: 0,
      washes: [
        ['multiply', pool(MIDDLE, 640, 1420, [0.5, '#fff', 0], [1, '#7C7AB8', 0.5])],
        ['soft-light', pool(MIDDLE, 360, 1300, [0, '#FFF3C4', 0.45], [1, '#FFE2A8', 0])],
      ],
    },
    layers: [distant(morning), flat(trees), flat(hedge), ground, flat(fence), cottage, climbers, beds],
  },
  things: [
    thing('birdhouse', 1312, 356, { scale: 0.5, on: 'ground', a: 'sky' }),
    thing('sunflowers', 690, 452, { scale: 0.5, on: 'ground', a: 'sky' }),
    thing('flowerbox', 838, 404, { scale: 0.56, on: 'ground', a: 'cream' }),
    thing('flowerbox', 1210, 404, { scale: 0.56, on: 'ground', a: 'cream' }),
    thing('bench-iron', 812, 478, { scale: 0.46, on: 'ground', a: 'wood' }),
    thing('cat', 1128, 462, { scale: 0.62, on: 'ground', a: 'mustard' }),
    thing('boots', 1196, 470, { scale: 0.42, on: 'ground', a: 'coral' }),
    thing('hose', 1262, 474, { scale: 0.56, on: 'ground' }),
    thing('ladder', 1776, 424, { scale: 0.62, on: 'ground', a: 'wood' }),
    thing('apples', 1836, 430, { scale: 0.44, on: 'ground' }),
    thing('beehive', 1990, 470, { scale: 0.66, on: 'ground' }),
    thing('basin', MIDDLE, 900, { scale: 0.62, on: 'ground' }),
    thing('gnome', 724, 744, { scale: 0.5, on: 'ground' }),
    thing('can', 936, 476, { scale: 0.44, on: 'ground', a: 'teal' }),
    thing('mole', 1172, 618, { scale: 0.56, on: 'ground' }),
    thing('wheelbarrow', 1290, 1206, { scale: 0.6, on: 'ground', a: 'teal' }),
    thing('hen', 790, 1176, { scale: 0.74, on: 'ground' }),
    thing('chicks', 866, 1196, { scale: 0.7, on: 'ground' }),
    thing('hedgehog', 70, 1206, { scale: 0.86, on: 'ground' }),
    thing('basket', 1976, 1204, { scale: 0.7, on: 'ground' }),
  ],
  pots,
  dirt: [
    [1024, 538, 'leaves'],
    [734, 926, 'soil'],
    [1314, 930, 'footprints'],
    [1328, 727, 'mud'],
    [776, 1048, 'grass'],
    [1272, 1048, 'twigs'],
    [1012, 644, 'puddle'],
    [862, 590, 'compost'],
  ],
};

export default garden;
