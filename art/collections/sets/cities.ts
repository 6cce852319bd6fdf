/*
 * Builds the pictures for a set of city cards as SVG: a cover and eight scenes. The small helpers
 * return markup strings or reusable forms, and the exported object arranges them into one list for
 * each scene. A list runs from the sky to the nearest figures, so its order is the depth order,
 * and moving an entry changes what can cover what. Positions are bare numbers repeated by hand, so
 * a horizon, the water below it and the feet standing nearby have to be shifted together.
 * References such as url(#coral) work only if the final SVG defines those ids.
 */
import { houses } from '../../scenes/street';
import { animal } from '../animals';
import { back, type CardSetPictures, cardLight, far, form, put } from '../picture';
import { glow, hills, starry, sun, towers, wash, water } from '../scenery';

/** The hour when the lamps are lit. */
const evening = (low = 470) => wash('sky', ['#5A4FA6', '#A863AE', '#F08A8C', '#FFBE86', '#FFE3A6'], [-40, low]);
/**
 * Three thin lens shapes, each closed by two curves that bow apart. Only y moves them, while their
 * x positions are fixed: one lies at y on the left, one 60 higher on the right, one 34 lower in
 * the middle. With y at 190 they sit at 190, 130 and 224, so y must leave room above for the
 * highest one.
 */
const streaks = (y: number) =>
  `<g fill="#FFD0B8" opacity=".6"><path d="M40 ${y}Q160 ${y - 22} 300 ${y - 4}Q190 ${y + 12} 40 ${y}ZM560 ${y - 60}Q700 ${y - 84} 860 ${y - 62}Q720 ${y - 44} 560 ${y - 60}ZM420 ${y + 34}Q520 ${y + 20} 620 ${y + 32}Q520 ${y + 46} 420 ${y + 34}Z"/></g>`;
/**
 * The wash runs down to a fixed 760, so y has to be smaller than that. Where setts are laid on top
 * they begin 4 lower than the ground, as with 556 and 560 on the cover, which leaves a plain strip
 * along the far edge.
 */
const ground = (id: string, y: number, colours: string[]) => wash(id, colours, [y, 760]);
/**
 * Fakes perspective with two sets of lines. The cross lines lie at y + 16 + i * (22 + 5i), which
 * gives offsets of 16, 43, 80, 127, 184 and 251, so the gaps widen towards the viewer. The 17 long
 * lines fan out from x 455, standing 66 apart at y and 150 apart at 760. The outermost on the left
 * runs from x -73 to -745, so the fan fills the lower corners. Some lines end outside the scene on
 * purpose of coverage, and the lowest cross line passes 760 once y exceeds 509.
 */
const setts = (y: number) =>
  `<g stroke="#4A3A66" stroke-width="4" opacity=".28" fill="none">${[0, 1, 2, 3, 4, 5].map(i => `<path d="M-40 ${y + 16 + i * (22 + i * 5)}H950"/>`).join('')}${Array.from({ length: 17 }, (_, i) => `<path d="M${455 + (i - 8) * 66} ${y}L${455 + (i - 8) * 150} 760"/>`).join('')}</g>`;

/**
 * Drawn around x 0 with its foot at y 0, so the translate in a scene says where it stands and
 * scaling keeps it on the ground. It has no fill of its own and takes the colour of the group
 * around it. The three bars run in the opposite direction to the outline, so under SVG's default
 * nonzero fill rule they cut gaps where they cross the tower and show as small solid ends where
 * they stick out. Reversing one of these paths would fill its gap.
 */
const eiffel =
  '<path d="M-110 0Q-40 -90 -18 -230L-7 -330H7L18 -230Q40 -90 110 0H66Q52 -54 0 -54Q-52 -54 -66 0ZM-70 -78H70V-92H-70ZM-38 -156H38V-168H-38ZM-12 -318H12V-326H-12Z"/>';
