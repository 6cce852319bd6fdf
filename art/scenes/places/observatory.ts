/*
 * Draws a domed room at night as strings of SVG and hands them over as one Place. The pieces are
 * built once, when the module loads, and share picture coordinates, so a number in one often has
 * to match a number in another. The night view is cut to the shape of the slit and laid over the
 * dome; the frame and the wall then cover its edges. The telescope is drawn level in its own
 * coordinates and is turned only when it enters the layers. Filters and paints named by id, such
 * as room and gold, have to exist in the finished drawing.
 */
import { randomFrom } from '../../workshop/style';
import { shelves, table, through } from '../furniture';
import { pool, shafts } from '../lights';
import { flat, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';

const room = new Space([1024, 430], 700, 1.14);

/**
 * Centre and radius of the moon. Disc, halo and green cap follow these numbers, but craters and
 * sprouts have fixed offsets that fit a radius near 172: the outermost crater reaches 144 from the
 * centre. A much smaller moon would leave them hanging over its rim.
 */
const [moonX, moonY, moon] = [1212, 300, 172];

/** Night over the snow, and a moon on which something glows that was sown there. */
const night = (() => {
  // A star takes three draws in a fixed order: size, x, y. A draw added in between would shift the
  // stars that follow.
  const random = randomFrom(14);
  const stars = Array.from({ length: 110 }, () => {
    // Cubing pushes the sizes toward the small end: a draw of 0.5 gives a radius of 1.7, and only
    // draws close to 1 come near 5.2.
    const size = 1.2 + random() ** 3 * 4;
    return `<circle cx="${(820 + random() * 760).toFixed(0)}" cy="${(random() * 600).toFixed(0)}" r="${size.toFixed(1)}"/>`;
  });
  // Offset from the moon's centre, then radius. The height is 0.8 of the width, and a darker arc
  // marks the upper edge: [-90, -70, 30] gives an ellipse with radii 30 and 24, and an arc from
  // (-114, -76) to (-66, -76) that bends upward.
  const craters = [
    [-90, -70, 30],
    [-30, -112, 18],
    [60, -90, 24],
    [110, -20, 30],
    [-120, 20, 22],
    [20, -30, 16],
  ].map(
    ([x, y, r]) =>
      `<ellipse cx="${x}" cy="${y}" rx="${r}" ry="${r! * 0.8}" fill="#E9D7AE"/><path d="M${x! - r! * 0.8} ${y! - r! * 0.2}Q${x} ${y! - r!} ${x! + r! * 0.8} ${y! - r! * 0.2}" stroke="#CDB88C" stroke-width="4" fill="none"/>`,
  );
  // Offset from the moon's centre, then scale. The drawing grows upward from its origin at the
  // foot of the stem, so a larger scale makes a taller sprout without moving its foot.
  const sprouts = [
    [-84, 62, 1],
    [-52, 84, 1.25],
    [-16, 66, 1],
    [20, 90, 1.35],
    [56, 66, 1.05],
    [88, 82, 0.9],
    [2, 120, 1.1],
    [-40, 122, 0.9],
  ].map(
    ([x, y, size]) =>
      `<g transform="translate(${x} ${y}) scale(${size})"><circle cy="-26" r="24" fill="#5FE0D0" opacity=".45"/><path d="M0 4Q2 -14 0 -22" stroke="#3F9C7C" stroke-width="4" fill="none"/><path d="M-11 -18Q-12 -38 0 -38Q12 -38 11 -18L5 -22L0 -16L-5 -22Z" fill="#EFFFFA" stroke="#3FC4B4" stroke-width="2"/></g>`,
  );
  // Paint order makes the depth: sky, light band, stars, halo, moon, then the snow in front. The
  // halo has a radius of 301 but begins to fade only at half of that, which is still under the
  // disc of 172, so no hard edge shows. The green cap starts and ends at 0.86 and 0.5 of the
  // radius; as the squares of these add up to nearly 1, both points lie on the rim and the arc
  // closes along it.
  return `<linearGradient id="night-sky" x2="0" y2="1"><stop stop-color="#141C5C"/><stop offset=".6" stop-color="#3A4CA8"/><stop offset="1" stop-color="#8E8FDA"/></linearGradient><rect x="780" y="-40" width="820" height="720" fill="url(#night-sky)"/>
<path d="M800 560Q960 380 1060 160T1300 -60H1420Q1240 140 1130 330T900 640Z" fill="#9FA8F0" opacity=".3" filter="url(#blur40)"/><g fill="#FFF8E4">${stars.join('')}</g>
<radialGradient id="moonshine"><stop offset=".5" stop-color="#FFF4CC" stop-opacity=".75"/><stop offset="1" stop-color="#FFF0C0" stop-opacity="0"/></radialGradient><circle cx="${moonX}" cy="${moonY}" r="${moon * 1.75}" fill="url(#moonshine)"/>
<g transform="translate(${moonX} ${moonY})"><circle r="${moon}" fill="#FFF6DA"/>${craters.join('')}<path d="M${-moon * 0.86} ${moon * 0.5}Q0 ${moon * 0.22} ${moon * 0.86} ${moon * 0.5}A${moon} ${moon} 0 0 1 ${-moon * 0.86} ${moon * 0.5}Z" fill="#BFE8C8"/>${sprouts.join('')}</g>
<path d="M780 560Q900 530 1010 556T1240 536T1450 552T1600 540V700H780Z" fill="#8490D6"/><path d="M780 600L900 500L980 560L1090 470L1230 590L1330 500L1440 590L1600 520V700H780Z" fill="#4C58A6"/><path d="M1090 470L1040 512L1084 506L1112 524L1140 514ZM900 500L862 532L900 526L930 536ZM1330 500L1290 538L1330 530L1370 540Z" fill="#F0EEFF"/><path d="M780 630Q1000 580 1200 612T1600 590V700H780Z" fill="#C9CEF4"/>`;
})();

/** The slit in the dome, a little off the middle. */
const slit = 'M872 650Q892 200 1076 -40H1270Q1500 160 1534 650Z';

/** Plates of the dome between ribs that meet above our heads. */
const dome = (() => {
  // Fourteen feet, 238 apart, from -520 to 2574. They run far past both sides of the picture
  // because the ribs lean inward as they rise; with fewer, the upper corners would show bare
  // background.
  const feet = Array.from({ length: 14 }, (_, i) => -520 + i * 238);
  // The curve keeps 94% of the foot's distance from x 1024 at its bend and only 12% at its top,
  // which gathers the ribs near x 1100 above the picture. A foot at 670 bends at about 691 and
  // ends at about 1058.
  const rib = (x: number) => `${x} 656Q${1024 + (x - 1024) * 0.94} 130 ${1100 + (x - 1024) * 0.12} -120`;
  // The same curve walked from top to foot. A quadratic curve keeps its control point when
  // reversed, so these numbers must stay equal to those in rib, or neighbouring plates would gap
  // or overlap.
  const back = (x: number) => `${1100 + (x - 1024) * 0.12} -120Q${1024 + (x - 1024) * 0.94} 130 ${x} 656`;
  // A plate goes up one rib, across, and down the next, so 14 ribs bound 13 plates. Leaving out
  // the last foot is what keeps feet[i + 1] defined.
  const plates = feet
    .slice(0, -1)
    .map((x, i) => `<path fill="${i % 2 ? '#2F6F8C' : '#3A8098'}" d="M${rib(x)}L${back(feet[i + 1]!)}Z"/>`);
  // One path for the whole set of ribs, stroked three times: brown 17 wide, gold 11 wide on top so
  // that 3 of brown remain on either side, then a thin light line moved 3 to the left.
  const ribs = feet.map(x => `M${rib(x)}`).join('');
  return `<path fill="#2A5F80" d="M-40 -40H2090V700H-40Z"/>${plates.join('')}<path d="${ribs}" stroke="#7A4A3C" stroke-width="17" fill="none"/><path d="${ribs}" stroke="#E0A040" stroke-width="11" fill="none"/><path d="${ribs}" stroke="#FFE9A8" stroke-width="2.6" fill="none" transform="translate(-3 0)"/>`;
})();

/** Pictures in the sky that only this observatory knows: a teapot, a whale, a snail. */
const constellations = (() => {
  // Place in the picture, dashed line, and stars relative to that place: [176, 30] of the first
  // sign lands at (736, 250). The stars are not read from the line, so edit both together. Signs
  // must stay left of x 872, where the slit begins, because the night is painted over the dome.
  const signs: [x: number, y: number, line: string, dots: [number, number][]][] = [
    [
      560,
      220,
      'M0 40L20 110H110L130 40ZM130 50L176 30L160 92L118 84M0 56L-40 30M40 40L64 10L88 40',
      [
        [0, 40],
        [20, 110],
        [110, 110],
        [130, 40],
        [176, 30],
        [160, 92],
        [-40, 30],
        [64, 10],
      ],
    ],
    [
      250,
      330,
      'M0 60Q60 -10 150 40L200 0L190 50L230 70L150 90Q60 110 0 60Z',
      [
        [0, 60],
        [70, 14],
        [150, 40],
        [200, 0],
        [230, 70],
        [150, 90],
        [60, 96],
      ],
    ],
    [
      236,
      166,
      'M0 90H170L200 40M170 90L150 40M30 90Q10 10 80 10Q140 20 120 90M80 40L92 62',
      [
        [0, 90],
        [170, 90],
        [200, 40],
        [150, 40],
        [80, 10],
        [30, 60],
        [120, 60],
      ],
    ],
  ];
  return signs
    .map(
      ([x, y, line, dots]) =>
        `<g transform="translate(${x} ${y})"><path d="${line}" stroke="#FFE9A8" stroke-width="3" stroke-dasharray="3 8" stroke-linecap="round" fill="none" opacity=".9"/>${dots.map(([cx, cy]) => `<path transform="translate(${cx} ${cy})" d="M0 -11L3 -3L11 0L3 3L0 11L-3 3L-11 0L-3 -3Z" fill="#FFF3C0"/>`).join('')}</g>`,
    )
    .join('');
})();

/**
 * Without the Z the stroke leaves the bottom of the slit open. Its two ends stop at y 650, where
 * the rail of the drum, 636 to 668 and painted later, hides them.
 */
const slitFrame = `<path filter="url(#room)" d="${slit.replace('Z', '')}" fill="none" stroke="url(#gold)" stroke-width="26"/><path d="${slit.replace('Z', '')}" fill="none" stroke="#8E5A34" stroke-width="4" stroke-dasharray="3 26" stroke-linecap="round"/>`;

/** The wall below the dome: panels, and a brass rail on which the dome turns. */
const drum = `${tiles((u, v) => [u, 868 - v], [0, 2048], [0, 220], 'dusk', { size: [128, 260], joint: '#22304E', gap: 6, lively: 0.3 })}<path filter="url(#room)" fill="url(#gold)" d="M-40 636H2090V668H-40Z"/><path d="M-40 652H2090" stroke="#8E5A34" stroke-width="10" stroke-dasharray="10 16"/><path filter="url(#room)" fill="url(#oak)" d="M-40 844H2090V872H-40Z"/>`;

/** A brass star in the floor: here you stand when you make a wish. */
const mosaic = (() => {
  // The height is a fifth of the width, so a circle appears to lie on the floor. The star below
  // uses the same 0.2 and has to change with it.
  const ring = (rx: number, fill: string) =>
    `<ellipse cx="1010" cy="1000" rx="${rx}" ry="${rx * 0.2}" fill="${fill}"/>`;
  const points = Array.from({ length: 16 }, (_, i) => {
    // Even points reach 440 and odd ones 150, in steps of 22.5 degrees, which gives eight rays.
    // Point 0 is (1450, 1000), point 1 is (1149, 1011) and point 4 is (1010, 1088).
    const [angle, reach] = [(i * Math.PI) / 8, i % 2 ? 150 : 440];
    return `${(1010 + Math.cos(angle) * reach).toFixed(0)} ${(1000 + Math.sin(angle) * reach * 0.2).toFixed(0)}`;
  });
  // Larger rings go first and smaller ones cover their middles, leaving gold bands 14 and 10 wide.
  // The last path joins the centre to the even points, the tips of the rays.
  return `${ring(600, '#E0A040')}${ring(586, '#27406E')}${ring(500, '#E0A040')}${ring(490, '#3A6A94')}<path d="M${points.join('L')}Z" fill="#F5C45A" stroke="#8E5A34" stroke-width="3"/><path d="${points.map((point, i) => (i % 2 ? '' : `M1010 1000L${point}`)).join('')}" stroke="#B9743C" stroke-width="3"/>`;
})();

// ---- the telescope, drawn lying down and then raised to the moon ----

const [eyeX, eyeY, raised] = [420, 812, -38];
/**
 * Lies along the x axis with its middle on y 0, so that the turn is made about the eyepiece at the
 * origin. A gold band hides the end of the section before it: the one from 284 to 322 covers where
 * the coral stops at 300.
 */
const tube = `
<path filter="url(#ink-s)" fill="url(#iron)" d="M-26 -18H60V18H-26Z"/><path filter="url(#ink-s)" fill="url(#gold)" d="M-40 -26H-20V26H-40Z"/>
<path filter="url(#ink-m)" fill="url(#coral-v)" d="M50 -50H300V50H50Z"/><path filter="url(#ink-m)" fill="url(#gold-v)" d="M44 -58H74V58H44ZM284 -66H322V66H284Z"/>
<path filter="url(#ink-m)" fill="url(#teal-v)" d="M320 -68L600 -80V80L320 68Z"/><path filter="url(#ink-m)" fill="url(#gold-v)" d="M586 -92H624V92H586Z"/>
<path filter="url(#ink-m)" fill="url(#coral-v)" d="M622 -90L730 -98V98L622 90Z"/><path filter="url(#ink-m)" fill="url(#gold-v)" d="M722 -112H764V112H722Z"/><ellipse cx="764" rx="24" ry="106" fill="#C98A3C"/><ellipse cx="766" rx="17" ry="90" fill="#BDEBFF"/><path d="M762 -60Q752 0 762 50" stroke="#fff" stroke-width="7" fill="none" stroke-linecap="round"/>
<path d="M340 -44H590M90 -30H280M640 -62H716" stroke="#fff" stroke-width="9" opacity=".4" stroke-linecap="round"/>
${[380, 460, 540].map(x => `<path transform="translate(${x} 6)" d="M0 -30L8 -10L29 -9L12 4L18 25L0 13L-18 25L-12 4L-29 -9L-8 -10Z" fill="#FFE27A" stroke="#C9802F" stroke-width="2"/>`).join('')}
<g filter="url(#ink-s)"><path fill="url(#gold)" d="M140 -92H300V-70H140Z"/><path fill="url(#iron)" d="M160 -74H176V-48H160ZM264 -74H280V-48H264Z"/></g>`;

const pier = `
<path d="M560 1000Q730 960 900 1000Q730 1040 560 1000Z" fill="#1E2448" opacity=".55" filter="url(#blur12)"/>
<path filter="url(#ink-m)" fill="url(#brown)" d="M640 650H820L850 960H610Z"/><path filter="url(#ink-s)" fill="url(#gold)" d="M596 950H864V986H596ZM630 640H830V668H630Z"/><path filter="url(#ink-s)" fill="url(#oak)" d="M668 700H792L808 920H652Z"/>`;
const gears = (() => {
  // Teeth are the dashes of a thick circle. A single dash length also sets the gap, so half the
  // circumference divided by the number of teeth gives just that many: radius 48 with 12 teeth
  // makes dashes of 12.57. The disc on top hides the inner part of the stroke and leaves the teeth
  // standing out.
  const gear = (x: number, y: number, radius: number, teeth: number, fill: string) =>
    `<g transform="translate(${x} ${y})"><circle r="${radius}" fill="none" stroke="#C9802F" stroke-width="17" stroke-dasharray="${((Math.PI * radius) / teeth).toFixed(2)}"/><circle filter="url(#ink-s)" r="${radius - 2}" fill="url(#${fill})"/><circle r="${radius * 0.58}" fill="#5A2F44"/><path d="M${-radius * 0.6} 0H${radius * 0.6}M0 ${-radius * 0.6}V${radius * 0.6}" stroke="#FDC544" stroke-width="9"/><circle r="10" fill="#FFEB94" stroke="#C9802F" stroke-width="3"/></g>`;
  // The first two centres are about 98 apart and their teeth reach 56.5 and 44.5, so the wheels
  // mesh. Moving one or changing a radius breaks that contact.
  return `${gear(730, 860, 48, 12, 'gold')}${gear(690, 770, 36, 9, 'mustard')}${gear(766, 764, 30, 8, 'clay')}`;
})();
const fork =
  '<path filter="url(#ink-m)" fill="url(#gold)" d="M690 654L706 560Q730 520 758 560L772 654Z"/><circle filter="url(#ink-s)" cx="732" cy="588" r="31" fill="url(#iron)"/><circle cx="732" cy="588" r="12" fill="#FDC544"/>';

/**
 * The layers go from back to front. The pier and gears come before the tube and the fork after it,
 * so the tube seems to rest between them. The light and its washes have their own coordinates near
 * the moon; they do not follow moonX and moonY.
 */
const observatory: Place = {
  name: 'Observatory under the full moon',
  colours: ['gold', 'teal', 'coral', 'violet', 'cream'],
  light: {
    from: [1196, 320],
    strength: 1.1,
    lamps: 0.42,
    washes: [
      ['multiply', pool(1130, 560, 1300, [0.2, '#FFFDF6', 1], [0.55, '#C9C8F0', 1], [1, '#5C5AA4', 1])],
      ['soft-light', pool(1196, 420, 900, [0, '#FFF0C0', 0.3], [1, '#FFB070', 0])],
      shafts('#E4E8FF', 0.08, 'M980 300H1420L1560 1120H560Z'),
      ['screen', pool(1716, 640, 260, [0, '#6CF0DC', 0.34], [1, '#6CF0DC', 0])],
    ],
  },
  layers: [
    flat(dome, constellations),
    flat(through(slit, night)),
    solid(slitFrame),
    flat(drum),
    flat(
      tiles(room.floor(), [-1700, 1700], [0.84, 1.6], 'plum', {
        size: [190, 0.095],
        shift: 0.5,
        joint: '#2E2350',
        lively: 0.4,
      }),
      mosaic,
    ),
    shelves(room, [-1290, 0, 1.32], [470, 690, 0.2], 3, { material: 'wood', inside: 'brown' }),
    room.ledge('shelf', -1280, 710, [1.32, 1.52], 450, { room: 180 }),
    shelves(room, [700, 0, 1.34], [640, 560, 0.2], 2, { material: 'wood', inside: 'brown' }),
    room.ledge('shelf', 710, 580, [1.34, 1.54], 620, { room: 180 }),
    thing('moon-phases', 996, 796, { on: 'wall', scale: 0.84 }),
    surface('floor', 380, 890, 1180, { depth: 40, scale: [0.85, 0.85] }),
    solid(pier),
    solid(gears),
    solid(`<g transform="translate(${eyeX} ${eyeY}) rotate(${raised})">${tube}</g>`),
    solid(fork),
    surface('hang', 560, 300, 520, { room: 300 }),
    surface('wall', 440, 200, 660, { depth: 700 }),
    thing('orrery', 1788, -20, { on: 'hang', scale: 0.86 }),
    surface('floor', 0, 980, 2048, { depth: 40 }),
    table(room, [650, 1.12], [1000, 300, 0.2], { material: 'brown', board: {} }),
    surface('floor', 0, 1070, 2048, { depth: 60 }),
  ],
};

export default observatory;
