/*
 * Builds a garden at sunset, with a greenhouse at the end of a path and a long table across the
 * front. The backdrop, lawn, beds and bulbs are drawn in picture coordinates, while the table and
 * its cloth are measured in the lawn space and turned into picture points from there. The two
 * systems meet only through matching numbers, so moving the greenhouse also means moving the path,
 * the gap in the hedge and trees, and the ropes. The scene at the end stacks everything from the
 * sky forward.
 */
import { type Material, materials, randomFrom } from '../../workshop/style';
import { vine } from '../greenery';
import { pool } from '../lights';
import { distant, type Elements, flat, type Place, solid, surface, thing } from '../place';
import { type Point, Space } from '../space';
import { garland } from '../street';

/**
 * Only the table, its cloth and the swags go through this space; changing it leaves the greenhouse
 * and the beds where they are.
 */
const lawn = new Space([1024, 420], 700, 1.12);

/**
 * Sky and hills run 40 or so past the picture on both sides and down behind the lawn, which begins
 * at 690, so no edge shows. The row of trees skips from 620 to 1420, where the greenhouse stands.
 */
const evening = `
<linearGradient id="gold-hour" x2="0" y2="1"><stop stop-color="#6C8FD8"/><stop offset=".4" stop-color="#F2B8C8"/><stop offset=".8" stop-color="#FFD88A"/><stop offset="1" stop-color="#FFF0C0"/></linearGradient><rect x="-40" y="-40" width="2130" height="800" fill="url(#gold-hour)"/>
<g fill="#FFE6D8" opacity=".85">${[
  [150, 176, 1],
  [1500, 140, 1.1],
]
  .map(
    ([x, y, size]) =>
      `<path transform="translate(${x} ${y}) scale(${size})" d="M24 12C-20 10 -8 -44 36 -36C44 -84 112 -94 136 -54C168 -92 232 -72 236 -32C290 -48 336 10 288 14C250 24 60 24 24 12Z"/>`,
  )
  .join('')}</g>
<path d="M-40 520Q300 420 700 500T1400 480T2090 500V760H-40Z" fill="#B9B0C8"/><path d="M-40 580Q360 500 800 560T1560 540T2090 580V800H-40Z" fill="#94B884"/>
${[20, 170, 330, 480, 620, 1420, 1570, 1720, 1880, 2030].map((x, i) => `<use href="#crown-${['pine', 'leaf', 'moss'][i % 3]}" transform="translate(${x} ${520 + (i % 2) * 30}) scale(${1.3 + (i % 3) * 0.3})"/>`).join('')}`;

/** The old greenhouse, awake at last. */
const greenhouse = (() => {
  // The same path is stroked twice, first 3 wider in a darker colour, which leaves an outline of
  // 1.5 on each side.
  const bar = (path: string, width: number) =>
    `<path d="${path}" stroke="#B98F7C" stroke-width="${width + 3}" fill="none" stroke-linejoin="round"/><path d="${path}" stroke="#FEF0D4" stroke-width="${width}" fill="none" stroke-linejoin="round"/>`;
  // The upper ends follow the roof, which falls 190 over 360, about 0.53 for each unit. At 764
  // that gives 216 + 260 * 0.53, rounded to 354, a little below the roof line and hidden under its
  // thick bar.
  const panes = [764, 864, 1184, 1284].map(x => `M${x} ${(216 + Math.abs(1024 - x) * 0.53).toFixed(0)}V690`).join('');
  const plants = [
    ['pine', 740, 560, 1],
    ['pine', 880, 400, 1.5],
    ['leaf', 820, 620, 1],
    ['pine', 1170, 400, 1.5],
    ['pine', 1300, 570, 1],
    ['leaf', 1220, 620, 1],
    ['pine', 1024, 330, 1.5],
    ['leaf', 1024, 560, 1.2],
  ].map(([kind, x, y, size]) => `<use href="#crown-${kind}" transform="translate(${x} ${y}) scale(${size})"/>`);
  // The outline with its peak at 1024 210 is written out for the clip, the back, the tint and the
  // outer bar, so all four must change together. The clip keeps the scaled crowns from spilling
  // out through the glass, and the open doors come last because they stand in front of the bars.
  return `<clipPath id="glass-house"><path d="M664 700V400L1024 210L1384 400V700Z"/></clipPath><path d="M664 700V400L1024 210L1384 400V700Z" fill="#F6DD96"/>
<g clip-path="url(#glass-house)">${plants.join('')}</g><path d="M664 700V400L1024 210L1384 400V700Z" fill="#FFD98A" opacity=".22"/><path d="M700 520L860 330H910L720 560ZM1130 600L1290 410L1320 426L1150 640Z" fill="#fff" opacity=".22"/>
<path d="M664 640H944V706H664ZM1104 640H1384V706H1104Z" fill="#C97460"/>${bar(`${panes}M664 520H944M1104 520H1384M664 400H1384`, 9)}${bar('M944 700V252M1104 700V252M944 470H1104', 13)}${bar('M664 706V400L1024 210L1384 400V706', 19)}
<path d="M944 470H1104V704H944Z" fill="#B97F78"/><path d="M944 470L886 490V724L944 704ZM1104 470L1162 490V724L1104 704Z" fill="#4FA39A"/><path d="M898 508L934 496V580L898 590ZM1150 508L1114 496V580L1150 590Z" fill="#DDF6F2"/>`;
})();

