import Phaser from 'phaser';
import type { BurstLook } from './Burst';
import { LIGHT } from './lightTint';
import { alongFlight } from './ParticleUtils';
import { numbered } from './particlePresets';

type Config = Phaser.Types.GameObjects.Particles.ParticleEmitterConfig;

const HALF_TURN = { start: 0, end: 180 };
const FULL_TURN = { start: 0, end: 360 };

export const GLOW_MOTES = numbered('glow_particle', 4);
export const PETALS = numbered('flowers_particles', 9);
const PINATA_FILLING = numbered('pinata_particles', 14);
export const GOLD = [0xffffff, 0xffe592, 0xffeea3, 0xffef74];

const anyAngle = () => Phaser.Math.TAU * Math.random();
const towards = (angle: number, speed: number) => ({ x: speed * Math.cos(angle), y: speed * Math.sin(angle) });
const fadeLate = (life: number) => 1 - life * life * life;
const { FloatBetween } = Phaser.Math;

/** Fireworks: everything at once from one point. */
export const BURSTS = {
  sparkExplosion: {
    frames: ['spark_particle'],
    lifespan: [800, 1200],
    velocity: () => towards(anyAngle(), FloatBetween(32, 256)),
    scale: fadeLate,
    alpha: fadeLate,
    gravity: 128,
    tintMode: LIGHT,
  },
  flowerExplosion: {
    frames: PETALS,
    lifespan: [800, 1200],
    velocity: () => towards(anyAngle(), FloatBetween(100, 300)),
    scale: life => 2 - 1.5 * life,
    alpha: fadeLate,
    gravity: 256,
  },
  confettiExplosion: {
    frames: numbered('confetti_particle', 8),
    inTurn: true,
    lifespan: [1000, 1200],
    velocity: () => {
      const { x, y } = towards(anyAngle(), FloatBetween(0, 300)); // a cloud, thickest in its middle
      return { x, y: y - 600 };
    },
    down: () => towards(anyAngle(), 1),
    scale: life => 0.5 - 0.3 * life,
    alpha: () => 1,
    gravity: 800,
  },
  pinataExplosion: {
    frames: PINATA_FILLING,
    inTurn: true,
    lifespan: [800, 1200],
    velocity: index => towards((index * Phaser.Math.TAU) / 64, FloatBetween(200, 500)),
    scale: life => 1.5 * Phaser.Math.Easing.Expo.Out(life),
    alpha: fadeLate,
    gravity: 256,
  },
} satisfies Record<string, BurstLook>;

export interface GlowLook extends Config {
  /** Grows from the first to the second of these, times the screen's factor. */
  grows?: [from: number, to: number];
  /** How hard the middle of the screen pushes the particles away. */
  push?: number;
}

/** What glows behind a popup's panel. */
export const GLOWS = {
  cogsParticles: {
    frame: 'cog_particle',
    lifespan: 2500,
    frequency: 100,
    quantity: 3,
    grows: [0, 1.3],
    rotate: HALF_TURN,
    tint: [0xcccccc, 0xbbbbbb, 0xaaaaaa, 0x999999, 0x888888, 0x777777],
    push: 25,
  },
  coinsParticles: {
    frame: 'coin',
    lifespan: 1600,
    frequency: 100,
    scaleX: { onEmit: () => 0, onUpdate: (_coin, _key, life) => Math.sin((1 - life) * 2 * Math.PI) }, // each coin turns over once
    scaleY: 1,
    rotate: HALF_TURN,
    tint: [0xffffff, 0xffe592, 0xffeea3, 0xbbaa55],
    push: 30,
  },
  facebookParticles: {
    frame: 'facebook_particle',
    lifespan: 1300,
    frequency: 50,
    quantity: 2,
    grows: [0, 0.6],
    rotate: HALF_TURN,
    tint: [0xffffff, 0xaaaaaa, 0x1877f2, 0x39569c],
    push: 25,
  },
  envelopesParticles: {
    frame: 'envelope_particle',
    lifespan: 1100,
    frequency: 30,
    grows: [0, 0.4],
    ...alongFlight(),
    tint: [0xffffff, 0xffffcc, 0xffffdd, 0xffffea, 0xffffeb, 0xeeeeee],
    push: 30,
  },
  flowerParticles: { frame: PETALS, lifespan: 750, frequency: 10, grows: [0, 1.5], ...alongFlight(), push: 25 },
  popupGlowParticles: {
    frame: GLOW_MOTES,
    tintMode: LIGHT,
    lifespan: 750,
    frequency: 50,
    quantity: 3,
    grows: [0, 1],
    tint: [0x805090, 0xa199aa, 0x502080, 0x999999],
    push: 50,
  },
  pinataParticles: {
    frame: PINATA_FILLING,
    lifespan: 1300,
    frequency: 50,
    grows: [0, 0.9],
    rotate: HALF_TURN,
    push: 25,
  },
  wheelParticles: {
    frame: 'wheel_particle',
    lifespan: 2500,
    frequency: 250,
    grows: [0, 1],
    rotate: FULL_TURN,
    tint: [0xffffaa, 0xffffff, 0xffaaff, 0xffffff],
    push: 25,
  },
  starsParticles: {
    frame: 'glowing_star',
    lifespan: 1500,
    frequency: 10,
    grows: [1, 0.5],
    ...alongFlight(),
    tint: GOLD,
    push: 25,
  },
  waterDropletsParticles: {
    frame: 'water_drop',
    lifespan: 750,
    frequency: 10,
    grows: [0, 1.5],
    y: -150,
    speedX: 0,
    speedY: { min: 100, max: 600 },
  },
  trophiesParticles: {
    frame: numbered('trophies_particles', 7),
    lifespan: 1500,
    frequency: 200,
    grows: [0, 1],
    ...alongFlight(),
    push: 25,
  },
} satisfies Record<string, GlowLook>;
