/*
 * Draws a circus tent seen from the front and exports it as a Place. Canvas, hole, ring and smoke
 * are SVG strings built when the module loads, while the audience is made of named things picked
 * by simple arithmetic on seat numbers. A single seeded generator supplies all the scatter, so the
 * order in which the pieces are built affects how they look. The layer list then stacks roof,
 * stands, entrance, hem, ring and performers from back to front.
 */
import { type Material, materials, randomFrom } from '../../workshop/style';
import { pool, shafts } from '../lights';
import { type Elements, flat, type Place, solid, surface, thing } from '../place';

/**
 * Shared by sawdust, sugar and the rows of guests, which draw from it in that order. One more or
 * one fewer call in an early piece shifts the values of everything built after it.
 */
const random = randomFrom(17);

/** The canvas overhead runs together far above the picture. */
const apex = [960, -420] as const;
/**
 * Height at which the roof canvas ends and the hem hangs. The dark wall in the layers repeats 372
 * as a plain number and has to follow a change here.
 */
const rim = 372;
const canvas = (() => {
  // x of seam i at height y, on a straight line from the apex. At the rim seams are 140 apart, so
  // seam 1 is at 1100; at y -40 they are only about 67 apart, so it is at 1027.
  const reach = (i: number, y: number) => apex[0] + (i * 140 * (y - apex[1])) / (rim - apex[1]);
  // The narrow top decides the count: 36 panels reach from about -249 to 2169 at y -40, just
  // enough to cover the width.
  const panels = Array.from({ length: 36 }, (_, k) => {
    const i = k - 18;
    const shape = `M${reach(i, -40)} -40H${reach(i + 1, -40)}L${reach(i + 1, rim)} ${rim}Q${reach(i + 0.5, rim)} ${rim + 26} ${reach(i, rim)} ${rim}Z`;
    // For negative odd i the remainder is -1, which still counts as true, so the two colours
    // alternate across the middle without a break.
    return `<path fill="url(#${i % 2 ? 'canvas-red' : 'canvas-rose'})" d="${shape}"/>`;
  });
  // One more than the panels, because both outer edges get a seam.
  const seams = Array.from({ length: 37 }, (_, k) => `M${reach(k - 18, -40)} -40L${reach(k - 18, rim)} ${rim}`);
  const hem = Array.from({ length: 30 }, (_, i) => {
    // Thirty pieces of 70 run from -26 to 2074, past both sides of the picture.
    const x = -26 + i * 70;
    // Starts 10 above the rim to hide the canvas edge, which droops by 13; the straight sides of
    // the hem already reach 20 below.
    return `<path fill="url(#${i % 2 ? 'cream' : 'gold'}-v)" stroke="#A8642C" stroke-width="1.5" d="M${x} ${rim - 10}H${x + 70}V${rim + 20}Q${x + 35} ${rim + 62} ${x} ${rim + 20}Z"/>`;
  });
  // Handed out in two parts because the roof lies behind everything, while the hem has to be
  // painted over stands and entrance.
  return {
    roof: `<linearGradient id="canvas-red" x2="0" y2="1"><stop stop-color="#7E2446"/><stop offset="1" stop-color="#D04A56"/></linearGradient><linearGradient id="canvas-rose" x2="0" y2="1"><stop stop-color="#963656"/><stop offset="1" stop-color="#F0866C"/></linearGradient>
${panels.join('')}<path d="${seams.join('')}" stroke="#6A1E40" stroke-width="3" opacity=".5"/>`,
    hem: hem.join(''),
  };
})();

