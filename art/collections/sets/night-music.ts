/*
 * Describes a second set of card pictures, all by night or by lamplight. Two builders carry most
 * of it: one lays out a meadow under the moon, the other a stage with curtains. A card spreads one
 * of them and adds its own glow, water or figures after it, so a change in a builder shows in
 * several cards at once. The snake's dunes and the dormouse's room are put together by hand.
 */
import { back, type CardSetPictures, cardLight, far, put } from '../picture';
import { curtains, glow, hills, pane, room, rug, starry, tufts, wash } from '../scenery';

/**
 * The glow comes first, so that the bright disc lies on top of it. Both share one centre, and
 * callers spread the pair into a far layer.
 */
const moon = (x: number, y: number) => [
  glow(x, y, 190, '#FFF3CF', 0.6),
  `<circle cx="${x}" cy="${y}" r="50" fill="#FFF6D8"/>`,
];
/**
 * The moon is listed before the hills, which may then cover it if it hangs low. Sky and meadow
 * meet at 450. For nightMeadow(11, 220, 130) the moon moves to the left, stars and tufts get 11,
 * and the hills get 11 and 13.
 */
const nightMeadow = (seed: number, x = 690, y = 140) => [
  far(wash('night', ['#1F2668', '#5C4EA4', '#C890C8'], [-40, 450]), starry(80, 320, seed), ...moon(x, y)),
  far(hills(380, 60, '#4A5A9C', seed), hills(420, 40, '#3E5A86', seed + 2)),
  back(wash('meadow', ['#4F8A78', '#2F5A66'], [450, 762]), tufts(480, 660, '#8CC8A0', seed, ['#E8E0FF', '#F9C8E0'])),
];
/**
 * The view from the dormouse's window. Its coordinates begin at 0, 0, although the pane it goes
 * into stands at 130, 110.
 */
const nightView = `<rect width="400" height="400" fill="#2E3A84"/><circle cx="60" cy="70" r="26" fill="#FFF3CF"/><g fill="#FFF6D0"><circle cx="140" cy="50" r="4"/><circle cx="180" cy="120" r="3"/><circle cx="110" cy="150" r="3"/></g><path d="M0 190Q110 150 400 200V400H0Z" fill="#3E5A86"/>`;
const boards: [string, string] = ['#9C6A6E', '#5E3E5A'];
/**
 * Everything is centred on 455: the curtains begin at 90 and are 730 wide, so their middle is 90 +
 * 365. The glow comes after the curtains so that its light falls on them too.
 */
const stage = (line = 470) => [
  room({ wall: ['#7A3E6A', '#4E2C5C'], floor: boards, print: '#9A5484', pattern: 'stripes', line }),
  curtains(90, 60, 730, 520, 'coral'),
  back(glow(455, 240, 330, '#FFE0A0', 0.55)),
];

/**
 * The light hangs over 455 as well, the middle of the stage. The dormouse's curtains must keep the
 * same four numbers as the pane.
 */
export default {
  light: cardLight([455, -60], '#FFD890', '#3C3A86', { lamps: 0.5 }),
  cover: [...nightMeadow(6), put('frog-choir', 290, 600, 1.15), put('cat-conductor', 620, 600, 1.2)],
  cards: {
    // He only knows lullabies. He never hears how they end.
    'Cello Bear': [
      ...nightMeadow(3),
      back(glow(230, 470, 200)),
      put('lantern', 190, 590, 1.1),
      put('bear-cello', 470, 606, 1.2),
    ],
    // Eight arms, and still he misses the pause.
    'Octopus Drummer': [...stage(), put('octopus-drums', 455, 606, 1.12)],
    // The last note broke the window. The applause mended her.
    'Hen Diva': [
      ...stage(),
      back(
        '<g fill="#F9A5B6" stroke="#B8486A" stroke-width="3"><circle cx="220" cy="610" r="17"/><circle cx="256" cy="640" r="15"/><circle cx="640" cy="622" r="17"/><circle cx="690" cy="600" r="15"/><circle cx="600" cy="650" r="14"/></g>',
      ),
      put('hen-diva', 455, 596, 1.66),
    ],
    // They know one song. It has no end.
    'Frog Choir': [
      ...nightMeadow(11, 220, 130),
      back(
        '<ellipse cx="455" cy="600" rx="370" ry="66" fill="#2C5E8C"/><ellipse cx="455" cy="594" rx="352" ry="56" fill="#3F86B4"/><path d="M180 600h90M600 620h110M380 634h70" stroke="#BFE6F0" stroke-width="6" stroke-linecap="round" opacity=".7"/>',
      ),
      put('frog-choir', 455, 596, 1.75),
    ],
    // Nobody follows him. It sounds wonderful.
    'Cat Conductor': [...stage(), put('music-stand', 690, 600, 1.05), put('cat-conductor', 420, 600, 1.62)],
    // Who charms whom?
    'Snake and Flute': [
      far(wash('dunes', ['#2A2A74', '#8A5AA8', '#F0A48C'], [-40, 420]), starry(70, 300, 9), ...moon(200, 130)),
      far(hills(390, 54, '#A8688C', 4)),
      back(wash('sand', ['#D8987C', '#8A5478'], [430, 762]), glow(455, 560, 300, '#FFC880', 0.4)),
      put('snake-flute', 455, 606, 1.3),
    ],
    // The moon has asked for an encore.
    'Singing Wolf': [...nightMeadow(17, 640, 150), put('wolf-serenade', 380, 606, 1.2)],
    // The only one who sleeps through it all.
    'Tired Dormouse': [
      room({ wall: ['#6A6AAE', '#4A4488'], floor: boards, print: '#8C8CCB', pattern: 'dots', line: 460 }),
      pane(130, 110, 220, 230, nightView),
      curtains(130, 110, 220, 230, 'violet'),
      back(glow(690, 300, 230)),
      rug(470, 590, 340, 64, '#8A4A78', '#E8B8B0'),
      put('dormouse-dome', 500, 600, 1.6),
    ],
  },
} satisfies CardSetPictures;
