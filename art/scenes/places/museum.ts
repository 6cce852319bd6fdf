/*
 * Furnishes a museum hall around a large skeleton and exports it as one scene object. Walls, glass
 * roof, doorways, picture frames and rope posts are strings built from a few numbers. The skeleton
 * has two parts: limbs are single bones between two points, while the spine is sampled along a
 * smooth curve and then turned into joints. The layer list puts it together, with far legs, ribs,
 * near legs, backbone and skull in that order. All of it is computed once at load, so each part
 * must be declared before it is used.
 */
import { inShape } from '../furniture';
import { pool, shafts } from '../lights';
import { flat, type Place, solid, surface, thing } from '../place';
import { type Point, Space, tiles } from '../space';

const gallery = new Space([1024, 470], 640, 1.1);
const wall = 1.55;

const parquet = tiles(gallery.floor(), [-1700, 1700], [0.84, wall], 'straw', {
  size: [120, 0.07],
  shift: 0.5,
  joint: '#A8683E',
  gap: 1.6,
  lively: 0.8,
});

/** Red silk with golden lilies, a marble skirting, and the glass roof over it. */
const walls = (() => {
  const lilies: string[] = [];
  for (let row = 0; row < 7; row++)
    for (let i = 0; i < 18; i++) {
      // Odd rows shift by 62, half the spacing of 124, so the lilies stand in a staggered pattern.
      // The columns run beyond the right edge of the picture, and the lowest row starts at 742, so
      // it ends above the skirting at 784.
      const [x, y] = [i * 124 + (row % 2) * 62, 190 + row * 92];
      lilies.push(
        `M${x} ${y}q13 16 0 34q-13 -18 0 -34Zm-16 14q2 14 13 20q-18 2 -13 -20Zm32 0q-2 14 -13 20q18 2 13 -20Z`,
      );
    }
  return `<path fill="#B23A4C" d="M-20 120H2070V900H-20Z"/><path d="${lilies.join('')}" fill="#D0605E" opacity=".55"/><path fill="#F3DCC2" stroke="#B98A7A" stroke-width="2" d="M-20 790H2070V886H-20Z"/><path fill="#FFF4E0" d="M-20 784H2070V800H-20Z"/><path d="M60 818H470V868H60ZM540 818H950V868H540ZM1020 818H1430V868H1020ZM1500 818H1960V868H1500Z" fill="none" stroke="#C9A088" stroke-width="4"/>`;
})();

const roof = (() => {
  const bars = Array.from({ length: 15 }, (_, i) => {
    // Bars stand 128 apart at the bottom and 176 at the top, so they fan out from the middle one,
    // which is upright at 1024. The first goes from 128 at the bottom to -208 at the top, well
    // outside the picture.
    const x = 1024 + (i - 7) * 128;
    return `M${x} 112L${1024 + (i - 7) * 176} -20`;
  });
  // The bars are drawn twice, a broad white stroke and a thin grey one on top. The crossbar is
  // only in the broad one.
  return `<linearGradient id="museum-sky" x2="0" y2="1"><stop stop-color="#8FD4F0"/><stop offset="1" stop-color="#E8F8F4"/></linearGradient><path fill="url(#museum-sky)" d="M-20 -20H2070V120H-20Z"/><g fill="#fff" opacity=".8"><path d="M300 60Q330 20 380 40Q430 14 460 60ZM1380 44Q1410 4 1460 24Q1510 0 1540 44Z"/></g><path d="${bars.join('')}M-20 44H2070" stroke="#FFFDF4" stroke-width="11"/><path d="${bars.join('')}" stroke="#B7C9CC" stroke-width="3"/>`;
})();
const pilaster =
  '<path filter="url(#room)" fill="url(#cream)" d="M1996 150H2080V890H1996Z"/><path d="M2018 200V850M2040 200V850" stroke="#C9A088" stroke-width="7" opacity=".6"/><path filter="url(#ink-s)" fill="url(#gold)" d="M1984 158H2080V196H1996ZM1986 850H2080V890H1986Z"/>';
/**
 * Reaches from 104 to 158 and so hides the seam at 120, where the glass ends and the red silk
 * begins.
 */
