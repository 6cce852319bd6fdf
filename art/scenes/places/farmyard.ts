/*
 * Builds a spring farmyard: hills with a village, a windmill, a hedged yard, a barn, a fence and a
 * clothes line with a quilt. The scattered parts use remainders of the index instead of a random
 * source, so they come out the same on every load. The barn is a nested list that sets the cow
 * between the building and the lower door. The layers list runs from the distant hills to the
 * nearest ground, and its order decides what hides what.
 */
import { materials } from '../../workshop/style';
import { noon } from '../lights';
import { distant, type Elements, flat, named, type Place, solid, surface, thing } from '../place';
import { Space } from '../space';
import { houses } from '../street';

/**
 * The barn and its lower door are both placed through this space, the door at 1.41 and the wall at
 * 1.42, so they keep the same perspective.
 */
const yard = new Space([900, 380], 700, 1.04);

const spring = `
<linearGradient id="spring" x2="0" y2="1"><stop stop-color="#6FC4EC"/><stop offset="1" stop-color="#F6F6DC"/></linearGradient><rect width="2048" height="640" fill="url(#spring)"/>
<g fill="#fff"><path d="M620 160Q640 110 700 118Q736 66 800 88Q870 72 890 122Q950 116 962 160Z" opacity=".92"/><path d="M1660 110Q1674 78 1716 82Q1740 50 1786 64Q1830 54 1844 86Q1880 84 1890 110Z" opacity=".85"/></g>
<path d="M0 420Q300 320 640 380T1300 350T2048 400V700H0Z" fill="#A9D3A8"/><path d="M0 470Q360 400 800 440T1560 420T2048 450V700H0Z" fill="#93C46E"/>
<path d="M880 420L1280 404L1400 470L800 492Z" fill="#F2D466"/><path d="M930 424L860 486M1000 420L960 484M1070 416L1060 482M1140 412L1160 478M1210 408L1260 474" stroke="#C9A43C" stroke-width="4" opacity=".6"/>`;

/** Fields like a quilt on the far hills, a village between them, and sheep that are only dots from here. */
const countryside = `
<path d="M560 452L640 408L850 398L800 466Z" fill="#C9D96A"/><path d="M1400 470L1290 406L1480 400L1640 452Z" fill="#D9A6C8"/><path d="M1640 452L1480 400L1640 398L1840 440Z" fill="#B9D878"/>
<path d="M1340 410L1470 466M1390 406L1530 462M1436 403L1590 457" stroke="#A86CA4" stroke-width="7" opacity=".55" stroke-dasharray="9 7"/>
<path d="M620 422L840 406M602 434L826 424M586 446L812 442" stroke="#8FAE48" stroke-width="5" opacity=".6"/>
${[
  [1700, 430],
  [1736, 420],
  [1764, 436],
  [1560, 500],
  [700, 510],
  [748, 500],
  [774, 516],
]
  .map(
    ([x, y]) =>
      `<g transform="translate(${x} ${y})"><path d="M-6 4V12M6 4V12" stroke="#57303C" stroke-width="3"/><ellipse rx="13" ry="9" fill="#FFFCF0"/><circle cx="-13" cy="-3" r="5" fill="#57303C"/></g>`,
  )
  .join('')}
${[40, 560, 640, 1420, 1500, 1960].map((x, i) => `<g transform="translate(${x} ${410 + (i % 2) * 30}) scale(${0.7 + (i % 3) * 0.2})"><ellipse cx="6" cy="112" rx="74" ry="9" fill="#4C9252" opacity=".45"/><path d="M-9 112Q-3 80-6 40H8Q5 80 12 112Z" fill="#6C423A"/><use href="#crown-${['leaf', 'moss', 'pine'][i % 3]}"/></g>`).join('')}`;

/**
 * Goes between the hills and the fields in the distant layer. The patch of field painted after it
 * has its upper edge between y 400 and 405 here, which is above the foot at 420, so the houses
 * seem to stand behind the rise.
 */
const village = houses({ from: 700, to: 800, foot: 420, height: 46, seed: 4 });

