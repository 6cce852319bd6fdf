import { materials } from '../../workshop/style';
import { inShape, shelves, walls, window } from '../furniture';
import { evening, shafts } from '../lights';
import { flat, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';

const room = new Space([960, 400], 700, 1.1);
const back = 1.7;

const park = `
<linearGradient id="gold-sky" x2="0" y2="1"><stop stop-color="#F7C9B4"/><stop offset="1" stop-color="#FFF0C0"/></linearGradient><rect width="2048" height="800" fill="url(#gold-sky)"/>
<path d="M0 470Q500 420 1000 460T2048 440V800H0Z" fill="#C9C98A"/><path d="M0 520Q500 480 1000 510T2048 500V800H0Z" fill="#A3B56A"/>
${[560, 650, 800, 960, 1090, 1230, 1330].map((x, i) => `<use href="#crown-${['moss', 'leaf', 'pine'][i % 3]}" transform="translate(${x} ${430 + (i % 2) * 34}) scale(${0.6 + (i % 3) * 0.16})"/>`).join('')}`;

/** Heavy curtains, gathered at the sides. */
const drape = (x: number, flip: 1 | -1) =>
  room.facing(
    x,
    1090,
    back - 0.03,
    `<g transform="scale(${flip} 1)"><path filter="url(#room)" fill="url(#violet)" d="M0 0H150Q130 320 50 520Q80 640 110 800H0Z"/><path d="M40 10Q44 340 24 520M84 10Q80 320 40 500M30 560Q50 680 56 790" stroke="${materials.violet[2]}" stroke-width="8" opacity=".5" fill="none"/><path filter="url(#ink-s)" fill="url(#gold)" d="M-4 506Q40 530 74 500L70 534Q34 556 -4 540Z"/></g>`,
  );

const rug = (near: number, far: number, half: number) =>
  room.face([
    [-half, 2, near],
    [half + 160, 2, near],
    [half + 160, 2, far],
    [-half, 2, far],
  ]);

const chandelier = `
<g transform="translate(960 0)"><path d="M0 0V70" stroke="#C9802F" stroke-width="9"/><g fill="none" stroke="url(#gold)" stroke-width="11" filter="url(#ink-s)"><path d="M0 70V150M-190 116C-180 190 -40 180 0 140C40 180 180 190 190 116M-100 116C-94 160 -20 160 0 130C20 160 94 160 100 116"/></g>
<g fill="url(#cream)" filter="url(#ink-s)"><path d="M-198 70h16v48h-16ZM182 70h16v48h-16ZM-108 74h16v44h-16ZM92 74h16v44h-16Z"/></g><g fill="#FFD060"><path d="M-190 36q13 20 0 32q-13 -12 0 -32ZM190 36q13 20 0 32q-13 -12 0 -32ZM-100 40q13 20 0 32q-13 -12 0 -32ZM100 40q13 20 0 32q-13 -12 0 -32Z"/></g></g>`;

/** The great-aunt over the fireplace, who paid for the piano. */
const portrait = solid(`<g transform="translate(262 236)"><ellipse rx="96" ry="112" fill="#5E8F8C"/>
${inShape('M-84 0A84 100 0 0 1 84 0A84 100 0 0 1 -84 0Z', `<path filter="url(#ink-s)" fill="url(#coral)" d="M-74 130Q-64 38 0 38Q64 38 74 130Z"/><g filter="url(#ink-s)" fill="url(#white)"><path d="M-34 -20Q-44 -90 -22 -88Q-6 -78 -8 -30ZM34 -20Q44 -90 22 -88Q6 -78 8 -30Z"/><circle cy="6" r="44"/></g><path d="M-26 0q9 -10 18 0M8 0q9 -10 18 0M-8 24q8 7 16 0" stroke="#3A2030" stroke-width="5" fill="none" stroke-linecap="round"/><path d="M-6 12H6L0 18Z" fill="#DC6E96"/><g fill="#FFFCF0"><circle cx="-32" cy="52" r="8"/><circle cx="-12" cy="60" r="8"/><circle cx="10" cy="61" r="8"/><circle cx="30" cy="54" r="8"/></g>`)}
<path filter="url(#room)" fill="url(#gold)" fill-rule="evenodd" d="M-104 0A104 120 0 0 1 104 0A104 120 0 0 1 -104 0ZM-80 0A80 96 0 0 0 80 0A80 96 0 0 0 -80 0Z"/><circle cy="-118" r="13" fill="#FDC544"/></g>`);

/** On the side wall: sheep on a fence of five wires, and whoever reads music can sing them. */
const sheepSong = (() => {
  const quad = (near: number, far: number, low: number, high: number) =>
    room.face([
      [1220, low, near],
      [1220, low, far],
      [1220, high, far],
      [1220, high, near],
    ]);
  const wires = [318, 344, 370, 396, 422].map(y => `M1790 ${y}L2000 ${y + (y - 400) / 4}`).join('');
  const sheep = [
    [1834, 408],
    [1876, 368],
    [1914, 392],
    [1956, 338],
  ]
    .map(
      ([x, y]) =>
        `<g transform="translate(${x} ${y})"><path d="M14 -2V-58Q20 -40 30 -36" fill="none" stroke="#57303C" stroke-width="5" stroke-linecap="round"/><path d="M-7 8V18M6 8V18" stroke="#57303C" stroke-width="4"/><ellipse rx="18" ry="12" fill="#FFFCF0" transform="rotate(-14)"/><circle cx="-17" cy="-1" r="7" fill="#57303C"/></g>`,
    )
    .join('');
  const view = `<path fill="#FFE6B0" d="M1700 0H2048V900H1700Z"/><circle cx="1900" cy="292" r="40" fill="#FF9C7C"/><path fill="#8FD0B8" d="M1700 400Q1840 320 1910 380T2048 360V700H1700Z"/><path fill="#9CD05C" d="M1700 450Q1800 410 1900 446T2048 420V700H1700Z"/><path d="${wires}" stroke="#7A4238" stroke-width="3"/>${sheep}`;
  return solid(
    inShape(quad(1.195, 1.44, 600, 948), view),
    `<path filter="url(#room)" fill="url(#gold)" fill-rule="evenodd" d="${quad(1.17, 1.47, 560, 990)}${quad(1.195, 1.44, 600, 948)}"/>`,
  );
})();

const musicRoom: Place = {
  name: 'Music room in the afternoon',
  colours: ['plum', 'gold', 'teal', 'cream', 'coral'],
  light: evening([800, 330], shafts('#FFDFA0', 0.14, 'M560 240H800L980 1152H440ZM900 240H1120L1420 1152H1040Z')),
  layers: [
    flat(
      tiles(room.floor(), [-1500, 1500], [0.85, back], 'wood', {
        size: [90, 0.1],
        shift: 0.5,
        joint: '#7A4A3C',
        lively: 0.9,
      }),
    ),
    walls(room, {
      size: [1220, 1500],
      back,
      paint: 'sage',
      stripes: '#7FA38C',
      panels: { material: 'cream', height: 280 },
    }),
    [-1, 0, 1].flatMap(i =>
      window(room.across(back), [i * 440 - 150, 330], [300, 720], {
        columns: 2,
        rows: 4,
        view: park,
        material: 'white',
        thick: 20,
      }),
    ),
    solid([-1, 0, 1].map(i => drape(i * 440 - 196, 1) + drape(i * 440 + 196, -1)).join('')),
    surface('hang', 760, 150, 400),
    solid(chandelier),
    sheepSong,
    portrait,
    flat(
      `<path d="${rug(0.96, 1.62, 700)}" fill="#B4485A" stroke="#7A2A3C" stroke-width="3"/><path d="${rug(1, 1.56, 640)}" fill="none" stroke="#FDC544" stroke-width="7"/><path d="${rug(1.06, 1.46, 540)}" fill="#C9606A" opacity=".8"/>`,
    ),
    thing('fireplace', 262, 850, { scale: 0.86, a: 'cream' }),
    surface('table', 60, 422, 400, { depth: 8, scale: [0.9, 0.9] }),
    surface('wall', 250, 130, 300, { depth: 230 }),
    shelves(room, [700, 0, 1.38], [480, 800, 0.2], 4, { material: 'oak', inside: 'brown' }),
    room.ledge('shelf', 710, 816, [1.38, 1.58], 460, { room: 160 }),
    surface('floor', 480, 840, 900, { depth: 40, scale: [0.8, 0.8] }),
    thing('grand-piano', 1120, 970, { scale: 0.86, a: 'plum' }),
    surface('table', 830, 660, 500, { depth: 20, scale: [0.85, 0.85] }),
    surface('floor', 0, 950, 2048, { depth: 60, scale: [0.95, 0.95] }),
    surface('floor', 0, 1070, 2048, { depth: 60, scale: [1.1, 1.1] }),
  ],
};

export default musicRoom;
