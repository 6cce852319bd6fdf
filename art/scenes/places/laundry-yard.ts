/*
 * Builds a seaside yard as strings of SVG and exports it as one scene object. Small helpers turn a
 * position and a size into windows, sills and a curtain, and the two houses are put together from
 * them. The strings become layers, and between these lie surfaces of kinds such as shelf, hang and
 * floor. It all runs once while the module loads, so a constant has to stand above the code that
 * reads it. Parts that touch agree only through hand-typed picture coordinates.
 */
import { type Material, materials, randomFrom } from '../../workshop/style';
import { vine } from '../greenery';
import { noon, shafts } from '../lights';
import { distant, type Elements, flat, named, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';
import { houses } from '../street';

const yard = new Space([1000, 560], 600, 1.1);

/**
 * An id counts for the whole SVG document, so the gradient needs a name that no other drawing on
 * the same page uses. The sky stops at y 700 and the water at 760, and the parapet covers both
 * edges, since it is listed later and reaches from 668 to 880.
 */
const bay = `<linearGradient id="wash-sky" x2="0" y2="1"><stop stop-color="#4FB0EA"/><stop offset="1" stop-color="#E6F8F4"/></linearGradient><path fill="url(#wash-sky)" d="M0 0H2048V700H0Z"/><g fill="#fff" opacity=".92"><path d="M560 250Q570 214 606 222Q630 190 666 216Q706 214 712 250ZM1290 150Q1300 120 1332 126Q1354 98 1386 122Q1420 120 1426 150Z"/></g>
<path fill="#4DA8D0" d="M400 560H1640V760H400Z"/><path d="M560 600H660M720 630H860M1180 596H1300M1340 640H1460M960 610H1040" stroke="#D8F4F8" stroke-width="5" stroke-linecap="round"/><path fill="#8FC0A8" d="M1240 566Q1340 500 1440 524T1640 500V570Z"/><path d="M620 560L650 490V560ZM656 560V500L690 560Z" fill="#fff"/><path d="M606 562H700L688 580H620Z" fill="#E4523F"/>`;

/** The wall towards the bay, white as everything here. */
const parapet = [
  solid(
    `<path filter="url(#room)" fill="url(#white)" d="M380 690H1660V880H380Z"/><path filter="url(#ink-s)" fill="url(#clay)" d="M370 668H1670V698H370Z"/><g fill="#B9D4E4">${Array.from({ length: 9 }, (_, i) => `<path d="M${470 + i * 126} 850V770Q${470 + i * 126} 736 ${506 + i * 126} 736Q${542 + i * 126} 736 ${542 + i * 126} 770V850Z"/>`).join('')}</g>`,
  ),
];

const ground = tiles(yard.floor(), [-1900, 1900], [0.98, 1.9], 'clay', {
  size: [170, 0.12],
  shift: 0.5,
  joint: '#B9745C',
  lively: 0.5,
});

/** Somebody was generous with the soap. */
const suds = (() => {
  const random = randomFrom(6);
  // Three draws make one drop: x from 230 to 1230, y from 1010 to 1130, then a radius from 5 to
  // 18. An extra draw in here would change the drops that follow.
  const drops = Array.from({ length: 60 }, () => {
    const [x, y] = [230 + random() * 1000, 1010 + random() * 120];
    return `<circle cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" r="${(5 + random() * 13).toFixed(0)}"/>`;
  }).join('');
  // The puddle has a curved outline while the drops fill a plain rectangle, so a drop near a
  // corner, say at 1230 and 1010, lies beside the water on the paving.
  return `<path d="M160 1080C160 1010 420 1000 560 1030C700 1050 860 1020 1000 1044C1120 1060 1270 1060 1270 1096C1270 1150 1020 1130 900 1134C700 1150 520 1160 400 1150C260 1146 160 1130 160 1080Z" fill="#A4DCF2" opacity=".85"/><path d="M300 1070Q420 1050 520 1064M760 1084Q900 1070 1020 1088" stroke="#fff" stroke-width="7" fill="none" opacity=".8" stroke-linecap="round"/><g fill="#fff" opacity=".85">${drops}</g>`;
})();

/**
 * Each row is x, y and radius. The highlight follows the radius: it sits 0.35 of it up and to the
 * left and is 0.22 of it wide from its centre, so the first bubble gets one at 552.3 and 792.3
 * with radius 4.84.
 */
const bubbles = [
  [560, 800, 22],
  [470, 720, 15],
  [610, 560, 12],
  [380, 770, 12],
  [1330, 560, 17],
  [1390, 620, 10],
  [690, 470, 15],
  [1290, 760, 13],
  [520, 640, 9],
]
  .map(
    ([x, y, r]) =>
      `<circle cx="${x}" cy="${y}" r="${r}" fill="#E8F8FF" opacity=".5"/><circle cx="${x}" cy="${y}" r="${r}" fill="none" stroke="#fff" stroke-width="3"/><circle cx="${x! - r! * 0.35}" cy="${y! - r! * 0.35}" r="${r! * 0.22}" fill="#fff"/>`,
  )
  .join('');

// ---- the two houses that hold the line ----

const opening = (x: number, y: number, wide: number, high: number, shutter: Material) => {
  const [, , dark] = materials[shutter];
  // One shutter leaf is 0.42 of the opening wide and stands out 6 units above and below it. The
  // five slats keep 8 units away from either side.
  const leaf = (left: number) =>
    `<path filter="url(#ink-s)" fill="url(#${shutter})" d="M${left} ${y - 6}h${wide * 0.42}v${high + 12}h${-wide * 0.42}Z"/><path d="${[0.2, 0.36, 0.52, 0.68, 0.84].map(at => `M${left + 8} ${(y + high * at).toFixed(0)}h${(wide * 0.42 - 16).toFixed(0)}`).join('')}" stroke="${dark}" stroke-width="5" opacity=".6"/>`;
  // Painted from back to front: frame, dark pane, gleam, shutters. The frame reaches 12 units
  // beyond the opening and the shutters start at 14, which leaves a gap of 2. With x 150 and width
  // 130 the left leaf runs from 81.4 to 136 and the right one from 294 to 348.6.
  return `<path filter="url(#ink-s)" fill="url(#white)" d="M${x - 12} ${y - 12}h${wide + 24}v${high + 24}h${-wide - 24}Z"/><path fill="#3F5F88" d="M${x} ${y}h${wide}v${high}h${-wide}Z"/><path fill="#7FB4CC" opacity=".6" d="M${x} ${y}h${wide * 0.5}L${x} ${y + high * 0.7}Z"/>${leaf(x - 14 - wide * 0.42)}${leaf(x + wide + 14)}`;
};
/**
 * Gives back the drawn board together with a shelf surface along its top edge, so the two can't
 * drift apart. The caller has to match the window: y is the opening's bottom plus 12 for the
 * frame, as in 210 + 170 + 12 = 392, and the board starts 20 units left of the opening and is 40
 * wider.
 */
const sill = (x: number, y: number, wide: number): Elements => [
  solid(`<path filter="url(#ink-s)" fill="url(#white)" d="M${x} ${y}h${wide}v18h${-wide}Z"/>`),
  surface('shelf', x, y, wide),
];
/**
 * The hem runs back from right to left in four waves of a quarter width each, which add up to the
 * full width, so the path closes straight up the left side. Each "t" mirrors the control point
 * before it, so the waves dip and rise in turn, by 11 units.
 */
const curtain = (x: number, y: number, wide: number) =>
  `<path fill="#FFFCF0" d="M${x} ${y}h${wide}v34q${-wide / 8} 22 ${-wide / 4} 0t${-wide / 4} 0t${-wide / 4} 0t${-wide / 4} 0Z"/><path fill="#E4737A" d="M${x} ${y}h${wide}v12h${-wide}Z"/>`;

const leftHouse = `<path filter="url(#room)" fill="#F2A3B0" d="M-30 -30H440V900H-30Z"/><path fill="#FFF6EE" opacity=".8" d="M-30 850H440V900H-30Z"/><path filter="url(#ink-s)" fill="url(#cream)" d="M424 -30H452V900H424Z"/>${opening(150, 210, 130, 170, 'teal')}<path filter="url(#ink-s)" fill="url(#white)" d="M286 900V660Q286 600 346 600Q406 600 406 660V900Z"/><path filter="url(#ink-s)" fill="url(#teal)" d="M302 900V664Q302 616 346 616Q390 616 390 664V900Z"/><path d="M346 620V900" stroke="#32767E" stroke-width="5"/><circle cx="376" cy="780" r="7" fill="#FDC544"/><path d="M350 722Q334 740 342 758H358Q366 740 350 722" stroke="#FFF6EE" stroke-width="3.5" fill="none"/><circle filter="url(#ink-s)" cx="350" cy="720" r="8" fill="url(#gold-o)"/>`;
const rightHouse = `<path filter="url(#room)" fill="#EFC46E" d="M1600 -30H2080V900H1600Z"/><path fill="#FFF6EE" opacity=".8" d="M1600 850H2080V900H1600Z"/><path filter="url(#ink-s)" fill="url(#cream)" d="M1590 -30H1618V900H1590Z"/>${opening(1720, 220, 120, 160, 'water')}${opening(1720, 560, 120, 150, 'water')}${curtain(1720, 220, 120)}<path filter="url(#ink-s)" fill="url(#white)" d="M1950 900V470Q1950 420 2048 420H2090V900Z"/><path filter="url(#ink-s)" fill="url(#water)" d="M1968 900V480Q1968 440 2048 440H2090V900Z"/><path d="M1998 530Q1998 480 2048 480H2090V640H1998ZM1998 680H2090V860H1998Z" fill="#2F7ABF" opacity=".45"/><circle filter="url(#ink-s)" cx="1986" cy="690" r="10" fill="url(#gold-o)"/>`;

/**
 * The rope is drawn twice over the same path, a thick light stroke and a thin dashed one on top,
 * so both copies must change together. The wheels come last and cover its ends. The level stretch
 * from 808 to 1192 has its middle at x 1000, where the lion is placed.
 */
const line = `<path d="M448 190Q620 226 808 284L1192 284Q1400 226 1594 180" fill="none" stroke="#FFFCF0" stroke-width="7"/><path d="M448 190Q620 226 808 284L1192 284Q1400 226 1594 180" fill="none" stroke="#9A7A6A" stroke-width="2.4" stroke-dasharray="9 7"/><g filter="url(#ink-s)" fill="url(#iron)"><circle cx="446" cy="188" r="25"/><circle cx="1598" cy="178" r="25"/></g><circle cx="446" cy="188" r="9" fill="#FDC544"/><circle cx="1598" cy="178" r="9" fill="#FDC544"/>`;

/**
 * The layers are listed from the bay at the back to the floor in front. A rope and its hang
 * surface are separate entries: the left rope runs from y 484 to 478 with its surface at 490, so
 * moving one means moving the other.
 */
const laundryYard: Place = {
  name: 'Laundry yard',
  colours: ['white', 'sky', 'rose', 'gold', 'teal'],
  light: noon([1000, 160], shafts('#FFF8D8', 0.12, 'M640 0H900L700 1152H200Z', 'M1100 0H1300L1700 1152H1240Z')),
  layers: [
    distant(bay),
    houses({ from: 1330, to: 1620, foot: 560, height: 90, seed: 4 }),
    parapet,
    surface('floor', 400, 668, 1240, { scale: [0.8, 0.8] }),
    named('yard', flat(`<path d="M-20 876H2070V1160H-20Z" fill="#E08C68"/>`, ground, suds)),
    solid(leftHouse),
    solid(rightHouse),
    surface('wall', 1600, 200, 440, { depth: 500 }),
    vine(
      [
        [2010, -30],
        [1986, 80],
        [1960, 200],
        [1990, 330],
        [2040, 420],
      ],
      { seed: 5, size: 1 },
    ),
    sill(130, 392, 170),
    sill(1700, 392, 160),
    sill(1700, 722, 160),
    solid('<path d="M-20 484Q220 506 440 478" fill="none" stroke="#FFFCF0" stroke-width="6"/>'),
    surface('hang', 0, 490, 440),
    surface('floor', 0, 890, 2048),
    solid('<path d="M1612 470Q1790 500 1950 466" fill="none" stroke="#FFFCF0" stroke-width="6"/>'),
    solid('<path d="M450 430Q1000 560 1594 420" fill="none" stroke="#FFFCF0" stroke-width="5"/>'),
    surface('hang', 440, 430, 1600),
    solid(line),
    surface('hang', 440, 200, 1160),
    flat('<ellipse cx="1000" cy="1072" rx="240" ry="26" fill="#6A3450" opacity=".45" filter="url(#blur12)"/>'),
    thing('lion-drying', 1000, 252, { on: 'hang', scale: 0.98 }),
    surface('wall', 700, 250, 620, { depth: 800 }),
    surface('floor', 0, 1010, 2048),
    flat(
      bubbles,
      '<path d="M1236 1092Q1400 1070 1560 1086L1860 1020L1900 1050L1640 1120Q1400 1130 1236 1108Z" fill="#6A3450" opacity=".4" filter="url(#blur12)"/>',
    ),
    surface('floor', 0, 1080, 2048),
    surface('wall', 200, 600, 1700, { depth: 500 }),
    surface('floor', 0, 1120, 2048),
  ],
};

export default laundryYard;
