/*
 * Builds an underwater scene as SVG strings: water with far-off shapes, a sandy floor, rocks at
 * both edges and a diving helmet furnished as a house. The helmet is drawn in three parts that one
 * helper moves to the same spot, so ring, hole and room stay aligned. Chance values come from one
 * generator, used up while the module loads. The layers at the end set the painting order from far
 * to near.
 */
import { randomFrom } from '../../workshop/style';
import { pool, shafts } from '../lights';
import { distant, flat, type Place, solid, surface, thing } from '../place';

/**
 * Shared by the small fish and the nets of light, in that order: two draws for each of the 16
 * fish, then one for each of the 74 nets. Adding a fish therefore moves the nets too.
 */
const random = randomFrom(8);

/**
 * The shoal stands in rows of six, 34 apart across and 32 down, so 16 fish make rows of 6, 6 and
 * 4; the random part breaks up the grid. The water reaches down to y 860, so no gap shows above
 * the wavy top of the sand.
 */
const sea = `
<linearGradient id="deep" x2="0" y2="1"><stop stop-color="#C9FAEC"/><stop offset=".22" stop-color="#7FE0DC"/><stop offset=".6" stop-color="#3AA6D0"/><stop offset="1" stop-color="#3A78BE"/></linearGradient><rect x="-40" y="-40" width="2130" height="900" fill="url(#deep)"/>
<g fill="#5CC4D6" opacity=".7"><path d="M-40 460Q120 380 240 450Q330 330 430 470Q560 420 640 560L700 800H-40ZM1480 800L1560 520Q1640 420 1720 480Q1800 340 1900 430Q2000 360 2090 420V800Z"/></g>
<g transform="rotate(-9 580 700)" fill="#2C8FBE" opacity=".8"><path d="M420 624Q440 640 470 636H690Q730 630 752 590Q760 700 690 770H480Q430 720 420 624ZM506 640V470H516V640ZM626 640V440H637V640Z"/><path d="M456 500Q510 486 566 500Q556 548 562 590Q510 574 460 590Q470 540 456 500ZM574 478Q632 462 690 478Q678 530 686 588Q640 566 622 584Q600 566 578 588Q588 530 574 478Z" opacity=".6"/></g>
<g fill="#2F86B8" opacity=".75">${Array.from({ length: 16 }, (_, i) => `<path transform="translate(${(820 + (i % 6) * 34 + random() * 22) | 0} ${(190 + Math.floor(i / 6) * 32 + random() * 16) | 0})" d="M0 0Q10 -9 22 0L30 -6V6L22 0Q10 9 0 0Z"/>`).join('')}</g>`;

/** Light that the waves throw on the sand. */
const nets = Array.from({ length: 74 }, (_, i) => {
  // The power 1.2 packs the nets closer together far away and spreads them towards the viewer. Net
  // 0 lies at 760, net 37 at about 930 instead of the even 955, and net 73 at about 1144.
  const y = 760 + (i / 74) ** 1.2 * 390;
  // Nets grow as they come nearer, from 67.5 long at y 760 to about 211 for the lowest one, which
  // gives the sand its depth.
  const long = 60 + ((y - 740) / 400) * 150;
  const x = random() * 2048;
  // The first half is a hump, and t mirrors it into a dip of equal length, so a net ends at the
  // height where it began.
  return `M${x | 0} ${y | 0}q${(long / 4) | 0} ${-long / 8} ${(long / 2) | 0} 0t${(long / 2) | 0} 0`;
}).join('');
/**
 * The nets share one path, so its opacity applies once and crossing lines don't grow brighter.
 */
const seabed = `
<linearGradient id="bed" x2="0" y2="1"><stop stop-color="#A9D0CC"/><stop offset=".3" stop-color="#F0DDB0"/><stop offset="1" stop-color="#D8B48C"/></linearGradient><path fill="url(#bed)" d="M-40 740Q300 690 700 730T1400 720T2090 740V1200H-40Z"/><path d="${nets}" stroke="#FFFBE0" stroke-width="6" fill="none" opacity=".5" stroke-linecap="round"/>`;

