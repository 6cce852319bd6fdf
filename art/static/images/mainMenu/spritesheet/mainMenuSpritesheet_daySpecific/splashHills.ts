import { flat, solid, thing } from '../../../../../scenes/place';
import type { Point } from '../../../../../scenes/space';
import { flowers, tufts } from '../../../../../valley/meadow';
import { glow, landscape, sunshine } from '../../../../../valley/painter';
import { along, ground, points } from '../../../../../valley/woods';

const left = points('-140 640, 120 596, 430 628, 700 720, 960 850');
const right = points('980 850, 1180 776, 1380 716, 1580 700, 1800 668, 2060 640');

const slope = (id: string, line: Point[], [light, shade]: [string, string]) =>
  `<linearGradient id="${id}" x2="0" y1="590" y2="800" gradientUnits="userSpaceOnUse"><stop stop-color="${light}"/><stop offset="1" stop-color="${shade}"/></linearGradient><path fill="url(#${id})" d="${ground(line, 900)}"/>`;

/** Somebody lives here: a cottage with a crooked chimney and roses round the door. */
const cottage = `<g transform="translate(604 716)">
<path filter="url(#ink-s)" fill="url(#brick)" d="M34-128L38-166H60L58-112Z"/>
<path filter="url(#ink-s)" fill="url(#cream)" d="M-62-76H62V0H-62Z"/>
<path filter="url(#ink-s)" fill="url(#coral)" d="M-84-66Q-50-84-34-132Q-30-140-20-140H22Q32-140 36-132Q52-84 86-66Q88-58 80-58H-78Q-86-58-84-66Z"/>
<path d="M-58-76Q-34-92-26-126M-20-66V-130M6-66V-130M32-66Q30-100 22-128M64-72Q42-92 36-118" stroke="#9E3F48" stroke-width="4" fill="none" opacity=".5"/>
<path filter="url(#ink-s)" fill="url(#teal)" d="M-14 0V-34Q-14-50 2-50Q18-50 18-34V0Z"/><circle cx="12" cy="-22" r="2.500" fill="#FFEB94"/>
<g stroke="#FFFCF0" stroke-width="4" fill="#6FA9C4"><path d="M-50-48H-26V-22H-50ZM30-48H52V-22H30Z"/><circle cx="1" cy="-92" r="11"/></g><path d="M-38-48V-22M41-48V-22M1-103V-81M-10-92H12" stroke="#FFFCF0" stroke-width="2.500"/>
<use href="#herb-leaf" transform="translate(-62 -2) scale(.6)"/><use href="#herb-pine" transform="translate(58 -2) scale(.66)"/><use href="#ivy-leaf" transform="translate(-20 -46) scale(.34) rotate(40)"/><use href="#ivy-leaf" transform="translate(24 -46) scale(.34) rotate(-40)"/>
<use href="#blossom-rose" transform="translate(-66 -12) scale(.46)"/><use href="#blossom-coral" transform="translate(-52 -2) scale(.46)"/><use href="#blossom-rose" transform="translate(50 -12) scale(.46)"/><use href="#blossom-white" transform="translate(66 -4) scale(.46)"/><use href="#blossom-rose" transform="translate(-14 -52) scale(.36)"/><use href="#blossom-rose" transform="translate(22 -48) scale(.36)"/></g>`;
const smoke =
  '<path d="M652 548Q640 530 656 514T650 476" stroke="#FFFFFF" stroke-width="12" fill="none" stroke-linecap="round" opacity=".55" filter="url(#blur4)"/>';

const path = `<path fill="#F3DDA6" d="M598 716Q640 730 700 736T860 800L900 850H760Q720 780 660 756T588 718Z"/><path d="M640 736q14 8 26 9M720 756q16 8 26 14M790 790q14 12 18 20" stroke="#D9B57A" stroke-width="6" stroke-linecap="round" fill="none"/>`;
const millPath = '<path fill="#F3DDA6" d="M1486 702Q1500 724 1528 748T1560 860H1700Q1660 770 1600 740T1548 700Z"/>';

