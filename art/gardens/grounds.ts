/*
 * Builds the ground of a garden as strings of SVG: grass tufts, stone paths and planted beds.
 * Sizes come from sizeAt, so things grow towards the lower edge of the picture, and scatter comes
 * from a generator made from the caller's seed. meadow and flagstones ask a Ground function about
 * each spot, while bed gets fixed edges and hands its generator on to border for the front row.
 * The strings refer to symbols, gradients and filters by id, which the drawing they end up in has
 * to define.
 */
import { type Material, materials, randomFrom } from '../workshop/style';

type Span = [from: number, to: number];

/** Tells what a spot of the ground is: true where plants don't belong. */
type Ground = (x: number, y: number) => boolean;

/** How much nearer things look further down in a garden's picture. */
export const sizeAt = (y: number) => 0.86 + (y - 470) * 0.00062;

/**
 * The move comes before the scale, so a symbol grows around its own origin and that origin lands
 * on x and y.
 */
const at = (x: number, y: number, size: number) =>
  `transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(${size.toFixed(2)})"`;

/** Tufts, clover and daisies all over a lawn. */
export function meadow([top, bottom]: Span, count: number, isBare: Ground, seed = 5): string {
  const random = randomFrom(seed);
  return Array.from({ length: count }, (_, i) => {
    // Heights are spaced evenly instead of drawn at random, so the tufts come out from back to
    // front and nearer ones cover those behind.
    const [x, y, kind] = [random() * 2048, top + (i / count) * (bottom - top), random()];
    // The size is drawn before the bare test, so a spot uses three numbers whether it is kept or
    // not. Changing isBare removes or restores plants without moving the others.
    const size = sizeAt(y) * (0.5 + random() * 0.35);
    if (isBare(x, y)) return '';
    // Of the kept spots about 14% become daisies, 3% gold and 3% violet blossoms; the rest are
    // tufts in two greens.
    if (kind < 0.14) return `<use href="#daisy-white" ${at(x, y, size * 0.5)}/>`;
    if (kind < 0.2) return `<use href="#blossom-${kind < 0.17 ? 'gold' : 'violet'}" ${at(x, y, size * 0.45)}/>`;
    const fill = materials.leaf[kind < 0.62 ? 2 : 0];
    return `<path d="M-14 0Q-20-16-26-20Q-14-18-8-2Q-10-22-14-32Q-2-22 0-2Q4-24 12-30Q10-16 8-2Q14-16 24-18Q16-10 14 0Q0 6-14 0Z" fill="${fill}" opacity=".5" ${at(x, y, size)}/>`;
  }).join('');
}

/** Flat stones, laid close together wherever there is a path. */
export function flagstones([top, bottom]: Span, isPath: Ground, seed = 3): string {
  const random = randomFrom(seed);
  const tones = ['#F1E4CE', '#E4D3BB', '#F8EFDF', '#DECBB8', '#EBDACB', '#D8CCC8'];
  const stones: string[] = [];
  // Rows get higher on the way down: at y 424 the size is 0.83 and a row takes about 26 pixels.
  for (let y = top, row = 0; y < bottom; row++) {
    const size = sizeAt(y);
    const high = 31 * size;
    // Odd rows start 30 pixels further right, so that the joints don't line up from the first
    // stone on.
    for (let x = (row % 2) * 30; x < 2048; ) {
      const wide = (44 + random() * 34) * size;
      // Half the width and height, less a margin that leaves a joint of 4.8 pixels between
      // neighbours in a row.
      const [w, h] = [wide / 2 - 2.4, high / 2 - 1.8];
      const [cx, cy] = [x + wide / 2, y + (random() - 0.5) * 3];
      // This has to happen before the continue below, or a stone off the path would be tried
      // forever.
      x += wide;
      const corner = () => 0.3 + random() * 0.35;
      // A stone is laid if either of two points, 70% of the way to its sides, is on the path. It
      // can therefore stick out over the edge, and the caller has to clip it.
      if (![-0.7, 0.7].some(side => isPath(cx + side * w, cy))) continue;
      const [a, b, c, d] = [corner(), corner(), corner(), corner()];
      // Each corner has its own share between 0.3 and 0.65, so a curve takes at most 65% of half a
      // side and two curves on one side never meet.
      const outline = `M${-w} ${-h * a}Q${-w} ${-h} ${-w * (1 - a)} ${-h}L${w * (1 - b)} ${-h}Q${w} ${-h} ${w} ${-h * b}L${w} ${h * c}Q${w} ${h} ${w * (1 - c)} ${h}L${-w * (1 - d)} ${h}Q${-w} ${h} ${-w} ${h * d}Z`;
      const fill = tones[Math.floor(random() * tones.length)]!;
      stones.push(
        `<g transform="translate(${cx.toFixed(1)} ${cy.toFixed(1)}) rotate(${((random() - 0.5) * 4).toFixed(1)})"><path d="${outline.replace(/\d+\.\d+/g, value => Number(value).toFixed(1))}" fill="${fill}" stroke="#9C8272" stroke-width="1.4"/><path d="M${(-w * 0.6).toFixed(1)} ${(-h * 0.62).toFixed(1)}H${(w * 0.4).toFixed(1)}" stroke="#fff" stroke-width="2.4" stroke-linecap="round" opacity=".5"/></g>`,
      );
    }
    y += high;
  }
  return stones.join('');
}

