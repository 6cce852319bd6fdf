import { materials, randomFrom } from '../../workshop/style';
import { pool } from '../lights';
import { distant, type Elements, flat, named, type Place, solid, surface, thing } from '../place';
import { type Point, Space } from '../space';

const shore = new Space([1180, 372], 760, 1.14);
const sun: Point = [1490, 292];

const sky = `
<linearGradient id="late" x2="0" y2="1"><stop stop-color="#6FA9DC"/><stop offset=".45" stop-color="#BFD3E0"/><stop offset=".75" stop-color="#FFDDB0"/><stop offset="1" stop-color="#FFE9B4"/></linearGradient><rect x="-40" y="-40" width="2130" height="450" fill="url(#late)"/>
<radialGradient id="halo"><stop stop-color="#FFF0B8"/><stop offset=".35" stop-color="#FFE7A4" stop-opacity=".75"/><stop offset="1" stop-color="#FFD9A0" stop-opacity="0"/></radialGradient><g class="sun"><circle cx="${sun[0]}" cy="${sun[1]}" r="420" fill="url(#halo)"/><circle cx="${sun[0]}" cy="${sun[1]}" r="56" fill="#FFFBE2"/></g>
<g fill="#FFC9B0" opacity=".85"><path d="M560 150Q640 126 720 142T900 138Q820 170 720 166T560 150ZM860 214Q960 190 1060 206T1240 200Q1140 232 1040 226T860 214ZM1640 176Q1740 150 1830 168T2048 158V186Q1930 204 1830 196T1640 176Z"/></g>
<g fill="#FFF3E0" opacity=".9"><path d="M600 140Q680 124 760 136Q700 148 600 140ZM920 204Q1000 190 1080 200Q1000 212 920 204ZM1720 166Q1800 152 1880 164Q1800 176 1720 166Z"/></g>
<g fill="none" stroke="#7A7F9C" stroke-width="5" stroke-linecap="round"><path d="M600 232q16 -14 26 2q12 -16 28 -4M680 266q12 -10 20 2q10 -12 22 -3M550 282q10 -8 17 2q8 -10 18 -3"/></g>
<path d="M500 380Q560 330 660 336Q720 300 820 322Q900 330 980 380Z" fill="#8FA0B8"/><path d="M500 384Q600 350 700 356T980 384Z" fill="#7D9A9C"/>`;