const cornice =
  '<path filter="url(#room)" fill="url(#cream)" d="M-20 104H2070V148Q2060 158 2050 158H-20Z"/><path d="M-20 122H2070" stroke="#D9B48E" stroke-width="5"/><path d="M-20 140H2070" stroke="#FDC544" stroke-width="7"/>';

/** The way on into the blue rooms. */
const doorway = (left: number, wide: number, view: string) => {
  const [right, middle] = [left + wide, left + wide / 2];
  // The outline of the opening is used twice: inShape gets it together with the room and the view,
  // and it is stroked again as an edge.
  const shape = `M${left} 884V590Q${left} 480 ${middle} 476Q${right} 480 ${right} 590V884Z`;
  const room = `<path fill="#6FAFC0" d="M${left} 470H${right}V820H${left}Z"/><path fill="#8CC8D0" d="M${left} 470H${middle + 20}L${left + 30} 820H${left}Z" opacity=".6"/><path fill="#E9C790" d="M${left} 806H${right}V890H${left}Z"/><path fill="#F6EBD8" d="M${left} 790H${right}V808H${left}Z"/>`;
  // The stone surround is the same arch made 30 wider on both sides. It is painted first, so only
  // its rim shows around the opening, and the gold keystone goes on last.
  return `<path filter="url(#room)" fill="url(#cream)" d="M${left - 30} 884V590Q${left - 30} 448 ${middle} 442Q${right + 30} 448 ${right + 30} 590V884Z"/>${inShape(shape, room + view)}<path d="${shape}" fill="none" stroke="#A8746E" stroke-width="4"/><path filter="url(#ink-s)" fill="url(#gold)" d="M${middle - 20} 436H${middle + 20}L${middle + 12} 484H${middle - 12}Z"/>`;
};
/** A snowman in a refrigerator is the pride of the collection. */
const snowman =
  '<path fill="#E8F4F8" stroke="#8AA8B8" stroke-width="3" d="M576 590H704V806H576Z"/><path fill="#BFE2EE" d="M588 602H692V794H588Z"/><g fill="#fff" stroke="#A8C4D4" stroke-width="2.5"><circle cx="640" cy="754" r="39"/><circle cx="640" cy="692" r="29"/><circle cx="640" cy="644" r="22"/></g><path d="M640 646l26 6l-26 5Z" fill="#F0843A"/><circle cx="632" cy="640" r="3.4" fill="#3A2030"/><circle cx="648" cy="640" r="3.4" fill="#3A2030"/><path d="M618 670Q640 682 662 670" stroke="#E4523F" stroke-width="9" fill="none"/><path d="M694 690h10v34h-10Z" fill="#8AA8B8"/>';
/**
 * The views behind the doorways use picture coordinates, not the doorway's own. This one is
 * centred on 1396, which is 1304 plus half of 184, and the snowman on 640 in the same way. If a
 * doorway moves, its view has to be redrawn to match.
 */
const whale =
  '<path fill="#F6D27A" d="M1316 560H1476V690H1316Z"/><path fill="#BFE6F0" d="M1328 572H1464V678H1328Z"/><path fill="#4A7FA8" d="M1340 640Q1344 606 1390 608Q1420 610 1430 636L1444 616L1456 622L1448 650Q1430 670 1390 668Q1344 668 1340 640Z"/><circle cx="1362" cy="634" r="3.6" fill="#fff"/><path d="M1376 606q-8 -14 -18 -12M1376 606q6 -14 16 -12" stroke="#fff" stroke-width="4" fill="none"/><path fill="#A8664A" d="M1330 770H1462V784H1330ZM1342 784H1352V830H1342ZM1440 784H1450V830H1440Z"/>';

// ---- somebody very large, and very old ----

