import Phaser from 'phaser';
import { LIGHT } from './lightTint';
import { alongFlight, baseFactor } from './ParticleUtils';

type Config = Phaser.Types.GameObjects.Particles.ParticleEmitterConfig;
type Zone = Phaser.Types.GameObjects.Particles.EmitZoneData;
type Frames = string | string[];
/** Anything with a size on the screen. */
type Shown = Phaser.GameObjects.GameObject & Pick<Phaser.GameObjects.Components.Size, 'displayWidth' | 'displayHeight'>;

/** A single soft round light. */
export const HIGHLIGHT_PARTICLE_TEXTURE = 'highlight';
export const PARTICLES_ATLAS = 'particlesSpritesheet';
export const ParticleFrame = {
  SPARK: 'spark_particle',
  LEAF: 'leaf_particle',
  WHITE_LEAF: 'leaf_particle_white',
  INTRO_LEAVES: numbered('leaf_particle', 3),
  SHINE_PARTICLES: numbered('image_shine_particles', 8),
};

/** The frames name_1, name_2 and so on. */
export function numbered(name: string, count: number): string[] {
  return Array.from({ length: count }, (_, i) => `${name}_${i + 1}`);
}

/** Sparks around an item that a hint points at, above it; smaller items get fewer. */
export function itemSparkleConfig(item: Shown): Config {
  const f = baseFactor(item.scene);
  const size = sizeClass(item);
  const spread = [15, 30, 42][size]! * f; // pixels a second, and points on the outline
  const outline = new Phaser.Geom.Ellipse(0, 0, item.displayWidth, item.displayHeight);
  return {
    emitZone: { type: 'edge', source: outline, quantity: spread },
    duration: 15000,
    quantity: [8, 18, 25][size]!,
    speed: { min: -spread, max: spread },
    lifespan: { min: 500, max: [1200, 1700, 2000][size]! },
    gravityY: [5, 10, 20][size]! * f,
    scale: { start: 0.005 * f, end: 0.09 * f },
    alpha: { start: 1, end: 0 },
    blendMode: Phaser.BlendModes.SCREEN,
    color: [0xffffff, 0xffffff, 0xffffff, 0xffffff, 0xff0f0f, 0xffff0f, 0xff0f0f],
  };
}

/** The warm glow below the same item. */
export function itemGlowConfig(item: Shown): Config {
  const f = baseFactor(item.scene);
  const size = sizeClass(item);
  const spread = [30, 40, 50][size]! * f; // pixels a second, and points on the outline
  const outline = new Phaser.Geom.Ellipse(0, 0, 0.7 * item.displayWidth, 0.7 * item.displayHeight);
  return {
    emitZone: { type: 'edge', source: outline, quantity: spread },
    duration: 15000,
    frequency: 100,
    quantity: [8, 12, 15][size]!,
    speed: { min: -spread, max: spread },
    lifespan: { min: 300, max: [3000, 3300, 3700][size]! },
    scale: { start: 0.005 * f, end: 0.4 * f },
    alpha: { start: 0.6, end: 0 },
    tintMode: LIGHT,
    color: [0xff0000, 0xf00000, 0xf00000, 0xffffff, 0xffffff, 0xff0000],
  };
}

/** A flash over the whole screen, to burst. */
export function screenFlashConfig(scene: Phaser.Scene): Config {
  const f = baseFactor(scene);
  return {
    ...flash(f),
    emitZone: screenZone(scene),
    duration: 1500,
    lifespan: { min: 500, max: 1500 },
    scale: { start: 0.05 * f, end: f },
  };
}

/** Sparks over the whole screen, to burst. */
export function screenSparkConfig(scene: Phaser.Scene, frames?: Frames): Config {
  return {
    ...sparks(baseFactor(scene), frames),
    emitZone: screenZone(scene),
    duration: 3500,
    lifespan: { min: 1500, max: 3500 },
    alpha: { start: 0.3, end: 0 },
  };
}

/** A flash over something new, to burst. */
export function objectFlashConfig(object: Shown, width?: number, height?: number): Config {
  const f = baseFactor(object.scene);
  return {
    ...flash(f),
    emitZone: objectZone(object, width, height),
    duration: 3500,
    lifespan: { min: 500, max: 3500 },
    scale: { start: 0.2 * f, end: 3 * f },
  };
}

/** Sparks from something new, to burst. */
export function objectSparkConfig(object: Shown, frames?: Frames, width?: number, height?: number): Config {
  return {
    ...sparks(baseFactor(object.scene), frames),
    emitZone: objectZone(object, width, height),
    duration: 3000,
    lifespan: { min: 1500, max: 3000 },
    alpha: { start: 0.2, end: 0 },
  };
}

/** Large soft lights that drift down behind a game and shrink. */
export function floatingMotesConfig(scene: Phaser.Scene, k = 1, gravity = 40): Config {
  const a = baseFactor(scene) * k;
  const { width, height } = scene.scale.baseSize;
  return {
    emitZone: { type: 'random', source: new Phaser.Geom.Rectangle(0, 0, width, height) },
    lifespan: { min: 2000, max: 8000 },
    speed: { min: -50 * a, max: 50 * a },
    gravityY: gravity,
    scale: { start: 2 * a, end: 0 },
    alpha: { start: 0, end: 0.4 },
    blendMode: Phaser.BlendModes.SCREEN,
  };
}

/** Fine dust that drifts with them. */
export function floatingDustConfig(scene: Phaser.Scene, k = 1, gravity = 40): Config {
  const a = baseFactor(scene) * k;
  return {
    ...floatingMotesConfig(scene, k, gravity),
    scale: { start: 0.05 * a, end: 0.1 * a },
    alpha: { start: 0.4, end: 0 },
  };
}

/** 0: small in both directions, 1: in one, 2: in none. */
function sizeClass({ displayWidth, displayHeight, scene }: Shown) {
  const small = 0.08 * scene.scale.baseSize.height;
  return [displayWidth, displayHeight].filter(side => side >= small).length;
}

function flash(f: number): Config {
  return {
    quantity: 0,
    speed: { min: -200 * f, max: 200 * f },
    gravityY: 50 * f,
    alpha: { start: 0.8, end: 0 },
    blendMode: Phaser.BlendModes.SCREEN,
  };
}

function sparks(f: number, frames?: Frames): Config {
  return {
    ...(frames && { frame: [frames].flat() }),
    quantity: 0,
    speed: { min: 32 * f, max: 256 * f },
    gravityY: 128 * f,
    ...alongFlight(90),
    scale: { start: f, end: 0, ease: 'Cubic.in' },
    tintMode: LIGHT,
  };
}

function screenZone({ scale }: Phaser.Scene): Zone {
  const { width, height } = scale.baseSize;
  return { type: 'random', source: new Phaser.Geom.Rectangle(-width / 2, -height / 2, width, height) };
}

function objectZone(object: Shown, width?: number, height?: number): Zone {
  const f = baseFactor(object.scene);
  const source = new Phaser.Geom.Ellipse(
    0,
    0,
    (width || object.displayWidth) * f,
    (height || object.displayHeight) * f,
  );
  return { type: 'random', source };
}
