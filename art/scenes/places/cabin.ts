import { board, shelves, table, walls, window } from '../furniture';
import { evening, shafts } from '../lights';
import { flat, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';

const room = new Space([1024, 430], 690, 1.1);
const [half, back, deck] = [1200, 1.6, 1090];

const sunset = `
<linearGradient id="late" x2="0" y2="1"><stop stop-color="#8C5CC0"/><stop offset=".4" stop-color="#F0789A"/><stop offset=".8" stop-color="#FFB070"/><stop offset="1" stop-color="#FFE49A"/></linearGradient><rect width="2048" height="500" fill="url(#late)"/>
<circle cx="1110" cy="440" r="110" fill="#FFE9A0" opacity=".5" filter="url(#blur12)"/><circle cx="1110" cy="440" r="62" fill="#FFF8D4"/>
<path d="M560 300Q660 276 760 302T960 290Q800 330 560 300ZM1200 330Q1300 306 1400 330T1560 320Q1370 360 1200 330Z" fill="#FFD0B0" opacity=".85"/>
<linearGradient id="late-sea" x2="0" y2="1"><stop stop-color="#E07A8C"/><stop offset="1" stop-color="#5A4C9C"/></linearGradient><rect y="446" width="2048" height="320" fill="url(#late-sea)"/>
<path d="M1070 458H1150M1050 474H1172M1064 490H1156M1044 510H1180" stroke="#FFF3C0" stroke-width="6" stroke-linecap="round" opacity=".9"/><path d="M560 450Q640 400 730 432L780 450Z" fill="#7A4E8C"/>
<path d="M850 470Q866 410 940 412Q1000 416 1010 470Z" fill="#5A4C9C"/><path d="M1000 470Q1004 430 984 412Q1010 420 1020 404Q1030 430 1012 470Z" fill="#5A4C9C"/><circle cx="884" cy="444" r="4" fill="#FFE9D0"/><path d="M906 408Q904 380 882 376M912 408Q914 380 936 376M909 406V370" stroke="#FFF3DC" stroke-width="6" fill="none" stroke-linecap="round"/>`;

/** A chart of warm seas, spread on the floor for a battle of paper boats. */
const chart = (() => {
  const sheet = (edge: number) =>
    room.face([
      [-330 + edge, 0, 1.035 + edge / 2600],
      [270 - edge, 0, 1.035 + edge / 2600],
      [270 - edge, 0, 1.25 - edge / 2600],
      [-330 + edge, 0, 1.25 - edge / 2600],
    ]);
  return `<path filter="url(#ink-m)" fill="url(#straw)" d="${sheet(0)}"/><path fill="#6FC0CC" d="${sheet(22)}"/>
<g fill="#F3DDA0" stroke="#B98A4C" stroke-width="3"><path d="M800 1012Q830 996 872 1004T920 1022Q880 1036 846 1030T800 1012ZM1110 1068Q1150 1050 1196 1062Q1206 1082 1160 1086T1110 1068Z"/></g><path d="M828 1012Q850 1002 880 1012Q860 1022 828 1012ZM1138 1068Q1158 1058 1180 1068Q1160 1078 1138 1068Z" fill="#86BC4E"/>
<path d="M900 1040Q960 1070 1030 1050T1130 1040" stroke="#D8584E" stroke-width="5" stroke-dasharray="12 9" fill="none"/><path d="M1122 1030l18 16m0 -16l-18 16" stroke="#D8584E" stroke-width="6" stroke-linecap="round"/>
<path d="M770 1062l26 -8l26 8l-26 8ZM796 1046l7 16l-7 16l-7 -16Z" fill="#FFF6DC" opacity=".9"/><path d="M990 1008q12 -8 24 0t24 0M930 1084q12 -8 24 0t24 0" stroke="#DDF6F2" stroke-width="4" fill="none" stroke-linecap="round"/>`;
})();

/** Mother, in her Sunday bonnet. */
const mother = room.facing(
  979,
  1034,
  back - 0.01,
  `<ellipse filter="url(#ink-m)" cy="106" rx="86" ry="104" fill="url(#gold)"/><ellipse cy="106" rx="68" ry="86" fill="#7FA8A0"/>
<path d="M-54 158Q-50 132 0 132T54 158Q34 190 0 192T-54 158Z" fill="#7A5A8C"/><path filter="url(#ink-s)" d="M-56 102Q-62 34 0 32Q62 34 56 102Q50 132 0 132T-56 102Z" fill="url(#cream)"/><path filter="url(#ink-s)" fill="url(#oak)" d="M-42 100Q-44 52 0 52Q44 52 42 100Q38 134 0 134T-42 100Z"/>
<ellipse cx="-14" cy="108" rx="17" ry="13" fill="#D9A27C"/><ellipse cx="14" cy="108" rx="17" ry="13" fill="#D9A27C"/><ellipse cy="97" rx="9" ry="6.5" fill="#F08CA0"/><path d="M-19 118L-15 142L-8 120ZM19 118L15 142L8 120Z" fill="#FFFCF0"/><path d="M-27 80q8 8 15 0M12 80q8 8 15 0" stroke="#3A2030" stroke-width="5" fill="none" stroke-linecap="round"/><circle cx="-40" cy="54" r="11" fill="#F47C62"/><circle cx="-25" cy="42" r="8" fill="#FDC544"/>
<path d="M-32 154Q0 174 32 154" stroke="#FFFCF0" stroke-width="8" stroke-dasharray="1 11" stroke-linecap="round" fill="none"/>`,
);

/** Her first boat, on the wall to the right. */
const seascape = (() => {
  const sheet = (edge: number) =>
    room.face([
      [half, 730 + edge, 1.26 + edge / 1000],
      [half, 960 - edge, 1.26 + edge / 1000],
      [half, 960 - edge, 1.46 - edge / 1000],
      [half, 730 + edge, 1.46 - edge / 1000],
    ]);
  const [x, y] = room.at(half, 845, 1.36);
  return `<path filter="url(#ink-s)" fill="url(#gold)" d="${sheet(0)}"/><path fill="#F3C9A0" d="${sheet(18)}"/><clipPath id="canvas"><path d="${sheet(18)}"/></clipPath>
<g clip-path="url(#canvas)"><g transform="matrix(.8 -.1 0 1 ${x.toFixed(1)} ${y.toFixed(1)})"><circle cx="26" cy="-34" r="14" fill="#FFF0C0"/><path d="M-26 16H28L18 38H-16Z" fill="#8E4A44"/><path d="M0 12V-46" stroke="#6C423A" stroke-width="4"/><path d="M-4 8H-34Q-16 -14 -4 -42ZM5 8H30Q24 -18 5 -36Z" fill="#FFFCF0"/><path d="M0 -46L16 -52L0 -58Z" fill="#CE4C5C"/>
<path d="M-76 34Q-64 22 -52 34T-28 34T-4 34T20 34T44 34T76 32V130H-76Z" fill="#4FA2B8"/><path d="M-80 54Q-66 44 -52 54T-24 54T4 54T32 54T80 52V130H-80Z" fill="#34789C"/></g></g>`;
})();

const ceiling = (u: number, v: number) => room.at(u, deck, v);
const beams = [1.5, 1.3].map(z => solid(room.boxDrawing(-2200, deck - 62, z, [4400, 62, 0.07], 'brown')));

const cabin: Place = {
  name: "Captain's cabin at sunset",
  colours: ['gold', 'coral', 'teal', 'cream', 'sky'],
  light: evening(
    [1100, 420],
    shafts('#FFB070', 0.2, 'M620 480H860L620 1152H120ZM930 480H1130L1200 1152H800ZM1200 480H1440L1860 1152H1400Z'),
  ),
  layers: [
    flat(tiles(room.floor(), [-1500, 1500], [0.8, back], 'wood', { size: [112, 9], joint: '#5C3838' }), chart),
    walls(room, { size: [half, deck], back, paint: 'dusk', panels: { material: 'teal', height: 330 } }),
    flat(tiles(ceiling, [-2600, 2600], [0.7, back], 'oak', { size: [120, 9], joint: '#4A2C34', lively: 0.5 })),
    window(room.across(back), [-760, 400], [1520, 530], {
      columns: 6,
      rows: 3,
      view: sunset,
      material: 'gold',
      thick: 26,
    }),
    solid(
      [-760, -253, 254, 760].map(x => room.boxDrawing(x - 24, 330, back - 0.03, [48, 640, 0.03], 'wood')).join(''),
      mother,
      seascape,
    ),
    board(room, [-800, 340, back - 0.16], [1600, 0.16], {
      tags: ['sea', 'library'],
      room: 160,
      fill: 0.75,
      material: 'wood',
    }),
    beams[0]!,
    surface('hang', 240, 206, 1580, { scale: [0.85, 0.85] }),
    shelves(room, [700, 0, 1.3], [500, 640, 0.24], 3, { material: 'wood', inside: 'brown' }),
    room.ledge('shelf', 710, 660, [1.3, 1.54], 480, { room: 190 }),
    surface('floor', 200, 870, 1100, { depth: 50, scale: [0.8, 0.8] }),
    table(room, [-260, 1.2], [800, 320, 0.26], { material: 'brown', board: {} }),
    beams[1]!,
    thing('hammock-walrus', 380, 200, { on: 'hang', scale: 0.98 }),
    surface('floor', 0, 970, 2048, { depth: 50, scale: [0.95, 0.95] }),
    surface('floor', 0, 1070, 2048, { depth: 60, scale: [1.1, 1.1] }),
    surface('hang', 0, 200, 2048),
  ],
};

export default cabin;
