/*
 * Paints a puppet theatre as strings of SVG and stacks them into one place, from the sunset
 * backdrop to the lamps on the stage front. The strings are built while the module loads, and the
 * layers at the end set the painting order, so a later entry covers an earlier one. Free surfaces
 * lie between the rows of waves and around the curtains. The spider and the tops of its threads
 * share one position and scale, so they move together.
 */
import { type Material, materials } from '../../workshop/style';
import { pool } from '../lights';
import { flat, named, type Place, solid, surface, thing } from '../place';
import { darker, Space, tiles } from '../space';

const stage = new Space([1024, 420], 660);

/** Painted rays run from the horizon to the flies. */
const sky = (() => {
  const count = 34;
  const rays = Array.from({ length: count }, (_, i) => {
    // Ray i fills the angle from i/34 to (i + 1)/34 of a half turn. Angle 0 points left, so the
    // fan opens over the upper half from -476 760 to 2524 760. A radius of 1500 reaches past the
    // corner at -40 -40, about 1331 away, so no ray ends in view.
    const [from, to] = [i, i + 1].map(k => Math.PI * (k / count));
    const end = (angle: number) =>
      `${(1024 - Math.cos(angle!) * 1500).toFixed(0)} ${(760 - Math.sin(angle!) * 1500).toFixed(0)}`;
    return `<path fill="${i % 2 ? '#FFC888' : '#F59C78'}" d="M1024 760L${end(from!)}L${end(to!)}Z"/>`;
  });
  // The plain sheet goes first, in the colour of the even rays, and fills the part below y 760
  // that the fan leaves open.
  return `<path fill="#F59C78" d="M-40 -40H2090V900H-40Z"/>${rays.join('')}<radialGradient id="horizon"><stop stop-color="#FFF4CC" stop-opacity=".8"/><stop offset="1" stop-color="#FFF0C0" stop-opacity="0"/></radialGradient><circle cx="1024" cy="760" r="520" fill="url(#horizon)"/>`;
})();

/** A sun of painted board, with a face and a rod to lower it by. */
const sun = (x: number, y: number) => {
  // Flames stand about 0.45 radians apart and are 0.4 wide at the foot, so neighbours don't touch.
  // Their feet lie at radius 94, under the gold disc of radius 100, which hides the joins. Odd
  // flames point straight out, even ones lean by 0.12.
  const points = Array.from({ length: 14 }, (_, i) => {
    const angle = (i / 14) * 2 * Math.PI;
    const at = (turn: number, far: number) =>
      `${(Math.cos(angle + turn) * far).toFixed(0)} ${(Math.sin(angle + turn) * far).toFixed(0)}`;
    return `M${at(-0.2, 94)}Q${at(-0.1, 120)} ${at(i % 2 ? 0 : 0.12, 150)}Q${at(0.14, 112)} ${at(0.2, 94)}Z`;
  });
  return `<path d="M${x} -40V${y}" stroke="#8A5A48" stroke-width="7"/><g transform="translate(${x} ${y})"><path filter="url(#ink-m)" fill="url(#coral)" d="${points.join('')}"/><circle filter="url(#ink-m)" r="100" fill="url(#gold)"/><path d="M-50 -22q14 -14 28 0M22 -22q14 -14 28 0" stroke="#9A4A2C" stroke-width="7" fill="none" stroke-linecap="round"/><path d="M-6 -20Q-16 8 0 12Q10 14 14 8" stroke="#C9802F" stroke-width="7" fill="none" stroke-linecap="round"/><path d="M-26 50Q0 66 26 50" stroke="#9A4A2C" stroke-width="7" fill="none" stroke-linecap="round"/><circle cx="-58" cy="16" r="20" fill="#F47C62" opacity=".55"/><circle cx="58" cy="16" r="20" fill="#F47C62" opacity=".55"/></g>`;
};

/**
 * The strings stay outside the scaled group: their spacing follows the size, but they remain 4
 * thick on a small cloud too. They end behind the white shape.
 */