/** Hedges close the yard off from the meadows. */
const hedge = Array.from({ length: 30 }, (_, i) => {
  // The remainder shifts the bushes by 0 to 18, so the row looks uneven: the first three stand at
  // 610, 678 and 727.
  const x = 610 + i * 50 + ((i * 37) % 19);
  // Leaves an opening where the path leads out and the windmill stands. The bushes at 972 and 1021
  // drop out, while those at 923 and 1070 stay. An empty string keeps the index going, so the
  // bushes after the gap hold their kind and size.
  if (x > 930 && x < 1070) return '';
  return `<use href="#crown-${['pine', 'leaf', 'moss', 'leaf'][i % 4]}" transform="translate(${x} ${566 + ((i * 13) % 9)}) scale(${0.26 + ((i * 7) % 5) * 0.02})"/>`;
}).join('');

/** Somebody's best quilt, out in the sun: one piece has a flower, the next has dots. */
const quilt = (() => {
  // Picked by three times the index, modulo 7. A piece differs by 3 places from the one beside it
  // and by 1 from the one below, so equal colours never touch. Another number of colours or
  // columns needs this checked again.
  const cloths = ['#F47C62', '#FFF3DC', '#4FA39A', '#FDC544', '#A98EDC', '#F9A5B6', '#8DD3E0'];
  const pieces = Array.from({ length: 20 }, (_, i) => {
    // Five columns and four rows of 46, which makes 230 by 184. The stitching and the backing
    // repeat these measures as plain numbers and have to follow any change.
    const [x, y] = [(i % 5) * 46, Math.floor(i / 5) * 46];
    // With five columns, odd and even pieces alternate downwards as well as sideways, like a
    // chessboard. The dots are strokes 0.1 long whose round caps make them circles. Half of an
    // even index is a whole number, so the blossom lookup stays valid.
    const motif =
      i % 2
        ? `<path d="M${x + 12} ${y + 12}h.1m22 0h.1m-11 11h.1m-11 11h.1m22 0h.1" stroke="#FFFCF0" stroke-width="6" stroke-linecap="round"/>`
        : `<use href="#blossom-${['white', 'rose', 'violet', 'gold'][(i / 2) % 4]}" transform="translate(${x + 23} ${y + 23}) scale(.8)"/>`;
    return `<path d="M${x} ${y}h46v46h-46Z" fill="${cloths[(i * 3) % 7]}"/>${motif}`;
  });
  // The origin at 1604 309 lays the top of the quilt over the rope, which hangs at about y 320
  // there. Moving the rope means moving the quilt too.
  return `<g transform="translate(1604 309) rotate(-1)"><path filter="url(#ink-m)" fill="url(#cream)" d="M-9 -6H239V188Q116 200 -9 188Z"/>${pieces.join('')}<path d="M0 46H230M0 92H230M0 138H230M46 0V184M92 0V184M138 0V184M184 0V184" stroke="#7A4238" stroke-width="2" stroke-dasharray="6 5" opacity=".5"/><path d="M0 0H230V18H0Z" fill="#fff" opacity=".3"/><g fill="#C88A58"><path d="M20 -18h9v26h-9ZM112 -18h9v26h-9ZM204 -18h9v26h-9Z"/></g></g>`;
})();

/** The windmill on the hill. */
const mill = `
<g transform="translate(1016 404)"><path fill="url(#cream)" stroke="#BE8A4C" stroke-width="2" d="M-44 0L-30 -150H30L44 0Z"/><path fill="url(#coral)" stroke="#8E3040" stroke-width="2" d="M-36 -146Q0 -206 36 -146Z"/><path d="M-9 0V-40Q0 -52 9 -40V0Z" fill="#7A4238"/>
<g transform="translate(0 -150) rotate(18)" fill="#FFFCF0" stroke="#945C44" stroke-width="3"><path d="M-4 -6L-10 -120H16L4 -6ZM6 -4L120 -10V16L6 4ZM4 6L10 120H-16L-4 6ZM-6 4L-120 10V-16L-6 -4Z"/></g></g>`;

/**
 * The tufts crowd towards the far edge and grow as they come nearer: tuft 0 lies at y 570 with
 * scale 0.6, tuft 110 at about 805 with 1.39. Since 739 and 2048 have no common factor, no two of
 * the 220 tufts share an x. They are painted after the path, so some grass stands on it.
 */
