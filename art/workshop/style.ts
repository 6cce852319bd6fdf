/**
 * The one place that holds the look of the game: materials, ink filters and stamps. A drawing names them
 * (`fill="url(#clay)"`, `filter="url(#ink-s)"`, `href="#bush-leaf"`) and `styled` puts in what it uses.
 */

/** The light, base and shade of each material; light comes from above, a little from the left. */
export const materials = {
  leaf: ['#CFE27A', '#86BC4E', '#4C9252'],
  pine: ['#93C178', '#4F8F5C', '#2F675A'],
  moss: ['#DDDD86', '#A9AF52', '#6F8045'],
  sky: ['#DDF6F2', '#8DD3E0', '#4FA2C8'],
  water: ['#B2EDF0', '#49B2DB', '#2F7ABF'],
  teal: ['#9AD8C4', '#4FA39A', '#32767E'],
  gold: ['#FFEB94', '#FDC544', '#EC9430'],
  mustard: ['#FFD978', '#EFB13E', '#C9802F'],
  coral: ['#FFBC9E', '#F47C62', '#CE4C5C'],
  rose: ['#FFE0E2', '#F9A5B6', '#DC6E96'],
  violet: ['#E0D2F8', '#A98EDC', '#7860BC'],
  plum: ['#B58AA8', '#7C4F78', '#51335C'],
  cream: ['#FFFCF0', '#FEF0D4', '#EFD3A8'],
  white: ['#FFFFFF', '#FBF6EC', '#E3D9DC'],
  straw: ['#FBE3A4', '#E7BE6E', '#BE8A4C'],
  wood: ['#ECBC84', '#C88A58', '#945C44'],
  oak: ['#C99668', '#9C6748', '#6C423A'],
  brown: ['#A5634A', '#7A4238', '#57303C'],
  clay: ['#FAC097', '#E38A60', '#B65C48'],
  brick: ['#E9A184', '#C97460', '#95505A'],
  stone: ['#EFEAE2', '#C6C0BF', '#918B9C'],
  tin: ['#E6F0F0', '#ABC0C8', '#6E869C'],
  iron: ['#8C93A8', '#5A5F78', '#3B3A52'],
  soil: ['#8A5A48', '#654036', '#45292E'],
  sage: ['#C6D6B4', '#98B394', '#6A8F84'],
  dusk: ['#8FA6B8', '#5E7894', '#40506E'],
  skin: ['#F6C79F', '#E2A075', '#C27A5A'],
  skin1: ['#FFE3CC', '#F9C6A6', '#E19A86'],
  skin3: ['#B97A58', '#8F5543', '#683B3C'],
} as const satisfies Record<string, readonly [light: string, base: string, shade: string]>;
export type Material = keyof typeof materials;

/** Random numbers from 0 to 1 that come out the same for the same seed. */
export function randomFrom(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}

// ---- materials: "clay" shades across, "clay-v" straight down, "clay-o" round like a ball ----

function shades([id, [light, base, shade]]: [string, readonly [string, string, string]]): string[] {
  const stops = (middle: number) =>
    `<stop stop-color="${light}"/><stop offset="${middle}" stop-color="${base}"/><stop offset="1" stop-color="${shade}"/>`;
  return [
    `<linearGradient id="${id}" x1=".4" y1="0" x2=".6" y2="1">${stops(0.45)}</linearGradient>`,
    `<linearGradient id="${id}-v" x2="0" y2="1">${stops(0.45)}</linearGradient>`,
    `<radialGradient id="${id}-o" cx=".4" cy=".28" r=".78">${stops(0.5)}</radialGradient>`,
  ];
}

// ---- ink: a line in the shape's own dark colour, shade below, light above, brush marks ----

interface Ink {
  /** How far shade and light reach into the shape, in pixels. */
  reach: number;
  line: number;
  /** Strength of the brush marks, and whether the brush runs upwards. */
  brush?: number;
  upwards?: boolean;
}
const inks: Record<string, Ink> = {
  'ink-s': { reach: 6, line: 1 },
  'ink-m': { reach: 12, line: 1.4 },
  'ink-l': { reach: 20, line: 2 },
  'ink-up': { reach: 12, line: 1.4, upwards: true },
  'ink-skin': { reach: 14, line: 1.6, brush: 0.12 },
  'ink-ui': { reach: 6, line: 1.6, brush: 0 },
  room: { reach: 13, line: 2, brush: 0 },
};

const tone = (exponent: number, ...amplitudes: [red: number, green: number, blue: number]) =>
  amplitudes
    .map((amplitude, i) => `<feFunc${'RGB'[i]} type="gamma" exponent="${exponent}" amplitude="${amplitude}"/>`)
    .join('');

