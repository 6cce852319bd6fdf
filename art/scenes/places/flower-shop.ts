/*
 * Draws a shop front on a wet street and gathers it into one scene object. Most pieces are SVG
 * strings built once when the module loads, some directly in picture coordinates, others measured
 * on the house front and passed through front(), which sets them at one depth of the shared space.
 * The layers list then fixes the stacking: bricks and upper windows first, paving and puddles
 * next, then shop, sign and awning, with the rain last. Surfaces listed between those drawings
 * settle what their things stand behind or in front of.
 */
import { type Material, materials, randomFrom } from '../../workshop/style';
import { pool } from '../lights';
import { type Art, type Elements, flat, named, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';

const street = new Space([1024, 420], 700, 1.12);
/**
 * Depth of the house front. The bricks, front(), the upper edge of the awning and the far end of
 * the paving all use it, so they still meet when it changes.
 */
const wall = 1.5;
/** Draws on the front of the houses; 0 0 is the middle of the kerb. */
const front = (svg: string) => street.facing(0, 0, wall, svg);

/**
 * The bricks begin 10 below the kerb line and the paving is drawn after them, so no gap opens
 * where wall and ground meet.
 */
const brickwork = tiles(street.across(wall), [-1700, 1700], [-10, 1500], 'plum', {
  size: [96, 42],
  shift: 0.5,
  joint: '#3F2A4A',
  lively: 0.35,
});

/** She waters her geraniums every evening, whatever the weather. */
const sheep = `<g transform="translate(-14 18)"><path filter="url(#ink-m)" fill="url(#rose)" d="M-62 100Q-58 44 0 44Q58 44 62 100Z"/><g filter="url(#ink-m)" fill="url(#white)"><path d="M-46 -20Q-66 -40 -44 -58Q-44 -84 -16 -82Q2 -100 22 -82Q48 -82 48 -56Q66 -38 46 -18Q30 0 0 -4Q-30 0 -46 -20Z"/></g><path filter="url(#ink-s)" fill="url(#iron)" d="M-30 -30Q0 -46 30 -30Q38 34 0 40Q-38 34 -30 -30ZM-32 -18Q-62 -26 -66 -6Q-50 6 -30 -4ZM32 -18Q62 -26 66 -6Q50 6 30 -4Z"/><path d="M-20 -8q8 -9 16 0M4 -8q8 -9 16 0M-8 20q8 7 16 0" stroke="#FFF0D8" stroke-width="4.6" fill="none" stroke-linecap="round"/><g filter="url(#ink-s)" fill="url(#coral)"><rect x="-34" y="-80" width="24" height="17" rx="7"/><rect x="-4" y="-88" width="24" height="17" rx="7"/><rect x="24" y="-76" width="24" height="17" rx="7"/></g></g>`;
/**
 * Passed to upstairs() as the outside, which is added last, so the can hangs in front of the sill
 * and its flowers.
 */
const watering = `<g transform="translate(64 46)"><path d="M-22 -24Q6 -52 30 -20" stroke="#32767E" stroke-width="9" fill="none"/><path filter="url(#ink-s)" fill="url(#teal)" d="M-30 -22H32L38 36H-36ZM34 10L74 -14L86 -2L38 30Z"/><path filter="url(#ink-s)" fill="url(#iron)" d="M-64 26Q-40 -6 -14 -10L-6 8Q-30 16 -46 48Z"/><path d="M86 8l-2 14M94 4l2 16M80 18l-8 14M100 14l6 14" stroke="#BFE9FF" stroke-width="5" stroke-linecap="round"/></g>`;
/**
 * Default inside of a window. An inside that is passed in replaces these bars, so watcher ends
 * with them and the dancers get them added by the caller; the sheep has none, and her window looks
 * open.
 */
const panes = '<path stroke="#FEF0D4" stroke-width="11" d="M0 -130V116M-86 -14H86"/>';
/** Somebody dry looks out at the rain. */
const watcher = `<path fill="#3A3A6E" d="M-60 116Q-66 40 -34 16L-40 -34L-12 -12H14L42 -34L36 16Q68 40 62 116Z"/><g fill="#FFE27A"><ellipse cx="-14" cy="8" rx="10" ry="8"/><ellipse cx="16" cy="8" rx="10" ry="8"/></g><path d="M-14 2V14M16 2V14" stroke="#2A2450" stroke-width="5" stroke-linecap="round"/>${panes}`;

/** And on rainy evenings there is dancing. */
const dancers = `<g fill="#9A4A4C"><circle cx="-36" cy="-38" r="25"/><circle cx="-56" cy="-58" r="10"/><circle cx="-17" cy="-60" r="10"/><path d="M-72 116Q-84 30 -60 0Q-36 -24 -14 0Q0 40 -2 116Z"/><circle cx="36" cy="-22" r="20"/><path d="M22 -34Q10 -82 24 -84Q36 -80 32 -38ZM40 -38Q42 -84 56 -80Q66 -72 50 -32Z"/><path d="M14 116Q6 40 24 8Q38 -10 52 8Q76 50 78 116Z"/></g><path d="M-22 14Q0 34 30 16M-50 20Q-20 64 34 44" stroke="#9A4A4C" stroke-width="13" fill="none" stroke-linecap="round"/>`;

/** A window of the flat above, with a light and a box of geraniums. */
const upstairs = (x: number, lit: boolean, inside = panes, outside = '') => `<g transform="translate(${x} -1010)">
<path filter="url(#room)" fill="url(#cream)" d="M-106 -150H106V136H-106Z"/><path fill="${lit ? '#FFD27A' : '#5C6AA8'}" d="M-86 -130H86V116H-86Z"/>${lit ? '<path fill="#F2A95E" d="M-86 -130H-30Q-40 0 -86 60ZM86 -130H30Q40 0 86 60Z"/>' : ''}${inside}
<path filter="url(#room)" fill="url(#teal)" d="M-186 -140H-118V126H-186ZM118 -140H186V126H118Z"/><path filter="url(#ink-s)" fill="url(#oak)" d="M-118 130H118L108 176H-108Z"/>
${[-80, -30, 24, 74].map((at, i) => `<use href="#herb-leaf" transform="translate(${at} 116) scale(1.1 .8)"/><use href="#blossom-${['coral', 'rose', 'coral', 'white'][i]}" transform="translate(${at} 100) scale(1.3)"/>`).join('')}${outside}</g>`;

/**
 * The dark openings come first and the lit interior starts 12 units further in, at -1008 instead
 * of -1020, which leaves the frames. The door is a slanted shape whose free edge sits 30 lower
 * than its hinge, so it seems to swing open although it lies flat on the front. SVG looks up the
 * gradient id by name in the whole document, so no other drawing shown with this one may reuse it.
 */
const shopFront = solid(
  front(`
<path filter="url(#room)" fill="url(#teal)" d="M-1120 -800H1120V4H-1120Z"/><path fill="#3D2A44" d="M-1020 -640H-120V-190H-1020ZM420 -640H1030V-190H420ZM-50 -640H350V0H-50Z"/>
<linearGradient id="inside" x2="0" y2="1"><stop stop-color="#FFE6A6"/><stop offset="1" stop-color="#E9A45E"/></linearGradient><path fill="url(#inside)" d="M-1008 -628H-132V-202H-1008ZM432 -628H1018V-202H432ZM-38 -628H338V0H-38Z"/>
<g fill="#B8684A" opacity=".45"><path d="M-960 -420H-600V-408H-960ZM-560 -470H-180V-458H-560ZM470 -430H980V-418H470Z"/><path d="M-930 -420q10 -70 40 -70t40 70ZM-820 -420v-50h50v50ZM-720 -420q-20 -90 30 -110q50 20 30 110ZM-520 -470v-60h70v60ZM-400 -470q0 -80 50 -80t50 80ZM520 -430q10 -70 40 -70t40 70ZM660 -430v-60h50v60ZM780 -430q-20 -80 30 -100q50 20 30 100Z"/></g>
<path d="M-850 -628V-560M700 -628V-560" stroke="#7A4238" stroke-width="6"/><g fill="#FFFBE0"><path d="M-890 -520Q-884 -566 -850 -566Q-816 -566 -810 -520ZM660 -520Q666 -566 700 -566Q734 -566 740 -520Z"/></g>
<path d="M-720 -628V-202M-420 -628V-202M726 -628V-202M-1008 -540H-132M432 -540H1018" stroke="${materials.teal[2]}" stroke-width="14"/>
<path filter="url(#ink-s)" fill="url(#teal)" d="M-1060 -180H-90V-20H-1060ZM390 -180H1070V-20H390Z"/><path d="M-1030 -160H-590V-40H-1030ZM-560 -160H-120V-40H-560ZM420 -160H730V-40H420ZM760 -160H1040V-40H760Z" fill="none" stroke="#BFE6D8" stroke-width="6" opacity=".6"/>
<g transform="translate(360 0)"><path filter="url(#room)" fill="url(#coral)" d="M-14 -640L110 -610V30L-14 0Z"/><path fill="#FFE6A6" d="M10 -600L88 -580V-300L10 -308Z"/><circle cx="92" cy="-250" r="9" fill="#FDC544"/></g>`),
);

/**
 * The flowers are 350 apart and each tendril runs from 60 to 290 past its flower, which leaves 60
 * before the next one. The last tendril ends at 990, still on the board that reaches 1160.
 */
const sign = solid(
  front(`<path filter="url(#room)" fill="url(#pine)" d="M-1160 -880H1160V-760H-1160Z"/><path d="M-1130 -862H1130M-1130 -780H1130" stroke="#FDC544" stroke-width="6"/>
<g>${[-700, -350, 0, 350, 700].map((x, i) => `<use href="#${['daisy-white', 'blossom-rose', 'daisy-gold', 'blossom-coral', 'daisy-white'][i]}" transform="translate(${x} -820) scale(2)"/><path d="M${x + 60} -820Q${x + 175} -850 ${x + 290} -820" stroke="#CFE27A" stroke-width="8" fill="none"/>`).join('')}</g>`),
);

/** The awning keeps half of the pavement dry. */
const awning: Art = (() => {
  const stripes = Array.from({ length: 18 }, (_, i) => {
    // Each stripe starts where the one before it stops: stripe 0 spans -1010 to -898 and stripe 17
    // ends at 1006. Both offsets must stay one width of 112 apart, or gaps and overlaps appear.
    const [left, right] = [-1010 + i * 112, -898 + i * 112];
    // The corners run round from the upper left. The upper edge touches the wall, the lower one
    // hangs nearer to the viewer at depth 1.16, and the factor 1.08 spreads the upper edge against
    // the narrowing that distance brings. The second and fourth corners keep only x, because both
    // ends of an edge share height and depth.
    const [[x1, y1], [x2], [x3, y3], [x4]] = [
      street.at(left * 1.08, 760, wall),
      street.at(right * 1.08, 760, wall),
      street.at(right, 620, 1.16),
      street.at(left, 620, 1.16),
    ];
    const cloth = i % 2 ? 'cream' : 'rose';
    // The hem drops 26 straight down and then bulges. A quadratic curve comes only halfway to its
    // control point, so with ends at 26 and the control at 56 its lowest point is y3 + 41.
    return `<path fill="url(#${cloth}-v)" stroke="${materials[cloth][2]}" stroke-width="1.5" d="M${x1} ${y1}H${x2}L${x3} ${y3}V${y3 + 26}Q${(x3 + x4) / 2} ${y3 + 56} ${x4} ${y3 + 26}V${y3}Z"/>`;
  });
  return solid(...stripes);
})();

/** Three steps for buckets and pots. */
function stand(x: number, width: number, material: Material): Elements {
  // Goes from the back step to the front one, so that each nearer box is drawn over the foot of
  // the one behind it.
  return [2, 1, 0].flatMap(step => {
    // Step 2 is 280 high at depth 1.34, step 1 is 185 at 1.27 and step 0 is 90 at 1.2. The depth
    // grows by 0.07, the same as each box is deep, so the steps touch without overlapping.
    const [height, z] = [90 + step * 95, 1.2 + step * 0.07];
    return [
      solid(street.boxDrawing(x, 0, z, [width, height, 0.07], material)),
      street.ledge('table', x + 10, height, [z, z + 0.07], width - 20, { room: 200 }),
    ];
  });
}

const wet = (() => {
  const random = randomFrom(4);
  const glints = Array.from({ length: 60 }, () => {
    const y = 930 + random() * 215;
    const x = 300 + random() * 1450;
    // Two decimals would be wasted here; whole numbers keep the path short. With random() between
    // 0 and 1, a streak is 20 to 90 long.
    return `M${x.toFixed(0)} ${y.toFixed(0)}h${(20 + random() * 70).toFixed(0)}`;
  });
  // Each entry is x, y and radius. The height is 0.24 of the width, so a radius of 60 gives 14.4,
  // and the rings lie on the ground instead of facing the viewer.
  const rings = [
    [250, 1090, 60],
    [420, 1120, 36],
    [1480, 1100, 70],
    [1600, 1126, 40],
    [1010, 1112, 44],
  ].map(([x, y, r]) => `<ellipse cx="${x}" cy="${y}" rx="${r}" ry="${r! * 0.24}"/>`);
  // All glints share one path, so the opacity applies to them as a whole and crossing streaks do
  // not add up to brighter spots.
  return `<g opacity=".5"><path d="M130 1096Q200 1040 420 1062Q580 1076 540 1112Q480 1146 300 1140Q120 1140 130 1096ZM1330 1092Q1420 1056 1580 1070Q1760 1080 1730 1116Q1680 1146 1500 1140Q1330 1136 1330 1092Z" fill="#8FB4D8"/></g><path d="${glints.join('')}" stroke="#FFD9A0" stroke-width="5" stroke-linecap="round" opacity=".3"/><g fill="none" stroke="#E6F2FF" stroke-width="3" opacity=".7">${rings.join('')}</g>`;
})();

const rain = (() => {
  const random = randomFrom(17);
  const drops = Array.from({ length: 150 }, () => {
    // Drops start as far right as 2100, beyond the 2048 of the picture, because they lean left and
    // would otherwise leave the right edge thin.
    const [x, y, long] = [random() * 2100, random() * 1100, 22 + random() * 34];
    // The sideways step is 0.26 of the length: a drop 50 long moves 13 to the left. The shared
    // ratio keeps all drops parallel.
    return `M${x.toFixed(0)} ${y.toFixed(0)}l${(-long * 0.26).toFixed(0)} ${long.toFixed(0)}`;
  });
  return `<path d="${drops.join('')}" stroke="#E2ECFF" stroke-width="2.6" opacity=".4" stroke-linecap="round"/>`;
})();

/**
 * The first hanging surface in front of the sign comes before the awning, so the cloth covers the
 * tops of what hangs there. The floor surfaces go from 868 to 1060 while their scale grows from
 * 0.8 to 1.1, so nearer things are larger and are drawn later.
 */
const flowerShop: Place = {
  name: 'Flower shop in the rain',
  colours: ['teal', 'rose', 'cream', 'coral', 'violet'],
  light: {
    from: [1100, 470],
    strength: 1.1,
    lamps: 0.5,
    washes: [
      ['multiply', pool(1040, 700, 1300, [0.2, '#F6EEFF', 1], [0.6, '#A9A6DC', 1], [1, '#565A9E', 1])],
      ['soft-light', pool(1050, 640, 1000, [0, '#FFCF8A', 0.55], [1, '#FF9A6A', 0])],
    ],
  },
  layers: [
    flat(
      brickwork,
      front(
        upstairs(-900, true, dancers + panes) +
          upstairs(-300, true, sheep, watering) +
          upstairs(300, false, watcher) +
          upstairs(900, false),
      ),
    ),
    flat(
      tiles(street.floor(), [-2200, 2200], [0.82, wall], 'dusk', {
        size: [120, 0.07],
        shift: 0.5,
        joint: '#3C4468',
        lively: 0.5,
      }),
    ),
    named('puddles', flat(wet)),
    shopFront,
    surface('shelf', 356, 750, 580, { depth: 8, scale: [0.75, 0.75] }),
    surface('shelf', 1316, 750, 390, { depth: 8, scale: [0.75, 0.75] }),
    surface('floor', 990, 868, 300, { depth: 20, scale: [0.8, 0.8] }),
    surface('hang', 1480, 180, 120),
    sign,
    surface('hang', 120, 470, 1800, { scale: [0.8, 0.8] }),
    awning,
    stand(-1010, 640, 'wood'),
    surface('floor', 0, 930, 2048, { depth: 50, scale: [0.92, 0.92] }),
    thing('lamp-platform', 1900, 1060, { scale: 1.15, a: 'pine' }),
    surface('hang', 1760, 560, 270),
    surface('floor', 0, 1060, 2048, { depth: 70, scale: [1.1, 1.1] }),
    named('rain', flat(rain)),
  ],
};

export default flowerShop;
