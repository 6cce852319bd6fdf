/**
 * The valley as data: which pictures it's made of, where each one lies, and how they come together when the player
 * comes home. The drawings are painted to these measures too (art/valley).
 */

/** At night this lies over everything in the valley that has no night's picture of its own: windmill, gnome, basket. */
export const moonlight = 0x8e98e0;

/** What carries the valley's pictures: the screen itself, or one of the three layers that grow when the view draws near. */
export type Carrier = 'screen' | 'distant' | 'low' | 'grass';

interface Picture {
  /** Its frame in the valley's atlas. */
  frame: string;
  carrier: Carrier;
  /** Left, top, width and height on a screen of 1920 × 1080, once the view has come to rest. */
  lies: readonly [x: number, y: number, width: number, height: number];
  /** Pixels of the picture for one of that screen: what is near is painted finer. */
  density: number;
  /** Where it's pinned to its carrier, from the middle of the screen. It grows and moves about this point. */
  pin: readonly [x: number, y: number];
}

/** From back to front. */
export const pictures = {
  lowSky: { frame: 'splashSkyLow', carrier: 'screen', lies: [0, 0, 1920, 1080], density: 1 / 3, pin: [0, -540] },
  mountains: { frame: 'splashMountains', carrier: 'screen', lies: [-20, 220, 1960, 400], density: 0.6, pin: [0, 76] },
  valley: { frame: 'splashValley', carrier: 'screen', lies: [-20, 410, 1960, 500], density: 0.72, pin: [0, 195] },
  hills: { frame: 'splashHills', carrier: 'low', lies: [-120, 560, 2160, 310], density: 0.7, pin: [0, 305] },
  sceneTree_left: { frame: 'tree1', carrier: 'low', lies: [-170, -90, 720, 880], density: 0.8, pin: [-720, -220] },
  sceneTree_right: { frame: 'tree2', carrier: 'low', lies: [1370, -90, 720, 880], density: 0.8, pin: [720, -220] },
  frontGrass: {
    frame: 'splashFrontGrass',
    carrier: 'grass',
    lies: [-220, 730, 2360, 460],
    density: 0.66,
    pin: [0, 370],
  },
  dirt: { frame: 'splashDirt', carrier: 'grass', lies: [620, 770, 680, 270], density: 0.7, pin: [0, 375] },
  grassBlades: { frame: 'splashGrass', carrier: 'grass', lies: [-400, 940, 2720, 250], density: 0.57, pin: [0, 395] },
} as const satisfies Record<string, Picture>;
export type PictureName = keyof typeof pictures;

/** How much larger each carrier shows its pictures in the end than at its own size. */
const grown: Record<Carrier, number> = { screen: 1, distant: 1.025, low: 1.1, grass: 1.1 * 1.2 };
/** The blades of grass come nearer still, and sink (times the screen's size); those in front pass by the player. */
export const blades = {
  grown: 1.15,
  sinks: 10,
  front: 1.3077,
  frontGrown: 1.35,
  frontSinks: 150,
} as const;

/** Size of a picture's frame in the atlas. */
export function frameSize(name: PictureName): [width: number, height: number] {
  const { lies, density } = pictures[name];
  return [Math.round(lies[2] * density), Math.round(lies[3] * density)];
}

/** How something that's rooted in the ground gives way to the wind. */
export interface Wind {
  /** How far its upper edge leans, in pixels of its picture. */
  lean: number;
  /** How many gusts are on their way through it at once. */
  gusts: number;
  /** How long a gust takes from one to the next, in milliseconds. */
  every: number;
}

/** What sways. All else stands still. */
export const winds: Partial<Record<PictureName | 'grassBladesFront', Wind>> = {
  grassBlades: { lean: 13, gusts: 2.4, every: 3400 },
  grassBladesFront: { lean: 16, gusts: 1.7, every: 3000 },
  sceneTree_left: { lean: 6, gusts: 0.15, every: 5600 },
  sceneTree_right: { lean: 7, gusts: 0.15, every: 4900 },
};

/**
 * A picture as it hangs on its carrier: its pin's place from the carrier's middle, its scale, and where in the picture
 * the pin sits. What hangs on the screen itself goes by `wayHome` for its height, and is scaled by it too.
 */
export interface Hanging {
  frame: string;
  x: number;
  y: number;
  scaleX: number;
  scaleY: number;
  originX: number;
  originY: number;
}

