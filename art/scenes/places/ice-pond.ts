import { randomFrom } from '../../workshop/style';
import { fir } from '../greenery';
import { pool, stars } from '../lights';
import { distant, type Elements, flat, type Place, solid, surface } from '../place';
import { Space } from '../space';

const valley = new Space([1060, 430], 700, 1.12);

const mountains = (() => {
  const random = randomFrom(3);
  return `
<linearGradient id="blue-hour" x2="0" y2="1"><stop stop-color="#4A66B8"/><stop offset=".45" stop-color="#B79CD8"/><stop offset=".8" stop-color="#FFC4B0"/><stop offset="1" stop-color="#FFE6C4"/></linearGradient><rect x="-40" y="-40" width="2130" height="760" fill="url(#blue-hour)"/><g fill="#FFF8E4">${stars(random, 40, 240, [1.6, 2.2])}</g>
<linearGradient id="aurora" x2="0" y2="1"><stop stop-color="#7CF0D0" stop-opacity="0"/><stop offset=".55" stop-color="#8CF5CF" stop-opacity=".75"/><stop offset="1" stop-color="#C8F8C0" stop-opacity=".1"/></linearGradient><g fill="url(#aurora)" filter="url(#blur12)"><path d="M430 250Q640 100 860 150T1200 110T1460 -40Q1400 130 1210 220T870 250T430 250Z"/><path opacity=".75" d="M1440 190Q1600 60 1760 60T2010 50Q1960 170 1800 190T1440 190Z"/></g>
<path d="M-40 560L180 330L300 420L520 200L760 470L930 350L1160 560Z" fill="#8C92C4"/><path d="M520 200L440 278L490 300L520 270L560 310L610 296ZM180 330L120 392L170 386L200 360L236 372Z" fill="#F6EEFF"/>
<path d="M700 590L1010 380L1160 470L1480 170L1800 460L1940 360L2090 480V700H700Z" fill="#A3A2D0"/><path d="M1480 170L1370 274L1440 286L1480 244L1530 300L1600 278ZM1940 360L1880 404L1930 408L1960 390L2000 404Z" fill="#FFF6FF"/>
<path d="M-40 640Q400 500 900 580T2090 560V760H-40Z" fill="#DCDDF4"/>`;
})();

/** Where the snow lies on the arms of a fir. */
const snowOn = (low: number, wide: number) =>
  `<path d="M${-wide * 0.62} ${low - 26}Q${-wide * 0.2} ${low - 10} 0 ${low - 24}Q${wide * 0.2} ${low - 8} ${wide * 0.62} ${low - 26}Q${wide * 0.3} ${low - 60} 0 ${low - 92}Q${-wide * 0.3} ${low - 60} ${-wide * 0.62} ${low - 26}Z" fill="#F4F4FF"/>`;

const forest = (...trees: [x: number, y: number, size: number][]) =>
  flat(trees.map(tree => fir(tree, [92, 20], snowOn)).join(''));

