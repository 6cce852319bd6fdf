/*
 * Builds a fairground with a striped tent, a merry-go-round, a bakery van and a stall on a meadow.
 * Most of the drawings are SVG strings computed once at load from simple sums, and fixed seeds
 * scatter grass, confetti and sprinkles. The merry-go-round is split into floor and roof with a
 * surface between them, and the van is a nested list of elements with its own order from back to
 * front. The layers list puts these parts together, from the sky to the nearest ground.
 */
import { type Material, materials, randomFrom } from '../../workshop/style';
import { pool } from '../lights';
import { distant, type Elements, flat, type Place, solid, surface, thing } from '../place';
import { Space } from '../space';
import { garland, stall } from '../street';

/**
 * Used for the stall alone. The other parts of the scene are given in picture coordinates.
 */
const green = new Space([1080, 430], 700, 1.12);

/**
 * Each cloud is drawn twice, first in pale blue and then in a slightly smaller white, so the blue
 * shows as shade along the lower edge. The crowns go through three kinds and three sizes, 0.9,
 * 1.15 and 1.4, by their place in the list.
 */
const sky = `
<linearGradient id="fair-sky" x2="0" y2="1"><stop stop-color="#3FB0E0"/><stop offset=".6" stop-color="#A6E0EE"/><stop offset="1" stop-color="#FFF0D0"/></linearGradient><rect x="-40" y="-40" width="2130" height="760" fill="url(#fair-sky)"/>
<g fill="#CFEAF4"><path d="M110 250Q90 216 130 206Q150 170 196 186Q226 132 292 164Q352 146 376 196Q440 190 448 232Q446 262 400 262Q360 276 300 264Q210 280 160 262Q124 266 110 250ZM1226 190Q1216 158 1252 152Q1278 104 1330 112Q1378 84 1422 122Q1480 116 1492 158Q1500 190 1450 194Q1380 206 1320 196Q1250 206 1226 190Z"/></g><g fill="#fff"><path d="M114 236Q100 208 140 200Q156 168 200 182Q228 130 290 160Q348 142 372 192Q430 188 438 222Q420 246 380 238Q300 254 220 244Q150 256 114 236ZM1234 174Q1226 152 1258 148Q1282 102 1332 110Q1378 84 1420 120Q1472 116 1482 150Q1480 176 1430 174Q1340 188 1234 174Z"/></g>
<path d="M-40 560Q300 470 640 530T1300 510T2090 550V760H-40Z" fill="#8CCB8E"/><path d="M-40 610Q360 540 800 580T1560 560T2090 600V800H-40Z" fill="#6FB76A"/>
${[30, 190, 700, 820, 1250, 1990].map((x, i) => `<use href="#crown-${['leaf', 'moss', 'pine'][i % 3]}" transform="translate(${x} ${540 + (i % 2) * 20}) scale(${0.9 + (i % 3) * 0.25})"/>`).join('')}`;

/** The big top, striped up to its flag. */
const bigTop = (() => {
  // The const type keeps the two names as exact keys, so they can index the materials.
  const colours = ['coral', 'cream'] as const;
  const panels = Array.from({ length: 10 }, (_, i) => {
    // The panels are 9 wide at the top and 68 at the foot, both spread evenly around x 1620. Panel
    // 0 goes from 1575 to 1584 above and from 1280 to 1348 below.
    const [top, low] = [1620 + (i - 5) * 9, 1280 + i * 68];
    const cloth = colours[i % 2]!;
    // The left edge falls straight to y 500, but the right one reaches its full width at 480 and
    // then drops. Neighbours on the left half therefore leave a thin gap, and on the right half
    // they overlap.
    const hem = `V500Q${low + 34} 536 ${low} 500Z`;
    // The wall strip is 60 wide within a panel of 68, which leaves 8 between strips. The shade is
    // picked from the material by parity: entry 1 for cream, entry 2 for coral.
    return `<path fill="url(#${cloth}-v)" stroke="${materials[cloth][2]}" stroke-width="1.5" d="M${top} 190H${top + 9}L${low + 68} 480${hem}"/><path fill="${materials[cloth][i % 2 ? 1 : 2]}" d="M${low + 4} 510H${low + 64}V760H${low + 4}Z"/>`;
  });
  // The pale shape under the panels fills the thin gaps between them. Reversing paints from right
  // to left, so a panel covers the edge of its right neighbour. It changes the array in place,
  // which does no harm because the array is used just here.
  return `<path d="M1620 196V84" stroke="#7A4238" stroke-width="7"/><path fill="#FDC544" d="M1623 86L1690 104L1623 126Z"/><path fill="#EFD3A8" d="M1576 191H1664L1958 498H1282Z"/>${panels.reverse().join('')}`;
})();

