/*
 * Paints a night view over a town: fireworks in the sky, a lit greenhouse between rows of houses,
 * and tiled roofs with a laid terrace close by. Small functions turn numbers into SVG strings, and
 * the layers at the end stack the results from far to near, with veils of dark blue laid over the
 * distant houses. Stars, confetti and roof tiles draw from one random generator, so the order in
 * which they are built decides how they look.
 */
import { type Material, materials, randomFrom } from '../../workshop/style';
import { pool, stars } from '../lights';
import { distant, type Elements, flat, named, type Place, solid, surface, thing } from '../place';
import { darker, type Span } from '../space';
import { houses } from '../street';

/**
 * The stars draw first, then the confetti, and the roof tiles last, because the slopes are built
 * when the layers below are put together. A change in the number of stars or confetti therefore
 * recolours the tiles.
 */
const random = randomFrom(88);

const sky = `
<linearGradient id="late-sky" x2="0" y2="1"><stop stop-color="#0E2456"/><stop offset=".45" stop-color="#1E5E8C"/><stop offset=".8" stop-color="#7FA8A8"/><stop offset="1" stop-color="#F7C48C"/></linearGradient><rect x="-40" y="-40" width="2130" height="800" fill="url(#late-sky)"/>
<g fill="#FFF8E4">${stars(random, 90, 480, [1, 2.4])}</g>
<path d="M-40 600Q240 470 560 560T1180 530T1700 550T2090 500V800H-40Z" fill="#2F5F7C"/><path d="M-40 660Q360 570 760 620T1500 600T2090 620V800H-40Z" fill="#2A5068"/>`;

/** A firework opens like a dahlia: rings of petals round a bright heart. */
function bloom(x: number, y: number, reach: number, colours: [string, string, string]): string {
  // Three rings, outermost first, so the inner ones lie on top. With reach 150 they run from 96 to
  // 150, 58.5 to 105 and 21 to 60, overlapping so that no gap opens. A fourth colour would give a
  // negative start, 0.64 - 0.75.
  const rings = colours.map((colour, k) => {
    const [from, to] = [reach * (0.64 - k * 0.25), reach * (1 - k * 0.3)];
    const count = 22 - k * 5;
    const petals = Array.from({ length: count }, (_, i) => {
      const turn = ((i + k * 0.5) / count) * 360;
      const wide = (reach * 0.052).toFixed(1);
      // Even petals are 8 per cent shorter than odd ones, which keeps the edge of a ring from
      // being a plain circle.
      const long = to * (0.92 + (i % 2) * 0.08);
      return `<path transform="rotate(${turn.toFixed(0)})" d="M${from.toFixed(0)} 0Q${(long * 0.9).toFixed(0)} ${-Number(wide) * 1.5} ${long.toFixed(0)} 0Q${(long * 0.9).toFixed(0)} ${Number(wide) * 1.5} ${from.toFixed(0)} 0Z"/><circle transform="rotate(${turn.toFixed(0)})" cx="${(long + reach * 0.08).toFixed(0)}" r="${(reach * 0.022).toFixed(1)}"/>`;
    });
    return `<g fill="${colour}">${petals.join('')}</g>`;
  });
  return `<g transform="translate(${x} ${y})"><circle r="${reach * 1.1}" fill="${colours[0]}" opacity=".3" filter="url(#blur40)"/>${rings.join('')}<circle r="${reach * 0.1}" fill="#FFFBE8"/></g>`;
}
const [gold, coral, teal, violet, rose, cream] = ['#FFD257', '#FF8468', '#6FE6D2', '#C3A6FF', '#FF9EC4', '#FFF4CE'];
const trail = (path: string, colour: string) =>
  `<path d="${path}" stroke="${colour}" stroke-width="6" stroke-dasharray="3 15" stroke-linecap="round" fill="none" opacity=".85"/>`;

/** The old greenhouse, small and awake in the valley. */
const greenhouse = `
<radialGradient id="welcome"><stop stop-color="#FFE08A" stop-opacity=".75"/><stop offset="1" stop-color="#FFD27A" stop-opacity="0"/></radialGradient><ellipse cx="1180" cy="640" rx="330" ry="190" fill="url(#welcome)"/><path d="M1080 730V630L1180 566L1280 630V730Z" fill="#FFE9A0"/>
<g fill="#4F9A66"><path d="M1086 730Q1084 676 1112 672Q1138 676 1140 730ZM1222 730Q1222 660 1250 656Q1276 664 1276 730ZM1154 730Q1150 640 1182 626Q1212 640 1208 730Z"/></g><g fill="#F47C62"><circle cx="1112" cy="688" r="6"/><circle cx="1184" cy="650" r="7"/><circle cx="1250" cy="676" r="6"/></g>
<path d="M1080 730V630L1180 566L1280 630V730M1080 630H1280M1130 730V600M1180 730V566M1230 730V600" stroke="#FFFCF0" stroke-width="6" fill="none"/><path fill="#2F5F50" d="M1050 770V734Q1070 710 1092 728Q1116 708 1140 728Q1162 710 1184 728Q1208 708 1230 728Q1252 712 1272 728Q1296 712 1310 736V770Z"/>`;