/**
 * The left rock reaches x 400 and the right one begins at 1740, which leaves the middle open for
 * the helmet, about 870 to 1630 once it is in place. The pale patches and dark cracks have
 * coordinates of their own and must be moved along with a rock.
 */
const rocks = `
<path filter="url(#ink-l)" fill="url(#dusk)" d="M-60 520Q60 470 150 560Q230 590 260 690Q360 720 400 850Q200 900 -60 880Z"/><path filter="url(#ink-l)" fill="url(#dusk)" d="M2110 430Q1980 420 1930 540Q1860 590 1850 700Q1760 740 1740 860Q1900 900 2110 880Z"/>
<g fill="#B9C4EC" opacity=".15"><path d="M-40 540Q60 496 130 566Q90 600 20 590T-40 620ZM150 600Q220 606 240 690Q200 720 160 680T150 600ZM10 730Q90 700 150 750Q120 790 60 780T10 730ZM200 770Q270 730 340 790Q330 830 260 826T200 770ZM1960 520Q2000 440 2090 446V520Q2020 520 1960 520ZM1870 640Q1900 590 1950 596Q1960 660 1910 690T1870 640ZM1790 790Q1830 730 1900 760Q1900 810 1850 826T1790 790Z"/></g>
<path d="M170 720Q190 770 160 820M60 640Q100 670 96 720M290 850Q300 826 280 800M1930 720Q1900 780 1930 830M1990 640Q1960 680 1976 730" stroke="#2C3260" stroke-width="6" opacity=".4" fill="none" stroke-linecap="round"/>`;

const bolts = (count: number, reach: number, from = 0) =>
  Array.from({ length: count }, (_, i) => {
    // Equal steps round the circle, beginning at from, in radians. bolts(16, 192, 0.2) sets one
    // every 22.5 degrees, the first at 188 38. Radius 192 runs along the middle of the ring
    // between the dark hole at 172 and the rim at 214.
    const turn = from + (i / count) * Math.PI * 2;
    return `<circle cx="${(reach * Math.cos(turn)).toFixed(0)}" cy="${(reach * Math.sin(turn)).toFixed(0)}" r="9"/>`;
  }).join('');