/**
 * Part of the symbol ids in the beds, where the index wraps at 6; adding a colour means changing
 * that number too.
 */
const blossoms = ['rose', 'white', 'coral', 'violet', 'gold', 'sky'];
/** Beds in full bloom on both sides of the path. */
const beds = (() => {
  const bed = (from: number, to: number, y: number, size: number, seed: number) => {
    // A bed 640 wide at size 1 gets 14 as its count, which makes 7 bushes and 28 flower heads.
    const count = Math.round((to - from) / (46 * size));
    const greens = Array.from(
      { length: Math.ceil(count / 2) },
      (_, i) =>
        `<use href="#bush-${i % 2 ? 'leaf' : 'pine'}" transform="translate(${(from + ((i + 0.5) * (to - from)) / Math.ceil(count / 2)).toFixed(0)} ${y}) scale(${(1.15 * size).toFixed(2)} ${(0.9 * size).toFixed(2)})"/>`,
    );
    const heads = Array.from({ length: count * 2 }, (_, i) => {
      // The heads are spread evenly in x, while the height jumps about without a random source.
      // With seed 1 the first four rise 13, 0, 37 and 24. As 37 and 50 share no factor, a height
      // repeats only after 50 heads.
      const [x, up] = [from + ((i + 0.5) * (to - from)) / count / 2, ((i * 37 + seed * 13) % 50) * size];
      const kind = i % 3 ? 'blossom' : 'daisy';
      // Every third head is a daisy. With the seeds 1 and 4 the daisies land only on white and
      // gold; a seed of 2 would ask for daisy-coral and daisy-sky instead, so check that such
      // symbols exist before changing a seed.
      return `<use href="#${kind}-${blossoms[(i + seed) % 6]}" transform="translate(${x.toFixed(0)} ${(y - up + 8).toFixed(0)}) scale(${(0.8 * size).toFixed(2)})"/>`;
    });
    return greens.join('') + heads.join('');
  };
  const hedge = [0, 90, 180, 270, 360, 450, 540, 630, 1420, 1510, 1600, 1690, 1780, 1870, 1960, 2050].map(
    (x, i) =>
      `<use href="#bush-${i % 3 ? 'pine' : 'leaf'}" transform="translate(${x} ${660 + (i % 2) * 12}) scale(1.7)"/>`,
  );
  // The hedge goes first, as it stands behind the beds. Both beds are 640 wide and differ only in
  // place and seed.
  return `${hedge.join('')}${bed(0, 640, 730, 1, 1)}${bed(1420, 2060, 730, 1, 4)}`;
})();

/** Tufts, daisies and clover on both sides of the path. */
const meadow = (() => {
  const random = randomFrom(11);
  return Array.from({ length: 260 }, (_, i) => {
    // y grows with i, so nearer plants are drawn over farther ones. The power 1.1 packs them
    // slightly closer at the far end: halfway through the list y is about 943, not 955.
    const y = 770 + (i / 260) ** 1.1 * 370;
    const x = random() * 2048;
    const [size, flower] = [0.5 + (y - 760) / 420, random()];
    // Keeps the path free, with a margin that widens towards the viewer: 139 on each side of the
    // middle at y 770, about 294 near the bottom. The test comes after the random numbers are
    // taken, so changing the margin does not shift the plants that remain.
    if (Math.abs(x - 1024) < 110 + (y - 700) * 0.42) return '';
    const at = `transform="translate(${x | 0} ${y | 0}) scale(${(flower < 0.2 ? size * 0.42 : size).toFixed(2)})"`;
    // One number picks the kind: below 0.12 a daisy, up to 0.2 a rose, up to 0.7 one shade of
    // grass and above that the other.
    if (flower < 0.2) return `<use href="#${flower < 0.12 ? 'daisy-white' : 'blossom-rose'}" ${at}/>`;
    return `<path d="M-14 0Q-20-16-26-20Q-14-18-8-2Q-10-22-14-32Q-2-22 0-2Q4-24 12-30Q10-16 8-2Q14-16 24-18Q16-10 14 0Q0 6-14 0Z" fill="${materials.leaf[flower < 0.7 ? 2 : 0]}" opacity=".5" ${at}/>`;
  }).join('');
})();

