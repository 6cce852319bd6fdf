/*
 * Paints a forest with a great tree whose boughs carry three open rooms, each with its own deck
 * and roof, and a vault in the trunk. Backdrop, tree, rooms and leaf fringes are SVG strings in
 * one set of picture coordinates, so parts fit together by matching numbers, not by any link
 * between them. room() and deck() turn such numbers into layers, and the Place lists them from the
 * far forest to the nearest leaves. One seeded generator serves the trunks, then the moss, then
 * each call of leaves(), so the order of these steps decides what each looks like.
 */
import { type Material, materials, randomFrom } from '../../workshop/style';
import { vine } from '../greenery';
import { pool, shafts } from '../lights';
import { distant, flat, type Place, solid, surface } from '../place';
import { garland } from '../street';

const random = randomFrom(14);

/** Trunks behind trunks, paler with every row. */
const rows = (
  [
    ['#DDEBA8', 30, 11],
    ['#C3DE9C', 46, 8],
    ['#A3CB92', 66, 5],
  ] as const
).map(([fill, wide, count]) => {
  const trunks = Array.from({ length: count }, (_, i) => {
    // Cuts the width into equal slots and keeps each trunk's left edge within the middle 60
    // percent of its slot. With 11 trunks a slot is about 186 wide, so two left edges are at least
    // 74 apart, and chance can't pile the trunks up.
    const x = ((i + 0.2 + random() * 0.6) * 2048) / count;
    // The foot spreads from 0.3 of the width left of x to 1.3 right of it, so a trunk 30 wide
    // stands on 48. The feet end at y 980, where the moss layer covers them.
    return `M${x | 0} -20H${(x + wide) | 0}Q${(x + wide * 0.9) | 0} 700 ${(x + wide * 1.3) | 0} 980H${(x - wide * 0.3) | 0}Q${(x + wide * 0.1) | 0} 700 ${x | 0} -20Z`;
  });
  return `<path d="${trunks.join('')}" fill="${fill}"/>`;
});

/**
 * The crowns step 110 units from x -20 to 2070, past both sides, and their three heights and sizes
 * repeat so that the row doesn't look ruled.
 */
const forest = `
<radialGradient id="glade" cx=".56" cy=".42" r=".8"><stop stop-color="#FFF6B8"/><stop offset=".4" stop-color="#DDEB9C"/><stop offset="1" stop-color="#6CB08C"/></radialGradient><rect x="-40" y="-40" width="2130" height="1240" fill="url(#glade)"/>${rows.join('')}
<g opacity=".75">${Array.from({ length: 20 }, (_, i) => `<use href="#crown-${i % 2 ? 'leaf' : 'moss'}" transform="translate(${i * 110 - 20} ${820 + (i % 3) * 30}) scale(${1.3 + (i % 3) * 0.3})"/>`).join('')}</g>`;

/**
 * Tufts grow with y, from about 0.83 at 910 to 1.05 at 1150, so lower ones look nearer.
 */
const moss = `
<linearGradient id="moss-floor" x2="0" y2="1"><stop stop-color="#A8C862"/><stop offset="1" stop-color="#4F8F58"/></linearGradient><path d="M-40 900Q400 868 900 892T1600 880T2090 896V1200H-40Z" fill="url(#moss-floor)"/><path d="M760 1000Q900 980 1010 1010Q1120 1060 1060 1200H560Q600 1080 760 1000Z" fill="#DDBB82" opacity=".8"/>
${Array.from({ length: 90 }, () => {
  const y = 910 + random() * 240;
  return `<path d="M-14 0Q-20-16-26-20Q-14-18-8-2Q-10-22-14-32Q-2-22 0-2Q4-24 12-30Q10-16 8-2Q14-16 24-18Q16-10 14 0Z" fill="${random() < 0.5 ? '#3F7F50' : '#C4DC7C'}" fill-opacity=".5" transform="translate(${(random() * 2048) | 0} ${y | 0}) scale(${(y / 1100).toFixed(2)})"/>`;
}).join('')}`;