/** A slope of round tiles: ridge and eaves from left to right, and how high both lie. */
function slope(ridge: Span, eaves: Span, [top, low]: Span, material: Material, rows: number): string {
  const [light, base, shade] = materials[material];
  const line = darker(shade);
  // Left edge, right edge and height at a share of the way down: 0 is the ridge, 1 the eaves. The
  // rows follow a roof that widens downwards in this way.
  const at = (share: number): [number, number, number] => [
    ridge[0] + (eaves[0] - ridge[0]) * share,
    ridge[1] + (eaves[1] - ridge[1]) * share,
    top + (low - top) * share,
  ];
  const deep = (low - top) / rows;
  // Tiles are counted at the eaves, about 58 wide there, and the count holds for the whole roof,
  // so they narrow towards the ridge. Eaves from -40 to 640 give 680 / 58, rounded to 12.
  const count = Math.round((eaves[1] - eaves[0]) / 58);
  const drawn = Array.from({ length: rows }, (_, k) => {
    // Row 0 is the lowest, drawn first, so the round ends of a higher row lap over the one below.
    // They hang to about 1.18 of a row's height, which covers the seam.
    const [left, right, y] = at((rows - 1 - k) / rows);
    const wide = (right - left) / count;
    return Array.from({ length: count + (k % 2) }, (_, i) => {
      // Odd rows are shifted by half a tile and have one tile more. The limits here and in the
      // next line cut their first and last tile to halves, so the roof keeps straight sides.
      const x = Math.max(left, left + (i - (k % 2) / 2) * wide);
      const end = Math.min(right, left + (i + 1 - (k % 2) / 2) * wide);
      const tone = random();
      // About a fifth of the tiles come out light, half in the base colour and the rest in shade.
      const fill = tone < 0.2 ? light : tone < 0.7 ? base : shade;
      return `<path fill="${fill}" d="M${x.toFixed(0)} ${y.toFixed(0)}H${end.toFixed(0)}V${(y + deep * 0.8).toFixed(0)}Q${((x + end) / 2).toFixed(0)} ${(y + deep * 1.55).toFixed(0)} ${x.toFixed(0)} ${(y + deep * 0.8).toFixed(0)}Z"/>`;
    }).join('');
  });
  // Caps are about 84 wide, fitted to the ridge: 470 gives 6 caps of 78.3. They run 3 units into
  // the next one to close the joints. A ridge shorter than 42 gets none.
  const capped = Math.round((ridge[1] - ridge[0]) / 84);
  const caps = Array.from({ length: capped }, (_, i) => {
    const wide = (ridge[1] - ridge[0]) / capped;
    const x = ridge[0] + i * wide;
    return `<path fill="url(#${material})" d="M${x.toFixed(0)} ${top + 12}Q${x.toFixed(0)} ${top - 14} ${(x + wide / 2).toFixed(0)} ${top - 14}T${(x + wide + 3).toFixed(0)} ${top + 12}Z"/>`;
  });
  // The plain shape underneath shows the shade colour wherever the rounded tiles leave a gap.
  return `<path fill="${shade}" d="M${ridge[0]} ${top}H${ridge[1]}L${eaves[1]} ${low}H${eaves[0]}Z"/><g stroke="${line}" stroke-width="2">${drawn.join('')}${caps.join('')}</g>`;
}

/**
 * The foot reaches 20 below the given point before scaling, so the chimney is set into the tiles,
 * provided it is painted after its roof.
 */
