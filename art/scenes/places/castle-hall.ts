/*
 * Draws a castle hall as SVG text and exports it as one Place. The constants hold finished pieces
 * of drawing, put together once when the module loads, and small helpers such as shaft, framed and
 * mattress turn positions into markup. Back wall and floor slabs are computed from one Space,
 * while the other pieces sit at fixed picture coordinates, so pieces that touch share numbers that
 * have to change together. The object at the end sets the light and lists the layers roughly from
 * far to near, and that order decides what covers what.
 */
import { type Material, materials } from '../../workshop/style';
import { inShape, through } from '../furniture';
import { pool, shafts } from '../lights';
import { flat, type Place, solid, surface, thing } from '../place';
import { chequers, Space, tiles } from '../space';

const hall = new Space([1000, 440], 700, 1.1);
/**
 * Depth of the back wall. The stones are laid across the hall at this depth and the slabs run from
 * 0.84 back to the same value, so floor and wall meet. Changing it moves both, but none of the
 * pieces drawn in picture units.
 */
const wall = 1.6;

const stones = tiles(hall.across(wall), [-1700, 1700], [0, 1500], 'stone', {
  size: [190, 92],
  shift: 0.5,
  joint: '#B5A0BC',
  lively: 0.36,
  gap: 2.4,
});

/** Slabs of cream and rose, laid like a chessboard. */
const slabs = `<path d="M-20 870H2070V1160H-20Z" fill="#F3E2D6"/><path d="${chequers(hall, [-2100, 1950], [0.84, wall], 150, 0.1)}" fill="#C59AB0" stroke="#B088A4" stroke-width="2"/>`;

/** Pillars that run up into the vault, and the ribs between them. */
const pillars = (() => {
  // x is the centre line. For x = 880 the body spans 854 to 906 and the capital 836 to 924;
  // capital and base follow the body in the string so that they cover its two ends.
  const shaft = (x: number) =>
    `<path filter="url(#room)" fill="url(#cream)" d="M${x - 26} 900V190H${x + 26}V900Z"/><path d="M${x - 9} 200V840M${x + 9} 200V840" stroke="#B79CB4" stroke-width="4" opacity=".6"/><path filter="url(#ink-s)" fill="url(#cream)" d="M${x - 44} 150H${x + 44}L${x + 28} 196H${x - 28}ZM${x - 40} 850H${x + 40}V904H${x - 40}Z"/>`;
  // Two curves rise from the feet at y 156 and meet halfway at y -50, above the picture's top. The
  // light stroke is 10 narrower than the dark one and sits a little higher, which leaves a dark
  // rim of about 5 on either side.
  const rib = (from: number, to: number) =>
    `<path d="M${from} 156Q${from + 20} 20 ${(from + to) / 2} -50Q${to - 20} 20 ${to} 156" fill="none" stroke="#8E7AA0" stroke-width="30"/><path d="M${from} 154Q${from + 20} 18 ${(from + to) / 2} -54Q${to - 20} 18 ${to} 154" fill="none" stroke="#EADCE0" stroke-width="20"/>`;
  // Neighbours in this list are joined by a rib, so it must stay sorted from left to right. The
  // first and last entries are rib feet outside the picture and get no pillar. Because the ribs
  // are mapped over a list without its first entry, at[i] is the pillar before x: for x = 400, i
  // is 0 and the rib starts at -40. Pillars come after ribs so that the capitals hide the rib
  // feet.
  const at = [-40, 400, 880, 1700, 2088];
  return (
    at
      .slice(1)
      .map((x, i) => rib(at[i]!, x))
      .join('') + at.slice(1, 4).map(shaft).join('')
  );
})();

