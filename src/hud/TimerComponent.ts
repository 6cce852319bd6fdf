import Phaser from 'phaser';
import { HiddenSceneEvents } from '../core/HiddenSceneEvents';
import { Hub } from '../core/Hub';
import { hubOf } from '../core/hubOf';
import { SoundEffects } from '../core/sound/SoundEffects';
import { TimeFormat } from '../core/TimeFormat';
import { findPicture, type Picture } from '../ui/findPicture';
import { ExplanationPopup } from '../ui/popups/ExplanationPopup';
import type { SceneEmitter } from '../ui/SceneEmitter';
import { TextStyles } from '../ui/texts/TextStyles';
import { VerdaText } from '../ui/texts/VerdaText';
import { LevelClock, type LevelClockConfig } from './LevelClock';

export interface TimerComponentConfig extends LevelClockConfig {
  scene: Phaser.Scene;
  x: number;
  y: number;
  texture: Picture;
  emitter: SceneEmitter;
}

const TAG = '[TIMER COMPONENT] -';
const CREAM = '#fee6ca';
const GREEN = '#00ff00';
const RED = '#ff0000';
const FLASH = { duration: 2000, ease: 'Expo.easeOut' };
const CHANGE_STYLE = {
  font: '32px boogaloo',
  color: CREAM,
  stroke: '#232339',
  strokeThickness: 3,
  shadow: { offsetX: 0, offsetY: 5, color: '#1a223c' },
};

/** The clock of a level on its plate. It flashes when the player wins or loses seconds, and explains itself. */
export class TimerComponent extends Phaser.GameObjects.Container {
  readonly timer_background: Phaser.GameObjects.Image;
  readonly timer_text: Phaser.GameObjects.Text;
  /** It shows itself in the middle of the screen, where taps mean something else. */
  isOnItsWay = false;
  private readonly clock: LevelClock;
  private ticker?: Phaser.Time.TimerEvent;
  /** The time in the colour of the last change, while that fades. */
  private overlay_timer_text?: Phaser.GameObjects.Text;
  private endFlash?: () => void;

  constructor(readonly config: TimerComponentConfig) {
    super(config.scene, config.x, config.y);
    const { scene, emitter } = config;
    this.clock = new LevelClock(config, {
      ended: () => emitter.emit(HiddenSceneEvents.SCENE_TIMER_HAS_ENDED),
      hurryUp: (...seconds) => emitter.emit(HiddenSceneEvents.SCENE_TIMER_HURRY_UP, ...seconds),
    });
    this.timer_background = scene.add.image(0, 0, ...findPicture(scene, config.texture));
    this.timer_text = this.createText();
    this.add([this.timer_background, this.timer_text]);
    scene.add.existing(this);
    this.timer_background.setInteractive().on(Phaser.Input.Events.POINTER_DOWN, this.explain, this);
    this.startTime();
    hubOf(scene).events.on(Hub.QUIET_CHANGED, this.followGame, this);
  }

  get seconds() {
    return this.clock.seconds;
  }

  /** What a restart goes back to. */
  get initial_time() {
    return this.clock.initialTime;
  }

  get isPaused() {
    return this.clock.isPaused;
  }

  /** Held for good, or run out: only more time sets it going again. */
  get timer_stopped() {
    return this.clock.isStopped;
  }

  startTime() {
    this.run(() => this.clock.start());
  }

  private run(start: () => boolean) {
    if (!this.scene) return;
    if (!start()) console.log(TAG, 'timer was started at 0 seconds and timeIsForward is false');
    this.followClock();
  }

  restartTime() {
    this.clock.restart();
    this.followClock();
  }

  pauseTime() {
    this.clock.pause();
    this.followClock();
  }

  resumeTime() {
    this.run(() => this.clock.resume());
  }

  stopTime() {
    this.clock.stop();
    this.followClock();
  }

  updateTime(delta: number) {
    if (!this.scene) return;
    if (!Number.isFinite(delta)) {
      console.log(TAG, 'updateTime needs positive or negative integer parameter to update the time, aborting');
      return;
    }
    const wasTicking = this.clock.isTicking;
    this.clock.change(delta);
    if (wasTicking && this.clock.isTicking) this.show();
    else this.followClock();
    this.flash(delta > 0 ? GREEN : RED);
    this.floatChange(delta);
  }