/** The sea has drawn back: a strip of glitter, then sand that still shines. */
function lowTide(): string {
  const random = randomFrom(5);
  const glitter = Array.from({ length: 130 }, () => {
    const down = random() ** 1.3;
    const y = 382 + down * 104;
    const x = sun[0] + (random() - 0.5) * (150 + down * 420);
    const long = 8 + down * 40 * random();
    return `<path d="M${(x - long / 2).toFixed(0)} ${y.toFixed(0)}h${long.toFixed(0)}" stroke-width="${(1.6 + down * 3.4).toFixed(1)}"/>`;
  });
  const waves = Array.from({ length: 44 }, (_, i) => {
    const y = 384 + ((i * 7) % 96);
    const long = 24 + (y - 380) * 0.7;
    return `M${(random() * 2048).toFixed(0)} ${y}q${long / 2} ${-long / 12} ${long} 0`;
  });
  const ripples = Array.from({ length: 46 }, (_, i) => {
    const y = 530 + (i / 46) * 170;
    const long = 70 + random() * 190;
    return `M${(random() * 2048).toFixed(0)} ${y.toFixed(0)}q${(long / 4).toFixed(0)} -6 ${(long / 2).toFixed(0)} 0t${(long / 2).toFixed(0)} 0`;
  });
  const grains = Array.from({ length: 260 }, () => {
    const y = 690 + random() ** 0.8 * 460;
    const size = (1 + ((y - 680) / 470) * 2.4).toFixed(1);
    return `<circle cx="${(random() * 2048).toFixed(0)}" cy="${y.toFixed(0)}" r="${size}" fill="${random() < 0.5 ? '#B98552' : '#FFF3CC'}"/>`;
  });
  return `
<linearGradient id="tide" x2="0" y2="1"><stop stop-color="#8CC3D6"/><stop offset="1" stop-color="#5FA6C0"/></linearGradient><path d="M0 372H2048V520H0Z" fill="url(#tide)"/><path d="${waves.join('')}" stroke="#E8F7F2" stroke-width="2.4" fill="none" opacity=".6" stroke-linecap="round"/><g stroke="#FFF6C4" stroke-linecap="round" opacity=".9">${glitter.join('')}</g>
<linearGradient id="wet" x2="0" y2="1"><stop stop-color="#C99C80"/><stop offset=".5" stop-color="#DDB48A"/><stop offset="1" stop-color="#EFCB94"/></linearGradient>
<path d="M0 500Q240 462 520 486T1060 480T1560 494T2048 470V760H0Z" fill="#FFFDF0"/><path d="M0 508Q240 470 520 494T1060 488T1560 502T2048 478V760H0Z" fill="url(#wet)"/>
<path d="M1300 500Q1490 488 1690 498Q1640 560 1700 640Q1490 690 1280 630Q1350 560 1300 500Z" fill="#FFE9AE" opacity=".5" filter="url(#blur12)"/>
<g fill="#A9CBD6"><path d="M560 560Q700 536 860 552T1010 580Q900 606 740 596T560 560Z"/><path d="M1120 540Q1260 520 1400 536Q1440 552 1360 566T1120 540Z"/><path d="M1700 590Q1850 562 2010 580Q2048 600 1960 618T1700 590Z"/></g><g stroke="#FFF6DC" stroke-width="3" fill="none" opacity=".8"><path d="M580 566Q720 548 850 560M1150 544Q1260 530 1380 542M1730 594Q1850 574 1990 588"/></g>
<path d="${ripples.join('')}" stroke="#A97C62" stroke-width="3" fill="none" opacity=".35" stroke-linecap="round"/>
<linearGradient id="dry" x2="0" y2="1"><stop stop-color="#F4D49C"/><stop offset="1" stop-color="#E6B878"/></linearGradient>
<path d="M0 640Q300 660 620 690T1240 700T2048 650V1152H0Z" fill="url(#dry)"/><path d="M0 646Q300 666 620 696T1240 706T2048 656" stroke="#FFF0C8" stroke-width="5" fill="none" opacity=".7"/>
<g stroke="#C9935C" stroke-width="5" fill="none" opacity=".3" stroke-linecap="round"><path d="M60 960Q260 930 460 964M700 880Q900 858 1100 886M1500 930Q1700 900 1960 934M300 1080Q520 1050 760 1084M1080 1110Q1300 1084 1560 1112M20 820Q90 806 160 818"/></g><g opacity=".5">${grains.join('')}</g>`;
}

/** Somebody walked from the hut to the boat and back, in no hurry. */
function footprints(): string {
  const steps = Array.from({ length: 15 }, (_, i) => {
    const along = i / 14;
    const [x, y] = [560 + along * 620, 1010 - Math.sin(along * Math.PI) * 50 + along * 20];
    return `<ellipse cx="${x.toFixed(0)}" cy="${(y + (i % 2) * 20).toFixed(0)}" rx="13" ry="6" transform="rotate(-8 ${x.toFixed(0)} ${y.toFixed(0)})"/>`;
  });
  return `<g fill="#B07C4C" opacity=".55">${steps.join('')}</g>`;
}

const [hutX, hutZ, deck] = [-1530, 1.34, 70];

