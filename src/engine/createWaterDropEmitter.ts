import type Phaser from 'phaser';
import { LIGHT } from './lightTint';
import { alongFlight, heightFactor } from './ParticleUtils';
import { PARTICLES_ATLAS } from './particlePresets';

/** The water that pours from a watering can; `k` is the can's own size. */
export function createWaterDropEmitter(x: number, y: number, scene: Phaser.Scene, k = 1) {
  const emitter = scene.add.particles(x, y, PARTICLES_ATLAS, {
    frame: 'water_drop',
    quantity: 5,
    x: { min: -30 * k, max: 2 * k },
    y: { min: -30 * k, max: 25 * k },
    speedX: { min: 30 * k, max: 180 * k },
    speedY: { min: 30 * k, max: 50 * k },
    gravityY: 400 * k,
    lifespan: 1250,
    alpha: { min: 0.2, max: 0.8 },
    scale: { start: 1, end: 0.1, ease: 'Sine.in' },
    tint: 0xddddff,
    tintMode: LIGHT,
    ...alongFlight(),
  });
  return emitter.setScale(emitter.scale * heightFactor(scene));
}
