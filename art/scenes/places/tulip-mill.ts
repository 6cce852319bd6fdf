import { type Material, materials, randomFrom } from '../../workshop/style';
import { pool } from '../lights';
import { distant, flat, named, type Place, solid, surface } from '../place';

const horizon = 452;
const [hubX, hubY, reach] = [1200, 392, 340];

const cloud = (x: number, y: number, size: number) =>
  `<path transform="translate(${x} ${y}) scale(${size})" d="M20 14C-22 12 -18 -36 26 -34C24 -66 66 -80 88 -60C100 -104 176 -110 194 -62C222 -78 256 -60 254 -34C300 -40 318 10 280 14C220 20 80 20 20 14Z"/>`;

const farMill = (x: number, size: number) =>
  `<g transform="translate(${x} ${horizon}) scale(${size})"><path d="M-16 0L-10 -62H10L16 0Z" fill="#8E7FA8"/><path d="M-12 -60Q0 -80 12 -60Z" fill="#6F6390"/><path d="M-34 -90L34 -28M34 -90L-34 -28" stroke="#7A6C9A" stroke-width="5"/></g>`;

const morning = `
<linearGradient id="dutch" x2="0" y2="1"><stop stop-color="#5FB4DC"/><stop offset=".55" stop-color="#BFE6E4"/><stop offset="1" stop-color="#FFE9D0"/></linearGradient><rect x="-40" y="-40" width="2130" height="560" fill="url(#dutch)"/>
<g fill="#F3C9D6">${cloud(40, 316, 1.3)}${cloud(484, 270, 0.87)}${cloud(1566, 200, 1.06)}${cloud(1284, 420, 0.68)}</g><g fill="#FFFBF2">${cloud(40, 302, 1.3)}${cloud(484, 259, 0.87)}${cloud(1566, 188, 1.06)}${cloud(1284, 412, 0.68)}</g>
<path d="M-40 ${horizon}Q300 424 700 440T1400 436T2090 444V540H-40Z" fill="#9CC0A8"/>
${[20, 52, 88, 118, 660, 690, 716, 1010, 1044, 1530, 1560].map((x, i) => `<ellipse cx="${x}" cy="${horizon - 34}" rx="13" ry="${40 + (i % 3) * 8}" fill="#7FA896"/>`).join('')}
${farMill(300, 1)}${farMill(430, 0.7)}${farMill(860, 0.8)}`;

/** Tulips in stripes that all run to one point of the horizon. */
const fields = (() => {
  const random = randomFrom(8);
  const colours: Material[] = ['coral', 'gold', 'rose', 'violet', 'white', 'coral', 'mustard', 'rose'];
  const [vanish, count] = [760, 48];
  const edge = (i: number, y: number) => vanish + (i - count / 2) * (y - horizon + 16) * 0.72;
  const bands: string[] = [];
  const heads: string[] = [];
  for (let i = 0; i < count; i++) {
    const [, base, shade] = materials[colours[i % 8]!];
    const [near, far] = [840, horizon];
    bands.push(
      `<path d="M${edge(i, far)} ${far}L${edge(i + 0.84, far)} ${far}L${edge(i + 0.84, near)} ${near}L${edge(i, near)} ${near}Z" fill="${shade}"/><path d="M${edge(i, far)} ${far}L${edge(i + 0.84, far)} ${far}L${edge(i + 0.84, 520)} 520L${edge(i, 520)} 520Z" fill="${base}"/>`,
    );
  }
  for (let y = 492, size = 0.2; y < 830; y += size * 34, size = (y - horizon) / 300) {
    for (let i = 0; i < count; i++) {
      const [light, base, shade] = materials[colours[i % 8]!];
      const [from, to] = [edge(i + 0.06, y), edge(i + 0.78, y)];
      for (let x = from; x <= to; x += size * 34) {
        if (x < -20 || x > 2070) continue;
        heads.push(
          `<path d="M0 4C-13 4 -14 -11 -10 -23L-4 -16L0 -26L4 -16L10 -23C14 -11 13 4 0 4Z" fill="${random() < 0.3 ? light : base}" stroke="${shade}" stroke-width="1.5" transform="translate(${x.toFixed(0)} ${(y + random() * 4).toFixed(0)}) scale(${(size * 1.15).toFixed(2)})"/>`,
        );
      }
    }
  }
  return `<path d="M-10 ${horizon}H2060V860H-10Z" fill="#5E9A5C"/>${bands.join('')}${heads.join('')}`;
})();