/**
 * Also stands on y 0 and inherits its colour, except for the clock face and hands, which carry
 * their own. The hands start at the centre of the face, 0 by -206, the long one going 12 up and
 * the short one 8 to the right, so it reads three o'clock. Moving the face means moving both
 * hands.
 */
const bigBen =
  '<path d="M-28 0V-236H-34V-250H-28V-290L0 -350L28 -290V-250H34V-236H28V0Z"/><circle cy="-206" r="19" fill="#FFE9A8"/><path d="M0 -206V-218M0 -206H8" stroke="#5A4A86" stroke-width="3"/>';

/**
 * Window columns start at 40 + i * 91 and are 78 wide, so the fifth ends at 482, inside the body's
 * edge at 504. The three dark passengers are drawn after the panes, and their flat bottoms match
 * the lower window edges: 106 is 36 + 70 and 222 is 156 + 66. If the windows move, the passengers
 * and the ears on one of them must follow. The wheels reach down to 328 in a box 330 high.
 */
const bus = form(
  520,
  330,
  `<path filter="url(#ink-l)" fill="url(#coral)" d="M20 40Q20 10 56 10H468Q502 10 504 46V286H20Z"/><g fill="#FFEBB0" stroke="#8E3444" stroke-width="5">${[0, 1, 2, 3, 4].map(i => `<rect x="${40 + i * 91}" y="36" width="78" height="70" rx="9"/><rect x="${40 + i * 91}" y="156" width="78" height="66" rx="9"/>`).join('')}</g><path d="M20 128H504" stroke="#FFF3DC" stroke-width="13"/><g fill="#6A4A6A"><path d="M60 106V88q18 -22 36 0V106ZM248 106V84q20 -26 38 0V106ZM242 222V198q20 -24 38 0V222Z"/><path d="M249 88L250 58L266 72ZM285 88L284 58L268 72Z"/></g><circle cx="36" cy="258" r="12" fill="#FFF3B8"/><g filter="url(#ink-m)"><circle cx="122" cy="290" r="38" fill="url(#iron)"/><circle cx="402" cy="290" r="38" fill="url(#iron)"/></g><circle cx="122" cy="290" r="15" fill="#C6C0BF"/><circle cx="402" cy="290" r="15" fill="#C6C0BF"/>`,
);
/**
 * The hull comes first, then the gilt line along it and the seat. In the Venice scene this form is
 * listed right after the gondolier and close to his x, so the hull can hide his lower half and he
 * seems to stand inside. Swapping the two entries would put him in front of the boat.
 */
const gondola = form(
  680,
  230,
  '<path filter="url(#ink-m)" fill="url(#plum)" d="M10 60Q0 20 26 4Q40 70 130 120H560Q640 96 656 14Q684 20 668 76Q640 200 520 206H170Q50 190 10 60Z"/><path d="M60 112Q120 146 190 148H520Q600 140 640 80" stroke="#FDC544" stroke-width="9" fill="none"/><path filter="url(#ink-s)" fill="url(#coral)" d="M250 96H470V128H250Z"/>',
);
/**
 * Built from back to front: posts, lit interior, shelf, roof, counter, front panel, and last the
 * cloth strips. Each strip is 96 wide in steps of 104, leaving gaps of 8, and its disc sits at 112
 * + i * 104, the middle of the strip. For the first strip that is halfway between 64 and 160.
 * Change the step in both loops or the discs drift off the cloth.
 */
