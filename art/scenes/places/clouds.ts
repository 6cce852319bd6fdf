/*
 * Builds a sunrise above the clouds, with a whale that carries a house and a balloon floating
 * beside it. The drawings are SVG strings made once at load, and the sky and the cloud banks take
 * their scatter from fixed seeds. In the layers, one bank lies behind the whale and three come
 * after it, so the whale seems to swim in the clouds. Lawn, house, water, balloon, ropes and
 * basket are separate drawings that meet only because their coordinates agree.
 */
import { type Material, materials, randomFrom } from '../../workshop/style';
import { pool, stars } from '../lights';
import { distant, flat, type Place, solid, surface } from '../place';

const sunrise = (() => {
  const random = randomFrom(5);
  const strewn = stars(random, 30, 200, [1.6, 2]);
  // Five rings around one centre, with radii 860, 830, 800, 770 and 740. The group strokes them 31
  // wide, one more than the step, so no sky shows between the colours. Opacity is set on the
  // group, not on the rings, so the narrow overlaps do not show as darker lines.
  const bands = ['#F47C62', '#FDC544', '#A8D88C', '#8DD3E0', '#A98EDC'].map(
    (colour, i) => `<circle cx="1120" cy="1040" r="${860 - i * 30}" stroke="${colour}"/>`,
  );
  // The sky rectangle runs past the 2048 width on both sides, from -40 to 2090. Painting goes from
  // sky to stars, glow, rainbow and last the three white clouds, which are one outline at three
  // sizes.
  return `
<linearGradient id="sunrise" x2="0" y2="1"><stop stop-color="#3F6FC4"/><stop offset=".4" stop-color="#8FB8EC"/><stop offset=".68" stop-color="#FFC9BC"/><stop offset="1" stop-color="#FFF0C8"/></linearGradient><rect x="-40" y="-40" width="2130" height="1240" fill="url(#sunrise)"/><g fill="#FFFBE8">${strewn}</g>
<circle cx="1020" cy="720" r="330" fill="#FFF3C0" opacity=".8" filter="url(#blur40)"/><g fill="none" stroke-width="31" opacity=".4">${bands.join('')}</g>
<g fill="#fff" opacity=".7">${[
    [60, 330, 1],
    [1500, 250, 0.95],
    [620, 150, 0.72],
  ]
    .map(
      ([x, y, size]) =>
        `<path transform="translate(${x} ${y}) scale(${size})" d="M24 12C-20 10 -8 -44 36 -36C44 -84 112 -94 136 -54C168 -92 232 -72 236 -32C290 -48 336 10 288 14C250 24 60 24 24 12Z"/>`,
    )
    .join('')}</g>`;
})();

/** A bank of clouds, puff beside puff: bright on top, shade in the folds. */
function bank(y: number, size: number, seed: number, [light, shade]: [string, string]): string {
  // The seed does two jobs: it fixes the scatter and names the gradient. Two banks in one picture
  // need different seeds, or both would define the same puff id.
  const random = randomFrom(seed);
  const puffs: string[] = [];
  // Steps are 0.5 to 0.85 of the size and radii 0.5 to 0.84. For size 170 two neighbours are at
  // most about 156 apart, height included, while their radii add up to at least 170, so the bank
  // has no holes. The size must be above zero, or x would never reach the end.
  for (let x = -60; x < 2110; x += size * (0.5 + random() * 0.35)) {
    // Height strays by up to 0.17 of the size either way. The draws come in the order height,
    // radius, step, and another order would reshape the whole bank.
    const [high, reach] = [y + (random() - 0.5) * size * 0.34, size * (0.5 + random() * 0.34)];
    puffs.push(`<circle cx="${x.toFixed(0)}" cy="${high.toFixed(0)}" r="${reach.toFixed(0)}"/>`);
  }
  // Puffs with odd index are painted first and those with even index over them, so the folds do
  // not all lean one way. The gradient is measured on each circle's own box, which gives every
  // puff its own bright spot near the top. The plain body begins 0.3 of the size below y, while
  // even the highest, smallest puff reaches down 0.33, so its straight upper edge stays covered
  // below the puff centres.
  return `<radialGradient id="puff${seed}" cx=".42" cy=".24" r=".8"><stop offset=".35" stop-color="${light}"/><stop offset="1" stop-color="${shade}"/></radialGradient>
<path fill="${shade}" d="M-40 ${y + size * 0.3}H2090V1200H-40Z"/><g fill="url(#puff${seed})">${puffs.filter((_, i) => i % 2).join('')}${puffs.filter((_, i) => i % 2 === 0).join('')}</g>`;
}

