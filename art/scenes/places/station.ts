/*
 * Draws a small railway station in autumn: hills and meadow, a train on sunken rails, a ticket
 * booth and falling leaves. The scenery is placed in picture units, while the rails, the train and
 * the booth are given as sideways position, height and depth and turned into picture points by one
 * shared Space. Larger depths are farther away, so inside each piece the far parts come first in
 * the string and the near ones paint over them. The exported Place does the same with whole
 * layers. Leaves and stones draw from randomFrom with fixed seeds.
 */
import { clump, type Material, materials, randomFrom } from '../../workshop/style';
import { pool, shafts } from '../lights';
import { distant, type Elements, flat, named, type Place, solid, surface, thing } from '../place';
import { type Plane, type Point, Space, tiles } from '../space';

/**
 * The rails, the train and the booth all go through this space, so changing it moves them
 * together. The hills, the meadow, the trees and the positions of the things are picture units and
 * would stay behind.
 */
const platform = new Space([900, 400], 730, 1.14);
/** Platform's edge, the middle of the track, and how deep the rails lie. */
const [edge, track, rails] = [-600, -985, -120];
/** Lengths along the train, as depth. */
const DEEP = 1 / 1500;

/**
 * The order counts: a tree borrows its second colour from the next entry, and the last one wraps
 * round to the first.
 */
const autumn: Material[] = ['gold', 'mustard', 'clay', 'coral', 'moss'];

/** A tree in autumn, standing on its own 0 0. */
function tree(material: Material, seed: number): string {
  const random = randomFrom(seed);
  // A clay tree gets coral, and a moss tree gets gold. A material that is not in the list also
  // gets gold, because indexOf gives -1 and the sum becomes 0.
  const other = autumn[(autumn.indexOf(material) + 1) % autumn.length]!;
  // Middles of the leaf clumps, measured from the foot of the trunk. They are painted in this
  // order, so the later ones near the centre lie over the outer ones.
  const crown = [
    [0, -150],
    [-52, -160],
    [54, -158],
    [-70, -200],
    [70, -204],
    [-40, -236],
    [42, -240],
    [0, -262],
    [-20, -196],
    [24, -200],
    [0, -222],
  ].map(([x, y], i) => {
    // Clumps 1, 5 and 9 of the eleven take the second colour. Each clump has its own seed, since a
    // shared one would give the same leaves eleven times.
    const leaves = clump({
      material: i % 4 === 1 ? other : material,
      seed: seed + i,
      leaves: 26,
      width: 36,
      height: 30,
      size: 0.62,
    });
    // The shift goes 0 to 10 units to the right, never to the left. It draws one number per clump,
    // in the order of the list.
    return `<g transform="translate(${x! + random() * 10} ${y})">${leaves}</g>`;
  });
  // The trunk goes first and reaches up to -170, behind the lowest clumps, so its flat top doesn't
  // show.
  return `<path d="M-11 0Q-6 -80 -10 -170H10Q8 -80 13 0Z" fill="${materials.oak[2]}"/>${crown.join('')}`;
}

/**
 * Seeds are 13 apart and a tree uses eleven of them, 5 to 15 for the first and 18 to 28 for the
 * second, so no two trees in a row share a clump. Another call starts at 5 again. Each tree is
 * scaled around its foot, and later trees are painted over earlier ones, so the far ones should be
 * listed first.
 */
const trees = (...rows: [x: number, y: number, size: number, material: Material][]) =>
  rows
    .map(
      ([x, y, size, material], i) =>
        `<g transform="translate(${x} ${y}) scale(${size})">${tree(material, i * 13 + 5)}</g>`,
    )
    .join('');

/**
 * Three ridges, each painted over the one behind. The trees have their feet at 414 to 424, just
 * below the upper edge of the field at 408. The meadow is a later layer and covers them there.
 */