/** The rose window: the morning comes in through it in all colours. */
const rose = (() => {
  // The index in ring wraps at a fixed 6, so a colour added here stays unused until that number
  // changes too.
  const panes = ['#F9A5B6', '#FFE08A', '#8DD3E0', '#C9A8F0', '#FFB48A', '#A8DDB4'];
  // Every petal is drawn upright above the centre, from reach to reach + 2 * size, and then
  // rotated into place. The outer ring runs from 92 to 150, inside the dark disc of 158; the inner
  // one runs from 34 to 90 and ends exactly on the thin circle of radius 90.
  const ring = (count: number, reach: number, size: number, turn: number) =>
    Array.from({ length: count }, (_, i) => {
      // turn is a share of one step: with 6 petals and 0.5 the first stands at 30 degrees, the
      // next at 90. Both rings used here give whole degrees, so the rounding below loses nothing.
      const angle = ((i + turn) / count) * 360;
      return `<path d="M0 ${-reach}C${size} ${-reach - size * 0.5} ${size} ${-reach - size * 1.5} 0 ${-reach - size * 2}C${-size} ${-reach - size * 1.5} ${-size} ${-reach - size * 0.5} 0 ${-reach}Z" fill="${panes[i % 6]}" transform="rotate(${angle.toFixed(0)})"/>`;
    }).join('');
  // Glow, stone rim and dark disc lie under the petals, and the two pale circles go on last to
  // cover the petal tips. The beams and coloured patches in castleHall.light are set by hand to
  // fit this centre, so moving the window means moving them as well.
  return `<g transform="translate(640 318)"><circle r="200" fill="#FFF0C0" opacity=".5" filter="url(#blur40)"/><circle filter="url(#ink-m)" r="182" fill="url(#cream)"/><circle r="158" fill="#5E4A80"/>${ring(12, 92, 29, 0)}${ring(6, 34, 28, 0.5)}<circle r="30" fill="#FFF3B8"/><circle r="158" fill="none" stroke="#FFFCF0" stroke-width="8"/><circle r="90" fill="none" stroke="#FFFCF0" stroke-width="5" opacity=".85"/></g>`;
})();

/** Where the old armour lives. */
const niche = `<path filter="url(#room)" fill="url(#cream)" d="M22 900V420Q30 250 196 210Q362 250 370 420V900Z"/><path fill="#57406E" d="M50 900V428Q58 280 196 242Q334 280 342 428V900Z"/><path d="M50 900V428Q58 280 196 242Q240 254 270 276Q110 330 110 520V900Z" fill="#2E1E46" opacity=".45"/><path fill="#7A5E94" d="M22 862H370V900H22Z"/>`;

/** Snow down to the gates, and the moon going home late. */
const arch = 'M1776 700V400Q1784 190 2048 186H2100V700Z';
/**
 * The crescent is a pale disc with a smaller bluish one laid over its upper right. The gradient's
 * id has to be unique within the whole SVG document, since url(#castle-sky) looks it up there.
 */
const snow = `<linearGradient id="castle-sky" x2="0" y2="1"><stop stop-color="#7FA0E0"/><stop offset=".6" stop-color="#F8B8C4"/><stop offset="1" stop-color="#FFE6B8"/></linearGradient><path fill="url(#castle-sky)" d="M1760 180H2090V720H1760Z"/><circle cx="1866" cy="322" r="36" fill="#FFFBE6"/><circle cx="1882" cy="312" r="32" fill="#A9B0E0"/><path d="M1760 560L1850 420L1910 500L1990 380L2090 520V720H1760Z" fill="#A99CD4"/><path d="M1850 420L1876 456L1852 450L1830 462ZM1990 380L2030 438L2000 430L1974 442L1956 430Z" fill="#fff"/><path d="M1760 590Q1880 540 2090 580V720H1760Z" fill="#F4EEFF"/><path d="M1760 640Q1900 590 2090 630V720H1760Z" fill="#fff"/><g fill="#6E8AA8"><path d="M1826 600l18 -52l18 52ZM2010 600l16 -46l16 46Z"/></g>`;
/**
 * arch serves both as the outline handed to through and as the path of the frame, so opening and
 * frame change together. The frame comes second to cover the edge of the view. Inside this module
 * the name hides the browser's global window.
 */
const window = [
  flat(through(arch, snow)),
  solid(
    `<path d="${arch}" fill="none" stroke="#D8C0C8" stroke-width="34"/><path d="${arch}" fill="none" stroke="#FFF4E8" stroke-width="22"/><path d="M1912 214V700M1784 440H2100M2048 190V700" stroke="#FFF4E8" stroke-width="11"/>`,
  ),
];

/**
 * The dark inside goes first, then the two curtains, then the gold band across them. The curtains
 * mirror each other about x 1412, where the princess is placed too: their top edges at 1296 and
 * 1528 are both 116 away.
 */