const stall = form(
  640,
  440,
  `<g filter="url(#ink-m)" fill="url(#oak)"><path d="M30 90H58V430H30ZM582 90H610V430H582Z"/></g><path fill="#FFE2A0" d="M58 130H582V300H58Z"/><g opacity=".9"><path d="M80 190H560V200H80Z" fill="#B4744C"/></g><path filter="url(#ink-m)" fill="url(#brick)" d="M0 100L60 20H580L640 100Z"/><path filter="url(#ink-m)" fill="url(#wood)" d="M20 290H620V330H20Z"/><path fill="#6C423A" d="M40 330H600V430H40Z"/><g filter="url(#ink-s)" fill="url(#teal)">${[0, 1, 2, 3, 4].map(i => `<path d="M${64 + i * 104} 104H${160 + i * 104}V166Q${112 + i * 104} 176 ${64 + i * 104} 166Z"/>`).join('')}</g><g fill="#FFF8E0">${[0, 1, 2, 3, 4].map(i => `<circle cx="${112 + i * 104}" cy="136" r="13"/>`).join('')}</g>`,
);
/**
 * Two wisps rising from y, the first 96 tall and the second, 26 further right, 84 tall. The t
 * command mirrors the previous control point, so each wisp bends left and then right without a
 * second curve being spelled out. Rising from 400, the taller one ends at 304.
 */
const steam = (x: number, y: number) =>
  `<path d="M${x} ${y}q-16 -26 0 -48t0 -48M${x + 26} ${y}q-16 -22 0 -42t0 -42" stroke="#fff" stroke-width="9" fill="none" stroke-linecap="round" opacity=".65" filter="url(#blur4)"/>`;

/**
 * The striped shirt goes in through holds and the straw hat through wears, both drawn in the
 * animal's own coordinates, with x 0 as the middle. The stripes are 36 apart and widen from 92 to
 * 110 on either side to follow the flaring shirt, so a new outline needs new stripe ends.
 */
const gondolier = animal({ kind: 'cat', fur: 'url(#white)', pale: '#FFF3E6', iris: '#6CB8C8' }, 'sit', {
  eyes: 'wide',
  look: [-0.8, 0.8],
  holds:
    '<path filter="url(#ink-m)" fill="url(#white)" d="M-60 60Q-108 110 -110 196Q0 226 110 196Q108 110 60 60Z"/><path d="M-92 106Q0 136 92 106M-106 142Q0 172 106 142M-110 178Q0 208 110 178" stroke="#CE4C5C" stroke-width="15" fill="none"/>',
  wears:
    '<path filter="url(#ink-s)" fill="url(#straw)" d="M-124 -66Q0 -34 124 -66Q120 -92 66 -92Q62 -134 0 -134Q-62 -134 -66 -92Q-120 -92 -124 -66Z"/><path d="M-66 -92Q0 -72 66 -92" stroke="#CE4C5C" stroke-width="15" fill="none"/>',
});

/**
 * One outline used twice in Istanbul, at 1.12 and at .6, to give a near and a distant building
 * from the same string. The towers stand at 204 on both sides of the middle, so at 1.12 the large
 * one spans about 488, from x 86 to 574. An edit here changes both.
 */
const mosque =
  '<path d="M-150 0V-70H-120Q-118 -110 -84 -116Q-78 -178 0 -196Q78 -178 84 -116Q118 -110 120 -70H150V0Z"/><path d="M-3 -190H3V-222H-3ZM-212 0V-190H-218V-200H-212V-226L-204 -256L-196 -226V-200H-190V-190H-196V0ZM196 0V-190H190V-200H196V-226L204 -256L212 -226V-200H218V-190H212V0Z"/>';
/**
 * A single closed skyline 520 wide with a flat foot at y 0. Prague lists the hills after it at the
 * same height of 330, so that they can overlap the straight lower edge.
 */
const castle =
  '<path d="M-260 0V-60H-190V-84L-170 -104L-150 -84V-66H-70V-130L-58 -190L-46 -130V-120H-30V-150L-16 -220L-2 -150V-120H30V-70H160V-96L176 -116L192 -96V-60H260V0Z"/>';

/**
 * Kept as a form of its own because in Paris it floats between the pigeon and the croissant
 * instead of being worn by an animal.
 */
