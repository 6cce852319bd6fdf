import { type Material, materials, randomFrom } from '../../workshop/style';
import { pool } from '../lights';
import { distant, flat, named, type Place, solid, surface, thing } from '../place';

const random = randomFrom(21);

/** A dune with its bright crest and the side that lies in shade. */
const dune = (crest: string, shaded: string, [light, shade]: [string, string], name: string) =>
  `<linearGradient id="${name}" x2="0" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${shade}"/></linearGradient><path fill="url(#${name})" d="${crest}"/><path fill="#A0506E" opacity=".22" d="${shaded}"/>`;

const desert = `
<linearGradient id="dusk-sky" x2="0" y2="1"><stop stop-color="#6A6FC8"/><stop offset=".3" stop-color="#B98AD0"/><stop offset=".62" stop-color="#FFA79A"/><stop offset="1" stop-color="#FFE2A0"/></linearGradient><rect x="-40" y="-40" width="2130" height="700" fill="url(#dusk-sky)"/>
<g class="sun"><circle cx="700" cy="436" r="260" fill="#FFE9A8" opacity=".6" filter="url(#blur40)"/><circle cx="700" cy="440" r="118" fill="#FFF4C4"/></g>
<g fill="#FFD0C0" opacity=".6"><path d="M640 170Q760 146 880 168T1100 160Q980 196 860 186T640 170ZM1560 250Q1680 226 1800 246T2048 236V262Q1900 276 1790 264T1560 250Z"/></g>
${dune('M-40 470Q200 380 460 440Q640 500 800 490Q1000 420 1240 440Q1500 380 1760 430Q1920 400 2090 440V760H-40Z', 'M460 440Q640 500 800 490Q640 520 520 600Q500 500 460 440ZM1760 430Q1920 400 2090 440V700H1900Q1800 540 1760 430Z', ['#E9A0A4', '#D98494'], 'far-dune')}
<g fill="#8A4A72">${[1010, 1080, 1144].map((x, i) => `<path transform="translate(${x} ${444 - i * 4}) scale(${1 - i * 0.12})" d="M0 -40Q8 -46 14 -38Q12 -24 20 -22Q26 -40 34 -24Q42 -40 50 -22Q58 -18 58 -6L56 16H51L50 -4H24L22 16H17L15 -8Q4 -14 6 -32L-4 -34Z"/>`).join('')}</g>`;

const sand = `
${dune('M-40 560Q260 500 620 560T1300 520Q1700 470 2090 540V1200H-40Z', 'M1300 520Q1700 470 2090 540V640Q1800 600 1600 660Q1480 560 1300 520Z', ['#FFD08E', '#EFA468'], 'near-dune')}
${dune('M-40 720Q360 640 900 700T2090 660V1200H-40Z', 'M0 0', ['#FFD998', '#E99A62'], 'front-dune')}
<g stroke="#C97A50" stroke-width="4" fill="none" opacity=".3" stroke-linecap="round">${Array.from(
  { length: 70 },
  () => {
    const y = 700 + random() ** 0.8 * 440;
    const long = 60 + random() * 140;
    return `<path d="M${(random() * 2048) | 0} ${y | 0}q${(long / 4) | 0} -8 ${(long / 2) | 0} 0t${(long / 2) | 0} 0"/>`;
  },
).join('')}</g>`;

/** The pool was larger this morning: dark sand shows how far it went. */
const water = `
<ellipse cx="700" cy="878" rx="400" ry="112" fill="#B8663E" opacity=".5"/><ellipse cx="700" cy="882" rx="382" ry="102" fill="#C9784A"/><ellipse cx="700" cy="888" rx="350" ry="88" fill="#B8683E" opacity=".7"/>
<linearGradient id="spring" x2="0" y2="1"><stop stop-color="#9BE6DC"/><stop offset=".5" stop-color="#46BCC4"/><stop offset="1" stop-color="#2C8FB0"/></linearGradient><ellipse cx="700" cy="898" rx="308" ry="72" fill="url(#spring)"/><g stroke="#F2FFFA" stroke-width="5" fill="none" stroke-linecap="round" opacity=".75"><path d="M470 886Q520 872 574 884M820 930Q880 944 926 922M560 946Q620 958 690 952M900 876Q930 880 950 890"/></g>`;
/** Small waves round whoever sits in it. */
const ripples =
  '<ellipse cx="545" cy="950" rx="136" ry="13" fill="#2F93AE" opacity=".55" filter="url(#blur4)"/><g stroke="#F2FFFA" stroke-width="5" fill="none" stroke-linecap="round" opacity=".8"><path d="M424 912Q500 934 580 924M600 926Q640 928 690 914M474 940Q520 952 580 950"/></g>';

