import { materials } from '../../workshop/style';
import { board } from '../furniture';
import { pool } from '../lights';
import { distant, type Elements, flat, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';

const quay = new Space([1100, 330], 700, 1.12);
const edge = 1.62;

const sky = `
<linearGradient id="blue" x2="0" y2="1"><stop stop-color="#58B4E8"/><stop offset=".6" stop-color="#BDE8F2"/><stop offset="1" stop-color="#FFF3D4"/></linearGradient><rect width="2048" height="420" fill="url(#blue)"/>
<g fill="#fff"><path d="M180 210Q200 160 260 170Q290 110 360 130Q430 110 450 170Q520 160 530 210Z" opacity=".92"/><path d="M1380 150Q1396 116 1440 122Q1466 80 1520 96Q1570 84 1586 124Q1630 118 1640 150Z" opacity=".9"/><path d="M820 96Q836 72 870 76Q890 50 930 60Q964 54 974 80Q1004 78 1010 98Z" opacity=".8"/></g>
<path d="M420 336Q600 220 760 262T1100 336Z" fill="#9CC9BE"/><path d="M560 338Q660 286 780 300T1060 338Z" fill="#7DB592"/>
${[690, 738, 790, 842, 888, 936].map((x, i) => `<path d="M${x} ${300 + (i % 2) * 8}h40v34h-40Z" fill="${['#FFF3DC', '#F9C6B0', '#FBE3A4', '#DDF0F0'][i % 4]}"/><path d="M${x - 6} ${302 + (i % 2) * 8}l26 -20l26 20Z" fill="#D8705C"/>`).join('')}`;

const sea = `
<linearGradient id="sea" x2="0" y2="1"><stop stop-color="#7FD0E0"/><stop offset=".5" stop-color="#3FA9CF"/><stop offset="1" stop-color="#2B82B4"/></linearGradient><rect y="330" width="2048" height="520" fill="url(#sea)"/>
${Array.from({ length: 70 }, (_, i) => {
  const y = 340 + (i / 70) ** 1.4 * 420;
  const x = (i * 397) % 2048;
  const w = 20 + (y - 330) * 0.28;
  return `<path d="M${x} ${y.toFixed(0)}q${(w / 2).toFixed(0)} ${(-w / 10).toFixed(0)} ${w.toFixed(0)} 0" stroke="${i % 3 ? '#E6FAF6' : '#1F6FA0'}" stroke-width="${(1.5 + (y - 330) / 110).toFixed(1)}" fill="none" stroke-linecap="round" opacity=".55"/>`;
}).join('')}
<path d="M728 392Q736 364 770 368Q802 352 838 366Q872 360 884 392Z" fill="#8E8796" stroke="#5F5A72" stroke-width="2"/><path d="M716 394Q740 384 764 393T812 393T860 393T896 392" stroke="#F2FCFA" stroke-width="6" fill="none" stroke-linecap="round"/>`;

/** The fish stall at the end of the pier, painted like the sun. */
const [hutX, hutZ] = [-1420, 1.3];
const front = `
<path filter="url(#room)" fill="url(#mustard)" d="M0 0H740V700H0Z"/><g stroke="${materials.mustard[2]}" stroke-width="5" opacity=".5">${Array.from({ length: 8 }, (_, i) => `<path d="M${i * 92 + 46} 8V694"/>`).join('')}</g>
<path fill="#4A3150" d="M90 120H650V420H90Z"/><path fill="#2E1E38" opacity=".6" d="M90 120H650V176H90Z"/><path filter="url(#room)" fill="url(#teal)" fill-rule="evenodd" d="M66 96H674V444H66ZM90 120V420H650V120Z"/>
<path filter="url(#room)" fill="url(#teal)" d="M-12 -6H24V704H-12ZM716 -6H752V704H716Z"/>
<g transform="translate(370 560) scale(1.5)"><path filter="url(#ink-s)" fill="url(#cream)" d="M-96 0Q-40 -52 40 -28L92 -50Q84 0 92 50L40 28Q-40 52 -96 0Z"/><circle cx="-54" cy="-8" r="8" fill="#32767E"/><path d="M-24 -24Q-10 0 -24 24M0 -18Q10 0 0 18" stroke="#4FA39A" stroke-width="7" fill="none"/></g>`;
const awning = (() => {
  const stripes = Array.from({ length: 9 }, (_, i) => {
    const x = -70 + i * 98;
    const cloth = i % 2 ? 'cream' : 'coral';
    return `<path filter="url(#ink-s)" fill="url(#${cloth}-v)" d="M${40 + i * 74} -150H${114 + i * 74}L${x + 98} 76V112Q${x + 49} 150 ${x} 112V76Z"/>`;
  });
  return stripes.join('');
})();

const hut: Elements = [
  solid(quay.boxDrawing(hutX, 0, hutZ, [740, 700, 0.3], 'mustard')),
  solid(quay.facing(hutX, 700, hutZ, front)),
  board(quay, [hutX + 96, 430, hutZ - 0.02], [548, 0.1], { room: 110 }),
  solid(quay.boxDrawing(hutX + 60, 262, hutZ - 0.14, [620, 26, 0.14], 'wood')),
  quay.ledge('table', hutX + 70, 288, [hutZ - 0.13, hutZ], 600, { room: 150 }),
  solid(quay.facing(hutX + 10, 760, hutZ - 0.02, awning)),
];

/** The wooden crane: whatever comes by sea has to swing past here. */
const crane = solid(
  quay.boxDrawing(-330, 0, 1.42, [230, 40, 0.12], 'oak'),
  `<g filter="url(#ink-s)"><path fill="url(#oak)" d="M928 800L934 120H966L972 800Z"/><path fill="url(#oak)" d="M948 430L1112 150L1136 154L968 462Z"/><path fill="url(#wood)" d="M902 128H1230V158H902Z"/></g><g filter="url(#ink-s)" fill="url(#gold)"><circle cx="1210" cy="166" r="20"/><circle cx="950" cy="142" r="17"/></g><circle cx="1210" cy="166" r="7" fill="#945C44"/><path d="M950 126L1204 150" stroke="#6C423A" stroke-width="5"/>`,
);

const planks = [
  tiles(quay.floor(), [-2200, 2200], [0.8, edge], 'wood', {
    size: [560, 0.062],
    shift: 0.37,
    joint: '#6E4A40',
    gap: 4,
  }),
  `<path fill="${materials.oak[2]}" d="${quay.face([
    [-2200, 0, edge],
    [2200, 0, edge],
    [2200, -36, edge],
    [-2200, -36, edge],
  ])}"/>`,
];

const harbour: Place = {
  name: 'Harbour at noon',
  colours: ['coral', 'sky', 'cream', 'gold', 'teal'],
  light: {
    from: [1300, 60],
    strength: 1.05,
    lamps: 0,
    washes: [
      ['multiply', pool(1080, 560, 1340, [0.4, '#fff', 0], [1, '#6F74B8', 0.66])],
      ['soft-light', pool(1300, 80, 1300, [0, '#FFF8D0', 0.36], [1, '#FFE9B0', 0])],
    ],
  },
  layers: [
    distant(sky),
    flat(sea),
    thing('lighthouse', 806, 190, { scale: 0.34, on: 'hang' }),
    thing('boat', 1560, 800, { scale: 0.98, a: 'coral' }),
    surface('table', 1140, 560, 800, { depth: 10 }),
    flat(...planks),
    hut,
    crane,
    surface('hang', 560, 250, 1000, { room: 500 }),
    surface('ground', 560, 800, 1480, { depth: 50, scale: [0.75, 0.75] }),
    surface('ground', 0, 930, 2048, { depth: 50, scale: [0.95, 0.95] }),
    surface('ground', 0, 1060, 2048, { depth: 70, scale: [1.1, 1.1] }),
  ],
};

export default harbour;
