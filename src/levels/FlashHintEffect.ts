import Phaser from 'phaser';
import { SoundEffects } from '../core/sound/SoundEffects';
import { LIGHT } from '../engine/lightTint';
import {
  HIGHLIGHT_PARTICLE_TEXTURE,
  PARTICLES_ATLAS,
  ParticleFrame,
  screenFlashConfig,
  screenSparkConfig,
} from '../engine/particlePresets';
import type { HiddenScene } from './HiddenScene';

type Emitter = Phaser.GameObjects.Particles.ParticleEmitter;

const RISE = 100;
const FALL = 3000;
const ease = 'Sine.easeInOut';
const FLASHES = 200;
const SPARKS = 1000;

/** A flash over the whole picture, after which for a moment only the first wanted items can be seen well. */
export class FlashHintEffect {
  private flash?: Phaser.GameObjects.Image;

  constructor(
    private readonly scene: HiddenScene,
    private readonly itemsToShow = 4,
  ) {}

  /** Always flashes once. */
  show(_count = 1, hasSparks = false, dimsItems = false) {
    const { scene } = this;
    SoundEffects.flashHint(scene);
    this.flash?.destroy();
    const flash = this.createFlash();
    this.flash = flash;
    scene.game.hold('hooks', flash);
    const dimmed = dimsItems ? this.others : [];
    const onUpdate = () => {
      for (const item of dimmed) if (!item.animation_is_destroyed) item.setAlpha(1 - flash.alpha);
    };
    scene.tweens.chain({
      targets: flash,
      tweens: [
        { alpha: 0.9, duration: RISE, ease, onUpdate },
        { alpha: 0, duration: FALL, ease, onUpdate, onStart: () => hasSparks && this.burst() },
      ],
      onComplete: () => flash.destroy(),
    });
  }

  private createFlash() {
    const { scene } = this;
    const { background, container } = scene;
    const flash = scene.add.image(background.x, background.y, '__WHITE');
    flash.setDisplaySize(Math.max(scene.width, background.displayWidth), background.displayHeight);
    container.addAt(flash.setTint(0xffffcc).setTintMode(LIGHT).setAlpha(0), container.getIndex(background) + 1);
    return flash;
  }

  private get others() {
    const { stagedItems, found_items } = this.scene;
    const hidden = stagedItems.filter(item => item.scene && item.visible);
    return [...hidden.slice(this.itemsToShow), ...found_items];
  }

  private burst() {
    const { scene } = this;
    const emitters: [Emitter, number][] = [
      [scene.add.particles(0, 0, HIGHLIGHT_PARTICLE_TEXTURE, screenFlashConfig(scene)), FLASHES],
      [scene.add.particles(0, 0, PARTICLES_ATLAS, screenSparkConfig(scene, ParticleFrame.SPARK)), SPARKS],
    ];
    for (const [emitter, count] of emitters) {
      scene.container.addAt(emitter, 2);
      emitter.once(Phaser.GameObjects.Particles.Events.COMPLETE, () => emitter.destroy());
      emitter.explode(count);
    }
  }
}