/** The whale that carries house and garden home. */
const whale = `
<linearGradient id="whale" x2="0" y2="1"><stop stop-color="#8DB6EA"/><stop offset="1" stop-color="#5672BE"/></linearGradient><path filter="url(#ink-l)" fill="url(#whale)" d="M48 748C48 606 160 540 400 540C660 540 840 580 960 640Q1050 676 1076 606Q1010 590 1000 500Q1080 496 1124 556Q1150 476 1236 462Q1250 560 1166 612Q1150 760 930 840C800 930 640 960 420 956C190 950 48 890 48 748Z"/>
<path fill="#EAF1FA" d="M54 774C180 866 440 876 700 846C780 838 850 846 900 858C800 926 640 952 420 950C200 944 64 890 54 774Z"/><path d="M120 850C260 900 480 904 720 872M160 888C300 926 480 926 660 900M90 814C110 832 140 844 170 852" stroke="#A9BBD6" stroke-width="9" fill="none" stroke-linecap="round"/>
<path filter="url(#ink-m)" fill="url(#whale)" d="M560 770Q690 784 740 916Q600 916 530 816Z"/>
<path d="M176 690Q204 718 234 690" stroke="#2C3A5C" stroke-width="12" fill="none" stroke-linecap="round"/><path d="M62 764Q160 832 272 792" stroke="#2C3A5C" stroke-width="10" fill="none" stroke-linecap="round"/><ellipse cx="270" cy="740" rx="38" ry="21" fill="#F9A5B6" opacity=".75"/>
<g fill="#DCE8F6" opacity=".55"><circle cx="850" cy="670" r="13"/><circle cx="890" cy="700" r="9"/><circle cx="820" cy="706" r="8"/><circle cx="110" cy="680" r="9"/><circle cx="132" cy="656" r="6"/></g>
<path filter="url(#ink-s)" fill="url(#coral)" d="M330 552H366Q350 700 420 872H384Q320 700 330 552ZM650 556H686Q704 700 694 900H658Q672 700 650 556Z"/><g filter="url(#ink-s)" fill="url(#gold)"><path d="M328 660H372V700H328ZM652 660H700V700H652Z"/></g>`;

/**
 * The flat top lies at y 536. The house, after its shift of -60, has its foot at 550 and so stands
 * just inside the grass.
 */
const lawn = `<path filter="url(#ink-m)" fill="url(#leaf)" d="M150 590Q150 540 220 536H800Q872 540 872 590Q860 634 816 612Q780 648 730 616Q690 652 640 620Q590 656 540 622Q490 654 440 620Q390 650 340 616Q290 646 246 612Q170 640 150 590Z"/>`;

/** Somebody has moved: house, garden and all. */
const house = `<g transform="translate(96 -60)">
<path filter="url(#room)" fill="url(#cream)" d="M150 400H420V610H150Z"/><path filter="url(#room)" fill="url(#coral)" d="M116 412L284 264L454 412L430 430H140Z"/><path d="M176 384L284 290L392 384M150 412H420" stroke="#B8485A" stroke-width="5" opacity=".5" fill="none"/><path filter="url(#ink-s)" fill="url(#brick)" d="M372 270H412V362L372 330Z"/>
<path filter="url(#ink-s)" fill="url(#teal)" d="M252 486Q252 452 286 452Q320 452 320 486V608H252Z"/><circle cx="308" cy="540" r="5" fill="#FDC544"/><g fill="#FFE08A" stroke="#FEF0D4" stroke-width="8"><path d="M174 460H230V516H174ZM342 460H398V516H342Z"/></g><path d="M202 460V516M174 488H230M370 460V516M342 488H398" stroke="#FEF0D4" stroke-width="5"/><g filter="url(#ink-s)" fill="url(#brown)"><path d="M166 520H238V538H166ZM334 520H406V538H334Z"/></g><use href="#blossom-rose" transform="translate(184 516) scale(.6)"/><use href="#blossom-gold" transform="translate(206 514) scale(.6)"/><use href="#blossom-coral" transform="translate(226 516) scale(.6)"/><use href="#blossom-violet" transform="translate(350 516) scale(.6)"/><use href="#blossom-rose" transform="translate(372 514) scale(.6)"/><use href="#blossom-gold" transform="translate(392 516) scale(.6)"/></g>`;

/** What the whale breathes out waters the beds. */
const shower =
  '<g fill="none" stroke-linecap="round"><path d="M730 548Q724 420 640 440Q604 460 606 520M736 548Q744 410 826 436Q860 460 858 520M733 548V410" stroke="#8DD3E0" stroke-width="17" opacity=".7"/><path d="M730 548Q724 420 640 440Q604 460 606 520M736 548Q744 410 826 436Q860 460 858 520M733 548V410" stroke="#F6FDFF" stroke-width="8"/></g><g fill="#E2F6FA"><circle cx="600" cy="540" r="6"/><circle cx="624" cy="530" r="4"/><circle cx="866" cy="540" r="6"/><circle cx="842" cy="532" r="4"/><circle cx="733" cy="396" r="7"/><circle cx="712" cy="404" r="4"/><circle cx="756" cy="402" r="5"/></g>';