/**
 * The path begins between 944 and 1104, exactly as wide as the greenhouse door, and the meadow is
 * laid over both lawn and path.
 */
const grass = `<linearGradient id="lawn" x2="0" y2="1"><stop stop-color="#B4D070"/><stop offset="1" stop-color="#5C9A58"/></linearGradient><path d="M-40 690H2090V1200H-40Z" fill="url(#lawn)"/><path d="M944 700H1104Q1130 800 1300 1200H740Q910 800 944 700Z" fill="#F0D29C"/>${meadow}`;

/** Bulbs from the greenhouse's gable to both ends of the garden. */
const lights = (() => {
  // Both ropes meet at 1024 206, just above the peak of the greenhouse, and their outer ends lie
  // beyond the picture.
  const ropes: [x1: number, y1: number, x2: number, y2: number, sag: number][] = [
    [-20, 110, 1024, 206, 50],
    [1024, 206, 2080, 100, 60],
  ];
  const glow =
    '<radialGradient id="bulb"><stop offset=".2" stop-color="#FFE6A0" stop-opacity=".8"/><stop offset="1" stop-color="#FFC070" stop-opacity="0"/></radialGradient>';
  const hung = ropes
    .map(([x1, y1, x2, y2, sag]) => {
      // Gives the point at share t of the rope, from 0 to 1. The extra drop is largest in the
      // middle, where 4 * 0.5 * 0.5 leaves exactly sag. The drawn curve has its control point 2 *
      // sag below the middle and so follows the same line; change one formula alone and the bulbs
      // leave the rope.
      const at = (t: number) => [x1 + (x2 - x1) * t, y1 + (y2 - y1) * t + 4 * sag * t * (1 - t)] as const;
      const bulbs = Array.from({ length: 13 }, (_, i) => {
        // The half step keeps bulbs off the ends, so two of them never pile up where the ropes
        // meet.
        const [x, y] = at((i + 0.5) / 13);
        return `<circle cx="${x.toFixed(0)}" cy="${(y + 18).toFixed(0)}" r="40" fill="url(#bulb)"/><path d="M${x.toFixed(0)} ${y.toFixed(0)}v8" stroke="#57303C" stroke-width="7"/><circle cx="${x.toFixed(0)}" cy="${(y + 18).toFixed(0)}" r="11" fill="#FFF3C0"/>`;
      });
      return `<path d="M${x1} ${y1}Q${(x1 + x2) / 2} ${(y1 + y2) / 2 + sag * 2} ${x2} ${y2}" stroke="#57303C" stroke-width="4" fill="none"/>${bulbs.join('')}`;
    })
    .join('');
  return glow + hung;
})();

/** Leaves in swags along the edge of the table, a rose wherever they are tied up. */
const swags = (() => {
  // These sit just inside the front edge of the table, at 860, 300 and depth 1.16. They are
  // written out here and do not follow when the table is moved.
  const [[x1, y1], [x2]] = [lawn.at(-850, 290, 1.16), lawn.at(850, 290, 1.16)];
  const [count, steps] = [8, 6];
  const at = (i: number): Point => [x1 + ((x2 - x1) * i) / count, y1 + 6];
  // The extra point closes the last swag at the right end: k = 48 gives at(8), which is x2.
  const line = Array.from({ length: count * steps + 1 }, (_, k): Point => {
    // Falls back to 0 at every sixth point, where the leaves are tied up. Halfway between, at 0.5,
    // the dip is 200 * 0.25, or 50.
    const along = (k % steps) / steps;
    return [at(k / steps)[0], y1 + 10 + 200 * along * (1 - along)];
  });
  // One more rose than there are swags, so both ends get one; with nine of them the first and last
  // are both gold.
  const roses = Array.from({ length: count + 1 }, (_, i) => {
    const [x, y] = at(i);
    return `<use href="#blossom-${i % 2 ? 'coral' : 'gold'}" transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(1.3)"/><use href="#blossom-white" transform="translate(${(x + 22).toFixed(0)} ${(y + 12).toFixed(0)}) scale(.8)"/>`;
  });
  // The vine goes first, so the roses cover the places where two swags meet.
  return [vine(line, { size: 0.55, seed: 7, dense: 1.2 }), flat(roses.join(''))];
})();