/** The old tree with a bough for every house, and a second one where the bridge ends. */
const tree = `
<g fill="url(#oak)" stroke="#5B3438" stroke-width="3"><path d="M620 -40H980Q940 300 960 560Q1200 690 1530 690L1530 742Q1180 760 968 700Q980 860 1080 960Q1010 1000 940 970Q860 1040 780 984Q690 1040 640 970Q560 1010 500 960Q640 860 632 720Q340 740 30 690V650Q420 670 640 560Q660 260 620 -40Z"/><path d="M1948 -40H2090V1010Q2000 1000 1900 960Q1968 860 1964 640Q1980 300 1948 240Q1760 250 1590 200L1594 172Q1790 196 1938 120Z"/></g>
<g stroke="#57303C" stroke-width="8" opacity=".36" fill="none" stroke-linecap="round"><path d="M690 470Q700 640 670 800M900 480Q890 620 920 780M740 640Q748 720 736 780M860 640Q856 690 866 740M1100 690Q1280 726 1480 716M560 670Q340 704 120 674M2010 160Q1996 420 2016 760M2034 420V900"/></g>`;

/** The squirrel's bank: its door is as thick as the tree. */
const vault = `
<path filter="url(#ink-m)" fill="url(#iron)" d="M668 1000V880Q672 772 800 768Q930 772 934 880V1000Z"/><path fill="#4A2A38" d="M690 1000V884Q696 792 800 790Q906 792 912 884V1000Z"/><radialGradient id="hoard" cx=".5" cy=".8" r=".7"><stop stop-color="#FFD27A"/><stop offset="1" stop-color="#FFC46A" stop-opacity="0"/></radialGradient><path fill="url(#hoard)" d="M690 1000V884Q696 792 800 790Q906 792 912 884V1000Z"/>`;
/**
 * Drawn round its own centre and then moved to (604, 892). The narrow ellipse makes a round door
 * look swung open, and its right edge at 670 just meets the vault frame at 668. The bolts lie
 * between the inner ring and the rim.
 */
const vaultDoor = `<g transform="translate(604 892)"><ellipse filter="url(#ink-m)" rx="66" ry="106" fill="url(#tin)"/><ellipse rx="48" ry="82" fill="none" stroke="#6E869C" stroke-width="6"/><g fill="#5A5F78"><circle cy="-92" r="6"/><circle cy="92" r="6"/><circle cx="-56" r="6"/><circle cx="56" r="6"/></g><path d="M-30 -40L30 40M30 -40L-30 40M0 -50V50" stroke="#C9802F" stroke-width="9" stroke-linecap="round"/><ellipse filter="url(#ink-s)" rx="17" ry="24" fill="url(#gold)"/></g>`;

/**
 * Measures are picture units, with y growing downward, so top must be the smaller number.
 */
interface Room {
  /**
   * The left edge of the room; the frame sticks out 16 units further.
   */
  x: number;
  /** Its ceiling and its floor. */
  y: [top: number, foot: number];
  width: number;
  wall: string;
  /**
   * Finished SVG markup in picture coordinates. It is neither moved nor clipped to the room, so
   * moving a room means redrawing its pattern as well.
   */
  pattern: string;
}

/** A room without its front wall. */
const room = ({ x, y: [top, foot], width, wall, pattern }: Room) => {
  const [high, right] = [foot - top, x + width];
  // Wall, then pattern, then a soft shadow under the ceiling and down the sides, then the wooden
  // frame over the edges. The two surfaces come last, so what is placed on them stands in front of
  // the frame. The frame has no bottom beam: a deck() at the same y as foot closes the room.
  return [
    flat(
      `<path fill="${wall}" d="M${x} ${top}H${right}V${foot}H${x}Z"/>${pattern}<path d="M${x} ${top}H${right}V${top + 34}H${x}ZM${x} ${top}h30v${high}h-30ZM${right - 30} ${top}h30v${high}h-30Z" fill="#3B2340" opacity=".3" filter="url(#blur12)"/>`,
    ),
    solid(
      `<path filter="url(#room)" fill="url(#wood)" d="M${x - 16} ${top - 10}h26V${foot}h-26ZM${right - 10} ${top - 10}h26V${foot}h-26ZM${x - 16} ${top - 14}H${right + 16}v22H${x - 16}Z"/>`,
    ),
    surface('wall', x, top, width, { depth: high }),
    surface('floor', x, foot, width),
  ];
};