const hills = `
<linearGradient id="mist" x2="0" y2="1"><stop stop-color="#86B4D0"/><stop offset=".55" stop-color="#DCE3DC"/><stop offset="1" stop-color="#FFE9C4"/></linearGradient><rect x="-40" y="-40" width="2130" height="700" fill="url(#mist)"/>
<radialGradient id="low-sun"><stop stop-color="#FFF6D0"/><stop offset=".4" stop-color="#FFE8B0" stop-opacity=".7"/><stop offset="1" stop-color="#FFE0B0" stop-opacity="0"/></radialGradient><circle cx="1120" cy="270" r="380" fill="url(#low-sun)"/>
<path d="M-40 330Q240 200 520 290T1040 300T1560 250T2090 300V560H-40Z" fill="#C9BFC8"/><path d="M-40 380Q300 290 640 360T1240 350T1800 330T2090 360V560H-40Z" fill="#D8A98C"/><path d="M-40 410Q300 360 700 396T1400 390T2090 396V600H-40Z" fill="#C98F5C"/>
${trees([620, 420, 0.42, 'clay'], [690, 414, 0.36, 'gold'], [1010, 414, 0.4, 'mustard'], [1070, 420, 0.46, 'coral'], [1150, 424, 0.5, 'gold'])}`;

/** The field behind the line, hedges, a fence. */
const meadow = (() => {
  // Only the tufts use this generator. The hedge takes its seeds from its own index, so adding
  // tufts doesn't change the hedge.
  const random = randomFrom(31);
  const tufts = Array.from({ length: 90 }, () => {
    const y = 440 + random() * 330;
    // Blades grow towards the viewer: a tuft at y 440 rises about 13 units, one at 680 rises 20.
    return `M${(random() * 2048).toFixed(0)} ${y.toFixed(0)}q4 ${(-y / 40).toFixed(0)} 10 ${(-y / 34).toFixed(0)}`;
  });
  // Runs from x -40 to 800 and stops there, leaving the right side to the fence. Materials repeat
  // after four clumps and heights after three, so the same pair comes back only after twelve.
  const hedge = Array.from({ length: 15 }, (_, i) => {
    const material = (['moss', 'clay', 'pine', 'mustard'] as const)[i % 4]!;
    return `<g transform="translate(${i * 60 - 40} ${560 + (i % 3) * 8})">${clump({ material, seed: i + 40, leaves: 34, width: 62, height: 44, size: 0.9 })}</g>`;
  });
  // Posts and rails end up in one path and cross each other. They are all drawn clockwise, and
  // under SVG's default fill rule the crossings therefore stay filled.
  const fence = [1900, 1960, 2020].map(x => `M${x} 560h16v120h-16Z`).join('');
  return `<linearGradient id="field" x2="0" y2="1"><stop stop-color="#D9A860"/><stop offset=".4" stop-color="#B7A152"/><stop offset="1" stop-color="#8F8F4A"/></linearGradient><path d="M0 408H2048V1152H0Z" fill="url(#field)"/><path d="${tufts.join('')}" stroke="#7C7A3C" stroke-width="4" fill="none" opacity=".5" stroke-linecap="round"/>${hedge.join('')}<path d="${fence}M1860 590H2048v14H1860ZM1860 636H2048v14H1860Z" fill="#FEF0D4"/>`;
})();

/** Leaves in the air, on their way down. */
function falling(count: number, size: [number, number], seed: number): string {
  // Each leaf draws its colour, size, x, y, turn and flatness in that order. An added draw would
  // change all the leaves after it.
  const random = randomFrom(seed);
  const leaves = Array.from({ length: count }, () => {
    const colour = ['#FDC544', '#F0883A', '#E4573F', '#FFE27A', '#C9622F'][Math.floor(random() * 5)];
    // A size between the two bounds: with 0.3 and 0.6, a draw of 0.5 gives 0.45.
    const grown = size[0] + random() * (size[1] - size[0]);
    // The second scale is 0.5 to 1 times the first and shortens the leaf along its stem, as if it
    // were tilted. Scaling happens before the turn, so the shortening follows the leaf and not the
    // picture.
    return `<path d="M0 0C-12-6-14-24 0-38C14-24 12-6 0 0Z" fill="${colour}" transform="translate(${(random() * 2048).toFixed(0)} ${(230 + random() * 600).toFixed(0)}) rotate(${(random() * 360).toFixed(0)}) scale(${grown.toFixed(2)} ${(grown * (0.5 + random() * 0.5)).toFixed(2)})"/>`;
  });
  return leaves.join('');
}