/** A bone as every dog knows it. */
function bone([x1, y1]: Point, [x2, y2]: Point, wide: number): string {
  // The bone is drawn lying along the x axis from 0 to its length and then turned into place. SVG
  // wants degrees, hence the factor. From 930, 520 to 960, 680 the length is about 163 and the
  // angle 79.4.
  const [long, angle] = [Math.hypot(x2 - x1, y2 - y1), (Math.atan2(y2 - y1, x2 - x1) * 180) / Math.PI];
  // The radius of a knob is more than half the shaft, so the ends bulge: width 26 gives a half
  // width of 13 and knobs of 18.72.
  const [half, knob] = [wide / 2, wide * 0.72];
  // A full circle needs two half arcs, because an arc that ends where it starts draws nothing.
  const ball = (x: number, y: number) =>
    `M${x} ${y - knob}a${knob} ${knob} 0 0 1 0 ${2 * knob}a${knob} ${knob} 0 0 1 0 ${-2 * knob}Z`;
  // Two knobs at each end, one on either edge of the shaft. They run the same way round as the
  // shaft, so the overlaps stay filled under the default fill rule.
  const ends = [ball(0, -half), ball(0, half), ball(long, -half), ball(long, half)].join('');
  return `<path transform="translate(${x1} ${y1}) rotate(${angle.toFixed(1)})" d="M0 ${-half}H${long.toFixed(0)}V${half}H0Z${ends}"/>`;
}

/** From the skull to the last joint that is left of the tail: middle and size of every joint. */
const spine: [x: number, y: number, size: number][] = (() => {
  // Guide points from the neck to the tail, each with the size of a joint there. They run from
  // left to right throughout, which keeps the joints the right way up when they are turned along
  // the curve.
  const path: [number, number, number][] = [
    [500, 306, 30],
    [560, 246, 32],
    [650, 262, 36],
    [724, 350, 42],
    [830, 404, 50],
    [990, 396, 54],
    [1150, 424, 50],
    [1290, 506, 38],
    [1410, 576, 28],
    [1530, 560, 20],
    [1584, 470, 14],
  ];
  const joints: [number, number, number][] = [];
  // Steps left until the next joint. It lives outside the loop over the stretches, so the spacing
  // carries on across a guide point instead of starting afresh.
  let due = 0;
  for (const [i, [x1, y1, s1]] of path.slice(0, -1).entries()) {
    const [x2, y2, s2] = path[i + 1]!;
    // The curve needs a neighbour on each side. At the two ends there is none, so the end point
    // itself is used a second time.
    const [before, after] = [path[i - 1] ?? path[i]!, path[i + 2] ?? path[i + 1]!];
    // A Catmull-Rom curve: it gives exactly b at t 0 and c at t 1, while a and d only set the
    // slopes. Neighbouring stretches share their slope at the common point, so the back bends
    // without a kink.
    const curve = (a: number, b: number, c: number, d: number, t: number) =>
      0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t ** 3);
    // Length of the straight line, not of the curve. One step is therefore only roughly one unit,
    // and joints lie slightly further apart where the curve bulges.
    const long = Math.hypot(x2 - x1, y2 - y1);
    // The countdown sits in the loop header, so it also runs for the steps that are skipped below.
    for (let step = 0; step < long; step++, due--) {
      if (due > 0) continue;
      const t = step / long;
      const size = s1 + (s2 - s1) * t;
      joints.push([curve(before[0], x1, x2, after[0], t), curve(before[1], y1, y2, after[1], t), size]);
      // The next joint follows after about its own size. The first has size 30 and sets 29.4, so
      // the second comes at step 30 and the third at step 61. That one leaves 6.8 at the end of
      // the stretch, and the fourth appears at step 7 of the next.
      due = size * 0.98;
    }
  }
  return joints;
})();

const backbone = spine.map(([x, y, size], i) => {
  // The direction comes from the joints before and after. At the ends the index is held inside the
  // list, so the first and last joint take it from their single neighbour.
  const [[x1, y1], [x2, y2]] = [spine[Math.max(0, i - 1)]!, spine[Math.min(spine.length - 1, i + 1)]!];
  const angle = (Math.atan2(y2 - y1, x2 - x1) * 180) / Math.PI;
  // Half the width and half the height. A joint of size 50 is 43 wide while the next one follows
  // after about 49, which leaves a narrow gap between them.
  const [w, h] = [size * 0.43, size * 0.5];
  // The outline starts at the upper left and rises into a spike, whose control point is 2.5 half
  // heights above the middle. The spike points away from the curve and turns with the joint.
  return `<path transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) rotate(${angle.toFixed(0)})" d="M${-w} ${-h * 0.8}Q${-w * 0.4} ${-h} ${-w * 0.3} ${-h * 2.1}Q0 ${-h * 2.5} ${w * 0.3} ${-h * 2.1}Q${w * 0.4} ${-h} ${w} ${-h * 0.8}Q${w * 0.7} 0 ${w} ${h * 0.8}Q0 ${h * 1.2} ${-w} ${h * 0.8}Q${-w * 0.7} 0 ${-w} ${-h * 0.8}Z"/>`;
});