const deck = (x: number, y: number, width: number, material: Material = 'wood') => {
  // Seams stand 74 apart, starting 60 in. Rounding the count down keeps the last one at least 14
  // units from the end: a deck 460 wide gets 6 seams, the last at 430. Below 74 there are none.
  const boards = Array.from({ length: Math.floor(width / 74) }, (_, i) => `M${x + 60 + i * 74} ${y}v30`).join('');
  // The planks run from 4 units above y to 28 below, which covers the bottom edge of a room whose
  // foot is y.
  return solid(
    `<path filter="url(#room)" fill="url(#${material})" d="M${x} ${y - 4}h${width}v32h${-width}Z"/><path d="${boards}" stroke="${materials[material][2]}" stroke-width="4"/>`,
  );
};

const stars = Array.from({ length: 16 }, (_, i) => {
  // Rows of six, so 16 stars make rows of 6, 6 and 4. Odd columns shift 12 to the right, and the
  // last column ends near x 441, inside the room that stops at 460.
  const [x, y] = [90 + (i % 6) * 66 + (i % 2) * 12, 420 + Math.floor(i / 6) * 76];
  return `<path d="M${x} ${y - 9}L${x + 3} ${y - 3}L${x + 9} ${y}L${x + 3} ${y + 3}L${x} ${y + 9}L${x - 3} ${y + 3}L${x - 9} ${y}L${x - 3} ${y - 3}Z" fill="#C9B8F0"/>`;
}).join('');
/** His floor is our ceiling. */
const upsideDown = `${stars}<path fill="#C88A58" d="M60 372H460V400H60Z"/><path d="M130 372v28M210 372v28M290 372v28M370 372v28" stroke="#7A4238" stroke-width="4"/><path fill="#7C5FB4" d="M60 400H460V412H60Z"/>`;

/**
 * Starts at y 236, a little above the room's top at 240; the frame's beam covers the excess.
 */
const stripes = Array.from({ length: 12 }, (_, i) => `M${596 + i * 42} 236h18v214h-18Z`).join('');
/**
 * Eight columns and five rows of tiles 40 wide with gaps of 6. They fill x 1150 to 1512 in a room
 * from 1146 to 1516. The last row ends at 708, 4 below the foot, and is hidden by the deck painted
 * afterwards.
 */
const tilesBlue = Array.from(
  { length: 40 },
  (_, i) => `M${1150 + (i % 8) * 46} ${484 + Math.floor(i / 8) * 46}h40v40h-40Z`,
).join('');

/** Roofs of whatever was at hand: a toadstool, a rowing boat, somebody's umbrella. */
const toadstool = `<path filter="url(#room)" fill="url(#coral)" d="M0 366Q20 196 260 186Q500 196 520 366Q260 402 0 366Z"/><g fill="#FFF9EE"><ellipse cx="130" cy="276" rx="32" ry="24"/><ellipse cx="250" cy="236" rx="38" ry="24"/><ellipse cx="372" cy="280" rx="34" ry="26"/><ellipse cx="216" cy="330" rx="27" ry="17"/><ellipse cx="446" cy="338" rx="24" ry="15"/><ellipse cx="64" cy="342" rx="20" ry="12"/></g>`;
/**
 * Wider than the room below it, 516 to 1154 against 590 to 1090, and its rim hangs over the top
 * beam, so it must be painted after that room.
 */