// ---- the train ----

const onRails = (y: number) => rails + y;
/**
 * The plane from which the side of the train is measured, at -723. Wheels stand 8 in front of it,
 * the walls of the coaches 30. That makes -693, which is also the right edge of the coach's box,
 * and it leaves 93 to the platform's edge.
 */
const side = track + 262;

/** A wheel on the side that faces the platform. */
function wheel(z: number, radius: number): string {
  // One closed ring around the hub, seen in perspective. The hub is always one radius above the
  // rails, whatever the reach, so the rings share a middle and the outermost touches the rail.
  // Reach is a length, and DEEP turns its part along the train into depth: 120 becomes 0.08.
  const ring = (reach: number) => {
    // i / 28 stops short of a full turn, and the Z in the path closes the last gap.
    const points = Array.from({ length: 28 }, (_, i) => {
      const angle = (i / 28) * Math.PI * 2;
      return platform.at(side + 8, onRails(radius + Math.sin(angle) * reach), z + Math.cos(angle) * reach * DEEP);
    });
    return `M${points.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}Z`;
  };
  // Four discs from large to small, each covering the middle of the one before.
  return `<path d="${ring(radius)}" fill="#5B2F3C"/><path d="${ring(radius * 0.9)}" fill="${materials.coral[1]}"/><path d="${ring(radius * 0.66)}" fill="#7A3040"/><path d="${ring(radius * 0.3)}" fill="${materials.gold[1]}"/>`;
}