const beret = form(
  80,
  50,
  '<path filter="url(#ink-s)" fill="url(#coral)" d="M4 34Q0 8 40 8Q80 8 76 34Q40 48 4 34Z"/><path d="M40 10V2" stroke="#CE4C5C" stroke-width="5" stroke-linecap="round"/>',
);

/**
 * Stacks a coping 40 high, a shadow band of 12 and a wall down to 800. With y at 470 the coping
 * covers 470 to 510 and the wall starts at 522. Whatever stands on it needs a y within the coping,
 * like the hedgehogs at 484, while something fixed to the wall belongs below the band, like the
 * padlock at 580.
 */
const parapet = (y: number, fill: string, shade: string) =>
  `<path d="M-40 ${y}H950V${y + 40}H-40Z" fill="${fill}"/><path d="M-40 ${y + 40}H950V${y + 52}H-40Z" fill="${shade}"/><path d="M-40 ${y + 52}H950V800H-40Z" fill="${fill}"/><path d="M-40 ${y + 4}H950" stroke="#FFE9C8" stroke-width="6" opacity=".6"/><path d="M60 ${y + 52}V800M250 ${y + 52}V800M450 ${y + 52}V800M650 ${y + 52}V800M850 ${y + 52}V800M-40 ${y + 116}H950" stroke="${shade}" stroke-width="5" opacity=".7"/>`;

/**
 * The keys under cards are the city names, and satisfies checks the shape while keeping those
 * exact keys in the type. Scenes over water end the sky at 430 and start the water at 424 or 430,
 * so no gap opens between them. New York's 40 windows fill 8 columns and 5 rows: number 39 lands
 * at x 541, y 660, and each index divisible by 3 is dim. Rio's wave is 7 repeats of 160, running
 * from -60 to 1060, so it passes both edges.
 */