const cloud = (x: number, y: number, size: number) =>
  `<path d="M${x - 60 * size} -40V${y - 20}M${x + 60 * size} -40V${y - 20}" stroke="#8A5A48" stroke-width="4"/><g transform="translate(${x} ${y}) scale(${size})"><path filter="url(#ink-m)" fill="url(#white)" d="M-118 34Q-150 30 -140 0Q-126 -22 -100 -14Q-92 -58 -46 -52Q-20 -84 20 -62Q62 -72 76 -34Q120 -44 132 -8Q146 26 112 34Z"/><path d="M-96 8Q-84 -12 -62 -4Q-50 12 -66 18M-10 -14Q6 -38 34 -24Q48 -4 28 6M60 14Q76 -4 96 6" stroke="#B9AED0" stroke-width="6" fill="none" stroke-linecap="round"/></g>`;

/** Islands of painted board: a lighthouse, a mountain that smokes, two palms. */
const islands = `<path filter="url(#ink-m)" fill="url(#teal)" d="M250 760Q280 640 400 620Q470 560 560 640Q660 660 690 760Z"/><path d="M330 690Q400 640 460 660M520 690Q570 670 620 710" stroke="#DDF6F2" stroke-width="7" fill="none" opacity=".7" stroke-linecap="round"/>
<path filter="url(#ink-m)" fill="url(#white)" d="M398 640L410 470H458L470 640Z"/><path fill="#F47C62" d="M402 590L406 545H462L466 590ZM409 500L411 476H457L459 500Z"/><path filter="url(#ink-s)" fill="url(#gold)" d="M404 436H464V474H404Z"/><path filter="url(#ink-s)" fill="url(#coral)" d="M394 440L434 402L474 440Z"/>
<path filter="url(#ink-m)" fill="url(#violet)" d="M1330 770Q1400 680 1440 600H1510Q1560 700 1650 770Z"/><path d="M1436 606Q1450 640 1470 624Q1484 660 1500 622L1514 606Z" fill="#F47C62"/><path filter="url(#ink-s)" fill="url(#rose)" d="M1440 596Q1410 560 1450 548Q1450 510 1490 520Q1530 510 1528 548Q1560 566 1512 596Z"/>`;

/** Waves of board, one row behind the other; they go round on a crank. */
const waves = (foot: number, size: number, material: Material, shift: number) => {
  // The size must be above zero, because the loop below steps by this length and would never end
  // with a step of 0. Size 0.8 gives waves 120 long and 59.2 high.
  const wide = 150 * size;
  const crest = 74 * size;
  const [light, , shade] = materials[material];
  const rows: string[] = [];
  const foam: string[] = [];
  // The shift moves the start to the left and so slides the crests of one row against another.
  // With size 0.8 and shift 0, 19 waves run from -80 to 2200, past the right edge.
  for (let x = -80 - shift; x < 2120; x += wide) {
    // Four curves make a wave: up to the crest, over the lip, back under it and down to the
    // trough. The last point is where the next wave begins, so the pieces join into one outline.
    rows.push(
      `Q${x + wide * 0.5} ${foot - crest * 0.1} ${x + wide * 0.56} ${foot - crest}Q${x + wide * 0.98} ${foot - crest * 1.06} ${x + wide * 0.94} ${foot - crest * 0.42}Q${x + wide * 0.84} ${foot - crest * 0.62} ${x + wide * 0.8} ${foot - crest * 0.3}Q${x + wide * 0.84} ${foot} ${x + wide} ${foot}`,
    );
    foam.push(
      `M${x + wide * 0.56} ${foot - crest + 9}Q${x + wide * 0.9} ${foot - crest} ${x + wide * 0.92} ${foot - crest * 0.56}M${x + wide * 0.2} ${foot + 30 * size}Q${x + wide * 0.5} ${foot + 12 * size} ${x + wide * 0.62} ${foot - crest * 0.5}`,
    );
  }
  // The body hangs 150 below the foot. The feet in the scene are 740, 812 and 890, so the straight
  // lower edge of the first two rows stays hidden behind the row that follows.
  const shape = `M${-80 - shift} ${foot}${rows.join('')}V${foot + 150}H${-80 - shift}Z`;
  return flat(
    `<path transform="translate(6 -9)" fill="#3B2340" opacity=".42" d="${shape}" filter="url(#blur4)"/><path fill="url(#${material}-v)" stroke="${darker(shade)}" stroke-width="2.5" d="${shape}"/><path d="${foam.join('')}" stroke="${light}" stroke-width="${9 * size}" fill="none" stroke-linecap="round"/><path d="M-40 ${foot + 62 * size}H2090" stroke="${shade}" stroke-width="5" opacity=".35"/>`,
  );
};

