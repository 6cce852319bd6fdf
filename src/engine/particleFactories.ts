import Phaser from 'phaser';
import { hubOf } from '../core/hubOf';
import { Burst } from './Burst';
import { LIGHT } from './lightTint';
import { alongFlight, baseFactor, heightFactor, ParticleUtils } from './ParticleUtils';
import { BURSTS, GLOW_MOTES, GLOWS, type GlowLook, GOLD, PETALS } from './particleLooks';
import { PARTICLES_ATLAS } from './particlePresets';

type Emitter = Phaser.GameObjects.Particles.ParticleEmitter;
type Particle = Phaser.GameObjects.Particles.Particle;
type Config = Phaser.Types.GameObjects.Particles.ParticleEmitterConfig;
type Source = Phaser.Types.GameObjects.Particles.RandomZoneSource;
type Image = Phaser.GameObjects.Image;
type Sized = { width: number; height: number };

type ThrowBurst = (x: number, y: number, count?: number) => Burst;
/** Frames a panel with particles. */
type Glow = (x: number, y: number, panel: Sized) => Emitter;

/** The particle effects that every scene has in its object factory, already running when they come back. */
export interface ParticleFactories extends Record<keyof typeof BURSTS, ThrowBurst>, Record<keyof typeof GLOWS, Glow> {
  waterTapWaterParticles(x: number, y: number): Emitter;
  /** Motes over the visible pixels of a picture. */
  sceneGlowParticles(x: number, y: number, image?: Image): Emitter;
  /** Petals that drift down across the screen. */
  sceneFlowerParticles(x: number, y: number, image?: Image): Emitter;
  glowParticles(x: number, y: number, zone?: Source, size?: number, tints?: number | number[]): Emitter;
  trailParticles(x: number, y: number): Emitter;
  fallingLeaves(x: number, y: number, tint?: number, width?: number, height?: number): Emitter;
  /** A short glitter over something, of as many stars as it has room for. */
  starsGlitterParticles(x: number, y: number, object?: Sized): Emitter;
}

declare global {
  namespace Phaser.GameObjects {
    interface GameObjectFactory extends ParticleFactories {}
  }
}

const FADE = { start: 1, end: 0, ease: 'Expo.in' };
const DRIFT = { speedX: { min: -20, max: 20 }, speedY: { min: -20, max: 20 } };
const PALE_YELLOWS = [0xffffaa, 0xffffbb, 0xffffcc, 0xffffdd];

const random = (source: Source) => ({ type: 'random', source }) as const;
const around = (width: number, height: number) =>
  random(new Phaser.Geom.Rectangle(-width / 2, -height / 2, width, height));
const opaquePixels = (image?: Image) =>
  random({ getRandomPoint: point => void ParticleUtils.getRandomImagePoint(point, image) });

/** Turns a leaf around its own axis. */
const flutter = (size: number) => ({
  onEmit: () => 0,
  onUpdate: (_leaf: Particle, _key: string, life: number) => size * Math.sin(6 * Math.PI * Math.abs(life - 0.5)),
});

/** Each mote flies a curve of its own until the cap holds it. */
const wander = {
  maxVelocityX: 50,
  maxVelocityY: 50,
  emitCallback: (mote: Particle) => {
    mote.accelerationX = mote.velocityY;
    mote.accelerationY = mote.velocityX;
  },
};

/** Makes the effects known to the object factory of every scene. */
export function registerParticleFactories(): void {
  for (const name of Object.keys(BURSTS) as (keyof typeof BURSTS)[])
    register(name, (scene, x, y, count = 100) => new Burst(scene, PARTICLES_ATLAS, BURSTS[name], { x, y }, count));
  register('waterTapWaterParticles', (scene, x, y) => waterTapWaterParticles(x, y, scene));
  for (const name of Object.keys(GLOWS) as (keyof typeof GLOWS)[])
    register(name, (scene, x, y, panel) => glow(scene, GLOWS[name], x, y, panel));
  register('sceneGlowParticles', sceneGlowParticles);
  register('sceneFlowerParticles', sceneFlowerParticles);
  register('glowParticles', glowParticles);
  register('trailParticles', trailParticles);
  register('fallingLeaves', fallingLeaves);
  register('starsGlitterParticles', starsGlitterParticles);
}

function register<Name extends keyof ParticleFactories>(
  name: Name,
  build: (scene: Phaser.Scene, ...args: Parameters<ParticleFactories[Name]>) => ReturnType<ParticleFactories[Name]>,
) {
  type Factory = { scene: Phaser.Scene };
  Phaser.GameObjects.GameObjectFactory.register(
    name,
    function (this: Factory, ...args: Parameters<ParticleFactories[Name]>) {
      return build(this.scene, ...args);
    },
  );
}

function create(scene: Phaser.Scene, x: number, y: number, config: Config) {
  return scene.add.particles(x, y, PARTICLES_ATLAS, config);
}

function glow(scene: Phaser.Scene, look: GlowLook, x: number, y: number, panel: Sized) {
  const { grows, push, ...config } = look;
  const { responsiveValue, aspectRatioModifier } = hubOf(scene);
  const size = responsiveValue * aspectRatioModifier; // as the panel follows the screen's shape
  const getRandomPoint = (point: Phaser.Types.Math.Vector2Like) =>
    void ParticleUtils.getRandomPoint(point, scene, panel.width * size, panel.height * size);
  const emitter = create(scene, x, y, {
    emitZone: random({ getRandomPoint }),
    alpha: FADE,
    ...DRIFT,
    ...(grows && { scale: growth(grows, baseFactor(scene)) }),
    ...config,
  });
  return push ? pushFromMiddle(emitter, push) : emitter;
}

