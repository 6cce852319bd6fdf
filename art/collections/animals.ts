import type { Prop } from '../scenes/props';
import { form } from './picture';

type Pose = 'sit' | 'lie' | 'stand' | 'curl' | 'behind' | 'peek';
type Eyes = 'open' | 'shut' | 'glad' | 'wide';

/** What an animal of this kind wears; fills are materials or colours. */
export interface Coat {
  kind: 'cat' | 'dog' | 'bear';
  fur: string;
  /** Muzzle, chest and paws. */
  pale: string;
  ear?: string;
  ears?: 'prick' | 'flop' | 'long' | 'round' | 'curls' | 'big';
  /** Markings; they end where the head or the body does. Between the eyes is 0 0. */
  face?: string;
  body?: string;
  /** Cats have bright eyes. */
  iris?: string;
  paws?: string;
  /** Pandas have dark ones. */
  legs?: string;
  tail?: string;
  fluffy?: boolean;
  /** How much longer its back is than other people's. */
  longer?: number;
}

/** What it does just now. */
interface Bearing {
  eyes?: Eyes;
  /** Where wide eyes look. */
  look?: [x: number, y: number];
  tongue?: boolean;
  /** Drawn over everything: hats, spoons, crumbs. */
  wears?: string;
  /** Drawn over the body, under the head. */
  holds?: string;
}

const heads = {
  cat: 'M-92 10C-92 -52 -50 -76 0 -76C50 -76 92 -52 92 10C92 58 46 78 0 78C-46 78 -92 58 -92 10Z',
  dog: 'M-78 -4C-78 -60 -44 -84 0 -84C44 -84 78 -60 78 -4C84 52 46 86 0 86C-46 86 -84 52 -78 -4Z',
  bear: 'M-92 8C-92 -50 -50 -76 0 -76C50 -76 92 -50 92 8C92 60 48 82 0 82C-48 82 -92 60 -92 8Z',
};
const fluff =
  'M-78 -30C-66 -66 -36 -78 0 -78C36 -78 66 -66 78 -30L98 -14L92 6L112 24L96 36L104 56L80 58L72 76Q36 90 0 88Q-36 90 -72 76L-80 58L-104 56L-96 36L-112 24L-92 6L-98 -14Z';

const twice = (svg: string) => `${svg}<g transform="scale(-1 1)">${svg}</g>`;
const inked = (fill: string, svg: string) => `<g filter="url(#ink-s)" fill="${fill}">${svg}</g>`;

function earsOf({ kind, ears, fur, ear = fur }: Coat): [behind: string, before: string] {
  const one = (path: string, inner = '') => inked(ear, twice(`<path d="${path}"/>`)) + twice(inner);
  switch (ears ?? (kind === 'bear' ? 'round' : 'prick')) {
    case 'flop':
      return ['', one('M46 -78C84 -84 108 -50 108 -6Q108 28 92 30Q70 22 66 -14Z')];
    case 'long':
      return ['', one('M44 -76C90 -84 116 -30 116 40Q112 96 84 90Q62 60 62 -10Z')];
    case 'curls':
      return [
        '',
        inked(
          ear,
          twice(
            '<circle cx="82" cy="-34" r="26"/><circle cx="98" cy="0" r="27"/><circle cx="100" cy="36" r="27"/><circle cx="84" cy="62" r="24"/>',
          ),
        ),
      ];
    case 'round':
      return [
        inked(ear, twice('<circle cx="68" cy="-62" r="30"/>')) +
          twice('<circle cx="68" cy="-60" r="15" fill="#F6C4A8" opacity=".75"/>'),
        '',
      ];
    case 'big':
      return [
        one(
          'M30 -50Q60 -140 116 -148Q126 -148 124 -136Q120 -60 82 -10Z',
          '<path fill="#F2A6A6" d="M54 -52Q74 -112 108 -128Q106 -66 80 -28Z"/>',
        ),
        '',
      ];
    default:
      if (kind === 'dog')
        return [
          one(
            'M10 -70L58 -124Q70 -130 73 -114L74 -26Z',
            '<path fill="#F2A6A6" opacity=".8" d="M34 -74L58 -102Q63 -104 64 -96L65 -48Z"/>',
          ),
          '',
        ];
      return [
        one(
          'M16 -62L70 -116Q82 -122 84 -108L88 -10Z',
          '<path fill="#F2A6A6" opacity=".8" d="M40 -64L70 -94Q75 -96 76 -88L78 -36Z"/>',
        ),
        '',
      ];
  }
}