/** Whoever lost it: now it is a house, dry inside, and the fish come to look at the cat. All around 0 0. */
const helmet = {
  body: `
<path filter="url(#ink-m)" fill="url(#brick)" d="M-60 -296V-352H60V-296Z"/><path filter="url(#ink-s)" fill="url(#gold)" d="M-76 -366H76V-338H-76Z"/>
<path filter="url(#ink-l)" fill="url(#clay)" d="M-380 372Q-384 300 -300 262L-220 190H220L300 262Q384 300 380 372Q0 420 -380 372Z"/>
<circle filter="url(#ink-l)" r="302" fill="url(#mustard-o)"/><path d="M-214 -176Q-120 -270 20 -278" stroke="#FFF8D8" stroke-width="20" fill="none" opacity=".65" stroke-linecap="round"/>
<path filter="url(#ink-m)" fill="url(#gold)" d="M-262 214Q0 300 262 214L274 258Q0 346 -274 258Z"/><g fill="#A8642C">${[-220, -132, -44, 44, 132, 220].map(x => `<circle cx="${x}" cy="${(280 - (x / 262) ** 2 * 34) | 0}" r="10"/>`).join('')}</g>`,
  windows: `
<g filter="url(#ink-m)" fill="url(#gold)"><ellipse cx="-258" cy="-10" rx="46" ry="96"/><ellipse cx="258" cy="-10" rx="46" ry="96"/></g><g fill="#FFDE8A"><ellipse cx="-262" cy="-10" rx="27" ry="70"/><ellipse cx="262" cy="-10" rx="27" ry="70"/></g><path d="M-262 -80V60M-288 -10H-236M262 -80V60M236 -10H288" stroke="#C9802F" stroke-width="8"/><path fill="#F47C62" d="M-262 -80Q-286 -70 -288 -10Q-270 -30 -262 -80ZM262 -80Q286 -70 288 -10Q270 -30 262 -80Z"/>
<circle filter="url(#ink-m)" r="214" fill="url(#gold)"/><g fill="#A8642C">${bolts(16, 192, 0.2)}</g><circle r="172" fill="#7A4238"/>`,
  room: `
<clipPath id="porthole"><circle r="166"/></clipPath><g clip-path="url(#porthole)"><path fill="#FFD98E" d="M-170 -170H170V170H-170Z"/><path d="M-150 -170V100M-110 -170V100M-70 -170V100M-30 -170V100M10 -170V100M50 -170V100M90 -170V100M130 -170V100" stroke="#FFEDBE" stroke-width="17"/><path fill="#A5634A" d="M-170 92H170V170H-170Z"/><path d="M-170 92H170" stroke="#FFF6E0" stroke-width="10"/>
<path fill="#FFF6E0" stroke="#945C44" stroke-width="8" d="M-128 -92H-62V-40H-128Z"/><path d="M-116 -66H-80M-80 -66l10 -9v18ZM-108 -76v20M-98 -76v20M-88 -76v20" stroke="#57303C" stroke-width="4" fill="none"/>
<circle cx="104" cy="-70" r="90" fill="#FFF8D0" opacity=".6"/><path d="M106 110V-50" stroke="#57303C" stroke-width="8"/><path filter="url(#ink-s)" fill="url(#teal)" d="M82 -106H130L150 -48H62Z"/>
<path filter="url(#ink-m)" fill="url(#coral)" d="M-96 176V0Q-92 -62 -10 -62Q72 -62 76 0V176Z"/>
<path d="M44 96Q92 106 84 52" stroke="#7A7488" stroke-width="17" fill="none" stroke-linecap="round"/><path filter="url(#ink-m)" fill="url(#violet)" d="M-60 176Q-68 40 -10 30Q48 40 42 176Z"/><path d="M-34 36L-10 74L14 36" stroke="#FFF6E0" stroke-width="9" fill="none"/><g filter="url(#ink-s)" fill="url(#stone)"><path d="M-64 -40L-66 -92L-28 -68ZM46 -40L48 -92L10 -68Z"/><path d="M-72 -16Q-72 -72 -10 -72Q54 -72 54 -16Q52 36 -10 38Q-70 36 -72 -16Z"/></g><path d="M-58 -54L-58 -76L-42 -66ZM40 -54L40 -76L24 -66Z" fill="#F9A5B6"/><path d="M-20 -68V-48M-9 -70V-46M2 -68V-48" stroke="#8A8294" stroke-width="5" stroke-linecap="round"/><ellipse cx="-34" cy="-14" rx="16" ry="17" fill="#E8F6B0"/><ellipse cx="16" cy="-14" rx="16" ry="17" fill="#E8F6B0"/><ellipse cx="-42" cy="-13" rx="6" ry="13" fill="#3A2030"/><ellipse cx="8" cy="-13" rx="6" ry="13" fill="#3A2030"/><path d="M-16 6H-3L-9 13Z" fill="#DC6E96"/><path d="M-9 13Q-10 22 -20 20M-9 13Q-8 22 2 20" stroke="#57303C" stroke-width="4" fill="none" stroke-linecap="round"/><path d="M-56 8L-86 2M-56 14L-84 18M38 8L66 2M38 14L66 18" stroke="#8A8294" stroke-width="3" stroke-linecap="round"/>
<path filter="url(#ink-s)" fill="url(#white)" d="M-56 60H-18V82Q-20 98 -37 98Q-54 98 -56 82Z"/><path d="M-58 66Q-76 68 -70 84Q-64 92 -54 86" stroke="#E3D9DC" stroke-width="6" fill="none"/><path d="M-46 52q-6 -10 2 -16M-30 52q-6 -10 2 -16" stroke="#fff" stroke-width="4" fill="none" opacity=".8" stroke-linecap="round"/><g filter="url(#ink-s)" fill="url(#stone)"><circle cx="-16" cy="84" r="14"/><circle cx="30" cy="92" r="14"/></g></g>
<circle r="166" fill="#8FE0E0" opacity=".12"/><path d="M-124 -70Q-90 -132 -20 -146" stroke="#fff" stroke-width="15" fill="none" opacity=".7" stroke-linecap="round"/><path d="M-140 -30l4 -14" stroke="#fff" stroke-width="13" opacity=".7" stroke-linecap="round"/>`,
};
/**
 * Puts the helmet's 0 0 at 1250 512, so the sphere of radius 302 spans 948 to 1552. The room is
 * clipped to a circle of 166, a little inside the hole of 172, so a dark edge stays visible round
 * it. The shadow, the wall surface and the bubbles have their own coordinates and don't follow a
 * change made here.
 */
