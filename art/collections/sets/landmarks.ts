/*
 * Draws the landmark cards as SVG scenes. Each one starts with the sky from clear, wrapped in far,
 * then takes its ground from square, hedge, water or a wash, and then sets the building and its
 * visitors on top. Most buildings are forms with a coordinate box of their own, while the bridge
 * and the spring are plain markup placed in the card's coordinates. clear runs its sky ten units
 * past the line it is given, so the ground laid over it has something to overlap.
 */
import { back, type CardSetPictures, cardLight, far, form, put } from '../picture';
import { cloud, hills, sun, tree, wash, water } from '../scenery';

/** Poster weather. */
const clear = (line: number, sunX = 730, clouds = cloud(210, 150, 1.1) + cloud(650, 230, 0.7)) =>
  wash('sky', ['#3FA9C4', '#8FD6D2', '#E6F4DC', '#FFEFC6'], [-40, line + 10]) + sun(sunX, 120, 44) + clouds;
/**
 * Paved ground from y down to 760, drawn in one-point perspective. y is the far edge, so a larger
 * value gives a shallower square; the cross joints reach y + 150 and need that much room above
 * 760.
 */
const square = (y: number) => {
  // Seventeen joints fanning out from x 455, 70 apart at the far edge and 170 apart at the bottom.
  // i = 8 gives the upright one in the middle, and i = 10 runs from x 595 to x 795. The outer ones
  // leave the picture, which keeps the near corners from looking bare.
  const lines = Array.from({ length: 17 }, (_, i) => `M${455 + (i - 8) * 70} ${y}L${455 + (i - 8) * 170} 760`);
  // The cross joints lie 34, 84 and 150 below y, so the gaps grow from 34 to 50 to 66 towards the
  // viewer. All the joints share a single path, because separate strokes at this opacity would
  // darken wherever two of them cross.
  return back(
    wash('square', ['#F6E2BE', '#E4BE94', '#C48E74'], [y, 760]),
    `<path d="${lines.join('')}M-40 ${y + 34}H950M-40 ${y + 84}H950M-40 ${y + 150}H950" stroke="#A06A5C" stroke-width="4" opacity=".28"/>`,
  );
};
/**
 * Twelve bushes 88 apart, from x -20 to 948. gap leaves out those whose x lies from its first
 * number to its second, ends included, so the smaller must come first. The default of 1e4 twice
 * lies beyond the last bush and removes none. With [200, 700] the bushes from 244 to 684 go, and
 * three remain on each side. The shape itself is the symbol bush-pine, which has to be defined in
 * the same document, since a use with no target draws nothing.
 */
const hedge = (y: number, gap = [1e4, 1e4]) =>
  Array.from({ length: 12 }, (_, i) => i * 88 - 20)
    .filter(x => x < gap[0]! || x > gap[1]!)
    .map(x => `<use href="#bush-pine" transform="translate(${x} ${y}) scale(1.05 .9)"/>`)
    .join('');
/**
 * Joins count pieces of markup, with i starting at 0. A call can sit inside another, as the
 * arcades of pisa do, as long as the two counters have different names.
 */
const rows = (count: number, draw: (i: number) => string) => Array.from({ length: count }, (_, i) => draw(i)).join('');

/**
 * The lattice is drawn with plain straight lines and cut to the tower's outline by the clip path,
 * which also keeps it out of the arch between the legs. If the outline changes, the clip has to
 * change with it. The crosses shrink as they climb: the first spans y 300 to 268, the sixth only
 * 100 to 88. SVG ids are shared by a whole document, so no other clip path may be called girders.
 */
