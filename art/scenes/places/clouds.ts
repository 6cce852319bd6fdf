import { type Material, materials, randomFrom } from '../../workshop/style';
import { pool } from '../lights';
import { distant, type Elements, flat, type Place, solid, surface } from '../place';

const sunrise = (() => {
  const random = randomFrom(5);
  const stars = Array.from(
    { length: 30 },
    () => `<circle cx="${(random() * 2048) | 0}" cy="${(random() * 200) | 0}" r="${(1.6 + random() * 2).toFixed(1)}"/>`,
  );
  const bands = ['#F47C62', '#FDC544', '#A8D88C', '#8DD3E0', '#A98EDC'].map(
    (colour, i) => `<circle cx="1120" cy="1040" r="${860 - i * 30}" stroke="${colour}"/>`,
  );
  return `
<linearGradient id="sunrise" x2="0" y2="1"><stop stop-color="#3F6FC4"/><stop offset=".4" stop-color="#8FB8EC"/><stop offset=".68" stop-color="#FFC9BC"/><stop offset="1" stop-color="#FFF0C8"/></linearGradient><rect x="-40" y="-40" width="2130" height="1240" fill="url(#sunrise)"/><g fill="#FFFBE8">${stars.join('')}</g>
<circle cx="1020" cy="720" r="330" fill="#FFF3C0" opacity=".8" filter="url(#blur40)"/><g fill="none" stroke-width="31" opacity=".4">${bands.join('')}</g>
<g fill="#fff" opacity=".7"><path d="M60 330Q90 270 160 290Q210 230 290 268Q360 250 380 330ZM1500 250Q1530 196 1600 214Q1650 160 1730 196Q1800 180 1816 250ZM620 150Q640 112 690 124Q730 84 790 112Q840 100 850 150Z"/></g>`;
})();

/** A bank of clouds, puff beside puff: bright on top, shade in the folds. */
function bank(y: number, size: number, seed: number, [light, shade]: [string, string]): string {
  const random = randomFrom(seed);
  const puffs: string[] = [];
  for (let x = -60; x < 2110; x += size * (0.5 + random() * 0.35)) {
    const [high, reach] = [y + (random() - 0.5) * size * 0.34, size * (0.5 + random() * 0.34)];
    puffs.push(`<circle cx="${x.toFixed(0)}" cy="${high.toFixed(0)}" r="${reach.toFixed(0)}"/>`);
  }
  return `<radialGradient id="puff${seed}" cx=".42" cy=".24" r=".8"><stop offset=".35" stop-color="${light}"/><stop offset="1" stop-color="${shade}"/></radialGradient>
<g fill="url(#puff${seed})">${puffs.filter((_, i) => i % 2).join('')}${puffs.filter((_, i) => i % 2 === 0).join('')}</g>`;
}

/** Somebody has moved: house, garden and all. */
const island: Elements = [
  solid(`
<path filter="url(#ink-m)" fill="url(#oak)" d="M40 640H640Q600 740 500 760Q470 850 380 840Q330 910 270 830Q190 840 180 760Q80 740 40 640Z"/><path filter="url(#ink-m)" fill="url(#leaf)" d="M16 634Q20 596 90 598H600Q664 596 666 634Q660 668 610 660Q570 690 520 664Q470 696 410 666Q360 700 300 668Q250 696 200 664Q150 690 100 660Q20 672 16 634Z"/>
<path filter="url(#room)" fill="url(#cream)" d="M150 400H420V610H150Z"/><path filter="url(#room)" fill="url(#coral)" d="M116 412L284 264L454 412L430 430H140Z"/><path filter="url(#ink-s)" fill="url(#brick)" d="M372 270H412V362L372 330Z"/>
<path filter="url(#ink-s)" fill="url(#teal)" d="M252 486Q252 452 286 452Q320 452 320 486V608H252Z"/><circle cx="308" cy="540" r="5" fill="#FDC544"/><g fill="#FFE08A" stroke="#FEF0D4" stroke-width="8"><path d="M174 460H230V516H174ZM342 460H398V516H342Z"/></g><path d="M202 460V516M174 488H230M370 460V516M342 488H398" stroke="#FEF0D4" stroke-width="5"/>
<g fill="#fff" opacity=".85"><circle cx="398" cy="236" r="20"/><circle cx="424" cy="204" r="26"/><circle cx="462" cy="172" r="30"/></g>`),
  surface('ground', 40, 616, 600, { depth: 24, scale: [0.62, 0.62] }),
];

const cloths: Material[] = ['coral', 'cream', 'gold', 'cream', 'teal', 'cream', 'coral'];

/** The balloon, as wide as a house. */
const balloon = (() => {
  const gores = cloths.map((cloth, i) => {
    const [left, right] = [i - 3.5, i - 2.5].map(at => Math.sin((at / 3.5) * (Math.PI / 2)));
    const curve = (side: number) => `C${1290 + side * 300} 60 ${1290 + side * 320} 360 ${1290 + side * 86} 560`;
    return `<path fill="url(#${cloth}-v)" stroke="${materials[cloth][2]}" stroke-width="1.5" d="M1290 26${curve(left!)}H${1290 + right! * 86}C${1290 + right! * 320} 360 ${1290 + right! * 300} 60 1290 26Z"/>`;
  });
  return gores.join('');
})();

const clouds: Place = {
  name: 'Above the clouds',
  colours: ['coral', 'gold', 'sky', 'violet', 'cream'],
  light: {
    from: [1020, 620],
    strength: 1,
    lamps: 0.16,
    washes: [
      ['multiply', pool(1040, 640, 1360, [0.4, '#fff', 0], [1, '#6E78C8', 0.62])],
      ['soft-light', pool(1020, 700, 1100, [0, '#FFE0A8', 0.5], [1, '#FFB0A0', 0])],
    ],
  },
  layers: [
    distant(sunrise),
    surface('hang', 0, 150, 2048, { room: 500 }),
    flat(bank(800, 170, 4, ['#FBE4DC', '#D09CBE'])),
    surface('floor', 0, 800, 2048, { depth: 40, scale: [0.72, 0.72] }),
    island,
    solid(balloon),
    flat(
      '<path d="M1206 558L1216 700M1374 558L1364 700M1250 560L1256 700M1330 560L1324 700" stroke="#7A4238" stroke-width="5"/>',
    ),
    surface('table', 1200, 742, 180, { scale: [0.85, 0.85] }),
    solid(
      `<path filter="url(#room)" fill="url(#wood)" d="M1196 694H1384L1366 850H1214Z"/><path d="M1204 730H1378M1208 766H1374M1212 802H1370" stroke="#945C44" stroke-width="7" stroke-dasharray="22 9" opacity=".6"/><path filter="url(#ink-s)" fill="url(#brown)" d="M1184 684H1396V708H1184Z"/>`,
    ),
    surface('wall', 1180, 700, 230, { depth: 140 }),
    flat(bank(960, 210, 9, ['#F4EEF6', '#A898D0'])),
    surface('floor', 0, 950, 2048, { depth: 50, scale: [0.92, 0.92] }),
    flat(bank(1120, 230, 15, ['#F0EFFA', '#8E98D4'])),
    surface('floor', 0, 1070, 2048, { depth: 60, scale: [1.05, 1.05] }),
  ],
};

export default clouds;