const grass = `
<linearGradient id="yard" x2="0" y2="1"><stop stop-color="#A8D06A"/><stop offset="1" stop-color="#6FA858"/></linearGradient><path d="M-40 560Q500 520 1000 545T2088 540V1200H-40Z" fill="url(#yard)"/>
<path d="M500 1152Q760 860 920 760T960 548H1040Q1060 700 1120 800T1500 1152Z" fill="#E2C08C"/>
${Array.from({ length: 220 }, (_, i) => {
  const y = 570 + (i / 220) ** 1.3 * 580;
  return `<path d="M0 0Q-4-14-12-20Q-2-16 2 0Q6-14 14-18Q8-8 6 0Z" fill="${materials.leaf[i % 3 ? 2 : 0]}" opacity=".5" transform="translate(${(i * 739) % 2048} ${y | 0}) scale(${(0.6 + (y - 570) / 300).toFixed(2)})"/>`;
}).join('')}`;

/** The red barn: the upper door stands open, and somebody looks out. */
const barn: Elements = [
  solid(
    yard.boxDrawing(-1300, 0, 1.42, [800, 640, 0.5], 'coral'),
    yard.facing(
      -1300,
      640,
      1.42,
      `
      <g stroke="${materials.coral[2]}" stroke-width="6" opacity=".45">${Array.from({ length: 12 }, (_, i) => `<path d="M${i * 68 + 30} 0V640"/>`).join('')}</g>
      <g filter="url(#room)"><path fill="url(#coral)" d="M-4 4L130 -230H670L804 4Z"/></g><path fill="none" stroke="#FFFCF0" stroke-width="22" stroke-linejoin="round" d="M-14 6L126 -236H674L814 6"/>
      <path fill="#4A2A3A" stroke="#FFFCF0" stroke-width="18" d="M180 130H640V636H180Z"/><path fill="#4A2A3A" stroke="#FFFCF0" stroke-width="14" d="M320 -170H480V-50H320Z"/><path d="M306 -50H494L506 -18H294Z" fill="#E7BE6E"/><path d="M306 -50Q330 -90 360 -56Q392 -92 420 -56Q456 -88 494 -50Z" fill="#E7BE6E"/>`,
    ),
  ),
  thing('cow', 300, 796, { scale: 1.02 }),
  solid(
    yard.facing(
      -1300,
      640,
      1.41,
      `<g filter="url(#room)"><path fill="url(#coral)" d="M186 430H634V634H186Z"/><path fill="url(#white)" d="M186 424H634V452H186ZM186 606H634V634H186Z"/><path fill="url(#white)" d="M200 452L226 452L620 606H594Z"/><path fill="url(#coral)" d="M640 130L756 160V446L640 420Z"/></g>`,
    ),
  ),
];

/**
 * The pickets are 22 wide and 38 apart, from 1096 to 2068, with points at y 648 and feet at 756.
 * After the starting point the path is relative, so moving that point moves the whole picket.
 */
const pickets = Array.from({ length: 26 }, (_, i) => `M${1096 + i * 38} 664l11 -16l11 16v92h-22Z`).join('');

/**
 * The barn comes after the fence and so stands in front of it. Inside the barn, the cow is drawn
 * over the dark doorway and the lower door over the cow, so it looks out above the door. The
 * hanging surface slopes by 20 to follow the rope, whose ends lie at y 296 and 318. It comes
 * before posts, rope and quilt, so these are in front of it.
 */
const farmyard: Place = {
  name: 'Farmyard in spring',
  colours: ['coral', 'gold', 'leaf', 'cream', 'water'],
  light: noon([1000, 40]),
  layers: [
    distant(spring, village.art, countryside),
    flat(mill),
    named('yard', flat(grass, hedge)),
    solid(
      `<path fill="url(#white)" stroke="#918B9C" stroke-width="1.5" d="M1084 676H2060v14H1084ZM1084 724H2060v14H1084Z"/><path fill="url(#white)" stroke="#918B9C" stroke-width="1.5" d="${pickets}"/>`,
    ),
    barn,
    surface('ground', 560, 740, 1480, { depth: 40, scale: [0.78, 0.78] }),
    surface('hang', 1180, 300, 700, { slope: 20, scale: [0.9, 0.9] }),
    solid(
      '<path d="M1170 296Q1500 330 1880 318" fill="none" stroke="#FFFCF0" stroke-width="5"/><path fill="url(#oak)" stroke="#57303C" stroke-width="2" d="M1160 270h18V760h-18ZM1874 290h20V780h-20Z"/>',
      quilt,
    ),
    thing('tractor', 1720, 920, { scale: 0.95, a: 'leaf' }),
    surface('ground', 0, 900, 2048, { depth: 40, scale: [0.95, 0.95] }),
    surface('ground', 0, 1060, 2048, { depth: 70, scale: [1.1, 1.1] }),
  ],
};

export default farmyard;