const eiffelTower = form(
  340,
  600,
  `<g filter="url(#ink-m)" fill="url(#clay)"><path d="M0 596Q96 470 118 330H222Q244 470 340 596H262Q240 500 170 500Q100 500 78 596Z"/><path d="M124 318Q148 200 156 70H184Q192 200 216 318Z"/></g><g filter="url(#ink-s)" fill="url(#brick)"><path d="M66 452H274V478H66ZM108 312H232V334H108ZM144 62H196V80H144ZM162 20H178V64H162Z"/></g><path d="M168 0H172V24H168Z" fill="#95505A"/><clipPath id="girders"><path d="M0 596Q96 470 118 330L156 70H184L222 330Q244 470 340 596H262Q240 500 170 500Q100 500 78 596Z"/></clipPath><g clip-path="url(#girders)" stroke="#FFE2C0" stroke-width="4" opacity=".6" fill="none">${rows(6, i => `<path d="M${132 + i * 2} ${300 - i * 40}L${206 - i * 3} ${268 - i * 36}M${208 - i * 2} ${300 - i * 40}L${134 + i * 3} ${268 - i * 36}"/>`)}<path d="M120 346L232 440M220 346L108 440M60 490L30 570M280 490L310 570M88 490L48 590M252 490L292 590"/></g>`,
);
/**
 * The hour dots sit on a circle of radius 43 around (110, 290). One step of 0.5236 is a twelfth of
 * a turn in radians. Using sine for x and subtracting the cosine from y starts them at the top and
 * runs them clockwise: i = 0 is (110, 247) and i = 3 is about (153, 290). The spring in the card
 * is placed by hand to come out of the dark opening above the clock, so it must be moved along
 * with the tower.
 */
const bigBen = form(
  220,
  640,
  `<path filter="url(#ink-l)" fill="url(#straw)" d="M40 210H180V636H40Z"/><g fill="#A9744C" opacity=".75">${rows(4, i => `<path d="M${56 + i * 30} 400H${72 + i * 30}V620H${56 + i * 30}Z"/>`)}</g><path filter="url(#ink-m)" fill="url(#mustard)" d="M26 190H194V216H26ZM26 366H194V388H26Z"/><path filter="url(#ink-s)" fill="url(#cream)" d="M50 132H170V192H50Z"/><path d="M66 146H154V192H66Z" fill="#5A3C50"/><path filter="url(#ink-m)" fill="url(#teal)" d="M36 134L70 84H150L184 134Z"/><path filter="url(#ink-m)" fill="url(#teal)" d="M84 86L110 6L136 86Z"/><circle cx="110" cy="8" r="8" fill="#FDC544"/><circle filter="url(#ink-s)" cx="110" cy="290" r="64" fill="url(#gold)"/><circle cx="110" cy="290" r="52" fill="#FFFCF0"/><path d="M110 290V250M110 290L136 304" stroke="#3A2030" stroke-width="8" stroke-linecap="round"/><g fill="#A9744C">${rows(12, i => `<circle cx="${110 + 43 * Math.sin(i * 0.5236)}" cy="${290 - 43 * Math.cos(i * 0.5236)}" r="3.5"/>`)}</g>`,
);
/**
 * The order hides the joins: the robe covers the foot of the raised arm, and the head covers the
 * base of the crown. The arm ends with nothing in it near (254, 99), and the card adds the ice
 * cream there as a picture of its own, so a new position or scale for the statue means placing
 * that again.
 */