/** Somebody left through the roof, and the moon looks in. */
const hole = (() => {
  // Bare shapes without colour, since they are used three times: as the pale torn edge, as the
  // night sky and as the clip for the moon. They must not be wrapped in a group, which SVG does
  // not allow inside a clipPath.
  const pig = `<ellipse cy="34" rx="88" ry="76"/><ellipse cy="-58" rx="56" ry="46"/><path d="M-56 -66L-84 -122L-14 -98ZM56 -66L84 -122L14 -98Z"/><path d="M-60 -24L-118 -46Q-140 -42 -134 -20L-78 34ZM60 -24L118 -46Q140 -42 134 -20L78 34ZM-72 74L-94 122Q-84 142 -60 134L-16 104ZM72 74L94 122Q84 142 60 134L16 104Z"/><path d="M76 66Q108 84 124 64Q136 40 114 34Q98 36 104 52L94 56Q82 28 112 20Q148 22 142 62Q126 104 74 88Z"/>`;
  return `<g transform="translate(504 238) rotate(18) scale(.88)"><g fill="#FFDDB0" stroke="#FFDDB0" stroke-width="16" stroke-linejoin="round">${pig}</g><g fill="#252A72">${pig}</g>
<clipPath id="pig-hole">${pig}</clipPath><g clip-path="url(#pig-hole)"><circle cx="28" cy="38" r="96" fill="#FFF0B8" opacity=".22" filter="url(#blur12)"/><circle cx="28" cy="38" r="70" fill="#FFF6D0"/><g fill="#EBD79C"><circle cx="-4" cy="6" r="13"/><circle cx="62" cy="66" r="10"/><circle cx="58" cy="2" r="7"/><circle cx="2" cy="72" r="7"/></g><path d="M30 74Q32 56 28 40M28 50Q2 48 -2 28Q24 28 28 50Q30 26 56 26Q54 48 28 50" stroke="#2F8A7E" stroke-width="4.5" fill="#6CC8A4"/><g fill="#FFF6D0"><circle cx="-112" cy="-36" r="4"/><circle cx="108" cy="-36" r="4"/><circle cx="66" cy="108" r="4"/><circle cx="-62" cy="106" r="4"/><circle cx="-14" cy="-64" r="4"/><circle cx="24" cy="-48" r="3"/></g></g></g>`;
})();

// ---- the audience ----

const coats: Record<string, Material[]> = {
  bear: ['oak', 'wood', 'white'],
  sheep: ['straw'],
  frog: ['leaf', 'pine'],
  rabbit: ['white', 'straw', 'stone'],
  pig: ['rose'],
  cat: ['iron', 'clay', 'stone'],
  bird: ['gold', 'sky'],
};
/**
 * row wraps its index at a fixed 6, the length of this list.
 */
const shirts: Material[] = ['teal', 'violet', 'mustard', 'sky', 'plum', 'leaf'];
/**
 * Guests are picked by position, so reordering coats reseats the audience. A new kind also needs a
 * thing called guest- plus its name.
 */
const kinds = Object.keys(coats);

/** A row of the stands: everybody looks towards the ring. */
const row = (from: number, to: number, foot: number, shade: number, seed: number) => {
  // Roughly one guest per 104 units: 720 gives 7, and 780 gives 7.5, which rounds to 8.
  const count = Math.round((to - from) / 104);
  return Array.from({ length: count }, (_, i) => {
    // Steps of 3 through 7 kinds visit them all before one repeats: seed 1 gives sheep, pig, bear,
    // rabbit, bird, frog, cat. With a number of kinds divisible by 3, a row would miss some.
    const kind = kinds[(i * 3 + seed) % kinds.length]!;
    // The middle of the seat plus a nudge of up to 14 to the right.
    const x = Math.round(from + ((i + 0.5) * (to - from)) / count + random() * 14);
    const [a, b] = [coats[kind]![(i + seed) % coats[kind]!.length], shirts[(i * 5 + seed) % 6]];
    return thing(`guest-${kind}`, x, Math.round(foot + random() * 12), { on: 'hang', a, b, shade, flip: x > 960 });
  });
};
/** A bench back that the row behind it looks over. */
const bench = (from: number, to: number, y: number) =>
  solid(
    `<path filter="url(#room)" fill="url(#brown)" d="M${from} ${y}H${to}V${y + 70}H${from}Z"/><path d="M${from} ${y + 9}H${to}" stroke="#C88A58" stroke-width="6" opacity=".8"/>`,
  );

/** Whoever sits at the right end sits there whole: on wide screens the row goes on as its mirror image. */
const stands = (from: number, to: number, seed: number): Elements => [
  row(from, to, 364, 0.62, seed),
  bench(from, to + 60, 526),
  row(from - 40, to, 474, 0.46, seed + 3),
  surface('hang', from, 640, to - from),
  bench(from, to + 60, 636),
  row(from, to, 588, 0.3, seed + 5),
  surface('hang', from, 750, to - from),
  bench(from, to + 60, 752),
];

