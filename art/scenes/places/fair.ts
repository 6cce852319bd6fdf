import { type Material, materials, randomFrom } from '../../workshop/style';
import { pool } from '../lights';
import { distant, type Elements, flat, type Place, solid, surface, thing } from '../place';
import { Space } from '../space';
import { garland, stall } from '../street';

const green = new Space([1080, 430], 700, 1.12);

const sky = `
<linearGradient id="fair-sky" x2="0" y2="1"><stop stop-color="#3FB0E0"/><stop offset=".6" stop-color="#A6E0EE"/><stop offset="1" stop-color="#FFF0D0"/></linearGradient><rect x="-40" y="-40" width="2130" height="760" fill="url(#fair-sky)"/>
<g fill="#fff" opacity=".95"><path d="M120 250Q140 196 204 206Q240 150 306 178Q376 160 394 214Q450 210 462 250ZM1240 180Q1256 138 1306 146Q1334 104 1386 124Q1440 112 1454 152Q1498 150 1508 180Z"/></g>
<path d="M-40 560Q300 470 640 530T1300 510T2090 550V760H-40Z" fill="#8CCB8E"/><path d="M-40 610Q360 540 800 580T1560 560T2090 600V800H-40Z" fill="#6FB76A"/>
${[30, 190, 700, 820, 1250, 1990].map((x, i) => `<use href="#crown-${['leaf', 'moss', 'pine'][i % 3]}" transform="translate(${x} ${540 + (i % 2) * 20}) scale(${0.9 + (i % 3) * 0.25})"/>`).join('')}`;

/** The big top, striped up to its flag. */
const bigTop = (() => {
  const colours = ['coral', 'cream'] as const;
  const panels = Array.from({ length: 10 }, (_, i) => {
    const [top, low] = [1560 + (i - 5) * 9, 1270 + i * 58];
    const cloth = colours[i % 2]!;
    const hem = `V520Q${low + 29} 556 ${low} 520Z`;
    return `<path fill="url(#${cloth}-v)" stroke="${materials[cloth][2]}" stroke-width="1.5" d="M${top} 210H${top + 9}L${low + 58} 500${hem}"/><path fill="${materials[cloth][i % 2 ? 1 : 2]}" d="M${low + 4} 530H${low + 54}V760H${low + 4}Z"/>`;
  });
  return `<path d="M1560 216V150" stroke="#7A4238" stroke-width="7"/><path fill="#FDC544" d="M1563 152L1630 170L1563 192Z"/>${panels.reverse().join('')}<path fill="#4A2A44" d="M1500 760Q1500 600 1560 560Q1620 600 1620 760Z"/>`;
})();

const meadow = (() => {
  const random = randomFrom(6);
  const tufts = Array.from({ length: 200 }, (_, i) => {
    const y = 720 + (i / 200) ** 1.2 * 430;
    return `<path d="M0 0Q-4-14-12-20Q-2-16 2 0Q6-14 14-18Q8-8 6 0Z" fill="${materials.leaf[i % 3 ? 2 : 0]}" opacity=".5" transform="translate(${(random() * 2048) | 0} ${y | 0}) scale(${(0.6 + (y - 700) / 320).toFixed(2)})"/>`;
  });
  const confetti = Array.from({ length: 90 }, () => {
    const y = 800 + random() * 340;
    const colour = ['#F47C62', '#FDC544', '#8DD3E0', '#F9A5B6', '#FFFCF0'][Math.floor(random() * 5)];
    return `<ellipse cx="${(random() * 2048) | 0}" cy="${y | 0}" rx="${(y / 190).toFixed(1)}" ry="${(y / 400).toFixed(1)}" fill="${colour}"/>`;
  });
  return `<linearGradient id="green" x2="0" y2="1"><stop stop-color="#A4D468"/><stop offset="1" stop-color="#62A656"/></linearGradient><path d="M-40 700Q500 676 1000 690T2088 690V1200H-40Z" fill="url(#green)"/><path d="M500 1200Q760 900 1020 800T1120 692H1220Q1240 800 1270 880T1640 1200Z" fill="#EBCB94"/>${tufts.join('')}${confetti.join('')}`;
})();