const atHelmet = (drawing: string) => `<g transform="translate(1250 512)">${drawing}</g>`;

/**
 * The glint is a sixth of the size thick but at least 2.4: a bubble of 22 gets about 3.7, and one
 * of 7 gets 2.4 rather than 1.2, which would hardly show. An empty list gives an empty string.
 */
const bubbles = (spots: [x: number, y: number, size: number][]) =>
  spots
    .map(
      ([x, y, size]) =>
        `<circle cx="${x}" cy="${y}" r="${size}" fill="#E8FFFB" opacity=".3"/><circle cx="${x}" cy="${y}" r="${size}" fill="none" stroke="#F4FFFD" stroke-width="3" opacity=".8"/><path d="M${x - size * 0.5} ${y - size * 0.1}q${size * 0.1} ${-size * 0.4} ${size * 0.5} ${-size * 0.45}" stroke="#fff" stroke-width="${Math.max(2.4, size / 6)}" fill="none" stroke-linecap="round"/>`,
    )
    .join('');

/**
 * The helmet's shadow comes first, then body, windows and room; the room must follow the windows,
 * whose dark disc would hide it. The ground surfaces that set a scale grow as they come nearer,
 * from 0.5 at y 730 to 1.1 at 1080, much as the nets do. The first three bubbles, at y 118, 70 and
 * 30, rise from the chimney, whose top lies at 512 - 366 = 146.
 */
const reef: Place = {
  name: 'Coral reef',
  colours: ['coral', 'rose', 'violet', 'gold', 'teal'],
  light: {
    from: [900, 60],
    strength: 1,
    lamps: 0.2,
    washes: [
      ['multiply', pool(1060, 480, 1350, [0.36, '#fff', 0], [1, '#3A56B0', 0.78])],
      ['soft-light', pool(900, 0, 1200, [0, '#E8FFE0', 0.5], [1, '#7FE0E8', 0])],
      shafts(
        '#DFFFF0',
        0.16,
        'M380 -40H560L300 1000H-40Z',
        'M760 -40H880L820 980H500Z',
        'M1460 -40H1540L1900 960H1640Z',
      ),
    ],
  },
  layers: [
    distant(sea),
    flat(seabed),
    surface('ground', 300, 730, 1500, { scale: [0.5, 0.5] }),
    solid(rocks),
    surface('ground', 0, 560, 2048, { depth: 300 }),
    thing('shark-lesson', 500, 246, { scale: 0.9, on: 'hang' }),
    thing('turtle-coach', 130, 214, { scale: 0.74, on: 'hang' }),
    flat(
      '<path d="M840 880Q1000 800 1250 800T1660 880Q1460 930 1250 930T840 880Z" fill="#3B3A70" opacity=".45" filter="url(#blur12)"/>',
    ),
    solid(atHelmet(helmet.body)),
    solid(atHelmet(helmet.windows)),
    flat(atHelmet(helmet.room)),
    surface('wall', 860, 200, 780, { depth: 700 }),
    thing('fish-family', 908, 450, { scale: 0.82, on: 'hang' }),
    surface('hang', 0, 160, 2048, { room: 400 }),
    surface('ground', 0, 880, 2048, { depth: 60, scale: [0.85, 0.85] }),
    surface('ground', 0, 980, 2048, { depth: 60, scale: [0.95, 0.95] }),
    surface('ground', 0, 1080, 2048, { depth: 70, scale: [1.1, 1.1] }),
    flat(
      bubbles([
        [1246, 118, 15],
        [1270, 70, 22],
        [1232, 30, 12],
        [214, 470, 9],
        [250, 420, 13],
        [236, 376, 7],
        [1560, 200, 7],
        [1572, 172, 11],
        [1856, 420, 12],
        [700, 640, 9],
        [716, 600, 13],
      ]),
    ),
  ],
};

export default reef;