const canopy = `<path fill="#5A4488" d="M1300 -20H1524Q1560 300 1700 480V900H1130V480Q1264 300 1300 -20Z"/>
<path filter="url(#ink-m)" fill="url(#violet)" d="M1296 -20H1370Q1330 330 1190 480Q1160 700 1196 930L1110 930Q1060 700 1096 470Q1270 300 1296 -20ZM1528 -20H1454Q1494 330 1634 480Q1664 700 1628 930L1714 930Q1764 700 1728 470Q1554 300 1528 -20Z"/><path d="M1330 -10Q1300 320 1140 480Q1110 700 1150 916M1494 -10Q1524 320 1684 480Q1714 700 1674 916" stroke="#5E489E" stroke-width="8" opacity=".6" fill="none"/>
<path filter="url(#ink-s)" fill="url(#gold)" d="M1278 84Q1412 118 1546 84V112Q1412 146 1278 112Z"/>`;

/**
 * wide is half the width, and the height is always 0.3 of it, so 90 gives an ellipse 180 by 54
 * that seems to lie on the floor.
 */
const light = (x: number, y: number, wide: number, colour: string) =>
  `<ellipse cx="${x}" cy="${y}" rx="${wide}" ry="${wide * 0.3}" fill="${colour}"/>`;

// ---- the royal family ----