/** The merry-go-round: its round floor and painted middle, and the roof that comes in front of the horses. */
const ride = { x: 1190, half: 226, floor: 792, rim: 500, top: 388 };
/**
 * Takes its measures from the same ride object as the roof, so both halves move and grow together.
 * The shadow comes first, then the side of the platform, and the ellipse of its top covers the
 * side's straight upper edge.
 */
const merryFloor = (() => {
  const { x, half, floor, rim } = ride;
  const mirrors = [-44, 0, 44].map(
    at =>
      `<path filter="url(#ink-s)" fill="url(#sky)" d="M${x + at - 15} 690V610Q${x + at} 588 ${x + at + 15} 610V690Z"/>`,
  );
  return `<ellipse cx="${x}" cy="${floor + 34}" rx="${half + 20}" ry="30" fill="#3B2340" opacity=".4" filter="url(#blur12)"/>
<path filter="url(#room)" fill="url(#violet)" d="M${x - half} ${floor - 10}H${x + half}V${floor + 22}Q${x} ${floor + 66} ${x - half} ${floor + 22}Z"/><ellipse cx="${x}" cy="${floor - 10}" rx="${half}" ry="32" fill="#E7BE6E" stroke="#945C44" stroke-width="2"/>
<path fill="#FFF0C8" opacity=".55" d="M${x - half + 24} ${rim}H${x + half - 24}V${floor - 18}H${x - half + 24}Z"/><path filter="url(#room)" fill="url(#coral)" d="M${x - 72} ${rim}H${x + 72}V${floor - 14}Q${x} ${floor + 4} ${x - 72} ${floor - 14}Z"/>${mirrors.join('')}<path d="M${x - 70} 576H${x + 70}M${x - 70} 708H${x + 70}" stroke="#FDC544" stroke-width="8"/>`;
})();
const merryRoof = (() => {
  const { x, half, rim, top } = ride;
  // Edges of the ten panels, spaced as on a drum seen from the front: 950 at i 0, 1190 at 5 and
  // 1430 at 10. The outer panels are about 12 wide, the middle ones 74. The extra 14 lets the roof
  // overhang the floor.
  const at = (i: number) => x - (half + 14) * Math.cos((Math.PI * i) / 10);
  const panels = Array.from({ length: 10 }, (_, i) => {
    const [left, right, cloth] = [at(i), at(i + 1), i % 2 ? ('cream' as const) : ('teal' as const)];
    const middle = (left + right) / 2;
    // Lowers the rim towards the middle, as the near side of a round roof would look. A middle
    // panel drops by about 22, while the outermost rises by about 1, because it lies beyond half.
    const edge = (1 - Math.abs(middle - x) / half) * 26;
    // Control points at 0.42 of the way out make the roof's sides curve inwards. The bend of one
    // panel is the bow of the next.
    const [bow, bend] = [(left - x) * 0.42 + x, (right - x) * 0.42 + x];
    // A panel has a single rim height, so the roof's edge goes down in small steps. The scallops
    // start 8 above the rim and hide it.
    return `<path fill="url(#${cloth}-v)" stroke="${materials[cloth][2]}" stroke-width="1.5" d="M${x} ${top}Q${bow} ${top + 60} ${left} ${rim + edge}H${right}Q${bend} ${top + 60} ${x} ${top}Z"/><path filter="url(#ink-s)" fill="url(#${i % 2 ? 'rose' : 'gold'})" d="M${left} ${rim + edge - 8}H${right}V${rim + edge + 22}Q${middle} ${rim + edge + 56} ${left} ${rim + edge + 22}Z"/><circle cx="${middle}" cy="${rim + edge + 16}" r="6.5" fill="#FFFCF0"/>`;
  });
  const poles = [-1, 1].map(
    side =>
      `<path filter="url(#ink-s)" fill="url(#gold)" d="M${x + side * (half - 18) - 8} ${rim}h16V${ride.floor - 2}h-16Z"/>`,
  );
  // The poles come first so that the panels cover their upper ends.
  return poles.join('') + panels.join('');
})();