function brushMarks(reach: number, strength: number, upwards: boolean): string {
  const fine = (0.9 / reach).toFixed(4);
  const along = ((upwards ? 0.22 : 0.3) / reach).toFixed(4);
  const grey = `${1.1 * strength} 0 0 0 ${0.5 - 0.55 * strength} `.repeat(3);
  return `<feTurbulence type="fractalNoise" baseFrequency="${upwards ? `${fine} ${along}` : `${along} ${fine}`}" numOctaves="4" seed="4"/>
<feColorMatrix values="${grey} 0 0 0 0 1"/><feComposite operator="in" in2="shape" result="marks"/>
<feBlend in="marks" in2="shape" mode="soft-light"/>`;
}

function inkFilter([id, { reach, line, brush = 0.38, upwards = false }]: [string, Ink]): string {
  return `<filter id="${id}" x="-12%" y="-12%" width="124%" height="124%" color-interpolation-filters="sRGB">
<feGaussianBlur in="SourceGraphic" stdDeviation="${line}"/>
<feComponentTransfer result="line">${tone(1.4, 0.62, 0.46, 0.52)}<feFuncA type="table" tableValues="0 .3 .8 1 1 1"/></feComponentTransfer>
<feOffset in="SourceAlpha" dx="${-0.4 * reach}" dy="${-reach}"/><feGaussianBlur stdDeviation="${reach * 0.45}" result="lit"/>
<feComponentTransfer in="SourceGraphic">${tone(1.6, 0.93, 0.84, 0.98)}</feComponentTransfer><feComposite operator="out" in2="lit" result="shade"/>
<feOffset in="SourceAlpha" dx="${0.18 * reach}" dy="${0.42 * reach}"/><feGaussianBlur stdDeviation="${reach * 0.16}" result="dim"/>
<feComponentTransfer in="SourceGraphic">${tone(0.55, 1, 1, 0.96)}</feComponentTransfer><feComposite operator="out" in2="dim" result="light"/>
<feMerge result="shape"><feMergeNode in="line"/><feMergeNode in="SourceGraphic"/><feMergeNode in="shade"/><feMergeNode in="light"/></feMerge>
${brush ? brushMarks(reach, brush, upwards) : ''}</filter>`;
}

const blur = (size: number, room: number) =>
  `<filter id="blur${size}" x="-${room}%" y="-${room}%" width="${100 + 2 * room}%" height="${100 + 2 * room}%"><feGaussianBlur stdDeviation="${size}"/></filter>`;

const extras = [
  '<radialGradient id="blush"><stop offset=".1" stop-color="#F0605A" stop-opacity=".5"/><stop offset="1" stop-color="#F0605A" stop-opacity="0"/></radialGradient>',
  '<linearGradient id="glass" x1="0" x2="1" y2=".3"><stop stop-color="#F4FFFB" stop-opacity=".75"/><stop offset=".3" stop-color="#CDEBE8" stop-opacity=".45"/><stop offset="1" stop-color="#8FBFCB" stop-opacity=".6"/></linearGradient>',
  '<filter id="night" x="0" y="0" width="1" height="1" color-interpolation-filters="sRGB"><feColorMatrix values=".3 .05 .02 0 .03  .05 .36 .07 0 .03  .1 .16 .4 0 .13  0 0 0 1 0"/></filter>',
  blur(4, 30),
  blur(12, 40),
  blur(40, 50),
];

// ---- stamps: small drawings for <use>; leaves stand on 0 0 and point up ----

const leafShapes = {
  round: 'M0 0C-13-6-15-26 0-36C15-26 13-6 0 0Z',
  long: 'M0 0C-8-12-9-40 0-54C9-40 8-12 0 0Z',
  heart: 'M0-4C-6 3-20 0-19-13C-18-24-6-28 0-38C6-28 18-24 19-13C20 0 6 3 0-4Z',
};

export interface Clump {
  leaves?: number;
  width?: number;
  height?: number;
  shape?: keyof typeof leafShapes;
  material?: Material;
  seed?: number;
  size?: number;
}

/** Leaves that fan out from one foot: dark ones below and behind, light ones above and in front. */
export function clump({
  leaves = 40,
  width = 50,
  height = 40,
  shape = 'round',
  material = 'leaf',
  seed = 1,
  size = 1,
}: Clump): string {
  const random = randomFrom(seed);
  const [light, base, shade] = materials[material];
  const drawn = Array.from({ length: leaves }, (_, i) => {
    const angle = i * 2.39996 + random() * 0.4;
    const out = Math.sqrt(1 - i / leaves);
    const x = Math.cos(angle) * width * out;
    const y = Math.sin(angle) * height * out;
    const turn = Math.atan2(x / width, 0.9 - y / height) * 57 + (random() - 0.5) * 30;
    const lit = -y / height - (x / width) * 0.35 + (random() - 0.5) * 0.9 - out * 0.3;
    const place = `translate(${x.toFixed(0)} ${(y + 14 * size).toFixed(0)}) rotate(${turn.toFixed(0)})`;
    const grown = (size * (0.8 + random() * 0.4)).toFixed(2);
    const fill = lit > 0.3 ? light : lit > -0.45 ? base : shade;
    return `<path d="${leafShapes[shape]}" fill="${fill}" transform="${place} scale(${grown})"/>`;
  });
  return `<ellipse rx="${width * 0.9}" ry="${height * 0.9}" fill="${shade}"/><g stroke="${shade}" stroke-width="1.4">${drawn.join('')}</g>`;
}

