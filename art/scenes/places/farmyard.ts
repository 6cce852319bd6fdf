import { materials } from '../../workshop/style';
import { noon } from '../lights';
import { distant, type Elements, flat, type Place, solid, surface, thing } from '../place';
import { Space } from '../space';

const yard = new Space([900, 380], 700, 1.04);

const spring = `
<linearGradient id="spring" x2="0" y2="1"><stop stop-color="#6FC4EC"/><stop offset="1" stop-color="#F6F6DC"/></linearGradient><rect width="2048" height="640" fill="url(#spring)"/>
<g fill="#fff"><path d="M620 160Q640 110 700 118Q736 66 800 88Q870 72 890 122Q950 116 962 160Z" opacity=".92"/><path d="M1660 110Q1674 78 1716 82Q1740 50 1786 64Q1830 54 1844 86Q1880 84 1890 110Z" opacity=".85"/></g>
<path d="M0 420Q300 320 640 380T1300 350T2048 400V700H0Z" fill="#A9D3A8"/><path d="M0 470Q360 400 800 440T1560 420T2048 450V700H0Z" fill="#93C46E"/>
<path d="M880 420L1280 404L1400 470L800 492Z" fill="#F2D466"/><path d="M930 424L860 486M1000 420L960 484M1070 416L1060 482M1140 412L1160 478M1210 408L1260 474" stroke="#C9A43C" stroke-width="4" opacity=".6"/>
${[40, 560, 640, 1420, 1500, 1960].map((x, i) => `<use href="#crown-${['leaf', 'moss', 'pine'][i % 3]}" transform="translate(${x} ${410 + (i % 2) * 30}) scale(${0.7 + (i % 3) * 0.2})"/>`).join('')}`;

/** The windmill on the hill. */
const mill = `
<g transform="translate(1130 400)"><path fill="url(#cream)" stroke="#BE8A4C" stroke-width="2" d="M-44 0L-30 -150H30L44 0Z"/><path fill="url(#coral)" stroke="#8E3040" stroke-width="2" d="M-36 -146Q0 -206 36 -146Z"/><path d="M-9 0V-40Q0 -52 9 -40V0Z" fill="#7A4238"/>
<g transform="translate(0 -150) rotate(18)" fill="#FFFCF0" stroke="#945C44" stroke-width="3"><path d="M-4 -6L-10 -120H16L4 -6ZM6 -4L120 -10V16L6 4ZM4 6L10 120H-16L-4 6ZM-6 4L-120 10V-16L-6 -4Z"/></g></g>`;

const grass = `
<linearGradient id="yard" x2="0" y2="1"><stop stop-color="#A8D06A"/><stop offset="1" stop-color="#6FA858"/></linearGradient><path d="M-40 560Q500 520 1000 545T2088 540V1200H-40Z" fill="url(#yard)"/>
<path d="M500 1152Q760 860 920 760T960 548H1040Q1060 700 1120 800T1500 1152Z" fill="#E2C08C"/>
${Array.from({ length: 220 }, (_, i) => {
  const y = 570 + (i / 220) ** 1.3 * 580;
  return `<path d="M0 0Q-4-14-12-20Q-2-16 2 0Q6-14 14-18Q8-8 6 0Z" fill="${materials.leaf[i % 3 ? 2 : 0]}" opacity=".5" transform="translate(${(i * 739) % 2048} ${y | 0}) scale(${(0.6 + (y - 570) / 300).toFixed(2)})"/>`;
}).join('')}`;

/** The red barn: the upper door stands open, and somebody looks out. */
const barn: Elements = [
  solid(
    yard.boxDrawing(-1300, 0, 1.42, [800, 640, 0.5], 'coral'),
    yard.facing(
      -1300,
      640,
      1.42,
      `
      <g stroke="${materials.coral[2]}" stroke-width="6" opacity=".45">${Array.from({ length: 12 }, (_, i) => `<path d="M${i * 68 + 30} 0V640"/>`).join('')}</g>
      <g filter="url(#room)"><path fill="url(#coral)" d="M-4 4L130 -230H670L804 4Z"/></g><path fill="none" stroke="#FFFCF0" stroke-width="22" stroke-linejoin="round" d="M-14 6L126 -236H674L814 6"/>
      <path fill="#4A2A3A" stroke="#FFFCF0" stroke-width="18" d="M180 130H640V636H180Z"/><path fill="#4A2A3A" stroke="#FFFCF0" stroke-width="14" d="M320 -170H480V-50H320Z"/><path d="M306 -50H494L506 -18H294Z" fill="#E7BE6E"/><path d="M306 -50Q330 -90 360 -56Q392 -92 420 -56Q456 -88 494 -50Z" fill="#E7BE6E"/>`,
    ),
  ),
  thing('cow', 300, 796, { scale: 1.02 }),
  solid(
    yard.facing(
      -1300,
      640,
      1.41,
      `<g filter="url(#room)"><path fill="url(#coral)" d="M186 430H634V634H186Z"/><path fill="url(#white)" d="M186 424H634V452H186ZM186 606H634V634H186Z"/><path fill="url(#white)" d="M200 452L226 452L620 606H594Z"/><path fill="url(#coral)" d="M640 130L756 160V446L640 420Z"/></g>`,
    ),
  ),
];

const fence = [0, 1, 2, 3, 4, 5, 6, 7].map(i => `M${1240 + i * 116} 640h22v120h-22Z`).join('');

const farmyard: Place = {
  name: 'Farmyard in spring',
  colours: ['coral', 'gold', 'leaf', 'cream', 'water'],
  light: noon([1000, 40]),
  layers: [
    distant(spring),
    flat(mill),
    flat(grass),
    solid(
      `<path fill="url(#white)" stroke="#918B9C" stroke-width="1.5" d="${fence}M1210 664H2060v18H1210ZM1210 712H2060v18H1210Z"/>`,
    ),
    barn,
    surface('ground', 560, 740, 1480, { depth: 40, scale: [0.78, 0.78] }),
    surface('hang', 1180, 300, 700, { slope: 20, scale: [0.9, 0.9] }),
    solid(
      '<path d="M1170 296Q1500 330 1880 318" fill="none" stroke="#FFFCF0" stroke-width="5"/><path fill="url(#oak)" stroke="#57303C" stroke-width="2" d="M1160 270h18V760h-18ZM1874 290h20V780h-20Z"/>',
    ),
    thing('tractor', 1720, 920, { scale: 0.95, a: 'leaf' }),
    surface('ground', 0, 900, 2048, { depth: 40, scale: [0.95, 0.95] }),
    surface('ground', 0, 1060, 2048, { depth: 70, scale: [1.1, 1.1] }),
  ],
};

export default farmyard;