/** The thirsty camel, as large as a house; a hammock hangs between its humps. */
const camel = `
<path d="M1752 590Q1830 640 1800 760" stroke="#945C44" stroke-width="20" fill="none" stroke-linecap="round"/><path filter="url(#ink-s)" fill="url(#brown)" d="M1784 742L1820 746L1806 828L1776 800Z"/>
<path filter="url(#ink-l)" fill="url(#wood)" d="M1500 800Q1510 690 1640 690Q1780 700 1776 800Q1776 846 1740 850H1480Q1456 820 1500 800Z"/>
<path filter="url(#ink-l)" fill="url(#wood)" d="M1010 640Q1020 530 1130 500Q1160 312 1256 312Q1346 312 1376 470Q1400 486 1424 470Q1450 306 1548 306Q1640 316 1668 500Q1760 560 1760 680Q1750 806 1640 816H1110Q1010 800 1010 640Z"/>
<path filter="url(#ink-l)" fill="url(#wood)" d="M1130 520Q1060 706 920 690Q812 668 816 540L824 400H948L952 520Q966 574 1016 540Q1060 500 1130 520Z"/>
<g filter="url(#ink-m)" fill="url(#brown)"><path d="M1194 366Q1200 296 1256 296Q1310 296 1322 366Q1296 340 1276 364Q1256 338 1236 364Q1214 342 1194 366ZM1484 362Q1490 290 1548 290Q1600 292 1614 362Q1590 336 1568 360Q1548 334 1526 360Q1506 338 1484 362Z"/></g>
<path filter="url(#ink-l)" fill="url(#wood)" d="M1040 850Q1000 836 1016 800Q1040 756 1130 760Q1220 764 1226 812Q1226 846 1200 850Z"/><path d="M1060 826Q1050 838 1054 850M1092 828V850" stroke="#6C423A" stroke-width="6" opacity=".5" fill="none"/>`;
const head = `
<g filter="url(#ink-m)" fill="url(#wood)"><path d="M926 300Q930 246 966 240Q980 276 956 326ZM872 292Q862 240 890 226Q914 256 908 304Z"/></g>
<path filter="url(#ink-l)" fill="url(#wood)" d="M972 372Q974 286 900 282Q840 284 804 336Q716 344 690 390Q676 440 716 456Q780 476 850 462Q966 470 972 372Z"/>
<path filter="url(#ink-m)" fill="url(#straw)" d="M766 350Q700 352 686 396Q676 440 716 456Q770 468 800 456Q826 404 766 350Z"/><path d="M716 380Q728 374 738 384" stroke="#6C423A" stroke-width="8" fill="none" stroke-linecap="round"/><path d="M706 432Q746 446 790 430" stroke="#6C423A" stroke-width="6" fill="none" stroke-linecap="round"/>
<circle cx="860" cy="352" r="26" fill="#fff"/><circle cx="854" cy="360" r="13" fill="#3A2030"/><circle cx="849" cy="362" r="4" fill="#fff"/><path filter="url(#ink-s)" fill="url(#wood)" d="M829 354Q828 318 860 318Q892 318 891 354Q860 347 829 354Z"/><path d="M829 354Q860 347 891 354" stroke="#57303C" stroke-width="6" fill="none" stroke-linecap="round"/><path d="M834 308Q856 294 882 304" stroke="#7A4238" stroke-width="8" fill="none" stroke-linecap="round"/><circle cx="840" cy="416" r="22" fill="#F47C62" opacity=".4"/>
<path filter="url(#ink-m)" fill="url(#brown)" d="M868 292Q880 244 916 262Q950 262 944 304Q920 286 906 306Q888 288 868 292Z"/>
<path d="M800 340Q826 400 808 460M806 402Q890 426 970 384" stroke="#CE4C5C" stroke-width="13" fill="none"/><g fill="#FDC544"><circle cx="812" cy="404" r="11"/><circle cx="900" cy="412" r="7"/><circle cx="938" cy="402" r="7"/></g>
<path filter="url(#ink-s)" fill="url(#teal)" d="M814 500Q880 530 952 498L954 526Q880 562 814 530Z"/><g filter="url(#ink-s)" fill="url(#gold)"><path d="M830 540h18l4 34h-26ZM874 548h18l4 34h-26ZM918 540h18l4 34h-26Z"/></g>`;
const straw =
  '<path d="M706 434L676 520L724 900" stroke="#8E2A3A" stroke-width="27" fill="none" stroke-linejoin="round" stroke-linecap="round"/><path d="M706 434L676 520L724 900" stroke="#FFFCF0" stroke-width="21" fill="none" stroke-linejoin="round" stroke-linecap="round"/><path d="M706 434L676 520L724 900" stroke="#F47C62" stroke-width="21" fill="none" stroke-linejoin="round" stroke-dasharray="20 24"/><ellipse cx="724" cy="902" rx="34" ry="9" fill="none" stroke="#F2FFFA" stroke-width="5"/>';

