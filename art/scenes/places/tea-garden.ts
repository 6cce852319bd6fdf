/*
 * Paints a hillside tea garden as strings of SVG and stacks them into one Place, listed from the
 * dawn sky down to the near grass. The pieces are built once, when the module loads, mostly in
 * fixed picture coordinates; only the floor of the tea house goes through a perspective Space. One
 * seeded generator feeds the tea rows, then the meadow, then the wisteria, so an extra draw in an
 * early step changes the look of what comes after it. Many fills, filters and bushes are named by
 * id, such as blur12 or bush-pine, and have to be defined in the finished SVG.
 */
import { type Material, materials, randomFrom } from '../../workshop/style';
import { pool, shafts } from '../lights';
import { distant, flat, type Place, solid, surface, thing } from '../place';
import { Space } from '../space';

const random = randomFrom(23);
/**
 * Serves the floor box alone. Posts, roof and shelves have fixed picture coordinates and stay
 * where they are if this view changes.
 */
const deck = new Space([1000, 470], 640, 1.1);

/**
 * The sun sits at x 1440, the same x as the light source and the warm pool in the Place, so move
 * them together.
 */
const dawn = `<linearGradient id="tea-sky" x2="0" y2="1"><stop stop-color="#8FD0D8"/><stop offset=".45" stop-color="#E6F2D4"/><stop offset=".8" stop-color="#FFE4B8"/></linearGradient><path fill="url(#tea-sky)" d="M-40 -40H2090V800H-40Z"/><circle cx="1440" cy="250" r="150" fill="#FFF8D8" opacity=".5" filter="url(#blur40)"/><circle cx="1440" cy="250" r="62" fill="#FFF6D0"/>
<g fill="#A9CFCB"><path d="M-40 460Q20 190 110 160Q200 170 230 330Q280 240 340 250Q420 280 450 480ZM1560 470Q1600 250 1670 230Q1740 250 1760 360Q1800 130 1890 110Q1990 130 2010 300Q2040 260 2090 250V480H1560Z"/></g><g fill="#86BAB0"><path d="M300 500Q340 320 410 300Q490 320 520 420Q560 360 610 370Q670 400 690 520ZM1700 510Q1720 380 1790 350Q1850 360 1880 450Q1930 350 1990 350Q2050 380 2090 470V520ZM-40 420Q0 350 60 360Q120 400 140 520H-40Z"/></g>
<g transform="translate(404 210) scale(.8)" fill="#6E8FA0"><path d="M-14 120H14V20H-14Z"/><path d="M-44 122Q-20 112 0 92Q20 112 44 122ZM-38 88Q-18 78 0 60Q18 78 38 88ZM-32 56Q-14 46 0 26Q14 46 32 56ZM-3 30H3V2H-3Z"/></g>
<g fill="#fff" opacity=".7" filter="url(#blur12)"><ellipse cx="240" cy="470" rx="320" ry="26"/><ellipse cx="1800" cy="470" rx="340" ry="28"/><ellipse cx="1000" cy="450" rx="300" ry="20"/></g>`;