function eyesOf({ kind, iris }: Coat, { eyes = 'open', look = [0, 0] }: Bearing): string {
  const apart = kind === 'dog' ? 33 : 39;
  const line = (d: string) => `<path d="${d}" stroke="#3A2030" stroke-width="6" fill="none" stroke-linecap="round"/>`;
  if (eyes === 'shut') return twice(line(`M${apart - 14} 0q14 13 28 0`));
  if (eyes === 'glad') return twice(line(`M${apart - 14} 6q14 -18 28 0`));
  return [-apart, apart]
    .map(x => {
      if (eyes === 'wide')
        return `<circle cx="${x}" r="19" fill="#fff" stroke="#B9A3AC" stroke-width="2"/><circle cx="${x + look[0] * 8}" cy="${look[1] * 8}" r="10.5" fill="#3A2030"/><circle cx="${x + look[0] * 8 - 4}" cy="${look[1] * 8 - 4}" r="3.5" fill="#fff"/>`;
      if (iris)
        return `<ellipse cx="${x}" rx="17" ry="18" fill="${iris}" stroke="#3A2030" stroke-width="4"/><ellipse cx="${x + look[0] * 5}" cy="${look[1] * 5}" rx="8" ry="13" fill="#3A2030"/><circle cx="${x - 5}" cy="-7" r="4.5" fill="#fff"/>`;
      return `<circle cx="${x}" r="11.5" fill="#3A2030"/><circle cx="${x - 4}" cy="-4" r="4" fill="#fff"/>`;
    })
    .join('');
}

function muzzleOf({ kind, pale }: Coat, { tongue }: Bearing): string {
  const mouth = (y: number, wide: number) =>
    `<path d="M0 ${y - 14}V${y}M${-wide} ${y - 2}Q${-wide / 2} ${y + 12} 0 ${y}Q${wide / 2} ${y + 12} ${wide} ${y - 2}" stroke="#3A2030" stroke-width="4.5" fill="none" stroke-linecap="round"/>`;
  const cheeks =
    '<circle cx="-64" cy="34" r="21" fill="url(#blush)"/><circle cx="64" cy="34" r="21" fill="url(#blush)"/>';
  const lick = (y: number) =>
    tongue
      ? `<path d="M-12 ${y}H12V${y + 18}Q0 ${y + 32} -12 ${y + 18}Z" fill="#F0708A" stroke="#B44A64" stroke-width="3"/>`
      : '';
  if (kind === 'cat') {
    const whiskers = twice(
      '<path d="M58 30L112 20M60 40L114 42M56 50L104 62" stroke="#FFFCF0" stroke-width="3" opacity=".85"/>',
    );
    return `${cheeks}<path fill="${pale}" d="M0 22C30 12 44 34 36 50C28 66 8 64 0 56C-8 64 -28 66 -36 50C-44 34 -30 12 0 22Z"/>${lick(50)}<path d="M-11 20H11Q8 32 0 34Q-8 32 -11 20Z" fill="#E0647C"/>${mouth(46, 18)}${whiskers}`;
  }
  const [y, wide] = kind === 'dog' ? [42, 46] : [38, 42];
  return `${cheeks}<ellipse filter="url(#ink-s)" cy="${y}" rx="${wide}" ry="33" fill="${pale}"/>${lick(y + 18)}<ellipse cy="${y - 18}" rx="18" ry="12.5" fill="#3A2030"/><ellipse cx="-5" cy="${y - 23}" rx="6" ry="3" fill="#fff" opacity=".6"/>${mouth(y + 10, 20)}`;
}

function headOf(coat: Coat, bearing: Bearing): string {
  const outline = coat.fluffy ? fluff : heads[coat.kind];
  const [behind, before] = earsOf(coat);
  return `${behind}<g filter="url(#ink-m)"><path fill="${coat.fur}" d="${outline}"/>${marked('head', outline, coat.face)}</g>${before}${muzzleOf(coat, bearing)}${eyesOf(coat, bearing)}`;
}

const marked = (id: string, outline: string, marks = '') =>
  marks && `<clipPath id="${id}"><path d="${outline}"/></clipPath><g clip-path="url(#${id})">${marks}</g>`;

function tailOf({ kind, fur, tail = fur, fluffy }: Coat, path: string): string {
  if (kind === 'bear') return '';
  const wide = fluffy ? 44 : kind === 'cat' ? 24 : 20;
  const numbers = path.match(/-?\d+/g)!.map(Number);
  const [xs, ys] = [0, 1].map(odd => numbers.filter((_, i) => i % 2 === odd)) as [number[], number[]];
  const [left, top, right, bottom] = [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)];
  // Without room for the whole width of the line the ink would cut it off.
  const room = `<path d="M${left - wide} ${top - wide}H${right + wide}V${bottom + wide}Z"/>`;
  return `<g filter="url(#ink-s)" fill="none">${room}<path d="${path}" stroke="${tail}" stroke-width="${wide}" stroke-linecap="round"/></g>`;
}

const standing = (more: number) =>
  `M0 36C60 6 ${190 + more} 0 ${242 + more} 34C${270 + more} 70 ${262 + more} 150 ${228 + more} 164Q${130 + more / 2} 182 40 164C-4 148 -20 70 0 36Z`;