const chimney = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><path filter="url(#ink-m)" fill="url(#brick)" d="M-46 -120H46V20H-46Z"/><path d="M-46 -84H46M-46 -48H46M-46 -12H46M0 -120V-84M-20 -84V-48M22 -84V-48M4 -48V-12" stroke="#8A4450" stroke-width="5" opacity=".6"/><path filter="url(#ink-s)" fill="url(#clay)" d="M-60 -142H60V-114H-60Z"/><path filter="url(#ink-s)" fill="url(#clay)" d="M-38 -186H-8L-4 -140H-42ZM8 -186H38L42 -140H4Z"/></g>`;

/** A window in the left roof: somebody's bedtime has been forgotten. */
const dormer = `
<path filter="url(#room)" fill="url(#cream)" d="M196 900V770H384V900Z"/><path fill="#FFD97A" d="M222 792H358V892H222Z"/><path d="M290 792V892M222 838H358" stroke="#FFFCF0" stroke-width="10"/><path fill="#F47C62" opacity=".85" d="M222 792H262Q254 850 222 872ZM358 792H318Q326 850 358 872Z"/><path filter="url(#room)" fill="url(#dusk)" d="M166 778L290 688L414 778L396 796L290 720L184 796Z"/>`;

/** Night lies over the houses further down. */
const dim = (y: number, opacity: number) =>
  flat(
    `<linearGradient id="dim${y}" x2="0" y2="1"><stop stop-color="#1E2468" stop-opacity="0"/><stop offset=".36" stop-color="#1E2468" stop-opacity="${opacity}"/></linearGradient><path fill="url(#dim${y})" d="M-40 ${y}H2090V1180H-40Z"/>`,
  );

/** The roof terrace is laid for a guest from very far away. */
const terrace: Elements = [
  solid(
    '<path filter="url(#room)" fill="url(#mustard)" d="M1640 880H2090V1180H1640Z"/><path filter="url(#room)" fill="url(#cream)" d="M1616 856H2090V896H1616Z"/>',
  ),
  surface('table', 1640, 840, 400, { depth: 14 }),
  solid(
    `<path filter="url(#ink-s)" fill="url(#white)" d="${Array.from({ length: 8 }, (_, i) => `M${1640 + i * 56} 880Q${1626 + i * 56} 920 ${1640 + i * 56} 950H${1662 + i * 56}Q${1676 + i * 56} 920 ${1662 + i * 56} 880Z`).join('')}"/><path filter="url(#room)" fill="url(#white)" d="M1616 862H2090V884H1616ZM1616 946H2090V970H1616Z"/>`,
  ),
];

const confetti = Array.from({ length: 110 }, () => {
  // The factor 6 has to match the number of colours in the list. Four draws go into a piece:
  // colour, x, y and turn.
  const colour = [gold, coral, teal, violet, rose, cream][Math.floor(random() * 6)];
  return `<path fill="${colour}" opacity=".85" d="M-7 -4H7V4H-7Z" transform="translate(${(random() * 2048) | 0} ${(1030 + random() * 116) | 0}) rotate(${(random() * 180) | 0})"/>`;
}).join('');

/** Lanterns over the terrace. */
const rope = '<path d="M1580 640Q1800 740 2090 640" stroke="#57303C" stroke-width="5" fill="none"/>';

/**
 * The two far rows of houses leave 1100 to 1290 open, and the greenhouse stands there. The dims
 * lie over what comes before them, so the dragon, placed after the first, is darkened by the
 * second alone. Their gradient ids contain y, so two dims need different heights. The front roof
 * has equal ridge and eaves and makes a straight band, and the confetti falls on it afterwards.
 */
const rooftops: Place = {
  name: 'Over the roofs',
  colours: ['coral', 'gold', 'teal', 'violet', 'cream'],
  light: {
    from: [900, 330],
    strength: 1.1,
    lamps: 0.3,
    washes: [
      ['multiply', pool(940, 560, 1300, [0.22, '#FFF6F0', 1], [0.6, '#B8B4E4', 1], [1, '#4E5AA8', 1])],
      ['soft-light', pool(900, 420, 900, [0, '#FFE2B0', 0.28], [1, '#FFB0A0', 0])],
      ['screen', pool(900, 320, 420, [0, '#8FF5E0', 0.2], [1, '#8FF5E0', 0])],
    ],
  },
  layers: [
    distant(sky),
    named(
      'fireworks',
      flat(
        trail('M446 730Q470 430 600 250', gold!),
        trail('M1400 700Q1420 480 1400 330', coral!),
        trail('M1900 760Q1860 500 1800 320', rose!),
        bloom(1390, 268, 150, [coral!, gold!, cream!]),
        bloom(600, 216, 104, [gold!, coral!, cream!]),
        bloom(1780, 246, 128, [rose!, violet!, cream!]),
        bloom(1640, 470, 70, [teal!, cream!, gold!]),
        bloom(120, 190, 92, [violet!, teal!, cream!]),
      ),
    ),
    surface('hang', 0, 150, 2048, { room: 500 }),
    flat('<path fill="#24345E" d="M-40 740H2090V1180H-40Z"/>'),
    houses({ from: 480, to: 1100, foot: 810, height: 120, seed: 3, lit: true }),
    flat(greenhouse),
    houses({ from: 1290, to: 2100, foot: 810, height: 140, seed: 9, lit: true }),
    dim(620, 0.42),
    thing('dragon-awake', 220, 800, { scale: 0.92, flip: true }),
    houses({ from: 520, to: 1420, foot: 1010, height: 180, seed: 5, lit: true }),
    dim(760, 0.3),
    surface('floor', 0, 740, 2048, { depth: 200 }),
    solid(slope([-40, 430], [-40, 640], [742, 1080], 'brick', 8)),
    solid(chimney(80, 760, 0.84)),
    solid(dormer),
    surface('wall', 0, 700, 700, { depth: 400 }),
    solid(slope([1370, 1600], [1290, 1700], [800, 1080], 'dusk', 7)),
    surface('floor', 1300, 800, 500, { depth: 200 }),
    flat(rope),
    surface('hang', 1560, 640, 500),
    terrace,
    thing('dandelion-chute', 880, 130, { scale: 0.62, on: 'hang' }),
    thing('moon-gardener', 962, 432, { scale: 0.5, on: 'hang' }),
    surface('hang', 0, 150, 2048, { room: 900 }),
    solid(slope([-40, 2090], [-40, 2090], [1004, 1190], 'plum', 5)),
    named('confetti', flat(confetti)),
    surface('floor', 0, 1000, 2048, { depth: 60 }),
    surface('floor', 0, 1080, 2048, { depth: 70 }),
  ],
};

export default rooftops;
