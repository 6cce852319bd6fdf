import { materials, randomFrom } from '../../workshop/style';
import { pool } from '../lights';
import { distant, type Elements, flat, type Place, solid, surface } from '../place';
import { Space } from '../space';

const valley = new Space([1060, 430], 700, 1.12);

const mountains = (() => {
  const random = randomFrom(3);
  const stars = Array.from(
    { length: 40 },
    () =>
      `<circle cx="${(random() * 2048) | 0}" cy="${(random() * 240) | 0}" r="${(1.6 + random() * 2.2).toFixed(1)}"/>`,
  );
  return `
<linearGradient id="blue-hour" x2="0" y2="1"><stop stop-color="#4A66B8"/><stop offset=".45" stop-color="#B79CD8"/><stop offset=".8" stop-color="#FFC4B0"/><stop offset="1" stop-color="#FFE6C4"/></linearGradient><rect x="-40" y="-40" width="2130" height="760" fill="url(#blue-hour)"/><g fill="#FFF8E4">${stars.join('')}</g>
<path d="M-40 560L180 330L300 420L520 200L760 470L930 350L1160 560Z" fill="#8C92C4"/><path d="M520 200L440 278L490 300L520 270L560 310L610 296ZM180 330L120 392L170 386L200 360L236 372Z" fill="#F6EEFF"/>
<path d="M700 590L1010 380L1160 470L1480 170L1800 460L1940 360L2090 480V700H700Z" fill="#A3A2D0"/><path d="M1480 170L1370 274L1440 286L1480 244L1530 300L1600 278ZM1940 360L1880 404L1930 408L1960 390L2000 404Z" fill="#FFF6FF"/>
<path d="M-40 640Q400 500 900 580T2090 560V760H-40Z" fill="#DCDDF4"/>`;
})();

/** A fir with snow on its arms, standing on its own 0 0. */
const fir = (x: number, y: number, size: number) => `<g transform="translate(${x} ${y}) scale(${size})">
<path d="M-9 0V-40H9V0Z" fill="#7A4238"/>${[0, 1, 2, 3]
  .map(i => {
    const [low, wide] = [-24 - i * 52, 92 - i * 20];
    return `<path d="M${-wide} ${low}Q${-wide / 2} ${low + 14} 0 ${low + 4}Q${wide / 2} ${low + 14} ${wide} ${low}Q${wide * 0.4} ${low - 50} 0 ${low - 92}Q${-wide * 0.4} ${low - 50} ${-wide} ${low}Z" fill="${i % 2 ? materials.pine[1] : materials.pine[2]}"/><path d="M${-wide * 0.62} ${low - 26}Q${-wide * 0.2} ${low - 10} 0 ${low - 24}Q${wide * 0.2} ${low - 8} ${wide * 0.62} ${low - 26}Q${wide * 0.3} ${low - 60} 0 ${low - 92}Q${-wide * 0.3} ${low - 60} ${-wide * 0.62} ${low - 26}Z" fill="#F4F4FF"/>`;
  })
  .join('')}</g>`;

const forest = (...trees: [x: number, y: number, size: number][]) => flat(trees.map(tree => fir(...tree)).join(''));

const snow = (() => {
  const random = randomFrom(9);
  const dips = Array.from({ length: 26 }, () => {
    const [x, y] = [random() * 2048, 720 + random() * 420];
    return `M${x.toFixed(0)} ${y.toFixed(0)}q${30 + y / 16} ${-y / 70} ${60 + y / 8} 0`;
  });
  return `<linearGradient id="snow" x2="0" y2="1"><stop stop-color="#FDF6FF"/><stop offset="1" stop-color="#C9D0F0"/></linearGradient><path d="M-40 640Q300 620 700 650T1500 640T2090 630V1200H-40Z" fill="url(#snow)"/><path d="${dips.join('')}" stroke="#A9B2E0" stroke-width="6" fill="none" opacity=".5" stroke-linecap="round"/>`;
})();

const ice = `
<linearGradient id="ice" x2="1" y2=".4"><stop stop-color="#9FD0EE"/><stop offset=".6" stop-color="#C9E6F6"/><stop offset="1" stop-color="#FFD9CC"/></linearGradient>
<path d="M560 850C600 770 860 750 1120 756C1420 760 1640 790 1650 860C1650 950 1400 986 1100 990C780 990 540 940 560 850Z" fill="#A3ADDC"/><path d="M574 844C620 772 860 758 1120 764C1410 768 1626 796 1636 856C1636 938 1390 972 1100 976C790 976 556 930 574 844Z" fill="url(#ice)"/>
<g stroke="#fff" fill="none" stroke-width="4" stroke-linecap="round" opacity=".85"><path d="M700 860Q860 800 1000 850T1300 840M820 920Q960 880 1110 910Q1010 950 930 920Q1010 890 1180 930M1280 900Q1400 870 1500 890M1080 800Q1200 790 1300 806"/></g>`;