const liberty = form(
  330,
  620,
  `<path filter="url(#ink-l)" fill="url(#stone)" d="M60 470H270L290 616H40Z"/><path filter="url(#ink-m)" fill="url(#stone)" d="M44 452H286V480H44Z"/><path filter="url(#ink-m)" fill="url(#teal)" d="M206 240L238 96L270 102L252 270Z"/><path filter="url(#ink-l)" fill="url(#teal)" d="M110 230Q166 204 222 230Q258 330 262 456H70Q74 330 110 230Z"/><path d="M116 244Q170 300 236 312M112 270Q160 330 244 344M180 350Q178 400 172 450M210 352Q216 400 220 450M128 390Q120 420 112 450" stroke="#DFF4E4" stroke-width="7" opacity=".5" fill="none" stroke-linecap="round"/><path filter="url(#ink-m)" fill="url(#teal)" d="M84 300H150V380H84Z"/><g filter="url(#ink-s)" fill="url(#teal)"><path d="M120 118L84 82L124 98L112 52L142 90L150 40L166 88L182 40L190 90L220 52L208 98L248 82L212 118Z"/></g><path filter="url(#ink-m)" fill="url(#teal)" d="M112 160Q112 104 166 104Q220 104 220 160Q220 218 166 222Q112 218 112 160Z"/><path d="M136 160q9 8 18 0M178 160q9 8 18 0M150 188q16 14 32 0" stroke="#1E5460" stroke-width="5" fill="none" stroke-linecap="round"/>`,
);
/**
 * Drawn upright; the lean comes from the turn of 10 in the card, which everything else standing
 * there shares. Storeys repeat every 76 but are 74 high, and the white ledges, also 76 apart,
 * cover the gaps of 2 between them. The first ledge spans y 460 to 473, over the joint between the
 * ground floor and the first storey. In the nested loop row picks the storey and i the arch, so
 * row 1, i 2 stands at x 90 with its foot at y 382.
 */
const pisa = form(
  250,
  600,
  `<g filter="url(#ink-m)" fill="url(#cream)"><path d="M20 470H230V596H20Z"/>${rows(5, i => `<path d="M28 ${388 - i * 76}H222V${462 - i * 76}H28Z"/>`)}<path d="M54 10H196V82H54Z"/></g><g fill="#B98A84" opacity=".8">${rows(5, row => rows(7, i => `<path d="M${38 + i * 26} ${458 - row * 76}V${418 - row * 76}q8 -14 16 0V${458 - row * 76}Z"/>`))}${rows(5, i => `<path d="M${36 + i * 38} 590V510q13 -20 26 0V590Z"/>`)}${rows(4, i => `<path d="M${66 + i * 32} 78V40q10 -14 20 0V78Z"/>`)}</g><g fill="#FFFDF4" stroke="#D9B48C" stroke-width="3">${rows(7, i => `<rect x="12" y="${460 - i * 76}" width="226" height="13" rx="6"/>`)}</g>`,
);
/**
 * Mirrored about x 360, so each number on the left has a partner at 720 minus itself: the tower
 * from 20 to 50 answers the one from 670 to 700. Change them in pairs. The portal comes after the
 * dome and the main block because it stands in front of both. In the card the pool is symmetrical
 * about x 455, the same x the building is given.
 */
const taj = form(
  720,
  380,
  `<g filter="url(#ink-m)" fill="url(#white)"><path d="M20 110H50V376H20ZM670 110H700V376H670ZM100 150H124V376H100ZM596 150H620V376H596Z"/><path d="M12 112Q35 60 58 112ZM662 112Q685 60 708 112ZM94 152Q112 112 130 152ZM590 152Q608 112 626 152Z"/></g><path filter="url(#ink-l)" fill="url(#white)" d="M160 190H560V376H160Z"/><path filter="url(#ink-l)" fill="url(#white)" d="M270 160Q220 70 360 8Q500 70 450 160Z"/><path d="M357 12V-2H363V12" fill="#FDC544" stroke="#FDC544" stroke-width="5"/><g filter="url(#ink-m)" fill="url(#white)"><path d="M176 190Q166 140 212 114Q258 140 248 190ZM472 190Q462 140 508 114Q554 140 544 190Z"/><path d="M290 150H430V376H290Z"/></g><path fill="#8FA8C4" d="M316 376V250Q360 180 404 250V376Z"/><g fill="#B4C4D6"><path d="M184 270V230q20 -24 40 0V270ZM184 366V312q20 -24 40 0V366ZM236 270V230q20 -24 40 0V270ZM236 366V312q20 -24 40 0V366ZM444 270V230q20 -24 40 0V270ZM444 366V312q20 -24 40 0V366ZM496 270V230q20 -24 40 0V270ZM496 366V312q20 -24 40 0V366Z"/></g><path d="M290 162H430M160 200H290M430 200H560" stroke="#FDC9A0" stroke-width="7"/>`,
);
/**
 * Six columns 100 apart, each 32 wide at the top and 40 at the foot. The beams come later and
 * reach down to 134, over the column tops at 130, and the base starts at 384, over their feet at
 * 390, so neither end shows a gap.
 */