const meadow = (() => {
  // Tufts and confetti draw from this one sequence, tufts first. Changing the number of tufts
  // therefore moves every piece of confetti as well.
  const random = randomFrom(6);
  const tufts = Array.from({ length: 130 }, (_, i) => {
    // The power above 1 crowds the tufts towards the far edge: halfway through the list y is about
    // 907, not 935. As y grows with i, nearer and larger tufts are painted over farther ones.
    const y = 720 + (i / 130) ** 1.2 * 430;
    return `<path d="M-14 0Q-20-16-26-20Q-14-18-8-2Q-10-22-14-32Q-2-22 0-2Q4-24 12-30Q10-16 8-2Q14-16 24-18Q16-10 14 0Q0 7-14 0Z" fill="${materials.leaf[i % 3 ? 2 : 0]}" opacity=".45" transform="translate(${(random() * 2048) | 0} ${y | 0}) scale(${(0.55 + (y - 700) / 400).toFixed(2)})"/>`;
  });
  const confetti = Array.from({ length: 90 }, () => {
    // The size follows y, so a piece at 800 is about 4.2 by 2 in radius and one at 1140 is 6 by
    // 2.9. The flat shape makes it lie on the grass.
    const y = 800 + random() * 340;
    const colour = ['#F47C62', '#FDC544', '#8DD3E0', '#F9A5B6', '#FFFCF0'][Math.floor(random() * 5)];
    return `<ellipse cx="${(random() * 2048) | 0}" cy="${y | 0}" rx="${(y / 190).toFixed(1)}" ry="${(y / 400).toFixed(1)}" fill="${colour}"/>`;
  });
  // The sandy path is painted after the tufts, so no grass grows through it, and before the
  // confetti, which falls on it too.
  return `<linearGradient id="green" x2="0" y2="1"><stop stop-color="#A4D468"/><stop offset="1" stop-color="#62A656"/></linearGradient><path d="M-40 700Q500 676 1000 690T2088 690V1200H-40Z" fill="url(#green)"/>${tufts.join('')}<path d="M500 1200Q760 900 1020 800T1120 692H1220Q1240 800 1270 880T1640 1200Z" fill="#EBCB94"/>${confetti.join('')}`;
})();

const awning = (x: number, y: number, width: number) => {
  const cloths: Material[] = ['teal', 'cream'];
  return Array.from({ length: 8 }, (_, i) => {
    // Eight stripes share the width: the van's 552 gives 69 each. The upper edge is shifted 10 to
    // the right, which makes the cloth slant.
    const step = width / 8;
    const [left, cloth] = [x + i * step, cloths[i % 2]];
    return `<path filter="url(#ink-s)" fill="url(#${cloth}-v)" d="M${left + 10} ${y}H${left + step + 10}L${left + step} ${y + 70}Q${left + step / 2} ${y + 104} ${left} ${y + 70}Z"/>`;
  }).join('');
};

/** Nobody walks past a doughnut of this size. */
const doughnut = (() => {
  const random = randomFrom(8);
  const colours = ['#FFFCF0', '#FDC544', '#4FA39A', '#8DD3E0', '#A98EDC'];
  const sprinkles = Array.from({ length: 34 }, (_, i) => {
    // The angles are evenly spaced and only the distance is random, from 62 to 102. A sprinkle
    // thus starts outside the hole in the icing, which has a radius of 48.
    const [angle, far] = [(i / 34) * 6.283, 62 + random() * 40];
    const [x, y] = [400 + Math.cos(angle) * far, 266 + Math.sin(angle) * far];
    return `<path d="M${x.toFixed(0)} ${y.toFixed(0)}l${(random() * 12 - 6).toFixed(0)} ${(6 + random() * 6).toFixed(0)}" stroke="${colours[i % 5]}" stroke-width="7" stroke-linecap="round"/>`;
  });
  // A second outline inside the first, which the evenodd rule leaves open. The dough's hole has a
  // radius of 40 and the icing's 48, so a ring of dough shows around the middle.
  const hole = 'M400 226A40 40 0 1 0 400 306A40 40 0 1 0 400 226Z';
  return `<path d="M330 330V400M470 330V400" stroke="#6E869C" stroke-width="12"/><path filter="url(#ink-m)" fill="url(#clay)" fill-rule="evenodd" d="M400 140A126 126 0 1 1 400 392A126 126 0 1 1 400 140Z${hole}"/><path filter="url(#ink-m)" fill="url(#rose)" fill-rule="evenodd" d="M400 152Q470 148 498 208Q528 262 494 318Q478 330 470 352Q440 382 414 366Q392 388 366 368Q328 372 312 328Q280 300 290 252Q298 168 400 152ZM400 218A48 48 0 1 0 400 314A48 48 0 1 0 400 218Z"/>${sprinkles.join('')}<path d="M316 236Q330 190 372 176" stroke="#fff" stroke-width="11" stroke-linecap="round" opacity=".75" fill="none"/>`;
})();