const blanket = `
<path filter="url(#ink-m)" fill="url(#coral)" d="M1170 500Q1270 452 1400 494Q1530 452 1640 500L1660 700Q1410 750 1150 700Z"/><path fill="#2F7480" d="M1166 538Q1400 580 1644 538L1652 618Q1400 660 1158 618Z"/>
<path d="M1168 524Q1400 566 1642 524M1156 646Q1400 690 1654 646" stroke="#FDC544" stroke-width="11" fill="none"/>${[1200, 1284, 1368, 1536, 1614].map((x, i) => `<g transform="translate(${x} ${[584, 596, 600, 594, 584][i]})"><path d="M0 -30L24 0L0 30L-24 0Z" fill="#FDC544"/><path d="M0 -18L14 0L0 18L-14 0Z" fill="${i % 2 ? '#49B2DB' : '#4FA39A'}"/></g>`).join('')}
<g stroke="#FDC544" stroke-width="10" stroke-linecap="round">${Array.from({ length: 16 }, (_, i) => `<path d="M${1166 + i * 32} ${(712 + 24 * Math.sin((i / 15) * Math.PI)) | 0}v22"/>`).join('')}</g>`;

const hammock = `
<path d="M1262 330Q1300 392 1330 404M1540 322Q1506 388 1476 404" stroke="#FEF0D4" stroke-width="8" fill="none"/>
<g filter="url(#ink-s)" fill="url(#wood)"><circle cx="1352" cy="362" r="9"/><path d="M1340 392Q1340 352 1376 352Q1410 354 1410 392Q1400 412 1370 410Q1344 408 1340 392Z"/></g><path d="M1356 382Q1364 388 1370 382M1384 382Q1392 388 1398 382" stroke="#57303C" stroke-width="5" fill="none" stroke-linecap="round"/><ellipse cx="1378" cy="394" rx="6" ry="4" fill="#57303C"/>
<path d="M1416 404Q1440 384 1426 354" stroke="#945C44" stroke-width="17" fill="none" stroke-linecap="round"/><path d="M1416 404Q1440 384 1426 354" stroke="#D09A68" stroke-width="12" fill="none" stroke-linecap="round"/><path filter="url(#ink-s)" fill="url(#wood)" d="M1404 404Q1430 372 1470 400ZM1466 404L1482 366L1498 372L1492 410Z"/>
<path filter="url(#ink-m)" fill="url(#violet)" d="M1322 398Q1402 424 1486 398Q1476 470 1404 472Q1334 470 1322 398Z"/><path d="M1340 420Q1404 444 1470 420M1356 446Q1404 462 1454 446" stroke="#FFF0C8" stroke-width="6" fill="none"/>`;

