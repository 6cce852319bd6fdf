import { type Material, materials, randomFrom } from '../../workshop/style';
import { pool, shafts } from '../lights';
import { distant, flat, type Place, solid, surface } from '../place';
import { Space, tiles } from '../space';

const clearing = new Space([1060, 420], 700, 1.12);

/** One long leaf with its rib, growing upwards from 0 0. */
const blade = (turn: number, size: number, [light, , shade]: readonly [string, string, string]) =>
  `<g transform="rotate(${turn.toFixed(0)}) scale(${size.toFixed(2)})"><path d="M0 0Q-46 -90 -34 -190Q-20 -260 0 -290Q20 -260 34 -190Q46 -90 0 0Z" fill="${light}" stroke="${shade}" stroke-width="3"/><path d="M0 -6V-270M0 -70L-28 -110M0 -70L28 -110M0 -130L-28 -170M0 -130L28 -170M0 -190L-20 -224M0 -190L20 -224" stroke="${shade}" stroke-width="3.4" opacity=".6" fill="none"/></g>`;

function plant(x: number, y: number, size: number, material: Material, seed: number, count = 9): string {
  const random = randomFrom(seed);
  const [light, base, shade] = materials[material];
  const leaves = Array.from({ length: count }, (_, i) => {
    const turn = ((i + 0.5) / count - 0.5) * 150 + random() * 14 - 7;
    return { turn, drawing: blade(turn, 0.75 + random() * 0.4, [i % 2 ? base : light, base, shade]) };
  }).sort((a, b) => Math.abs(b.turn) - Math.abs(a.turn));
  return `<g transform="translate(${x} ${y}) scale(${size})">${leaves.map(({ drawing }) => drawing).join('')}</g>`;
}

const valley = `
<linearGradient id="haze" x2="0" y2="1"><stop stop-color="#8FD6C4"/><stop offset=".5" stop-color="#E4F2B8"/><stop offset="1" stop-color="#FFF0B8"/></linearGradient><rect x="-40" y="-40" width="2130" height="900" fill="url(#haze)"/>
<path d="M-40 300Q200 200 420 250Q600 160 780 230L820 700H-40ZM1240 700L1270 220Q1460 140 1640 220Q1840 170 2090 270V700Z" fill="#7DBFA4"/>
<path d="M560 760Q600 330 760 300L850 290V760ZM1240 290L1330 300Q1520 330 1560 760H1240Z" fill="#5FA58C"/>
<path d="M840 262Q1040 232 1250 262V720H840Z" fill="#E2F6F2"/><path d="M880 280V700M930 270V700M1000 266V700M1070 264V700M1140 268V700M1200 278V700" stroke="#A9DDE2" stroke-width="15" opacity=".85" stroke-linecap="round"/><path d="M840 262Q1040 232 1250 262L1240 290Q1040 262 850 290Z" fill="#FFFFFF"/>
<g fill="#fff" opacity=".8"><ellipse cx="880" cy="700" rx="90" ry="34"/><ellipse cx="1040" cy="712" rx="120" ry="40"/><ellipse cx="1200" cy="700" rx="90" ry="34"/></g>
${[60, 200, 350, 500, 640, 1420, 1560, 1720, 1880, 2020].map((x, i) => `<use href="#crown-${i % 3 ? 'pine' : 'leaf'}" transform="translate(${x} ${430 + (i % 3) * 60}) scale(${1.5 + (i % 3) * 0.4})"/>`).join('')}`;

const river = `
<linearGradient id="river" x2="0" y2="1"><stop stop-color="#BFEDE6"/><stop offset=".4" stop-color="#5CC0C4"/><stop offset="1" stop-color="#2F93A8"/></linearGradient>
<path d="M-40 700Q500 660 1060 690T2090 690V1200H-40Z" fill="#7DB45C"/><path d="M700 700H1400Q1500 760 1330 830Q1120 900 900 950Q640 1010 420 1152H-40V960Q240 930 480 880Q760 810 700 700Z" fill="#E9D08E"/><path d="M760 700H1340Q1420 756 1270 814Q1060 880 850 930Q560 996 330 1152H-40V1000Q260 970 520 910Q830 820 760 700Z" fill="url(#river)"/>
<g stroke="#F2FFFA" stroke-width="5" fill="none" stroke-linecap="round" opacity=".8"><path d="M880 740Q960 728 1040 740M1100 770Q1180 756 1260 768M820 830Q920 806 1010 820M560 930Q680 890 780 896M300 1010Q420 970 520 968M120 1080Q220 1040 320 1040M640 970Q720 940 790 944"/></g>`;