/** How far a screen is from 16:9. On wider ones the valley grows, and its layers move together. */
export function screenFactors(width: number, height: number) {
  const whole = width / height - 0.77;
  const half = 1 + (whole - 1) / 2;
  const isWide = whole > 1;
  return {
    half,
    wide: isWide ? whole : 1,
    wideHalf: isWide ? half : 1,
    wideQuarter: isWide ? 1 + (whole - 1) / 4 : 1,
    /** Scale of what hangs on the screen itself. */
    size: Math.max(width / 1920, height / 1080),
  };
}

/** Where a picture of a carrier hangs, in the design space. The grass is hung twice: once more in front, larger and mirrored. */
export function hangingOf(name: PictureName | 'grassBladesFront', width: number, height: number): Hanging {
  const isFront = name === 'grassBladesFront';
  const picture = isFront ? 'grassBlades' : name;
  const { frame, carrier, lies, density, pin } = pictures[picture];
  const isBlades = picture === 'grassBlades';
  const isTree = picture === 'sceneTree_left' || picture === 'sceneTree_right';
  const { half, wide, wideHalf, wideQuarter } = screenFactors(width, height);
  const inTheEnd = grown[carrier] * (isBlades ? blades.grown : 1);
  const scale = 1 / density / inTheEnd / (isTree ? wideHalf : 1);
  const pinned = [
    960 + pin[0] * grown[carrier],
    540 + (pin[1] + (isBlades ? blades.sinks : 0)) * grown[carrier],
  ] as const;
  return {
    frame,
    x: isTree ? pin[0] / half : pin[0],
    y: isTree ? pin[1] / wide : isBlades ? (pin[1] - 30) / wideQuarter + (isFront ? 60 : 30) : pin[1],
    scaleX: isFront ? -scale * blades.front : scale,
    scaleY: isFront ? scale * blades.front : scale,
    originX: (pinned[0] - lies[0]) / lies[2],
    originY: (pinned[1] - lies[1]) / lies[3],
  };
}

// ---- the way home ----

/** What moves when the player comes home: carriers, and pictures that hang on the screen itself. */
export const movers = ['lowSky', 'mountains', 'valley', 'distant', 'low', 'grass', 'flower'] as const;
export type Mover = (typeof movers)[number];
export interface Pose {
  y: number;
  scale: number;
}

/** From the sky down into the valley, or straight into it. Times in milliseconds. */
export const entrances = {
  high: { slide: 4000 / 1.5, title: 1700 / 1.5, zoomDelay: 600, zoom: 3200 },
  low: { slide: 0, title: 0, zoomDelay: 10, zoom: 2000 },
} as const;
export type Entrance = keyof typeof entrances;

/** How much larger everything becomes while the view draws near. */
export const zoom: Record<Mover, number> = {
  ...{ lowSky: 1, mountains: 1, valley: 1 },
  ...{ distant: 1.025, low: 1.1, grass: 1.2, flower: 1.2 },
};

/** Where everything waits before the view sinks, and where it is afterwards, in pixels of the screen. */
export function wayHome(entrance: Entrance, width: number, height: number): Record<'from' | 'to', Record<Mover, Pose>> {
  const { wide, wideHalf, wideQuarter, size } = screenFactors(width, height);
  const middle = height / 2;
  const below = (screens: number, more: number) => (entrance === 'high' ? screens * height + more * size : 1);
  const home = (middle / wideHalf) * wideQuarter;
  const own = (height / 1080) * wideHalf;
  const mountains = middle + pictures.mountains.pin[1] * size * wide ** 2;
  const valley = middle + pictures.valley.pin[1] * size * wide;
  const scales = { distant: own, low: own, grass: own * 1.1, flower: 0.85 * own * 1.1 - 0.15 * size };
  const pose = (y: number, scale = size): Pose => ({ y, scale });
  return {
    from: {
      lowSky: pose(below(1, 0), 1),
      mountains: pose(mountains + below(1, 100)),
      valley: pose(valley + below(1, 130)),
      distant: pose(below(0, 1780), scales.distant),
      low: pose(middle + below(0, 1900), scales.low),
      grass: pose(middle + below(0, 2400), scales.grass),
      flower: pose(middle + below(0, 2400), scales.flower),
    },
    to: {
      lowSky: pose(0, 1),
      mountains: pose(mountains / wideHalf),
      valley: pose(valley / wideHalf),
      distant: pose(home, scales.distant),
      low: pose(home, scales.low),
      grass: pose(home, scales.grass),
      flower: pose(home, scales.flower),
    },
  };
}
