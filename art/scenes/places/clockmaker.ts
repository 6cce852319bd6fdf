/*
 * Builds the room behind a tower clock as SVG strings, put together once when the module loads.
 * Cogs and dial are drawn around 0 0 and moved into place by a translate, while floor, shelves and
 * table go through the tower space. The layers list then mixes these drawings with things and
 * surfaces, and later entries come in front of earlier ones. Ids named in the markup, such as
 * url(#gold) or url(#ink-m), must be defined in the SVG that receives it.
 */
import { type Material, materials } from '../../workshop/style';
import { shelves, table } from '../furniture';
import { pool, shafts } from '../lights';
import { flat, type Place, solid, surface, thing } from '../place';
import { Space, tiles } from '../space';

const tower = new Space([900, 430], 640, 1.1);
/**
 * Ends the range of the floor boards, which starts at 0.84. The shelves at 1.7 and the table at
 * 1.25 lie inside it, so a smaller value could leave them without floor.
 */
const back = 1.9;

/** A cogwheel with spokes. */
function cog(x: number, y: number, reach: number, teeth: number, material: Material): string {
  // A tooth is four corners: foot, tip, tip, foot. The feet lie at 0.86 of the reach, so reach 76
  // gives tips at 76 and feet at about 65. The straight line to the next tooth's first foot closes
  // the gap between teeth.
  const points = Array.from({ length: teeth }, (_, i) =>
    [
      [-0.3, 0.86],
      [-0.2, 1],
      [0.2, 1],
      [0.3, 0.86],
    ].map(([side, out]) => {
      // Tooth i is centred on i/teeth of a turn. With 12 teeth a step is 30 degrees, so tooth 0
      // has its corners at -9, -6, 6 and 9 degrees and the next tooth begins at 21.
      const turn = ((i + side!) / teeth) * Math.PI * 2;
      return `${(reach * out! * Math.cos(turn)).toFixed(1)} ${(reach * out! * Math.sin(turn)).toFixed(1)}`;
    }),
  ).flat();
  // Three bars across the full width look like six spokes. They end at 0.64 of the reach, the
  // radius of the dark disc under them.
  const spokes = [0, 60, 120].map(
    turn => `<path d="M${-reach * 0.64} 0H${reach * 0.64}" transform="rotate(${turn})"/>`,
  );
  return `<g transform="translate(${x} ${y})"><path filter="url(#ink-m)" fill="url(#${material})" d="M${points.join('L')}Z"/><circle r="${reach * 0.64}" fill="#3A2C4E"/><g stroke="${materials[material][1]}" stroke-width="${reach * 0.15}">${spokes.join('')}</g><circle filter="url(#ink-s)" r="${reach * 0.22}" fill="url(#${material})"/><circle r="${reach * 0.08}" fill="#57303C"/></g>`;
}

/**
 * The feet end at y 0 of the path, and the shift of -9 stands them on the upper edge of the long
 * hand, which lies between -9 and -12. A flip of -1 turns the bird round.
 */
const pigeon = (x: number, flip = 1) =>
  `<path transform="translate(${x} -9) scale(${flip} 1)" d="M-34 -6L-14 -16Q-8 -40 12 -40Q10 -62 26 -62Q38 -62 38 -50L48 -46L38 -43Q40 -8 8 -6V0H3V-6H-3V0H-8V-6Q-20 -4 -34 -6Z"/>`;

/** The dial of the tower clock from within, all around 0 0: morning shines through it, pigeons sit on the hand. */
const dial = {
  glass: `
<circle filter="url(#ink-l)" r="304" fill="url(#brown)"/>
<clipPath id="dial"><circle r="272"/></clipPath><g clip-path="url(#dial)"><linearGradient id="dawn" x2="0" y2="1"><stop stop-color="#F08CB4"/><stop offset=".5" stop-color="#FFBC8C"/><stop offset="1" stop-color="#FFE39A"/></linearGradient><path fill="url(#dawn)" d="M-280 -280H280V280H-280Z"/>
<circle cx="96" cy="120" r="120" fill="#FFFBE0" opacity=".7" filter="url(#blur12)"/><circle cx="96" cy="120" r="58" fill="#FFFDEE"/>
<g fill="#D9809A"><path d="M-280 170L-220 120L-160 170V150L-110 100L-60 150V190H-20L20 150L60 190H100V160L140 126L180 160V190L230 150L280 190V280H-280Z"/></g><path fill="#A45C86" d="M-280 220L-230 184L-180 220L-150 196V170H-132V184L-110 206L-60 246H0L50 206L100 246L150 214L200 250H280V280H-280Z"/></g>`,
  hands: `
<g stroke="#7A4A6A" stroke-width="17" stroke-linecap="round">${Array.from({ length: 12 }, (_, i) => `<path d="M0 ${i % 3 ? -242 : -224}V-252" transform="rotate(${i * 30})"/>`).join('')}</g>
<g fill="#5F3A62"><path d="M20 -12L-206 -9L-232 0L-206 9L20 12ZM-14 12L-10 -130L4 -160L18 -130L14 12Z" stroke="#5F3A62" stroke-width="5" stroke-linejoin="round"/>${pigeon(-190)}${pigeon(-112, -1)}</g>
<path d="M-236 -110Q-190 -216 -80 -250" stroke="#fff" stroke-width="15" fill="none" opacity=".6" stroke-linecap="round"/>
<g stroke="#7A4238" stroke-width="8" fill="none" opacity=".8"><circle r="196"/></g><circle filter="url(#ink-m)" r="36" fill="url(#gold-o)"/><circle r="12" fill="#7A4238"/>
<g fill="#FDC544">${Array.from({ length: 12 }, (_, i) => `<circle cy="-288" r="8" transform="rotate(${i * 30 + 15})"/>`).join('')}</g>`,
};
/**
 * Glass and hands are separate layers, and sharing this transform keeps them in line. The outer
 * ring of radius 304 becomes about 359, so the dial reaches from y 141 to 859.
 */