const boards = tiles(stage.floor(), [-1700, 1700], [0.96, 1.32], 'wood', {
  size: [3400, 0.045],
  joint: '#7A4A3A',
  gap: 3,
  lively: 0.4,
});

// ---- curtains, gathered by golden ropes ----

const velvet =
  '<linearGradient id="curtain" x2="0" y2="1"><stop stop-color="#1F7A68"/><stop offset=".5" stop-color="#2FA084"/><stop offset="1" stop-color="#1C6A60"/></linearGradient>';

/**
 * Flipping maps x to 2048 - x, so the edge at 330 becomes 1718 on the other side. The fill refers
 * to the curtain gradient by its id, which is why the layers pass velvet along with the drape.
 */
const drape = (flip: boolean) => {
  // Folds spread at the top and gather at the rope: the last one starts at 214 + 4 * 18 = 286 and
  // arrives at 214 * 0.62, about 133, by y 610.
  const folds = [30, 76, 122, 168, 214];
  return `<g transform="${flip ? 'translate(2048 0) scale(-1 1)' : ''}"><path filter="url(#room)" fill="url(#curtain)" d="M-40 -40H330Q330 330 190 560Q150 620 150 700Q170 860 200 1010H-40Z"/><g stroke="#12463F" stroke-width="13" opacity=".5" fill="none">${folds.map((x, i) => `<path d="M${x + i * 18} -40Q${x + 30 + i * 12} 330 ${x * 0.62} 610"/>`).join('')}<path d="M20 680Q24 860 16 1000M62 680Q70 860 70 1000M104 680Q116 860 124 1000"/></g><g stroke="#8FDCC0" stroke-width="6" opacity=".4" fill="none">${folds.map((x, i) => `<path d="M${x + 18 + i * 18} -40Q${x + 46 + i * 12} 330 ${x * 0.62 + 12} 600"/>`).join('')}<path d="M40 690Q46 860 40 1000M84 690Q94 860 96 1000"/></g>
<path d="M196 560Q150 620 156 704Q180 860 208 1004" stroke="#FDC544" stroke-width="11" fill="none"/><path filter="url(#ink-m)" fill="url(#gold)" d="M-40 610Q90 690 190 600L198 630Q100 728 -40 650Z"/><g filter="url(#ink-s)"><circle cx="180" cy="616" r="25" fill="url(#coral)"/><path fill="url(#gold)" d="M166 640H194L204 730H156Z"/></g><path d="M168 690V726M180 690V728M192 690V726" stroke="#C9802F" stroke-width="4"/></g>`;
};
const valance = (() => {
  const swags = Array.from({ length: 8 }, (_, i) => {
    const x = i * 292 - 146;
    return `<path fill="url(#curtain)" stroke="#0F4038" stroke-width="2" d="M${x} -40H${x + 292}V34Q${x + 146} 150 ${x} 34Z"/><path d="M${x + 30} 10Q${x + 146} 92 ${x + 262} 10M${x + 60} -20Q${x + 146} 40 ${x + 232} -20" stroke="#12463F" stroke-width="10" fill="none" opacity=".45"/><path d="M${x} 36Q${x + 146} 152 ${x + 292} 36" stroke="#FDC544" stroke-width="13" fill="none"/>`;
  });
  // The shadow repeats the swag outline in relative steps, 34 + 116 giving the same control height
  // of 150. A new width or sag has to be entered in both places. Eight swags of 292 cover -146 to
  // 2190.
  return `${velvet}<path transform="translate(0 14)" fill="#3B2340" opacity=".4" filter="url(#blur12)" d="${Array.from({ length: 8 }, (_, i) => `M${i * 292 - 146} -40h292V34q-146 116 -292 0Z`).join('')}"/>${swags.join('')}`;
})();

