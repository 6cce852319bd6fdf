import { type Material, materials, randomFrom } from '../../workshop/style';
import { vine } from '../greenery';
import { pool, shafts } from '../lights';
import { distant, flat, named, type Place, solid, surface } from '../place';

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
${[880, 960, 1050, 1150, 1230].map((x, i) => `<use href="#crown-${i % 2 ? 'leaf' : 'pine'}" transform="translate(${x} ${[232, 222, 226, 214, 234][i]}) scale(${0.42 + (i % 3) * 0.12})"/>`).join('')}
<path d="M540 760Q560 420 640 300Q720 244 860 252H1240Q1380 240 1470 290L1500 760Z" fill="#93A58E"/><path d="M700 330L680 470M760 300L752 430M742 470L730 640M800 330L792 560M822 600V690M1290 300L1300 460M1350 320L1366 520" stroke="#6B8076" stroke-width="10" stroke-linecap="round" opacity=".6"/><path d="M600 350Q620 270 720 250Q800 232 866 248L860 292Q836 270 812 296Q790 320 770 290Q744 276 726 312Q706 346 684 312Q650 310 632 360ZM1232 250Q1380 230 1480 290L1440 330Q1410 290 1380 316Q1350 340 1330 300Q1300 280 1280 304Q1260 320 1236 290Z" fill="#7CC274"/>
<linearGradient id="fall" x2="0" y2="1"><stop stop-color="#F4FFFB"/><stop offset=".5" stop-color="#B8E8E8"/><stop offset="1" stop-color="#E8FBF6"/></linearGradient><path d="M842 262Q1040 236 1248 262Q1226 420 1254 560L1262 720H826Q846 480 842 262Z" fill="url(#fall)"/><path d="M880 280Q870 460 884 600M924 276V470M924 520V690M974 270Q984 420 972 560M1018 300V420M1030 470V700M1084 268Q1076 400 1088 520M1130 300V640M1176 272Q1188 460 1178 680M1214 290V480" stroke="#6FC3D0" stroke-width="13" opacity=".6" stroke-linecap="round" fill="none"/><path d="M900 290V420M950 300V620M1000 280V460M1056 330V560M1108 280V460M1154 340V520M1198 300V420" stroke="#fff" stroke-width="11" opacity=".9" stroke-linecap="round"/>
<path d="M806 306Q794 246 850 240Q902 236 906 270Q890 306 850 310ZM1182 270Q1192 230 1250 238Q1308 244 1300 304Q1250 320 1210 304Z" fill="#7F8F88"/><path d="M816 264Q834 244 868 246M1202 252Q1232 238 1272 250" stroke="#9CCB8A" stroke-width="13" fill="none" stroke-linecap="round"/>
<g fill="#fff" opacity=".85"><circle cx="840" cy="690" r="44"/><circle cx="900" cy="704" r="52"/><circle cx="970" cy="692" r="46"/><circle cx="1040" cy="708" r="56"/><circle cx="1120" cy="694" r="48"/><circle cx="1190" cy="704" r="54"/><circle cx="1256" cy="692" r="42"/></g>
${[60, 200, 350, 500, 640, 1420, 1560, 1720, 1880, 2020].map((x, i) => `<use href="#crown-${i % 3 ? 'pine' : 'leaf'}" transform="translate(${x} ${430 + (i % 3) * 60}) scale(${1.5 + (i % 3) * 0.4})"/>`).join('')}`;

/** Grass on the near bank. */
const tufts = (() => {
  const random = randomFrom(21);
  return Array.from({ length: 170 }, () => {
    const [x, y] = [500 + random() * 1540, 826 + random() * 320];
    const bank = y > 950 ? 900 - (y - 950) * 2.4 : 900 + (950 - y) * 3.6;
    if (x < bank + 70) return '';
    const size = (0.5 + (y - 800) / 420).toFixed(2);
    return `<path d="M-14 0Q-20-16-26-20Q-14-18-8-2Q-10-22-14-32Q-2-22 0-2Q4-24 12-30Q10-16 8-2Q14-16 24-18Q16-10 14 0Q0 6-14 0Z" fill="${materials.leaf[random() < 0.6 ? 2 : 0]}" opacity=".5" transform="translate(${x | 0} ${y | 0}) scale(${size})"/>`;
  }).join('');
})();

const river = `
<linearGradient id="river" x2="0" y2="1"><stop stop-color="#BFEDE6"/><stop offset=".4" stop-color="#5CC0C4"/><stop offset="1" stop-color="#2F93A8"/></linearGradient>
<path d="M-40 700Q500 660 1060 690T2090 690V1200H-40Z" fill="#7DB45C"/><path d="M700 700H1400Q1500 760 1330 830Q1120 900 900 950Q640 1010 420 1152H-40V960Q240 930 480 880Q760 810 700 700Z" fill="#E9D08E"/><path d="M760 700H1340Q1420 756 1270 814Q1060 880 850 930Q560 996 330 1152H-40V1000Q260 970 520 910Q830 820 760 700Z" fill="url(#river)"/>
<g stroke="#F2FFFA" stroke-width="5" fill="none" stroke-linecap="round" opacity=".8"><path d="M880 740Q960 728 1040 740M1100 770Q1180 756 1260 768M820 830Q920 806 1010 820M560 930Q680 890 780 896M300 1010Q420 970 520 968M120 1080Q220 1040 320 1040M640 970Q720 940 790 944"/></g>${tufts}`;

/** A row of stone blocks across the great cat's face. */
const joints = [-150, -238, -326, -414, -502]
  .map((y, i) => {
    const upright = [-232, -146, 146, 232].map(x => `M${x + (i % 2) * 40} ${y}v-88`).join('');
    return `M-284 ${y}H284${upright}`;
  })
  .join('');

/** The forest has taken back a temple; its door is the mouth of a sleepy stone cat. Stands on its own 0 0. */
const cat = `
<g filter="url(#room)" fill="url(#stone)"><path d="M-276 -420L-262 -640Q-250 -664 -226 -650L-62 -520ZM276 -420L262 -640Q250 -664 226 -650L62 -520Z"/></g>
<path d="M-246 -480L-238 -604L-132 -520ZM246 -480L238 -604L132 -520Z" fill="#9A7C8E" opacity=".8"/>
<path filter="url(#room)" fill="url(#stone)" d="M-290 -80V-400Q-286 -576 0 -580Q286 -576 290 -400V-80Z"/>
<path d="${joints}" stroke="#7F7888" stroke-width="3.6" fill="none" opacity=".55"/>
<path d="M-30 -566L-20 -500M0 -570V-486M30 -566L20 -500M-284 -300L-214 -290M-284 -250L-222 -250M284 -300L214 -290M284 -250L222 -250" stroke="#6E6478" stroke-width="13" stroke-linecap="round" opacity=".75"/>
<g fill="#4A3A52"><ellipse cx="-132" cy="-388" rx="74" ry="62"/><ellipse cx="132" cy="-388" rx="74" ry="62"/></g>
<path filter="url(#ink-m)" fill="none" stroke="url(#gold)" stroke-width="13" d="M-206 -388A74 62 0 0 0 -58 -388M206 -388A74 62 0 0 1 58 -388"/>
<circle filter="url(#ink-s)" cx="-132" cy="-384" r="46" fill="url(#gold-o)"/><ellipse cx="-132" cy="-380" rx="13" ry="34" fill="#3A2030"/><circle cx="-146" cy="-402" r="9" fill="#FFFBE0"/>
<path fill="#3A2440" d="M-104 -80V-190Q-104 -262 0 -262Q104 -262 104 -190V-80Z"/><radialGradient id="inside" cx=".5" cy=".9" r=".8"><stop stop-color="#FFC46A" stop-opacity=".9"/><stop offset="1" stop-color="#FFC46A" stop-opacity="0"/></radialGradient><path fill="url(#inside)" d="M-104 -80V-190Q-104 -262 0 -262Q104 -262 104 -190V-80Z"/>
<path filter="url(#ink-s)" fill="url(#white)" d="M-86 -232H-46L-64 -178ZM86 -232H46L64 -178Z"/>
<g filter="url(#ink-m)" fill="url(#stone)"><ellipse cx="-74" cy="-262" rx="86" ry="48"/><ellipse cx="74" cy="-262" rx="86" ry="48"/></g>
<g fill="#7F7888"><circle cx="-108" cy="-262" r="6"/><circle cx="-84" cy="-246" r="6"/><circle cx="-76" cy="-274" r="6"/><circle cx="108" cy="-262" r="6"/><circle cx="84" cy="-246" r="6"/><circle cx="76" cy="-274" r="6"/></g>
<path filter="url(#ink-m)" fill="url(#rose)" d="M-42 -318Q0 -334 42 -318Q38 -286 0 -268Q-38 -286 -42 -318Z"/>
<g filter="url(#room)" fill="url(#stone)"><path d="M-360 -84H360V-40H-360ZM-420 -42H420V6H-420Z"/></g><path d="M-250 -82v40M-90 -82v40M110 -82v40M270 -82v40M-320 -40v44M-160 -40v44M30 -40v44M200 -40v44M340 -40v44" stroke="#7F7888" stroke-width="3.6" opacity=".55"/>`;
/** Heavy lids over both eyes. */
const lids = `<g filter="url(#room)" fill="url(#stone)"><path d="M-222 -392Q-214 -468 -132 -468Q-50 -468 -42 -392Q-132 -440 -222 -392ZM222 -392Q214 -468 132 -468Q50 -468 42 -392Q132 -440 222 -392Z"/></g>`;
const [catX, catY] = [1450, 800];
const atCat = (drawing: string) => `<g transform="translate(${catX} ${catY})">${drawing}</g>`;
const alongCat = (line: [x: number, y: number][]): [x: number, y: number][] =>
  line.map(([x, y]) => [catX + x, catY + y]);

const hanging = (x: number, y: number, long: number, material: Material) => {
  const [light, base, shade] = materials[material];
  const leaves = Array.from({ length: Math.floor(long / 26) }, (_, i) => {
    const side = i % 2 ? 1 : -1;
    return `<path d="M0 0Q${side * 12} -12 ${side * 30} -2Q${side * 14} 12 0 0Z" fill="${i % 3 ? base : light}" stroke="${shade}" stroke-width="1.6" transform="translate(0 ${16 + i * 26})"/>`;
  });
  return `<g transform="translate(${x} ${y})"><path d="M0 0V${long}" stroke="${shade}" stroke-width="6"/>${leaves.join('')}</g>`;
};

/** Thicket where the clearing ends. */
const thicket = (from: number, to: number, y: number, seed: number) => {
  const random = randomFrom(seed);
  const bushes: string[] = [];
  for (let x = from; x < to; x += 62) {
    const kind = ['bush-pine', 'fern-pine', 'bush-leaf', 'bush-moss'][Math.floor(random() * 4)];
    bushes.push(
      `<use href="#${kind}" transform="translate(${x} ${(y + random() * 26).toFixed(0)}) scale(${(1.2 + random() * 0.7).toFixed(2)})"/>`,
    );
  }
  return `<g filter="url(#ink-s)">${bushes.join('')}</g>`;
};

const hollow =
  '<path filter="url(#ink-m)" fill="url(#wood)" d="M28 470Q30 352 124 350Q216 352 218 470Q214 566 124 570Q34 566 28 470Z"/><path fill="#4A2A38" d="M46 472Q50 372 124 370Q198 372 200 472Q196 550 124 552Q52 550 46 472Z"/><path fill="#FFC46A" opacity=".22" d="M56 500Q70 420 124 420Q180 420 192 500Q186 544 124 546Q62 544 56 500Z"/>';
/** The oldest tree: its branch reaches over half of the picture, somebody lives in its hollow. */
const tree = `<g filter="url(#room)"><path fill="url(#oak)" d="M-40 -40H250Q240 120 320 170Q620 190 980 150L984 186Q660 250 340 240Q250 250 250 420Q250 700 330 900Q180 930 60 900Q-10 940 -60 900Z"/></g><path d="M60 0Q90 400 40 860M150 60Q170 420 190 880M220 240Q210 480 250 760M340 206Q600 226 900 176" stroke="#5A3434" stroke-width="8" opacity=".4" fill="none" stroke-linecap="round"/>${hollow}`;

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
    named('river', flat(river)),
    flat(
      `<g filter="url(#ink-s)">${[1150, 1240, 1700, 1800, 1930, 2030].map((x, i) => `<use href="#crown-${i % 2 ? 'pine' : 'leaf'}" transform="translate(${x} ${[690, 600, 470, 560, 430, 620][i]}) scale(${1.5 + (i % 3) * 0.35})"/>`).join('')}</g>${thicket(230, 640, 690, 6)}`,
    ),
    surface('ground', 1060, 520, 980, { noItems: true }),
    solid(atCat(cat)),
    surface('wall', 1170, 160, 560, { depth: 560 }),
    solid(atCat(lids)),
    vine(
      alongCat([
        [-286, -420],
        [-240, -560],
        [-120, -584],
        [10, -590],
        [120, -580],
        [250, -548],
        [292, -400],
        [284, -250],
      ]),
      { size: 0.9, seed: 5, dense: 1.1 },
    ),
    vine(
      alongCat([
        [-276, -560],
        [-300, -400],
        [-292, -240],
        [-310, -100],
      ]),
      { material: 'pine', size: 0.85, seed: 9 },
    ),
    surface('ground', 1060, 762, 800, { depth: 40, scale: [0.78, 0.78] }),
    solid(tree),
    vine(
      [
        [30, 900],
        [70, 700],
        [40, 480],
        [90, 250],
        [60, 60],
      ],
      { material: 'pine', size: 0.9, seed: 4, dense: 0.8 },
    ),
    surface('wall', 0, 200, 280, { depth: 700 }),
    flat(
      [
        hanging(420, 230, 190, 'leaf'),
        hanging(560, 226, 120, 'pine'),
        hanging(880, 180, 220, 'leaf'),
        hanging(950, 166, 130, 'moss'),
      ].join(''),
    ),
    surface('hang', 260, 200, 760, { room: 300 }),
    surface('ground', 260, 780, 1780, { depth: 50, scale: [0.84, 0.84] }),
    solid(
      `<g filter="url(#room)">${plant(1960, 850, 1.1, 'pine', 3)}${plant(1800, 880, 0.72, 'leaf', 6)}${plant(420, 900, 0.8, 'leaf', 8)}${plant(280, 920, 0.6, 'pine', 9)}</g>`,
    ),
    surface('ground', 260, 880, 1780, { depth: 50, scale: [0.9, 0.9] }),
    surface('ground', 0, 980, 2048, { depth: 50, scale: [0.98, 0.98] }),
    surface('ground', 0, 1070, 2048, { depth: 60, scale: [1.1, 1.1] }),
    solid(`<g filter="url(#room)">${plant(-10, 1190, 1, 'pine', 12, 8)}${plant(2060, 1190, 1.05, 'leaf', 14, 8)}</g>`),
  ],
};

export default jungle;