const boat = `<path filter="url(#room)" fill="url(#teal)" d="M528 236Q590 152 740 142H930Q1080 152 1142 236Q840 262 528 236Z"/><path d="M566 204Q840 226 1104 204M620 172Q840 188 1050 172" stroke="#DDF6F2" stroke-width="7" fill="none" opacity=".7"/><path filter="url(#ink-m)" fill="url(#cream)" d="M516 230Q840 258 1154 230L1150 252Q840 280 520 252Z"/>`;
const umbrella = `<path filter="url(#room)" fill="url(#gold)" d="M1090 480Q1130 346 1330 340Q1530 346 1566 480Q1524 458 1486 480Q1448 458 1408 480Q1370 458 1330 480Q1290 458 1250 480Q1210 458 1170 480Q1130 458 1090 480Z"/><path d="M1330 342Q1260 380 1250 478M1330 342Q1400 380 1408 478M1324 342Q1190 372 1170 478M1336 342Q1470 372 1486 478" stroke="#FFF6D8" stroke-width="6" fill="none" opacity=".8"/><path d="M1330 342V314" stroke="#7A4238" stroke-width="11" stroke-linecap="round"/>`;

/** A bridge of ropes and boards. */
const bridge = (() => {
  // Maps 0 to 1 along the bridge. The term 4 * t * (1 - t) is 0 at the ends and 1 in the middle,
  // so the walkway hangs 46 lower there, at y 750.
  const at = (t: number) => [1520 + t * 450, 704 + 4 * 46 * t * (1 - t)] as const;
  // Sixteen boards about 28 apart and 22 wide leave a gap of 6. The offset of 0.2 ends the last
  // one near x 1970, where the bridge ends.
  const boards = Array.from({ length: 16 }, (_, i) => {
    const [x, y] = at((i + 0.2) / 16);
    return `<path fill="url(#wood)" stroke="#7A4238" stroke-width="2" d="M${x.toFixed(0)} ${y.toFixed(0)}h22v15h-22Z"/>`;
  });
  // Uprights from the hand rope, 92 above the walkway, to just below it. The long ropes are
  // written out by hand below with the same sag of 46, so a change to the sag has to be made in
  // both places.
  const ropes = Array.from({ length: 8 }, (_, i) => {
    const [x, y] = at((i + 0.5) / 8);
    return `M${x.toFixed(0)} ${(y - 92).toFixed(0)}V${(y + 4).toFixed(0)}`;
  });
  return `<path d="M1520 612Q1745 704 1970 612M1520 706Q1745 798 1970 706${ropes.join('')}" stroke="#8E5A3C" stroke-width="7" fill="none"/>${boards.join('')}<path d="M1500 806Q1740 822 1990 800" stroke="#FFF6E0" stroke-width="4" fill="none"/>`;
})();

/**
 * The rails begin at y 730, just inside the lower edge of the deck at 704, which reaches 732.
 */
const ladder = `<path d="M1440 730Q1432 850 1446 950M1500 730Q1494 850 1506 950" stroke="#8E5A3C" stroke-width="7" fill="none"/><path d="M1436 768H1498M1434 810H1496M1436 852H1498M1440 894H1502" stroke="#C88A58" stroke-width="12" stroke-linecap="round"/>`;

