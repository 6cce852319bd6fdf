import { materials } from '../../workshop/style';
import { shelves, walls, window } from '../furniture';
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
    solid(chandelier),
    flat(
      `<path d="${rug(0.96, 1.62, 700)}" fill="#B4485A" stroke="#7A2A3C" stroke-width="3"/><path d="${rug(1, 1.56, 640)}" fill="none" stroke="#FDC544" stroke-width="7"/><path d="${rug(1.06, 1.46, 540)}" fill="#C9606A" opacity=".8"/>`,
    ),
    thing('fireplace', 262, 850, { scale: 0.86, a: 'cream' }),
    surface('table', 90, 500, 350, { depth: 8, scale: [0.9, 0.9] }),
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