/**
 * Seven cloths, from left to right. The balloon's sums use 3.5 as half this count, so a longer or
 * shorter list needs those numbers changed too.
 */
const cloths: Material[] = ['coral', 'cream', 'gold', 'cream', 'teal', 'cream', 'coral'];

/** The balloon, as wide as a house. */
const balloon = (() => {
  const gores = cloths.map((cloth, i) => {
    // The seams run from -3.5 to 3.5 in whole steps, and the sine turns them into -1 to 1, crowded
    // at the sides as on a round body. The first gore spans -1 to -0.90, the middle one -0.22 to
    // 0.22.
    const [left, right] = [i - 3.5, i - 2.5].map(at => Math.sin((at / 3.5) * (Math.PI / 2)));
    const curve = (side: number) => `C${1290 + side * 300} 60 ${1290 + side * 320} 360 ${1290 + side * 86} 560`;
    // The outline goes down the left seam, along the foot and back up the right seam, so the right
    // curve is the left one written backwards. Change both alike, or neighbouring gores no longer
    // share an edge.
    return `<path fill="url(#${cloth}-v)" stroke="${materials[cloth][2]}" stroke-width="1.5" d="M1290 26${curve(left!)}H${1290 + right! * 86}C${1290 + right! * 320} 360 ${1290 + right! * 300} 60 1290 26Z"/>`;
  });
  return gores.join('');
})();

/**
 * Balloon and basket are drawn around x 1290 and shifted by 150, while the ropes are already
 * written around 1440. Moving the balloon means changing all three, and the surfaces beside the
 * basket. The table surface at y 742 comes before the basket, whose rim starts at 684, so the
 * wicker is in front of it. Ground surfaces lie both before and after the house.
 */
const clouds: Place = {
  name: 'Above the clouds',
  colours: ['coral', 'gold', 'sky', 'violet', 'cream'],
  light: {
    from: [1020, 620],
    strength: 1,
    lamps: 0.16,
    washes: [
      ['multiply', pool(1040, 640, 1360, [0.4, '#fff', 0], [1, '#6E78C8', 0.62])],
      ['soft-light', pool(1020, 700, 1100, [0, '#FFE0A8', 0.5], [1, '#FFB0A0', 0])],
    ],
  },
  layers: [
    distant(sunrise),
    surface('hang', 0, 150, 2048, { room: 500 }),
    flat(bank(820, 170, 4, ['#FBE4DC', '#D09CBE'])),
    surface('floor', 0, 790, 2048, { depth: 40, scale: [0.66, 0.66] }),
    solid(whale),
    solid(lawn),
    surface('ground', 160, 545, 700, { depth: 10, scale: [0.66, 0.66] }),
    solid(house),
    surface('wall', 200, 190, 420, { depth: 370 }),
    surface('ground', 160, 565, 700, { depth: 24, scale: [0.66, 0.66] }),
    flat(shower),
    solid(`<g transform="translate(150 0)">${balloon}</g>`),
    flat(
      '<path d="M1356 558L1366 700M1524 558L1514 700M1400 560L1406 700M1480 560L1474 700" stroke="#7A4238" stroke-width="5"/>',
    ),
    surface('table', 1350, 742, 180, { scale: [0.85, 0.85] }),
    solid(
      `<g transform="translate(150 0)"><path filter="url(#room)" fill="url(#wood)" d="M1196 694H1384L1366 850H1214Z"/><path d="M1204 730H1378M1208 766H1374M1212 802H1370" stroke="#945C44" stroke-width="7" stroke-dasharray="22 9" opacity=".6"/><path filter="url(#ink-s)" fill="url(#brown)" d="M1184 684H1396V708H1184Z"/></g>`,
    ),
    surface('wall', 1330, 690, 230, { depth: 160 }),
    flat(bank(1030, 180, 9, ['#F4EEF6', '#A898D0'])),
    surface('floor', 0, 940, 2048, { depth: 60, scale: [0.9, 0.9] }),
    surface('hang', 600, 700, 1300, { room: 300 }),
    flat(bank(1130, 220, 15, ['#F0EFFA', '#8E98D4'])),
    surface('floor', 0, 1070, 2048, { depth: 60, scale: [1.05, 1.05] }),
    flat(bank(1230, 150, 27, ['#F4F4FF', '#A4AEE0'])),
  ],
};

export default clouds;