const ribs = [0, 1, 2, 3, 4, 5].map(i => {
  // The depth table gives the ribs their barrel shape, longest in the middle: they end at y 580,
  // 635, 662, 662, 626 and 570. It needs one entry for each index in the list above.
  const [x, deep] = [850 + i * 54, [150, 205, 232, 232, 196, 140][i]!];
  // Ribs start at 426 under the backbone, which is painted over their upper ends. They thin from
  // 17 to 12 towards the tail. Only the stroke shows, since the group that holds them has no fill.
  return `<path d="M${x} 426Q${x - 50} ${440 + deep * 0.6} ${x + 6} ${430 + deep}" stroke-width="${17 - i}"/>`;
});

/**
 * Drawn around its own origin, then tilted by 16 degrees and moved next to the first joint at 500
 * and 306. It is the last part of the skeleton in the layers, so it covers the front of the neck.
 */
const skull = `<g transform="translate(424 376) rotate(-16)">
<path filter="url(#ink-m)" fill="url(#cream)" d="M-108 44Q-60 66 30 50L78 30Q90 60 60 82Q-20 104 -100 84Q-124 66 -108 44Z"/>
<path fill="#5A2038" d="M-104 34H40V60H-100Z"/><path filter="url(#ink-m)" fill="url(#cream)" d="M-124 10Q-128 -36 -70 -44Q-40 -90 20 -88Q92 -84 100 -20Q102 34 60 42L44 56L30 42L14 56L0 42L-16 56L-30 42L-46 56L-60 42L-76 56L-90 40Q-120 40 -124 10Z"/>
<path fill="#4A1C34" d="M-14 -26Q-12 -64 24 -64Q58 -60 58 -26Q54 4 22 6Q-12 4 -14 -26Z"/><circle cx="36" cy="-12" r="13" fill="#FFF6D8"/><ellipse cx="-98" cy="-10" rx="9" ry="12" fill="#4A1C34"/><path d="M-20 -78Q10 -98 44 -86" stroke="#B98A6A" stroke-width="7" fill="none" stroke-linecap="round"/><path d="M70 -10l12 12l-6 12l10 10M-62 -20q10 -8 22 -4" stroke="#B98A6A" stroke-width="4.4" fill="none" stroke-linecap="round"/></g>`;

/** Nobody walks on this parquet in his own shoes. */
const slipper = (x: number, y: number, cloth: string) =>
  `<path filter="url(#ink-s)" fill="url(#${cloth})" d="M${x - 84} ${y}Q${x - 96} ${y - 52} ${x - 30} ${y - 60}Q${x + 20} ${y - 74} ${x + 54} ${y - 60}Q${x + 66} ${y - 20} ${x + 56} ${y}Z"/><path d="M${x - 22} ${y - 58}Q${x + 16} ${y - 40} ${x + 56} ${y - 54}" stroke="#FFFCF0" stroke-width="13" stroke-linecap="round" fill="none"/><path d="M${x - 84} ${y - 5}H${x + 56}" stroke="#57303C" stroke-width="8"/><circle filter="url(#ink-s)" cx="${x - 58}" cy="${y - 52}" r="17" fill="url(#gold-o)"/>`;

/**
 * The legs on the far side, in a darker paint and thinner than the near ones, so they fall back.
 * Between a thigh and its shin 40 units stay free for the knobs, from y 680 to 720.
 */
const far = `<g opacity=".95"><g filter="url(#ink-m)" fill="url(#straw)">${bone([930, 520], [960, 680], 26)}${bone([962, 720], [930, 846], 22)}${bone([1218, 500], [1262, 660], 28)}</g></g>${slipper(926, 896, 'violet')}${slipper(1230, 896, 'violet')}`;