const bodies = {
  sit: 'M-58 46C-104 96 -122 170 -112 220Q-108 252 -70 254Q0 260 70 254Q108 252 112 220C122 170 104 96 58 46Z',
  lie: 'M-30 30C40 -20 180 -22 240 44C272 92 268 138 240 150H-44C-72 120 -64 60 -30 30Z',
  curl: 'M-60 20C-30 -76 90 -110 190 -84C300 -56 322 60 262 92Q80 112 -40 92Z',
};

const paw = (x: number, y: number, fill: string, wide = 31) =>
  `<ellipse cx="${x}" cy="${y}" rx="${wide}" ry="18" fill="${fill}" stroke="#5B3438" stroke-opacity=".45" stroke-width="3"/><path d="M${x - 9} ${y}v10M${x + 9} ${y}v10" stroke="#3A2030" stroke-width="3" opacity=".35" stroke-linecap="round"/>`;

/** An animal of any coat in any pose; it stands on the lower edge. */
export function animal(coat: Coat, pose: Pose = 'sit', bearing: Bearing = {}): Prop {
  const { fur, pale, paws = pale, legs = fur } = coat;
  const at = (x: number, y: number, svg: string) => `<g transform="translate(${x} ${y})">${svg}</g>`;
  const torso = (outline: string) =>
    `<g filter="url(#ink-m)"><path fill="${fur}" d="${outline}"/>${marked('torso', outline, coat.body)}</g>`;
  const big = (svg: string) => `<g transform="scale(1.24)">${svg}</g>`;
  const head = headOf(coat, bearing);
  const { wears = '', holds = '' } = bearing;
  const legsAt = (foot: number, top: number, ...places: number[]) => {
    const shape = (x: number) =>
      `<path d="M${x - 24} ${top + 26}Q${x - 24} ${top} ${x} ${top}Q${x + 24} ${top} ${x + 24} ${top + 26}L${x + 25} ${foot}H${x - 25}Z"/>`;
    return inked(legs, places.map(shape).join('')) + places.map(x => paw(x - 3, foot, paws, 30)).join('');
  };
  switch (pose) {
    case 'peek':
      return form(260, 250, at(130, 150, `${head}${paw(-58, 84, paws)}${paw(58, 84, paws)}${wears}`));
    case 'sit': {
      const haunches = inked(legs, twice('<circle cx="82" cy="212" r="42"/>'));
      const bib = `<path filter="url(#ink-s)" fill="${pale}" d="M-46 66Q0 92 46 66Q52 132 0 156Q-52 132 -46 66Z"/>`;
      const tail = tailOf(coat, 'M84 226Q152 238 160 180Q162 150 142 134');
      const torsoAndLegs = `${tail}${torso(bodies.sit)}${haunches}${legsAt(246, 140, -28, 30)}${bib}`;
      return form(460, 450, at(230, 184, `${torsoAndLegs}${holds}${big(head)}${wears}`));
    }
    case 'behind': {
      const outline = coat.fluffy ? fluff : heads[coat.kind];
      const [ears, before] = earsOf(coat);
      const tail =
        coat.kind === 'bear'
          ? `<circle filter="url(#ink-s)" cy="222" r="26" fill="${fur}"/>`
          : tailOf(coat, 'M0 234Q90 258 134 214Q164 170 132 150');
      const nape = `<g filter="url(#ink-m)"><path fill="${fur}" d="${outline}"/></g>`;
      return form(
        400,
        450,
        at(
          200,
          184,
          `${torso(bodies.sit)}${tail}${holds}${big(ears.replace(/#F\w{5}/g, '#0000') + nape + before)}${wears}`,
        ),
      );
    }
    case 'lie': {
      const haunch = `<ellipse filter="url(#ink-s)" cx="190" cy="100" rx="62" ry="50" fill="${legs}"/>${paw(166, 144, paws, 40)}`;
      const tail = tailOf(coat, 'M236 134Q310 150 322 104');
      return form(
        520,
        350,
        at(
          150,
          186,
          `${tail}${torso(bodies.lie)}${haunch}${paw(-52, 144, paws, 38)}${paw(32, 146, paws, 38)}${holds}${big(head)}${wears}`,
        ),
      );
    }
    case 'stand': {
      const { longer = 0 } = coat;
      const raised = coat.kind === 'cat' ? 'Q300 40 296 -40Q294 -66 274 -70' : 'Q282 40 290 -10';
      const tail = `<g transform="translate(${longer} 0)">${tailOf(coat, `M236 56${raised}`)}</g>`;
      const far = legsAt(212, 110, 74, 176 + longer);
      return form(
        480 + longer,
        416,
        at(
          150,
          182,
          `${tail}${far}${torso(standing(longer))}${legsAt(216, 107, 26, 214 + longer)}${holds}${big(head)}${wears}`,
        ),
      );
    }
    case 'curl': {
      const tail = tailOf(coat, 'M276 66Q250 104 150 100Q90 98 60 92');
      return form(
        480,
        320,
        at(156, 206, `${torso(bodies.curl)}${tail}${holds}<g transform="rotate(-8)">${big(head)}</g>${wears}`),
      );
    }
  }
}