/** A date palm with a bent trunk. */
function palm([x, y]: [number, number], [topX, topY]: [number, number], size: number, seed: number): string {
  const turns = [-172, -8, -150, -30, -205, 24, -122, -58, -92];
  const sway = randomFrom(seed);
  const [light, base, shade] = materials.leaf;
  const greens = [shade, shade, base, base, shade, shade, base, light, light];
  const fronds = turns.map((turn, i) => {
    const leaflets = Array.from({ length: 13 }, (_, k) => {
      const t = (k + 1) / 13;
      const [px, py] = [t * 230, -Math.sin(t * 2.4) * 46 + t * t * 60];
      const long = 78 * Math.sin(0.5 + t * 2.3);
      const leaf = (side: number) =>
        `<path d="M0 -5Q${long / 2} -13 ${long} 0Q${long / 2} 11 0 5Z" transform="translate(${px | 0} ${py | 0}) rotate(${side * 52 + t * 24})"/>`;
      return leaf(1) + leaf(-1);
    });
    const flip = Math.cos((turn * Math.PI) / 180) < 0;
    const tilt = flip ? 180 - turn : turn;
    return `<g transform="${flip ? 'scale(-1 1) ' : ''}rotate(${(tilt + sway() * 10).toFixed(0)})" fill="${greens[i]}" stroke="${i < 7 ? '#3B7A54' : base}" stroke-width="1"><path d="M0 0Q130 -66 230 24" stroke="${greens[i]}" stroke-width="26" stroke-linecap="round" fill="none"/>${leaflets.join('')}<path d="M0 0Q130 -66 222 18" stroke="#F4F8C0" stroke-width="4" opacity=".6" fill="none"/></g>`;
  });
  const bend = `Q${topX} ${(y + topY) / 2} ${topX} ${topY}`;
  const trunk = `<path d="M${x} ${y}${bend}" stroke="#6C423A" stroke-width="${54 * size}" fill="none"/><path d="M${x} ${y}${bend}" stroke="#B07850" stroke-width="${47 * size}" fill="none"/><path d="M${x} ${y}${bend}" stroke="#7A4A3A" stroke-width="${47 * size}" stroke-dasharray="6 24" opacity=".5" fill="none"/>`;
  return `<g filter="url(#room)">${trunk}<g transform="translate(${topX} ${topY}) scale(${size})">${fronds.join('')}</g></g>`;
}

const stripes: Material[] = ['violet', 'cream', 'teal', 'cream', 'violet', 'cream', 'teal', 'cream', 'violet'];

