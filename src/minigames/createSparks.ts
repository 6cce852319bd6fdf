/*
 * Sets up a particle emitter at the scene's origin that stays idle until its caller explodes it at
 * a point, with speed, gravity and size multiplied by the scene's unit so that a burst keeps its
 * proportions when that unit changes.
 */
import type Phaser from 'phaser';
import { unitOf } from '../core/hubOf';
import { LIGHT } from '../engine/lightTint';
import { PARTICLES_ATLAS, ParticleFrame } from '../engine/particlePresets';
import { findPicture } from '../ui/findPicture';

/** Golden glints for a success; `explode` throws them. */
export function createSparks(scene: Phaser.Scene): Phaser.GameObjects.Particles.ParticleEmitter {
  const unit = unitOf(scene);
  const [atlas] = findPicture(scene, [PARTICLES_ATLAS, ParticleFrame.SHINE_PARTICLES[0]!]);
  return scene.add.particles(0, 0, atlas, {
    frame: ParticleFrame.SHINE_PARTICLES,
    lifespan: { min: 300, max: 650 },
    speed: { min: 200 * unit, max: 650 * unit },
    gravityY: 500 * unit,
    rotate: { min: 0, max: 360 },
    scale: { start: 1.8 * unit, end: 0 },
    tintMode: LIGHT,
    tint: 0xffefa8,
    emitting: false,
  });
}