const water = `
<linearGradient id="bank" x2="0" y2="1"><stop stop-color="#A9CF6C"/><stop offset="1" stop-color="#5E9E58"/></linearGradient><path d="M-10 776Q300 752 700 764T1500 760T2060 762V880H-10Z" fill="url(#bank)"/>
<linearGradient id="canal" x2="0" y2="1"><stop stop-color="#3F93A8"/><stop offset=".3" stop-color="#6CC3D0"/><stop offset="1" stop-color="#A4E2DE"/></linearGradient><path d="M-10 848H2060V1020H-10Z" fill="url(#canal)"/><path d="M-10 836H2060V856H-10Z" fill="#B98A62"/><path d="M-10 852H2060V862H-10Z" fill="#5A3A44" opacity=".55"/>
<path d="M40 900H190M300 886H380M900 884H1020M1110 930H1260M1380 890H1500M1620 940H1780M1860 896H1990M620 944H700" stroke="#F2FFFA" stroke-width="6" stroke-linecap="round" opacity=".7"/>`;

const near = `
<linearGradient id="lawn" x2="0" y2="1"><stop stop-color="#B9D878"/><stop offset="1" stop-color="#6CAA5C"/></linearGradient><path d="M-10 990Q240 966 520 984T1100 982T1660 984T2060 978V1160H-10Z" fill="#3F7F50"/><path d="M-10 998Q240 974 520 992T1100 990T1660 992T2060 986V1160H-10Z" fill="url(#lawn)"/>`;

// ---- the mill ----

/** The hamster's wheel drives the mill whenever there is no wind. */
const belt = '<path d="M560 580L1090 636M560 612L1090 682" stroke="#7A4238" stroke-width="8"/>';

const pane = (x: number, y: number) =>
  `<g filter="url(#ink-s)"><path fill="url(#white)" d="M${x - 26} ${y}h52v64h-52Z"/><path fill="url(#coral)" d="M${x - 48} ${y}h20v64h-20ZM${x + 28} ${y}h20v64h-20Z"/></g><path d="M${x - 18} ${y + 8}h15v22h-15ZM${x + 3} ${y + 8}h15v22h-15ZM${x - 18} ${y + 36}h15v20h-15ZM${x + 3} ${y + 36}h15v20h-15Z" fill="#5C8CA8"/>`;

const thatch = Array.from({ length: 9 }, (_, i) => {
  const y = 420 + i * 22;
  const half = 96 + (y - 400) * 0.26;
  return `M${hubX - half} ${y}Q${hubX} ${y + 16} ${hubX + half} ${y}`;
}).join('');

const bricks = Array.from({ length: 8 }, (_, i) => {
  const y = 640 + i * 22;
  const half = 160 + (y - 620) * 0.13;
  const joints = Array.from({ length: 9 }, (_, k) => `M${hubX - half + 18 + (i % 2) * 18 + k * 37} ${y}v22`).join('');
  return `M${hubX - half} ${y}H${hubX + half}${joints}`;
}).join('');

const mill = `
<path filter="url(#room)" fill="url(#brick)" d="M${hubX - 160} 610H${hubX + 160}L${hubX + 186} 810H${hubX - 186}Z"/><path d="${bricks}" stroke="#7A3F48" stroke-width="2.5" opacity=".4" fill="none"/>
<path filter="url(#room)" fill="url(#oak)" d="M${hubX - 94} 390H${hubX + 94}L${hubX + 150} 618H${hubX - 150}Z"/><path d="${thatch}" stroke="#57303C" stroke-width="5" opacity=".35" fill="none"/>
${pane(1200, 516)}<path filter="url(#ink-m)" fill="url(#teal)" d="M1150 810V720Q1150 672 1200 672Q1250 672 1250 720V810Z"/><path d="M1200 676V806M1164 740H1236" stroke="#2A5F68" stroke-width="5" opacity=".6"/>`;

const cap = `<path filter="url(#room)" fill="url(#teal)" d="M${hubX - 116} 412Q${hubX - 116} 290 ${hubX} 284Q${hubX + 116} 290 ${hubX + 116} 412Q${hubX} 432 ${hubX - 116} 412Z"/><path d="M${hubX - 104} 384Q${hubX} 404 ${hubX + 104} 384" stroke="#DDF6F2" stroke-width="8" fill="none" opacity=".7"/>`;