/** A tree's crown: many small clumps, the darker ones below and behind. */
function crown(main: Material, dark: Material): string {
  const clumps: [x: number, y: number, material: Material][] = [
    [0, 30, dark],
    [-44, 22, dark],
    [44, 24, dark],
    [-62, -4, main],
    [62, -2, dark],
    [-38, -34, main],
    [40, -32, main],
    [0, -52, main],
    [-22, -4, main],
    [24, 0, main],
    [0, -24, main],
  ];
  return clumps
    .map(([x, y, material], i) => {
      const leaves = clump({ material, seed: i + 11, leaves: 30, width: 30, height: 25, size: 0.52 });
      return `<g transform="translate(${x} ${y})">${leaves}</g>`;
    })
    .join('');
}

function fern([light, base, shade]: readonly [string, string, string]): string {
  return Array.from({ length: 11 }, (_, i) => {
    const turn = (((i * 7) % 11) - 5) * 17;
    const fill = i < 4 ? shade : i < 8 ? base : light;
    const size = 1 - Math.abs(turn) / 300;
    return `<path d="M0 0C-9-20-13-62-3-92C8-66 9-22 0 0Z" fill="${fill}" transform="rotate(${turn}) scale(${size})"/>`;
  }).join('');
}

const petals = (count: number, shape: string, fill: string) =>
  Array.from(
    { length: count },
    (_, i) => `<path d="${shape}" fill="${fill}" transform="rotate(${((360 * i) / count).toFixed(0)})"/>`,
  ).join('');

function flowerHeads(name: string, fill: string): [string, string][] {
  const golden = name === 'gold';
  const blossom = petals(5, 'M0 2C-11-4-10-20 0-20C10-20 11-4 0 2Z', fill);
  const daisy = petals(10, 'M0 0C-6-6-5-21 0-21C5-21 6-6 0 0Z', fill);
  return [
    [
      `blossom-${name}`,
      `<g filter="url(#ink-s)">${blossom}</g><circle r="5" fill="${golden ? '#B65C48' : '#F6B93C'}"/>`,
    ],
    [`daisy-${name}`, `<g filter="url(#ink-s)">${daisy}</g><circle r="7.5" fill="${golden ? '#945C44' : '#F6B93C'}"/>`],
  ];
}

function stamps(): [id: string, drawing: string][] {
  const greens = (['leaf', 'pine', 'moss'] as const).flatMap((material): [string, string][] => [
    [`bush-${material}`, clump({ material, seed: 3, leaves: 44, width: 50, height: 36, size: 0.9 })],
    [`herb-${material}`, clump({ material, seed: 9, leaves: 30, width: 32, height: 26, size: 0.68 })],
    [
      `ivy-${material}`,
      clump({ material, seed: 5, leaves: 30, width: 17, height: 60, shape: 'heart', size: 0.62 }).replace(
        /<ellipse[^>]*>/,
        '',
      ),
    ],
    [`fern-${material}`, fern(materials[material])],
  ]);
  const colours = { white: '#FFFDF4', ...pickBase('rose', 'coral', 'violet', 'gold', 'sky') };
  return [
    ...greens,
    ['crown-leaf', crown('leaf', 'pine')],
    ['crown-pine', crown('pine', 'pine')],
    ['crown-moss', crown('moss', 'leaf')],
    ...Object.entries(colours).flatMap(([name, fill]) => flowerHeads(name, fill)),
  ];
}

const pickBase = (...names: Material[]) => Object.fromEntries(names.map(name => [name, materials[name][1]]));

// ---- putting it into a drawing ----

const definitions = new Map(
  [
    ...Object.entries(materials).flatMap(shades),
    ...Object.entries(inks).map(inkFilter),
    ...extras,
    ...stamps().map(([id, drawing]) => `<g id="${id}">${drawing}</g>`),
  ].map(definition => [/id="([^"]+)"/.exec(definition)![1]!, definition]),
);

/** Names that a piece of SVG refers to: materials, filters, stamps, its own definitions. */
export const namesUsedBy = (svg: string) =>
  Array.from(svg.matchAll(/(?:url\(#|href="#)([^)"]+)/g), ([, name]) => name!);

/** The definitions that a drawing uses, and those that they use in turn. */
export function definitionsFor(svg: string): string {
  const used = new Set<string>();
  const collect = (text: string) => {
    for (const name of namesUsedBy(text)) {
      const definition = definitions.get(name);
      if (!definition || used.has(name)) continue;
      used.add(name);
      collect(definition);
    }
  };
  collect(svg);
  return [...definitions]
    .filter(([name]) => used.has(name))
    .map(([, definition]) => definition)
    .join('\n');
}

/** The drawing with the marker `<defs id="style"/>` filled in. */
export const styled = (svg: string) => svg.replace('<defs id="style"/>', () => `<defs>${definitionsFor(svg)}</defs>`);