/** Rows of tea that run round the hills, small far away and full near by. */
const rows = (() => {
  const count = 12;
  const greens: Material[] = ['leaf', 'moss', 'leaf', 'pine'];
  return Array.from({ length: count }, (_, k) => {
    // Runs from 0 on the farthest row to 1 on the nearest and drives every size below: row 0 has
    // bushes 30 wide at foot 452, row 11 has them 104 wide at foot 872. With a count of 1 this
    // would divide by zero.
    const near = k / (count - 1);
    const [wide, high] = [30 + 74 * near, 14 + 44 * near];
    // The power above 1 packs the far rows closer: the first step down is about 21 units, the last
    // about 47.
    const foot = 452 + near ** 1.25 * 420;
    // Subtracting the cosine lifts the hill, as y grows downward. The crest is at x 1020 on row 0
    // and moves 26 to the left with each row, while the swell shrinks from 66 to about 30.
    const at = (x: number) => foot - 66 * (1 - near * 0.55) * Math.cos((x - 1020 + k * 26) / 330);
    const [light, base, shade] = materials[greens[k % 4]!];
    const bumps: string[] = [];
    const leaves: string[] = [];
    // Starts left of the picture and ends at 2110 or beyond, so the ends of a row stay out of
    // sight.
    for (let x = -80; x < 2110; x += wide) {
      const [y1, y2] = [at(x), at(x + wide)];
      const lean = (random() - 0.5) * 8 * near;
      // Q climbs from the left foot to the top of the bush. T then mirrors that control point
      // around the top, to about x + wide - 2, which gives the right side the same round shoulder
      // without spelling it out.
      bumps.push(
        `Q${x + 2} ${(y1 - high * 1.1 + lean).toFixed(0)} ${(x + wide / 2).toFixed(0)} ${((y1 + y2) / 2 - high * 1.12 + lean).toFixed(0)}T${(x + wide).toFixed(0)} ${y2.toFixed(0)}`,
      );
      // The fraction rounds up: 3 leaves a bush on the farthest row, 4 on the next (limit 3.64)
      // and 10 on the nearest.
      for (let i = 0; i < 3 + near * 7; i++) {
        const [lx, ly] = [x + random() * wide, (y1 + y2) / 2 - high * (0.1 + random() * 0.75)];
        const size = 3 + near * 9;
        leaves.push(
          `M${lx.toFixed(0)} ${ly.toFixed(0)}q${(size / 2).toFixed(1)} ${(-size * 1.3).toFixed(1)} ${size.toFixed(1)} 0Z`,
        );
      }
    }
    const half = Math.ceil(leaves.length / 2);
    // The gradient is pinned to the foot of the row in picture units, so bush height doesn't
    // stretch it. The id carries k because ids must be unique within one SVG. The shape closes at
    // y 1000, below its lowest edge, and nearer layers cover that part.
    return `<linearGradient id="tea${k}" gradientUnits="userSpaceOnUse" x1="0" x2="0" y1="${foot - 120}" y2="${foot + 60}"><stop offset=".1" stop-color="${light}"/><stop offset=".55" stop-color="${base}"/><stop offset="1" stop-color="${shade}"/></linearGradient>
<path fill="url(#tea${k})" stroke="${shade}" stroke-width="${(1 + near * 1.5).toFixed(1)}" d="M-80 ${at(-80).toFixed(0)}${bumps.join('')}V1000H-80Z"/><path fill="${shade}" opacity=".5" d="${leaves.slice(half).join('')}"/><path fill="${light}" opacity=".8" d="${leaves.slice(0, half).join('')}"/>`;
  });
})();
const mist = (x: number, y: number, reach: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="${reach}" ry="22" fill="#FFFBE8" opacity=".5" filter="url(#blur12)"/>`;

/**
 * Each tuft is three blades from one root, with the root cut to whole units so that the blades
 * meet. Roots start at y 872, just below the top edge of the grass.
 */
const meadow = `<linearGradient id="tea-moss" x2="0" y2="1"><stop stop-color="#B9CC78"/><stop offset="1" stop-color="#6E9C62"/></linearGradient><path fill="url(#tea-moss)" d="M-40 860Q400 836 900 850T2090 846V1200H-40Z"/>
${Array.from({ length: 130 }, () => {
  const [x, y] = [random() * 2048, 872 + random() * 270];
  return `<path d="M${x | 0} ${y | 0}q-3 -12 -8 -16M${x | 0} ${y | 0}q0 -14 2 -20M${x | 0} ${y | 0}q4 -10 10 -13" stroke="${random() < 0.5 ? '#DDE69A' : '#5C8C58'}" stroke-width="3" fill="none" stroke-linecap="round" opacity=".6"/>`;
}).join('')}`;

/**
 * Two nearly equal outlines: the green one lies underneath and is slightly larger, so it shows as
 * a bank round the water.
 */
const pond = `<path d="M1330 1010C1330 930 1480 900 1680 904C1800 890 1900 900 2100 896V1200H1440C1380 1140 1320 1090 1330 1010Z" fill="#5E8A6A"/><linearGradient id="tea-pond" x2="0" y2="1"><stop stop-color="#A8E0D8"/><stop offset="1" stop-color="#3F9CA8"/></linearGradient><path d="M1352 1014C1352 944 1490 916 1684 918C1800 906 1900 914 2100 910V1200H1460C1400 1140 1346 1090 1352 1014Z" fill="url(#tea-pond)"/><path d="M1420 990Q1500 976 1560 984M1700 950Q1780 940 1860 948M1860 1060Q1940 1046 2040 1056M1500 1110Q1600 1096 1660 1106" stroke="#E8FAF6" stroke-width="6" stroke-linecap="round" fill="none" opacity=".7"/>`;

/** The red bridge, as high as a cat's back. */
const bridge = (() => {
  // A parabola with its top at y 730 over x 1790 and its ends at y 850 over x 1460 and 2120.
  const at = (x: number) => 850 - 120 * (1 - ((x - 1790) / 330) ** 2);
  // Draws the same parabola as one curve. The control point must lie twice as far up as the top,
  // at 2 * 730 - 850 = 610, because a quadratic curve only reaches halfway to it. A positive lift
  // moves the whole arch up.
  const arch = (lift: number) =>
    `M1460 ${at(1460) - lift}Q1790 ${at(1790) * 2 - at(1460) - lift} 2120 ${at(2120) - lift}`;
  const posts = [1500, 1600, 1700, 1800, 1900, 2000].map(
    x =>
      `<path filter="url(#ink-s)" fill="url(#coral)" d="M${x - 9} ${at(x) + 8}V${at(x) - 96}H${x + 9}V${at(x) + 8}Z"/><path filter="url(#ink-s)" fill="url(#gold)" d="M${x - 13} ${at(x) - 92}Q${x} ${at(x) - 124} ${x + 13} ${at(x) - 92}Z"/>`,
  );
  // Each rail is stroked twice, dark and wide first and then bright and narrow, which leaves a
  // dark outline. The posts come last to stand in front of the rails.
  return `<path d="${arch(-34)}" stroke="#7E2C40" stroke-width="44" fill="none"/><path d="${arch(0)}" stroke="#C84450" stroke-width="36" fill="none"/><path d="${arch(16)}" stroke="#F6A080" stroke-width="6" fill="none"/><path d="${arch(74)}" stroke="#8E2E44" stroke-width="17" fill="none"/><path d="${arch(74)}" stroke="#E8604E" stroke-width="12" fill="none"/><path d="${arch(42)}" stroke="#8E2E44" stroke-width="11" fill="none"/><path d="${arch(42)}" stroke="#E8604E" stroke-width="7" fill="none"/>${posts.join('')}`;
})();

// ---- the tea house ----

const roof = `<path filter="url(#room)" fill="url(#brick)" d="M612 300H1388V330H612Z"/>
<path filter="url(#room)" fill="url(#dusk)" d="M520 306Q506 300 510 284Q620 270 700 190L742 148H1258L1300 190Q1380 270 1490 284Q1494 300 1480 306Q1000 282 520 306Z"/>
<path d="${Array.from({ length: 21 }, (_, i) => `M${756 + i * 24.4} 156Q${700 + i * 30} 230 ${560 + i * 44} 290`).join('')}" stroke="#34445E" stroke-width="5" fill="none" opacity=".55"/><path filter="url(#ink-m)" fill="url(#dusk)" d="M716 158Q700 150 702 130Q724 142 760 138H1240Q1276 142 1298 130Q1300 150 1284 158Z"/><path d="M524 296Q1000 270 1476 296" stroke="#FDC544" stroke-width="7" fill="none"/>`;
/**
 * Starts at y 310, behind the roof beam that ends at 330, so the roof has to be painted after the
 * posts.
 */
const post = (x: number) =>
  `<path filter="url(#room)" fill="url(#coral-v)" d="M${x - 17} 310H${x + 17}V884H${x - 17}Z"/><path filter="url(#ink-s)" fill="url(#gold)" d="M${x - 24} 322H${x + 24}V346H${x - 24}ZM${x - 26} 864H${x + 26}V892H${x - 26}Z"/>`;
const lattice = (x: number) =>
  `<path fill="#FFF8E0" opacity=".86" d="M${x} 334H${x + 120}V860H${x}Z"/><path d="M${x + 30} 334V860M${x + 60} 334V860M${x + 90} 334V860M${x} 400H${x + 120}M${x} 466H${x + 120}M${x} 532H${x + 120}M${x} 598H${x + 120}M${x} 664H${x + 120}M${x} 730H${x + 120}M${x} 796H${x + 120}" stroke="#A8605A" stroke-width="5"/>`;
const shelf = (x: number, y: number) => `<path filter="url(#ink-s)" fill="url(#wood)" d="M${x} ${y}h150v16h-150Z"/>`;

const floor = `${deck.boxDrawing(-430, 0, 1.12, [880, 46, 0.42], 'wood')}`;

// ---- wisteria over the pond ----

const cluster = (x: number, y: number, long: number) => {
  const petals: string[] = [];
  // One ring of three petals for each 9 units: a length of 150 gives 17 rings and 51 petals.
  for (let k = 0; k < long; k += 9) {
    // Half the width of the cluster at this height, from 33 at the top to near 3 at the tip. Since
    // k stays below long, the power never gets a negative base.
    const wide = 30 * (1 - k / long) ** 0.7 + 3;
    for (let i = 0; i < 3; i++) {
      const fill = ['#E4D2FA', '#B99AE6', '#9478D2', '#F4E8FF'][Math.floor(random() * 4)];
      petals.push(
        `<ellipse cx="${(x + (random() - 0.5) * 2 * wide).toFixed(0)}" cy="${(y + k + random() * 6).toFixed(0)}" rx="${(9 - (k / long) * 4).toFixed(1)}" ry="${(7 - (k / long) * 3).toFixed(1)}" fill="${fill}"/>`,
      );
    }
  }
  return petals.join('');
};
/**
 * One ink filter goes round the whole group, not round each petal, so the clusters are inked as a
 * single shape.
 */
const wisteria = (places: [x: number, y: number, long: number][]) =>
  flat(`<g filter="url(#ink-s)">${places.map(place => cluster(...place)).join('')}</g>`);
const trunk = `<path filter="url(#ink-l)" fill="url(#oak)" d="M1990 900Q2020 700 1984 520Q1960 380 1990 250Q1900 170 1640 120L1650 92Q1900 120 2010 190Q2060 160 2100 150V900Z"/><path d="M2010 860Q2040 700 2010 540M2030 480Q2010 380 2030 280" stroke="#57303C" stroke-width="7" fill="none" opacity=".5" stroke-linecap="round"/>`;
/**
 * Each x gets a dark pine bush and then a lighter one 20 units to its left and lower down. The
 * remainders stagger the heights in steps of 10 and 20, so the canopy has no straight edge.
 */
const leaves = [1560, 1620, 1680, 1750, 1820, 1890, 1960, 2030]
  .flatMap((x, i) => [
    `<use href="#bush-pine" transform="translate(${x + 30} ${-6 + (i % 3) * 10}) scale(1.5 1.2)"/>`,
    `<use href="#bush-${i % 2 ? 'leaf' : 'moss'}" transform="translate(${x + 10} ${46 + ((i * 2) % 3) * 20}) scale(1.2 .9)"/>`,
  ])
  .join('');

/**
 * The tea rows are dealt out in groups of 4, 4, 2 and 2 with a ground surface after each group,
 * which lets things stand between the hills. The slices must cover the list once and in order, or
 * a row is lost or a far one covers a near one.
 */
const teaGarden: Place = {
  name: 'Tea garden',
  colours: ['coral', 'gold', 'teal', 'white', 'violet'],
  light: {
    from: [1440, 200],
    strength: 1.05,
    lamps: 0.12,
    washes: [
      ['multiply', pool(1060, 560, 1320, [0.4, '#FFFDF0', 0], [1, '#5A7AA8', 0.7])],
      ['soft-light', pool(1440, 220, 1200, [0, '#FFF0B8', 0.42], [1, '#FFE0A0', 0])],
      shafts('#FFF4C8', 0.14, 'M1400 200H1480L900 1152H420Z', 'M1460 200H1520L1700 1152H1400Z'),
    ],
  },
  layers: [
    distant(dawn),
    flat(...rows.slice(0, 4), mist(300, 520, 260), mist(1720, 520, 300)),
    surface('ground', 0, 500, 2048),
    flat(...rows.slice(4, 8)),
    surface('ground', 0, 600, 2048),
    flat(...rows.slice(8, 10), mist(260, 700, 240)),
    surface('ground', 0, 700, 2048),
    flat(...rows.slice(10)),
    surface('ground', 0, 800, 2048),
    flat(meadow, pond),
    solid(bridge),
    surface('wall', 1400, 600, 640, { depth: 400 }),
    flat(lattice(640), lattice(1240)),
    surface('ground', 0, 860, 2048),
    flat('<path d="M560 900H1450L1500 980H510Z" fill="#2E4A48" opacity=".5" filter="url(#blur12)"/>'),
    solid(floor),
    solid(shelf(634, 500), shelf(634, 640), shelf(1218, 500), shelf(1218, 640)),
    surface('shelf', 634, 500, 740),
    solid(post(632), post(1368)),
    flat(roof),
    surface('hang', 500, 300, 1000),
    surface('floor', 600, 880, 800),
    thing('gorilla-tea', 1000, 926, { scale: 0.9 }),
    surface('wall', 600, 200, 800, { depth: 700 }),
    flat(trunk),
    flat(leaves),
    surface('hang', 1500, 200, 540),
    wisteria([
      [1660, 100, 150],
      [1730, 110, 210],
      [1800, 110, 170],
      [1880, 120, 240],
      [1950, 130, 170],
      [2030, 140, 220],
    ]),
    surface('hang', 1500, 200, 540),
    surface('ground', 0, 980, 2048),
    surface('ground', 0, 1080, 2048),
    surface('wall', 0, 300, 2048, { depth: 800 }),
    surface('ground', 0, 1130, 2048),
  ],
};

export default teaGarden;