/** The striped hut on its posts: doors wide open, a shelf inside, a porch in front. */
function hut(): Elements {
  const stripe = (i: number) => `<path d="M${i * 64} 0H${i * 64 + 32}V470H${i * 64}Z" fill="url(#coral)"/>`;
  const posts = [0, 190, 380, 540].map(x => shore.boxDrawing(hutX + x, 0, hutZ - 0.14, [36, deck, 0.04], 'oak'));
  const gable = `
<path filter="url(#room)" fill="url(#cream)" d="M0 0H576V470H0Z"/><g opacity=".92">${Array.from({ length: 9 }, (_, i) => stripe(i)).join('')}</g>
<path filter="url(#room)" fill="url(#cream)" d="M-6 4L288 -214L582 4Z"/><circle filter="url(#room)" cx="288" cy="-76" r="42" fill="url(#sky)"/><path d="M288 -118V-34M246 -76H330" stroke="#FFFCF0" stroke-width="9"/>
<path fill="#4A3048" d="M190 92H392V470H190Z"/><path d="M190 92H392V130H190Z" fill="#2E1E34" opacity=".6"/>
<path filter="url(#room)" fill="url(#water)" d="M174 76H190V470H174ZM392 76H408V470H392ZM174 76H408V92H174Z"/>
<path filter="url(#room)" fill="url(#water)" d="M174 84L60 104V486L174 470ZM408 84L522 104V486L408 470Z"/><g fill="none" stroke="#DDF6F2" stroke-width="6" opacity=".75"><path d="M158 112L78 126V260L158 250ZM158 280L78 290V450L158 440ZM424 112L504 126V260L424 250ZM424 280L504 290V450L424 440Z"/></g>`;
  const roof = `<path filter="url(#room)" fill="url(#water)" d="M288 -252L640 16L612 50L288 -196L-36 50L-64 16Z"/><path d="M288 -236L620 16" stroke="#DDF6F2" stroke-width="6" opacity=".7"/>`;
  const slope = shore.face([
    [hutX + 288, deck + 714, hutZ],
    [hutX + 288, deck + 714, hutZ + 0.34],
    [hutX + 632, deck + 440, hutZ + 0.34],
    [hutX + 632, deck + 440, hutZ],
  ]);
  const boards = [0.05, 0.1, 0.15, 0.2, 0.25].map(z => {
    const [low, high] = [shore.at(hutX + 576, deck, hutZ + z), shore.at(hutX + 576, deck + 470, hutZ + z)];
    return `M${low.join(' ')}L${high.join(' ')}`;
  });
  return [
    flat(
      `<path d="${shore.face([
        [hutX - 20, 0, hutZ - 0.16],
        [hutX + 700, 0, hutZ - 0.16],
        [hutX + 760, 0, hutZ + 0.3],
        [hutX, 0, hutZ + 0.3],
      ])}" fill="#3B2340" opacity=".5" filter="url(#blur12)"/>`,
    ),
    solid(
      shore.boxDrawing(hutX, deck, hutZ, [576, 470, 0.3], 'clay'),
      `<path d="${boards.join('')}" stroke="${materials.brick[2]}" stroke-width="4" opacity=".55"/>`,
      `<path d="${slope}" fill="${materials.water[2]}" stroke="#2B4F80" stroke-width="2"/>`,
    ),
    solid(shore.facing(hutX, deck + 470, hutZ, gable)),
    solid(
      `<path filter="url(#ink-s)" fill="url(#wood)" d="M${shore.at(hutX + 192, deck + 196, hutZ).join(' ')}h148v13h-148Z"/>`,
    ),
    surface('shelf', 184, 745, 146, { scale: [0.78, 0.78], room: 150, shade: 0.2 }),
    surface('shelf', 184, 880, 146, { scale: [0.78, 0.78], room: 150, shade: 0.2 }),
    solid(shore.facing(hutX, deck + 470, hutZ - 0.01, roof)),
    solid(...posts),
    solid(
      shore.boxDrawing(hutX - 30, deck - 24, hutZ - 0.16, [640, 26, 0.17], 'wood'),
      shore.boxDrawing(hutX + 180, 22, hutZ - 0.22, [230, 20, 0.06], 'wood'),
    ),
    shore.ledge('floor', hutX - 10, deck, [hutZ - 0.15, hutZ], 600, { room: 260 }),
  ];
}