const fence = (line: Point[], from: number, to: number, size = 1) => {
  const posts: string[] = [];
  for (let x = from; x < to; x += 26 * size) {
    const y = along(line, x) + 14;
    posts.push(`M${x} ${y}v${-36 * size}l${6 * size} ${-8 * size}l${6 * size} ${8 * size}v${36 * size}Z`);
  }
  const rail = (up: number) =>
    `M${from - 8} ${along(line, from) + 14 - up * size}${Array.from({ length: 9 }, (_, i) => {
      const x = from + ((to - from) * (i + 1)) / 9;
      return `L${x} ${along(line, x) + 14 - up * size}`;
    }).join('')}`;
  return `<path d="${rail(12)}${rail(27)}" stroke="#F4E6D2" stroke-width="${6 * size}" fill="none"/><path filter="url(#ink-s)" fill="#FFFCF0" d="${posts.join('')}"/>`;
};

const bushes = (places: [number, number, number, string][]) =>
  places
    .map(([x, y, size, kind]) => `<use href="#bush-${kind}" transform="translate(${x} ${y}) scale(${size})"/>`)
    .join('');

/** Terraces of flowers, tended in rows. */
const rows = ['rose', 'white', 'violet', 'gold']
  .map((colour, row) =>
    Array.from({ length: 17 }, (_, i) => {
      const x = 96 + i * 20 - row * 8;
      const y = along(left, x) + 34 + row * 23;
      return `<use href="#herb-leaf" transform="translate(${x} ${y + 6}) scale(.28 .2)"/><use href="#blossom-${colour}" transform="translate(${x + ((i * 7) % 5)} ${(y - 3 - (i % 2) * 4).toFixed(0)}) scale(.44)"/>`;
    }).join(''),
  )
  .join('');

/** A window with somebody at home. */
const lit = (x: number, y: number) =>
  `${glow([x, y], 46)}<rect x="${x - 10}" y="${y - 11}" width="20" height="22" fill="#FFDF8A"/>`;

export default landscape('hills', {
  painted: [
    flat(
      slope('right', right, ['#C2DF78', '#63AC58']),
      millPath,
      tufts({ line: right, depth: 120, count: 90, size: [0.3, 0.7] }),
    ),
    solid(fence(right, 1180, 1470, 0.9), fence(right, 1570, 1990, 1)),
    solid(
      bushes([
        [1160, 786, 0.6, 'pine'],
        [1206, 782, 0.5, 'leaf'],
        [1690, 706, 0.7, 'leaf'],
        [1750, 700, 0.8, 'pine'],
        [1600, 716, 0.5, 'moss'],
      ]),
    ),
    flat(
      flowers({
        line: right,
        depth: 110,
        count: 46,
        size: [0.4, 0.75],
        free: (x, y) => x > 1480 && x < 1640 + (y - 700) * 0.4,
      }),
    ),
    flat(slope('left', left, ['#B5DA6E', '#57A457'])),
    flat(path, tufts({ line: left, depth: 120, count: 80, size: [0.3, 0.7], seed: 3 })),
    flat(smoke),
    solid(rows),
    solid(cottage),
    solid(
      bushes([
        [520, 690, 0.6, 'leaf'],
        [486, 676, 0.7, 'pine'],
        [712, 742, 0.5, 'leaf'],
        [742, 756, 0.44, 'moss'],
        [20, 640, 0.8, 'pine'],
        [-40, 640, 0.9, 'leaf'],
      ]),
    ),
    thing('beehive', 706, 744, { scale: 0.36, on: 'ground' }),
    flat(
      flowers({
        line: left,
        depth: 90,
        count: 30,
        size: [0.4, 0.7],
        seed: 11,
        free: (x, y) => x < 480 || (y > 728 && x > 640),
      }),
    ),
    sunshine(0.7),
  ],
  lights: `${lit(566, 681)}${lit(645, 681)}<circle cx="605" cy="624" r="9" fill="#FFDF8A"/>`,
});
