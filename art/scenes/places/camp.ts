import { materials, randomFrom } from '../../workshop/style';
import { night } from '../lights';
import { distant, flat, type Place, solid, surface, thing } from '../place';

const random = randomFrom(12);

const lake = `
<linearGradient id="late" x2="0" y2="1"><stop stop-color="#2B3A86"/><stop offset=".6" stop-color="#7A6CC0"/><stop offset="1" stop-color="#F0A8A8"/></linearGradient><rect width="2048" height="620" fill="url(#late)"/>
<circle cx="900" cy="190" r="130" fill="#FFF0C0" opacity=".3" filter="url(#blur40)"/><circle cx="900" cy="190" r="54" fill="#FFF8DC"/>
<g fill="#FFF8DC">${Array.from({ length: 46 }, () => `<circle cx="${(random() * 2048) | 0}" cy="${(random() * 330) | 0}" r="${(2 + random() * 2.5).toFixed(1)}"/>`).join('')}</g>
<path d="M0 450Q240 330 520 400T1100 380T1600 360T2048 420V640H0Z" fill="#55609C"/><path d="M0 500Q300 430 700 470T1400 450T2048 480V640H0Z" fill="#3E5488"/>
<path d="M300 540H1500V640H300Z" fill="#8C86C8"/><path d="M820 556H980M840 574H960M800 594H1000" stroke="#FFF0C0" stroke-width="6" stroke-linecap="round" opacity=".8"/>
${Array.from({ length: 26 }, (_, i) => {
  const [x, h] = [i * 84 + random() * 40, 150 + random() * 150];
  return i > 4 && i < 13
    ? ''
    : `<path d="M${x | 0} ${(600 - h) | 0}l${h * 0.3} ${h}h${-h * 0.6}Z" fill="${i % 2 ? '#2E4A6E' : '#2A5A66'}"/>`;
}).join('')}`;

const meadow = `
<linearGradient id="ground" x2="0" y2="1"><stop stop-color="#6FA862"/><stop offset="1" stop-color="#3E7A58"/></linearGradient><path d="M-40 610Q500 570 1000 600T2088 590V1200H-40Z" fill="url(#ground)"/>
<path d="M700 1152Q760 900 900 800T960 610H1010Q1000 780 940 860T1180 1152Z" fill="#D8B080" opacity=".75"/>
${Array.from({ length: 240 }, (_, i) => {
  const y = 620 + (i / 240) ** 1.3 * 530;
  const s = 0.6 + (y - 620) / 300;
  return `<path d="M0 0Q-4-14-12-20Q-2-16 2 0Q6-14 14-18Q8-8 6 0Z" fill="${materials.leaf[i % 3 ? 2 : 0]}" opacity=".55" transform="translate(${(random() * 2048) | 0} ${y | 0}) scale(${s.toFixed(2)})"/>`;
}).join('')}`;

const trunk = (x: number, width: number, lean: number) =>
  `<path filter="url(#room)" fill="url(#oak)" d="M${x} -40H${x + width}Q${x + width + lean} 500 ${x + width + 40} 900Q${x + width / 2} 930 ${x - 50} 900Q${x + lean} 500 ${x} -40Z"/><path d="M${x + width * 0.3} 0Q${x + width * 0.3 + lean} 400 ${x + width * 0.2} 840M${x + width * 0.65} 0Q${x + width * 0.65 + lean} 400 ${x + width * 0.75} 860" stroke="#4A2C34" stroke-width="7" opacity=".4" fill="none"/>`;
const leaves = (x: number, y: number, size: number, kind = 'pine') =>
  `<use href="#crown-${kind}" transform="translate(${x} ${y}) scale(${size})"/>`;

const camp: Place = {
  name: 'Camp by the lake',
  colours: ['coral', 'teal', 'gold', 'moss', 'violet'],
  light: night([880, 820]),
  layers: [
    distant(lake),
    flat(meadow),
    solid(trunk(60, 150, 26)),
    solid(
      `<g filter="url(#room)">${leaves(40, 40, 3)}${leaves(330, -10, 2.4, 'leaf')}${leaves(1960, 10, 2.8)}${leaves(1640, -60, 2.2, 'leaf')}</g>`,
    ),
    surface('hang', 340, 200, 900, { scale: [0.85, 0.85] }),
    solid('<path d="M160 130Q900 330 1640 60" fill="none" stroke="#57303C" stroke-width="5"/>'),
    thing('tent', 400, 830, { a: 'coral', scale: 1.05 }),
    thing('caravan', 1580, 900, { a: 'teal', scale: 0.92 }),
    surface('ground', 560, 760, 800, { depth: 40, scale: [0.8, 0.8] }),
    surface('ground', 0, 900, 2048, { depth: 40, scale: [0.95, 0.95] }),
    thing('campfire', 920, 980, { scale: 1.05 }),
    surface('ground', 0, 1060, 2048, { depth: 70, scale: [1.1, 1.1] }),
  ],
};

export default camp;