/** The front of the stage with its golden carving, and a lamp in every shell. */
const front = (() => {
  const carved = Array.from({ length: 9 }, (_, i) => i * 256 - 128);
  // The filter clears the middle of the rail: lamps at 960 and 1088 are 64 from the centre and
  // drop out, while 832 and 1216, at 192, just stay. That leaves 14.
  const lamps = Array.from({ length: 16 }, (_, i) => i * 128 + 64).filter(x => Math.abs(x - 1024) > 190);
  const each = (places: number[], draw: (x: number) => string) => places.map(draw).join('');
  return `<path fill="url(#cream-v)" d="M-40 1066H2090V1200H-40Z"/><g filter="url(#ink-s)"><path fill="url(#gold-v)" d="M-40 1056H2090V1080H-40Z"/><path fill="url(#teal-v)" d="${each(carved, x => `M${x + 24} 1092h208v50h-208Z`)}"/>${each(lamps, x => `<path fill="url(#gold)" d="M${x - 34} 1062Q${x - 40} 1016 ${x} 1010Q${x + 40} 1016 ${x + 34} 1062Z"/>`)}</g>
<path d="${each(carved, x => `M${x + 60} 1118q34 -28 68 0t68 0`)}" stroke="#FDC544" stroke-width="7" fill="none" stroke-linecap="round"/><path d="${each(lamps, x => `M${x} 1018v38M${x - 16} 1024l6 32M${x + 16} 1024l-6 32`)}" stroke="#C9802F" stroke-width="4"/>`;
})();

// ---- every thread ends in a hand of the spider ----

const spider = { x: 1024, y: 104, scale: 0.9 };
/**
 * Turns a point of the spider drawing into picture units; a drawn x of 620 lands on spider.x.
 * hand(62, 330) gives 1024 - 502.2 = 521.8 and 104 + 297 = 401.
 */
const hand = (x: number, y: number) => [spider.x + (x - 620) * spider.scale, spider.y + y * spider.scale] as const;
/**
 * Threads from one hand start 44 apart and centred on it, so two ends begin at -22 and +22, and a
 * single one would begin at the hand itself.
 */
const thread = ([x, y]: readonly [number, number], ...ends: [number, number][]) =>
  ends.map(([toX, toY], i) => `M${x + (i - (ends.length - 1) / 2) * 44} ${y}L${toX} ${toY}`).join('');
const threads = [
  thread(hand(62, 330), [470, 760], [540, 780]),
  thread(hand(182, 412), [600, 700], [640, 700]),
  thread(hand(450, 482), [900, 640], [968, 640]),
  thread(hand(790, 482), [1070, 520], [1210, 520]),
  thread(hand(928, 462), [1230, 600], [1330, 620]),
  thread(hand(1058, 412), [1470, 590], [1540, 590]),
].join('');

/**
 * The threads come before the spider, so its drawing covers their upper ends. The curtains follow
 * the whole show, and the stage front is painted over their lower edge. The multiply wash is clear
 * in the middle and violet at the rim, which keeps the eye on the puppets.
 */
const puppetTheatre: Place = {
  name: 'Puppet theatre',
  colours: ['coral', 'gold', 'teal', 'violet', 'cream'],
  light: {
    from: [1024, 240],
    strength: 1.05,
    lamps: 0,
    washes: [
      ['multiply', pool(1024, 700, 1300, [0.42, '#FFFAF0', 0], [1, '#4A3A80', 0.78])],
      ['soft-light', pool(1024, 1060, 1100, [0, '#FFE9A0', 0.24], [1, '#FFC070', 0])],
    ],
  },
  layers: [
    flat(sky),
    flat(cloud(1650, 400, 1), cloud(760, 210, 0.66), cloud(1240, 190, 0.6), sun(440, 330)),
    surface('hang', 200, 200, 1700),
    flat(cloud(330, 530, 0.7)),
    solid(islands),
    surface('floor', 0, 720, 2048),
    waves(740, 0.8, 'dusk', 0),
    surface('floor', 0, 800, 2048),
    waves(812, 1, 'water', 60),
    surface('floor', 0, 860, 2048),
    named('threads', flat(`<path d="${threads}" stroke="#FFF8E4" stroke-width="3" fill="none" opacity=".9"/>`)),
    waves(890, 1.15, 'sky', 20),
    flat(boards),
    surface('floor', 0, 960, 2048),
    named('threads', flat(`<path d="M1024 -40V130" stroke="#FFF8E4" stroke-width="6"/>`)),
    thing('spider-puppeteer', spider.x, spider.y, { on: 'hang', scale: spider.scale }),
    surface('hang', 0, 200, 2048),
    flat(valance),
    solid(velvet, drape(false)),
    solid(velvet, drape(true)),
    surface('wall', 0, 200, 2048, { depth: 800 }),
    surface('floor', 0, 1000, 2048),
    flat(front),
    surface('floor', 0, 1140, 2048),
  ],
};

export default puppetTheatre;