function growth([from, to]: [number, number], factor: number) {
  return { start: from * factor, end: to * factor, ease: 'Expo.out' };
}

function pushFromMiddle(emitter: Emitter, strength: number) {
  const { width, height } = emitter.scene.game.config;
  emitter.createGravityWell({
    x: Number(width) / 2,
    y: Number(height) / 2,
    power: -strength,
    epsilon: 1800,
    gravity: strength,
  });
  return emitter;
}

/** The water that runs from the counter's tap and splashes at the bottom. */
export function waterTapWaterParticles(x: number, y: number, scene: Phaser.Scene) {
  const { width, height } = scene.game.config;
  const shape = Number(width) / Number(height);
  const k = heightFactor(scene);
  const emitter = create(scene, x, y, {
    frame: 'water_drop',
    frequency: 16,
    quantity: 5,
    lifespan: shape >= 1.77 ? 1400 : 1400 * (1 - (shape - 1.777) / 2),
    alpha: { min: 0.2, max: 0.8 },
    speedX: { min: -80, max: 80 },
    speedY: { min: 200, max: 500 },
    gravityY: 400,
    scale: { start: 1.3, end: 0.2, ease: 'Sine.in' },
    tint: 0xddddff,
    tintMode: LIGHT,
    bounds: { x: 0, y: 0, width: 0, height: 830 * k },
    collideLeft: false,
    collideRight: false,
    collideTop: false,
    bounce: 0.1,
  });
  return emitter.setScale(emitter.scale * k);
}

function sceneGlowParticles(scene: Phaser.Scene, x: number, y: number, image?: Image) {
  const k = heightFactor(scene);
  return create(scene, x, y, {
    frame: GLOW_MOTES,
    emitZone: opaquePixels(image),
    frequency: 150,
    lifespan: { min: 1000, max: 1500 },
    speed: 25 * k,
    scale: { start: 0.7 * k, end: 0.1 * k, ease: 'Expo.out' },
    alpha: FADE,
    tintMode: LIGHT,
    ...wander,
  });
}

function sceneFlowerParticles(scene: Phaser.Scene, x: number, y: number, image?: Image) {
  const height = Number(scene.game.config.height);
  const k = heightFactor(scene);
  const paths = new WeakMap<Particle, { x: number; turns: number; sway: number }>();
  return create(scene, x, y, {
    frame: PETALS,
    emitZone: opaquePixels(image),
    frequency: 2500,
    quantity: { min: 1, max: 3, int: true },
    lifespan: { min: 5000, max: 25000 },
    tint: [0xffffff, 0xeeeeee, 0xdddddd, 0xcccccc],
    alpha: FADE,
    emitCallback: (petal: Particle) =>
      void paths.set(petal, { x: petal.x, turns: 3 * Math.random(), sway: 50 * Math.random() }),
    x: {
      onEmit: () => 0,
      onUpdate: (petal, _key, life) => {
        const path = paths.get(petal)!;
        return path.x + Math.sin(life * Math.PI * path.turns) * path.sway;
      },
    },
    y: { onEmit: () => 0, onUpdate: (_petal, _key, life) => height * (life - 0.5) },
    rotate: { onEmit: () => 0.5 + Math.random(), onUpdate: (_petal, _key, life) => 1000 * life },
    scaleX: k,
    scaleY: flutter(k),
  });
}

function glowParticles(
  scene: Phaser.Scene,
  x: number,
  y: number,
  zone?: Source,
  size?: number,
  tints: number | number[] = PALE_YELLOWS,
) {
  const k = heightFactor(scene);
  const width = size || 400;
  const emitter = create(scene, x, y, {
    frame: GLOW_MOTES,
    emitZone: random(zone ?? new Phaser.Geom.Ellipse(0, 0, width, 1.5 * width)),
    frequency: 100,
    lifespan: { min: 1000, max: 1500 },
    angle: { start: 0, end: 360, steps: 8 },
    speed: { min: -32 * k, max: 32 * k },
    scale: { start: 0, end: 0.5 * k, ease: 'Cubic.out' },
    alpha: FADE,
    tint: tints,
    ...(typeof tints === 'number' && tints > 0 && { tintMode: LIGHT }), // black motes would vanish
    ...wander,
  });
  return pushFromMiddle(emitter, 25);
}

function trailParticles(scene: Phaser.Scene, x: number, y: number) {
  return create(scene, x, y, {
    frame: GLOW_MOTES,
    lifespan: 1500,
    speedX: { min: -300, max: 100 },
    speedY: { min: -20, max: 50 },
    gravityY: 100,
    scale: { start: 0.8, end: 0.05, ease: 'Sine.in' },
    alpha: { start: 1, end: 0, ease: 'Cubic.in' },
    tintMode: LIGHT,
  });
}

function fallingLeaves(scene: Phaser.Scene, x: number, y: number, tint = 0xffffff, width = 400, height = 200) {
  return create(scene, x, y, {
    frame: 'leaf_particle',
    emitZone: around(width, height),
    frequency: 1200,
    lifespan: { min: 1000, max: 15000 },
    speedX: { min: -50, max: 50 },
    speedY: { min: 50, max: 100 },
    tint,
    alpha: FADE,
    scaleX: 0.5,
    scaleY: flutter(0.5),
  });
}

function starsGlitterParticles(scene: Phaser.Scene, x: number, y: number, object: Sized = { width: 100, height: 100 }) {
  const { width, height } = object;
  return create(scene, x, y, {
    frame: 'glowing_star',
    emitZone: around(width, height),
    stopAfter: (width + height) / 8,
    frequency: 30,
    lifespan: 1500,
    ...DRIFT,
    ...alongFlight(),
    scale: growth([1, 0.5], baseFactor(scene)),
    alpha: FADE,
    tint: GOLD,
  });
}