interface Bed {
  x: Span;
  /** Where the feet of its pots are. */
  y: number;
  /**
   * Also decides how round the soil's corners are and whether a board stands at the back.
   */
  edge?: 'stone' | 'wood';
  seed?: number;
  /** Blossoms that grow between the pots. */
  bloom?: string[];
}

/** A bed of soil with low plants at its back and an edge in front. */
export function bed({ x: [left, right], y, edge = 'stone', seed = 1, bloom = ['white', 'violet'] }: Bed): string {
  const random = randomFrom(seed);
  const size = sizeAt(y);
  const [top, low] = [y - 46 * size, y + 20 * size];
  const round = edge === 'wood' ? 5 : 30 * size;
  const soil = `<rect x="${left}" y="${top}" width="${right - left}" height="${low - top}" rx="${round}" fill="url(#soil-v)" stroke="${materials.soil[2]}" stroke-width="2"/>`;
  const back =
    edge === 'wood'
      ? `<g filter="url(#room)"><path fill="url(#oak-v)" d="M${left} ${top - 5 * size}H${right}V${top + 9 * size}H${left}Z"/><path fill="url(#oak)" d="M${left} ${top - 5 * size}h${11 * size}V${low}h${-11 * size}ZM${right} ${top - 5 * size}h${-11 * size}V${low}h${11 * size}Z"/></g>`
      : '';
  const shadow = `<rect x="${left - 6}" y="${top + 8}" width="${right - left + 12}" height="${low - top + 16}" rx="${34 * size}" fill="#3B2340" opacity=".34" filter="url(#blur12)"/>`;
  // One crumb for every 15 pixels of width: a bed 462 wide gets 31.
  const crumbs = Array.from({ length: Math.round((right - left) / 15) }, () => {
    const [cx, cy] = [left + 24 + random() * (right - left - 48), top + 14 + random() * (low - top - 28)];
    return `<ellipse cx="${cx.toFixed(0)}" cy="${cy.toFixed(0)}" rx="${(3 + random() * 4).toFixed(1)}" ry="2.4" fill="${materials.soil[random() < 0.6 ? 0 : 2]}"/>`;
  });
  const plants: string[] = [];
  for (let px = left + 26 * size; px < right - 16 * size; px += (30 + random() * 14) * size) {
    const kind = ['leaf', 'pine', 'moss'][Math.floor(random() * 3)];
    plants.push(`<use href="#herb-${kind}" ${at(px, top + 10 * size, size * (0.52 + random() * 0.2))}/>`);
    if (random() < 0.75) {
      // The colour is joined to either name, so a colour in bloom needs both a blossom and a daisy
      // symbol.
      const colour = bloom[Math.floor(random() * bloom.length)];
      const name = random() < 0.5 ? 'blossom' : 'daisy';
      plants.push(`<use href="#${name}-${colour}" ${at(px + 6, top - (2 + random() * 14) * size, size * 0.42)}/>`);
    }
  }
  // Later strings cover earlier ones: the edge hides the front of the soil. border continues with
  // the same generator, after crumbs and plants have taken their numbers.
  return shadow + soil + back + crumbs.join('') + plants.join('') + border([left, right], low, size, edge, random);
}

function border([left, right]: Span, y: number, size: number, edge: 'stone' | 'wood', random: () => number): string {
  if (edge === 'wood') {
    const posts = [left + 8, (left + right) / 2, right - 8].map(
      x =>
        `<rect x="${(x - 8 * size).toFixed(0)}" y="${(y - 24 * size).toFixed(0)}" width="${(16 * size).toFixed(0)}" height="${(40 * size).toFixed(0)}" rx="4" fill="url(#oak)"/>`,
    );
    return `<g filter="url(#room)"><rect x="${left}" y="${y - 18 * size}" width="${right - left}" height="${27 * size}" rx="5" fill="url(#wood-v)"/><path d="M${left + 8} ${y - 5 * size}H${right - 8}" stroke="${materials.wood[2]}" stroke-width="2" opacity=".6"/>${posts.join('')}</g>`;
  }
  const stones: string[] = [];
  for (let x = left + 12 * size; x < right - 6 * size; ) {
    const wide = (17 + random() * 10) * size;
    // 30 pixels from the left end this is 0.5, which lifts the stone by 7 times the size; from 60
    // pixels inwards it stays at 1.
    const end = Math.min(1, (x - left) / 60, (right - x) / 60); // the row bends back at both ends
    const cy = y - 2 - (1 - end) * 14 * size;
    const material: Material = (['stone', 'stone', 'cream', 'sage'] as const)[Math.floor(random() * 4)]!;
    // The radius is 0.62 of the step, so neighbours overlap and no soil shows between them.
    stones.push(
      `<ellipse cx="${(x + wide * 0.5).toFixed(0)}" cy="${cy.toFixed(0)}" rx="${(wide * 0.62).toFixed(1)}" ry="${((11 + random() * 3) * size).toFixed(1)}" fill="url(#${material}-o)"/>`,
    );
    x += wide;
  }
  return `<g filter="url(#room)">${stones.join('')}</g>`;
}
