/*
 * Wraps a skeleton mesh for code that wants its position, scale, bones and animations in one
 * place. Position and scale are kept in the mesh alone; the accessors pass them through, so
 * changes made on either side agree. Nothing plays until play is called.
 */
import type Phaser from 'phaser';
import type { Bone } from './Bone';
import { SkeletonObject } from './SkeletonObject';

export interface SpineAnimationConfig {
  scene: Phaser.Scene;
  x?: number;
  y?: number;
  /** Of the loaded skeleton. */
  key?: string;
  scale?: number;
  emitter: Phaser.Events.EventEmitter;
  /** Which of the skeleton's animations plays when none is named. */
  animationNumber?: number;
}

/** A skeleton on the screen together with the emitter over which it speaks to its surroundings. */
export class SpineAnimation {
  readonly scene: Phaser.Scene;
  readonly emitter: Phaser.Events.EventEmitter;
  readonly spine_animation: SkeletonObject;
  /** By name, blanks as underscores. */
  readonly animation_body_parts: Readonly<Record<string, Bone>>;
  readonly animations: readonly string[];
  readonly animationNumber: number;

  constructor({ scene, x = 0, y = 0, key = '', scale = 1, emitter, animationNumber = 0 }: SpineAnimationConfig) {
    this.scene = scene;
    this.emitter = emitter;
    this.animationNumber = animationNumber;
    // Joins the scene at once; the caller need not add it.
    this.spine_animation = scene.add.existing(new SkeletonObject(scene, x, y, key)).setScale(scale);
    this.animation_body_parts = this.spine_animation.bones;
    this.animations = this.spine_animation.animations;
  }

  get x() {
    return this.spine_animation.x;
  }

  set x(x: number) {
    this.spine_animation.x = x;
  }

  get y() {
    return this.spine_animation.y;
  }

  set y(y: number) {
    this.spine_animation.y = y;
  }

  get scale() {
    // When the axes differ the engine gives their mean, so 1 and 3 read as 2; setting it makes
    // both equal.
    return this.spine_animation.scale;
  }

  set scale(scale: number) {
    this.spine_animation.setScale(scale);
  }

  get scaleX() {
    return this.spine_animation.scaleX;
  }

  set scaleX(scale: number) {
    this.spine_animation.scaleX = scale;
  }

  get scaleY() {
    return this.spine_animation.scaleY;
  }

  set scaleY(scale: number) {
    this.spine_animation.scaleY = scale;
  }

  get currentAnimationRunning() {
    // Follows the number given at construction, whatever was played since; undefined when that
    // number is out of range.
    return this.animations[this.animationNumber];
  }

  /**
   * Falls back to the first animation, and does nothing if there are none.
   */
  play(name = this.currentAnimationRunning ?? this.animations[0], loop = true) {
    if (name) this.spine_animation.play(name, loop);
  }

  destroy() {
    // The emitter belongs to the caller and keeps its listeners.
    this.spine_animation.destroy();
  }
}