const awning = (x: number, y: number, width: number) => {
  const cloths: Material[] = ['teal', 'cream'];
  return Array.from({ length: 8 }, (_, i) => {
    const step = width / 8;
    const [left, cloth] = [x + i * step, cloths[i % 2]];
    return `<path filter="url(#ink-s)" fill="url(#${cloth}-v)" d="M${left + 10} ${y}H${left + step + 10}L${left + step} ${y + 70}Q${left + step / 2} ${y + 104} ${left} ${y + 70}Z"/>`;
  }).join('');
};

/** The bakery on wheels: a round old van with its flap up. */
const van: Elements = [
  flat('<ellipse cx="470" cy="960" rx="450" ry="34" fill="#3B2340" opacity=".45" filter="url(#blur12)"/>'),
  solid(`
<path filter="url(#room)" fill="url(#cream)" d="M60 470Q62 372 160 366H700Q800 370 834 500L850 640H60Z"/><path filter="url(#room)" fill="url(#coral)" d="M46 636H860Q910 650 912 740V880H46Z"/>
<path d="M60 640H858" stroke="#FDC544" stroke-width="9"/><path filter="url(#ink-s)" fill="url(#sky)" d="M690 430H750Q784 440 806 560L812 612H690Z"/><path d="M716 450L706 600M742 446L744 470" stroke="#fff" stroke-width="8" opacity=".6" stroke-linecap="round"/>
<path fill="#5A3040" d="M130 450H620V700H130Z"/><path fill="#FFC870" opacity=".5" d="M130 450H620V700H130Z"/><path d="M150 540H600" stroke="#7A4238" stroke-width="10"/>
<circle filter="url(#ink-s)" cx="884" cy="760" r="27" fill="url(#gold-o)"/><path filter="url(#ink-s)" fill="url(#tin)" d="M30 866H930V900H30Z"/>`),
  surface('shelf', 150, 535, 440, { scale: [0.62, 0.62] }),
  thing('pig-pretzels', 370, 716, { scale: 1.05 }),
  solid(`
<path filter="url(#room)" fill="url(#coral)" d="M128 698H622V780H128Z"/><path filter="url(#room)" fill="url(#wood)" d="M96 690H654V722H96Z"/>${awning(96, 384, 552)}
<g transform="translate(372 820) scale(.95)"><path filter="url(#ink-s)" fill="url(#wood)" d="M0 -26C-60 -80 -120 -16 -64 16L-22 42L0 26L22 42L64 16C120 -16 60 -80 0 -26Z"/><path d="M-50 -20Q-30 10 22 30M50 -20Q30 10 -22 30" stroke="#7A4238" stroke-width="9" fill="none"/></g>
<g filter="url(#ink-m)"><circle cx="210" cy="896" r="66" fill="url(#iron)"/><circle cx="740" cy="896" r="66" fill="url(#iron)"/><circle cx="210" cy="896" r="36" fill="url(#cream)"/><circle cx="740" cy="896" r="36" fill="url(#cream)"/></g><g fill="#F47C62"><circle cx="210" cy="896" r="13"/><circle cx="740" cy="896" r="13"/></g>`),
  surface('table', 110, 694, 530, { depth: 20, scale: [0.85, 0.85] }),
];

const fair: Place = {
  name: 'Bakery van at the fair',
  colours: ['coral', 'gold', 'teal', 'cream', 'violet'],
  light: {
    from: [1150, 60],
    strength: 1.05,
    lamps: 0,
    washes: [
      ['multiply', pool(1060, 560, 1360, [0.42, '#fff', 0], [1, '#7A78C0', 0.62])],
      ['soft-light', pool(1150, 100, 1300, [0, '#FFF4C0', 0.4], [1, '#FFE0A0', 0])],
    ],
  },
  layers: [
    distant(sky),
    thing('ferris-wheel', 1030, 740, { scale: 0.92 }),
    flat(bigTop),
    flat(meadow),
    garland([-40, 150], [760, 170], 60, 10),
    garland([740, 170], [2090, 110], 90, 15),
    surface('ground', 880, 760, 1160, { depth: 40, scale: [0.78, 0.78] }),
    van,
    stall(green, [470, 1.24], 560, { stripe: 'violet' }),
    surface('ground', 0, 960, 2048, { depth: 40, scale: [0.95, 0.95] }),
    surface('ground', 0, 1060, 2048, { depth: 70, scale: [1.1, 1.1] }),
  ],
};

export default fair;