const atDial = (drawing: string) => `<g transform="translate(900 500) scale(1.18)">${drawing}</g>`;

/** The morning throws the dial on the floor. */
const sunlight = `<g transform="translate(960 1010) skewX(-14)"><ellipse rx="470" ry="118" fill="#FFE7A8" opacity=".5"/><ellipse rx="330" ry="82" fill="none" stroke="#A4603C" stroke-width="7" opacity=".35"/><g fill="#A4603C" opacity=".45">${Array.from(
  { length: 12 },
  (_, i) => {
    const turn = (i / 12) * Math.PI * 2;
    return `<ellipse cx="${(410 * Math.cos(turn)).toFixed(0)}" cy="${(102 * Math.sin(turn)).toFixed(0)}" rx="${(12 + 16 * Math.abs(Math.cos(turn))).toFixed(0)}" ry="${(5 + 8 * Math.abs(Math.sin(turn))).toFixed(0)}"/>`;
  },
).join('')}</g></g>`;

/**
 * Several positions repeat by hand: light, shafts and dial are centred on x 900, and the gold cog,
 * the mammoth weight and the shadow below it share x 1392. Move them together. The multiply wash
 * starts from white, which changes nothing under that blend, so the darkening grows outwards.
 */
const clockmaker: Place = {
  name: 'Clockmaker in the tower',
  colours: ['gold', 'coral', 'teal', 'violet', 'cream'],
  light: {
    from: [900, 440],
    strength: 1.1,
    lamps: 0.3,
    washes: [
      ['multiply', pool(920, 560, 1300, [0.3, '#fff', 0], [1, '#54489A', 0.8])],
      ['soft-light', pool(900, 440, 1050, [0, '#FFE0A0', 0.5], [1, '#FFB08A', 0])],
      shafts('#FFE6B0', 0.2, 'M700 640H1100L1360 1152H460Z'),
    ],
  },
  layers: [
    flat(
      tiles((u, v) => [u, v], [-40, 2090], [-40, 790], 'dusk', {
        size: [150, 74],
        shift: 0.5,
        joint: '#4C587E',
        gap: 4,
        lively: 0.34,
      }),
    ),
    flat(
      tiles(tower.floor(), [-1900, 2300], [0.84, back], 'wood', {
        size: [4000, 0.075],
        joint: '#5C3838',
        lively: 0.7,
      }),
    ),
    flat(sunlight),
    solid('<path filter="url(#room)" fill="url(#oak)" d="M-40 92H2090V140H-40Z"/>'),
    surface('hang', 0, 140, 2048, { room: 300 }),
    flat(atDial(dial.glass)),
    flat(atDial(dial.hands)),
    surface('wall', 0, 160, 2048, { depth: 560 }),
    thing('great-cuckoo', 230, 716, { scale: 0.94, on: 'wall' }),
    solid(cog(1252, 226, 76, 12, 'clay'), cog(1392, 300, 116, 18, 'gold'), cog(1516, 216, 62, 10, 'tin')),
    surface('wall', 1180, 160, 400, { depth: 300 }),
    shelves(tower, [1200, 0, 1.7], [840, 1040, 0.14], 4, { material: 'brick', inside: 'plum' }),
    surface('hang', 1580, 200, 440),
    flat('<ellipse cx="1392" cy="926" rx="170" ry="24" fill="#3B2340" opacity=".45" filter="url(#blur12)"/>'),
    thing('mammoth-weight', 1392, 330, { scale: 0.94, on: 'hang' }),
    table(tower, [-1060, 1.25], [850, 240, 0.3], { material: 'wood' }),
    thing('tortoise-clockmaker', 836, 976, { scale: 0.9 }),
    surface('floor', 0, 900, 2048, { depth: 60, scale: [0.9, 0.9] }),
    surface('floor', 0, 1060, 2048, { depth: 70, scale: [1.08, 1.08] }),
  ],
};

export default clockmaker;