  override destroy(fromScene?: boolean) {
    if (this.scene) hubOf(this.scene).events.off(Hub.QUIET_CHANGED, this.followGame, this);
    this.ticker?.remove();
    super.destroy(fromScene);
  }

  /** The level hears of every rest, and so does whoever measures it. A clock that has stopped is over it. */
  private followGame() {
    const { clockRests } = hubOf(this.scene);
    if (this.timer_stopped || clockRests === this.isPaused) return;
    if (clockRests) this.pauseTime();
    else this.resumeTime();
    this.config.emitter.emit(HiddenSceneEvents[clockRests ? 'SCENE_TIMER_PAUSE' : 'SCENE_TIMER_RESUME']);
  }

  /** Every start begins with a whole second. */
  private followClock() {
    this.ticker?.remove();
    this.ticker = undefined;
    if (!this.scene) return;
    if (hubOf(this.scene).clockRests) this.clock.pause(); // whatever wanted to start it
    if (this.clock.isTicking)
      this.ticker = this.scene.time.addEvent({ delay: 1000, loop: true, callback: this.tick, callbackScope: this });
    this.show();
  }

  private tick() {
    this.clock.tick();
    if (this.clock.isTicking) this.show();
    else this.followClock();
  }

  private show() {
    if (!this.scene) return; // the end of the time may have closed the level
    const time = TimeFormat.numberShort(this.seconds);
    this.colourText();
    this.timer_text.setText(time);
    this.overlay_timer_text?.setText(time);
  }

  /** The plate is dark, so red digits need a light edge. Only a change is set: it draws the text anew. */
  private colourText() {
    const { timer_text: text, clock } = this;
    const colour = clock.isRed ? RED : CREAM;
    if (text.style.color === colour) return;
    const { stroke, strokeThickness } = TextStyles.SCENES.HIDDEN_SMALL;
    text.setColor(colour).setStroke(clock.isRed ? CREAM : `${stroke}`, clock.isRed ? 6 : (strokeThickness ?? 0));
  }

  private createText() {
    return this.scene.add
      .text(30, 0, TimeFormat.numberShort(this.seconds), TextStyles.SCENES.HIDDEN_SMALL)
      .setOrigin(0.5);
  }

  private explain() {
    if (this.isOnItsWay || !hubOf(this.scene).isFree) return;
    SoundEffects.clock(this.scene);
    new ExplanationPopup({
      scene: this.scene,
      explanationTexture: 'explanationTimer',
      explanationImageY: 45,
      messageText: hubOf(this.scene).localization.gui.timerInfo,
      messageTextY: -110,
      letsTimeRun: true,
    });
  }

  /** The time swells in a colour and settles. */
  private flash(colour: string) {
    if (!this.scene) return;
    this.endFlash?.();
    const { timer_text: text, scene } = this;
    const { scale, x } = text;
    const overlay = this.createText().setX(x).setColor(colour);
    this.add(overlay);
    this.overlay_timer_text = overlay;
    const both = [text, overlay];
    for (const shown of both) shown.setScale(1.3 * scale);
    const tweens = [
      scene.tweens.add({ targets: both, scale, ...FLASH }),
      scene.tweens.add({ targets: overlay, alpha: 0, ...FLASH, onComplete: () => this.endFlash?.() }),
    ];
    this.endFlash = () => {
      this.endFlash = undefined;
      this.overlay_timer_text = undefined;
      for (const tween of tweens) tween.stop();
      text.setScale(scale);
      overlay.destroy();
    };
  }

  private floatChange(delta: number) {
    if (!this.scene) return;
    const text = new VerdaText(this.scene, 0, 0, delta > 0 ? `+${delta}` : `${delta}`, CHANGE_STYLE);
    this.add(text);
    this.scene.tweens.add({
      targets: text,
      x: Phaser.Math.FloatBetween(-60, 60),
      y: Phaser.Math.FloatBetween(30, 60),
      ...FLASH,
      onComplete: () => text.destroy(),
    });
  }
}
