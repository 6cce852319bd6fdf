import type Phaser from 'phaser';
import { unitOf } from '../../core/hubOf';
import { findPicture } from '../../ui/findPicture';
import { type GardenEmitter, GardenEvents } from '../GardenEvents';
import type { GardenScene } from '../GardenScene';
import { inFreeView } from './freeView';

const { CALL_TENDING_TASK } = GardenEvents.TendGarden;

const HALF = 45;

/** The drop above a thirsty flower. It goes as soon as somebody waters, by it or by the pot. */
export class WateringPrompt {
  private readonly icon: Phaser.GameObjects.Image;
  private isAnswered = false;

  constructor(
    private readonly scene: GardenScene,
    private readonly emitter: GardenEmitter,
    { x, y }: { x: number; y: number },
    private readonly growPoint: number,
    private readonly onAnswer: () => void,
  ) {
    const size = unitOf(scene) / scene.cameras.main.zoom;
    const place = inFreeView(scene, { x, y: y - 200 * size }, HALF * size, HALF * size);
    this.icon = scene.add.image(place.x, place.y, ...findPicture(scene, 'water')).setScale(0.5 * size);
    this.animate();
    this.icon.setInteractive().once('pointerdown', () => emitter.emit(CALL_TENDING_TASK, growPoint));
    emitter.on(CALL_TENDING_TASK, this.onWatered, this);
  }

  private animate() {
    const { icon, scene } = this;
    const random = (most: number) => Math.random() * most;
    const forever = { targets: icon, yoyo: true, repeat: -1, ease: 'Sine.easeInOut' };
    const pause = { delay: random(5000), repeatDelay: random(5000) };
    scene.tweens.add({ ...forever, ...pause, scale: 0.8 * icon.scale, duration: 500 + random(1000) });
    scene.tweens.add({ ...forever, y: icon.y + 10, duration: 750 + random(1000) });
  }

  private onWatered(growPoint: number | null) {
    if (growPoint !== this.growPoint || this.isAnswered) return;
    this.isAnswered = true;
    const { icon, scene } = this;
    this.onAnswer();
    this.emitter.off(CALL_TENDING_TASK, this.onWatered, this);
    icon.disableInteractive();
    scene.tweens.killTweensOf(icon);
    scene.tweens.add({ targets: icon, scale: 0, onComplete: () => icon.destroy() });
  }

  destroy() {
    this.emitter.off(CALL_TENDING_TASK, this.onWatered, this);
    this.icon.destroy();
  }
}