/** The boiler: one ring behind the other, brass bands between them. */
function boiler(from: number, to: number): string {
  // Has to suit both the length and the bands. Over the 0.9 of depth used here, 90 steps put the
  // rings 0.01 apart. The bands are given as step numbers, so another count would move them.
  const steps = 90;
  return Array.from({ length: steps + 1 }, (_, i) => {
    // Starts at the far end, so each nearer ring covers the one behind it and only its rim stays
    // visible. This needs `to` to be the greater depth: here z goes from 2.64 down to 1.74.
    const z = to + ((from - to) * i) / steps;
    const [x, y] = platform.at(track, onRails(500), z);
    // Each band is three rings wide, for example 17 to 19.
    const band = [18, 42, 66].some(at => Math.abs(i - at) <= 1);
    // Dividing by z makes the far rings smaller: the radius is about 81 at depth 2.64 and 123 at
    // 1.74. Bands are 6 units larger before that division, so they stand out from the boiler. A
    // depth of 0 would break the radius.
    return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${((band ? 220 : 214) / z).toFixed(1)}" fill="url(#${band ? 'gold-v' : 'pine-v'})"/>`;
  }).join('');
}

/**
 * Drawn around its own 0 0, which is the middle of the track at rail height, with negative y going
 * up. The big disc has its middle at -500 to match the boiler, whose rings are set 500 above the
 * rails, and its radius of 222 is enough to cover their 214 and 220. The twelve rivets sit 30
 * degrees apart on a circle of 178, between the ring at 164 and the rim at 192.
 */
const face = `
<path filter="url(#ink-s)" fill="url(#iron)" d="M-56 -860L-40 -690H40L56 -860Z"/><path filter="url(#ink-s)" fill="url(#gold)" d="M-76 -896H76L66 -850H-66Z"/>
<g filter="url(#ink-m)" fill="url(#iron)"><path d="M-262 -190H-190V0H-262ZM190 -190H262V0H190Z"/></g>
<path filter="url(#ink-m)" fill="url(#pine)" d="M-250 -330H250V-220H-250Z"/>
<circle filter="url(#ink-m)" cy="-500" r="222" fill="url(#pine)"/><circle filter="url(#ink-m)" cy="-500" r="192" fill="url(#iron)"/><circle cy="-500" r="164" fill="none" stroke="#8C93A8" stroke-width="6" opacity=".8"/>
<g fill="#FDC544">${Array.from({ length: 12 }, (_, i) => `<circle cx="${(178 * Math.cos((i * Math.PI) / 6)).toFixed(0)}" cy="${(-500 + 178 * Math.sin((i * Math.PI) / 6)).toFixed(0)}" r="7"/>`).join('')}</g>
<path filter="url(#ink-s)" fill="url(#gold)" d="M0 -604L30 -540L100 -532L48 -484L62 -414L0 -450L-62 -414L-48 -484L-100 -532L-30 -540Z"/>
<circle filter="url(#ink-m)" cy="-712" r="56" fill="url(#gold)"/><circle cy="-712" r="40" fill="#FFF6CC"/><path d="M-22 -726Q-12 -742 6 -742" stroke="#fff" stroke-width="8" fill="none" stroke-linecap="round"/>
<path filter="url(#ink-m)" fill="url(#coral)" d="M-320 -262H320V-176H-320Z"/><path d="M-306 -250H306" stroke="#FFD9C0" stroke-width="6" opacity=".7"/>
<g filter="url(#ink-s)"><circle cx="-214" cy="-218" r="48" fill="url(#iron)"/><circle cx="214" cy="-218" r="48" fill="url(#iron)"/><circle cx="-214" cy="-218" r="32" fill="url(#tin)"/><circle cx="214" cy="-218" r="32" fill="url(#tin)"/></g>
<path d="M0 -220V-130Q0 -110 18 -112" stroke="#5A5F78" stroke-width="14" fill="none" stroke-linecap="round"/>
<path filter="url(#ink-m)" fill="url(#coral)" d="M-236 -176H236L286 -24H-286Z"/><path d="M-150 -170L-186 -30M-76 -170L-94 -30M0 -170V-30M76 -170L94 -30M150 -170L186 -30" stroke="#8E2A3A" stroke-width="13" opacity=".6"/>`;

/** A box on the rails with windows towards the platform. */
function coach(front: number, back: number, material: Material, roof: Material): string {
  // A plane along the side of the coach that takes depth first and height second. It shares its
  // sideways position with the windows, so the gold line and the windows lie on the same wall.
  const wall = platform.into(side + 30);
  // The corners go round the window in order. Swapping two of them would cross the outline.
  const window = (z: number, wide: number) =>
    platform.face([
      [side + 30, onRails(480), z],
      [side + 30, onRails(480), z + wide],
      [side + 30, onRails(680), z + wide],
      [side + 30, onRails(680), z],
    ]);
  const length = back - front;
  // Given as shares of the length, so six windows fit any coach. The last one ends at 0.945. For
  // the coach from 3.5 to 5.2 the first window reaches from 3.619 to 3.789.
  const windows = Array.from({ length: 6 }, (_, i) => window(front + length * (0.07 + i * 0.155), length * 0.1)).join(
    '',
  );
  // Just the two ends are needed, because a straight line along the wall stays straight in the
  // picture.
  const line = [wall(front, onRails(420)), wall(back, onRails(420))].map(point => point.join(' ')).join('L');
  // The body comes first, then windows and line, then the roof. The roof starts at 796, while the
  // body reaches 800, so no gap opens between them, and it sticks out 28 at the sides and 0.04 at
  // the ends. Line widths are divided by the front depth: 14 becomes 4 at 3.5. Hence front must be
  // above 0 and less than back.
  return `${platform.boxDrawing(track - 292, onRails(160), front, [584, 640, length], material)}<path d="${windows}" fill="#FFE6A4" stroke="#FEF0D4" stroke-width="${(7 / front).toFixed(1)}"/><path d="M${line}" stroke="#FDC544" stroke-width="${(14 / front).toFixed(1)}"/>${platform.boxDrawing(track - 320, onRails(796), front - 0.04, [640, 56, length + 0.08], roof)}`;
}

/**
 * Depth of the engine's face. The boiler, the board below it and the steam start from here, but
 * the wheels, the cab and the two domes have depths of their own and don't follow.
 */
const nose = 1.72;
/**
 * Runs from far to near: two coaches, the cab, the wheels, the coral board, the boiler, the domes
 * and the face. The cab's front windows are at 2.61, just before the box that begins at 2.62, and
 * its side window lies on the box's right edge at track + 290. Put the face any earlier and the
 * boiler would paint over it.
 */
const train: Elements = [
  solid(coach(5.4, 8.4, 'coral', 'iron')),
  solid(coach(3.5, 5.2, 'cream', 'iron')),
  solid(
    platform.boxDrawing(track - 290, onRails(210), 2.62, [580, 620, 0.56], 'pine'),
    platform.facing(
      track,
      onRails(760),
      2.61,
      '<g filter="url(#ink-s)"><rect x="-250" y="0" width="120" height="130" rx="16" fill="url(#gold)"/><rect x="130" y="0" width="120" height="130" rx="16" fill="url(#gold)"/></g><path d="M-236 14H-144V116H-236ZM144 14H236V116H144Z" fill="#FFF0B8"/>',
    ),
    `<path d="${platform.face([
      [track + 290, onRails(500), 2.74],
      [track + 290, onRails(500), 3.04],
      [track + 290, onRails(720), 3.04],
      [track + 290, onRails(720), 2.74],
    ])}" fill="#FFE6A4" stroke="#FDC544" stroke-width="4"/>`,
    platform.boxDrawing(track - 330, onRails(826), 2.56, [660, 56, 0.7], 'coral'),
  ),
  solid(wheel(2.84, 120), wheel(2.5, 120), wheel(2.22, 120), wheel(1.95, 82)),
  solid(platform.boxDrawing(track - 290, onRails(232), nose + 0.03, [580, 34, 0.9], 'coral')),
  solid(boiler(nose + 0.02, 2.64)),
  solid(
    platform.facing(
      track,
      onRails(690),
      2.3,
      '<path filter="url(#ink-m)" fill="url(#gold)" d="M-84 20Q-90 -110 0 -120Q90 -110 84 20Z"/>',
    ),
    platform.facing(
      track,
      onRails(700),
      2.02,
      '<path filter="url(#ink-s)" fill="url(#gold)" d="M-14 10V-70H14V10ZM-34 -66Q-34 -116 0 -116Q34 -116 34 -66Z"/>',
    ),
  ),
  solid(platform.facing(track, onRails(0), nose, face)),
];

/** Steam that has all morning. */
const steam = (() => {
  // The spot just above the chimney, whose brim ends 896 above the rails in the drawing of the
  // face.
  const [x, y] = platform.at(track, onRails(900), nose);
  // Sideways shift, shift down and radius, in picture units. They aren't scaled by depth, so a
  // change of nose moves the cloud without resizing it.
  const puffs = [
    [0, -22, 34],
    [30, -66, 46],
    [-14, -88, 40],
    [70, -116, 56],
    [20, -140, 52],
    [130, -150, 60],
    [196, -176, 48],
    [90, -186, 56],
    [250, -190, 34],
  ];
  // Draws the whole cloud once, with the radii scaled and everything shifted.
  const cloud = (grow: number, dx: number, dy: number) =>
    puffs.map(([px, py, r]) => `<circle cx="${x + px! + dx}" cy="${y + py! + dy}" r="${r! * grow}"/>`).join('');
  // The grey cloud goes first at full size and 5 lower. The white one is 0.92 as large and sits up
  // and to the left, so a puff of radius 56 shrinks to 51.5 and a grey rim is left at the lower
  // right. All greys are painted before the whites, which keeps rims from showing inside the
  // cloud.
  return `<g opacity=".93"><g fill="#C9C3D6">${cloud(1, 0, 5)}</g><g fill="#FFFDF6">${cloud(0.92, -3, -4)}</g></g>`;
})();

/** Ballast, sleepers and two rails running off into the hills. */
function permanentWay(): string {
  // The floor of the railway: the same space as the platform, with the height fixed at 120 below
  // it.
  const low: Plane = (u, v) => platform.at(u, rails, v);
  const random = randomFrom(9);
  // A flat strip between two sideways positions and two depths, with the corners in order round
  // it.
  const quad = (x1: number, x2: number, z1: number, z2: number) =>
    `M${[low(x1, z1), low(x2, z1), low(x2, z2), low(x1, z2)].map((point: Point) => point.map(value => value.toFixed(1)).join(' ')).join('L')}Z`;
  const stones = Array.from({ length: 420 }, () => {
    // Draws evenly in 1 / z, not in z. Depths run from about 0.85 to 8.3, and half of the stones
    // come out nearer than about 1.55. An even draw of z would crowd most of them into the narrow
    // strip far away.
    const z = 1 / (0.12 + random() * 1.05);
    // From -1700 to -600, so the stones stop at the platform's edge.
    const [x, y] = low(-1700 + random() * 1100, z);
    return `<ellipse cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" rx="${(9 / z).toFixed(1)}" ry="${(5 / z).toFixed(1)}" fill="${['#B7A8A8', '#8E8090', '#D2C4B8'][Math.floor(random() * 3)]}"/>`;
  });
  // One every 0.13 of depth, each 0.05 deep. The last ends at about 5.96, while the rails run on
  // to 9.
  const sleepers = Array.from({ length: 40 }, (_, i) =>
    quad(track - 330, track + 330, 0.84 + i * 0.13, 0.84 + i * 0.13 + 0.05),
  ).join('');
  // A dark strip 44 wide with a light one of 20 on top, set a little to the left, so more of the
  // dark side shows on the right.
  const rail = (x: number) =>
    `<path d="${quad(x - 22, x + 22, 0.8, 9)}" fill="#5A5468"/><path d="${quad(x - 12, x + 8, 0.8, 9)}" fill="#D9DCE6"/>`;
  // Painted from the ground up: bed, stones, sleepers, rails. The bed reaches 40 past the
  // platform's edge, and the platform's tiles, a later layer, cover that part, so no gap can open
  // between them.
  return `<path d="${quad(-2400, edge + 40, 0.8, 9)}" fill="#9C8C90"/>${stones.join('')}<path d="${sleepers}" fill="${materials.oak[2]}"/>${rail(track - 215)}${rail(track + 215)}`;
}

// ---- the ticket booth ----

const [boothX, boothZ] = [690, 1.46];

/**
 * Drawn from its upper left corner with y going down, 840 by 820, the same as the front of the
 * booth's box. The ten lines between the boards are 84 apart and start at 42, which leaves half a
 * board at either end. The window's lower edge at 470 is 350 above the floor, and the sill in the
 * booth is set to that height.
 */
const boothFront = `
<path filter="url(#room)" fill="url(#cream)" d="M0 0H840V820H0Z"/><path d="M0 470H840V820H0Z" fill="url(#pine-v)"/><g stroke="#2F675A" stroke-width="5" opacity=".55">${Array.from({ length: 10 }, (_, i) => `<path d="M${i * 84 + 42} 480V816"/>`).join('')}</g>
<path filter="url(#room)" fill="url(#pine)" d="M-14 0H30V820H-14ZM810 0H854V820H810Z"/>
<path filter="url(#room)" fill="url(#coral)" d="M84 120Q310 40 536 120V470H84Z"/><path d="M112 140Q310 70 508 140V470H112Z" fill="#6A3F48"/><path d="M112 140Q310 70 508 140V470H112Z" fill="#FFC870" opacity=".38"/>
<path d="M130 240H490V254H130Z" fill="#7E4A42"/><path d="M130 254H490V264H130Z" fill="#4A2C40" opacity=".4"/>
<path d="M148 182h22v58h-22ZM206 190h20v50h-20ZM420 188h20v52h-20Z" fill="#C4635A"/><path d="M172 192h32v48h-32ZM442 180h24v60h-24Z" fill="#5F928C"/><path d="M228 178h18v62h-18ZM396 196h22v44h-22Z" fill="#E2AE58"/><path d="M360 208q14 -8 28 0l-4 32h-20Z" fill="#8E78B8"/>
<path d="M352 286H488V392H352Z" fill="#7E4A42"/><path d="M360 294H480V384H360Z" fill="#FBE9C4"/><path d="M372 370Q392 310 420 334T468 308M412 330Q424 366 466 362" stroke="#CE5C56" stroke-width="5" fill="none"/><g fill="#FFFCF0" stroke="#6A3F48" stroke-width="3"><circle cx="373" cy="368" r="5"/><circle cx="412" cy="329" r="5"/><circle cx="467" cy="308" r="5"/><circle cx="465" cy="362" r="5"/></g>
<path d="M140 288H262V384H140Z" fill="#9C6650"/><path d="M150 298h28v18h-28ZM224 326h28v18h-28ZM150 354h28v18h-28Z" fill="#F3C9B8"/><path d="M187 298h28v18h-28ZM150 326h28v18h-28ZM224 354h28v18h-28Z" fill="#BFDCCB"/><path d="M224 298h28v18h-28ZM187 326h28v18h-28ZM187 354h28v18h-28Z" fill="#F7DC96"/>
<path d="M310 84V150" stroke="#57303C" stroke-width="5"/><path filter="url(#ink-s)" fill="url(#gold)" d="M276 176Q280 146 310 146Q340 146 344 176Z"/><ellipse cx="310" cy="180" rx="22" ry="10" fill="#FFF6CC"/>`;

/**
 * Shares the corner of the front, so negative y lies above the box. The coral slope reaches down
 * to 26 and the scalloped cloth starts at 20, painted over it to hide its lower edge.
 */
const boothRoof = `
<path filter="url(#room)" fill="url(#coral)" d="M60 -190H780L920 26H-80Z"/><g stroke="#8E2A3A" stroke-width="5" opacity=".4" fill="none"><path d="M30 -138H812M0 -84H846M-40 -30H884"/></g>
<path filter="url(#room)" fill="url(#cream)" d="M-84 20H924V62Q889 104 854 62Q819 104 784 62Q749 104 714 62Q679 104 644 62Q609 104 574 62Q539 104 504 62Q469 104 434 62Q399 104 364 62Q329 104 294 62Q259 104 224 62Q189 104 154 62Q119 104 84 62Q49 104 14 62Q-21 104 -56 62L-84 62Z"/>
<g transform="translate(420 -74)"><path filter="url(#ink-m)" fill="url(#gold)" d="M-120 -52H120V-18Q96 0 120 18V52H-120V18Q-96 0 -120 -18Z"/><path d="M58 -46V46" stroke="#B65C48" stroke-width="6" stroke-dasharray="10 9"/><path d="M-40 -30L-31 -10L-9 -8L-26 6L-20 28L-40 16L-60 28L-54 6L-71 -8L-49 -10Z" fill="#CE4C5C"/></g>`;

/**
 * Box, front and roof share boothX and boothZ, with the roof 0.03 nearer so that it hangs before
 * the front. The sill is 26 thick on a height of 326, which gives the 352 of the ledge above it.
 * The ledge begins 14 inside the sill and ends 16 before its other end. The wall surface is in
 * picture units and has to be moved by hand if the booth moves.
 */
const booth: Elements = [
  solid(platform.boxDrawing(boothX, 0, boothZ, [840, 820, 0.34], 'sage')),
  solid(platform.facing(boothX, 820, boothZ, boothFront)),
  solid(platform.facing(boothX, 820, boothZ - 0.03, boothRoof)),
  surface('wall', 1760, 440, 180, { depth: 200, scale: [0.8, 0.8] }),
  solid(platform.boxDrawing(boothX + 40, 326, boothZ - 0.12, [560, 26, 0.12], 'wood')),
  platform.ledge('table', boothX + 54, 352, [boothZ - 0.12, boothZ], 530, { room: 190 }),
];

/**
 * The layers go from the hills to the leaves nearest the viewer. The platform has to follow the
 * railway bed because it covers the bed's edge, and its white strip has to follow the stone tiles
 * it lies on. Leaves fall in two layers: small ones before the booth, larger ones after everything
 * else. The steam comes right after the train, so the booth and the lamp stand in front of it.
 */
const station: Place = {
  name: 'Little station in autumn',
  colours: ['coral', 'mustard', 'teal', 'cream', 'brick'],
  light: {
    from: [1090, 250],
    strength: 1.05,
    lamps: 0.14,
    washes: [
      ['multiply', pool(1060, 600, 1380, [0.38, '#fff', 0], [1, '#7E5A92', 0.68])],
      ['soft-light', pool(1100, 300, 1150, [0, '#FFE2A0', 0.6], [1, '#FFC080', 0])],
      shafts('#FFE9B8', 0.2, 'M1040 160H1180L1240 1100H780Z', 'M1230 180H1300L1620 1100H1400Z'),
    ],
  },
  layers: [
    distant(hills),
    named('meadow', flat(meadow)),
    named(
      'trees',
      flat(
        trees(
          [980, 470, 0.75, 'gold'],
          [1120, 486, 0.95, 'clay'],
          [1270, 520, 1.25, 'mustard'],
          [2010, 560, 1.7, 'coral'],
          [40, 640, 1.9, 'clay'],
        ),
      ),
    ),
    flat(permanentWay()),
    named(
      'platform',
      flat(
        tiles(platform.floor(), [edge, 2600], [0.84, 9], 'stone', {
          size: [230, 0.17],
          shift: 0.5,
          joint: '#A58A8C',
          lively: 0.5,
        }),
        tiles(platform.floor(), [edge, edge + 70], [0.84, 9], 'white', {
          size: [70, 0.3],
          joint: '#B58A66',
          lively: 0.3,
        }),
      ),
    ),
    train,
    flat(steam),
    surface('table', 150, 742, 350, { scale: [0.8, 0.8] }),
    surface('ground', 10, 920, 260, { scale: [0.9, 0.9] }),
    thing('lamp-platform', 1010, 600, { scale: 0.42, a: 'pine' }),
    thing('bench-iron', 1130, 640, { scale: 0.42, a: 'wood' }),
    named('leaves', flat(falling(34, [0.3, 0.6], 7))),
    booth,
    thing('platform-clock', 1210, 896, { scale: 0.98, a: 'pine' }),
    surface('floor', 700, 800, 620, { depth: 60, scale: [0.8, 0.8] }),
    surface('floor', 600, 900, 760, { depth: 80, room: 240 }),
    thing('chestnut-cart', 1840, 1090, { scale: 0.92, a: 'teal' }),
    surface('floor', 420, 1060, 1600, { depth: 70, room: 240, scale: [1.1, 1.1] }),
    named('leaves', flat(falling(22, [0.6, 0.95], 41))),
  ],
};

export default station;