/** The bakery on wheels: a round old van with its flap up. */
const van: Elements = [
  flat('<ellipse cx="470" cy="960" rx="450" ry="34" fill="#3B2340" opacity=".45" filter="url(#blur12)"/>'),
  solid(doughnut),
  solid(`
<path filter="url(#room)" fill="url(#cream)" d="M60 470Q62 372 160 366H700Q800 370 834 500L850 640H60Z"/><path filter="url(#room)" fill="url(#coral)" d="M46 636H860Q910 650 912 740V880H46Z"/>
<path d="M60 640H858" stroke="#FDC544" stroke-width="9"/><path filter="url(#ink-s)" fill="url(#sky)" d="M690 430H750Q784 440 806 560L812 612H690Z"/><path d="M716 450L706 600M742 446L744 470" stroke="#fff" stroke-width="8" opacity=".6" stroke-linecap="round"/>
<path fill="#5A3040" d="M130 450H620V700H130Z"/><path fill="#FFC870" opacity=".5" d="M130 450H620V700H130Z"/><path d="M150 540H600" stroke="#7A4238" stroke-width="10"/>
<circle filter="url(#ink-s)" cx="884" cy="760" r="27" fill="url(#gold-o)"/><path filter="url(#ink-s)" fill="url(#wood)" d="M672 670H830V822H672Z"/><path fill="#3F5A58" d="M684 682H818V810H684Z"/><g fill="none" stroke="#F4EBD8" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"><circle cx="716" cy="716" r="18"/><circle cx="716" cy="716" r="6"/><path d="M758 722H796M758 706H784M700 762H736L730 784H706ZM700 762Q700 748 718 746Q738 748 736 762M758 778H796M758 762H776"/></g><path filter="url(#ink-s)" fill="url(#tin)" d="M30 866H930V900H30Z"/>`),
  surface('shelf', 150, 535, 440, { scale: [0.62, 0.62] }),
  thing('pig-pretzels', 370, 716, { scale: 1.05 }),
  solid(`
<path filter="url(#room)" fill="url(#coral)" d="M128 698H622V780H128Z"/><path filter="url(#room)" fill="url(#wood)" d="M96 690H654V722H96Z"/>${awning(96, 384, 552)}
<path d="M768 560L800 604" stroke="#5A3040" stroke-width="11" stroke-linecap="round"/>
<g filter="url(#ink-m)"><circle cx="210" cy="896" r="66" fill="url(#iron)"/><circle cx="740" cy="896" r="66" fill="url(#iron)"/><circle cx="210" cy="896" r="36" fill="url(#cream)"/><circle cx="740" cy="896" r="36" fill="url(#cream)"/></g><g fill="#F47C62"><circle cx="210" cy="896" r="13"/><circle cx="740" cy="896" r="13"/></g>`),
  surface('table', 110, 694, 530, { depth: 20, scale: [0.85, 0.85] }),
];

/**
 * The two garlands meet at 1620 140, on the mast of the tent, so they must move with it. In the
 * van, the pig comes after the dark opening and before the counter, which hides its lower edge.
 * The doughnut comes before the van's body, so the roof covers the feet of its posts. Scales of
 * the wide ground surfaces grow with y, from 0.78 at 760 to 1.1 at 1060, to keep the depth
 * believable.
 */
const fair: Place = {
  name: 'Bakery van at the fair',
  colours: ['coral', 'gold', 'teal', 'cream', 'violet'],
  light: {
    from: [1150, 60],
    strength: 1.05,
    lamps: 0,
    washes: [
      ['multiply', pool(1060, 560, 1360, [0.42, '#fff', 0], [1, '#7A78C0', 0.62])],
      ['soft-light', pool(1150, 100, 1300, [0, '#FFF4C0', 0.4], [1, '#FFE0A0', 0])],
    ],
  },
  layers: [
    distant(sky),
    thing('ferris-wheel', 900, 800, { scale: 0.98 }),
    flat(bigTop),
    flat(meadow),
    garland([-40, 90], [1620, 140], 44, 20),
    garland([1620, 140], [2090, 96], 24, 6),
    flat(`<use href="#crown-leaf" transform="translate(2030 770) scale(2.1 2.3)"/>`),
    surface('ground', 880, 760, 1160, { depth: 40, scale: [0.78, 0.78] }),
    flat(merryFloor),
    surface('floor', 980, 780, 420, { depth: 20, scale: [0.36, 0.36] }),
    solid(merryRoof),
    surface('hang', 980, 380, 420),
    surface('hang', 60, 300, 840),
    van,
    stall(green, [470, 1.24], 560, { stripe: 'violet' }),
    surface('ground', 0, 960, 2048, { depth: 40, scale: [0.95, 0.95] }),
    surface('ground', 0, 1060, 2048, { depth: 70, scale: [1.1, 1.1] }),
  ],
};

export default fair;