const framed = (x: number, y: number, wide: number, high: number, ground: string, face: string, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})"><path filter="url(#ink-s)" fill="url(#gold)" d="M${-wide / 2 - 16} ${-high / 2 - 16}H${wide / 2 + 16}V${high / 2 + 16}H${-wide / 2 - 16}Z"/>${inShape(`M${-wide / 2} ${-high / 2}H${wide / 2}V${high / 2}H${-wide / 2}Z`, `<path fill="${ground}" d="M-100 -100H100V100H-100Z"/>${face}`)}</g>`;

/**
 * Sitters are drawn around 0,0 because framed moves and tilts them. Their shoulders reach 60 to
 * the side, past the 52 of the pig's picture, which is why framed passes its rectangle to inShape.
 * The painted ground covers 200 by 200, so a larger picture would show bare edges.
 */
const ruff = '<ellipse cy="40" rx="46" ry="14" fill="#FFFCF0" stroke="#D8C4CC" stroke-width="3"/>';
/**
 * The ruff goes in before the head, so the chin, which ends at y 40, covers its upper half.
 */
const pig = `<path d="M-60 90Q-50 40 0 42Q50 40 60 90Z" fill="#4FA39A"/>${ruff}<path d="M-36 -24L-44 -52L-16 -38ZM36 -24L44 -52L16 -38Z" fill="#F08CA2"/><circle r="40" fill="#F9A5B6"/><ellipse cy="10" rx="18" ry="13" fill="#F08CA2"/><path d="M-6 6v8M6 6v8" stroke="#9C4A66" stroke-width="5" stroke-linecap="round"/><circle cx="-16" cy="-10" r="4.6" fill="#3A2030"/><circle cx="16" cy="-10" r="4.6" fill="#3A2030"/><path d="M-22 -34L-24 -60L-8 -46L0 -64L8 -46L24 -60L22 -34Z" fill="#FDC544"/>`;
/**
 * Here the ruff comes after the neck and hides the neck's lower end at y 50.
 */
const goose = `<path d="M-60 90Q-50 50 0 50Q50 50 60 90Z" fill="#7860BC"/><path d="M-14 50V-20Q-16 -50 6 -50Q30 -48 28 -22Q26 -6 14 -4V50Z" fill="#FFFDF6"/><path d="M24 -34L58 -22L26 -14Z" fill="#EF8A34"/><circle cx="12" cy="-30" r="4.6" fill="#3A2030"/>${ruff}<path d="M-12 -46L-16 -70L-2 -58L8 -74L14 -58L28 -66L24 -44Z" fill="#FDC544"/>`;
const cheeky = `<path d="M-60 90Q-50 50 0 50Q50 50 60 90Z" fill="#CE4C5C"/><path d="M-40 0Q-42 -42 0 -42Q42 -42 40 0Q40 40 0 40Q-40 40 -40 0Z" fill="#86BC4E"/><circle cx="-22" cy="-38" r="16" fill="#86BC4E"/><circle cx="22" cy="-38" r="16" fill="#86BC4E"/><circle cx="-22" cy="-40" r="9" fill="#fff"/><circle cx="22" cy="-40" r="9" fill="#fff"/><circle cx="-18" cy="-40" r="4.6" fill="#3A2030"/><circle cx="18" cy="-40" r="4.6" fill="#3A2030"/><path d="M-28 4Q0 20 28 4" stroke="#3E6A3A" stroke-width="5" fill="none"/><path d="M-8 12H12V34Q12 44 2 44Q-8 44 -8 34Z" fill="#F0607A"/>`;
/** Grandfather bat was painted the way he liked to sit. */
const bat = `<path d="M-8 -90V-60M8 -90V-60" stroke="#3A2438" stroke-width="6"/><path d="M-46 -60Q-60 0 -20 20H20Q60 0 46 -60Z" fill="#6A5490"/><circle cy="20" r="27" fill="#8E78B8"/><path d="M-24 30L-30 62L-6 44ZM24 30L30 62L6 44Z" fill="#8E78B8"/><circle cx="-10" cy="18" r="4.6" fill="#2A1430"/><circle cx="10" cy="18" r="4.6" fill="#2A1430"/><path d="M-8 6Q0 0 8 6" stroke="#2A1430" stroke-width="4" fill="none" stroke-linecap="round"/>`;

// ---- ten mattresses, and what hums under them ----

const beds: [material: Material, pattern: 'stripes' | 'dots' | 'checks' | 'tufts', shift: number][] = [
  ['coral', 'stripes', 6],
  ['sky', 'dots', -10],
  ['gold', 'tufts', 10],
  ['violet', 'stripes', -4],
  ['white', 'checks', 14],
  ['teal', 'tufts', -12],
  ['rose', 'dots', 4],
  ['mustard', 'stripes', -6],
  ['leaf', 'tufts', 8],
  ['coral', 'checks', -2],
];
/**
 * Row r starts at top + r * high: the uppermost at 466, the tenth at 961. That one ends at 1016,
 * where the rail of the bedstead begins, so a change to top, high or the number of beds must be
 * matched there.
 */
const [left, wide, top, high] = [1160, 500, 466, 55];

/**
 * row counts from the top of the pile. castleHall maps over the first nine beds, which supplies
 * the row as the map index, and reverses the finished drawings afterwards so that upper mattresses
 * are painted over lower ones. Reversing the beds before the map would give them the wrong rows.
 */
function mattress([material, pattern, shift]: (typeof beds)[number], row: number): string {
  // The sideways shift keeps the pile untidy: the second bed has -10 and starts at x 1150, y 521.
  const [x, y] = [left + shift, top + row * high];
  const middle = x + wide / 2;
  // The pile sinks most at the top: 13 for row 0, 3.2 for row 7, nothing for the last two. This
  // moves a control point, so the edge itself dips by half as much.
  const sag = row < 8 ? 13 - row * 1.4 : 0;
  /** The last but one lies on the seed. */
  const lift = row === 8 ? -30 : 0;
  // Runs clockwise from the upper left corner. The sides bulge towards a point 12 outside but
  // reach only halfway to it, so they end 2 short of the full width. In row 8 the lift of -30
  // raises the middle of the underside by 15.
  const shape = `M${x + 16} ${y}Q${middle} ${y + sag} ${x + wide - 16} ${y}Q${x + wide + 12} ${y + high / 2} ${x + wide - 16} ${y + high}Q${middle} ${y + high + sag + lift} ${x + 16} ${y + high}Q${x - 12} ${y + high / 2} ${x + 16} ${y}Z`;
  const shade = materials[material][2];
  // All four patterns are built and the bed's own one is picked. Their counts are fitted to a
  // width of 500: the last stripe starts at 504 and the checks run to 528, and inShape gets the
  // outline to hold them in. A wider bed would need more marks.
  const marks = {
    stripes: `<path d="${Array.from({ length: 13 }, (_, i) => `M${x + i * 42} ${y - 10}h17v90h-17Z`).join('')}" fill="#FFFCF0" opacity=".75"/>`,
    dots: `<g fill="#FFFCF0" opacity=".9">${Array.from({ length: 16 }, (_, i) => `<circle cx="${x + 14 + i * 33}" cy="${y + (i % 2 ? 20 : 42)}" r="8"/>`).join('')}</g>`,
    checks: `<path d="${Array.from({ length: 24 }, (_, i) => `M${x + i * 22} ${y + (i % 2 ? 2 : 29)}h22v28h-22Z`).join('')}" fill="#E46A72" opacity=".55"/>`,
    tufts: `<g stroke="${shade}" stroke-width="4" opacity=".75" fill="none" stroke-linecap="round">${Array.from({ length: 7 }, (_, i) => `<path d="M${x + 40 + i * 70} ${y + 14}v28m-13 -14h26"/>`).join('')}</g>`,
  }[pattern];
  // The marks have to follow the filled outline or it would hide them. The light line near the top
  // edge and the dark one near the bottom repeat the same sag, so they stay parallel to the edges.
  return `<path filter="url(#ink-m)" fill="url(#${material}-v)" d="${shape}"/>${inShape(shape, marks)}<path d="M${x + 14} ${y + 11}Q${middle} ${y + 11 + sag} ${x + wide - 14} ${y + 11}" stroke="#FFFCF0" stroke-width="4" opacity=".7" fill="none"/><path d="M${x + 12} ${y + high - 9}Q${middle} ${y + high - 9 + sag + lift} ${x + wide - 12} ${y + high - 9}" stroke="${shade}" stroke-width="6" opacity=".45" fill="none"/>`;
}

/**
 * The glow comes first so that seed, stalk and leaves stand out against it. The whole drawing is
 * layered after the mattresses, otherwise the pile would cover it.
 */
const seed = `<g filter="url(#blur12)" fill="#FFE36A"><ellipse cx="1410" cy="962" rx="150" ry="52" opacity=".8"/></g><path d="M1462 950Q1500 950 1506 906" stroke="#4C9252" stroke-width="9" fill="none" stroke-linecap="round"/><g filter="url(#ink-s)" fill="url(#leaf)"><path d="M1506 912Q1476 900 1484 866Q1518 874 1506 912ZM1506 912Q1508 878 1544 880Q1546 914 1506 912Z"/><path d="M1484 940Q1494 962 1530 956Q1520 926 1484 940ZM1594 896Q1600 868 1634 876Q1628 906 1594 896Z"/></g><path d="M1506 914Q1550 884 1600 894" stroke="#4C9252" stroke-width="7" fill="none" stroke-linecap="round"/><path filter="url(#ink-s)" fill="url(#gold-o)" d="M1344 968Q1352 924 1410 920Q1468 924 1476 968Q1410 996 1344 968Z"/><path d="M1384 932Q1376 956 1382 976M1410 926V982M1436 932Q1444 956 1438 976" stroke="#EC9430" stroke-width="5" fill="none" opacity=".7"/><path d="M1364 952Q1372 940 1386 936" stroke="#fff" stroke-width="7" stroke-linecap="round" fill="none"/><g stroke="#FFF3A8" stroke-width="7" fill="none" stroke-linecap="round"><path d="M1326 938Q1316 952 1322 972M1304 928Q1288 952 1298 980M1492 952Q1500 964 1494 978M1514 944Q1526 962 1518 984"/></g>`;

/**
 * Centred on x 1410, the middle of an unshifted mattress.
 */
const bedstead = `<path filter="url(#ink-m)" fill="url(#oak)" d="M1150 1016H1670V1066Q1410 1086 1150 1066Z"/><path d="M1190 1040Q1410 1058 1630 1040" stroke="#FDC544" stroke-width="8" fill="none"/><g filter="url(#ink-s)"><path fill="url(#oak)" d="M1128 980H1172V1096H1128ZM1648 980H1692V1096H1648Z"/><circle cx="1150" cy="964" r="27" fill="url(#gold-o)"/><path fill="url(#gold)" d="M1640 966H1700V984H1640Z"/></g>`;

/**
 * The coral cloth lies over the upper part of the white one, and the gold trim follows its
 * scallops slightly lower. The table surface in the layers is set by hand at y 728 to match this
 * top edge.
 */
const banquet = `<path filter="url(#ink-m)" fill="url(#white)" d="M1730 730H2090V960Q2060 976 2030 954Q2000 978 1966 956Q1930 980 1896 956Q1860 978 1826 954Q1790 976 1724 952Z"/><path filter="url(#ink-m)" fill="url(#coral)" d="M1722 722H2090V800Q2050 836 2010 802Q1968 838 1926 802Q1884 838 1842 802Q1800 838 1758 802L1716 790Z"/><path d="M1724 794L1758 806Q1800 842 1842 806Q1884 842 1926 806Q1968 842 2010 806Q2050 840 2090 804" stroke="#FDC544" stroke-width="8" fill="none"/><path fill="#FFE0D0" opacity=".5" d="M1726 724H2090V736H1726Z"/>`;

/**
 * Order matters most around the bed: the lowest mattress and the bedstead, then the other nine
 * from the bottom up, then the seed, then the princess on top. The canopy comes before all of them
 * and so hangs behind. Surfaces give a kind, a left edge, a height and a width in picture units,
 * and they stand between the drawings at the depth they belong to.
 */
const castleHall: Place = {
  name: 'Castle hall',
  colours: ['coral', 'gold', 'violet', 'teal', 'cream'],
  light: {
    from: [640, 300],
    strength: 1.05,
    lamps: 0.34,
    washes: [
      ['multiply', pool(1000, 640, 1320, [0.3, '#FFF6F0', 1], [0.7, '#D6BEE0', 1], [1, '#7C68AE', 1])],
      ['soft-light', pool(700, 380, 1150, [0, '#FFE2A8', 0.45], [1, '#FFA8B8', 0])],
      shafts('#FFE6B0', 0.16, 'M520 330H760L1120 1152H560Z'),
      [
        'screen',
        `<g filter="url(#blur12)" opacity=".34">${light(560, 1010, 90, '#F06A9A')}${light(700, 1080, 110, '#FFC24A')}${light(850, 1000, 90, '#4AB4E8')}${light(940, 1100, 100, '#9A6AF0')}${light(420, 1096, 90, '#5AD08A')}</g>`,
      ],
    ],
  },
  layers: [
    flat(stones),
    flat(slabs),
    solid(rose, niche),
    solid(pillars),
    surface('wall', 880, 200, 1160, { depth: 300 }),
    solid(
      framed(970, 270, 104, 122, '#7FA9B8', pig, -2),
      framed(1094, 240, 92, 110, '#8FA88A', bat, 3),
      framed(968, 452, 96, 108, '#D8B0C0', goose, 2),
      framed(1088, 424, 100, 108, '#E8C07A', cheeky, -3),
    ),
    window,
    solid(canopy),
    surface('wall', 0, 200, 2048, { depth: 600 }),
    flat(
      '<path d="M430 880H850L1010 1160H270Z" fill="#C24258"/><path d="M452 880L300 1160M828 880L980 1160" stroke="#FDC544" stroke-width="12"/>',
    ),
    surface('floor', 0, 900, 2048),
    thing('king-snoring', 640, 950, { scale: 0.88 }),
    thing('armour-house', 196, 986, { scale: 0.98 }),
    surface('wall', 0, 200, 900, { depth: 700 }),
    solid(banquet),
    surface('table', 1740, 728, 300, { depth: 30 }),
    surface('floor', 0, 960, 2048),
    flat('<path d="M1120 1060H1710L1750 1120H1080Z" fill="#3B2340" opacity=".5" filter="url(#blur12)"/>'),
    solid(mattress(beds[9]!, 9), bedstead),
    surface('wall', 1100, 400, 640, { depth: 600 }),
    solid(...beds.slice(0, 9).map(mattress).reverse()),
    surface('floor', 1140, 900, 540),
    flat(seed),
    thing('rhino-princess', 1412, 484, { scale: 0.9 }),
    surface('floor', 1100, 440, 640),
    thing('milk-ladder', 1130, 1096, { scale: 0.98, turn: 4 }),
    surface('floor', 0, 1050, 2048),
    surface('floor', 0, 1110, 2048),
  ],
};

export default castleHall;
