/*
 * Puts a scaled image on the scene's display list while it is constructed, so whoever creates a
 * tool must not add it again. A subclass sets the kind after super, and the flower to work on is
 * assigned from outside later.
 */
import Phaser from 'phaser';
import { findPicture, type Picture } from '../../ui/findPicture';
import type { GardenFlower } from '../flowers/GardenFlower';
import type { GardenEmitter } from '../GardenEvents';

const Types = {
  NONE: 'none',
  WATERING_CAN: 'watering_can',
  SHOVEL: 'shovel',
  BUCKET: 'bucket',
  BUG_SPRAY: 'bug_spray',
} as const;

export interface GardenToolConfig {
  scene: Phaser.Scene;
  x: number;
  y: number;
  texture: Picture;
  emitter: GardenEmitter;
  scale?: number;
}

/** Something to work with on one flower. */
export class GardenTool extends Phaser.GameObjects.Image {
  static readonly Types = Types;

  toolType: (typeof Types)[keyof typeof Types] = Types.NONE;
  mendingTarget: GardenFlower | null = null;
  /**
   * Stays as configured while tweens change the current scale, so offsets can be computed from it.
   */
  readonly initialScale: number;
  readonly emitter: GardenEmitter;

  constructor({ scene, x, y, texture, emitter, scale = 1 }: GardenToolConfig) {
    super(scene, x, y, ...findPicture(scene, texture));
    this.emitter = emitter;
    this.initialScale = scale;
    scene.add.existing(this.setScale(scale));
  }
}
