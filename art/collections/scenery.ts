import type { Art } from '../scenes/place';
import { type Material, materials, randomFrom } from '../workshop/style';
import { back, CARD } from './picture';

const { width, height } = CARD;

/** Colours that run down the whole picture, or down to a line. */
export const wash = (id: string, colours: string[], [top, bottom]: [number, number] = [-40, height + 40]) => {
  const stops = colours.map((colour, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${colour}"/>`);
  return `<linearGradient id="wash-${id}" x2="0" y2="1">${stops.join('')}</linearGradient><rect x="-40" y="${top}" width="${width + 80}" height="${bottom - top}" fill="url(#wash-${id})"/>`;
};

interface Room {
  wall: [string, string];
  floor: [string, string];
  /** Colour of the wallpaper's pattern. */
  print?: string;
  pattern?: 'stripes' | 'dots' | 'tiles' | 'panels';
  /** Where the floor begins. */
  line?: number;
  boards?: boolean;
}

/** A wall with its paper, a skirting board, and a floor. */
export function room({ wall, floor, print = '#fff', pattern = 'stripes', line = 450, boards = true }: Room): Art {
  const across = Array.from({ length: 24 }, (_, i) => i * 40);
  const papers = {
    stripes: () => across.map(x => `<rect x="${x}" y="-40" width="18" height="${line + 40}"/>`),
    panels: () => [
      `<path d="${across.map(x => `M${x * 2} -40V${line}`).join('')}" stroke="${print}" stroke-width="5"/>`,
    ],
    tiles: () => [
      `<path d="${across.map(x => `M${x * 1.5} -40V${line}M-40 ${x * 1.5 - 20}H950`).join('')}" stroke="${print}" stroke-width="4"/>`,
    ],
    dots: () =>
      across.flatMap((x, i) =>
        Array.from({ length: 8 }, (_, k) => `<circle cx="${x * 1.5}" cy="${k * 62 + (i % 2) * 31}" r="7"/>`),
      ),
  };
  const planks = Array.from({ length: 15 }, (_, i) => `M${455 + (i - 7) * 74} ${line + 14}L${455 + (i - 7) * 190} 760`);
  return back(
    wash('wall', wall, [-40, line]),
    `<clipPath id="paper"><path d="M-40 -40H950V${line}H-40Z"/></clipPath><g clip-path="url(#paper)"><g fill="${print}" opacity=".38">${papers[pattern]().join('')}</g></g>`,
    wash('floor', floor, [line, height + 40]),
    boards ? `<path d="${planks.join('')}" stroke="#57303C" stroke-width="4" opacity=".28"/>` : '',
    `<rect x="-40" y="${line - 20}" width="1000" height="26" fill="#FFF8E8"/><rect x="-40" y="${line + 6}" width="1000" height="9" fill="#3B2340" opacity=".3"/>`,
  );
}

/** A window with a view, drawn as if its upper left corner were 0 0. */
export const pane = (x: number, y: number, wide: number, high: number, view: string, frame = '#FFF8E8') =>
  back(
    `<g transform="translate(${x} ${y})"><clipPath id="pane${x}"><rect width="${wide}" height="${high}"/></clipPath><g clip-path="url(#pane${x})">${view}</g>
<path d="M0 0H${wide}V${high}H0ZM${wide / 2} 0V${high}M0 ${high * 0.42}H${wide}" stroke="#3B2340" stroke-opacity=".25" stroke-width="20" fill="none" transform="translate(3 5)"/><path d="M0 0H${wide}V${high}H0ZM${wide / 2} 0V${high}M0 ${high * 0.42}H${wide}" stroke="${frame}" stroke-width="14" fill="none"/><rect x="-22" y="${high}" width="${wide + 44}" height="20" rx="6" fill="${frame}"/><rect x="-16" y="${high + 20}" width="${wide + 32}" height="8" fill="#3B2340" opacity=".22"/></g>`,
  );

/** Curtains to both sides of a window. */
export const curtains = (x: number, y: number, wide: number, high: number, colour: Material) => {
  const side = `<path filter="url(#ink-s)" fill="url(#${colour})" d="M-34 -22H${wide * 0.32}Q${wide * 0.3} ${high * 0.45} ${-10} ${high * 0.62}Q6 ${high * 0.8} 2 ${high + 34}H-40Z"/><path d="M0 -10Q-4 ${high * 0.3} -22 ${high * 0.6}M${wide * 0.16} -10Q${wide * 0.1} ${high * 0.3} -16 ${high * 0.6}" stroke="${materials[colour][2]}" stroke-width="4" fill="none" opacity=".6"/>`;
  return back(
    `<g transform="translate(${x} ${y})">${side}<g transform="translate(${wide} 0) scale(-1 1)">${side}</g><rect x="-54" y="-34" width="${wide + 108}" height="14" rx="7" fill="#9C6748"/></g>`,
  );
};

export const rug = (x: number, y: number, wide: number, high: number, outer: string, inner: string) =>
  back(
    `<ellipse cx="${x}" cy="${y + 5}" rx="${wide}" ry="${high}" fill="#3B2340" opacity=".25"/><ellipse cx="${x}" cy="${y}" rx="${wide}" ry="${high}" fill="${outer}"/><ellipse cx="${x}" cy="${y}" rx="${wide * 0.88}" ry="${high * 0.84}" fill="none" stroke="${inner}" stroke-width="9" stroke-dasharray="22 12"/><ellipse cx="${x}" cy="${y}" rx="${wide * 0.68}" ry="${high * 0.62}" fill="${inner}" opacity=".8"/>`,
  );

export const cloud = (x: number, y: number, size = 1, fill = '#fff') =>
  `<path transform="translate(${x} ${y}) scale(${size})" fill="${fill}" opacity=".9" d="M-70 20Q-96 18 -92 -4Q-86 -24 -60 -20Q-50 -52 -14 -48Q10 -60 34 -36Q66 -42 74 -14Q98 -10 92 10Q88 20 70 20Z"/>`;

export const sun = (x: number, y: number, size = 50, colour = '#FFF3B8') =>
  `<radialGradient id="halo"><stop stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><circle cx="${x}" cy="${y}" r="${size * 3.2}" fill="url(#halo)" opacity=".8"/><circle cx="${x}" cy="${y}" r="${size}" fill="#FFFDEB"/>`;

/** A rolling line of hills from edge to edge, filled down to the lower edge. */
export function hills(y: number, rise: number, fill: string, seed = 1): string {
  const random = randomFrom(seed);
  const steps = Array.from({ length: 5 }, () => {
    const up = rise * (0.5 + random());
    return `q${95 + random() * 10} ${-up} 200 ${((random() - 0.5) * rise) / 2}`;
  });
  return `<path fill="${fill}" d="M-50 ${y}${steps.join('')}V800H-50Z"/>`;
}

/** Tufts and small flowers strewn over a meadow. */
export function tufts(
  from: number,
  to: number,
  green: string,
  seed = 3,
  bloom = ['#FFFDF4', '#F9A5B6', '#FDC544'],
  count = 46,
): string {
  const random = randomFrom(seed);
  return Array.from({ length: count }, (_, i) => {
    const y = from + (i / count) * (to - from);
    const size = 0.5 + (i / count) * 0.8;
    const place = `transform="translate(${(random() * width).toFixed(0)} ${y.toFixed(0)}) scale(${size.toFixed(2)})"`;
    if (random() > 0.35 || !bloom.length)
      return `<path ${place} d="M-12 -16Q-4 -8 -3 0M0 -24V0M12 -16Q4 -8 3 0" stroke="${green}" stroke-width="5" fill="none" stroke-linecap="round"/>`;
    return `<g ${place} fill="${bloom[i % bloom.length]}"><circle cx="-6" r="6"/><circle cx="6" r="6"/><circle cy="-6" r="6"/><circle cy="6" r="6"/><circle r="4" fill="#E58A2E"/></g>`;
  }).join('');
}

/** Stars in the upper part of the sky. */
export function starry(count: number, down: number, seed = 4, fill = '#FFF6D0'): string {
  const random = randomFrom(seed);
  return `<g fill="${fill}">${Array.from({ length: count }, () => `<circle cx="${(random() * width).toFixed(0)}" cy="${(random() * down).toFixed(0)}" r="${(1.2 + random() * 2.6).toFixed(1)}"/>`).join('')}</g>`;
}

/** A paper lantern's or a lamp's glow on what is around it. */
export const glow = (x: number, y: number, reach: number, colour = '#FFD77A', strength = 0.8) =>
  `<radialGradient id="glow${x | 0}-${y | 0}"><stop stop-color="${colour}" stop-opacity="${strength}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><circle cx="${x}" cy="${y}" r="${reach}" fill="url(#glow${x | 0}-${y | 0})"/>`;

/** Water down to the lower edge, with the light of the sky on it. */
export function water(y: number, colours: string[], glint: string, seed = 6): string {
  const random = randomFrom(seed);
  const lines = Array.from({ length: 60 }, () => {
    const down = random() ** 1.4;
    const long = 16 + down * 90;
    return `M${(random() * (width + 80) - 60).toFixed(0)} ${(y + 8 + down * (height - y)).toFixed(0)}q${(long / 2).toFixed(0)} ${(-2 - down * 5).toFixed(0)} ${long.toFixed(0)} 0`;
  });
  return `${wash(`water${y}`, colours, [y, height + 40])}<path d="${lines.join('')}" stroke="${glint}" stroke-width="5" fill="none" stroke-linecap="round" opacity=".6"/>`;
}

interface Towers {
  foot: number;
  heights: [least: number, most: number];
  fill: string;
  lit: string;
  seed?: number;
  wide?: [number, number];
}

/** High houses side by side from edge to edge; somebody is still up in many of them. */
export function towers({
  foot,
  heights: [least, most],
  fill,
  lit,
  seed = 1,
  wide: [slim, stout] = [50, 110],
}: Towers): string {
  const random = randomFrom(seed);
  const drawn: string[] = [];
  for (let x = -30; x < width + 30; ) {
    const [w, h] = [slim + random() * (stout - slim), least + random() * (most - least)];
    const top = foot - h;
    drawn.push(
      `<path fill="${fill}" d="M${x} ${foot}V${top}H${x + w * 0.25}V${top - 14 * random()}H${x + w * 0.75}V${top}H${x + w}V${foot}Z"/>`,
    );
    for (let row = top + 16; row < foot - 14; row += 22)
      for (let left = x + 9; left < x + w - 12; left += 17)
        if (random() > 0.5)
          drawn.push(
            `<rect x="${left.toFixed(0)}" y="${row.toFixed(0)}" width="8" height="12" fill="${lit}" opacity="${(0.5 + random() / 2).toFixed(2)}"/>`,
          );
    x += w + random() * 6 - 2;
  }
  return drawn.join('');
}

/** A round tree on its own foot. */
export const tree = (x: number, y: number, size = 1, crown: 'leaf' | 'pine' | 'moss' = 'leaf') =>
  `<g transform="translate(${x} ${y}) scale(${size})"><ellipse cy="2" rx="60" ry="12" fill="#3B2340" opacity=".2"/><path d="M-13 4Q-6 -60 -10 -110H10Q6 -60 13 4Z" fill="#8A5A48"/><use href="#crown-${crown}" transform="translate(0 -150) scale(1.25)"/></g>`;
