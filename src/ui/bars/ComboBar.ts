import Phaser from 'phaser';
import { Hub } from '../../core/Hub';
import { hubOf } from '../../core/hubOf';
import { wait } from '../../engine/wait';
import { findPicture } from '../findPicture';
import { narrowScreenScale } from '../layout/narrowScreenScale';
import { ExplanationPopup } from '../popups/ExplanationPopup';
import type { SceneEmitter } from '../SceneEmitter';
import { FillBar } from './FillBar';
import { SegmentedFillBar } from './SegmentedFillBar';

interface ComboBarConfig {
  scene: Phaser.Scene;
  /** Carries the events of the running level. */
  emitter: SceneEmitter;
}

const COMBO = 'combo';
const EXCELLENT = 1;
const DIMMED = 0.5;
/** A player who went on finding fills it once, and then has a breath for every part. */
const PARTS = 5;
const TIME_PER_PART = 3000;
/** So long a combo is celebrated below the bar. */
const STAR_TIME = 2000;

/** The bar of a level that quick finds fill and that drains between them. */
export class ComboBar extends SegmentedFillBar {
  readonly emitter: SceneEmitter;
  /** A real combo was reported since the bar was last empty. */
  isValidCombo = false;
  isEmpty = true;
  private lastCombo = Number.NEGATIVE_INFINITY;
  /** To this the display brings the bar back after hiding it. */
  initialAlpha = DIMMED;
  fillBarShowTween?: Phaser.Tweens.Tween;
  fillBarHideTween?: Phaser.Tweens.Tween;

  constructor({ scene, emitter }: ComboBarConfig) {
    super({
      scene,
      x: 1330,
      y: 77,
      width: 380,
      scale: 0.8 * narrowScreenScale(scene.scale),
      parts: PARTS,
      normalizingValue: PARTS,
      color: FillBar.Color.ORANGE,
      hasBackground: true,
      shouldFlashWhenFull: true,
      coolDownTime: PARTS * TIME_PER_PART,
    });
    this.emitter = emitter;
    this.setAlpha(DIMMED);
    emitter.on(COMBO, this.onCombo, this);
    this.on(FillBar.Events.AT_PART_TRESHOLD, this.shootIcon, this);
    this.on(FillBar.Events.NOT_EMPTY, this.lightUp, this);
    this.on(FillBar.Events.EMPTY, this.dim, this);
    this.glass_center?.setInteractive().on('pointerdown', this.explain, this);
    hubOf(scene).events.on(Hub.QUIET_CHANGED, this.restWithClock, this);
  }

  override destroy(fromScene?: boolean): void {
    if (this.scene) hubOf(this.scene).events.off(Hub.QUIET_CHANGED, this.restWithClock, this);
    this.emitter.off(COMBO, this.onCombo, this);
    this.fillBarShowTween?.stop();
    this.fillBarHideTween?.stop();
    super.destroy(fromScene);
  }

  /** Nobody loses a combo by reading. */
  private restWithClock() {
    if (hubOf(this.scene).clockRests) this.valueTween?.pause();
    else this.valueTween?.resume();
  }

  private onCombo(level: number) {
    if (level < EXCELLENT) return;
    this.isValidCombo = true;
    this.lastCombo = this.scene.time.now;
    this.flash();
  }

  /** Ends when the stars of the last combo have come and gone. */
  async untilCelebrated(): Promise<void> {
    await undefined; // whoever asks may have heard of the combo first
    const { now } = this.scene.time;
    if (now < this.lastCombo + STAR_TIME) await wait(this, this.lastCombo + STAR_TIME - now);
  }

  private shootIcon(_part: number, isAscending: boolean) {
    if (!isAscending || !this.scene) return;
    const icon = this.scene.add.image(0, 0, ...findPicture(this.scene, 'comboIcon'));
    this.add(icon);
    const x = Phaser.Math.FloatBetween(-60, 60);
    const y = Phaser.Math.FloatBetween(100, 130);
    const onComplete = () => icon.destroy();
    this.scene.tweens.add({ targets: icon, x, y, duration: STAR_TIME, ease: 'Expo.easeOut', onComplete });
    this.scene.tweens.add({ targets: icon, scale: 0, duration: STAR_TIME, ease: 'Expo.easeIn' });
  }

  private lightUp() {
    if (!this.isValidCombo || !this.isEmpty) return;
    this.isEmpty = false;
    this.initialAlpha = 1;
    this.fillBarHideTween?.stop();
    this.fillBarShowTween?.stop();
    this.fillBarShowTween = this.fadeTo(1);
  }

  private dim() {
    if (!this.scene) return;
    this.isEmpty = true;
    this.isValidCombo = false;
    this.initialAlpha = DIMMED;
    this.fillBarShowTween?.stop();
    this.fillBarHideTween?.stop();
    this.fillBarHideTween = this.fadeTo(DIMMED);
  }

  private fadeTo(alpha: number) {
    return this.scene.tweens.add({ targets: this, alpha, ease: 'Expo.easeOut' });
  }

  private explain() {
    const { isFree, localization } = hubOf(this.scene);
    if (!isFree) return;
    new ExplanationPopup({
      scene: this.scene,
      explanationTexture: 'explanationCombo',
      messageText: localization.gui.comboInfo,
      explanationImageY: 90,
      messageTextY: -80,
    });
  }
}