/** The tea tent: striped roof, curtains, lamplight inside. */
const tent = {
  inside: `<path fill="#5A3460" d="M-40 340H506V800H-40Z"/><radialGradient id="lamplight" cx=".45" cy=".4" r=".6"><stop stop-color="#FFC46A" stop-opacity=".75"/><stop offset="1" stop-color="#FFC46A" stop-opacity="0"/></radialGradient><path fill="url(#lamplight)" d="M-40 340H506V800H-40Z"/><g fill="#FFD9A0" opacity=".16">${Array.from({ length: 24 }, (_, i) => `<path d="M${20 + (i % 6) * 86} ${360 + Math.floor(i / 6) * 110}l16 22l-16 22l-16 -22Z"/>`).join('')}</g>`,
  carpet:
    '<path filter="url(#ink-m)" fill="url(#brick)" d="M-40 772H500L560 872H-40Z"/><path d="M-40 790H506M-40 852H544" stroke="#FDE08A" stroke-width="9"/><g fill="#FFE9B8" opacity=".85"><path d="M70 820l30 -17l30 17l-30 17ZM190 820l30 -17l30 17l-30 17ZM310 820l30 -17l30 17l-30 17ZM430 820l30 -17l30 17l-30 17Z"/></g>',
  shelf: '<path filter="url(#room)" fill="url(#oak)" d="M-40 560H330V582H-40Z"/>',
  curtains: `<path filter="url(#ink-m)" fill="url(#teal)" d="M430 320H560Q548 470 520 560Q560 700 556 800H476Q500 660 500 566Q450 460 430 320Z"/><path d="M470 340Q490 470 512 550M520 340Q524 460 516 550M520 580Q536 700 530 796" stroke="#2B5F68" stroke-width="6" opacity=".45" fill="none"/><path filter="url(#ink-s)" fill="url(#gold)" d="M492 548H532V574H492Z"/>`,
  roof: `${stripes
    .map((cloth, i) => {
      const [left, right] = [-70 + i * 74, -4 + i * 74 + 8];
      const [l, r] = [i, i + 1].map(at => 180 + (at - 4.5) * 11);
      return `<path fill="url(#${cloth}-v)" stroke="${materials[cloth][2]}" stroke-width="1.6" d="M${l} 168Q${(l! + left) / 2} 290 ${left} 330V362Q${(left + right) / 2} 404 ${right} 362V330Q${(r! + right) / 2} 290 ${r} 168Z"/>`;
    })
    .join(
      '',
    )}<path d="M-70 334H600" stroke="#FDC544" stroke-width="9"/><path filter="url(#ink-s)" fill="url(#gold)" d="M128 156H232V178H128Z"/><path d="M180 156V104" stroke="#C9802F" stroke-width="9"/><path filter="url(#ink-s)" fill="url(#coral)" d="M184 104L262 122L184 142Z"/>`,
};

const oasis: Place = {
  name: 'Oasis',
  colours: ['coral', 'teal', 'gold', 'violet', 'cream'],
  light: {
    from: [760, 360],
    strength: 1.1,
    lamps: 0.3,
    washes: [
      ['multiply', pool(900, 620, 1350, [0.4, '#fff', 0], [1, '#7A4C98', 0.7])],
      ['soft-light', pool(700, 440, 1150, [0, '#FFD27A', 0.5], [1, '#FF9A7A', 0])],
    ],
  },
  layers: [
    named('sky', distant(desert)),
    surface('hang', 560, 160, 1400, { room: 300 }),
    flat(sand),
    surface('ground', 560, 560, 1480, { depth: 60, scale: [0.5, 0.5] }),
    solid(palm([1920, 860], [1846, 330], 1, 4), palm([1640, 700], [1700, 250], 0.72, 7)),
    surface('hang', 1640, 260, 400),
    flat(water),
    solid(tent.inside),
    solid(tent.shelf),
    surface('shelf', 0, 560, 330, { scale: [0.8, 0.8], shade: 0.2 }),
    flat(tent.carpet),
    surface('floor', 0, 800, 540, { depth: 30, scale: [0.85, 0.85] }),
    solid(tent.curtains),
    solid(tent.roof),
    surface('hang', 0, 360, 500, { room: 200, scale: [0.8, 0.8] }),
    flat(
      '<path d="M990 850Q1100 780 1400 800T1840 850Q1600 890 1400 886T990 850Z" fill="#6A3460" opacity=".4" filter="url(#blur12)"/>',
    ),
    solid(camel),
    surface('wall', 1000, 280, 800, { depth: 560 }),
    solid(hammock),
    solid(blanket),
    surface('wall', 1150, 480, 500, { depth: 300 }),
    thing('hippo-bather', 545, 950, { scale: 0.92, on: 'ground' }),
    flat(ripples),
    surface('ground', 300, 800, 800, { depth: 120, scale: [0.8, 0.8] }),
    solid(head),
    solid(straw),
    surface('wall', 680, 230, 300, { depth: 330 }),
    surface('ground', 0, 940, 2048, { depth: 60, scale: [0.92, 0.92] }),
    surface('ground', 0, 1060, 2048, { depth: 70, scale: [1.08, 1.08] }),
  ],
};

export default oasis;
