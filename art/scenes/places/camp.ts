import { randomFrom } from '../../workshop/style';
import { night, pool } from '../lights';
import { distant, flat, named, type Place, solid, surface, thing } from '../place';

const random = randomFrom(12);

const lake = `
<linearGradient id="late" x2="0" y2="1"><stop stop-color="#2B3A86"/><stop offset=".6" stop-color="#7A6CC0"/><stop offset="1" stop-color="#F0A8A8"/></linearGradient><rect width="2048" height="620" fill="url(#late)"/>
<g class="sun"><circle cx="900" cy="190" r="130" fill="#FFF0C0" opacity=".3" filter="url(#blur40)"/><circle cx="900" cy="190" r="54" fill="#FFF8DC"/></g>
<g fill="#FFF8DC">${Array.from({ length: 46 }, () => `<circle cx="${(random() * 2048) | 0}" cy="${(random() * 330) | 0}" r="${(2 + random() * 2.5).toFixed(1)}"/>`).join('')}</g>
<path d="M0 450Q240 330 520 400T1100 380T1600 360T2048 420V640H0Z" fill="#55609C"/><path d="M0 500Q300 430 700 470T1400 450T2048 480V640H0Z" fill="#3E5488"/>
<path d="M-40 552Q500 528 1000 540T2088 556V640H-40Z" fill="#8C86C8"/><path d="M820 556H980M840 574H960M800 594H1000" stroke="#FFF0C0" stroke-width="6" stroke-linecap="round" opacity=".8"/>
${Array.from({ length: 26 }, (_, i) => {
  const [x, h] = [i * 84 + random() * 40, 150 + random() * 150];
  return i > 4 && i < 13
    ? ''
    : `<path d="M${x | 0} ${(600 - h) | 0}l${h * 0.3} ${h}h${-h * 0.6}Z" fill="${i % 2 ? '#2E4A6E' : '#2A5A66'}"/>`;
}).join('')}`;

const meadow = `
<linearGradient id="ground" x2="0" y2="1"><stop stop-color="#6FA862"/><stop offset="1" stop-color="#3E7A58"/></linearGradient><path d="M-40 610Q500 570 1000 600T2088 590V1200H-40Z" fill="url(#ground)"/>
<path d="M700 1152Q760 900 900 800T960 610H1010Q1000 780 940 860T1180 1152Z" fill="#D8B080" opacity=".75"/>
${Array.from({ length: 150 }, (_, i) => {
  const y = 620 + (i / 150) ** 1.3 * 530;
  const s = 0.6 + (y - 620) / 300;
  return `<path d="M-14 0Q-20-16-26-20Q-14-18-8-2Q-10-22-14-32Q-2-22 0-2Q4-24 12-30Q10-16 8-2Q14-16 24-18Q16-10 14 0Q0 7-14 0Z" fill="${i % 3 ? '#2F6650' : '#86B468'}" opacity=".42" transform="translate(${(random() * 2048) | 0} ${y | 0}) scale(${s.toFixed(2)})"/>`;
}).join('')}`;

/** Fireflies over the meadow, away from the faces. */
const fireflies = (() => {
  const at = [
    [70, 400],
    [318, 336],
    [404, 330],
    [462, 436],
    [282, 572],
    [560, 470],
    [780, 690],
    [1010, 512],
    [1100, 440],
    [1216, 554],
    [1046, 660],
    [800, 900],
    [1010, 800],
    [1190, 660],
    [1716, 590],
    [1432, 1010],
    [1990, 640],
    [1860, 850],
    [1640, 1000],
    [520, 1040],
    [250, 940],
    [1960, 1040],
    [900, 720],
  ].map(([x, y], i) => ({ x, y, r: 3 + (i % 3) }));
  const dots = (grown: number) => at.map(({ x, y, r }) => `<circle cx="${x}" cy="${y}" r="${r * grown}"/>`).join('');
  return `<g fill="#FFE070" opacity=".75" filter="url(#blur12)">${dots(5)}</g><g fill="#FFFADC">${dots(1)}</g>`;
})();