/** A fringe of leaves that hangs down to about this height, with all that is above it. */
const leaves = (y: number, fill: string, vein: string) => {
  // Two waves of different length make the edge uneven by up to 25 units. Adding y inside the
  // first sine shifts it for each fringe, so stacked fringes don't rise and fall together.
  const low = (x: number) => y + 16 * Math.sin(x / 118 + y) + 9 * Math.sin(x / 47);
  // Leaves 22 apart, each nudged, turned by up to 45 degrees and scaled from 0.9 to 1.4. Each
  // takes four draws, so one fringe uses 384 numbers.
  const hanging = Array.from({ length: 96 }, (_, i) => {
    const x = i * 22 - 30 + random() * 14;
    const [turn, size] = [(random() - 0.5) * 90, 0.9 + random() * 0.5];
    return `<g transform="translate(${x | 0} ${(low(x) - 22 + random() * 12) | 0}) rotate(${turn | 0}) scale(${size.toFixed(2)})"><path d="M0 -8Q22 14 0 46Q-22 14 0 -8Z" fill="${fill}"/><path d="M0 0V34" stroke="${vein}" stroke-width="2.4"/></g>`;
  });
  // Points every 50 units from -20 to 2080, 12 above the wave, so that the leaves hang out below
  // the solid part and hide its straight pieces.
  const edge = Array.from({ length: 43 }, (_, i) => `L${i * 50 - 20} ${(low(i * 50 - 20) - 12) | 0}`).join('');
  return `<path d="M-40 -40${edge}L2100 -40Z" fill="${fill}"/><g stroke="${vein}" stroke-width="1.6">${hanging.join('')}</g>`;
};

/**
 * The fringes run from low and dark to high and light, 176, 138, 98 and later 58 and 20. Each one
 * fills everything above its edge, so the reverse order would bury the shorter ones. Each roof
 * follows its own room to cover the top beam. The last two fringes come after rooms, bridge and
 * vines and so hang in front of them.
 */
const treehouse: Place = {
  name: 'Treehouse',
  colours: ['coral', 'gold', 'teal', 'violet', 'cream'],
  light: {
    from: [1150, 420],
    strength: 0.95,
    lamps: 0.4,
    washes: [
      ['multiply', pool(1050, 620, 1320, [0.34, '#FFFDF0', 1], [0.75, '#C8D8B8', 1], [1, '#6A8FA0', 1])],
      ['soft-light', pool(1150, 420, 1100, [0, '#FFF0A0', 0.3], [1, '#F0E890', 0])],
      shafts('#FFF6B0', 0.12, 'M1180 -40H1330L1120 1152H700Z', 'M1500 -40H1600L1800 1152H1500Z'),
    ],
  },
  layers: [
    distant(forest),
    flat(moss),
    solid(tree),
    flat(leaves(176, '#3F8262', '#2F675A'), leaves(138, '#549660', '#3F8262'), leaves(98, '#6FAE5C', '#549660')),
    surface('wall', 0, 150, 2048, { depth: 800 }),
    solid(vault),
    surface('ground', 690, 1000, 220),
    solid(vaultDoor),
    room({ x: 60, y: [372, 650], width: 400, wall: '#6A58A8', pattern: upsideDown }),
    deck(30, 650, 460),
    solid(toadstool),
    room({
      x: 590,
      y: [240, 456],
      width: 500,
      wall: '#F6CF7C',
      pattern: `<path d="${stripes}" fill="#FFE3A0"/>`,
    }),
    surface('ground', 900, 1075, 500),
    deck(560, 456, 590),
    solid(boat),
    room({
      x: 1146,
      y: [478, 704],
      width: 370,
      wall: '#6FB4BC',
      pattern: `<path d="${tilesBlue}" fill="#9AD4D2"/>`,
    }),
    deck(1120, 704, 420),
    garland([1536, 448], [1985, 318], 44, 8),
    solid(umbrella),
    solid(bridge, ladder),
    vine(
      [
        [486, 700],
        [560, 690],
        [630, 650],
        [664, 560],
      ],
      { size: 0.8, seed: 3 },
    ),
    surface('hang', 0, 180, 2048),
    surface('ground', 0, 960, 2048),
    vine(
      [
        [2030, 60],
        [1990, 240],
        [2020, 420],
        [1984, 600],
        [2026, 800],
      ],
      { material: 'pine', size: 0.9, seed: 6, dense: 0.8 },
    ),
    flat(leaves(58, '#8CC254', '#6FAE5C'), leaves(20, '#A8D366', '#8CC254')),
    surface('ground', 0, 1080, 2048),
  ],
};

export default treehouse;
