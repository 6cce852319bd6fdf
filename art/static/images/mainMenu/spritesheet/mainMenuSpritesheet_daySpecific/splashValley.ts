import { glaze } from '../../../../../scenes/Easel';
import { flat } from '../../../../../scenes/place';
import type { Point } from '../../../../../scenes/space';
import { houses } from '../../../../../scenes/street';
import { glow, landscape, sunshine } from '../../../../../valley/painter';
import { along, ground, points, woods } from '../../../../../valley/woods';
import { randomFrom } from '../../../../../workshop/style';

const random = randomFrom(12);

const back = points('-40 470, 200 452, 460 492, 700 514, 940 506, 1160 488, 1420 462, 1700 478, 1960 452');
const middle = points('-40 540, 260 516, 560 548, 820 560, 1060 552, 1330 524, 1640 520, 1960 532');

const slope = (id: string, [light, shade]: [string, string], line: Point[], high: number) =>
  `<linearGradient id="${id}" x2="0" y1="440" y2="${440 + high}" gradientUnits="userSpaceOnUse"><stop stop-color="${light}"/><stop offset="1" stop-color="${shade}"/></linearGradient><path fill="url(#${id})" d="${ground(line, 920)}"/>`;

/** A field with its furrows; all of them run to the same far point. */
function field([x1, y1, x2, y2, x3, y3, x4, y4]: number[], fill: string, furrow: string, rows = 7): string {
  const rowsDrawn = Array.from({ length: rows }, (_, i) => {
    const t = (i + 0.5) / rows;
    return `M${x1! + (x2! - x1!) * t} ${y1! + (y2! - y1!) * t}L${x4! + (x3! - x4!) * t} ${y4! + (y3! - y4!) * t}`;
  });
  return `<path fill="${fill}" d="M${x1} ${y1}Q${(x1! + x2!) / 2} ${(y1! + y2!) / 2 - 5} ${x2} ${y2}L${x3} ${y3}Q${(x3! + x4!) / 2} ${(y3! + y4!) / 2 + 7} ${x4} ${y4}Z"/><path d="${rowsDrawn.join('')}" stroke="${furrow}" stroke-width="3.500" stroke-dasharray="7 3" opacity=".7"/>`;
}

const tree = (x: number, y: number, size: number, kind = 'leaf') =>
  `<g transform="translate(${x} ${y}) scale(${size})"><ellipse cx="14" cy="112" rx="78" ry="10" fill="#3E7A50" opacity=".4"/><path d="M-9 112Q-3 80-6 40H8Q5 80 12 112Z" fill="#7A4C40"/><use href="#crown-${kind}"/></g>`;
const poplar = (x: number, y: number, size: number) =>
  `<path transform="translate(${x} ${y}) scale(${size})" fill="#5C9E68" d="M-3 2V-8C-16 -14 -14 -66 0 -84C14 -66 16 -14 3 -8V2Z"/><path transform="translate(${x} ${y}) scale(${size})" fill="#8CC67A" d="M-4 -12C-13 -22 -10 -62 -1 -78C-3 -56 -2 -30 -4 -12Z"/>`;
const sheep = (x: number, y: number, size = 1) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-5 4V11M5 4V11" stroke="#57303C" stroke-width="2.500"/><ellipse rx="11" ry="8" fill="#FFFCF0"/><circle cx="-11" cy="-2" r="4.500" fill="#57303C"/></g>`;

/** The river comes out of the mountains and winds down to the player's flower, and on: seen as the player comes home. */
const river = (more = 0) =>
  `M${1012 - more} 506C1064 520 ${1130 + more} 526 ${1100 + more} 544C${1050 + more} 566 ${880 - more} 560 ${850 - more} 590C${826 - more} 622 ${1010 - more * 2} 622 ${1050 - more} 660C${1084 - more} 700 ${900 - more} 730 ${820 - more} 840L${780 - more} 920H${1130 + more}L${1150 + more} 840C${1180 + more} 760 ${1290 + more} 690 ${1210 + more} 640C${1140 + more} 600 ${960 + more} 606 ${972 + more} 588C${990 + more} 572 ${1150 + more} 574 ${1172 + more} 546C${1180 + more} 522 1090 518 ${1034 + more} 506Z`;
const water = `<path fill="#F2DFA6" d="${river(7)}"/><linearGradient id="water" x2="0" y1="506" y2="760" gradientUnits="userSpaceOnUse"><stop stop-color="#FFF3CC"/><stop offset=".2" stop-color="#BCE8E8"/><stop offset="1" stop-color="#5DBBD8"/></linearGradient><path fill="url(#water)" d="${river()}"/>
<path d="M1060 528h44M1086 546h40M900 584h50M880 600h34M1000 626h60M1090 640h70M1110 664h90M1080 690h50M1120 712h110M1020 736h80M960 760h120M1130 780h60" stroke="#FFFFFF" stroke-width="4" stroke-linecap="round" opacity=".7"/>`;

const bridge = `<path fill="#B7A5A0" d="M1030 610Q1110 566 1216 604L1216 632L1190 640Q1112 590 1052 642L1030 634Z"/><path fill="#E9DCCB" d="M1022 604Q1110 556 1224 598V608Q1110 568 1022 614Z"/><path d="M1050 620l14 -7M1084 603l18 -4M1130 600l18 3M1172 610l16 7" stroke="#8F7C80" stroke-width="3"/>`;

