/*
 * Paints a vaulted cellar as SVG strings, with racks of glowing bottles at the back and a jelly
 * creature rising from a cauldron in the middle. Walls, vault and bottles are computed, while the
 * creature, cauldron and fire are fixed drawings that fit each other by their coordinates. The
 * final list of layers stacks them from back to front and puts surfaces for further things in
 * between, even inside the jelly.
 */
import { randomFrom } from '../../workshop/style';
import { pool } from '../lights';
import { type Elements, flat, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';

const cellar = new Space([900, 420], 720, 1.1);
/**
 * Shared depth of the brick wall and of the far end of the floor; a separate number for either
 * would open a gap where they meet.
 */
const wall = 1.6;

/**
 * The translucent sheet is laid over bricks and joints alike, so its opacity sets how dark the
 * whole wall is without touching the tiles.
 */
const bricks = `${tiles(cellar.across(wall), [-1600, 1900], [0, 1460], 'plum', {
  size: [120, 62],
  shift: 0.5,
  joint: '#33244E',
  lively: 0.45,
})}<path d="M-20 -20H2070V900H-20Z" fill="#3A2C66" opacity=".42"/>`;

const flags = tiles(cellar.floor(), [-1800, 2100], [0.82, wall], 'dusk', {
  size: [210, 0.13],
  shift: 0.5,
  joint: '#33305A',
  lively: 0.5,
});

/** The barrel of the vault, stone by stone. */
const vault = (() => {
  // Twenty-one stones share the half circle, from the left foot over the top to the right.
  const stones = Array.from({ length: 21 }, (_, i) => {
    // Angles of the stone's two sides. It fills only 0.94 of its share, and the rest is the joint.
    // Counting down from pi makes stone 0 begin at the left.
    const [one, other] = [i, i + 0.94].map(at => Math.PI * (1 - at / 21));
    // A point on the arch, with the width stretched by 1.12. At the left foot a reach of 640 gives
    // (163, 760), and at the top it gives (880, 120). The minus is needed because y grows
    // downward.
    const at = (angle: number, reach: number) =>
      `${(880 + Math.cos(angle) * reach * 1.12).toFixed(0)} ${(760 - Math.sin(angle) * reach).toFixed(0)}`;
    // Inner edge, outer edge, outer edge, inner edge: walking round in this order keeps the stone
    // from crossing itself.
    return `M${at(one!, 640)}L${at(one!, 704)}L${at(other!, 704)}L${at(other!, 640)}Z`;
  });
  // The two pillars repeat the feet of the arch as plain numbers: 91 to 163 on the left and 1597
  // to 1669 on the right. If the centre, reach or stretch changes, they have to be worked out
  // again.
  return `<path d="M163 900V760Q180 330 540 180Q880 40 1220 180Q1580 330 1597 760V900Z" fill="#221844" opacity=".5"/><path filter="url(#room)" fill="url(#stone)" d="${stones.join('')}M91 770H163V900H91ZM1597 770H1669V900H1597Z"/>`;
})();

/**
 * The bottles pick with random() * 7, which has to match the number of colours here.
 */
const liquids = ['#F06AB0', '#FFC23A', '#6EE07A', '#58C8F0', '#B884FF', '#FF8A5A', '#7CF0D0'];

/** A row of bottles that glow a little, each by its own recipe. */
function bottles(x: number, foot: number, width: number, seed: number): string {
  // The seed sets the row. A bottle takes six draws in order: width, height, colour, shape, level
  // and gap, so another draw changes the rest of the row.
  const random = randomFrom(seed);
  const drawn: string[] = [];
  // The step is at the end of the body. A new bottle starts only while more than 34 remain, so a
  // width of 42 or less gives no bottles. A width of 320 gives between 4 and 8.
  for (let at = x + 8; at < x + width - 34; ) {
    const [wide, high] = [30 + random() * 22, 52 + random() * 44];
    const fill = liquids[Math.floor(random() * 7)]!;
    const [left, middle, kind] = [at, at + wide / 2, Math.floor(random() * 3)];
    const neck = high * 0.32;
    // Three outlines on the same foot line: round-shouldered, cone-shaped and a straight jar. All
    // three are built and kind picks one. The jar has no neck and is only 0.8 of the height, which
    // the stopper below must take into account.
    const body = [
      `M${middle - 6} ${foot - high}h12v${neck}Q${left + wide} ${foot - high * 0.56} ${left + wide} ${foot - 8}Q${left + wide} ${foot} ${left + wide - 8} ${foot}H${left + 8}Q${left} ${foot} ${left} ${foot - 8}Q${left} ${foot - high * 0.56} ${middle - 6} ${foot - high + neck}Z`,
      `M${middle - 6} ${foot - high}h12v${neck}L${left + wide} ${foot}H${left}L${middle - 6} ${foot - high + neck}Z`,
      `M${left + 5} ${foot - high * 0.8}H${left + wide - 5}V${foot}H${left + 5}Z`,
    ][kind]!;
    // The liquid stands between 0.3 and 0.5 of the height, below the neck in every shape.
    const level = foot - high * (0.3 + random() * 0.2);
    // From back to front: glow, glass, liquid, stopper, shine. The stopper starts 9 above the
    // mouth and is 12 high, so it sinks 3 into it. With foot 330 and height 80 it begins at 241,
    // but at 257 on a jar.
    drawn.push(
      `<circle cx="${middle.toFixed(0)}" cy="${(foot - high * 0.3).toFixed(0)}" r="${(wide * 0.8).toFixed(0)}" fill="${fill}" opacity=".22"/><path d="${body}" fill="#B8D4E8" opacity=".5"/><path d="M${(left + 5).toFixed(0)} ${level.toFixed(0)}H${(left + wide - 5).toFixed(0)}L${(left + wide - 3).toFixed(0)} ${foot - 3}H${(left + 3).toFixed(0)}Z" fill="${fill}"/><path d="M${(middle - 7).toFixed(0)} ${(foot - high * (kind === 2 ? 0.8 : 1) - 9).toFixed(0)}h14v12h-14Z" fill="#B98A5A"/><path d="M${(left + 9).toFixed(0)} ${(foot - 12).toFixed(0)}v${(-high * 0.26).toFixed(0)}" stroke="#fff" stroke-width="4" opacity=".7" stroke-linecap="round"/>`,
    );
    // The step is at least 35, so the loop comes to an end and bottles do not overlap their
    // neighbours.
    at += wide + 5 + random() * 16;
  }
  return drawn.join('');
}

/** Shelves up to the vault, each with room for something else among the bottles. */
function rack(x: number, width: number, feet: number[], seed: number): Elements {
  // Each foot is a shelf's height in the picture: board, bottles, then a surface in front of them.
  // Adding i to the seed gives every shelf its own row. The racks below use seeds 3 to 6 and 21 to
  // 25; a range that overlapped these would repeat rows of draws.
  return feet.flatMap((foot, i) => [
    solid(
      `<path filter="url(#ink-s)" fill="url(#oak)" d="M${x - 10} ${foot}h${width + 20}v18h${-width - 20}Z"/><path fill="#231540" opacity=".5" d="M${x} ${foot + 18}h${width}v14h${-width}Z"/>`,
    ),
    flat(`<g stroke="#2B1E4A" stroke-width="1.4">${bottles(x, foot, width, seed + i)}</g>`),
    surface('shelf', x, foot, width),
  ]);
}

// ---- what came out of the cauldron ----

const jelly =
  'M600 880C590 820 596 730 560 660C500 600 520 500 566 460C540 350 640 250 770 262C850 190 1010 196 1070 276C1200 270 1290 380 1252 476C1320 560 1290 650 1236 690C1224 780 1236 820 1218 880Q1200 916 1180 886V872Q1156 850 1134 872V940Q1112 974 1090 940V872Q1060 850 1030 872V900Q1012 926 994 900V872Q930 850 872 872V924Q850 960 828 924V872Q790 852 762 872V1000Q740 1036 718 1000V872Q694 856 670 872V910Q652 934 634 910V890Q616 906 600 880Z';
/**
 * Split in three so that things can be put between body and skin. The skin repeats the outline at
 * opacity 0.3 and tints what lies behind it, as if it were stuck in the jelly. The face goes on
 * last and stays clear. Both use the same path, so a change to the outline keeps them aligned, but
 * the highlights, bubbles and face are placed by hand.
 */
const slime = {
  body: `<radialGradient id="jelly" cx=".42" cy=".3" r=".8"><stop stop-color="#DDF294"/><stop offset=".5" stop-color="#86CC5C"/><stop offset="1" stop-color="#1F8468"/></radialGradient><path filter="url(#ink-l)" d="${jelly}" fill="url(#jelly)"/>`,
  skin: `<path d="${jelly}" fill="#7CCB62" opacity=".3"/><path d="M606 500Q590 370 740 310M800 262Q880 226 960 232" stroke="#fff" stroke-width="20" fill="none" opacity=".62" stroke-linecap="round"/><path d="M1210 690Q1270 640 1258 570M1206 470Q1222 420 1190 376" stroke="#1F8A6A" stroke-width="16" fill="none" opacity=".25" stroke-linecap="round"/><g fill="#F6FFD8" opacity=".75">${[
    [640, 640, 13],
    [676, 600, 8],
    [1180, 440, 15],
    [1150, 400, 8],
    [760, 780, 11],
    [1010, 760, 15],
    [1044, 722, 8],
    [720, 360, 10],
    [1090, 330, 12],
    [900, 680, 9],
  ]
    .map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}"/>`)
    .join('')}</g>`,
  face: `<g filter="url(#ink-s)" fill="url(#white)"><circle cx="830" cy="414" r="55"/><circle cx="1000" cy="398" r="42"/></g><circle cx="846" cy="424" r="27" fill="#2A2040"/><circle cx="1010" cy="406" r="21" fill="#2A2040"/><circle cx="837" cy="413" r="10" fill="#fff"/><circle cx="1003" cy="398" r="8" fill="#fff"/><ellipse cx="752" cy="488" rx="32" ry="19" fill="#FF8AA0" opacity=".7"/><ellipse cx="1072" cy="466" rx="28" ry="17" fill="#FF8AA0" opacity=".7"/><path d="M836 500Q920 560 1004 488Q1010 590 926 596Q842 594 836 500Z" fill="#1E6A5A"/><path d="M872 576Q920 540 976 568Q956 596 926 596Q890 596 872 576Z" fill="#FF8A9A"/><path d="M956 522L966 550L984 506Z" fill="#fff"/>`,
};

/**
 * Handles and legs come first, so that the belly and rim cover where they join. The whole pot is
 * painted before the slime: its longest drip ends near y 1018 and hangs over the rim, which lies
 * between 812 and 862.
 */
const cauldron = `<g filter="url(#ink-s)" stroke="#6E7490" stroke-width="15" fill="none"><circle cx="574" cy="888" r="34"/><circle cx="1246" cy="888" r="34"/></g><path filter="url(#ink-s)" fill="url(#iron)" d="M690 1020L660 1112H706L750 1040ZM1130 1020L1160 1112H1114L1070 1040Z"/><path filter="url(#ink-m)" fill="url(#iron)" d="M640 840H1180Q1250 960 1130 1056Q910 1096 690 1056Q570 960 640 840Z"/><g filter="url(#ink-s)" fill="url(#iron)"><path d="M568 812H1252Q1270 834 1252 862H568Q550 834 568 812Z"/></g><path d="M584 826H1236" stroke="#B8BEDA" stroke-width="7" opacity=".7" stroke-linecap="round"/><path d="M650 900Q640 960 690 1010" stroke="#B8BEDA" stroke-width="14" opacity=".5" fill="none" stroke-linecap="round"/>`;
/**
 * Glow, crossed logs, then three flames, each smaller and paler than the one behind it. Painted
 * after the cauldron, the fire licks up over its belly, from about y 1112 to 962.
 */
const fire = `<g filter="url(#blur12)" fill="#FF9A3A" opacity=".8"><ellipse cx="910" cy="1104" rx="240" ry="40"/></g><path filter="url(#ink-s)" fill="url(#oak)" d="M740 1092L1060 1110V1132L740 1114ZM760 1128L1076 1092V1112L764 1148Z"/><path filter="url(#ink-s)" fill="#FF8A3A" d="M776 1112Q742 1062 780 1014Q786 1042 806 1046Q800 996 842 968Q838 1006 866 1026Q880 990 872 962Q926 984 930 1030Q952 1018 954 986Q996 1014 990 1048Q1010 1044 1014 1022Q1052 1066 1020 1112Q900 1134 776 1112Z"/><path fill="#FFC844" d="M800 1112Q782 1076 800 1056Q812 1076 828 1074Q826 1034 850 1018Q854 1050 880 1056Q896 1036 894 1014Q926 1040 926 1066Q944 1060 950 1040Q976 1064 972 1082Q988 1080 996 1064Q1012 1090 996 1112Q900 1128 800 1112Z"/><path fill="#FFF4B8" d="M836 1114Q828 1090 846 1074Q856 1092 876 1090Q892 1080 892 1062Q916 1080 916 1098Q934 1094 940 1080Q958 1098 950 1114Q890 1124 836 1114Z"/>`;

/** The way up, and the moon that looks in. */
const stairs = [0, 1, 2, 3, 4, 5]
  .map(
    i =>
      `<path filter="url(#ink-s)" fill="url(#dusk)" d="M-20 ${480 + i * 70}H${70 + i * 56}V900H-20Z"/><path filter="url(#ink-s)" fill="url(#stone)" d="M-20 ${470 + i * 70}H${78 + i * 56}Q${86 + i * 56} ${481 + i * 70} ${78 + i * 56} ${492 + i * 70}H-20Z"/>`,
  )
  .join('');
/**
 * Nothing clips the view. Snow, moon and bars are shaped to fit the pane of radius 64, so a
 * smaller pane would let them spill onto the stone ring.
 */
const porthole = `<g transform="translate(262 300)"><circle filter="url(#ink-m)" r="84" fill="url(#stone)"/><circle r="64" fill="#5C7AD0"/><path d="M-60 22Q0 -6 62 18Q40 64 0 64Q-44 62 -60 22Z" fill="#F4F2FF"/><circle cx="14" cy="-20" r="20" fill="#FFFBE0"/><path d="M0 -64V64M-64 0H64" stroke="#4A3A6E" stroke-width="9"/></g>`;

/**
 * The legs start at 890, behind the top that ends at 900, so no gap shows. Things are set down at
 * y 876, a little below the upper edge at 866, so they seem to stand on the board and not on its
 * rim.
 */
const bench = `<g filter="url(#ink-s)" fill="url(#oak)"><path d="M20 890H56V1130H20ZM330 890H366V1130H330Z"/></g><path filter="url(#ink-m)" fill="url(#wood)" d="M-20 866H400V900H-20Z"/><path filter="url(#ink-s)" fill="url(#oak)" d="M-20 1030H380V1050H-20Z"/>`;

/**
 * Order matters most around the cauldron: pot, body, surface, skin, face, fire. The shadows under
 * the pot and the large mouse come just before what casts them, and the bench follows the llama so
 * that it stands in front. The orange wash at (910, 1110) belongs to the fire and should move with
 * it.
 */
const potionCellar: Place = {
  name: 'Potion cellar',
  colours: ['violet', 'coral', 'leaf', 'gold', 'water'],
  light: {
    from: [900, 420],
    strength: 1.15,
    lamps: 0.5,
    washes: [
      ['multiply', pool(900, 600, 1300, [0.2, '#FFFFF0', 1], [0.6, '#C4B4E4', 1], [1, '#5C4A9A', 1])],
      ['screen', pool(910, 560, 900, [0, '#5AC060', 0.1], [0.6, '#6AE080', 0.16], [1, '#5AE0A0', 0])],
      ['screen', pool(910, 1110, 420, [0, '#FF9A3A', 0.4], [1, '#FF8A3A', 0])],
      ['soft-light', pool(900, 500, 1100, [0, '#F4FFB0', 0.16], [1, '#FFB0E0', 0])],
    ],
  },
  layers: [
    flat(bricks),
    flat(flags),
    flat(vault),
    solid(porthole),
    rack(370, 320, [330, 470, 610, 750], 3),
    rack(1150, 860, [330, 470, 610, 750, 880], 21),
    solid(stairs),
    solid(
      '<path filter="url(#ink-s)" fill="url(#gold)" d="M-20 160H166V172H-20Z"/><circle filter="url(#ink-s)" cx="168" cy="166" r="12" fill="url(#gold-o)"/>',
    ),
    surface('hang', 0, 172, 170),
    surface('floor', 0, 470, 420, { depth: 400 }),
    flat('<path d="M560 1060H1260L1330 1140H500Z" fill="#1E1238" opacity=".6" filter="url(#blur12)"/>'),
    solid(cauldron),
    solid(slime.body),
    surface('wall', 540, 240, 720, { depth: 600, wall: false }),
    flat(slime.skin),
    solid(slime.face),
    surface('wall', 780, 480, 300, { depth: 140, wall: false }),
    surface('wall', 620, 780, 600, { depth: 200 }),
    flat(fire),
    surface('floor', 0, 960, 2048),
    flat('<ellipse cx="1650" cy="1098" rx="340" ry="36" fill="#1E1238" opacity=".6" filter="url(#blur12)"/>'),
    thing('mouse-giant', 1640, 1100, { scale: 0.96 }),
    surface('wall', 1300, 240, 700, { depth: 800 }),
    thing('llama-witch', 480, 1090, { scale: 0.86 }),
    solid(bench),
    surface('table', 0, 876, 390),
    surface('floor', 0, 1050, 2048),
    surface('floor', 0, 1110, 2048),
  ],
};

export default potionCellar;