const gate = form(
  640,
  400,
  `<g filter="url(#ink-m)" fill="url(#straw)">${rows(6, i => `<path d="M${54 + i * 100} 130H${86 + i * 100}L${90 + i * 100} 390H${50 + i * 100}Z"/>`)}<path d="M10 210H44V390H10ZM596 210H630V390H596Z"/></g><g stroke="#B98A5C" stroke-width="3" opacity=".7">${rows(6, i => `<path d="M${63 + i * 100} 140V384M${72 + i * 100} 140V384M${80 + i * 100} 140V384"/>`)}</g><g filter="url(#ink-m)" fill="url(#straw)"><path d="M20 84H620V134H20ZM60 44H580V88H60ZM170 10H470V48H170Z"/></g><path d="M30 106H610M76 66H564" stroke="#FFF3D2" stroke-width="7" opacity=".8"/><path filter="url(#ink-s)" fill="url(#stone)" d="M0 384H640V400H0Z"/>`,
);
/**
 * Apart from gate, so that the card can harness the snails to it. They stand 50 apart from x 480
 * to 330, to the left of the chariot at 560.
 */
const chariot = form(
  150,
  110,
  '<g filter="url(#ink-s)"><path fill="url(#gold)" d="M10 30Q60 60 130 30L116 84H36Z"/><circle cx="80" cy="84" r="24" fill="url(#coral)"/></g><circle cx="80" cy="84" r="8" fill="#FDC544"/>',
);
/**
 * One bridge tower centred on x, as markup in card coordinates. size stretches only the width, so
 * the top at 110 and the foot at 600 keep their heights. The main cable passes through (230, 120)
 * and (690, 120), which are the x values of the two calls, so towers and cable must move together.
 * The hangers in the card follow the same sag with a parabola that is lowest, at y 340, at x 460:
 * the first, at x 262, starts near y 177. They end at 420, behind the deck, which is drawn after
 * them from 410.
 */
const goldenGate = (x: number, size: number) =>
  `<g transform="translate(${x} 0) scale(${size} 1)"><path filter="url(#ink-m)" fill="url(#coral)" d="M-36 110H-14V600H-40ZM14 110H36L40 600H14Z"/><g filter="url(#ink-s)" fill="url(#coral)"><path d="M-34 130H34V156H-34ZM-34 230H34V254H-34ZM-36 340H36V362H-36Z"/></g></g>`;
/**
 * Painted from back to front: the tall towers, then the main block over their lower parts, then
 * the roofs, and then the small turret that rises through the big roof. The flagpoles start at x
 * 95 and 465, at the tips of the two outer roofs, and have to follow them.
 */