export default {
  light: cardLight([560, -60], '#FFC98A', '#6A4C9A', { lamps: 0.45 }),
  cover: [
    far(
      evening(),
      streaks(190),
      sun(300, 330, 60),
      towers({ foot: 480, heights: [60, 150], fill: '#8A62A4', lit: '#FFD98A', seed: 4 }),
    ),
    houses({ from: -40, to: 960, foot: 560, height: 210, seed: 5, lit: true }),
    back(ground('quay', 556, ['#8E6E9E', '#5C4A82']), setts(560)),
    put('lamp-platform', 600, 660, 0.84),
    put('bicycle', 370, 660, 1),
  ],
  cards: {
    // Breakfast is served, and gone.
    Paris: [
      far(
        evening(),
        streaks(150),
        sun(250, 360, 46),
        `<g transform="translate(610 446) scale(1.12)" fill="#8A5C9C">${eiffel}</g>`,
        hills(440, 20, '#9A6AA4', 3),
      ),
      houses({ from: -30, to: 470, foot: 500, height: 130, seed: 2, lit: true }),
      houses({ from: 740, to: 960, foot: 500, height: 120, seed: 5, lit: true }),
      back(ground('terrace', 480, ['#B98AA0', '#74578E']), setts(484)),
      put('bistro', 400, 640, 1.15),
      put('cup', 292, 376, 1.1),
      put('pigeon', 430, 372, 1.9, { flip: true }),
      put(beret, 490, 252, 1, { on: 'air' }),
      put('croissant', 548, 246, 0.5, { on: 'hang' }),
      put('chair', 690, 640, 0.95, { flip: true }),
    ],
    // Even the pigeon queues.
    London: [
      far(
        evening(),
        streaks(120),
        `<g transform="translate(720 440) scale(1.1)" fill="#6E5496">${bigBen}</g>`,
        towers({ foot: 440, heights: [40, 90], fill: '#8464A2', lit: '#FFD98A', seed: 9, wide: [70, 140] }),
      ),
      back(
        ground('street', 430, ['#8C7AA8', '#54467E']),
        '<path d="M-40 520H950" stroke="#C9B4D0" stroke-width="9" opacity=".7"/>',
      ),
      put(bus, 300, 500, 0.98),
      put('frog-umbrella', 560, 570, 0.86),
      put('penguin-tourist', 690, 570, 0.8),
      put('pigeon', 806, 570, 0.86),
      back(
        '<g stroke="#E6E4FF" stroke-width="4" stroke-linecap="round" opacity=".5"><path d="M90 90l-10 34M210 60l-10 34M330 120l-10 34M450 70l-10 34M560 130l-10 34M650 60l-10 34M770 110l-10 34M850 70l-10 34M150 200l-10 34M520 240l-10 34M840 250l-10 34M620 300l-10 34M60 330l-10 34M760 340l-10 34"/></g>',
      ),
    ],
    // Right of way.
    Venice: [
      far(
        evening(430),
        streaks(130),
        sun(455, 330, 50),
        '<g fill="#B070A0" transform="translate(455 430)"><path d="M-90 0V-70H-60Q-56 -130 0 -140Q56 -130 60 -70H90V0ZM-4 -136H4V-166H-4Z"/></g>',
      ),
      houses({ from: -40, to: 270, foot: 440, height: 250, seed: 3, lit: true }),
      houses({ from: 640, to: 950, foot: 440, height: 240, seed: 6, lit: true }),
      back(water(430, ['#F2A08C', '#8C70B4', '#4C5AA0'], '#FFE2B0')),
      back(
        '<g fill="none" stroke-width="17"><path d="M84 250V470" stroke="#FFF3E0"/><path d="M84 250V470" stroke="#E0566A" stroke-dasharray="20 20"/></g><circle cx="84" cy="246" r="15" fill="#FDC544"/>',
      ),
      put(gondolier, 610, 500, 0.78),
      put(gondola, 590, 574, 0.8),
      put('duck', 150, 574, 0.9, { flip: true }),
      put('chicks', 250, 578, 0.74),
      put('chicks', 340, 582, 0.74),
    ],
    // Nobody disturbs him at five o'clock.
    'New York': [
      far(
        evening(640),
        streaks(210),
        towers({ foot: 760, heights: [280, 450], fill: '#9A68AC', lit: '#FFDFA0', seed: 12 }),
      ),
      back(towers({ foot: 760, heights: [180, 330], fill: '#5C4A8E', lit: '#FFD27A', seed: 5, wide: [80, 130] })),
      back(
        '<path fill="#463A78" d="M330 800V470H360V440H560V470H590V800Z"/><path d="M320 466H600V482H320ZM350 432H570V446H350Z" fill="#7A68A8"/><g fill="#FFD27A">' +
          Array.from(
            { length: 40 },
            (_, i) =>
              `<rect x="${352 + (i % 8) * 27}" y="${500 + Math.floor(i / 8) * 40}" width="13" height="22" opacity="${i % 3 ? 0.9 : 0.35}"/>`,
          ).join('') +
          '</g>',
      ),
      put('gorilla-tea', 460, 438, 0.53),
      put('mouse-pilot', 210, 250, 0.72, { on: 'air' }),
    ],
    // Three friends, three soups.
    Tokyo: [
      far(
        wash('sky', ['#3F3C8C', '#8656A8', '#EE86A0', '#FFC398'], [-40, 470]),
        starry(30, 160),
        '<path d="M440 470L660 160Q710 146 760 160L980 470Z" fill="#7A62AC"/><path d="M603 240L660 160Q710 146 760 160L817 240L780 222L750 262L710 220L664 266L636 224Z" fill="#FFF0F0"/>',
      ),
      back(ground('street', 460, ['#8068A0', '#4E4280'])),
      put(stall, 340, 540, 0.86),
      back(glow(340, 360, 270, '#FFD07A', 0.4), steam(250, 400), steam(420, 400)),
      put('back-cat', 196, 588, 0.68, { b: 'rose' }),
      put('back-bear', 340, 588, 0.72, { b: 'gold' }),
      put('back-fox', 484, 588, 0.68, { b: 'violet' }),
      put('paper-lantern', 96, 220, 0.8, { on: 'hang' }),
      put('paper-lantern', 586, 220, 0.8, { on: 'hang' }),
      put('lucky-cat', 740, 570, 1.5),
    ],
    // Whose ring of bread is it now?
    Istanbul: [
      far(
        evening(430),
        streaks(110),
        sun(620, 320, 56),
        `<g fill="#8A5A9E" transform="translate(330 430) scale(1.12)">${mosque}</g><g fill="#A86CA4" transform="translate(760 430) scale(.6)">${mosque}</g>`,
      ),
      back(water(424, ['#F6A488', '#9C6CB0', '#5A58A4'], '#FFE6B0')),

      put('carpet-flyer', 650, 210, 0.72, { on: 'air' }),
      back(parapet(520, '#C9A0B4', '#84618E')),
      put(
        animal(
          {
            kind: 'cat',
            fur: 'url(#clay)',
            pale: '#FFF1DC',
            iris: '#7CC08A',
            face: '<g stroke="#B4573C" stroke-width="11"><path d="M0 -90V-44M-24 -90L-18 -50M24 -90L18 -50"/></g>',
          },
          'lie',
          { eyes: 'wide', look: [0.9, -0.5] },
        ),
        300,
        530,
        0.74,
      ),
      put('gull', 670, 528, 1.7),
      put('pretzel', 556, 384, 0.6, { on: 'hang' }),
      put('cup', 760, 528, 0.9),
    ],
    // They can't hug. They have a lock.
    Prague: [
      far(
        evening(),
        streaks(120),
        `<g fill="#8E64A6" transform="translate(420 330)">${castle}</g>`,
        hills(330, 30, '#9A6EA8', 4),
      ),
      houses({ from: -30, to: 950, foot: 470, height: 110, seed: 8, lit: true }),
      back(parapet(470, '#B08CA8', '#74568A')),
      put('lamp-platform', 110, 500, 0.6),
      put('lamp-platform', 800, 500, 0.6),
      put('hedgehog', 300, 484, 1.7, { flip: true }),
      put('hedgehog', 610, 484, 1.7),
      put('padlock', 455, 580, 0.7, { on: 'wall' }),
      back(
        '<path d="M455 390C385 334 393 266 437 270Q453 274 455 294Q457 274 473 270C517 266 525 334 455 390Z" fill="#F0607A"/>',
      ),
    ],
    // The evening shift.
    'Rio de Janeiro': [
      far(
        evening(430),
        streaks(130),
        sun(250, 320, 56),
        '<path d="M470 430Q500 180 590 170Q690 180 730 430Z" fill="#8C5E9E"/><path d="M300 430Q340 350 400 340Q480 350 510 430ZM690 430Q760 330 960 340V430Z" fill="#A26CA4"/><path d="M-40 150L600 172" stroke="#5E4A86" stroke-width="4"/>',
      ),
      put('cable-car', 300, 100, 0.27, { on: 'hang' }),
      back(
        water(424, ['#F6A088', '#7C6CB4'], '#FFE6B0'),
        '<path d="M-40 510Q455 470 950 510V800H-40Z" fill="#FFF1DC"/>',
        [0, 1, 2, 3]
          .map(
            i =>
              `<path d="M-60 ${556 + i * 48}${'q40 -34 80 0t80 0'.repeat(7)}" stroke="#5A4A7E" stroke-width="20" fill="none"/>`,
          )
          .join(''),
      ),
      put('palm', 790, 560, 1.15),
      put('toucan', 420, 560, 2),
      put('drum', 590, 566, 1.2),
      put('parrot', 200, 560, 1.5),
      put('maracas', 280, 566, 0.9),
    ],
  },
} satisfies CardSetPictures;