/** The way in for the artists, with the band's balcony left empty: everybody is in the ring. */
const entrance = `<g transform="translate(-80 0)">
<path fill="#3A1A40" d="M770 390H1310V800H770Z"/><path filter="url(#room)" fill="url(#plum)" d="M780 400H960Q950 560 850 640Q806 680 800 800H780ZM1300 400H1120Q1130 560 1230 640Q1274 680 1280 800H1300Z"/>
<g stroke="#51335C" stroke-width="7" fill="none" opacity=".6"><path d="M820 410Q826 560 800 680M866 410Q868 540 812 660M912 410Q908 520 840 630M1260 410Q1254 560 1280 680M1214 410Q1212 540 1268 660M1168 410Q1172 520 1240 630"/></g>
<g filter="url(#ink-s)" fill="url(#gold)"><path d="M784 630Q820 650 858 622L866 644Q826 676 784 656ZM1296 630Q1260 650 1222 622L1214 644Q1254 676 1296 656Z"/></g>
<path filter="url(#room)" fill="url(#gold)" d="M748 380H786V800H748ZM1294 380H1332V800H1294Z"/>
<path fill="#FFE2A0" opacity=".28" d="M960 420H1120V790H960Z" filter="url(#blur40)"/></g>`;

/**
 * Twelve slanted bands, 76 apart, overshoot the pole by 5 on either side and are clipped to it.
 * The clip's id contains x, so two masts need different positions.
 */
const mast = (x: number) =>
  `<clipPath id="mast${x}"><path d="M${x - 19} -40H${x + 19}V812H${x - 19}Z"/></clipPath><path filter="url(#room)" fill="url(#cream-v)" d="M${x - 19} -40H${x + 19}V812H${x - 19}Z"/><g clip-path="url(#mast${x})" fill="#4FA39A">${Array.from({ length: 12 }, (_, i) => `<path d="M${x - 24} ${i * 76 - 40}L${x + 24} ${i * 76 - 80}V${i * 76 - 46}L${x - 24} ${i * 76 - 6}Z"/>`).join('')}</g><path filter="url(#room)" fill="url(#gold)" d="M${x - 30} 786H${x + 30}V822H${x - 30}Z"/>`;

const sawdust = (() => {
  const chips = Array.from({ length: 420 }, () => {
    // The exponent below 1 pushes chips towards the front: a draw of 0.5 lands at about 1001
    // instead of 975.
    const y = 800 + random() ** 0.8 * 350;
    // Nearer chips are larger, from 5.3 at y 800 to 7.7 at y 1150.
    const size = y / 150;
    return `<ellipse cx="${(random() * 2048) | 0}" cy="${y | 0}" rx="${size.toFixed(1)}" ry="${(size * 0.4).toFixed(1)}" fill="${['#FFE9B0', '#C98F50', '#B87A44', '#FFF4D0'][Math.floor(random() * 4)]}" opacity=".7"/>`;
  });
  return `<linearGradient id="sawdust" x2="0" y2="1"><stop stop-color="#F2C47C"/><stop offset="1" stop-color="#C98848"/></linearGradient><path fill="url(#sawdust)" d="M-40 780H2090V1200H-40Z"/>${chips.join('')}`;
})();

/** The edge of the ring, padded, with a star on every piece. */
const kerb = (() => {
  // A shallow parabola that bends the ring: 776 in the middle, 822 at 1024 units to either side.
  const at = (x: number) => 776 + ((x - 960) / 1024) ** 2 * 46;
  const colours: Material[] = ['coral', 'cream'];
  return Array.from({ length: 17 }, (_, i) => {
    // The right edge of a piece is the left edge of the next, so their tops meet at the same
    // height.
    const [left, right] = [-40 + i * 125, 85 + i * 125];
    const [y1, y2, middle] = [at(left), at(right), (left + right) / 2];
    // The star sits midway between the two top corners, and its colour is chosen against the pad:
    // gold on coral, coral on cream.
    return `<path filter="url(#ink-s)" fill="url(#${colours[i % 2]}-v)" d="M${left} ${y1 + 8}Q${left} ${y1} ${left + 8} ${y1}L${right - 8} ${y2}Q${right} ${y2} ${right} ${y2 + 8}V${y2 + 62}H${left}Z"/><path transform="translate(${middle} ${(y1 + y2) / 2 + 34})" d="M0 -17L5 -6L17 -5L8 4L11 16L0 9L-11 16L-8 4L-17 -5L-5 -6Z" fill="${i % 2 ? materials.coral[1] : materials.gold[1]}"/>`;
  }).join('');
})();