/** One shin is missing; the umbrella of a visitor does as well. */
const crutch =
  '<path d="M1124 730V668" stroke="#7A4238" stroke-width="13" stroke-linecap="round"/><path filter="url(#ink-s)" fill="url(#teal)" d="M1086 724Q1124 698 1162 724Q1160 790 1138 850L1130 884H1118L1110 850Q1088 790 1086 724Z"/><path d="M1124 714V876M1106 724L1118 856M1142 724L1130 856" stroke="#32767E" stroke-width="4"/><path d="M1086 752L1162 764M1094 806L1152 816" stroke="#FFE9A8" stroke-width="11"/><path d="M1162 760l26 -14v30Z" fill="#FFE9A8" stroke="#BE8A4C" stroke-width="2"/>';

/**
 * The third bone ends at 1122 and 660, and the umbrella starts just below at 1124 and 668, so the
 * two have to be moved together.
 */
const near = `<g filter="url(#ink-m)" fill="url(#cream)">${bone([826, 470], [792, 660], 34)}${bone([792, 706], [816, 842], 27)}${bone([1150, 480], [1122, 660], 38)}</g>${crutch}`;

/**
 * Its top surface lies between 872 and 918, and the slippers at 896 and 912 are placed to stand on
 * it.
 */
const podium =
  '<path fill="#3B2340" opacity=".4" filter="url(#blur12)" d="M610 960H1560L1600 1010H560Z"/><path fill="url(#cream)" stroke="#B98A7A" stroke-width="2" d="M640 872H1500L1540 918H600Z"/><path filter="url(#room)" fill="url(#teal)" d="M600 916H1540V976H600Z"/><path d="M600 928H1540" stroke="#FDC544" stroke-width="6"/>';

// ---- pictures ----

