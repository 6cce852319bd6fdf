import Phaser from 'phaser';
import { alongFlight } from './ParticleUtils';
import { numbered } from './particlePresets';

type Config = Phaser.Types.GameObjects.Particles.ParticleEmitterConfig;

const { ADD } = Phaser.BlendModes;
const FADE_LATE = { start: 1, end: 0, ease: 'Cubic.in' };
const HALF_TURN = { start: 0, end: 180 };
const FULL_TURN = { start: 0, end: 360 };

export const GLOW_MOTES = numbered('glow_particle', 4);
export const PETALS = numbered('flowers_particles', 9);
export const PINATA_FILLING = numbered('pinata_particles', 14);
export const GOLD = [0xffffff, 0xffe592, 0xffeea3, 0xffef74];

/** Fireworks: everything at once from one point. */
export const BURSTS = {
  sparkExplosion: {
    frame: 'spark_particle',
    lifespan: { min: 800, max: 1200 },
    speed: { min: 32, max: 256 },
    ...alongFlight(),
    scale: { start: 1, end: 0, ease: 'Cubic.in' },
    alpha: FADE_LATE,
    gravityY: 128,
    blendMode: ADD,
  },
  flowerExplosion: {
    frame: PETALS,
    lifespan: { min: 800, max: 1200 },
    speed: { min: 100, max: 300 },
    ...alongFlight(),
    scale: { start: 2, end: 0.5 },
    alpha: FADE_LATE,
    gravityY: 256,
  },
  confettiExplosion: {
    frame: { frames: numbered('confetti_particle', 8), cycle: true },
    lifespan: { min: 1000, max: 1200 },
    speedX: { min: -300, max: 300 },
    speedY: { min: -800, max: -400 },
    rotate: { min: 0, max: 360 },
    scale: { start: 0.5, end: 0.2 },
    gravityY: 800,
  },
  pinataExplosion: {
    frame: { frames: PINATA_FILLING, cycle: true },
    lifespan: { min: 800, max: 1200 },
    speed: { min: 200, max: 500 },
    angle: { start: 0, end: 360, steps: 64 },
    ...alongFlight(),
    scale: { start: 0, end: 1.5, ease: 'Expo.out' },
    alpha: FADE_LATE,
    gravityY: 256,
  },
} satisfies Record<string, Config>;

export interface GlowLook extends Config {
  /** Grows from the first to the second of these, times the screen's factor. */
  grows?: [from: number, to: number];
  /** How hard the middle of the screen pushes the particles away. */
  push?: number;
  /** The frame of particles also follows the screen's shape. */
  followsAspect?: boolean;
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
    followsAspect: true,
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
    followsAspect: true,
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
    blendMode: ADD,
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
    followsAspect: true,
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