const [hutX, hutZ] = [-1300, 1.36];
const log = (y: number, width: number) =>
  `<path filter="url(#ink-s)" fill="url(#oak)" d="M-16 ${y}H${width + 16}Q${width + 34} ${y + 26} ${width + 16} ${y + 52}H-16Q-34 ${y + 26} -16 ${y}Z"/>`;
const front = `${Array.from({ length: 11 }, (_, i) => log(i * 52, 720)).join('')}
<path filter="url(#room)" fill="url(#coral)" d="M84 92H636V376H84Z"/><path fill="#5A2F44" d="M110 116H610V376H110Z"/><path fill="#FFBE66" opacity=".62" d="M110 116H610V376H110Z"/><path d="M130 220H590" stroke="#7A4238" stroke-width="12"/>
<path filter="url(#ink-s)" fill="url(#coral)" d="M-4 96H76V372H-4ZM644 96H724V372H644Z"/><path d="M36 190C20 166 -4 190 36 222C76 190 52 166 36 190ZM684 190C668 166 644 190 684 222C724 190 700 166 684 190Z" fill="#FFF0D8"/>`;
const roof = `<path filter="url(#room)" fill="url(#brown)" d="M-90 20L60 -220H660L810 20Z"/><path filter="url(#room)" fill="url(#white)" d="M-112 26Q-70 -60 50 -236Q360 -262 670 -236Q790 -60 832 26Q800 70 766 34Q730 92 690 36Q640 76 600 34Q560 104 510 36Q460 74 420 34Q380 96 330 36Q280 70 240 34Q200 100 150 36Q110 72 70 34Q30 88 -10 36Q-60 76 -112 26Z"/>
<path filter="url(#ink-s)" fill="url(#brick)" d="M540 -330H620V-220H540Z"/><path filter="url(#ink-s)" fill="url(#white)" d="M526 -350Q580 -372 634 -350V-322H526Z"/>`;

/** Cocoa is served from a log hut that wears the winter on its roof. */
const hut: Elements = [
  solid(valley.boxDrawing(hutX, 0, hutZ, [720, 572, 0.3], 'oak')),
  solid(valley.facing(hutX, 572, hutZ, front)),
  surface('shelf', 190, 684, 340, { scale: [0.64, 0.64] }),
  surface('table', 190, 690, 340, { scale: [0.8, 0.8] }),
  solid(
    valley.boxDrawing(hutX + 60, 188, hutZ - 0.12, [600, 28, 0.12], 'wood'),
    valley.facing(hutX, 572, hutZ - 0.02, roof),
  ),
  valley.ledge('table', hutX + 70, 216, [hutZ - 0.12, hutZ], 570, { room: 160 }),
];

const flakes = (() => {
  const random = randomFrom(23);
  return Array.from({ length: 120 }, () => {
    const size = 2 + random() ** 2 * 6;
    return `<circle cx="${(random() * 2048) | 0}" cy="${(random() * 1140) | 0}" r="${size.toFixed(1)}"/>`;
  }).join('');
})();

const icePond: Place = {
  name: 'Pond in the mountains',
  colours: ['coral', 'teal', 'cream', 'sky', 'violet'],
  light: {
    from: [1100, 420],
    strength: 0.9,
    lamps: 0.3,
    washes: [
      ['multiply', pool(1060, 640, 1350, [0.35, '#fff', 0], [1, '#5E6AB4', 0.72])],
      ['soft-light', pool(1100, 420, 1100, [0, '#FFD9B4', 0.4], [1, '#C0A8FF', 0.1])],
      ['screen', pool(360, 640, 420, [0, '#FFB45E', 0.28], [1, '#FF9A4A', 0])],
    ],
  },
  layers: [
    distant(mountains),
    forest([640, 660, 0.8], [760, 650, 0.95], [900, 656, 0.75], [1330, 650, 0.8], [1450, 660, 1], [1580, 650, 0.85]),
    flat(snow),
    forest([1760, 730, 1.5], [1900, 760, 1.9], [2030, 740, 1.6], [590, 720, 1.15]),
    flat(ice),
    surface('ground', 600, 740, 1440, { depth: 30, scale: [0.76, 0.76] }),
    hut,
    surface('ground', 560, 840, 1100, { depth: 60, scale: [0.85, 0.85] }),
    surface('ground', 0, 980, 2048, { depth: 40, scale: [0.95, 0.95] }),
    surface('ground', 0, 1070, 2048, { depth: 60, scale: [1.1, 1.1] }),
    flat(`<g fill="#fff" opacity=".7">${flakes}</g>`),
  ],
};

export default icePond;