const framed = (x: number, y: number, wide: number, high: number, view: string, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})"><path filter="url(#ink-s)" fill="url(#gold)" d="M${-wide / 2 - 18} ${-high / 2 - 18}H${wide / 2 + 18}V${high / 2 + 18}H${-wide / 2 - 18}Z"/>${inShape(`M${-wide / 2} ${-high / 2}H${wide / 2}V${high / 2}H${-wide / 2}Z`, view)}<path d="M${-wide / 2} ${high / 2}V${-high / 2}H${wide / 2}" stroke="#9C5A28" stroke-width="5" fill="none" opacity=".6"/></g>`;

/** The lady with the smile. */
const lady =
  '<path fill="#8FA47A" d="M-100 -100H100V100H-100Z"/><path fill="#C9B87A" d="M-100 -20Q-60 -50 -30 -20T60 -30T100 -20V100H-100Z"/><path d="M-90 20Q-60 0 -70 -20" stroke="#8DD3E0" stroke-width="8" fill="none"/><path fill="#4E3A48" d="M-64 110Q-60 34 0 34Q60 34 64 110Z"/><path fill="#57303C" d="M-40 50Q-56 -66 0 -66Q56 -66 40 50Z"/><path fill="#E8C8A0" d="M-44 -24L-64 -40L-40 -44ZM44 -24L64 -40L40 -44Z"/><path fill="#FBE8CC" d="M-33 -24Q-30 -56 0 -56Q30 -56 33 -24Q34 30 0 34Q-34 30 -33 -24Z"/><ellipse cy="10" rx="27" ry="19" fill="#F9B8B0"/><circle cx="-9" cy="5" r="3.4" fill="#8A4A58"/><circle cx="9" cy="5" r="3.4" fill="#8A4A58"/><path fill="#57303C" d="M-35 -14Q-32 -58 0 -58Q32 -58 35 -14Q26 -44 0 -51Q-26 -44 -35 -14Z"/><g fill="#fff"><ellipse cx="-13" cy="-20" rx="9" ry="6.6"/><ellipse cx="14" cy="-20" rx="9" ry="6.6"/></g><circle cx="-9" cy="-20" r="5" fill="#3A2030"/><circle cx="18" cy="-20" r="5" fill="#3A2030"/><path d="M-24 -20Q-13 -32 -3 -20M4 -20Q14 -32 25 -20" stroke="#8A5A58" stroke-width="3.4" fill="none" stroke-linecap="round"/><g fill="#F08A90" opacity=".6"><circle cx="-25" cy="-7" r="5"/><circle cx="25" cy="-7" r="5"/></g><path d="M-14 16Q2 24 15 13" stroke="#8A4A58" stroke-width="3.6" fill="none" stroke-linecap="round"/><path fill="#FBE8CC" d="M-44 74Q0 54 40 74Q20 92 -44 88Z"/>';
/** He was too tall for the painter. */
const tall =
  '<path fill="#8DD3E0" d="M-100 -100H100V100H-100Z"/><path fill="#86BC4E" d="M-100 44H100V100H-100Z"/><path fill="#FDD06A" stroke="#A8661E" stroke-width="2.5" d="M-22 -80H20L30 20Q60 30 62 90H-50Q-50 40 -26 20Z"/><g fill="#B4683C"><path d="M-14 -58l16 -4l4 16l-18 4ZM6 -30l14 2v16l-16 -2ZM-20 -16l16 2l-2 16l-16 -2ZM0 8l18 2l2 18l-20 -2ZM-32 40l22 -4l2 22l-24 2ZM16 46l24 2l2 20l-24 -2Z"/></g><path d="M-24 66Q0 84 36 68" stroke="#E4523F" stroke-width="11" fill="none"/>';
/** "Black cat in a cellar at midnight", oil on canvas. */
const midnight =
  '<path fill="#241A34" d="M-100 -100H100V100H-100Z"/><ellipse cx="-18" cy="4" rx="11" ry="13" fill="#FFE46A"/><ellipse cx="18" cy="4" rx="11" ry="13" fill="#FFE46A"/><path d="M-18 -6V14M18 -6V14" stroke="#241A34" stroke-width="6"/>';
/** Somebody has been on the moon and painted what grows there. */
const moonGarden =
  '<path fill="#2E2C68" d="M-120 -100H120V100H-120Z"/><g fill="#FFF3C0"><circle cx="-80" cy="-44" r="3"/><circle cx="-20" cy="-50" r="4"/><circle cx="88" cy="-20" r="3"/><circle cx="-54" cy="-16" r="2.6"/></g><circle cx="44" cy="-26" r="18" fill="#6FB8D8"/><path d="M32 -34q12 -6 18 4q-10 10 -18 -4ZM46 -18q10 -2 12 4q-8 6 -12 -4Z" fill="#8CC46A"/><path fill="#E9E2F0" d="M-120 34Q0 0 120 34V100H-120Z"/><ellipse cx="60" cy="46" rx="20" ry="6" fill="#C4B8D4"/><g stroke="#4FA39A" stroke-width="5" fill="none"><path d="M-64 44V4M-30 40V-8M4 42V10"/></g><g fill="#FFE46A"><circle cx="-64" cy="2" r="12"/><circle cx="-30" cy="-10" r="14"/><circle cx="4" cy="8" r="11"/></g><g fill="#F47C62"><circle cx="-64" cy="2" r="5"/><circle cx="-30" cy="-10" r="6"/><circle cx="4" cy="8" r="5"/></g>';

/** Gilt posts with a red rope; one has lost its ball. */
const ropes = (() => {
  const posts = [610, 880, 1190, 1490];
  // Four posts make three cords. The list without its first post is paired with the full one, so
  // each x meets the post before it: the first cord runs from 610 to 880 with its control point at
  // 745. Control height 1010 makes the cord sag to 970, halfway down from 930.
  const cords = posts
    .slice(1)
    .map((x, i) => `M${posts[i]} 930Q${(posts[i]! + x) / 2} 1010 ${x} 930`)
    .join('');
  const drawn = posts.map(
    (x, i) =>
      `<path filter="url(#ink-s)" fill="url(#gold)" d="M${x - 8} 916H${x + 8}V1040H${x - 8}ZM${x - 38} 1054Q${x} 1020 ${x + 38} 1054ZM${x - 15} 906H${x + 15}V924H${x - 15}Z"/>${i === 2 ? '' : `<circle filter="url(#ink-s)" cx="${x}" cy="888" r="23" fill="url(#gold-o)"/>`}`,
  );
  // Cords go under the posts, so their ends disappear behind the gilt. A broad dark stroke below
  // the red one gives them an edge.
  return `<path d="${cords}" stroke="#6E1F3C" stroke-width="21" fill="none" stroke-linecap="round"/><path d="${cords}" stroke="#D8455A" stroke-width="14" fill="none" stroke-linecap="round"/>${drawn.join('')}`;
})();

/**
 * The order carries the depth. Wall surfaces lie between the far legs, the near legs and the
 * skull, so the skeleton has places behind, among and in front of its bones. Framed pictures are
 * drawn around their own centre and must fill the frame: the lady reaches 100 to each side, and
 * scale 1.62 makes that 162 for a frame of 178 by 222. The penguin is placed by its own
 * coordinates, so it has to be moved along with the plinth.
 */
const museum: Place = {
  name: 'Museum',
  colours: ['teal', 'gold', 'cream', 'coral'],
  light: {
    from: [900, -60],
    strength: 1.05,
    lamps: 0.1,
    washes: [
      ['multiply', pool(980, 420, 1330, [0.34, '#FFFAF0', 1], [0.7, '#E6C4C8', 1], [1, '#9A6E9E', 1])],
      ['soft-light', pool(940, 120, 1150, [0, '#FFF2C0', 0.5], [1, '#FFB890', 0])],
      shafts('#FFF6D0', 0.16, 'M420 120H700L560 1152H80Z', 'M900 120H1240L1420 1152H960Z'),
    ],
  },
  layers: [
    flat(roof, walls, parquet),
    solid(pilaster, cornice),
    flat(doorway(548, 184, snowman), doorway(1304, 184, whale)),
    solid(
      framed(846, 262, 104, 132, tall, -2),
      framed(1010, 242, 132, 100, midnight, 2),
      framed(1216, 270, 196, 146, moonGarden, -2),
      framed(1468, 302, 178, 222, `<g transform="translate(0 14) scale(1.62)">${lady}</g>`, 1),
    ),
    surface('wall', 0, 160, 2048, { depth: 600 }),
    thing('still-life', 1756, 500, { on: 'wall', scale: 0.84 }),
    surface('wall', 1500, 160, 548, { depth: 600 }),
    surface('floor', 0, 880, 2048),
    flat(podium),
    solid(far),
    surface('wall', 1100, 600, 300, { depth: 400 }),
    surface('wall', 600, 400, 940, { depth: 400 }),
    solid(`<g filter="url(#ink-m)" fill="none" stroke="url(#cream)" stroke-linecap="round">${ribs.join('')}</g>`, near),
    solid(slipper(808, 912, 'coral')),
    solid(`<g filter="url(#ink-s)" fill="url(#cream)">${backbone.join('')}</g>`),
    solid(skull),
    surface('wall', 400, 160, 1200, { depth: 700 }),
    surface('floor', 600, 900, 940),
    thing('cat-pharaoh', 150, 960, { scale: 0.98 }),
    surface('wall', 0, 160, 500, { depth: 700 }),
    surface('floor', 0, 940, 600),
    flat(
      '<path d="M232 1000Q190 1010 176 1050T96 1086" stroke="#B08A6E" stroke-width="21" fill="none"/><path d="M232 998Q190 1008 176 1048T96 1084" stroke="#F6E6CC" stroke-width="15" fill="none"/>',
    ),
    thing('mummy-shy', 358, 1002, { scale: 0.94 }),
    solid(ropes),
    surface('floor', 560, 920, 980),
    thing('bay-tree', 1974, 990, { a: 'teal' }),
    surface('wall', 1800, 600, 248, { depth: 400 }),
    thing('plinth', 1812, 1010, { a: 'stone', top: { noItems: true } }),
    thing('penguin-statue', 1798, 762, { scale: 0.72, on: 'table' }),
    surface('floor', 1400, 700, 400),
    surface('wall', 1400, 700, 400, { depth: 400 }),
    thing('goat-gourmet', 1630, 1072, { scale: 0.9 }),
    surface('floor', 1600, 900, 448),
    surface('floor', 0, 1050, 2048),
    surface('floor', 0, 1110, 2048),
  ],
};

export default museum;