const castle = form(
  560,
  520,
  `<g filter="url(#ink-m)" fill="url(#cream)"><path d="M60 240H130V500H60ZM430 200H500V500H430ZM300 110H356V480H300Z"/></g><path filter="url(#ink-l)" fill="url(#cream)" d="M120 270H440V510H120Z"/><g filter="url(#ink-m)" fill="url(#dusk)"><path d="M46 244L95 110L144 244ZM416 204L465 60L514 204ZM288 114L328 -2L368 114Z"/><path d="M110 276L180 190H380L450 276Z"/></g><path filter="url(#ink-m)" fill="url(#cream)" d="M190 150H236V290H190Z"/><path filter="url(#ink-m)" fill="url(#dusk)" d="M180 154L213 70L246 154Z"/><path fill="#7A4238" d="M246 510V440Q280 396 314 440V510Z"/><g fill="#5E7894">${rows(6, i => `<path d="M${144 + i * 48} 350V318q11 -16 22 0V350Z"/>`)}<path d="M84 330V300q11 -16 22 0V330ZM454 290V260q11 -16 22 0V290ZM318 200V170q10 -14 20 0V200ZM204 230V200q9 -14 18 0V230ZM150 440V400q13 -18 26 0V440ZM384 440V400q13 -18 26 0V440Z"/></g><g fill="#F47C62"><path d="M95 112V84L124 94L95 104ZM465 62V32L496 43L465 54Z"/></g>`,
);
/**
 * One coil repeated six times. The commands are relative, so each coil starts where the last one
 * stopped, 26 to the right and 2 down, and the whole spring ends at (156, 12). More repeats make
 * it longer, and the robin at its end in the Big Ben card would have to move too.
 */
const spring = `<path d="M0 0${'c22 -34 34 34 10 30c-20 -6 0 -44 16 -28'.repeat(6)}" stroke="#8C93A8" stroke-width="6" fill="none" stroke-linecap="round"/>`;

/**
 * Lists run from the far background to the front. Golden Gate Bridge passes an empty string for
 * the clouds, because leaving the argument out would bring back the default pair, and its sheep
 * stand in for them. The pale ellipses there mark the towers' feet at x 230 and 690, y 600. In the
 * castle scene the gap in the hedge leaves the middle open for the dragon.
 */