/** A temple that the forest has taken back. */
const temple = [
  clearing.boxDrawing(470, 0, 1.36, [860, 120, 0.3], 'stone'),
  clearing.boxDrawing(520, 120, 1.4, [760, 120, 0.26], 'stone'),
  clearing.boxDrawing(580, 240, 1.44, [640, 380, 0.2], 'stone'),
  tiles(clearing.across(1.44), [584, 1216], [244, 616], 'stone', {
    size: [106, 62],
    shift: 0.5,
    joint: '#8A8C84',
    lively: 0.7,
  }),
  clearing.facing(
    900,
    620,
    1.43,
    `<path filter="url(#room)" fill="url(#stone)" d="M-370 -70H370L330 14H-330Z"/><path filter="url(#room)" fill="url(#stone)" d="M-270 -150H270L300 -66H-300Z"/><path fill="#3A3A40" d="M-110 380V150Q-110 60 0 52Q110 60 110 150V380Z"/><path filter="url(#ink-m)" fill="none" stroke="url(#gold)" stroke-width="17" d="M-118 376V150Q-118 52 0 44Q118 52 118 150V376"/>
<g filter="url(#ink-s)" fill="url(#gold)"><circle cy="-106" r="30"/><path d="M-240 60H-170V130H-240ZM170 60H240V130H170Z"/></g><path d="M0 -150V-62M-44 -106H44M-31 -137L31 -75M31 -137L-31 -75" stroke="#C9802F" stroke-width="6"/><path d="M-222 78h34v34h-34ZM188 78h34v34h-34Z" fill="#C9802F"/>`,
  ),
].join('');

const hanging = (x: number, y: number, long: number, material: Material) => {
  const [light, base, shade] = materials[material];
  const leaves = Array.from({ length: Math.floor(long / 26) }, (_, i) => {
    const side = i % 2 ? 1 : -1;
    return `<path d="M0 0Q${side * 12} -12 ${side * 30} -2Q${side * 14} 12 0 0Z" fill="${i % 3 ? base : light}" stroke="${shade}" stroke-width="1.6" transform="translate(0 ${16 + i * 26})"/>`;
  });
  return `<g transform="translate(${x} ${y})"><path d="M0 0V${long}" stroke="${shade}" stroke-width="6"/>${leaves.join('')}</g>`;
};

/** The oldest tree: its branch reaches over half of the picture. */
const tree = `<g filter="url(#room)"><path fill="url(#oak)" d="M-40 -40H250Q240 120 320 170Q620 190 980 150L984 186Q660 250 340 240Q250 250 250 420Q250 700 330 900Q180 930 60 900Q-10 940 -60 900Z"/></g><path d="M60 0Q90 400 40 860M150 60Q170 420 190 880M220 240Q210 480 250 760M340 206Q600 226 900 176" stroke="#5A3434" stroke-width="8" opacity=".4" fill="none" stroke-linecap="round"/>`;

const jungle: Place = {
  name: 'River in the jungle',
  colours: ['coral', 'gold', 'teal', 'violet', 'cream'],
  light: {
    from: [1050, 300],
    strength: 1,
    lamps: 0.1,
    washes: [
      ['multiply', pool(1060, 620, 1320, [0.36, '#fff', 0], [1, '#3E6A86', 0.78])],
      ['soft-light', pool(1050, 340, 1100, [0, '#FFF2A0', 0.5], [1, '#D8F0A0', 0])],
      shafts('#FFF6B4', 0.13, 'M820 -40H960L760 1152H380Z', 'M1200 -40H1290L1560 1152H1230Z'),
    ],
  },
  layers: [
    distant(valley),
    flat(river),
    solid(temple),
    surface('ground', 1330, 782, 600, { depth: 10, scale: [0.78, 0.78] }),
    solid(
      `<g filter="url(#room)">${plant(1990, 800, 1.1, 'pine', 3)}${plant(1290, 800, 0.7, 'leaf', 5)}${plant(420, 900, 0.8, 'leaf', 8)}</g>`,
    ),
    solid(tree),
    flat(
      [
        hanging(420, 230, 190, 'leaf'),
        hanging(560, 226, 120, 'pine'),
        hanging(880, 180, 220, 'leaf'),
        hanging(950, 166, 130, 'moss'),
      ].join(''),
    ),
    surface('hang', 340, 226, 640, { room: 300 }),
    surface('ground', 260, 850, 1780, { depth: 50, scale: [0.88, 0.88] }),
    surface('ground', 0, 980, 2048, { depth: 50, scale: [0.98, 0.98] }),
    surface('ground', 0, 1070, 2048, { depth: 60, scale: [1.1, 1.1] }),
    solid(`<g filter="url(#room)">${plant(-10, 1190, 1, 'pine', 12, 8)}${plant(2060, 1190, 1.05, 'leaf', 14, 8)}</g>`),
  ],
};

export default jungle;