/** One table for everybody, under a cloth that reaches the grass. */
const [left, right, near, far] = [-860, 860, 1.16, 1.4];
const cloth = (() => {
  const colours: Material[] = ['white', 'rose'];
  const [[x1, y1], [x2]] = [lawn.at(left, 300, near), lawn.at(right, 300, near)];
  // Neighbours share an edge, and white and rose take turns. The cloth hangs 128 straight and its
  // curve reaches 143 at the lowest point, half of the 30 to the control point.
  const scallops = Array.from({ length: 16 }, (_, i) => {
    const [from, to] = [x1 + ((x2 - x1) * i) / 16, x1 + ((x2 - x1) * (i + 1)) / 16];
    return `<path fill="url(#${colours[i % 2]}-v)" stroke="#D9C3C8" stroke-width="1.5" d="M${from} ${y1}H${to}V${y1 + 128}Q${(from + to) / 2} ${y1 + 158} ${from} ${y1 + 128}Z"/>`;
  });
  // The corners go round the table top in order; swapping two would cross the outline.
  const top = lawn.face([
    [left, 300, near],
    [right, 300, near],
    [right, 300, far],
    [left, 300, far],
  ]);
  return `<path fill="#FFFDF4" stroke="#D9C3C8" stroke-width="1.5" d="${top}"/>${scallops.join('')}`;
})();

/**
 * Shadow, legs and cloth are stacked from the ground up. The wall surface comes before the swags,
 * so leaves and roses hang over whatever is put on the cloth, and the ledge is last because things
 * on the table stand in front of it all. The legs are 40 wide and both stand 60 in from the ends,
 * which is why the right one subtracts 100.
 */
const feast: Elements = [
  flat(
    `<path d="${lawn.face([
      [left, 0, near],
      [right, 0, near],
      [right, 0, far],
      [left, 0, far],
    ])}" fill="#3B2340" opacity=".5" filter="url(#blur12)"/>`,
  ),
  solid(
    lawn.boxDrawing(left + 60, 0, near + 0.04, [40, 280, 0.03], 'wood'),
    lawn.boxDrawing(right - 100, 0, near + 0.04, [40, 280, 0.03], 'wood'),
  ),
  solid(cloth),
  surface('wall', 430, 750, 1180, { depth: 160 }),
  swags,
  lawn.ledge('table', left + 20, 300, [near, far], right - left - 40, { room: 300 }),
];

/**
 * The table lies between the ground surfaces: things at 780 stand behind it, those at 960 and 1070
 * in front, and the scale grows from 0.8 to 1.1 on the way. The lake-monster comes before the
 * beds, so the flowers on the right cover its lower part.
 */
const gardenParty: Place = {
  name: 'Garden party',
  colours: ['coral', 'gold', 'teal', 'violet', 'rose'],
  light: {
    from: [1024, 420],
    strength: 1.05,
    lamps: 0.2,
    washes: [
      ['multiply', pool(1024, 640, 1340, [0.34, '#FFFAF0', 1], [0.7, '#E4C4D8', 1], [1, '#7A6AB0', 1])],
      ['soft-light', pool(1024, 480, 1150, [0, '#FFE09A', 0.26], [1, '#FFB080', 0.1])],
    ],
  },
  layers: [
    distant(evening),
    flat(grass),
    solid(greenhouse),
    garland([-20, 250], [690, 400], 60, 12),
    garland([1360, 400], [2068, 250], 60, 12),
    thing('lake-monster', 1856, 716, { scale: 1.1, flip: true }),
    flat(beds),
    flat(lights),
    surface('hang', 0, 200, 2048, { scale: [0.8, 0.8] }),
    surface('ground', 0, 780, 2048, { depth: 20, scale: [0.8, 0.8] }),
    feast,
    surface('ground', 0, 960, 2048, { depth: 40, scale: [0.95, 0.95] }),
    surface('ground', 0, 1070, 2048, { depth: 60, scale: [1.1, 1.1] }),
  ],
};

export default gardenParty;
