import { solid, thing } from '../../../../../scenes/place';
import { glow, landscape } from '../../../../../valley/painter';
import { type Bough, bark, boughs, sunlit } from '../../../../../valley/trees';

const trunk = `<path filter="url(#ink-m)" fill="url(#oak)" d="M20 766C56 742 74 690 70 590C68 490 58 400 40 300L110 280C116 330 124 350 140 372C180 336 260 292 400 262L410 288C290 320 200 390 184 460C174 530 180 660 206 712C218 738 246 756 284 768C240 776 214 768 190 776C150 784 120 772 96 776C66 780 40 776 20 766Z"/>`;

const shade: Bough[] = [
  [-60, 230, 130, 90, 'pine'],
  [80, 270, 140, 80, 'pine'],
  [250, 236, 130, 80, 'pine'],
  [390, 216, 100, 56, 'pine'],
  [446, 176, 56, 50, 'pine'],
  [150, 300, 70, 40, 'pine'],
];
const crown: Bough[] = [
  [-70, 130, 130, 100, 'pine'],
  [90, 190, 140, 90, 'leaf'],
  [270, 200, 130, 80, 'leaf'],
  [20, 250, 90, 56, 'leaf'],
  [392, 130, 100, 70, 'leaf'],
  [-20, 60, 140, 90, 'leaf'],
  [330, 70, 130, 76, 'leaf'],
  [150, 60, 150, 100, 'leaf'],
  [60, -6, 110, 54, 'leaf'],
  [220, 4, 110, 56, 'leaf'],
];

/** A door between the roots: whoever lives behind it leaves the lantern on at night. */
const door = `<g transform="translate(132 766) scale(.94)"><path filter="url(#ink-s)" fill="url(#stone)" d="M-40 2V-48C-40-92 40-92 40-48V2Z"/><path filter="url(#ink-s)" fill="url(#coral)" d="M-29 2V-46C-29-76 29-76 29-46V2Z"/><path d="M-10-66V2M10-66V2" stroke="#9E3F48" stroke-width="3" opacity=".5"/><circle cx="18" cy="-28" r="4" fill="#FFEB94"/><path filter="url(#ink-s)" fill="#CDEBE8" d="M-9-46a9 9 0 1 0 18 0a9 9 0 1 0-18 0Z"/></g>`;

export default landscape('sceneTree_left', {
  painted: [
    solid(boughs(shade, 1, 40)),
    solid(trunk, bark('M92 320C112 470 112 620 84 730M130 410C140 500 138 600 140 650M330 286Q210 330 166 420')),
    solid(door),
    thing('birdhouse', 126, 500, { on: 'hang', scale: 0.7 }),
    solid(boughs(crown.slice(0, 5), 1, 7)),
    solid(boughs(crown.slice(5), 1, 21)),
    sunlit(150, 20, 420),
    thing('toadstools', 246, 778, { on: 'ground', scale: 0.5 }),
  ],
  lights: glow([132, 722], 90),
});