export default {
  light: cardLight([700, -80], '#FFF0B4', '#3E6E96', { lamps: 0 }),
  cover: [far(clear(470, 200)), back(hedge(480)), square(500), put(eiffelTower, 455, 640, 0.95)],
  cards: {
    // They see eye to eye.
    'Eiffel Tower': [
      far(clear(450, 160, cloud(640, 130, 1))),
      back(tree(70, 480, 0.8) + tree(840, 480, 0.9), hedge(470)),
      square(490),
      put(eiffelTower, 330, 590, 0.9),
      put('giraffe-guest', 620, 600, 0.56),
      put('pigeon', 460, 600, 0.8),
    ],
    // Half past cuckoo.
    'Big Ben': [
      far(clear(470, 760)),
      back(hedge(476)),
      square(490),
      put(bigBen, 370, 630, 0.88),
      back(`<g transform="translate(388 212)">${spring}</g>`),
      put('robin', 600, 166, 1.3, { on: 'hang', flip: true }),
      put('pigeon', 740, 250, 0.9, { on: 'hang', turn: -14, flip: true }),
      put('pigeon', 640, 330, 0.8, { on: 'hang', turn: -8, flip: true }),
      put('pigeon', 180, 560, 0.9),
    ],
    // Vanilla, for everybody.
    'Statue of Liberty': [
      far(clear(430, 160)),
      back(
        water(430, ['#8FD6D2', '#4FA9C0', '#2F7E9E'], '#FFFCE8'),
        '<ellipse cx="440" cy="616" rx="290" ry="66" fill="#F2DDB0"/><ellipse cx="440" cy="606" rx="270" ry="58" fill="#8CBF6C"/>',
      ),
      put('sail-toy', 800, 500, 0.8),
      put(liberty, 440, 620, 0.82),
      put('ice-cream', 512, 202, 0.86),
      put('gull', 700, 310, 1.1, { on: 'air' }),
    ],
    // Out of politeness.
    'Leaning Tower of Pisa': [
      far(clear(450, 150)),
      back(hills(450, 20, '#9CCB7C', 3), wash('lawn', ['#A8D070', '#78B65C', '#549A54'], [470, 760])),
      put(pisa, 360, 590, 0.86, { turn: 10 }),
      put('bay-tree', 560, 590, 0.7, { turn: 10 }),
      put('penguin-tourist', 670, 596, 0.9, { turn: 10 }),
      put('goose-shopper', 800, 600, 0.66, { turn: 10 }),
      put('bay-tree', 170, 580, 0.6, { turn: 10 }),
    ],
    // For her, flowers. Also for her, this.
    'Taj Mahal': [
      far(clear(440, 760, cloud(190, 130, 1))),
      back(
        hedge(440),
        wash('garden', ['#B8D684', '#74B260'], [450, 760]),
        '<path d="M380 452H530L690 760H220Z" fill="#FFF3D6"/><path d="M400 452H510L640 760H270Z" fill="#6FC4CE"/><path d="M420 470h70M400 520h110M380 590h150" stroke="#fff" stroke-width="6" opacity=".6" stroke-linecap="round"/>',
      ),
      put(taj, 455, 456, 0.96),
      put('elephant-bouquet', 210, 620, 0.62),
      put('bay-tree', 720, 600, 0.6),
    ],
    // Four horsepower were not available.
    'Brandenburg Gate': [
      far(clear(470, 760)),
      back(tree(60, 480, 0.9) + tree(860, 480, 0.9), hedge(466)),
      square(480),
      put(gate, 455, 540, 0.98),
      put(chariot, 560, 162, 0.74),
      ...[480, 430, 380, 330].map(x => put('snail', x, 158, 0.62, { flip: true })),
      put('ducks-boots', 455, 610, 0.8),
    ],
    // The fog comes in on woolly feet.
    'Golden Gate Bridge': [
      far(clear(450, 180, '') + hills(430, 60, '#8CB884', 6)),
      back(water(450, ['#8FD6D2', '#4FA0BC', '#2F7496'], '#FFFCE8')),
      back(
        `<path d="M-40 250Q60 330 230 120Q455 560 690 120Q850 330 950 250" stroke="#C8503E" stroke-width="11" fill="none"/><g stroke="#E8745A" stroke-width="4">${rows(
          22,
          i => {
            const x = 262 + i * 18.6;
            const y = 120 + 220 * (1 - ((x - 460) / 230) ** 2);
            return `<path d="M${x} ${y}V420"/>`;
          },
        )}</g>`,
        goldenGate(230, 1),
        goldenGate(690, 1),
        '<path filter="url(#ink-m)" fill="url(#coral)" d="M-40 410H950V442H-40Z"/><path d="M-40 418H950" stroke="#FFD9C0" stroke-width="5" opacity=".7"/>',
      ),
      put('cloud-sheep', 360, 412, 0.8),
      put('cloud-sheep', 520, 412, 0.9),
      put('cloud-sheep', 130, 412, 0.66),
      put('cloud-sheep', 800, 412, 0.7),
      back(
        '<g fill="#F4FFF8" opacity=".85"><ellipse cx="230" cy="600" rx="70" ry="13"/><ellipse cx="690" cy="600" rx="70" ry="13"/></g>',
      ),
      put('cloud-sheep', 520, 560, 1, { on: 'air' }),
      put('cloud-sheep', 340, 600, 1.1, { on: 'air' }),
    ],
    // The cat of the house.
    'Neuschwanstein Castle': [
      far(
        clear(430, 130, cloud(700, 120, 1)),
        '<path d="M-40 470L120 260L230 360L380 210L560 380L720 240L950 470V560H-40Z" fill="#8FB4C4"/><path d="M120 260L80 312L118 300L140 318L166 302ZM380 210L330 260L372 254L400 276L432 260ZM720 240L674 286L716 278L744 300L776 290Z" fill="#F4FAF4"/>',
      ),
      back(
        hills(480, 70, '#5E9E68', 2),
        '<path d="M120 760Q180 500 455 490T800 760Z" fill="#8CBF6C"/>',
        hedge(610, [200, 700]),
      ),
      put(castle, 440, 520, 0.82),
      put('dragon-asleep', 470, 630, 0.66),
    ],
  },
} satisfies CardSetPictures;