/** White smoke from the cannon up to the hole. */
const smoke = (() => {
  // Centre and radius of the puffs, listed from the cannon upwards and mostly shrinking on the way
  // to the hole.
  const puffs: [number, number, number][] = [
    [400, 600, 34],
    [428, 566, 42],
    [386, 552, 30],
    [452, 530, 30],
    [474, 490, 24],
    [494, 452, 20],
    [514, 414, 16],
    [530, 380, 13],
  ];
  // Drawn twice by the line below: full size and lower in mauve, then smaller and higher in cream.
  // All the mauve comes first, so shade remains along the underside but not between the puffs.
  const cloud = (grow: number, down: number) =>
    puffs.map(([x, y, r]) => `<circle cx="${x}" cy="${y + down}" r="${r * grow}"/>`).join('');
  return `<g opacity=".92"><g fill="#D9C6D8">${cloud(1, 4)}</g><g fill="#FFFBF2">${cloud(0.9, -2)}</g></g>`;
})();

/** Sugar has been running out of somebody's bag. */
const sugar = (() => {
  const grains = Array.from({ length: 90 }, (_, i) => {
    const t = i / 90;
    // The trail runs right for about 400 units and swings through a little more than one wave, 26
    // up and down. Halfway along, before the scatter, it is at 530, 1001.
    const [x, y] = [330 + t * 400 + random() * 26, 1010 + Math.sin(t * 7) * 26 + random() * 14];
    return `<ellipse cx="${x | 0}" cy="${y | 0}" rx="${(4 + random() * 7).toFixed(1)}" ry="${(2 + random() * 3).toFixed(1)}"/>`;
  });
  return `<g fill="#FFFFFF" opacity=".9">${grains.join('')}</g>`;
})();

/**
 * The rows of guests are built while this object is evaluated, after sawdust and sugar have taken
 * their random values. Mast positions 662 and 1258 return in the rope between them, and the stands
 * stop just beside them, so the three move together. The ground surfaces grow from 0.8 at y 780 to
 * 1.1 at y 1080, which keeps what is near larger than what is far.
 */
const circus: Place = {
  name: 'Circus',
  colours: ['coral', 'gold', 'teal', 'violet', 'cream'],
  light: {
    from: [960, 200],
    strength: 1.1,
    lamps: 0,
    washes: [
      ['multiply', pool(960, 560, 1300, [0.34, '#FFFAF0', 0], [1, '#5A3A8C', 0.78])],
      ['soft-light', pool(960, 420, 1000, [0, '#FFE0A0', 0.3], [1, '#FFB070', 0])],
      shafts('#FFE9B0', 0.13, 'M330 -60H400L1250 960H680Z', 'M1530 -60H1600L1240 960H670Z'),
    ],
  },
  layers: [
    flat(canvas.roof),
    flat('<path fill="#5E1C44" d="M-40 372H2090V830H-40Z"/>'),
    flat(hole),
    stands(-60, 660, 1),
    stands(1260, 2040, 4),
    flat(entrance),
    solid(canvas.hem),
    solid(mast(662), mast(1258)),
    surface('wall', 0, 150, 2048, { depth: 700 }),
    flat('<path d="M662 206Q960 236 1258 206" stroke="#FFE9C4" stroke-width="6" fill="none"/>'),
    surface('hang', 0, 160, 2048, { room: 400 }),
    flat(sawdust),
    solid(kerb),
    surface('ground', 0, 780, 2048, { depth: 60, scale: [0.8, 0.8] }),
    flat(smoke),
    surface('ground', 0, 900, 2048, { depth: 60, scale: [0.9, 0.9] }),
    thing('podium', 960, 1014, { scale: 1.05, a: 'teal' }),
    thing('elephant-ballet', 960, 918, { scale: 0.92 }),
    flat(sugar),
    surface('ground', 0, 1000, 2048, { depth: 60 }),
    surface('ground', 0, 1080, 2048, { depth: 70, scale: [1.1, 1.1] }),
  ],
};

export default circus;