/** The old tree, and whoever lives in it. */
const tree = `<path filter="url(#room)" fill="url(#oak)" d="M70 -40H236Q236 420 262 700Q276 820 380 880Q310 908 250 872Q222 920 160 884Q120 934 60 892Q10 930 -50 900V-40Z"/><g stroke="#4A2C34" stroke-width="7" opacity=".4" fill="none" stroke-linecap="round"><path d="M60 60Q80 300 50 520M190 120Q186 240 206 330M214 600Q220 760 260 830M40 640Q50 780 20 860M120 690Q124 790 110 860"/></g>
<path filter="url(#ink-m)" fill="url(#wood)" d="M62 470Q60 342 140 342Q220 342 218 470Q212 560 140 560Q66 560 62 470Z"/><path fill="#3D2438" d="M78 468Q78 358 140 358Q202 358 202 468Q198 546 140 546Q82 546 78 468Z"/>
<path filter="url(#ink-s)" fill="url(#coral)" d="M92 884V790Q92 742 136 742Q180 742 180 790V884Z"/><path d="M112 880V762M136 880V748M160 880V762" stroke="#8E2A3A" stroke-width="4" opacity=".5"/><circle cx="168" cy="824" r="6" fill="#FDC544"/><circle cx="136" cy="784" r="14" fill="#FFD77A" stroke="#FEF0D4" stroke-width="5"/>`;

const leaves = (x: number, y: number, size: number, kind = 'pine') =>
  `<use href="#crown-${kind}" transform="translate(${x} ${y}) scale(${size})"/>`;

const camp: Place = {
  name: 'Camp by the lake',
  colours: ['coral', 'teal', 'gold', 'moss', 'violet'],
  light: night(
    [880, 820],
    [
      'screen',
      pool(900, 190, 190, [0, '#FFF4D0', 0.7], [0.27, '#FFF0C8', 0.6], [0.36, '#FFE0B0', 0.22], [1, '#C8B0FF', 0]),
    ],
  ),
  layers: [
    named('sky', distant(lake)),
    thing('lake-monster', 850, 616, { scale: 0.94 }),
    flat(
      '<g fill="none" stroke="#D8DCFF" stroke-width="5" stroke-linecap="round" opacity=".6"><path d="M590 602H700M740 596H840M880 604H1010M1040 594H1100"/></g>',
    ),
    flat(meadow),
    solid(tree),
    surface('hang', 60, 360, 160),
    solid(
      '<path filter="url(#ink-s)" fill="url(#wood)" d="M70 500Q140 530 212 500L206 534Q190 562 140 562Q90 562 76 534Z"/>',
    ),
    solid(
      `<g filter="url(#room)">${leaves(40, 40, 3)}${leaves(330, -10, 2.4, 'leaf')}${leaves(1960, 10, 2.8)}${leaves(1640, -60, 2.2, 'leaf')}</g>`,
    ),
    surface('hang', 340, 200, 900, { scale: [0.85, 0.85] }),
    solid('<path d="M160 130Q900 330 1640 60" fill="none" stroke="#57303C" stroke-width="5"/>'),
    thing('tent', 400, 830, { on: 'ground', a: 'coral', scale: 1.05 }),
    thing('caravan', 1580, 900, { on: 'ground', a: 'teal', scale: 0.92 }),
    surface('ground', 560, 760, 800, { depth: 40, scale: [0.8, 0.8] }),
    surface('ground', 0, 900, 2048, { depth: 40, scale: [0.95, 0.95] }),
    thing('campfire', 920, 980, { scale: 1.05 }),
    surface('ground', 0, 1060, 2048, { depth: 70, scale: [1.1, 1.1] }),
    named('fireflies', flat(fireflies)),
  ],
};

export default camp;