const posts = Array.from({ length: 11 }, (_, i) => `M${hubX - 216 + i * 42} 566h10v56h-10Z`).join('');
const gallery = [
  solid(
    `<path filter="url(#room)" fill="url(#wood)" d="M${hubX - 226} 618H${hubX + 226}L${hubX + 204} 646H${hubX - 204}Z"/>`,
  ),
  surface('shelf', hubX - 210, 620, 420, { depth: 8 }),
  solid(
    `<g filter="url(#ink-s)" fill="url(#white)"><path d="${posts}"/><path d="M${hubX - 226} 560H${hubX + 226}V572H${hubX - 226}Z"/></g>`,
  ),
];

const sails = (() => {
  const lattice = Array.from({ length: 9 }, (_, i) => `M8 ${-90 - i * 29}H72`).join('');
  const sail = (turn: number, cloth: Material) =>
    `<g transform="translate(${hubX} ${hubY}) rotate(${turn})"><path filter="url(#ink-s)" fill="url(#${cloth})" d="M8 -330H68V-${turn % 180 ? 190 : 130}Q40 -180 8 -200Z"/><path d="${lattice}M40 -90V-330" stroke="#FFF6E4" stroke-width="6"/><path filter="url(#ink-s)" fill="none" stroke="url(#wood)" stroke-width="8" d="M8 -88H72V-334H8"/><path filter="url(#ink-s)" fill="url(#brown)" d="M-8 0L-6 -${reach}H8L10 0Z"/></g>`;
  return `${sail(45, 'coral')}${sail(135, 'cream')}${sail(225, 'coral')}${sail(315, 'cream')}<circle filter="url(#ink-s)" cx="${hubX}" cy="${hubY}" r="34" fill="url(#gold-o)"/><circle cx="${hubX}" cy="${hubY}" r="11" fill="#B8701E"/>`;
})();

// ---- the cheese shop ----

const gable = 'M1612 800V430H1656V376H1700V322H1744V268H1790V222H1872V268H1916V322H1960V376H2004V430H2048V800Z';
const house = `
<path filter="url(#room)" fill="url(#clay)" d="${gable}"/><path d="M1606 430H1660M1650 376H1704M1694 322H1748M1738 268H1794M1784 222H1878M1868 268H1922M1912 322H1966M1956 376H2010M2000 430H2054" stroke="#FFF9EE" stroke-width="13"/>
${pane(1760, 400)}${pane(1902, 400)}<circle filter="url(#ink-s)" cx="1831" cy="306" r="30" fill="url(#white)"/><circle cx="1831" cy="306" r="20" fill="#5C8CA8"/><path d="M1831 286V326M1811 306H1851" stroke="#FFF9EE" stroke-width="5"/>
<path filter="url(#ink-m)" fill="url(#white)" d="M1640 540H2020V762H1640Z"/><path fill="#5B3444" d="M1656 556H2004V750H1656Z"/><path fill="#FFCF8A" opacity=".16" d="M1656 556H2004V750H1656Z"/>`;
const boards = '<path filter="url(#ink-s)" fill="url(#wood)" d="M1652 642H2008V656H1652ZM1630 746H2030V770H1630Z"/>';
const awning = Array.from({ length: 8 }, (_, i) => {
  const [x, cloth] = [1618 + i * 53, i % 2 ? 'cream' : 'mustard'];
  return `<path fill="url(#${cloth}-v)" stroke="${materials[cloth as Material][2]}" stroke-width="1.5" d="M${x + 6} 500H${x + 53}L${x + 53} 566Q${x + 26} 594 ${x} 566Z"/>`;
}).join('');

const tulipMill: Place = {
  name: 'Tulip mill',
  colours: ['coral', 'gold', 'rose', 'violet', 'teal'],
  light: {
    from: [560, 90],
    strength: 0.85,
    lamps: 0,
    washes: [
      ['multiply', pool(960, 560, 1340, [0.4, '#FFFAF2', 1], [1, '#8C84C0', 1])],
      ['soft-light', pool(600, 120, 1300, [0, '#FFF0C0', 0.24], [1, '#FFC8B0', 0.04])],
    ],
  },
  layers: [
    distant(morning),
    flat(fields),
    named('bank', flat(water)),
    solid(house),
    surface('shelf', 1656, 642, 350),
    solid(boards),
    surface('shelf', 1640, 748, 380),
    solid(awning),
    named('belt', solid(belt)),
    surface('ground', 0, 790, 2048),
    solid(mill),
    surface('wall', 1010, 400, 380, { depth: 400 }),
    gallery,
    solid(cap, sails),
    surface('hang', 900, 150, 600),
    surface('ground', 0, 830, 2048),
    surface('ground', 0, 920, 2048),
    named('lawn', flat(near)),
    surface('ground', 0, 1020, 2048),
    surface('ground', 0, 1090, 2048),
  ],
};

export default tulipMill;