/** What the tide left behind: a pool that holds the sky. */
const tidePool = `
<linearGradient id="pool-sky" x2="1" y2=".3"><stop stop-color="#5BA7BC"/><stop offset=".6" stop-color="#8ECBD0"/><stop offset="1" stop-color="#FFE3A6"/></linearGradient>
<path d="M1064 990C1060 950 1150 948 1210 936C1290 916 1360 934 1430 930C1520 926 1604 950 1600 984C1600 1018 1510 1020 1450 1036C1360 1056 1290 1040 1220 1044C1130 1046 1066 1026 1064 990Z" fill="#B98552"/><path d="M1080 992C1080 960 1160 958 1218 946C1294 928 1360 944 1428 940C1510 936 1586 958 1584 986C1582 1010 1506 1012 1446 1026C1360 1044 1290 1030 1222 1032C1140 1034 1080 1020 1080 992Z" fill="url(#pool-sky)"/>
<path d="M1120 984Q1200 966 1300 972M1350 1012Q1440 1014 1520 992M1190 1014Q1240 1022 1310 1018M1440 964Q1490 958 1540 968" stroke="#FDFFF0" stroke-width="4" fill="none" stroke-linecap="round" opacity=".8"/>`;

const beach: Place = {
  name: 'Beach at low tide',
  colours: ['coral', 'water', 'gold', 'cream', 'teal'],
  light: {
    from: sun,
    strength: 1.15,
    lamps: 0,
    washes: [
      ['multiply', pool(1180, 560, 1400, [0.4, '#fff', 0], [1, '#8A5C9C', 0.66])],
      ['soft-light', pool(sun[0], sun[1] + 60, 1250, [0, '#FFD68A', 0.55], [1, '#FFB070', 0.12])],
      ['screen', pool(sun[0], sun[1], 620, [0, '#FFD890', 0.34], [1, '#FFB060', 0])],
    ],
  },
  layers: [
    named('sky', distant(sky)),
    flat(lowTide()),
    thing('lighthouse', 770, 176, { scale: 0.31, on: 'hang' }),
    named(
      'haze',
      flat('<ellipse cx="770" cy="270" rx="90" ry="130" fill="#FFE3C0" opacity=".42" filter="url(#blur40)"/>'),
    ),
    thing('boat', 1270, 574, { scale: 0.2, a: 'coral', on: 'ground' }),
    surface('ground', 560, 600, 1480, { depth: 30, scale: [0.5, 0.5] }),
    flat(footprints()),
    thing('net-rack', 790, 716, { scale: 0.78 }),
    surface('wall', 600, 500, 360, { depth: 180, wall: false }),
    hut(),
    surface('wall', 30, 340, 480, { depth: 260, wall: true }),
    surface('lean', 470, 880, 130),
    surface('ground', 540, 740, 1480, { depth: 40, room: 200, scale: [0.74, 0.74] }),
    thing('row-boat', 1130, 872, { scale: 0.84, a: 'teal', top: { room: 200, depth: 14 } }),
    surface('ground', 560, 890, 1460, { depth: 60, room: 240, scale: [0.95, 0.95] }),
    thing('parasol', 1800, 1000, { scale: 1, a: 'coral' }),
    thing('deck-chair', 1800, 1016, { scale: 0.98, a: 'sky' }),
    flat(tidePool),
    surface('ground', 1080, 960, 500, { depth: 40, room: 160 }),
    thing('sandcastle', 790, 1052, { scale: 0.94 }),
    surface('ground', 20, 1060, 1980, { depth: 70, room: 240, scale: [1.1, 1.1] }),
    flat(
      `<g filter="url(#near)" fill="${materials.moss[2]}"><path d="M-20 1180Q0 1000 -30 900Q60 1010 50 1180ZM40 1180Q60 1040 130 950Q100 1080 90 1180ZM90 1180Q120 1090 210 1040Q150 1110 130 1180ZM2068 1180Q2030 1020 2070 920Q1990 1030 2000 1180ZM2010 1180Q1990 1060 1920 980Q1950 1090 1960 1180ZM1960 1180Q1930 1100 1850 1060Q1900 1120 1920 1180Z"/></g>`,
    ),
  ],
};

export default beach;