const church = `<path fill="#F7E6CE" d="M646 470h26v70h-26Z"/><path fill="#D8B7A4" d="M662 470h10v70h-10Z"/><path fill="#C8604F" d="M640 472L659 420L678 472Z"/><path d="M659 420v-14M654 411h10" stroke="#C9942F" stroke-width="3"/><circle cx="657" cy="486" r="5.500" fill="#FFFCF0" stroke="#9C6748" stroke-width="1.500"/><path fill="#6D7FA0" d="M652 512q5 -12 10 0v14h-10Z"/>`;
const village = [
  houses({ from: 560, to: 640, foot: 546, height: 44, seed: 4 }),
  flat(church),
  houses({ from: 676, to: 790, foot: 552, height: 40, seed: 9 }),
];

const boat =
  '<path fill="#9C5A48" d="M1120 700h66q-6 18 -18 18h-32q-12 0 -16 -18Z"/><path fill="#FFF6E4" d="M1150 696V644Q1184 662 1182 696Z"/><path fill="#F47C62" d="M1146 696V652Q1122 672 1124 696Z"/><path d="M1148 700V640" stroke="#7A4238" stroke-width="3"/>';

const hedge = (line: Point[], from: number, to: number, step: number, size: number) =>
  Array.from({ length: Math.floor((to - from) / step) }, (_, i) => {
    const x = from + i * step + random() * 8;
    return `<use href="#crown-${['pine', 'leaf', 'moss'][i % 3]}" transform="translate(${x.toFixed(0)} ${along(line, x).toFixed(0)}) scale(${(size * (0.8 + random() * 0.4)).toFixed(2)})"/>`;
  }).join('');

/** Evening in the village; the moon lies on the water. */
const windows = [572, 584, 604, 618, 628, 692, 706, 722, 738, 756, 770]
  .map((x, i) => `<path fill="#FFDF8A" d="M${x} ${522 + ((i * 7) % 3) * 5}h5v7h-5Z"/>`)
  .join('');
const lights = `${windows}<circle cx="657" cy="486" r="5" fill="#FFF0B8"/><path fill="#FFDF8A" d="M653 514q4 -8 8 0v10h-8Z"/>
<path d="M884 584h62M870 600h44M900 570h70M1000 626h60M1060 640h80M1020 664h70M1010 690h60M980 712h90M950 736h100M1080 546h50M1060 528h44" stroke="#E8ECFF" stroke-width="4.500" stroke-linecap="round" opacity=".75"/><ellipse cx="1000" cy="690" rx="90" ry="60" fill="#BFC8FF" opacity=".3" filter="url(#blur12)"/>
${glow([1148, 640], 40)}${glow([668, 540], 125)}`;

export default landscape('valley', {
  lights,
  painted: [
    flat(
      slope('back', ['#BFDE9A', '#8CC27C'], back, 130),
      woods(
        [
          [1180, 488],
          [1420, 458],
          [1560, 462],
        ],
        '#7CB78C',
        8,
      ),
    ),
    flat(
      field([300, 474, 430, 490, 400, 522, 240, 508], '#F5DC84', '#D9B452'),
      field([130, 466, 280, 472, 220, 506, 50, 500], '#D5E68E', '#A8C860'),
      field([1230, 486, 1400, 470, 1450, 506, 1240, 524], '#D9B4E4', '#A87CC4', 9),
      field([1420, 470, 1600, 474, 1690, 512, 1470, 506], '#F6DF8C', '#DDB654'),
      field([1620, 476, 1800, 470, 1900, 506, 1710, 512], '#F3A9A6', '#D9707C', 8),
      [840, 866, 1160, 1190].map((x, i) => poplar(x, 520 + (i % 2) * 3, 0.5)).join(''),
    ),
    flat(slope('middle', ['#B4DC7C', '#74B65E'], middle, 330)),
    village,
    flat(water, bridge),
    flat(
      field([300, 540, 500, 560, 430, 616, 180, 590], '#F9CFC4', '#E58C8C', 9),
      field([520, 562, 700, 572, 660, 640, 440, 622], '#FBE7A0', '#E0B850', 9),
      field([1280, 548, 1470, 536, 1560, 600, 1310, 612], '#C9A6E2', '#9670C0', 10),
      field([1490, 536, 1680, 536, 1820, 596, 1590, 600], '#CFE68A', '#97BF52', 9),
    ),
    flat(
      hedge(middle, 800, 860, 22, 0.13),
      tree(540, 530, 0.24),
      tree(812, 536, 0.26, 'moss'),
      tree(1240, 560, 0.34),
      tree(1290, 576, 0.28, 'pine'),
      tree(720, 620, 0.4, 'pine'),
      tree(780, 640, 0.34),
      tree(1330, 640, 0.44, 'moss'),
      [1240, 1262, 1286].map((x, i) => poplar(x, 560 - i * 5, 0.7)).join(''),
      sheep(860, 660),
      sheep(890, 674, 1.1),
      sheep(840, 684, 1.15),
      sheep(1290, 650),
      boat,
    ),
    sunshine(0.8),
    glaze(
      'screen',
      '<linearGradient id="mist" x2="0" y1="440" y2="580" gradientUnits="userSpaceOnUse"><stop stop-color="#DDE8DC" stop-opacity=".5"/><stop offset="1" stop-color="#DDE8DC" stop-opacity="0"/></linearGradient><rect x="-20" y="400" width="1960" height="200" fill="url(#mist)"/>',
    ),
  ],
});