/** The fir that is dressed for the feast, on the same spot as one of the forest. */
const baubles = (x: number, y: number, size: number) => {
  const chains = [
    [-62, -70, 62, -62],
    [-46, -122, 46, -114],
    [-32, -172, 30, -166],
  ].map(
    ([x1, y1, x2, y2]) =>
      `<path d="M${x1} ${y1}Q0 ${(y1! + y2!) / 2 + 34} ${x2} ${y2}" stroke="#FDC544" stroke-width="4" fill="none"/>`,
  );
  const balls = [
    [-58, -56, 'coral'],
    [-22, -44, 'gold'],
    [18, -42, 'violet'],
    [56, -50, 'coral'],
    [-40, -104, 'sky'],
    [-4, -94, 'coral'],
    [36, -100, 'gold'],
    [-22, -154, 'gold'],
    [14, -150, 'coral'],
  ].map(
    ([bx, by, colour]) =>
      `<circle cx="${bx}" cy="${by}" r="9" fill="url(#${colour}-o)" stroke="#7A4238" stroke-width="1"/>`,
  );
  return `<g transform="translate(${x} ${y}) scale(${size})">${chains.join('')}${balls.join('')}<path d="M0 -292L7 -276L24 -274L11 -263L15 -246L0 -255L-15 -246L-11 -263L-24 -274L-7 -276Z" fill="url(#gold)" stroke="#EC9430" stroke-width="1.5"/></g>`;
};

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
<path d="M504 904C520 776 800 738 1100 742C1430 746 1680 790 1696 900C1700 1024 1430 1072 1100 1074C740 1074 486 1030 504 904Z" fill="#A3ADDC"/><path d="M522 900C540 790 800 752 1100 756C1420 760 1662 802 1678 898C1680 1010 1420 1056 1100 1058C760 1058 506 1014 522 900Z" fill="url(#ice)"/>`;

/** Who swims under the ice and looks forward to the worm. */
const fish = `
<g opacity=".78"><path d="M744 920Q640 900 600 828Q690 820 770 886ZM744 930Q660 960 612 1024Q700 1034 776 972Z" fill="#4E8FC0"/><path d="M722 926C800 836 980 800 1110 822C1220 842 1284 884 1288 924C1284 984 1170 1026 1020 1024C890 1022 790 990 722 926Z" fill="#5B9ECB"/><path d="M760 952C880 1000 1080 1000 1270 960C1230 1004 1130 1026 1020 1024C910 1022 820 996 760 952Z" fill="#BFE3F2"/><path d="M930 826Q980 770 1070 778Q1050 806 1072 822Z" fill="#4E8FC0"/><path d="M1010 930Q1010 990 950 1012Q920 960 950 920Z" fill="#4E8FC0"/></g>
<g stroke="#3F7BAE" stroke-width="6" fill="none" stroke-linecap="round" opacity=".5"><path d="M1120 850Q1080 910 1120 972M830 884q22 22 0 46M880 866q22 22 0 46M930 866q22 22 0 46M860 926q22 22 0 44M800 920q18 16 0 34"/></g><path d="M1190 952Q1236 972 1284 930" stroke="#2F5F92" stroke-width="8" fill="none" stroke-linecap="round" opacity=".75"/><ellipse cx="1160" cy="944" rx="22" ry="12" fill="#F9A5B6" opacity=".6"/>
<circle cx="1196" cy="892" r="25" fill="#F8FDFF" opacity=".9"/><circle cx="1203" cy="885" r="13" fill="#35507E"/><circle cx="1198" cy="880" r="4.6" fill="#fff"/>
<g fill="none" stroke="#F8FDFF" stroke-width="4" opacity=".8"><circle cx="1316" cy="884" r="9"/><circle cx="1336" cy="856" r="6"/><circle cx="1310" cy="846" r="4"/></g>`;

/** What the skates have written. */
const traces =
  '<g stroke="#fff" fill="none" stroke-width="4" stroke-linecap="round" opacity=".85"><path d="M620 880Q760 800 940 810T1300 800M1380 980Q1500 940 1610 960M1420 1010Q1520 980 1600 930"/></g><path d="M640 960L860 780H930L700 990ZM1180 1030L1420 780H1450L1220 1036Z" fill="#fff" opacity=".12"/>';

const [hutX, hutZ] = [-1300, 1.36];
const log = (y: number, width: number) =>
  `<path filter="url(#ink-s)" fill="url(#oak)" d="M-16 ${y}H${width + 16}Q${width + 34} ${y + 26} ${width + 16} ${y + 52}H-16Q-34 ${y + 26} -16 ${y}Z"/>`;
const front = `${Array.from({ length: 11 }, (_, i) => log(i * 52, 720)).join('')}
<path filter="url(#room)" fill="url(#coral)" d="M84 92H636V376H84Z"/><path fill="#5A2F44" d="M110 116H610V376H110Z"/><path fill="#FFBE66" opacity=".62" d="M110 116H610V376H110Z"/><path d="M130 220H590" stroke="#7A4238" stroke-width="12"/>
<path filter="url(#ink-s)" fill="url(#coral)" d="M-4 96H76V372H-4ZM644 96H724V372H644Z"/><path d="M36 190C20 166 -4 190 36 222C76 190 52 166 36 190ZM684 190C668 166 644 190 684 222C724 190 700 166 684 190Z" fill="#FFF0D8"/>`;
const roof = `<path filter="url(#room)" fill="url(#brown)" d="M-90 20L60 -220H660L810 20Z"/><path filter="url(#room)" fill="url(#white)" d="M-112 26Q-70 -60 50 -236Q360 -262 670 -236Q790 -60 832 26Q800 70 766 34Q730 92 690 36Q640 76 600 34Q560 104 510 36Q460 74 420 34Q380 96 330 36Q280 70 240 34Q200 100 150 36Q110 72 70 34Q30 88 -10 36Q-60 76 -112 26Z"/>
<path d="M190 -236Q220 -120 120 -60T60 30M216 -238Q246 -110 146 -50T88 30" stroke="#A9B2E0" stroke-width="8" fill="none" stroke-linecap="round" opacity=".75"/><path d="M-60 58l10 40l10 -36ZM100 54l8 30l10 -32ZM304 52l9 44l11 -42ZM470 54l8 30l9 -30ZM640 62l10 46l10 -44ZM786 44l8 34l10 -32Z" fill="#DDF1FA" stroke="#9FB4DC" stroke-width="2"/><path filter="url(#ink-s)" fill="url(#brick)" d="M540 -330H620V-220H540Z"/><path filter="url(#ink-s)" fill="url(#white)" d="M526 -350Q580 -372 634 -350V-322H526Z"/>`;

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
  surface('wall', 80, 600, 620, { depth: 340 }),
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
    forest([1700, 730, 1.4], [2030, 740, 1.6], [590, 720, 1.15], [1870, 770, 1.9]),
    flat(baubles(1870, 770, 1.9)),
    surface('wall', 1700, 300, 348, { depth: 460 }),
    flat(ice, fish, traces),
    surface('ground', 600, 740, 1440, { depth: 30, scale: [0.76, 0.76] }),
    hut,
    surface('ground', 560, 840, 1100, { depth: 60, scale: [0.85, 0.85] }),
    surface('ground', 0, 980, 2048, { depth: 40, scale: [0.95, 0.95] }),
    surface('ground', 0, 1070, 2048, { depth: 60, scale: [1.1, 1.1] }),
    forest([1900, 1140, 0.8], [1990, 1150, 1.15]),
    flat(`<g fill="#fff" opacity=".7">${flakes}</g>`),
  ],
};

export default icePond;
